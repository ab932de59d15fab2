/*
 * Shows the logout overlay inside a store wrapper, starting hidden: the button sets the shared
 * flag to true and the overlay's `onClose` sets it back to false, so the sample can be opened
 * again and again.
 */
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { LogoutOverlay } from '../../App/Screens/Dashboard/LogoutOverlay';
import { Part, WithState } from './Part';
import { WithStore } from './WithStore';

export const LogOut = () => (
  <WithStore>
    <Part
      name="LogoutOverlay"
      states={{
        'opened by a button': (
          <WithState initial={false}>
            {(isVisible, setVisible) => (
              <>
                <ActionButton text="Ieși din cont" marginTop={0} onPress={() => setVisible(true)} />
                <LogoutOverlay isVisible={isVisible} onClose={() => setVisible(false)} username="Ana" />
              </>
            )}
          </WithState>
        ),
      }}
    />
  </WithStore>
);
