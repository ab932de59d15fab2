import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ContentLoader, Rect } from 'rn-qlx-billing/Components/ContentLoader';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Notice } from '../../Components/Notices/Notice';
import { BottomSheetModal } from '../../Components/Sheets/BottomSheetModal';
import { appStrings } from '../../Localisation/appStrings';
import { downloadBill } from '../../Services/billPdf';
import type { BillInfo } from '../../Store/billing';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const { billing: texts } = appStrings;

interface Props {
  bill: BillInfo;
  customerId?: string;
}

export function DownloadBill({ bill: { id = '', billNumber }, customerId = '' }: Props) {
  const [isLoading, setLoading] = useState(false);
  const [result, setResult] = useState({ isShown: false, isSaved: false });
  const hide = () => setResult({ ...result, isShown: false });

  async function download() {
    setLoading(true);
    const outcome = await downloadBill({ id, billNumber, customerId }).catch(() => 'failed' as const);
    setLoading(false);
    setResult({ isShown: outcome !== 'opened', isSaved: outcome === 'saved' });
  }

  return (
    <View testID="billing_downloadBill_card" style={styles.card}>
      {isLoading ? (
        <LoadingPlaceholder />
      ) : (
        <>
          <View style={styles.row}>
            <Image testID="billing_downloadBill_billIcon" source={Images.billTileImage} style={styles.icon} />
            <View style={styles.texts}>
              <Text testID="billing_downloadBill_title" style={styles.title}>
                {texts.downloadBillTitle}
              </Text>
              <Text testID="billing_downloadBill_subTitle" style={typography.note}>
                {texts.downloadBillSubTitle}
              </Text>
            </View>
          </View>
          <ActionButton
            type="dark"
            text={texts.downloadBil}
            onPress={download}
            marginTop={0}
            testID="billing_downloadBill_downloadBtn"
          />
        </>
      )}
      <BottomSheetModal
        isModalVisible={result.isShown}
        type="secondary"
        title={texts.downloadBillTrayTitle}
        minHeight={250}
        swipeDirection={null}
        applyContentPaddingHorizontal={false}
        onClose={hide}
      >
        {result.isSaved ? (
          <Result
            kind="success"
            title={texts.downloadBillSuccessTitle}
            text={texts.downloadBillSuccessSubTitle}
            action={{ text: texts.downloadBillSuccessButton, onPress: hide }}
          />
        ) : (
          <Result
            kind="error"
            title={texts.downloadBillErrorTitle}
            text={texts.downloadBillErrorSubTitle}
            action={{
              text: texts.downloadBillErrorButton,
              onPress: () => {
                hide();
                download();
              },
            }}
          />
        )}
      </BottomSheetModal>
    </View>
  );
}

interface ResultProps {
  kind: 'success' | 'error';
  title: string;
  text: string;
  action: { text: string; onPress: () => void };
}

function Result({ kind, title, text, action }: ResultProps) {
  const id = `billing_downloadBill_${kind === 'error' ? 'failure' : kind}`;
  return (
    <View testID={`${id}Container`} style={styles.result}>
      <Notice
        kind={kind}
        title={<Text testID={`${id}Title`}>{title}</Text>}
        text={<Text testID={`${id}SubTitle`}>{text}</Text>}
        action={{ ...action, testID: `${id}Button` }}
      />
    </View>
  );
}

const LoadingPlaceholder = () => (
  <ContentLoader testID="billing_downloadBill_loading" width="100%" height={100}>
    <Rect x={0} y={6} width={32} height={32} />
    <Rect x={48} y={4} width="70%" height={14} />
    <Rect x={48} y={28} width="60%" height={12} />
    <Rect x={0} y={55} width="100%" height={45} rx={6} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  card: { ...surface, marginTop: Spacing.tiles, marginHorizontal: Spacing.screen, gap: Spacing.box },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.box },
  icon: { width: 32, height: 32 },
  texts: { flexShrink: 1 },
  title: { ...typography.body, ...Fonts.quorvel.bold },
  result: { flexGrow: 1, flexShrink: 1 },
});
