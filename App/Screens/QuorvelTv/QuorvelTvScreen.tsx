import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { Section } from '../../Components/Controls/Section';
import { Touchable } from '../../Components/Controls/Touchable';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { openInStore } from '../../Components/Web/appLinks';
import { appConfig } from '../../Config/appConfig';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { quorvelTvTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector } from '../../Store/hooks';
import { Colors, growingItem, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { Devices } from './Devices';
import type { ChosenDevice } from './EditDevice';
import { openSheet } from './sheet';
import { TvSheet } from './TvSheet';
import { loadIdentities, useLoadIdentities, useOpenTvOffers } from './useTv';

function openTvApp() {
  const { appId, packageInfo } = appConfig.qtvApp;
  openInStore(undefined, appId, packageInfo);
}

export const QuorvelTvScreen = withPageTracker(function QuorvelTvScreen() {
  const isLoading = useAppSelector(({ quorvelTv }) => quorvelTv.loading);
  const hasFailed = useAppSelector(({ quorvelTv }) => quorvelTv.hasListFailed);
  const [device, setDevice] = useState<ChosenDevice>();
  useLoadIdentities();
  const showOffers = useOpenTvOffers();
  const edit = (selectedDevice: ChosenDevice) => {
    setDevice(selectedDevice);
    openSheet('editDevice');
  };
  return (
    <View style={styles.screen}>
      <WhiteHeader />
      <ScreenContainer isLoading={isLoading} background={Colors.qlWhite}>
        {hasFailed ? (
          <Notice
            text={ALERT_ERRORS.alert_all_data_not_loaded}
            action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: loadIdentities }}
          />
        ) : (
          <PageScrollView contentContainerStyle={styles.content}>
            <Heading size="title">{texts.title}</Heading>
            <Identity />
            <Text style={typography.body}>
              <PartlyBold parts={texts.limits} />
            </Text>
            <Devices onChoose={edit} />
            <Pin />
            <View style={styles.foot}>
              <ActionButton text={texts.openApp} onPress={openTvApp} marginTop={0} />
            </View>
          </PageScrollView>
        )}
      </ScreenContainer>
      <TvSheet chosenDevice={device} onShowOffers={showOffers} />
    </View>
  );
}, 'QuorvelTvScreen');

function Identity() {
  const selected = useAppSelector(({ quorvelTv }) => quorvelTv.selectedIdentity);
  const isOnlyOne = useAppSelector(({ quorvelTv }) => quorvelTv.qtvList?.length === 1);
  return (
    <Touchable
      disabled={isOnlyOne}
      accessibilityRole={isOnlyOne ? 'text' : 'button'}
      onPress={() => openSheet('selector')}
      style={[surface, styles.row]}
    >
      <View style={styles.texts}>
        <Image source={Images.quorveltv} contentFit="contain" contentPosition="left" style={styles.logo} />
        <Text style={typography.subheading}>{selected?.PrimaryResourceValue ?? texts.choose}</Text>
      </View>
      {!isOnlyOne && <Image source={Images.rightArrow} style={styles.icon} />}
    </Touchable>
  );
}

function Pin() {
  const hasDevices = useAppSelector(({ quorvelTv }) => Boolean(quorvelTv.devices?.deviceFamilies?.length));
  if (!hasDevices) return null;
  return (
    <Section title={texts.pin}>
      <View style={[styles.row, styles.frame]}>
        <Image source={Images.lock} style={styles.lock} />
        <Text style={styles.pin}>{texts.pinRow}</Text>
        <View style={styles.reset}>
          <ActionButton
            type="default"
            text={texts.reset}
            onPress={() => openSheet('resetPin')}
            marginTop={0}
            contentStyle={styles.small}
            customTextStyle={SMALL_TEXT}
          />
        </View>
      </View>
    </Section>
  );
}

const SMALL_TEXT = { fontSize: 16 };

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  content: { flexGrow: 1, gap: Spacing.page, padding: Spacing.screen, paddingBottom: Spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles },
  texts: { flex: 1, gap: 8 },
  logo: { width: 99, height: 48 },
  icon: { width: 32, height: 32 },
  // With large fonts, the button wraps below the text.
  pin: { ...typography.note, ...growingItem, flexBasis: 120, color: Colors.qlMineshaft },
  lock: { width: 24, height: 24 },
  small: { paddingHorizontal: 12 },
  reset: { marginLeft: 'auto' },
  frame: { flexWrap: 'wrap', padding: Spacing.box, borderWidth: 1, borderColor: Colors.qlBorder, borderRadius: 6 },
  foot: { flexGrow: 1, justifyContent: 'flex-end' },
});
