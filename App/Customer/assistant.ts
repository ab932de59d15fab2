import type { AppUser } from './appUser';
import { assistantKind } from './kinds';
import type { TrayFile } from './trayContent';

export const computeAssistantAvailability = (user: AppUser, trayConfig: TrayFile | null) =>
  trayConfig?.[`${assistantKind(user)}`]?.isKiruOn === true;
