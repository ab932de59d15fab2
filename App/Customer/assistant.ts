import type { AppUser } from './appUser';
import { getAssistantKind } from './kinds';
import type { TrayFile } from './trayContent';

export const computeAssistantAvailability = (user: AppUser, trayConfig: TrayFile | null) =>
  trayConfig?.[`${getAssistantKind(user)}`]?.isKiruOn === true;
