import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { AppRegistry } from 'react-native';
import { ROUTE_NAMES } from '../../App/Navigation/routeNames';
import { changePhone, PAGE_ORIGINS } from '../../App/Platform/sandbox.web';
import { campaign } from '../content/campaign.ts';
import type { SandboxPhone } from '../phones.ts';
import { Choice } from './Choice';
import { FaultPicker } from './FaultPicker.tsx';
import { HostCalls } from './HostCalls';
import { HostEvents } from './HostEvents';
import { ServiceRecords } from './ServiceRecords';
import { SessionPanel } from './SessionPanel.tsx';
import { StoreActions } from './StoreActions';
import { useJsonField } from './useJsonField.tsx';

const CSS = `
  .workbench { flex: 1; display: flex; align-items: flex-start; gap: 16px; padding: 16px 32px; overflow: auto; background: #e9ecef; font: 15px sans-serif; color: #333 }
  /* Keeps the phone in view. In a small window, its lower end, where the buttons are. */
  iframe { position: sticky; top: min(0px, 100vh - 896px); flex: none; width: 390px; height: 844px; border: 10px solid #222; border-radius: 32px; background: white }
  .panel { flex: 1; min-width: 320px }
  section { margin-bottom: 16px; padding: 16px; border-radius: 8px; background: white }
  h2 { margin: 0 0 12px; font-size: 15px }
  label { display: flex; gap: 8px; align-items: center; padding: 4px 0 }
  label > select { margin-left: auto; min-width: 0 }
  select, button { max-width: 100%; padding: 6px 10px; border: 1px solid #bbb; border-radius: 4px; background: white; font: inherit }
  button:hover { background: #f1f1f1 }
  .row { display: flex; flex-wrap: wrap; gap: 8px }
  textarea { box-sizing: border-box; width: 100%; height: 60px; font: 13px monospace }
  .fault { margin: 4px 0; color: #c40000 }
  ol { margin: 0; padding-left: 20px; overflow-wrap: anywhere }
`;

const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <section>
    <h2>{title}</h2>
    {children}
  </section>
);

const SCREENS = [...ROUTE_NAMES].sort();
const NETWORKS = ['wifi', 'cellular', 'none'] as const;
const LIST_LENGTHS = ['× 1', '× 10', '× 100', '× 1000'];
const STATUSES = ['granted', 'denied', 'blocked', 'unavailable'] as const;
interface SwitchesProps<T> {
  values: T;
  onChange: (values: T) => void;
}

const Switches = <T extends Record<string, boolean>>({ values, onChange }: SwitchesProps<T>) =>
  Object.entries(values).map(([name, isOn]) => (
    <label key={name}>
      <input type="checkbox" checked={isOn} onChange={() => onChange({ ...values, [name]: !isOn })} />
      {name}
    </label>
  ));

const DEFAULT_DISPLAY_OPTIONS = { 'Double text size': false, 'Android navigation bar and keyboard': false };

function addDisplayOptions(address: string, displayOptions: typeof DEFAULT_DISPLAY_OPTIONS) {
  const url = new URL(address, location.origin);
  if (displayOptions['Double text size']) url.searchParams.set('textSize', '2');
  if (displayOptions['Android navigation bar and keyboard']) url.searchParams.set('phone', 'android');
  return url.href;
}

/** Offer of the host's campaign service, shown at the app's next start. */
function Campaign({ offer, onChange }: { offer: object | null; onChange: (offer: object | null) => void }) {
  const { input, read } = useJsonField('Offer', offer ?? campaign(`${PAGE_ORIGINS.operator}/sca/prod/pictures`), 1);
  return (
    <>
      {input}
      <label>
        <input
          type="checkbox"
          checked={offer !== null}
          onChange={() => (offer ? onChange(null) : read((newOffer) => onChange(newOffer as object | null)))}
        />
        Show from the next start
      </label>
    </>
  );
}

function Workbench() {
  const frame = useRef<HTMLIFrameElement>(null);
  const [page, setPage] = useState({ address: '/', visit: 0 });
  const [phone, setPhone] = useState<SandboxPhone>();

  const change = async (changes: Partial<SandboxPhone>) => setPhone((await changePhone(changes)) as SandboxPhone);
  /** Keeps the faults of other calls. */
  const addFaults = async (faults: SandboxPhone['faults']) => {
    const current = (await changePhone({})) as SandboxPhone;
    await change({ faults: { ...current.faults, ...faults } });
  };
  const postToApp = (name: 'back' | 'network') => frame.current?.contentWindow?.postMessage(name, location.origin);
  const open = (address: string) => setPage(({ visit }) => ({ address, visit: visit + 1 }));
  const openScreen = async (name: string) => {
    const { person } = (await changePhone({})) as SandboxPhone;
    open(`/?signInAs=${person}&open=${name}`);
  };
  const [displayOptions, setDisplayOptions] = useState(DEFAULT_DISPLAY_OPTIONS);

  useEffect(() => {
    changePhone({}).then((current) => setPhone(current as SandboxPhone));
  }, []);

  if (!phone) return null;
  return (
    <div className="workbench">
      <style>{CSS}</style>
      <iframe
        key={`${page.visit} ${JSON.stringify(displayOptions)}`}
        ref={frame}
        title="phone"
        src={addDisplayOptions(page.address, displayOptions)}
      />
      <div className="panel">
        <Section title="Screen">
          <div className="row">
            <button type="button" onClick={() => open('/')}>
              Start the app
            </button>
            <button
              type="button"
              onClick={() => {
                localStorage.clear();
                open('/');
              }}
            >
              First start
            </button>
            <button type="button" onClick={() => open('/gallery')}>
              Gallery
            </button>
            <button type="button" onClick={() => postToApp('back')}>
              Back key
            </button>
          </div>
          <Choice label="Screen to open" options={['', ...SCREENS]} value="" onChange={openScreen} />
          <Switches values={displayOptions} onChange={setDisplayOptions} />
        </Section>
        <Section title="Person">
          <SessionPanel open={open} />
        </Section>
        <Section title="Next response">
          <FaultPicker addFaults={addFaults} />
        </Section>
        <Section title="Operator settings">
          <Switches values={phone.switches} onChange={(switches) => change({ switches })} />
          <Choice
            label="Length of lists, from the next start"
            options={LIST_LENGTHS}
            value={`× ${phone.dataFactor}`}
            onChange={(length) => change({ dataFactor: Number(length.slice(2)) })}
          />
        </Section>
        <Section title="SMS">
          <button type="button" onClick={() => change({})}>
            Refresh
          </button>
          <ol>
            {phone.messages.map((text, position) => (
              <li key={position}>{text}</li>
            ))}
          </ol>
        </Section>
        <Section title="Network">
          <Choice
            label="Connection"
            options={NETWORKS}
            value={phone.network}
            onChange={async (network) => {
              await change({ network });
              postToApp('network');
            }}
          />
        </Section>
      </div>
      <div className="panel">
        {__DEV__ && (
          <Section title="Store actions">
            <StoreActions />
          </Section>
        )}
        <Section title="Calls to the host">
          <HostCalls frame={frame} />
        </Section>
        <Section title="Analytics and crash reports">
          <ServiceRecords frame={frame} />
        </Section>
        <Section title="Host events">
          <HostEvents
            send={(event, payload) => frame.current?.contentWindow?.postMessage({ event, payload }, location.origin)}
          />
        </Section>
        <Section title="Host campaign">
          <Campaign offer={phone.campaign} onChange={(campaign) => change({ campaign })} />
        </Section>
        <Section title="Installed apps">
          <Switches values={phone.apps} onChange={(apps) => change({ apps })} />
        </Section>
        <Section title="Text in camera view">
          <textarea
            aria-label="Text in camera view"
            value={phone.textInView}
            onChange={({ target }) => {
              setPhone({ ...phone, textInView: target.value });
              change({ textInView: target.value });
            }}
          />
        </Section>
        <Section title="Permissions">
          {Object.entries(phone.permissions).map(([permission, status]) => (
            <Choice
              key={permission}
              label={permission}
              options={STATUSES}
              value={status}
              onChange={(next) => change({ permissions: { ...phone.permissions, [permission]: next } })}
            />
          ))}
        </Section>
      </div>
    </div>
  );
}

// An edit of a slice or saga reloads the app, but not the workbench around it.
if (__DEV__) Object.assign(window, { __unstable_forceFullRefreshPatterns: [] });

AppRegistry.registerComponent('Workbench', () => Workbench);
