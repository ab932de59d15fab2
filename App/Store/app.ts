import { type Infer, list, optional, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

/** Remote configuration. Values are converted to strings. */
export const configurations = record({
  systemProperties: optional(
    list(record({ key: text, value: (value) => (value === undefined ? value : String(value)) })),
  ),
});
export type Configurations = Infer<typeof configurations>;
type SystemProperty = NonNullable<Configurations['systemProperties']>[number];

export const getSystemProperty = (settings: SystemProperty[] | undefined, name: string) =>
  settings?.find(({ key }) => key === name)?.value;

export const INITIAL_STATE = {
  configurations: [] as SystemProperty[],
  errorType: null as string | null,
  errorDesc: null as string | null,
  loading: null as boolean | null,
  isConnected: null as boolean | null,
  isWifi: null as boolean | null,
  /** Whether the navigator has replaced the splash screen. Stays true while the app runs. */
  hideSplash: false,
};

export const { Actions: AppActions, reducer: appReducer } = slice('app', INITIAL_STATE, (on) => ({
  getConfigurations: on(noPayload, { loading: true }, 'GET_CONFIGURATION_REQUEST'),
  getConfigurationsSuccess: on(
    (data: SystemProperty[]) => ({ data }),
    (_, { data }) => ({ configurations: data, loading: false }),
    'GET_CONFIGURATION_SUCCESS',
  ),
  getConfigurationsFailure: on(noPayload, { loading: false, errorType: null }, 'GET_CONFIGURATION_FAILURE'),
  changeNetworkStatus: on(
    (isConnected: boolean) => ({ isConnected }),
    (_, { isConnected }) => ({ isConnected }),
  ),
  displayError: on(
    (errorMessage: string | null, errorDesc: string | null) => ({ errorMessage, errorDesc }),
    (_, { errorMessage, errorDesc }) => ({ errorType: errorMessage, errorDesc }),
    'SHOW_ERROR',
  ),
  removeError: on(noPayload, { errorType: null, errorDesc: null }),
  changeNetworkType: on(
    (isWifi: boolean) => ({ isWifi }),
    (_, { isWifi }) => ({ isWifi }),
  ),
  changeSplashStatus: on(noPayload, { hideSplash: true }),
}));
