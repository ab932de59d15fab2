import { render } from '@testing-library/react-native';
import { ChoiceList } from './ChoiceList';

// Otherwise, browsers keep showing one of the rows when the list changes.
test('distinguishes the rows of an item that the list contains twice', () => {
  const reportError = jest.spyOn(console, 'error').mockImplementation();
  const items = ['Franța', 'Italia', 'Franța'];
  render(<ChoiceList items={items} keyOf={(name) => name} rowOf={(name) => ({ title: name })} onChoose={jest.fn()} />);
  expect(reportError).not.toHaveBeenCalled(); // React reports equal keys
});
