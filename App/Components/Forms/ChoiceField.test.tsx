import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Fragment, type PropsWithChildren } from 'react';
import { View } from 'react-native';
import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { touchTrackingProps } from 'rn-qlx-foundation/Components/lastTouch';
import { ChoiceField } from './ChoiceField';

jest.unmock('rn-qlx-foundation/Components/useAccidentalPressGuard');

const Sheet = ({ children }: PropsWithChildren) => (
  <Layer isVisible onRequestClose={() => {}}>
    {children}
  </Layer>
);

test.each([
  ['a screen', Fragment],
  ['a sheet', Sheet],
])('keeps the list closed after a double tap on a row above the field: on %s', async (_, Parent) => {
  jest.useFakeTimers();
  Object.assign(View.prototype, { getBoundingClientRect: () => ({ left: 0, top: 0, width: 350, height: 56 }) });
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
  const tap = (name: string | RegExp) => {
    touchTrackingProps.onStartShouldSetResponderCapture({ nativeEvent: { pageX: 20, pageY: 20 } } as never);
    return user.press(screen.getByText(name));
  };
  render(
    <Parent>
      <ChoiceField
        label="Județ"
        title="Alege județul"
        items={['Alba', 'Cluj']}
        keyOf={(name) => name}
        rowOf={(name) => ({ title: name })}
        onChoose={() => {}}
      />
    </Parent>,
  );
  wait(1000);
  await tap('Județ');
  wait(1000);
  await tap('Cluj');
  wait(500); // the list has closed
  await tap('Județ');
  expect(screen.queryByText('Cluj')).toBeNull();
  wait(1000);
  await tap('Județ');
  expect(screen.getByText('Cluj')).toBeVisible();
});
