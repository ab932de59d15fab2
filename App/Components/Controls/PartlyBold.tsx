import { Fragment } from 'react';
import { BoldText } from './BoldText';

/** Renders every second part in bold. */
export const PartlyBold = ({ parts }: { parts: readonly string[] }) =>
  parts.map((part, index) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: the parts never change their order
    index % 2 ? <BoldText key={index}>{part}</BoldText> : <Fragment key={index}>{part}</Fragment>,
  );
