import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { trackFlexClick } from '../../Analytics/flexCheckout';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormInput } from '../../Components/Forms/FormInput';
import { Notice } from '../../Components/Notices/Notice';
import { useLastOpenValue } from '../../Components/Sheets/useLastOpenValue';
import { WhiteSheet } from '../../Components/Sheets/WhiteSheet';
import { appStrings } from '../../Localisation/appStrings';
import type { FieldError } from '../../Localisation/fieldErrors';
import { type FlexOrderError, getFlexOrderError } from '../../Localisation/flexOrderErrors';
import { CHECKOUT_MODAL_TITLE_CONFIG, flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { isPlanContent, QuoFlexActions, type SummaryModalContent } from '../../Store/quoFlex';
import { store } from '../../Store/store';
import { IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';

const CHECKOUT_MODAL_HEIGHT_CONFIG: Partial<Record<string, string>> = {
  editEmail: IS_SMALL_DEVICE ? '55%' : '35%',
  checkoutFlexError: IS_SMALL_DEVICE ? '65%' : '50%',
  checkoutFlexNoFunds: IS_SMALL_DEVICE ? '65%' : '50%',
};
const DEFAULT_HEIGHT = IS_SMALL_DEVICE ? '70%' : '60%';

export function setSheetContent(modalContent: SummaryModalContent | '') {
  store.dispatch(QuoFlexActions.setFlexProps('modalContent', modalContent));
  store.dispatch(QuoFlexActions.setFlexProps('isModalVisible', modalContent !== ''));
}

interface Props {
  email: string;
  /** Error of the address typed last. The sheet can't be closed until it is corrected. */
  emailError: FieldError | null;
  onEmailChange: (email: string) => void;
}

export function SummarySheet({ email, emailError, onEmailChange }: Props) {
  const isVisible = useAppSelector(({ quoFlex }) => quoFlex.isModalVisible && !isPlanContent(quoFlex.modalContent));
  const shownContent = useLastOpenValue(
    isVisible,
    useAppSelector(({ quoFlex }) => quoFlex.modalContent),
  );
  const isOutcomeUnknown = useAppSelector(({ quoFlex }) => quoFlex.isOutcomeUnknown);

  const close = () => {
    if (!emailError) setSheetContent('');
  };
  const leaveFor = (route: 'DashboardScreen' | 'QuoFlexListScreen') => {
    close();
    rootNavigationService.navigate(route);
  };
  const renderError = (error: FlexOrderError, control?: 'retryAfterError' | 'retryWithoutFunds') => (
    <Notice
      {...getFlexOrderError(error, isOutcomeUnknown)}
      action={
        isOutcomeUnknown
          ? { text: flexTexts.backToAccount, onPress: () => leaveFor('DashboardScreen') }
          : {
              text: appStrings.FLEX.tryAgain,
              onPress: () => {
                leaveFor('QuoFlexListScreen');
                if (control) trackFlexClick(control);
              },
            }
      }
    />
  );
  const bodies: Partial<Record<string, ReactNode>> = {
    editEmail: (
      <View style={styles.email}>
        <Text style={typography.body}>{flexTexts.editEmail}</Text>
        <FormInput
          label={flexTexts.email}
          keyboardType="email-address"
          value={email}
          onChangeText={onEmailChange}
          error={emailError}
        />
        <ActionButton
          localized
          screen="FLEX"
          textKey="save"
          disabled={emailError !== null}
          onPress={() => {
            close();
            trackFlexClick('saveEmail');
          }}
        />
      </View>
    ),
    checkoutFlexAlreadyActivated: renderError('checkoutFlexAlreadyActivated'),
    checkoutFlexError: renderError('checkoutFlexError', 'retryAfterError'),
    checkoutFlexNoFunds: renderError('checkoutFlexNoFunds', 'retryWithoutFunds'),
  } satisfies Record<SummaryModalContent, ReactNode>;
  return (
    <WhiteSheet
      isModalVisible={isVisible}
      title={CHECKOUT_MODAL_TITLE_CONFIG[shownContent] ?? ' '}
      minHeight={(CHECKOUT_MODAL_HEIGHT_CONFIG[shownContent] ?? DEFAULT_HEIGHT) as '50%'}
      hasOwnScroll={shownContent !== 'editEmail'}
      onClose={close}
    >
      {bodies[shownContent]}
    </WhiteSheet>
  );
}

const styles = StyleSheet.create({ email: { paddingHorizontal: 20, paddingBottom: Spacing.page } });
