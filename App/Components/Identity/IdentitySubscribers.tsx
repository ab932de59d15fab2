import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { ContactRole } from '../../Customer/contactRoles';
import { ServiceToImageMapper } from '../../Customer/orbServices';
import { getSubscriberNumber, isSameSubscriber, type SelectedEntity } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { Colors } from '../../Theme/AppTheme';
import { BackButton, CloseButton } from '../Controls/BackAndCloseButtons';
import type { ChoiceRowContent } from '../Forms/ChoiceList';
import { SearchableList } from '../Forms/SearchableList';
import { AssociateLink } from './AssociateLink';
import { keyOf, LoadError, LoadingRows } from './IdentityList';

const { IDENTITY_SELECTOR: texts } = appStrings;

interface Props {
  MSISDNData: ContactRole[];
  loading: boolean;
  hasFailed: boolean;
  selection?: SelectedEntity;
  retryFn: () => void;
  onSubscriberSelection: (line: ContactRole) => void;
  onBack: () => void;
  onClose: () => void;
}

/** `family` is the product of a cable line, such as TV or internet. */
export const createLineRow = (title: string, family: string | undefined, isCurrent: boolean): ChoiceRowContent => ({
  title,
  note: family,
  image: (
    <Image
      testID="IDS-C3-img-msisdn"
      source={ServiceToImageMapper(family)}
      tintColor={isCurrent ? Colors.qlRed : undefined}
      style={styles.image}
    />
  ),
  testID: 'btn-title',
});

/** Lines of one billing account, with a search by number. */
export function IdentitySubscribers(props: Props) {
  const { MSISDNData, loading, hasFailed, selection, retryFn, onSubscriberSelection, onBack, onClose } = props;
  const lines = loading || hasFailed ? [] : MSISDNData;
  const currentLine = selection && lines.find((line) => isSameSubscriber(line, selection));
  return (
    <SearchableList
      testID="IDS-C3-MSISDNSelection"
      search={(text) => lines.filter((line) => getSubscriberNumber(line)?.toLowerCase().includes(text))}
      placeholder={texts.searchNumber}
      keyboardType="decimal-pad"
      before={<BackButton size={24} onPress={onBack} style={styles.back} />}
      after={<CloseButton size={24} onPress={onClose} style={styles.close} />}
      keyOf={keyOf}
      rowOf={(line) =>
        createLineRow(getSubscriberNumber(line) ?? '', line.orbSubscriber?.productCatalog?.family, line === currentLine)
      }
      selectedKey={currentLine?.entityId}
      mark="radio"
      onChoose={onSubscriberSelection}
      empty={loading ? <LoadingRows /> : hasFailed ? <LoadError onRetry={retryFn} /> : undefined}
      footer={selection && !loading && !hasFailed ? <AssociateLink /> : null}
    />
  );
}

const styles = StyleSheet.create({
  back: { marginLeft: -10 },
  close: { marginRight: -10 },
  image: { width: 28, height: 28 },
});
