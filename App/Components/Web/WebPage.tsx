import { type ComponentRef, type ReactElement, use, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';
import { ParentLayerContext } from 'rn-qlx-foundation/Components/windowStack';
import { appConfig } from '../../Config/appConfig';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { appStrings } from '../../Localisation/appStrings';
import { moveScreenReader } from '../../Platform/accessibility';
import { getPageOrigin } from '../../Platform/getPageOrigin';
import { WebFrame, type WebFrameHandle, type WebFrameProps } from '../../Platform/WebFrame';
import { Colors } from '../../Theme/AppTheme';
import { Notice } from '../Notices/Notice';
import { Spinner } from '../Notices/Spinner';
import { useScreenReaderAnnouncement } from '../Notices/useReadAloud';
import { openLink } from './openLink';
import { useCleanupOnClose } from './webStorageCleanup';

export interface WebPageProps extends Omit<WebFrameProps, 'locationOrigin' | 'onLoading' | 'onExternalLink'> {
  indicator?: 'first load' | 'each load' | 'none';
  /** Replaces the default notice with its retry button. */
  renderError?: () => ReactElement;
}

/** Web page with a spinner while it loads and a notice if it fails to load. */
export function WebPage({ source, pageData, indicator = 'first load', renderError, ref, ...rest }: WebPageProps) {
  const address = 'uri' in source ? source.uri : source.html;
  const hasValidSource = 'html' in source || getPageOrigin(address) !== undefined;
  const origin = pageData && getPageOrigin(pageData.origin);
  useCleanupOnClose(origin, pageData?.entries);
  const frame = useRef<WebFrameHandle>(null);
  const [isLoading, setLoading] = useState(indicator !== 'none');
  const [failedAddress, setFailedAddress] = useState<string>();
  const isFailed = !hasValidSource || failedAddress === address;
  /** After an error, starts again from the first page in a new frame, so that no form is submitted twice. */
  function reload() {
    if (!isFailed) return frame.current?.reload();
    setLoading(indicator !== 'none');
    setFailedAddress(undefined);
  }
  useImperativeHandle(ref, () => ({ reload, forceGoBack: () => frame.current?.forceGoBack() }));
  function fail(isFirst: boolean) {
    setFailedAddress(address);
    rest.onCanGoBack?.(false);
    rest.onFailed?.(isFirst);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: call `onFailed` once, not again for each new callback
  useEffect(() => {
    if (!hasValidSource) rest.onFailed?.(true);
  }, [hasValidSource]);

  const page = useRef<ComponentRef<typeof View>>(null);
  const pageStyle = [styles.page, useBottomEdgeStyle()];
  const isInSheet = use(ParentLayerContext) !== undefined;
  const { loading } = useAccessibilityLabels();
  useScreenReaderAnnouncement(isLoading && !isFailed ? loading : '');
  // In a sheet, the page has replaced the button that opened it. On a screen, the system moves the screen reader.
  useEffect(() => {
    if (isInSheet && !isLoading && page.current) moveScreenReader(page.current);
  }, [isInSheet, isLoading]);

  if (isFailed)
    return (
      <View style={pageStyle}>
        {renderError?.() ?? (
          <Notice
            text={appStrings.COMMON.serviceDown}
            action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: reload }}
          />
        )}
      </View>
    );
  return (
    <View ref={page} style={pageStyle}>
      <WebFrame
        {...rest}
        ref={frame}
        source={source}
        pageData={origin ? { ...pageData, origin } : undefined}
        locationOrigin={appConfig.web_site_url} // for its map of shops
        onLoading={(isRunning) => (!isRunning || indicator === 'each load') && setLoading(isRunning)}
        onFailed={fail}
        onExternalLink={openLink}
      />
      {isLoading && indicator !== 'none' && <Spinner size="large" style={styles.indicator} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.qlWhite },
  indicator: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
