import { StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { faqTexts } from '../../Localisation/faqTexts';
import { FAQSelectors, type Question } from '../../Store/FAQ';
import { useAppSelector } from '../../Store/hooks';
import { Spacing, typography } from '../../Theme/AppTheme';
import { CollapsibleComponent } from '../Controls/CollapsibleComponent';
import { Heading } from '../Controls/Heading';
import { GrowingScrollView, useRowLimit } from '../Frame/GrowingScrollView';
import { Notice } from '../Notices/Notice';
import { Placeholder } from '../Notices/Placeholder';
import { Shimmer } from '../Notices/Shimmer';

interface Props {
  title: string;
  filterType: string;
}

export function QuestionList({ title, filterType }: Props) {
  const pages = useAppSelector(FAQSelectors.selectFAQList);
  const isLoading = useAppSelector(({ FAQ }) => FAQ.loading || (FAQ.FAQList.length === 0 && FAQ.error === null));
  const matchingPages = pages
    .map((page) => page.filter(({ categoryTags }) => !filterType || categoryTags?.[0] === filterType))
    .filter((page) => page.length > 0);

  if (!isLoading && matchingPages.length === 0) return <Notice text={faqTexts.none} />;
  return (
    <GrowingScrollView tabIndex={0} contentContainerStyle={styles.content}>
      <View style={styles.texts}>
        {title !== '' && <Heading size="title">{title}</Heading>}
        <Text style={typography.body}>{appStrings.FAQ.FAQSubtitle}</Text>
      </View>
      {isLoading ? (
        <Placeholder style={styles.placeholder}>
          {[1, 2, 3, 4].map((index) => (
            <Shimmer key={index} height={56} />
          ))}
        </Placeholder>
      ) : (
        <Questions pages={matchingPages} />
      )}
    </GrowingScrollView>
  );
}

const MIN_DISTANCE = 20;

/** Shows the next page when the user scrolls to the end. */
function Questions({ pages }: { pages: Question[][] }) {
  const pageLimit = useRowLimit(pages.length, 1, MIN_DISTANCE);
  return <CollapsibleComponent data={pages.slice(0, pageLimit).flat()} />;
}

const styles = StyleSheet.create({
  content: { gap: Spacing.page, padding: Spacing.screen },
  texts: { gap: 8 },
  placeholder: { gap: Spacing.screen },
});
