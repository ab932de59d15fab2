import { useEffect } from 'react';
import { TaggingManager } from '../../Analytics/TaggingManager';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import type { LegacyRole } from '../../Customer/appUser';
import { getPlanType, getUserVisitorType } from '../../Customer/kinds';
import { dateFormatter } from '../../Localisation/dates';
import { useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/reducers';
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
    [keys.visitor_id_asset_active]: tealium.hashedMsisdnData?.acr,
    [keys.visitor_login_type]: isSeamless ? 'Seamless' : 'Silver',
  });
}

/** Returns the credit or the bill. The others are undefined, which removes those of the previous line. */
function getPaymentVariables(payment: RootState['dashboard']['payment'], legacyRole?: LegacyRole) {
  const variables = {
    [keys.balance_credit]: undefined,
    [keys.bill_amount]: undefined,
    [keys.bill_due_date]: undefined,
  };
  if (!payment || !legacyRole) return variables;
  if ('balance' in payment) return { ...variables, [keys.balance_credit]: payment.balance };
  if (!('invoiceAmount' in payment)) return variables;
  return {
    ...variables,
    [keys.bill_amount]: Number(getInvoiceTileProps(payment, null, legacyRole).invoiceAmount),
    [keys.bill_due_date]: payment.issueDate && dateFormatter(payment.issueDate, 'DD/MM/YYYY'),
  };
}

/** Adds the kind of customer, and their bill or credit, to all analytics events. */
export function useTagVariables() {
  const isLoaded = useAppSelector(({ dashboard }) => dashboard.loading === false);
  const hashedNumber = useAppSelector(({ tealium }) => tealium.hashedMsisdnData);
  const payment = useAppSelector(({ dashboard }) => dashboard.payment);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after a change of line, the hashed number may arrive last
  useEffect(() => {
    if (isLoaded) setVisitorVariables();
  }, [isLoaded, hashedNumber]);
  useEffect(() => {
    setTagVariables(getPaymentVariables(payment, store.getState().auth.user?.legacyRole));
  }, [payment]);
}
