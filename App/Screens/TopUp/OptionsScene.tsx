import { ScrollView } from 'react-native';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector } from '../../Store/hooks';
import { OptionsTab } from './OptionsTab';
import { openOption } from './openOption';
import { layoutStyles, OptionsPlaceholder } from './placeholders';
import { useHideHeaderOnScroll } from './useHideHeaderOnScroll';

export function OptionsScene() {
  const response = useAppSelector(({ topUp }) => topUp.availableOffersList);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorMessage !== null);
  const categories = response?.eligibleOptionsCategories ?? [];
  return (
    <ScrollView {...useHideHeaderOnScroll(1)} contentContainerStyle={layoutStyles.scene}>
      {hasFailed ? (
        <InfoCard contentText={costControlTexts.unavailable} />
      ) : !response ? (
        <OptionsPlaceholder rows={3} />
      ) : (
        categories.length > 0 && (
          <OptionsTab showFilters availableOffersSubCategory={categories} handleOptionSelect={openOption} />
        )
      )}
    </ScrollView>
  );
}
