import { Image } from 'expo-image';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { appStrings } from '../../Localisation/appStrings';
import { dashboardTexts } from '../../Localisation/dashboardTexts';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { isLoading, refreshIfIdle } from './loadDashboard';
import { useLastUpdateTime } from './useDashboard';

/** Shows when the data was loaded. Mount it before the data arrives. */
export function RefreshButton({ isHidden }: { isHidden: boolean }) {
  const time = useLastUpdateTime();
  const isBusy = useAppSelector(isLoading);
  const { update } = dashboardTexts;
  if (isHidden) return null;
  const text = time ? `${appStrings.dashboard.DashBoardRefresh} ${time}` : update;
  return (
    <Touchable
      onPress={refreshIfIdle}
      isBusy={isBusy}
      accessibilityLabel={time ? `${text}, ${update}` : update}
      testID="dashboard-RefreshTouchable"
      style={styles.button}
    >
      <Text style={styles.text}>{text}</Text>
      <View style={styles.icon}>
        {isBusy ? (
          <ActivityIndicator aria-hidden size={ICON_SIZE} color={Colors.qlRed} />
        ) : (
          <Image source={Images.refresh} style={styles.icon} />
        )}
      </View>
    </Touchable>
  );
}

const ICON_SIZE = 18;

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: 6, padding: Spacing.screen },
  text: { ...typography.note, flexShrink: 1 },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
});
