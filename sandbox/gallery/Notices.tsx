import { Loading } from '../../App/Components/AppComponents';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { ErrorCard } from '../../App/Components/Notices/ErrorCard';
import { LoadingOverlay } from '../../App/Components/Notices/LoadingOverlay';
import { LottieSpinner } from '../../App/Components/Notices/LottieSpinner';
import { Notice } from '../../App/Components/Notices/Notice';
import { Shimmer } from '../../App/Components/Notices/Shimmer';
import { TileError } from '../../App/Components/Notices/TileError';
import { nothing, Part, Stage, Words } from './Part';

export const Notices = () => (
  <>
    <Part name="Shimmer" states={{ loading: <Shimmer height={110} /> }} />
    <Part
      name="ErrorCard"
      states={{ failed: <ErrorCard message="Factura curentă nu poate fi afișată." onRetry={nothing} /> }}
    />
    <Part
      name="TileError"
      states={{
        failed: (
          <TileError
            message="Informație inaccesibilă"
            retryText="încearcă din nou"
            onRetry={nothing}
            onPress={nothing}
          />
        ),
        'without a retry': <TileError message="Informație inaccesibilă" retryText="" />,
      }}
    />
    <Part
      name="Notice"
      states={{
        failed: <Notice title="Codul nu e valid" text="Te rugăm să încerci din nou." />,
        'with what can be done': (
          <Notice title="Plata nu a reușit" text="Banca a refuzat cardul. Încearcă din nou sau alege alt card.">
            <ActionButton text="Încearcă din nou" onPress={nothing} />
          </Notice>
        ),
      }}
    />
    <Part
      name="LoadingOverlay"
      states={{
        loading: (
          <Stage height={120}>
            <Words>Ce se află sub văl</Words>
            <LoadingOverlay />
          </Stage>
        ),
      }}
    />
    <Part
      name="LottieSpinner"
      isInRow
      states={{
        red: <LottieSpinner />,
        large: <LottieSpinner spinnerStyles={{ width: 90, height: 90 }} />,
        white: (
          <Stage color="#cccccc">
            <LottieSpinner spinnerColor="white" />
          </Stage>
        ),
      }}
    />
    <Part name="Loading" states={{ 'while a payment is made': <Loading /> }} />
  </>
);
