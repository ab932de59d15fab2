import { use, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { runSafely } from '../../Analytics/runSafely';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { CloseButton } from '../../Components/Controls/BackAndCloseButtons';
import { ContentImage } from '../../Components/Controls/ContentImage';
import { GuardedTouchable } from '../../Components/Controls/Touchable';
import { Sheet } from '../../Components/Sheets/Sheet';
import type { Target } from '../../Navigation/contentTarget';
import { setBackPressed, setOverlayShown } from '../../Navigation/overlayFlags';
import { nativeBridge } from '../../Platform/nativeBridge';
import { AdobeActions, type CampaignOffer, countShowing } from '../../Store/adobe';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';

interface Props {
  adobeData?: CampaignOffer;
  closeAdobeModal: () => void;
  openTarget: (target: Target | undefined) => void;
}

function targetOf(kind = '', address = ''): Target | undefined {
  if (kind === 'webview') return { page: address };
  if (kind === 'extern') return { link: address };
  return kind === 'intern' ? { deepLink: address } : undefined;
}

const buttonsOf = (offer: CampaignOffer) =>
  ([1, 2] as const).filter((number) => offer[`button${number}display`] === 'show');

/** Returns whether the offer may still be shown. If so, this showing is counted. */
function recordShowingIfAllowed(offer: CampaignOffer) {
  const { adobe } = store.getState();
  const updatedCounts = countShowing(offer, adobe, new Date());
  if (!updatedCounts) return false;
  store.dispatch(AdobeActions.saveCounter(updatedCounts.counter));
  if (updatedCounts.TTL !== adobe.TTL) store.dispatch(AdobeActions.saveTTL(updatedCounts.TTL));
  return true;
}

/** Full-screen campaign offer. Each offer limits how often it is shown. */
export function AdobeTargetOverlay({ adobeData, closeAdobeModal, openTarget }: Props) {
  /** Kept during the closing animation. */
  const [shownOffer, setShownOffer] = useState<CampaignOffer>();
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    if (!adobeData || !recordShowingIfAllowed(adobeData)) return;
    setShownOffer(adobeData);
    setVisible(true);
    return () => setVisible(false);
  }, [adobeData]);

  // An offer without any button could only be left by ending the app.
  const hasCloseButton = shownOffer?.Xbutton === 'show' || (shownOffer && buttonsOf(shownOffer).length === 0);
  useEffect(() => {
    if (!isVisible || !hasCloseButton) return;
    setOverlayShown('AdobeVisible', true);
    return () => setOverlayShown('AdobeVisible', false);
  }, [isVisible, hasCloseButton]);
  const isBackPressed = useAppSelector(({ dashboard }) => dashboard.AdobeVisible && dashboard.backPressed);
  useEffect(() => {
    if (!isBackPressed) return;
    setBackPressed(false);
    closeAdobeModal();
  }, [isBackPressed, closeAdobeModal]);

  /** Opened after the sheet has closed, because iOS can't open anything before. */
  const pendingTargetRef = useRef<Target>(undefined);
  const followLink = (kind?: string, address?: string) => {
    pendingTargetRef.current = targetOf(kind, address);
    closeAdobeModal();
  };
  const openPendingTarget = () => {
    openTarget(pendingTargetRef.current);
    pendingTargetRef.current = undefined;
  };

  const top = use(SafeAreaInsetsContext)?.top;
  if (!shownOffer) return null;
  return (
    <Sheet
      isVisible={isVisible}
      label={shownOffer.title}
      onClose={closeAdobeModal}
      onBackKey={hasCloseButton ? closeAdobeModal : () => runSafely(nativeBridge.minimizeApp)}
      onHidden={openPendingTarget}
      hasHandle={false}
      minHeight="100%"
      maxHeight="100%"
      panelStyle={{ paddingTop: top }}
      header={
        <View style={styles.header}>
          {hasCloseButton && <CloseButton size={24} color={Colors.qlMineshaft} onPress={closeAdobeModal} />}
        </View>
      }
      bodyStyle={styles.body}
    >
      <OfferBody offer={shownOffer} followLink={followLink} />
    </Sheet>
  );
}

function OfferBody({
  offer,
  followLink,
}: {
  offer: CampaignOffer;
  followLink: (kind?: string, address?: string) => void;
}) {
  const { height } = useWindowDimensions();
  const [hasImageFailed, setImageFailed] = useState(false);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {offer.title}
      </Text>
      <Text style={styles.text}>{offer.content}</Text>
      {offer.bannerimage && !hasImageFailed ? (
        <GuardedTouchable
          appearance={`${offer.bannerredirecturl}`}
          onPress={() => followLink(offer.bannerredirecturltype, offer.bannerredirecturl)}
          accessibilityLabel={offer.title}
          style={[styles.banner, { height: 0.4 * height }]}
        >
          <ContentImage
            source={offer.bannerimage}
            contentFit="contain"
            onError={() => setImageFailed(true)}
            style={styles.image}
          />
        </GuardedTouchable>
      ) : null}
      <View style={styles.buttons}>
        {buttonsOf(offer).map((number) => (
          <ActionButton
            key={number}
            type={offer[`button${number}type`] === 'primary' ? 'primary' : 'default'}
            text={offer[`button${number}label`]}
            marginTop={0}
            onPress={() => followLink(offer[`button${number}urltype`], offer[`button${number}action`])}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'flex-end', minHeight: 52, padding: 4 },
  body: { gap: Spacing.page, paddingBottom: Spacing.page },
  title: { ...typography.title, textAlign: 'center', paddingHorizontal: Spacing.page },
  text: { ...typography.body, textAlign: 'center', paddingHorizontal: Spacing.page },
  banner: { width: '100%' },
  image: { flex: 1 },
  buttons: { flexGrow: 1, justifyContent: 'flex-end', gap: 12, paddingHorizontal: Spacing.page },
});
