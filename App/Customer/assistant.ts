import type { UserWithoutTokens } from './appUser';
import { getAssistantKind } from './kinds';
import type { TrayFile } from './trayContent';

export const computeAssistantAvailability = (user: UserWithoutTokens, trayConfig: TrayFile | null) =>
  trayConfig?.[`${getAssistantKind(user)}`]?.isKiruOn === true;
