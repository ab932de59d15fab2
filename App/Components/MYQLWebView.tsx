import { type Ref, use, useImperativeHandle, useRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { SPOKEN } from '../Localisation/spoken';
import { WebFrame, type WebFrameHandle, type WebFrameProps } from '../Platform/WebFrame';
import { Colors, Fonts } from '../Theme/AppTheme';
import { IconButton } from './IconButton';

interface Props extends Pick<WebFrameProps, 'onAddress'> {
  uri: string;
  onClose: () => void;
  /** Called after the arrow has reloaded the page. */
  onRefrsh: () => void;
  ref?: Ref<WebFrameHandle>;
}

/** A web page under a slim bar to close and to reload it. */
export function MYQLWebView({ uri, onClose, onRefrsh, onAddress, ref }: Props) {
  const insets = use(SafeAreaInsetsContext);
  const frame = useRef<WebFrameHandle>(null);
  const reload = () => frame.current?.reload();
  useImperativeHandle(ref, () => ({ reload }));
  return (
    <View style={[styles.screen, { paddingTop: insets?.top, paddingBottom: insets?.bottom }]}>
      <View style={styles.bar}>
        <IconButton label={SPOKEN.close} onPress={onClose}>
          <LineGlyph name="close" size={28} color={Colors.qlRed} />
        </IconButton>
        <Text style={styles.title}>Quorvel Romania</Text>
        <IconButton
          label={SPOKEN.refresh}
          onPress={() => {
            reload();
            onRefrsh();
          }}
        >
          <LineGlyph name="refresh" size={28} color={Colors.qlRed} />
        </IconButton>
      </View>
      <View style={styles.page}>
        <ActivityIndicator color={Colors.qlRed} style={StyleSheet.absoluteFill} />
        <View style={StyleSheet.absoluteFill}>
          <WebFrame ref={frame} source={{ uri }} onAddress={onAddress} />
        </View>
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
