import { checkPermission, type Permission, requestPermission } from './permissions';

/** Returns the status of a permission. Asks users who haven't decided yet. */
export async function checkOrRequestPermission(permission: Permission) {
  const status = await checkPermission(permission);
  return status === 'denied' ? requestPermission(permission) : status;
}
