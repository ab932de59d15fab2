import { appConfig } from '../Config/appConfig';
import { appStrings } from '../Localisation/appStrings';
import { savePdf } from '../Platform/savePdf';
import { SessionManager } from './http/sessionManager';

interface Bill {
  id: string;
  billNumber?: string;
  customerId: string;
}

/** Replaces all characters that could be invalid in a file name or lead to another folder. */
const fileName = ({ billNumber, id }: Bill) =>
  `${appStrings.billing.bill}-${(billNumber || id).replace(/[^\w.-]/g, '-')}.pdf`;

/** Adds the token itself, because the phone's downloader is used instead of an HTTP client. */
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

/** Android's downloader doesn't report the status, so any of its errors may mean that the session has expired. */
const mayHaveExpired = ({ status = 401 }: { status?: number }) => status === 401;

export function downloadBill(bill: Bill) {
  const signal = SessionManager.getSignal();
  return download(bill, signal).catch(async (error) => {
    if (signal.aborted || !mayHaveExpired(error) || !SessionManager.REFRESH_TOKEN_SESSION) throw error;
    await SessionManager.refreshSession();
    return download(bill, signal);
  });
}
