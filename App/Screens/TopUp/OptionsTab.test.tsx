import { fireEvent, render, screen } from '@testing-library/react-native';
import { OptionsTab } from './OptionsTab';

const option = (offerId: number, offerName: string) => ({ offerId, offerName, offerPrice: 5 });

test('shows each option once, even if two categories have the same name', () => {
  const warn = jest.spyOn(console, 'error').mockImplementation();
  const categories = [
    { category: 'Net', eligibleOffersList: [option(1, '10 GB')] },
    { category: 'Net', eligibleOffersList: [option(2, '20 GB')] },
    { category: 'SMS', eligibleOffersList: [option(3, '100 SMS')] },
  ];
  render(<OptionsTab showFilters availableOffersSubCategory={categories} />);
  for (const filter of ['SMS', 'Toate', 'Net']) fireEvent.press(screen.getAllByRole('radio', { name: filter })[0]);
  expect(screen.getAllByText(/GB$/)).toHaveLength(2);
  expect(warn).not.toHaveBeenCalled(); // React reports equal keys
});
