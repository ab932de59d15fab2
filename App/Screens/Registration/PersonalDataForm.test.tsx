import { fireEvent, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { PersonalDataForm } from './PersonalDataForm';

test('shows no error for the city when the user selects a county', () => {
  renderScreen(() => (
    <PersonalDataForm
      documentInfo={{ documentType: 'CI', personType: 'PF', isEditable: true }}
      getFieldRef={() => () => {}}
      scrollToField={() => {}}
    />
  ));
  fireEvent.press(screen.getByText('Județ'));
  fireEvent.press(screen.getByText('Alba'));
  expect(screen.getByLabelText('Județ, Alba')).toBeVisible();
  expect(screen.queryByText('Localitatea este obligatorie')).toBeNull();
});
