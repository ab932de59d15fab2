import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { HideOnScrollView } from '../../Components/Shop/HideOnScrollView';
import { LoadingPlaceholder } from '../../Components/Shop/LoadingPlaceholder';
import { TAB_BAR_HEIGHT } from '../../Components/Shop/tabBarHeight';
import { Spacing } from '../../Theme/AppTheme';
import { OfferCards } from './OfferCards';

interface Props extends ComponentProps<typeof OfferCards> {
  title: string;
  isLoading: boolean;
  /** Whether the page of a selected offer is about to open. */
  isOpening: boolean;
}

/** List of plans or SIM cards. Opens once they have loaded; `isLoading` means that they are reloading. */
export function OfferListPage({ title, isLoading, isOpening, ...cards }: Props) {
  return (
    <>
      <WhiteHeader title={title} />
      <ScreenContainer isLoading={isOpening && !isLoading}>
        <HideOnScrollView contentContainerStyle={{ paddingBottom: TAB_BAR_HEIGHT }}>
          {isLoading ? (
            <View style={styles.placeholder}>
              <LoadingPlaceholder number={4} />
            </View>
          ) : (
            <OfferCards {...cards} />
          )}
        </HideOnScrollView>
      </ScreenContainer>
    </>
  );
}

const styles = StyleSheet.create({ placeholder: { padding: Spacing.screen } });
