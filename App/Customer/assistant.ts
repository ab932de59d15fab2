import type { AppUser } from './appUser';
import { assistantKind } from './kinds';

/** Whether the tray's file has the assistant for this customer. */
export function computeAssistantAvailability(user: AppUser, trayConfig: unknown): boolean {
  const kinds = new Map<string | undefined, { isKiruOn?: unknown }>(Object.entries(trayConfig ?? {}));
  return kinds.get(assistantKind(user))?.isKiruOn === true;
}
