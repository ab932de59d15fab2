import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { ContactRole } from '../../Customer/contactRoles';
import { ServiceToImageMapper } from '../../Customer/orbServices';
import { getSubscriberNumber, isSameSubscriber, type SelectedEntity } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { BackButton, CloseButton } from '../Controls/BackAndCloseButtons';
import { SearchableList } from '../Forms/SearchableList';
import { Notice } from '../Notices/Notice';
import { Shimmer } from '../Notices/Shimmer';
import { AssociateLink } from './AssociateLink';
import { keyOf } from './IdentityList';

const { COMMON, IDENTITY_SELECTOR: texts } = appStrings;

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

/** Lines of one billing account, with a search by number. */
export function IdentitySubscribers(props: Props) {
  const { MSISDNData, loading, hasFailed, selection, retryFn, onSubscriberSelection, onBack, onClose } = props;
  const lines = loading || hasFailed ? [] : MSISDNData;
  const currentLine = selection && lines.find((line) => isSameSubscriber(line, selection));
  const error = (
    <Notice title={COMMON.error} text={texts.errorMessage} action={{ text: texts.retry, onPress: retryFn }} />
  );
  return (
    <SearchableList
      testID="IDS-C3-MSISDNSelection"
      search={(text) => lines.filter((line) => getSubscriberNumber(line)?.toLowerCase().includes(text))}
      placeholder={texts.searchNumber}
      keyboardType="decimal-pad"
      before={<BackButton size={24} onPress={onBack} style={styles.back} />}
      after={<CloseButton size={24} onPress={onClose} style={styles.close} />}
      keyOf={keyOf}
      rowOf={(line) => ({
        title: getSubscriberNumber(line) ?? '',
        note: line.orbSubscriber?.productCatalog?.family,
        image: (
          <Image
            testID="IDS-C3-img-msisdn"
            source={ServiceToImageMapper(line.orbSubscriber?.productCatalog?.family)}
            tintColor={line === currentLine ? Colors.qlRed : undefined}
            style={styles.image}
          />
        ),
        testID: 'btn-title',
      })}
      selectedKey={currentLine?.entityId}
      mark="radio"
      onChoose={onSubscriberSelection}
      empty={loading ? <LoadingRows /> : hasFailed ? error : undefined}
      footer={selection && !loading && !hasFailed ? <AssociateLink /> : null}
    />
  );
}

const LoadingRows = () =>
  [0, 1, 2, 3].map((row) => (
    <View key={row} style={styles.row}>
      <Shimmer height={32} style={styles.square} />
      <Shimmer height={20} style={styles.bar} />
    </View>
  ));

const styles = StyleSheet.create({
  back: { marginLeft: -10 },
  close: { marginRight: -10 },
  image: { width: 28, height: 28 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingHorizontal: Spacing.screen },
  square: { width: 32 },
  bar: { width: 160 },
});
