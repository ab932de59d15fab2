import { type ReactNode, type RefObject, useEffect, useState } from 'react';

const CSS = `
  /* A fixed height, so that new entries don't move the other panels */
  .log { height: 260px; padding-left: 36px; overflow: auto }
  .log > li { padding: 6px 0; border-top: 1px solid #eee }
`;

interface LogProps<T> {
  label: string;
  /** Newest first. */
  entries: T[];
  /** Includes entries that are no longer listed. */
  total?: number;
  children: (entry: T) => ReactNode;
}

export const Log = <T,>({ label, entries, total = entries.length, children }: LogProps<T>) => (
  <>
    <style>{CSS}</style>
    <ol reversed start={total} className="log" aria-label={label}>
      {entries.map((entry, position) => (
        <li key={total - position}>{children(entry)}</li>
      ))}
    </ol>
  </>
);

/** Returns the matching messages of the app, newest first. */
export function useAppMessages<T>(frame: RefObject<HTMLIFrameElement | null>, isMatch: (data: Partial<T>) => boolean) {
  const [messages, setMessages] = useState<T[]>([]);
  useEffect(() => {
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && isMatch(data)) setMessages((previous) => [data, ...previous]);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [frame, isMatch]);
  return messages;
}
