import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { PaymentLogActions } from '../../Store/payments';
import { store } from '../../Store/store';
import { LoadingOverlay } from '../Notices/LoadingOverlay';
import { Notice } from '../Notices/Notice';
import { isPaymentSuccessUrl } from './isPaymentSuccessUrl';
import { WebPage } from './WebPage';

interface Props {
  /** The bank's 3-D Secure page. Without it, the gateway's page is shown. */
  url3DS?: string | null;
  /** HTML of the gateway's page. */
  htmlForm?: string | null;
  /** Whether `htmlForm` contains a stray backslash, which must be removed. */
  htmlHasBackslash?: boolean;
  successUrl?: string | null;
  /** Shown if the outcome is unknown. An order may exist even without its payment. */
  unknownText?: string;
  /** Called once per payment, even if the page reaches the success address again. */
  onPaid?: () => void;
  /** Called when the first page fails to load, which means that nothing was paid. */
  onFailed?: () => void;
  ref?: Ref<Pick<WebFrameHandle, 'reload'>>;
}

const reportOutcome = (payment: string, state: 'done' | 'refused' | 'unanswered') =>
  store.dispatch(PaymentLogActions.leaveBank(payment, state));

/** How long the page at the success address may load, in ms. */
const SUCCESS_PAGE_TIMEOUT_MS = 5000;

/**
 * Pages for a card payment. Reports the outcome to the payment's saga, which then closes the pages. If the user leaves
 * them, or a later page fails to load, the outcome is unknown, because the bank may have approved the payment. The user
 * can't pay again until the app has checked whether the payment was made.
 */
export function PaymentPage(props: Props) {
  const payment = props.url3DS || props.htmlForm || '';
  return <Pages key={payment} {...props} payment={payment} />; // a new payment needs a new frame
}

function Pages({
  payment,
  url3DS,
  htmlForm,
  htmlHasBackslash,
  successUrl,
  unknownText = topUpTexts.paymentUnknown,
  onPaid,
  onFailed,
  ref,
}: Props & { payment: string }) {
  const [reloadCount, setReloadCount] = useState(0);
  const [isOutcomeUnknown, setOutcomeUnknown] = useState(false);
  /**
   * Whether the bank has returned the user to the success address. The operator may only book the payment when this page
   * is requested, so the pages stay open until it has loaded or failed.
   */
  const success = useRef<'reached' | 'reported'>(undefined);
  const [isFinishing, setFinishing] = useState(false);
  const timeout = useRef<ReturnType<typeof setTimeout>>(undefined);
  useImperativeHandle(ref, () => ({
    // Start from the first page, because reloading could submit the bank's last form again.
    reload() {
      if (!success.current) setReloadCount(reloadCount + 1);
    },
  }));
  useEffect(
    () => () => {
      clearTimeout(timeout.current);
      if (success.current !== 'reported') reportOutcome(payment, success.current ? 'done' : 'unanswered');
    },
    [payment],
  );
  function reportSuccess() {
    if (success.current !== 'reached') return;
    success.current = 'reported';
    setFinishing(false); // users who have opened another screen may return to this one
    onPaid?.();
    reportOutcome(payment, 'done');
  }
  function handleAddress(address: string) {
    if (success.current || !isPaymentSuccessUrl(address, successUrl)) return;
    success.current = 'reached';
    setFinishing(true);
    timeout.current = setTimeout(reportSuccess, SUCCESS_PAGE_TIMEOUT_MS);
  }
  function handleLoadError(isFirst: boolean) {
    if (success.current) return reportSuccess();
    if (isFirst && reloadCount === 0) {
      onFailed?.();
      reportOutcome(payment, 'refused');
      return;
    }
    setOutcomeUnknown(true);
    reportOutcome(payment, 'unanswered');
  }
  if (isOutcomeUnknown) return <Notice text={unknownText} />;
  return (
    <View style={styles.pages}>
      <WebPage
        key={reloadCount}
        source={
          url3DS || !htmlForm ? { uri: payment } : { html: htmlHasBackslash ? htmlForm.replace('\\', '') : htmlForm }
        }
        onUrlChange={handleAddress}
        onLoaded={(address) => isPaymentSuccessUrl(address, successUrl) && reportSuccess()}
        onFailed={handleLoadError}
        indicator="each load"
      />
      {isFinishing && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
