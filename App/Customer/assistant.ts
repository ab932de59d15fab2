import type { AppUser } from './appUser';
import { assistantKind } from './kinds';
import type { TrayFile } from './trayContent';

/** Whether the tray file enables the assistant for this customer. */
export const computeAssistantAvailability = (user: AppUser, trayConfig: TrayFile | null) =>
  trayConfig?.[`${assistantKind(user)}`]?.isKiruOn === true;
