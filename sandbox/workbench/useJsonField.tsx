import { useRef, useState } from 'react';

/** Text field for a JSON value. `read` passes on the parsed value, or shows an error if it isn't valid JSON. */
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
          Invalid JSON: {fault}
        </p>
      )}
    </>
  );
  return { input, read };
}
