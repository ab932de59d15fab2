import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { faqTexts } from '../../Localisation/faqTexts';
import { FAQSelectors } from '../../Store/FAQ';
import { useAppSelector } from '../../Store/hooks';
import { Spacing, typography } from '../../Theme/AppTheme';
import { CollapsibleComponent } from '../Controls/CollapsibleComponent';
import { Heading } from '../Controls/Heading';
import { Notice } from '../Notices/Notice';
import { Placeholder } from '../Notices/Placeholder';
import { Shimmer } from '../Notices/Shimmer';
import { useInfiniteScroll } from './useInfiniteScroll';

interface Props {
  title: string;
  filterType: string;
}

export function QuestionList({ title, filterType }: Props) {
  const pages = useAppSelector(FAQSelectors.selectFAQList);
  const isLoading = useAppSelector(({ FAQ }) => FAQ.loading || (FAQ.FAQList.length === 0 && FAQ.error === null));
  const { shownPageCount, scrollProps } = useInfiniteScroll(isLoading ? 0 : pages.length);
  const questions = pages
    .slice(0, shownPageCount)
    .flat()
    .filter(({ categoryTags }) => !filterType || categoryTags?.[0] === filterType);

  if (!isLoading && questions.length === 0) return <Notice text={faqTexts.none} />;
  return (
    <ScrollView tabIndex={0} {...scrollProps} contentContainerStyle={styles.content}>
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
        <CollapsibleComponent data={questions} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.page, padding: Spacing.screen },
  texts: { gap: 8 },
  placeholder: { gap: Spacing.screen },
});
