import type { PageStorageProps } from './PageStorage';

/** Pages can't access the storage of another origin, so the sandbox has a page there that cleans it. */
export const PageStorage = ({ origin, keys, onCleaned }: PageStorageProps) => (
  <object
    aria-label="page storage"
    aria-hidden
    tabIndex={-1}
    type="text/html"
    data={`${origin}/page-storage?${keys ?? ''}`}
    onLoad={onCleaned}
    style={{ position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' }}
  />
);
