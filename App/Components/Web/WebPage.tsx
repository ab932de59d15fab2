import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { pageOrigin } from '../../Platform/pageOrigin';
import { WebFrame, type WebFrameHandle, type WebFrameProps } from '../../Platform/WebFrame';
import { Colors } from '../../Theme/AppTheme';
import { Notice } from '../Notices/Notice';
import { Spinner } from '../Notices/Spinner';
import { useEntriesWhileOpen } from './leftovers';

export interface WebPageProps extends Omit<WebFrameProps, 'onLoading' | 'renderError'> {
  /** When a turning wheel lies over the page. */
  indicator?: 'first load' | 'each load' | 'none';
  /** Instead of the card with a retry. */
  renderError?: WebFrameProps['renderError'];
}

/** A web page that says when it is loading and when it could not be loaded. */
export function WebPage({ source, handed, indicator = 'first load', renderError, ref, ...rest }: WebPageProps) {
  const isPage = 'html' in source || pageOrigin(source.uri) !== undefined;
  const origin = handed && pageOrigin(handed.origin);
  useEntriesWhileOpen(origin, handed?.entries);
  const frame = useRef<WebFrameHandle>(null);
  const [isLoading, setLoading] = useState(indicator !== 'none');
  const reload = () => frame.current?.reload();
  useImperativeHandle(ref, () => ({ reload, forceGoBack: () => frame.current?.forceGoBack() }));
  const failed =
    renderError ??
    (() => (
      <Notice
        text={appStrings.COMMON.serviceDown}
        action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: reload }}
      />
    ));
  const { onFailed } = rest;
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once, whoever listens
  useEffect(() => {
    if (!isPage) onFailed?.(true);
  }, [isPage]);
  if (!isPage) return <View style={styles.page}>{failed()}</View>;
  return (
    <View style={styles.page}>
      <WebFrame
        {...rest}
        ref={frame}
        source={source}
        handed={origin ? { ...handed, origin } : undefined}
        onLoading={(isRunning) => (!isRunning || indicator === 'each load') && setLoading(isRunning)}
        renderError={failed}
      />
      {isLoading && <Spinner size="large" style={styles.indicator} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  indicator: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  failed: { ...StyleSheet.absoluteFill, justifyContent: 'center', padding: 15, backgroundColor: Colors.qlWhite },
});
