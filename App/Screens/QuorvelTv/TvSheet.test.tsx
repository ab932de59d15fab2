import { act, screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { ApiError } from '../../Services/http/apiResponse';
import { QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { OptionSheet } from './OptionSheet';
import { TvSheet } from './TvSheet';

const REFUSAL = new ApiError('', { response: { status: 400, data: {} } });

test.each([
  ['an option', OptionSheet, QuorvelTvActions.activateOfferError, 'Eroare'],
  ['the PIN', TvSheet, QuorvelTvActions.resetPinError, 'A apărut o eroare'],
])('reports an error about %s only if the change was refused', (_, Sheet, createError, refusalTitle) => {
  renderScreen(
    () => <Sheet onShowOffers={() => {}} />,
    undefined,
    () => {
      store.dispatch(QuorvelTvActions.toggleModalQtv(true));
      store.dispatch(createError(REFUSAL));
    },
  );
  expect(screen.getByText(refusalTitle)).toBeVisible();
  act(() => void store.dispatch(createError(new ApiError())));
  expect(screen.getByText('Nu am primit confirmarea')).toBeVisible();
});
