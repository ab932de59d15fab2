import type { ComponentProps } from 'react';
import { IdentityDropdowns } from '../../App/Components/Identity/IdentityDropdowns';
import { IdentityList } from '../../App/Components/Identity/IdentityList';
import { IdentitySelectorErrorOveraly } from '../../App/Components/Identity/IdentitySelectorErrorOveraly';
import { IdentitySubscribers } from '../../App/Components/Identity/IdentitySubscribers';
import { buildHierarchy, type ContactRole } from '../../App/Customer/contactRoles';
import { createOwnLineSelection } from '../../App/Customer/subscriberService';
import { MsisdnRow } from '../../App/OtherApps/AppComponents';
import { IdentitySelectorButton } from '../../App/Screens/Dashboard/IdentitySelectorButton';
import { people } from '../people.ts';
import { noop, Part, Stage, WithState } from './Part';

const line = (number: number, isPrepaid = false): ContactRole => ({
  entityId: String(number),
  entityClass: 'Subscriber',
  roleName: 'User',
  subscriber: { serialNumber: String(number), isPrepaid: isPrepaid ? 'true' : 'false' },
});
const FLEET = Array.from({ length: 300 }, (_, position) => line(40_722_100_200 + 37 * position));
const holding = buildHierarchy(people.gabriela.contactRoles)[0];
const ENTITIES: ContactRole[] = [
  holding,
  ...(holding.children ?? []),
  ...people.ana.contactRoles,
  line(40_722_000_111),
];

type Lines = ComponentProps<typeof IdentitySubscribers>;
const lines: Lines = {
  MSISDNData: FLEET,
  loading: false,
  hasFailed: false,
  retryFn: noop,
  onSubscriberSelection: noop,
  onBack: noop,
  onClose: noop,
};

const dropdowns = {
  explicit: holding,
  canContinue: false,
  onDropDownSelected: noop,
  onSubscriberNavigation: noop,
  onBack: noop,
  onClose: noop,
};

export const Identity = () => (
  <>
    <Part
      name="IdentityList"
      states={{
        'second entity selected': (
          <Stage height={420}>
            <IdentityList
              explicitItems={ENTITIES}
              selectedKey={ENTITIES[1].entityId}
              isQuoFlex={false}
              onChoose={noop}
            />
          </Stage>
        ),
        'choosing a number for the Flex plan': (
          <Stage height={420}>
            <IdentityList
              explicitItems={[...ENTITIES, line(40_722_000_222, true)]}
              selectedKey={ENTITIES[1].entityId}
              isQuoFlex
              onChoose={noop}
            />
          </Stage>
        ),
      }}
    />
    <Part
      name="IdentityDropdowns"
      states={{
        'nothing chosen yet': (
          <Stage height={460}>
            <IdentityDropdowns {...dropdowns} levels={[holding.children ?? []]} />
          </Stage>
        ),
        'without entities': (
          <Stage height={460}>
            <IdentityDropdowns {...dropdowns} levels={[[]]} />
          </Stage>
        ),
      }}
    />
    <Part
      name="IdentitySubscribers"
      states={{
        'three hundred lines': (
          <Stage height={460}>
            <WithState initial={FLEET[140]}>
              {(selected, setSelected) => (
                <IdentitySubscribers
                  {...lines}
                  selection={createOwnLineSelection(selected, 'ana')}
                  onSubscriberSelection={setSelected}
                />
              )}
            </WithState>
          </Stage>
        ),
        'cable customer': (
          <Stage height={260}>
            <IdentitySubscribers
              {...lines}
              MSISDNData={people.ana.lines}
              selection={createOwnLineSelection(people.ana.lines[0], 'ana')}
            />
          </Stage>
        ),
        loading: (
          <Stage height={320}>
            <IdentitySubscribers {...lines} loading />
          </Stage>
        ),
        failed: (
          <Stage height={520}>
            <IdentitySubscribers {...lines} hasFailed />
          </Stage>
        ),
        none: (
          <Stage height={320}>
            <IdentitySubscribers {...lines} MSISDNData={[]} />
          </Stage>
        ),
      }}
    />
    <Part
      name="MsisdnRow"
      states={{
        '': (
          <Stage height="auto">
            <MsisdnRow title="40722000111" selected={false} onPress={noop} />
            <MsisdnRow title="40722000222" selected onPress={noop} />
            <MsisdnRow title="5500101-1" type="Internet" selected onPress={noop} />
          </Stage>
        ),
      }}
    />
    <Part
      name="IdentitySelectorErrorOveraly"
      states={{
        '': (
          <Stage height={500}>
            <IdentitySelectorErrorOveraly buttonPress={noop} />
          </Stage>
        ),
      }}
    />
    <Part name="IdentitySelectorButton" states={{ '': <IdentitySelectorButton /> }} />
  </>
);
