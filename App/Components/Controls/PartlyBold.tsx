import { Fragment } from 'react';
import { BoldText } from './BoldText';

/** Renders every second part in bold. */
export const PartlyBold = ({ parts }: { parts: readonly string[] }) =>
  parts.map((part, index) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: a sentence's parts keep their places
    index % 2 ? <BoldText key={index}>{part}</BoldText> : <Fragment key={index}>{part}</Fragment>,
  );
