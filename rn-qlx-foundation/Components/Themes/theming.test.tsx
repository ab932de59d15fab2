import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { createTheming } from './theming';

const { ThemeProvider, withTheme } = createTheming({ name: 'light', colors: { text: 'black', stops: ['a', 'b'] } });
const Themed = withTheme(({ theme }: { theme?: object }) => <Text>{JSON.stringify(theme)}</Text>);

test('merges the theme of a component into the one of the provider', () => {
  render(
    <ThemeProvider theme={{ name: 'dark', colors: { text: 'white', stops: ['c', 'd'] } }}>
      <Themed theme={{ colors: { stops: ['e'] } }} />
    </ThemeProvider>,
  );
  expect(screen.getByText('{"name":"dark","colors":{"text":"white","stops":["e"]}}')).toBeVisible();
});
