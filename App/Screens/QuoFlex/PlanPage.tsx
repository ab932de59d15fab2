import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { type PropsWithChildren, type ReactNode, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { useOwnPlan } from '../../Components/Flex/useOwnPlan';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useStatusBarHeight } from '../../Components/Frame/useStatusBarHeight';
import { formatEuros, NO_PRICE } from '../../Localisation/amounts';
import { flexTexts, ProductsDescMapper } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { FlexHeader } from './FlexHeader';

type Props = PropsWithChildren<{
  isLoading?: boolean;
  footer?: ReactNode;
}>;

/** Layout of the screens about the selected plan. */
export function PlanPage({ isLoading = false, footer, children }: Props) {
  useOwnPlan();
  const [isScrolled, setScrolled] = useState(false);
  const offer = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer);
  const amount = offer?.salePrice?.amount;
  return (
    <View style={styles.screen}>
      <View style={styles.alerts}>
        <ScreenHeader
          navigation={useNavigation()}
          isHidden
          headerBgColor={isScrolled ? Colors.qlOldMauve : 'transparent'}
          statusBarStyle="light-content"
        />
      </View>
      <ScreenContainer isLoading={isLoading} background={Colors.qlGray98}>
        <PageScrollView
          showsVerticalScrollIndicator={false}
          tabIndex={0}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 0)}
          contentContainerStyle={styles.content}
        >
          <Banner title={offer?.name} />
          <View style={styles.plan}>
            <View>
              <Text style={typography.title}>{offer?.name}</Text>
              {offer && (
                <Text style={typography.subheading}>
                  {amount === undefined ? NO_PRICE : formatEuros(amount)}
                  {amount !== undefined && <Text style={typography.note}>{flexTexts.forMonth}</Text>}
                </Text>
              )}
            </View>
            <Text style={typography.body}>{ProductsDescMapper[offer?.name ?? '']}</Text>
            {children}
          </View>
          {footer}
        </PageScrollView>
      </ScreenContainer>
    </View>
  );
}

function Banner({ title }: { title?: string }) {
  const { height } = useWindowDimensions();
  const image = useAppSelector(({ flexLanding }) => flexLanding.data.flexProductPageBanner);
  return (
    <View style={[styles.banner, { minHeight: height / 3.5, paddingTop: useStatusBarHeight() }]}>
      <Image source={image} contentFit="cover" transition={150} style={StyleSheet.absoluteFill} />
      <FlexHeader isOnImage title={title} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  /** Overlay, so that the image extends behind the status bar. */
  alerts: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  content: { flexGrow: 1 },
  banner: { backgroundColor: Colors.qlOldMauve },
  plan: { gap: Spacing.box, padding: Spacing.screen, paddingBottom: Spacing.tiles },
});
