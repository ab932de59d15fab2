import { ScrollView } from 'react-native';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { OptionsTab } from '../../Components/TopUp/OptionsTab';
import { useHideHeaderOnScroll } from '../../Components/TopUp/useHideHeaderOnScroll';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector } from '../../Store/hooks';
import { openOption } from './openOption';
import { OptionsPlace, places } from './placeholders';

/** The options that the customer can buy. */
export function OptionsScene() {
  const answer = useAppSelector(({ topUp }) => topUp.availableOffersList);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorMessage !== null);
  const categories = answer?.eligibleOptionsCategories ?? [];
  return (
    <ScrollView {...useHideHeaderOnScroll(1)} contentContainerStyle={places.scene}>
      {hasFailed ? (
        <InfoCard contentText={costControlTexts.unavailable} />
      ) : !answer ? (
        <OptionsPlace rows={3} />
      ) : (
        categories.length > 0 && (
          <OptionsTab showFilters availableOffersSubCategory={categories} handleOptionSelect={openOption} />
        )
      )}
    </ScrollView>
  );
}
