/*
 * Draws text inputs, choice rows and check marks that can be tried out by hand. The state lives in
 * Fields: typing or pressing sets a value, the component renders again, and the messages and
 * chosen marks are worked out from that value instead of being stored. Inputs without a handler
 * here are there to show a fixed look, such as a long name or a disabled number.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BoldText } from '../../App/Components/Controls/BoldText';
import { ChoiceRow } from '../../App/Components/Controls/ChoiceRow';
import { IconCheckBox } from '../../App/Components/Controls/IconCheckBox';
import { FormMessage } from '../../App/Components/Forms/FormMessage';
import { isCnp, isEmail } from '../../App/Components/Forms/fieldRules';
import { OutlinedTextInput } from '../../App/Components/Forms/OutlinedTextInput';
import { FORM_VALIDATION_ERRORS } from '../../App/Localisation/fieldErrors';
import { Fonts } from '../../App/Theme/AppTheme';

export function Fields() {
  // Starts with nothing after the @, an unfinished address. The same isEmail test drives both the
  // error flag of the input and the message below it, so the two can't disagree.
  const [email, setEmail] = useState('ana.pop@');
  // The message waits for the full length: with 12 characters it stays hidden even though the
  // number is incomplete, and with 13 it appears if isCnp rejects them. maxLength is 13 too, so
  // the two numbers have to change together.
  const [cnp, setCnp] = useState('');
  const [note, setNote] = useState('');
  const [isAccepted, setAccepted] = useState(true);
  // Holds the text of the chosen radio row. Rows are matched by exact comparison, spaces included,
  // so the initial value must be spelled as in the list below or no row would start as chosen.
  const [number, setNumber] = useState('0722 100 200');
  return (
    <>
      <View>
        <OutlinedTextInput
          label="CNP"
          value={cnp}
          onChangeText={setCnp}
          keyboardType="numeric"
          maxLength={13}
          marginTop={0}
        />
        <FormMessage
          message={FORM_VALIDATION_ERRORS['cnp.field.invalid']}
          isVisible={cnp.length === 13 && !isCnp(cnp)}
        />
        <OutlinedTextInput
          label="Email"
          value={email}
          onChangeText={setEmail}
          keyboardType="email-address"
          placeholder="nume@exemplu.ro"
          error={!isEmail(email)}
        />
        <FormMessage message={FORM_VALIDATION_ERRORS['email.field.invalidEmail']} isVisible={!isEmail(email)} />
        <OutlinedTextInput label="Nume" value="Constantinescu-Brâncoveanu Ștefania-Alexandra" />
        <OutlinedTextInput label="Introdu numele complet al persoanei de contact pentru livrare" />
        <OutlinedTextInput label="Număr de telefon" value="0722 100 200" disabled />
        <OutlinedTextInput placeholder="Caută contact" />
        <OutlinedTextInput label="Descrie problema" value={note} onChangeText={setNote} multiline />
      </View>
      <View>
        <ChoiceRow kind="checkbox" isChosen={isAccepted} onPress={() => setAccepted(!isAccepted)}>
          <Text style={styles.text}>
            Sunt de acord cu <BoldText>termenii și condițiile</BoldText> și cu prelucrarea datelor mele personale.
          </Text>
        </ChoiceRow>
        <ChoiceRow kind="checkbox" isChosen disabled onPress={() => {}}>
          <Text style={styles.text}>Salvează cardul</Text>
        </ChoiceRow>
        {['0722 100 200', '0733 300 400'].map((each) => (
          <ChoiceRow key={each} kind="radio" isChosen={each === number} onPress={() => setNumber(each)}>
            <Text style={styles.text}>{each}</Text>
          </ChoiceRow>
        ))}
      </View>
      <View style={styles.marks}>
        <IconCheckBox />
        <IconCheckBox checked />
        <IconCheckBox checked size={16} borderRadius={2} />
        <IconCheckBox checked size={40} borderRadius={20} backgroundColor="#428600" borderColor="#428600" />
      </View>
    </>
  );
}

/**
 * The font is spread first so that the size, line height and colour after it win over any
 * same-named entries it may hold.
 */
const styles = StyleSheet.create({
  text: { ...Fonts.quorvel.regular, fontSize: 16, lineHeight: 22, color: '#333333' },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 16 },
});
