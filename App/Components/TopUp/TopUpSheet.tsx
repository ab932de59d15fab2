import { useEffect, useRef, useState } from 'react';
import { appStrings } from '../../Localisation/appStrings';
import { useAppSelector } from '../../Store/hooks';
import { PaymentActions } from '../../Store/payment';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { closeTopUp, showTopUpContent } from '../../Store/topUpSheet';
import { IS_SMALL_DEVICE } from '../../Theme/AppTheme';
import { SheetSpinner } from '../Sheets/SheetSpinner';
import { WhiteSheet } from '../Sheets/WhiteSheet';
import { topUpContents } from './topUpContents';
import type { Heights, TopUpContent, TopUpContentProps } from './topUpContentTypes';
import { useTopUpForm } from './useTopUpForm';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

function loadPaymentData() {
  store.dispatch(PaymentActions.getCardsAttempt());
  if (store.getState().topUp.modalContent === 'topUp') store.dispatch(TopUpActions.getRecommendedTopUpValueAttempt());
}

/** Sheet for all prepaid and Flex payments. Its contents are listed in `topUpContents`. */
export function TopUpSheet({ isVisible }: { isVisible: boolean }) {
  const isSeamless = useAppSelector(({ auth }) => auth.user?.isSeamless === true);
  const isPaying = useAppSelector(({ topUp }) => topUp.isPaying);
  const key = useTopUpSheetSelector(({ topUp }) => topUp.modalContent);
  const [areContactsOpen, setContactsOpen] = useState(false);
  const [opening, setOpening] = useState({ isVisible, count: 0 });
  if (opening.isVisible !== isVisible) {
    setOpening({ isVisible, count: opening.count + (isVisible ? 1 : 0) });
    if (isVisible) setContactsOpen(false);
  }

  const { title = appStrings.TOP_UP_OPTION.topUpSim, minHeight, backTo } = topUpContents[key] ?? EMPTY_CONTENT;
  const heights = useRef<Heights>(['90%', '90%']); // keeps its height during the closing animation
  if (isVisible)
    heights.current = typeof minHeight === 'function' ? minHeight({ isSeamless, areContactsOpen }) : minHeight;
  const [heightOnSmallDevices, height] = heights.current;
  /** The sheet can't be closed during a payment. From the bank's pages, it returns to the payment form. */
  const handleClose = () => {
    if (isPaying) return;
    if (backTo) showTopUpContent(backTo);
    else closeTopUp();
  };
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={title}
      minHeight={IS_SMALL_DEVICE ? heightOnSmallDevices : height}
      closeIconHidden={isPaying}
      toggleModal={handleClose}
      onClose={() => !backTo && handleClose()}
    >
      <Content key={opening.count} {...{ areContactsOpen, setContactsOpen }} />
    </WhiteSheet>
  );
}

/** Remounted whenever the sheet opens, which clears the form. */
function Content(contacts: Pick<TopUpContentProps, 'areContactsOpen' | 'setContactsOpen'>) {
  const form = useTopUpForm();
  const key = useTopUpSheetSelector(({ topUp }) => topUp.modalContent);
  const isLoading = useTopUpSheetSelector(({ topUp }) => topUp.spinnerLoading);
  useEffect(loadPaymentData, []);
  const { Component, staysWhileLoading } = topUpContents[key] ?? EMPTY_CONTENT;
  if (!isLoading || staysWhileLoading) return Component && <Component form={form} dismiss={closeTopUp} {...contacts} />;
  return <SheetSpinner />;
}

const EMPTY_CONTENT: Partial<TopUpContent> & Pick<TopUpContent, 'minHeight'> = { minHeight: ['90%', '90%'] };
