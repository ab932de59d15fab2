import type { FieldError } from '../../Localisation/fieldErrors';

export const SERIAL_LENGTH = 19;

/** Whether the card exists is for the back end to say. */
export function validateSerial(serial: string): FieldError | null {
  if (!serial) return 'simSerial.field.empty';
  return serial.length === SERIAL_LENGTH ? null : 'simSerial.field.invalidInput';
}
