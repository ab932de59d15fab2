import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { CollapsibleComponent } from './CollapsibleComponent';

const mockHtmlText = jest.fn(({ html }: { html: string }) => <Text>{html}</Text>);
jest.mock('../Frame/lazyLibraries', () => ({ HtmlText: (props: { html: string }) => mockHtmlText(props) }));

test('shows one answer at a time, and renders only the questions that open or close', () => {
  const data = [1, 2, 3, 4].map((number) => ({ title: `Q${number}`, content: [{ value: `A${number}` }] }));
  render(<CollapsibleComponent data={data} />);
  const getRenderedTexts = () => new Set(mockHtmlText.mock.calls.map(([{ html }]) => html));
  fireEvent.press(screen.getByText('Q2'));
  expect(screen.getByText('A2')).toBeOnTheScreen();
  mockHtmlText.mockClear();
  fireEvent.press(screen.getByText('Q4'));
  expect(getRenderedTexts()).toEqual(new Set(['Q2', 'A2', 'Q4', 'A4']));
  expect(screen.getAllByRole('button', { expanded: true })).toHaveLength(1);
});
