import { ChoiceListRow, useRowHeight } from '../Components/Forms/ChoiceList';
import { createLineRow } from '../Components/Identity/IdentitySubscribers';

interface Props {
  /** The line's number. */
  title: string;
  onPress: () => void;
  selected: boolean;
  /** Product family of a cable line. */
  type?: string;
}

export const MsisdnRow = ({ title, onPress, selected, type }: Props) => (
  <ChoiceListRow
    item={title}
    index={0}
    rowOf={() => createLineRow(title, type, selected)}
    onChoose={() => onPress()}
    mark="radio"
    isChosen={selected}
    height={useRowHeight()}
  />
);
