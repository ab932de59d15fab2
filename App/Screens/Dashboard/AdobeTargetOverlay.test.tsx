import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '../../Shell/createStore';
import type { CampaignOffer } from '../../Store/adobe';
import { DashboardActions } from '../../Store/dashboard';
import { AdobeTargetOverlay } from './AdobeTargetOverlay';

const offer: CampaignOffer = {
  elementID: 'flex',
  title: 'Flex',
  recurrence: '2',
  recurrenceTTL: '60',
  Xbutton: 'show',
};

function Dashboard({ campaignOffer }: { campaignOffer: CampaignOffer }) {
  const [adobeData, setData] = useState<CampaignOffer | undefined>(campaignOffer);
  return <AdobeTargetOverlay adobeData={adobeData} closeAdobeModal={() => setData(undefined)} openTarget={jest.fn()} />;
}

test('handles the back key only while an offer with a close button is visible', () => {
  const store = createStore();
  const flags = () => {
    const { AdobeVisible, backPressed } = store.getState().dashboard;
    return { AdobeVisible, backPressed };
  };
  const show = (campaignOffer: CampaignOffer) =>
    render(
      <Provider store={store}>
        <Dashboard campaignOffer={campaignOffer} />
      </Provider>,
    );
  const initialFlags = { AdobeVisible: false, backPressed: false };

  show({ ...offer, Xbutton: '', button1display: 'show' }).unmount();
  expect(flags()).toEqual(initialFlags);

  show({ ...offer, recurrence: '3' });
  expect(flags()).toEqual({ AdobeVisible: true, backPressed: false });
  act(() => void store.dispatch(DashboardActions.backPressed()));
  expect(flags()).toEqual(initialFlags);

  const { unmount } = show({ ...offer, recurrence: '4' });
  expect(flags().AdobeVisible).toBe(true);
  unmount();
  expect(flags()).toEqual(initialFlags);

  show(offer); // the offer has reached its limit
  expect(screen.queryByText('Flex')).toBeNull();
  expect(flags()).toEqual(initialFlags);
});

test('adds a close button to an offer without any button', () => {
  const close = jest.fn();
  render(
    <Provider store={createStore()}>
      <AdobeTargetOverlay adobeData={{ ...offer, Xbutton: '' }} closeAdobeModal={close} openTarget={jest.fn()} />
    </Provider>,
  );
  fireEvent.press(screen.getByLabelText('Închide'));
  expect(close).toHaveBeenCalled();
});
