import type { StyleProp, ViewStyle } from 'react-native';
import { Badge, BadgeTypes } from 'rn-qlx-foundation';
import { Bill_Status } from './helpers';

const { NEUTRAL, POSITIVE } = BadgeTypes;
const { NEW, PARTIALLY_PAID, SENT, SETTLED } = Bill_Status;
const TAGS = new Map<string | undefined, { text: string; type: (typeof BadgeTypes)[keyof typeof BadgeTypes] }>([
  [SENT, { text: 'billing_card_tag_processing_payment', type: NEUTRAL }],
  [NEW, { text: 'billing_card_tag_unpaid', type: NEUTRAL }],
  [PARTIALLY_PAID, { text: 'billing_card_tag_partially_paid', type: NEUTRAL }],
  [SETTLED, { text: 'billing_card_tag_paid', type: POSITIVE }],
]);

interface Props {
  status?: string;
  style?: StyleProp<ViewStyle>;
}

/** Payment status of a bill. Renders nothing if the status has no tag. */
export function Tag({ status, style }: Props) {
  const tag = TAGS.get(status);
  return tag ? <Badge {...tag} style={style} /> : null;
}
