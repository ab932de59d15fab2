import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { GrowingScrollView, useFirstSections } from './GrowingScrollView';

const ROW_HEIGHT = 50;
const SECTIONS = [
  { title: 'A', rows: Array.from({ length: 30 }, (_, i) => `A${i}`) },
  { title: 'B', rows: [] },
  { title: 'C', rows: Array.from({ length: 20 }, (_, i) => `C${i}`) },
];
const TEXTS = SECTIONS.flatMap(({ title, rows }) => [title, ...rows]);

const List = () =>
  useFirstSections(SECTIONS, 20).flatMap(({ title, rows }) =>
    [title, ...rows].map((text) => <Text key={text}>{text}</Text>),
  );

const getTexts = () => screen.queryAllByText(/./).map(({ props }) => props.children);
const scrollView = () => screen.getByTestId('list');
/** Reports the height of the rendered rows, as the phone does after each layout. */
const measureContent = () => fireEvent(scrollView(), 'contentSizeChange', 300, getTexts().length * ROW_HEIGHT);
const scrollTo = (y: number) => fireEvent.scroll(scrollView(), { nativeEvent: { contentOffset: { y } } });

test('renders more rows before the user reaches the end, until all sections are complete', () => {
  const onScroll = jest.fn();
  render(
    <GrowingScrollView testID="list" onScroll={onScroll}>
      <List />
    </GrowingScrollView>,
  );
  fireEvent(scrollView(), 'layout', { nativeEvent: { layout: { height: 200 } } });
  measureContent();
  expect(getTexts()).toEqual(TEXTS.slice(0, 20));
  scrollTo(390);
  expect(getTexts()).toHaveLength(20);
  scrollTo(400);
  scrollTo(410); // before the new rows have their layout
  expect(getTexts()).toEqual(TEXTS.slice(0, 40));
  expect(onScroll).toHaveBeenCalledTimes(3);
  measureContent();
  expect(getTexts()).toHaveLength(40);
  scrollTo(1800);
  expect(getTexts()).toEqual(TEXTS);
});

test('continues with another list of the same height', () => {
  const renderList = (key: string) => (
    <GrowingScrollView testID="list">
      <List key={key} />
    </GrowingScrollView>
  );
  render(renderList('all'));
  fireEvent(scrollView(), 'layout', { nativeEvent: { layout: { height: 200 } } });
  measureContent();
  scrollTo(800);
  screen.rerender(renderList('filtered')); // before the new rows of the first list have their layout
  expect(getTexts()).toHaveLength(20);
  scrollTo(800); // the content's height hasn't changed
  expect(getTexts()).toHaveLength(40);
});

test('renders all rows in another scroll view', () => {
  render(<List />);
  act(() => {});
  expect(getTexts()).toEqual(TEXTS);
});
