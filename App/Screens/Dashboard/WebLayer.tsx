import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';

interface Props {
  isVisible: boolean;
  uri: string;
  onClose: () => void;
}

/** Full-screen web page that slides in. Receives no user data. */
export const WebLayer = ({ isVisible, uri, onClose }: Props) => (
  <Layer isVisible={isVisible} label="Quorvel Romania" onRequestClose={onClose}>
    <MYQLWebView uri={uri} onClose={onClose} />
  </Layer>
);
