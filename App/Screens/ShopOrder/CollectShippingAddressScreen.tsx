import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { recordError } from '../../Analytics/crashReporter';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { ChosenFiles } from '../../Components/Forms/ChosenFiles';
import { CountyAndCityFields } from '../../Components/Forms/CountyAndCityFields';
import { FormInput } from '../../Components/Forms/FormInput';
import { requestPermission } from '../../Components/Forms/requestPermission';
import { useOrderForm } from '../../Components/Forms/useOrderForm';
import type { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { orderTexts as texts } from '../../Localisation/orderTexts';
import { showAlert } from '../../Navigation/alerts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { pickPdfs, pickPhoto } from '../../Platform/pickers';
import { useAppSelector } from '../../Store/hooks';
import { ProfileActions } from '../../Store/profile';
import { selectCartPurchase } from '../../Store/purchase';
import type { RootState } from '../../Store/reducers';
import { store } from '../../Store/store';
import { type BillFile, UploadActions } from '../../Store/upload';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { BuyerPage } from './BuyerPage';
import { BILL_FIELDS, getDeliveryRequirements, NAME_FIELDS, toBill, toPhoto } from './requiredFields';

type Photo = ReturnType<typeof toPhoto>;

const hasFullName = ({ profile: { personalInfo } }: RootState) =>
  Boolean(personalInfo.firstName && personalInfo.lastName);

function getRequirements() {
  const state = store.getState();
  const requirements = getDeliveryRequirements(selectCartPurchase(state), state.flow.appFlow);
  return { ...requirements, hasNames: requirements.hasNames || !hasFullName(state) };
}

function getSavedDelivery() {
  const { personalInfo, shippingAddressInfo } = store.getState().profile;
  const { addressLine, county, city } = shippingAddressInfo;
  const { firstName, lastName } = personalInfo;
  return { firstName, lastName, addressLine, county, city, invoice1: '', invoice2: '', invoice3: '' };
}

const showWarning = (text: keyof typeof ALERT_ERRORS) => showAlert('warning', text, 'CollectShippingAddressScreen');

/** Uploads each file once, even if the user confirms the form again. Files that failed are sent again. */
function useFileUpload() {
  const sentFiles = useRef(new Set<Photo | BillFile>()).current;
  return (files: (Photo | BillFile)[]) => {
    for (const file of files) {
      if (sentFiles.has(file)) continue;
      sentFiles.add(file);
      const onFailed = () => sentFiles.delete(file);
      store.dispatch(
        'encoded' in file
          ? UploadActions.uploadPdfFileAttempt(file, onFailed)
          : UploadActions.getUploadImageUrlAttempt(file.imageBase64, onFailed),
      );
    }
  };
}

/** Asks for the delivery address, for the documents that the contract requires, and for the name if it is unknown. */
export const CollectShippingAddressScreen = withPageTracker(function CollectShippingAddressScreen() {
  const [{ hasNames, hasPhoto, hasBills, fields, stage }] = useState(getRequirements);
  const page = useRef<ScrollView>(null);
  const form = useOrderForm(
    'delivery',
    getSavedDelivery,
    useAppSelector(hasFullName) ? fields : [...NAME_FIELDS, ...fields],
  );
  const [photo, setPhoto] = useState<Photo>();
  const [bills, setBills] = useState<BillFile[]>([]);
  const uploadFiles = useFileUpload();

  const submitShippingAddressData = () => {
    // The bill fields are next to the button, but other invalid fields may be scrolled out of view.
    const scrollToError = (invalidField: string) =>
      !invalidField.startsWith('invoice') && page.current?.scrollTo({ y: 0 });
    const data = form.validate(scrollToError);
    if (!data) return;
    if (hasPhoto && !photo) return showWarning('alert_upload_image');
    if (hasBills && bills.length < BILL_FIELDS.length) return showWarning('alert_upload_pdfs');
    uploadFiles([...(photo ? [photo] : []), ...bills]);
    const { firstName, lastName } = getSavedDelivery();
    const delivery = { ...data, firstName: data.firstName || firstName, lastName: data.lastName || lastName };
    store.dispatch(ProfileActions.saveShippingAddressInfo(delivery));
    store.dispatch(ProfileActions.savePersonalInfoAttempt(delivery, stage));
    rootNavigationService.navigate('OrderSummaryScreen');
  };

  const confirm = <ActionButton text={texts.confirm} onPress={submitShippingAddressData} />;
  return (
    <BuyerPage ref={page} title={texts.deliveryData} hasCards>
      <View style={styles.cards}>
        <View style={styles.card}>
          {hasNames && (
            <>
              <FormInput {...form.getInputProps('lastName')} label={texts.lastName} maxLength={50} />
              <FormInput {...form.getInputProps('firstName')} label={texts.firstName} maxLength={50} />
            </>
          )}
          <FormInput {...form.getInputProps('addressLine')} label={texts.deliveryAddress} maxLength={200} />
          <CountyAndCityFields form={form} countyLabel={texts.county} cityLabel={texts.city} />
          {hasPhoto && <IdPhoto photo={photo} onChange={setPhoto} />}
          {!hasBills && confirm}
        </View>
        {hasBills && (
          <View style={styles.card}>
            <Text style={[typography.body, styles.texts]}>{texts.billTotals}</Text>
            {BILL_FIELDS.map((field, index) => (
              <FormInput
                key={field}
                {...form.getInputProps(field)}
                label={texts.billTotal(index + 1)}
                maxLength={10}
                keyboardType="decimal-pad"
              />
            ))}
            <Bills bills={bills} onChange={setBills} />
            {confirm}
          </View>
        )}
      </View>
    </BuyerPage>
  );
}, 'CollectShippingAddressScreen');

const Cross = () => <LineGlyph name="close" color={Colors.qrlTopWaveRed} />;

function useFilePicker(pickFiles: () => Promise<void>) {
  const [isOpen, setOpen] = useState(false);
  const open = async () => {
    setOpen(true);
    await pickFiles().catch((error) => {
      recordError(error);
      showWarning('alert_error_message');
    });
    setOpen(false);
  };
  return { isOpen, open };
}

function IdPhoto({ photo, onChange }: { photo?: Photo; onChange: (photo?: Photo) => void }) {
  const { isOpen, open } = useFilePicker(async () => {
    const isAllowed = await requestPermission('photo').catch(() => false);
    const pickedPhoto = isAllowed && (await pickPhoto(0.7));
    if (pickedPhoto) onChange(toPhoto(pickedPhoto));
  });
  if (!photo)
    return <ActionButton type="secondary" mode="outlined" text={texts.choosePhoto} loading={isOpen} onPress={open} />;
  return (
    <ChosenFiles title={texts.photo} names={[photo.imageName]} removeIcon={<Cross />} onRemove={() => onChange()} />
  );
}

function Bills({ bills, onChange }: { bills: BillFile[]; onChange: (bills: BillFile[]) => void }) {
  const { isOpen, open } = useFilePicker(async () => {
    const files = await pickPdfs();
    if (files.length === 0) return;
    if (files.length === BILL_FIELDS.length) return onChange(files.map(toBill));
    showWarning('alert_upload_pdf_error');
  });
  if (bills.length === 0)
    return <ActionButton type="secondary" mode="outlined" text={texts.chooseBills} loading={isOpen} onPress={open} />;
  const names = bills.map(({ fileName }) => fileName);
  return <ChosenFiles title={texts.bills} names={names} removeIcon={<Cross />} onRemove={() => onChange([])} />;
}

const styles = StyleSheet.create({
  cards: { gap: Spacing.tiles },
  card: { ...surface, paddingTop: 0 }, // each field has its own top margin
  texts: { marginTop: 20 },
});
