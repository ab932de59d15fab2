import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { formatDate } from 'rn-qlx-foundation/Components/dates';
import { Section } from '../../Components/Controls/Section';
import { Touchable } from '../../Components/Controls/Touchable';
import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { quorvelTvTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector } from '../../Store/hooks';
import { type QtvDevice, QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import type { ChosenDevice } from './EditDevice';

const DEVICE_FAMILY_ICONS: Record<string, number> = {
  Telefoane: Images.icMobile,
  Tablete: Images.tablet,
  Televizoare: Images.tvDark,
  SetupBox: Images.setTopBox,
  STB: Images.setTopBox,
};

/** Error code for an identity without an active TV service. */
const NOT_ACTIVE = 'WC07202';

export function Devices({ onChoose }: { onChoose: (device: ChosenDevice) => void }) {
  const families = useAppSelector(({ quorvelTv }) => quorvelTv.devices?.deviceFamilies);
  const error = useAppSelector(({ quorvelTv }) => quorvelTv.serverError);
  const hasLoaded = useAppSelector(({ quorvelTv }) => quorvelTv.selectedIdentity !== null && !quorvelTv.loading);
  return (
    <Section title={texts.devices}>
      {families?.map((family) =>
        family.devices.map((device) => (
          <DeviceCard
            key={device.udid}
            device={device}
            icon={DEVICE_FAMILY_ICONS[family.name ?? '']}
            onPress={() => onChoose({ device, family })}
          />
        )),
      )}
      {families?.every(({ devices }) => devices.length === 0) && <Text style={typography.body}>{texts.noDevices}</Text>}
      {error?.code === NOT_ACTIVE ? (
        <InfoCard type="warning" contentText={texts.chooseAnother} />
      ) : (
        hasLoaded &&
        !families && (
          <ErrorCard
            message={ALERT_ERRORS.alert_all_data_not_loaded}
            onRetry={() => store.dispatch(QuorvelTvActions.getDevicesAttempt())}
          />
        )
      )}
    </Section>
  );
}

function DeviceCard({ device, icon, onPress }: { device: QtvDevice; icon?: number; onPress: () => void }) {
  const { name, activatedOn } = device;
  const activationDate = new Date(activatedOn ?? '');
  const activationDay = formatDate(activationDate, 'DD.MM.YYYY'); // empty for an invalid date
  return (
    <Touchable onPress={onPress} style={[surface, styles.card]}>
      {icon && <Image source={icon} style={styles.icon} />}
      <View style={styles.texts}>
        <Text style={styles.name}>{name}</Text>
        {activationDay !== '' && (
          <Text style={typography.note}>{texts.addedOn(activationDay, formatDate(activationDate, 'HH:mm'))}</Text>
        )}
      </View>
      <Image source={Images.icEditGray} style={styles.edit} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, gap: 2 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
  edit: { width: 24, height: 24 },
});
