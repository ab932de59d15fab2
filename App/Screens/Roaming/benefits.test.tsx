/*
 * Checks which values of an option or a zone become visible rows, with blank values as the edge
 * case.
 */
import { render, screen } from '@testing-library/react-native';
import { roamingTexts as texts } from '../../Localisation/roamingTexts';
import { tariffs } from '../../Store/countries';
import { OptionBenefits, ZoneRates } from './benefits';

// The option passes through `tariffs` first, as loaded data would. Zero has to stay visible as "0
// Local calls", whereas a single space counts as blank.
test('shows benefits that are numbers, but no blank ones', () => {
  const { offersList = [] } = tariffs(
    { offersList: [{ offerId: 7, sms: 100, localCalls: 0, data: '5 GB', internationalCalls: ' ' }] },
    'tariffs',
  );
  render(<OptionBenefits option={offersList[0]} />);
  for (const benefit of ['100 SMS', '0 Local calls', '5 GB Data']) expect(screen.getByText(benefit)).toBeVisible();
  expect(screen.queryByText(/International/i)).toBeNull();
});

test('shows no blank rates', () => {
  const rates = { smsSent: '0.05€', callEU: ' ' };
  render(<ZoneRates rates={rates} country="Franța" />);
  expect(screen.getByText(texts.rates.smsSent)).toBeVisible();
  expect(screen.queryByText(texts.rates.callEU)).toBeNull();
});
