const NOT_LOADED = 'Ne cerem scuze, nu s-au putut incarca datele.';

export const ALERT_ERRORS = {
  alert_offer_in_advance_details: NOT_LOADED,
  alert_all_data_not_loaded: NOT_LOADED,
  alert_warning_loading_data: NOT_LOADED,
  alert_warning_message: 'Ne cerem scuze, a aparut o eroare.',
  alert_error_message: 'Ne cerem scuze, operațiunea nu s-a putut realiza.',
  alert_success_message: 'Operațiunea s-a realizat cu success.',
  alert_cart_full: 'Ai deja un produs in cos.',
  vetting_completed: 'Vezi oferta personalizata mai jos',
  alert_upload_pdf_error: 'Te rugăm să încarci toate cele trei facturi PDF.',
  alert_upload_image: 'Te rugăm să încarci o poză cu buletinul tău.',
  alert_upload_pdfs: 'Te rugăm să încarci ultimele trei facturi PDF.',
  alert_apply_voucher: 'Ne pare rau, voucher-ul nu a putut fi aplicat',
  alert_apply_voucher_max_usages: 'Ne pare rau, codul de voucher a mai fost folosit',
  alert_apply_voucher_invalid: 'Ne pare rau, codul de voucher este invalid',
  alert_apply_voucher_expired: 'Ne pare rau, codul de voucher a expirat',
};

/** Shown to users who have left the screen of a change, such as a payment, if there was no response. */
export const CHANGE_UNKNOWN =
  'Nu am primit confirmarea. Înainte să încerci din nou, verifică dacă operațiunea s-a realizat.';

const VOUCHER_ERROR_KEYS = {
  broadleaf_promo_code_max_usages: 'alert_apply_voucher_max_usages',
  broadleaf_promo_code_invalid: 'alert_apply_voucher_invalid',
  broadleaf_promo_code_expired: 'alert_apply_voucher_expired',
} as const;
const isKnown = (code: string): code is keyof typeof VOUCHER_ERROR_KEYS => Object.hasOwn(VOUCHER_ERROR_KEYS, code);

/** Returns the message key for the back end's voucher error code. */
export const getVoucherErrorKey = (code = '') => (isKnown(code) ? VOUCHER_ERROR_KEYS[code] : 'alert_apply_voucher');
