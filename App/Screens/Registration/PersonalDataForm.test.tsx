import { act, fireEvent, screen } from '@testing-library/react-native';
import { flushPromises, mockApi, primeSuccess } from '../../../test/mockApi';
import { renderScreen } from '../../../test/renderScreen';
import { registrationTexts } from '../../Localisation/registrationTexts';
import { PrepaidRegActions } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { PersonalDataForm } from './PersonalDataForm';
import type { DocumentInfo } from './personalData';

const renderForm = (prepareStore?: () => void, documentInfo: Partial<DocumentInfo> = {}) =>
  renderScreen(
    () => (
      <PersonalDataForm
        documentInfo={{ documentType: 'CI', personType: 'PF', isEditable: true, ...documentInfo }}
        getFieldRef={() => () => {}}
        scrollToField={() => {}}
      />
    ),
    undefined,
    prepareStore,
  );

test('shows no error for the city when the user selects a county', () => {
  renderForm();
  fireEvent.press(screen.getByText('Județ'));
  fireEvent.press(screen.getByText('Alba'));
  expect(screen.getByLabelText('Județ, Alba')).toBeVisible();
  expect(screen.queryByText('Localitatea este obligatorie')).toBeNull();
});

test('keeps the city when the user selects the county that was read from the document', () => {
  const document = { county: 'BRASOV', city: 'Codlea' };
  renderForm(() => void store.dispatch(PrepaidRegActions.startOcrSuccess({ document, retriesLeft: 0 })));
  fireEvent.press(screen.getByLabelText('Județ, BRASOV'));
  fireEvent.press(screen.getByText('Braşov'));
  expect(screen.getByLabelText('Județ, Braşov')).toBeVisible();
  expect(screen.getByLabelText('Localitate, Codlea')).toBeVisible();
});

describe('after a scan', () => {
  const scan = (document: object, documentInfo?: Partial<DocumentInfo>) =>
    renderForm(() => void store.dispatch(PrepaidRegActions.startOcrSuccess({ document, retriesLeft: 2 })), {
      isEditable: false,
      ...documentInfo,
    });
  /** Returns the data that is sent, or undefined if the form is incomplete. */
  const confirm = async () => {
    const calls = mockApi({ 'post /api/prepaid-registration/finish': primeSuccess({}) });
    fireEvent.press(screen.getByText('Confirm datele'));
    await act(flushPromises);
    return calls[0]?.body;
  };
  const person = { lastName: 'Pop', firstName: 'Ana', cnp: '2900412123458' };

  test('accepts an address for an electronic identity card, which has none, but no other name', async () => {
    scan(person);
    expect(screen.getByLabelText('Nume')).toBeDisabled();
    expect(await confirm()).toBeUndefined();
    fireEvent.changeText(screen.getByLabelText('Adresă de domiciliu'), 'Str. Lungă 1');
    fireEvent.press(screen.getByLabelText(/^Județ/));
    fireEvent.press(screen.getByText('Alba'));
    fireEvent.press(screen.getByLabelText(/^Localitate/));
    fireEvent.changeText(await screen.findByLabelText('Caută oraș'), 'Sebeș');
    expect(await confirm()).toMatchObject({ ...person, address: 'Str. Lungă 1', county: 'Alba', city: 'Sebeș' });
  });

  test('keeps the town when the user selects a county that wasn’t read', async () => {
    scan({ ...person, address: 'Str. Lungă 1', city: 'Codlea' });
    fireEvent.press(screen.getByLabelText(/^Județ/));
    fireEvent.press(screen.getByText('Braşov'));
    expect(await confirm()).toMatchObject({ county: 'Braşov', city: 'Codlea' });
  });

  test('lets the user select the county again if the town is missing, because its search needs one', () => {
    scan({ ...person, address: 'Str. Lungă 1', county: 'JUD. BV' });
    fireEvent.press(screen.getByLabelText('Județ, JUD. BV'));
    expect(screen.getByText('Braşov')).toBeVisible();
  });

  test('unlocks the first name for a passport that has only one name', () => {
    const passport = { passportNumber: 'C1', dateOfBirth: '1990-04-12' };
    scan({ lastName: 'Suparman', firstName: ' ', ...passport }, { documentType: 'PASSPORT', personType: 'CS' });
    expect(screen.getByLabelText('Prenume')).toBeEnabled();
    expect(screen.getByLabelText('Serie document')).toBeDisabled();
  });

  test('says that a registration may have been made, also if the keyboard has added a blank to the name', async () => {
    scan({ ...person, firstName: '' }, { personType: 'CS' });
    fireEvent.changeText(screen.getByLabelText('Prenume'), 'Ana ');
    mockApi({ 'post /api/prepaid-registration/finish': undefined });
    fireEvent.press(screen.getByText('Confirm datele'));
    expect(await screen.findByText(registrationTexts.lastRegistration.unanswered)).toBeVisible();
  });

  test.each([
    ['2900412123458', 'locks'],
    ['2900412123468', 'unlocks'], // a wrong check digit
    ['29OO412123458', 'unlocks'],
  ])('reads the personal code %s, and %s it', async (cnp, effect) => {
    scan({ ...person, cnp }, { personType: 'CS' });
    expect(screen.getByLabelText('CNP').props.editable).toBe(effect === 'unlocks');
    const isNumber = /^\d+$/.test(cnp);
    expect(await confirm()).toEqual(isNumber ? expect.objectContaining({ cnp }) : undefined);
  });
});
