import { Chart } from 'rn-qlx-billing/Components/Chart/Chart';
import { setupContentTranslationObject } from '../../App/Localisation/contentTranslation';
import { coreLocalization } from '../../App/Localisation/coreLocalization';
import { nothing, Stage } from './Part';
import { ThemedPart } from './ThemedPart';

setupContentTranslationObject(coreLocalization);

/** A bill for each amount, by month of issue. */
const bills = (newest: string, ...values: (number | null)[]) =>
  values.map((value, i) => {
    const issueDate = new Date(newest);
    issueDate.setMonth(issueDate.getMonth() + 1 - values.length + i);
    const [year, month] = [issueDate.getFullYear(), issueDate.getMonth()];
    return {
      value,
      currency: 'lei',
      issueDate,
      startDate: new Date(year, month, 1),
      endDate: new Date(year, month + 1, 0),
    };
  });

const chart = { minNumberOfBars: 1, maxNumberOfBars: 6, isLastBarExpanded: true, onBarPress: nothing };
const several = bills('2026-12-05', 121.4, 98, 133.75, 142.5, 139.99, 142.5);

/** The parts of rn-qlx-billing. */
export const Billing = () => (
  <>
    <ThemedPart
      name="Chart"
      states={{
        'the newest bill open': (
          <Stage height="auto">
            <Chart {...chart} data={several} />
          </Stage>
        ),
        'over a new year, one can’t be had, nothing due, a credit': (
          <Stage height="auto">
            <Chart {...chart} data={bills('2026-05-05', 121.4, null, 133.75, 0, -12.3, 1242.5)} />
          </Stage>
        ),
        'only two bills': (
          <Stage height="auto">
            <Chart {...chart} minNumberOfBars={6} isLastBarExpanded={false} data={bills('2026-02-05', 98, 142.5)} />
          </Stage>
        ),
        loading: (
          <Stage height="auto">
            <Chart data={[]} isLoading />
          </Stage>
        ),
        failed: (
          <Stage height="auto">
            <Chart data={[]} isError onTryAgainPress={nothing} />
          </Stage>
        ),
      }}
    />
  </>
);
