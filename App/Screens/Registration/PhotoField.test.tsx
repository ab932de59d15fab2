import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { pickPhoto } from '../../Platform/pickers';
import { PhotoField } from './PhotoField';

jest.mock('../../Platform/checkOrRequestPermission', () => ({ checkOrRequestPermission: async () => 'granted' }));
jest.mock('../../Platform/pickers', () => ({ pickPhoto: jest.fn() }));

test('reports that a photo can’t be used, and lets the user choose another one', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const onChange = jest.fn();
  renderScreen(() => <PhotoField text="Încarcă" onChange={onChange} />);
  const choose = () => fireEvent.press(screen.getByRole('button', { name: 'Încarcă' }));
  jest.mocked(pickPhoto).mockRejectedValueOnce(new Error('No space left on device'));
  choose();
  await screen.findByText(/operațiunea nu s-a putut realiza/);
  const photo = { name: 'ci.jpg', base64: 'AAAA' };
  jest.mocked(pickPhoto).mockResolvedValueOnce(photo);
  choose();
  await waitFor(() => expect(onChange).toHaveBeenCalledWith(photo));
  expect(screen.queryByText(/operațiunea nu s-a putut realiza/)).toBeNull();
});
