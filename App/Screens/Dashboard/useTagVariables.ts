import { useEffect } from 'react';
import { TaggingManager } from '../../Analytics/TaggingManager';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { getPlanType, getUserVisitorType } from '../../Customer/kinds';
import { dateFormatter } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { getInvoiceTileProps } from './payment';

const { keys } = TAGGING_CONSTANTS;

const setTagVariables = (variables: Record<string, unknown>) => {
  for (const [name, value] of Object.entries(variables)) TaggingManager.sharedInstance().addCommonVariable(name, value);
};

function setVisitorVariables() {
  const { auth, tealium } = store.getState();
  const { isSeamless, legacyRole = {} } = auth.user ?? {};
  setTagVariables({
    [keys.plan_type]: getPlanType(legacyRole.customerType, legacyRole.qlEBUMigrated),
    [keys.visitor_type]: getUserVisitorType(auth.user ?? {}),
    [keys.visitor_id_amcvid]: tealium.cloudId,
    ...(tealium.hashedMsisdnData && { [keys.visitor_id_asset_active]: tealium.hashedMsisdnData.acr }),
    [keys.visitor_login_type]: isSeamless ? 'Seamless' : 'Silver',
  });
}

/** Adds the kind of customer, and their bill or credit, to all analytics events. */
export function useTagVariables() {
  const isLoaded = useAppSelector(({ dashboard }) => dashboard.loading === false);
  const payment = useAppSelector(({ dashboard }) => dashboard.payment);
  useEffect(() => {
    if (isLoaded) setVisitorVariables();
  }, [isLoaded]);
  useEffect(() => {
    const { user } = store.getState().auth;
    if (!payment || !user?.legacyRole) return;
    if ('balance' in payment) setTagVariables({ [keys.balance_credit]: payment.balance });
    else if ('invoiceAmount' in payment)
      setTagVariables({
        [keys.bill_amount]: Number(getInvoiceTileProps(payment, null, user.legacyRole).invoiceAmount),
        [keys.bill_due_date]: payment.issueDate && dateFormatter(payment.issueDate, 'DD/MM/YYYY'),
      });
  }, [payment]);
}
