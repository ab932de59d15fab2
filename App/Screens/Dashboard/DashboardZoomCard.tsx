import { Image } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CompactText } from '../../Components/Controls/CompactText';
import { ContentImage } from '../../Components/Controls/ContentImage';
import { useAppSelector } from '../../Store/hooks';
import { QuoZoomPlatformActions, selectArticle } from '../../Store/quoZoomPlatform';
import { store } from '../../Store/store';
import { IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { tileStyles } from './tileStyles';
import { useImageFailure } from './useImageFailure';

const MAX_TITLE_LENGTH = IS_IOS_DEVICE ? 80 : 70;
const truncate = (title: string) =>
  title.length > MAX_TITLE_LENGTH ? `${title.slice(0, MAX_TITLE_LENGTH)}...` : title;

/** The newest article of the operator's magazine, or the magazine's logo if there is none. */
export function DashboardZoomCard() {
  useEffect(() => void store.dispatch(QuoZoomPlatformActions.getZoomArticlesAttempt()), []);
  const title = useAppSelector((state) => selectArticle(state)?.title);
  const photo = useAppSelector((state) => selectArticle(state)?.photo);
  const [hasPhotoFailed, reportPhotoFailure] = useImageFailure();
  const isArticleShown = title && photo && !hasPhotoFailed;
  return (
    // The logo's label is on this view, because in browsers an image only has one once it has loaded.
    <View
      style={[tileStyles.tile, styles.card]}
      accessibilityRole={isArticleShown ? undefined : 'image'}
      accessibilityLabel={isArticleShown ? '' : 'Quorvel Zoom'} // if it became undefined, Android would keep the label
    >
      {isArticleShown ? (
        <>
          <ContentImage source={photo} contentFit="cover" onError={reportPhotoFailure} style={styles.image} />
          <View style={styles.strip}>
            <CompactText numberOfLines={3} style={typography.body}>
              {truncate(title)}
            </CompactText>
          </View>
        </>
      ) : (
        <Image source={Images.zoom} style={styles.whole} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, padding: 0, borderRadius: 10, overflow: 'hidden' },
  image: { flex: 1 },
  strip: { minHeight: '20%', justifyContent: 'center', paddingVertical: 8, paddingHorizontal: Spacing.box },
  whole: { flex: 1 },
});
