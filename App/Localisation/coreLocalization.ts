import { appStrings } from './appStrings';

const { billing, COMMON, payment } = appStrings;

/** The texts that the in-house packages and the dashboard's tiles ask for by key. */
export const coreLocalization = {
  dashboard_app_get_action_label: 'Descarcă',
  dashboard_app_open_action_label: 'Deschide',
  billing_landing_title: billing.title,
  billing_current_bill_title: billing.billing_current_bill_title,
  billing_no_bill_title: billing.noBillTitle,
  billing_no_bill_subtitle: '',
  billing_show_more_title: 'Vezi mai multe ({0})',
  billing_chart_see_bill: billing.billing_chart_see_bill,
  billing_chart_unavailable_bill: 'Indisponibilă',
  billing_current_bill_included_services: billing.billing_current_bill_included_services,
  billing_payment_breakdown_total_title: billing.Total,
  billing_dashboard_due_date_args: '',
  billing_details_total_spend: '',
  billing_client_status: billing.status,
  billing_previous_bill_title: billing.billing_previous_bill_title,
  billing_negative_value_note: '',
  billing_negative_bill_quick_action_title: billing.negativeBill,
  billing_negative_bill_quick_action_question_text: billing.negativeBillQuestion,
  billing_negative_bill_quick_action_description: billing.negativeBillAnswer,
  billing_negative_bill_quick_action_button_text: COMMON.close,
  billing_card_tag_paid: payment.paid,
  billing_details_bill_paid: payment.billPaid,
  billing_payment_breakdown_btn_more: billing.showMore,
  billing_payment_breakdown_btn_less: billing.showLess,
  billing_payment_breakdown_title: billing.invoiveDetails,
  billing_card_tag_unpaid: payment.unpaid,
  billing_details_pay_bill_now: payment.payBill,
  billing_payment_method_not_saved: billing.noCreditCard,
  billing_chart_error_text: billing.currentBillErrorMessage,
  billing_chart_error_try_again_button: billing.downloadBillErrorButton,
  billing_previous_bill_error_text: billing.currentBillErrorMessage,
  billing_previous_bill_error_try_again_button: billing.downloadBillErrorButton,
};
