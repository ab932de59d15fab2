import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { MYQLWebView } from './MYQLWebView';

interface Props {
  isVisible: boolean;
  uri: string;
  /** The cross, and the back key. */
  onClose: () => void;
}

/** A web page that slides in over the whole screen. It is given nothing of the customer. */
export const WebLayer = ({ isVisible, uri, onClose }: Props) => (
  <Layer isVisible={isVisible} label="Quorvel Romania" onRequestClose={onClose}>
    <MYQLWebView uri={uri} onClose={onClose} />
  </Layer>
);
