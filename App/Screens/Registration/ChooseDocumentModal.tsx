import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { IconButton } from '../../Components/Controls/IconButton';
import { SwipeableTabs } from '../../Components/Controls/SwipeableTabs';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Sheet } from '../../Components/Sheets/Sheet';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { Colors, IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { CompanyTab } from './CompanyTab';
import { ForeignCitizenTab } from './ForeignCitizenTab';
import { ExpandChevronIcon } from './icons';
import { NaturalPersonTab } from './NaturalPersonTab';

interface Props {
  isModalVisible: boolean;
  onDismiss: () => void;
  toggleModal: () => void;
}

const GAP = IS_IOS_DEVICE ? 65 : 35;

/** Lets the user choose who registers (individual, company or foreign citizen), and with which document. */
export function ChooseDocumentModal({ isModalVisible, onDismiss, toggleModal }: Props) {
  const texts = useRegistrationLocaleTexts();
  const height = useWindowDimensions().height - GAP;
  return (
    <Sheet
      isVisible={isModalVisible}
      onClose={onDismiss}
      hasHandle={false}
      hasOwnScroll
      minHeight={height}
      maxHeight={height}
      header={
        <View style={styles.header}>
          <CompactText accessibilityRole="header" style={styles.title}>
            {texts.prepaid_screen_overlay_title}
          </CompactText>
          <IconButton label={useAccessibilityLabels().close} onPress={toggleModal}>
            <ExpandChevronIcon />
          </IconButton>
        </View>
      }
    >
      <ChooseDocumentTabs />
    </Sheet>
  );
}

const capitalised = (title: string) => title.replace(/(?<=^|\s)\S/gu, (letter) => letter.toUpperCase());

function ChooseDocumentTabs() {
  const { prepaid_screen_tab1_title, prepaid_screen_tab2_title, prepaid_screen_tab3_title } =
    useRegistrationLocaleTexts();
  const index = useAppSelector(PrepaidRegSelectors.selectCustomScene) ?? 0;
  return (
    <View style={styles.tabs}>
      <SwipeableTabs
        index={index}
        onChange={(next) => store.dispatch(PrepaidRegActions.setCustomScenePpr(next))}
        tabs={[
          { key: 'first', title: capitalised(prepaid_screen_tab1_title), scene: <NaturalPersonTab /> },
          { key: 'second', title: capitalised(prepaid_screen_tab2_title), scene: <CompanyTab /> },
          { key: 'third', title: capitalised(prepaid_screen_tab3_title), scene: <ForeignCitizenTab /> },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 8,
    paddingLeft: Spacing.screen,
    paddingRight: 4,
  },
  title: { ...typography.heading, flex: 1 },
  tabs: { flex: 1, backgroundColor: Colors.qlConcrete },
});
