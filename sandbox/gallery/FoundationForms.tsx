/*
 * Shows the form controls of rn-qlx-foundation as named states in ThemedPart. The dropdown and the
 * wheel report their choice through a callback, which WithState stores and hands back for the next
 * render. The text fields are given no handler here.
 */
import { QLText } from 'rn-qlx-foundation';
import { Dropdown } from 'rn-qlx-foundation/Components/Dropdown/Dropdown';
import { PasswordInput } from 'rn-qlx-foundation/Components/PasswordInput';
import { TextField } from 'rn-qlx-foundation/Components/TextField';
import { WheelSelector } from 'rn-qlx-foundation/Components/Wheel/WheelSelector';
import { noop, WithState } from './Part';
import { ThemedPart } from './ThemedPart';

/**
 * Turns plain numbers into wheel entries, with gift true for 10 alone. The wheel starts at index
 * 2, which is 7, and the WithState around it starts at 7 as well. Adding a number in front would
 * move index 2 to another value, and the "Chosen" line would be wrong until the wheel reports a
 * change.
 */
const AMOUNTS = [5, 6, 7, 8, 9, 10, 15, 20].map((value) => ({ value, gift: value === 10 }));
/**
 * The label is also the value, so selectedValue is matched by the visible text: "Quo 12" in the
 * disabled dropdown must be spelled as here. "Quo 8" is the one plan marked as disabled.
 */
const PLANS = ['Quo 5', 'Quo 8', 'Quo 12', 'Quo 20', 'Quo Nelimitat', 'Quo Familie'].map((label) => ({
  value: label,
  label,
  disabled: label === 'Quo 8',
}));

export const FoundationForms = () => (
  <>
    <ThemedPart
      name="TextField"
      states={{
        'with a hint': <TextField label="Nume" hint="Ca în actul de identitate" />,
        failed: <TextField label="Cod poștal" defaultValue="12" error="Codul are șase cifre" />,
      }}
    />
    <ThemedPart name="PasswordInput" states={{ empty: <PasswordInput label="Parolă" /> }} />
    <ThemedPart
      name="Dropdown"
      states={{
        'without a value': (
          <WithState<string | undefined> initial={undefined}>
            {(plan, setPlan) => (
              <Dropdown
                items={PLANS}
                selectedValue={plan}
                onChange={({ value }) => setPlan(value)}
                placeholder="Alege planul"
              />
            )}
          </WithState>
        ),
        disabled: <Dropdown items={PLANS} selectedValue="Quo 12" onChange={noop} placeholder="" isDisabled />,
      }}
    />
    <ThemedPart
      name="WheelSelector"
      states={{
        'several values': (
          <WithState<string | number> initial={7}>
            {(amount, setAmount) => (
              <>
                <WheelSelector
                  wheelValues={AMOUNTS}
                  currency="€"
                  defaultSelectedIndex={2}
                  onValueChange={({ value }) => setAmount(value)}
                />
                <QLText testID="wheel_amount">{`Chosen: ${amount}`}</QLText>
              </>
            )}
          </WithState>
        ),
        'one value': (
          <WheelSelector wheelValues={[{ value: 10, gift: true }]} singleValue currency="€" defaultSelectedIndex={0} />
        ),
      }}
    />
  </>
);
