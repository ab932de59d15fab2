import type { FieldError } from '../../Localisation/fieldErrors';

export const SERIAL_LENGTH = 19;

/** Only checks the length. The back end checks whether the card exists. */
export function validateSerial(serial: string): FieldError | null {
  if (!serial) return 'simSerial.field.empty';
  return serial.length === SERIAL_LENGTH ? null : 'simSerial.field.invalidInput';
}
