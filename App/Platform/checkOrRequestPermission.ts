import { checkPermission, type Permission, requestPermission } from './permissions';

/** How a permission stands, once the customer has been asked who hasn't decided yet. */
export async function checkOrRequestPermission(permission: Permission) {
  const status = await checkPermission(permission);
  return status === 'denied' ? requestPermission(permission) : status;
}
