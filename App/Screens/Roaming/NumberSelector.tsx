import { sendEventWithNetwork } from '../../Analytics/connectionEvents';
import { TAGGING_CONSTANTS } from '../../Analytics/taggingConstants';
import { IdentitySelector } from '../../Components/Identity/IdentitySelector';
import type { AppUser } from '../../Customer/appUser';
import { getCustomerType } from '../../Customer/kinds';

const { identity_selector_open, identity_selector_close } = TAGGING_CONSTANTS.identity_selector;

/** Tariffs and options depend on the selected number. */
export const NumberSelector = ({ user }: { user: AppUser }) => (
  <IdentitySelector
    onOpenIDS={() => sendEventWithNetwork(identity_selector_open, { customerType: getCustomerType(user) ?? '' })}
    onCloseIDS={() =>
      sendEventWithNetwork(identity_selector_close, { customerType: user.legacyRole?.customerType ?? '' })
    }
  />
);
