import { useMemo } from 'react';
import { appConfig } from '../../Config/appConfig';
import type { AppUser } from '../../Customer/appUser';
import { FAQActions } from '../../Store/FAQ';
import { store } from '../../Store/store';
import { createSameSiteGuard } from '../Web/createSameSiteGuard';
import { WebPage } from '../Web/WebPage';
import { ASSISTANT_ENTRIES } from '../Web/webStorageCleanup';

const { kiru_url } = appConfig;
const SOURCE = { uri: `${kiru_url}?flow=withAuth` };
const shouldOpen = createSameSiteGuard(kiru_url);

/** Returns the storage entries by which the assistant's page recognises the user. */
function getStorageEntries({ accessToken, refreshToken, webUser: { given_name, family_name } }: AppUser) {
  const fullName = given_name && family_name && `${given_name} ${family_name}`;
  const entries = { accessToken, refreshToken, fullName };
  return Object.fromEntries(ASSISTANT_ENTRIES.map((name) => [name, entries[name] || null]));
}

interface Props {
  user: AppUser;
  closeModal: () => void;
}

/** Web page of Kiru, the operator's virtual assistant. */
export function Assistant({ user, closeModal }: Props) {
  const pageData = useMemo(() => ({ origin: kiru_url, entries: getStorageEntries(user) }), [user]);
  const handleAssistantMessage = (message: string) => {
    if (message === 'LOGIN') {
      closeModal();
      store.dispatch(FAQActions.leaveForSignIn());
      return;
    }
    const accessToken = /accessToken=(.+)ACCESSTOKENEND/.exec(message)?.[1];
    const refreshToken = /refreshToken=(.+)/.exec(message)?.[1];
    if (accessToken && refreshToken) store.dispatch(FAQActions.takeAssistantTokens({ accessToken, refreshToken }));
  };
  return <WebPage source={SOURCE} pageData={pageData} shouldOpen={shouldOpen} onMessage={handleAssistantMessage} />;
}
