/*
 * Checks that the hook shows Romanian until the English import resolves, then keeps Romanian only
 * for the missing text.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { useTranslatedTexts } from './registrationTranslations';

test('loads the chosen language, and stays Romanian where a translation is missing', async () => {
  // The first expectation needs a cache without 'en', so no earlier test here may load it.
  const { result } = renderHook(() => useTranslatedTexts('en'));
  expect(result.current.city.field.empty).toBe('Localitatea este obligatorie');
  await waitFor(() => expect(result.current.city.field.empty).toBe('The town or city is required'));
  expect(result.current.idSeries.field).toEqual({
    empty: 'The document number is required',
    invalidLength: 'Seria este invalidă',
  });
});
