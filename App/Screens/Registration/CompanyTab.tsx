import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { trimTexts } from '../../Components/Forms/trimTexts';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { useAppSelector } from '../../Store/hooks';
import { type CompanyData, PrepaidRegActions, PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { typography } from '../../Theme/AppTheme';
import { FormField } from './FormField';
import { PhotoField } from './PhotoField';
import { TabPage } from './TabPage';

const FIELDS = ['companyName', 'companyAddress', 'regCode'] as const;
type Field = (typeof FIELDS)[number];

/** Returns the path of the error's text. */
function validateField(field: Field, value: string) {
  if (value === '') return `${field}.field.empty`;
  const hasInvalidLength = field === 'regCode' && (value.length < 2 || value.length > 12);
  return hasInvalidLength ? 'regCode.field.invalidLength' : undefined;
}

/**
 * Returns the code and photo of a certificate that was just scanned. Data with a company name comes from an earlier
 * registration.
 */
function getScannedCertificate({ companyName, regCode, fileBase64 }: CompanyData) {
  const code = companyName || !fileBase64 ? '' : regCode.replace(/\D/g, '');
  return { code, photo: code ? { name: `${code}.jpg`, base64: fileBase64 } : undefined };
}

/** Registers a company. The ID of its legal representative follows. */
export function CompanyTab() {
  const texts = useRegistrationLocaleTexts();
  const idType = useAppSelector(PrepaidRegSelectors.selectRoIdCode);
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const serverError = useAppSelector(PrepaidRegSelectors.selectServerError);
  const [{ code, photo: scannedPhoto }] = useState(() =>
    getScannedCertificate(PrepaidRegSelectors.selectCompanyData(store.getState())),
  );
  const [form, setForm] = useState({ companyName: '', companyAddress: '', regCode: code, photo: scannedPhoto });
  const [errors, setErrors] = useState<Partial<Record<Field, string>>>({});
  /** Whether this form was sent. Otherwise, `serverError` belongs to another request. */
  const [hasSent, setSent] = useState(false);

  const change = (changes: Partial<typeof form>) => {
    const { photo, ...fields } = { ...form, ...changes };
    setForm({ ...fields, photo });
    // The registration of the previous data ends, so that the user can send the corrected ones.
    if (isLoading) store.dispatch(PrepaidRegActions.updateCompanyData({ ...fields, fileBase64: photo?.base64 ?? '' }));
  };
  const send = () => {
    const { photo, ...fields } = trimTexts(form);
    const newErrors = Object.fromEntries(FIELDS.map((field) => [field, validateField(field, fields[field])]));
    setErrors(newErrors);
    if (!photo || Object.values(newErrors).some(Boolean)) return;
    setSent(true);
    const documentFields = { documentType: 'CI', idType, personType: 'PJ' } as const;
    store.dispatch(PrepaidRegActions.registerCuiAttempt({ ...fields, fileBase64: photo.base64, ...documentFields }));
  };
  const renderField = (name: Field, label: string) => (
    <FormField
      label={label}
      value={form[name]}
      error={errors[name]}
      marginTop={name === 'companyName' ? 0 : undefined}
      onChangeText={(value) => {
        change({ [name]: value });
        setErrors({ ...errors, [name]: validateField(name, value) });
      }}
    />
  );
  return (
    <TabPage>
      {renderField('companyName', texts.prepaid_screen_tab2_input1_label)}
      {renderField('companyAddress', texts.prepaid_screen_tab2_input2_label)}
      {renderField('regCode', texts.prepaid_screen_tab2_input3_label)}
      <PhotoField
        text={texts.prepaid_screen_tab2_submit_button}
        photo={form.photo}
        onChange={(photo) => change({ photo })}
      />
      {form.photo && (
        <>
          <Text style={styles.next}>{texts.prepaid_screen_tab2_legal_id}</Text>
          <FormMessage isVisible={hasSent && !isLoading && serverError !== null} message={texts.general_error} />
          <ActionButton
            text={texts.prepaid_screen_cta_button}
            loading={isLoading}
            loadingText={texts.is_loading}
            onPress={send}
          />
        </>
      )}
    </TabPage>
  );
}

const styles = StyleSheet.create({ next: { ...typography.body, marginTop: 20 } });
