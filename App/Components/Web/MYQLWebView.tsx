import { type Ref, use, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import type { PageData, WebFrameHandle } from '../../Platform/WebFrame';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { CompactText } from '../Controls/CompactText';
import { IconButton } from '../Controls/IconButton';
import { LoadingOverlay } from '../Notices/LoadingOverlay';
import { WebPage, type WebPageProps } from './WebPage';

interface Props extends Pick<WebPageProps, 'onUrlChange' | 'onCanGoBack' | 'renderError'> {
  /** Shows a loading state until this is set. */
  uri?: string;
  /** A configured address. Only pages of its origin receive the headers and scripts, and can send messages. */
  trustedOrigin?: string;
  headers?: PageData['headers'];
  /** Runs after each load. */
  injectedJavaScript?: string;
  /** Runs immediately, and again whenever the text changes. */
  injectedJavaScriptRef?: string;
  onClose: () => void;
  onRefrsh?: () => void;
  onMessageSent?: (message: string) => void;
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  startInLoadingState?: boolean;
  /** Blocks the page, but not the bar above it, while an operation that the page has started is running. */
  isBusy?: boolean;
  ref?: Ref<WebFrameHandle>;
}

const TITLE = 'Quorvel Romania';

/** Web page with a bar to close and reload it. */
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
        <CompactText style={styles.title}>{TITLE}</CompactText>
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
