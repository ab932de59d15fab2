import { useRef, useState } from 'react';

/** A text field for a JSON value, and what takes it from there: broken, the field says so and nothing happens. */
export function useJsonField(label: string, initial: unknown, indent?: number) {
  const field = useRef<HTMLTextAreaElement>(null);
  const [fault, setFault] = useState('');
  const read = (onValue: (value: unknown) => void) => {
    let value: unknown;
    try {
      value = JSON.parse(field.current?.value || 'null');
    } catch (error) {
      setFault((error as SyntaxError).message);
      return;
    }
    setFault('');
    onValue(value);
  };
  const input = (
    <>
      <textarea ref={field} aria-label={label} defaultValue={JSON.stringify(initial, null, indent)} />
      {fault && (
        <p role="alert" className="fault">
          This is no JSON: {fault}
        </p>
      )}
    </>
  );
  return { input, read };
}
