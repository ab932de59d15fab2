import { InfoCard } from '../../Components/Notices/InfoCard';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { useAppSelector } from '../../Store/hooks';
import { OptionsTab } from './OptionsTab';
import { openOption } from './openOption';
import { layoutStyles, OptionsPlaceholder } from './placeholders';
import { TabScrollView } from './TabScrollView';

export function OptionsScene() {
  const response = useAppSelector(({ topUp }) => topUp.availableOffersList);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorMessage !== null);
  const categories = response?.eligibleOptionsCategories ?? [];
  return (
    <TabScrollView tab={1} contentContainerStyle={layoutStyles.scene}>
      {hasFailed ? (
        <InfoCard contentText={costControlTexts.unavailable} />
      ) : !response ? (
        <OptionsPlaceholder rows={3} />
      ) : (
        categories.length > 0 && (
          <OptionsTab showFilters availableOffersSubCategory={categories} handleOptionSelect={openOption} />
        )
      )}
    </TabScrollView>
  );
}
