/*
 * Shows the help components inside WithStore, feeding them the same roamingQuestions in two ways.
 * Questions puts the list into the shared store for QuestionList, while FAQOverlay gets it
 * directly through its data prop and opens and closes through the boolean that WithState holds.
 */
import { useEffect } from 'react';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { AssistantSheetHeader } from '../../App/Components/Faq/AssistantSheetHeader.tsx';
import { QuestionList } from '../../App/Components/Faq/QuestionList';
import { FAQOverlay } from '../../App/OtherApps/AppComponents';
import { FAQActions } from '../../App/Store/FAQ';
import { store } from '../../App/Store/store';
import { roamingQuestions } from '../content/faqs.ts';
import { noop, Part, Stage, WithState } from './Part';
import { WithStore } from './WithStore';

function Questions() {
  // The effect runs after the first render, so QuestionList is first drawn with what the store
  // already holds. void discards what dispatch returns, since React would take a returned value
  // for a cleanup function. The payload wraps faqsList in one more array, unlike the data prop of
  // FAQOverlay.
  useEffect(() => void store.dispatch(FAQActions.FAQSuccess([roamingQuestions.faqsList])), []);
  return <QuestionList title="Asistență Roaming" filterType="" />;
}

export const Faq = () => (
  <WithStore>
    <Part name="Band" states={{ 'above a sheet': <AssistantSheetHeader onClose={noop} /> }} />
    <Part
      name="QuestionList"
      states={{
        'with a title': (
          <Stage height={500}>
            <Questions />
          </Stage>
        ),
        'no questions': (
          <Stage height={300}>
            <QuestionList title="" filterType="nothing" />
          </Stage>
        ),
      }}
    />
    <Part
      name="FAQOverlay"
      states={{
        '': (
          <WithState initial={false}>
            {(isVisible, setVisible) => (
              <>
                <ActionButton type="default" text="FAQOverlay" onPress={() => setVisible(true)} />
                <FAQOverlay
                  visible={isVisible}
                  onClose={() => setVisible(false)}
                  title="Asistență Roaming"
                  data={roamingQuestions.faqsList}
                />
              </>
            )}
          </WithState>
        ),
      }}
    />
  </WithStore>
);
