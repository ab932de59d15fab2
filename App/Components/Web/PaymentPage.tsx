import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { topUpTexts } from '../../Localisation/topUpTexts';
import type { WebFrameHandle } from '../../Platform/WebFrame';
import { PaymentLogActions } from '../../Store/paymentLog';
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
  /** Whether users can then try again on these pages. Only for orders, because other payments have ended by then. */
  canRetry?: boolean;
  ref?: Ref<Pick<WebFrameHandle, 'reload'>>;
}

type Outcome = 'done' | 'refused' | 'unanswered';
const reportOutcome = (payment: string, state: Outcome) => store.dispatch(PaymentLogActions.leaveBank(payment, state));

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
  canRetry = false,
  ref,
}: Props & { payment: string }) {
  const [reloadCount, setReloadCount] = useState(0);
  /**
   * Replaces the pages, so that users can't pay there again. They see it if they return from another screen, which has
   * kept this one from closing.
   */
  const [outcome, setOutcome] = useState<Outcome>();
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
    setOutcome('done');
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
    const hasPaidNothing = isFirst && reloadCount === 0;
    if (hasPaidNothing && canRetry) return;
    const state = hasPaidNothing ? 'refused' : 'unanswered';
    setOutcome(state);
    if (hasPaidNothing) onFailed?.();
    reportOutcome(payment, state);
  }
  if (outcome === 'done') return <Notice kind="success" title={appStrings.TOP_UP.paymentDone} />;
  if (outcome === 'refused') return <Notice text={appStrings.TOP_UP.technicalErrorPleaseRetryPayment} />;
  if (outcome) return <Notice text={unknownText} />;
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
        indicator={isFinishing ? 'none' : 'each load'} // the overlay has its own
      />
      {isFinishing && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({ pages: { flex: 1 } });
