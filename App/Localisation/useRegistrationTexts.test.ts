import { renderHook, waitFor } from '@testing-library/react-native';
import { useRegistrationTexts } from './useRegistrationTexts';

test('the registration speaks the chosen language, and Romanian where a text is missing', async () => {
  const { result } = renderHook(() => useRegistrationTexts('en'));
  expect(result.current.city.field.empty).toBe('Localitatea este obligatorie');
  await waitFor(() => expect(result.current.city.field.empty).toBe('The town or city is required'));
  expect(result.current.idSeries.field).toEqual({
    empty: 'The document number is required',
    invalidLength: 'Seria este invalidă',
  });
});
