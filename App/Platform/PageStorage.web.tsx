import type { PageStorageProps } from './PageStorage';

/** No page reaches the storage of another origin: the sandbox has one there that does it. */
export const PageStorage = ({ origin, keys, onCleaned }: PageStorageProps) => (
  <iframe hidden title="page storage" src={`${origin}/page-storage?${keys ?? ''}`} onLoad={onCleaned} />
);
