import { StyleSheet, Text, View } from 'react-native';
import { ChoiceRow } from '../../Components/Controls/ChoiceRow';
import { getCustomerId } from '../../Customer/appUser';
import { toNationalNumber } from '../../Customer/msisdn';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { CartNoteActions } from '../../Store/cartNotes';
import { useAppSelector, usePhoneNumber } from '../../Store/hooks';
import { createCartNote, getCartNote, getOtherNumberInCart, selectCartPurchase } from '../../Store/purchase';
import { store } from '../../Store/store';
import { surface, typography } from '../../Theme/AppTheme';

function saveNumberChoice(isNewNumber: boolean) {
  const state = store.getState();
  const note = { look: getCartNote(state)?.look, ...createCartNote(isNewNumber, state), isAnswer: true };
  if (state.auth.user) store.dispatch(CartNoteActions.noteCart(getCustomerId(state.auth.user), note));
}

/** Asks which number the contract is for if the cart was filled elsewhere, because the back end doesn't store that. */
export function NumberQuestion() {
  const isNewNumber = useAppSelector((state) => selectCartPurchase(state).isNewNumber);
  const isAnswered = useAppSelector((state) => getCartNote(state)?.isAnswer);
  const isForOtherNumber = useAppSelector((state) => getOtherNumberInCart(state) !== undefined);
  const ownNumber = usePhoneNumber();
  if (isNewNumber !== undefined && !isAnswered) return null;
  return (
    <View style={[surface, styles.card]}>
      <Text accessibilityRole="header" style={typography.subheading}>
        {texts.forWhichNumber}
      </Text>
      <ChoiceRow
        kind="radio"
        isChosen={isNewNumber === false && !isForOtherNumber}
        onPress={() => saveNumberChoice(false)}
      >
        <Text style={typography.body}>{texts.ownNumber(toNationalNumber(ownNumber))}</Text>
      </ChoiceRow>
      <ChoiceRow kind="radio" isChosen={isNewNumber === true} onPress={() => saveNumberChoice(true)}>
        <Text style={typography.body}>{texts.newNumber}</Text>
      </ChoiceRow>
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 4 } });
