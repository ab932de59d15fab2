import { type Ref, use, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import type { PageData, WebFrameHandle } from '../../Platform/WebFrame';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { IconButton } from '../Controls/IconButton';
import { LoadingOverlay } from '../Notices/LoadingOverlay';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onUrlChange' | 'onCanGoBack' | 'renderError'> {
  /** Absent while the page has to wait. */
  uri?: string;
  /** A configured address: only pages of its origin get the headers and scripts, and are listened to. */
  trustedOrigin?: string;
  headers?: PageData['headers'];
  /** Run in the page after each load. */
  injectedJavaScript?: string;
  /** Run in the page at once, each time it becomes another text. */
  injectedJavaScriptRef?: string;
  onClose: () => void;
  /** Called after the arrow has reloaded the page. */
  onRefrsh?: () => void;
  onMessageSent?: (message: string) => void;
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  startInLoadingState?: boolean;
  /** Something that the page has begun is under way: until it is over, only the bar above can be pressed. */
  isBusy?: boolean;
  ref?: Ref<WebFrameHandle>;
}

/** A web page under a slim bar to close and to reload it. */
export function MYQLWebView({
  uri,
  trustedOrigin,
  headers,
  injectedJavaScript,
  injectedJavaScriptRef,
  onClose,
  onRefrsh,
  onMessageSent,
  onShouldStartLoadWithRequest,
  startInLoadingState = true,
  isBusy = false,
  ref,
  ...rest
}: Props) {
  const paddingTop = use(SafeAreaInsetsContext)?.top;
  const paddingBottom = useBottomInset();
  const frame = useRef<WebFrameHandle>(null);
  useImperativeHandle(ref, () => frame.current as WebFrameHandle);
  return (
    <View style={[styles.screen, { paddingTop, paddingBottom }]}>
      <View style={styles.bar}>
        <CloseButton size={28} color={Colors.qlRed} onPress={onClose} />
        <Text style={styles.title}>Quorvel Romania</Text>
        <IconButton
          label={useAccessibilityLabels().refresh}
          onPress={() => {
            frame.current?.reload();
            onRefrsh?.();
          }}
        >
          <LineGlyph name="refresh" size={28} color={Colors.qlRed} />
        </IconButton>
      </View>
      <View style={styles.page}>
        {uri && (
          <WebPage
            {...rest}
            ref={frame}
            source={{ uri }}
            pageData={
              trustedOrigin
                ? { origin: trustedOrigin, headers, script: injectedJavaScript, immediateScript: injectedJavaScriptRef }
                : undefined
            }
            shouldOpen={onShouldStartLoadWithRequest && ((url) => onShouldStartLoadWithRequest({ url }))}
            onMessage={onMessageSent}
            indicator={startInLoadingState ? 'first load' : 'none'}
          />
        )}
        {(isBusy || !uri) && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 8 },
  title: { ...Fonts.quorvel.regular, fontSize: 16, color: Colors.qlMineshaft },
  page: { flex: 1 },
});
