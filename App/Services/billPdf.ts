import { appConfig } from '../Config/appConfig';
import { appStrings } from '../Localisation/appStrings';
import { savePdf } from '../Platform/saveFile';
import { SessionManager } from './sessionManager';

interface Bill {
  id: string;
  billNumber?: string;
  customerId: string;
}

/** Of the number only what is plain in every file name, and can't lead out of the folder. */
const fileName = ({ billNumber, id }: Bill) =>
  `${appStrings.billing.bill}-${(billNumber || id).replace(/[^\w.-]/g, '-')}.pdf`;

/** Goes past the HTTP clients, straight to the phone's own downloader. */
function download(bill: Bill, signal: AbortSignal) {
  const name = fileName(bill);
  return savePdf({
    url: `${appConfig.dxl_base_url}downloadBill/?billId=${encodeURIComponent(bill.id)}`,
    headers: { qlCid: bill.customerId, Authorization: `Bearer ${SessionManager.TOKEN_SESSSION}` },
    fileName: name,
    title: name,
    signal,
  });
}

/** Android's downloader keeps the status to itself: each failure there may be that of an expired session. */
const mayHaveExpired = ({ status = 401 }: { status?: number }) => status === 401;

export function downloadBill(bill: Bill) {
  const signal = SessionManager.getSignal();
  return download(bill, signal).catch(async (error) => {
    if (signal.aborted || !mayHaveExpired(error) || !SessionManager.REFRESH_TOKEN_SESSION) throw error;
    await SessionManager.refreshSession();
    return download(bill, signal);
  });
}
