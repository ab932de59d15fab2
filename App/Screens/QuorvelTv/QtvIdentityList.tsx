import { Image } from 'expo-image';
import { SearchableList } from '../../Components/Forms/SearchableList';
import { quorvelTvTexts as texts } from '../../Localisation/quorvelTvTexts';
import type { QtvIdentity } from '../../Store/quorvelTv';
import { Images } from '../../Theme/Images';

const IDENTITY_TYPE_ICONS: Record<string, number> = {
  MSISDN: Images.icMobile,
  TVPM: Images.tvDark,
  'Cable TV Service ID': Images.tvDark,
  'QTV Service ID': Images.setTopBox,
};

interface Props {
  identitiesList: QtvIdentity[];
  selectedIdentity: QtvIdentity | null;
  onValueChange: (identity: QtvIdentity) => void;
}

const numberOf = ({ PrimaryResourceValue = '' }: QtvIdentity) => PrimaryResourceValue;
/** An identity may have the same number in several services. */
const keyOf = ({ PrimaryResourceType, PrimaryResourceValue, qtvUserRole }: QtvIdentity) =>
  [PrimaryResourceType, PrimaryResourceValue, qtvUserRole].join(' ');
const rowOf = (identity: QtvIdentity) => ({
  title: numberOf(identity),
  image: <Image source={IDENTITY_TYPE_ICONS[identity.PrimaryResourceType ?? '']} style={ICON} />,
});

export const QtvIdentityList = ({ identitiesList, selectedIdentity, onValueChange }: Props) => (
  <SearchableList
    search={(text) => identitiesList.filter((identity) => numberOf(identity).toLowerCase().includes(text))}
    placeholder={texts.searchIdentity}
    keyOf={keyOf}
    rowOf={rowOf}
    selectedKey={selectedIdentity ? keyOf(selectedIdentity) : undefined}
    empty={texts.noIdentity}
    onChoose={onValueChange}
  />
);

const ICON = { width: 28, height: 28 };
