import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { PrepaidRegActions } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { PersonalDataForm } from './PersonalDataForm';

const renderEditableForm = (prepareStore?: () => void) =>
  renderScreen(
    () => (
      <PersonalDataForm
        documentInfo={{ documentType: 'CI', personType: 'PF', isEditable: true }}
        getFieldRef={() => () => {}}
        scrollToField={() => {}}
      />
    ),
    undefined,
    prepareStore,
  );

test('shows no error for the city when the user selects a county', () => {
  renderEditableForm();
  fireEvent.press(screen.getByText('Județ'));
  fireEvent.press(screen.getByText('Alba'));
  expect(screen.getByLabelText('Județ, Alba')).toBeVisible();
  expect(screen.queryByText('Localitatea este obligatorie')).toBeNull();
});

test('keeps the city when the user selects the county that was read from the document', () => {
  const document = { county: 'BRASOV', city: 'Codlea' };
  renderEditableForm(() => void store.dispatch(PrepaidRegActions.startOcrSuccess({ document, retriesLeft: 0 })));
  fireEvent.press(screen.getByLabelText('Județ, BRASOV'));
  fireEvent.press(screen.getByText('Braşov'));
  expect(screen.getByLabelText('Județ, Braşov')).toBeVisible();
  expect(screen.getByLabelText('Localitate, Codlea')).toBeVisible();
});
