import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { OutlinedTextInput } from '../../Components/Forms/OutlinedTextInput';
import { quorvelTvTexts as texts } from '../../Localisation/quorvelTvTexts';
import { useAppSelector } from '../../Store/hooks';
import { type QtvDevice, type QtvDeviceFamily, QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';

export interface ChosenDevice {
  device: QtvDevice;
  family: QtvDeviceFamily;
}

/** The operator's set-top box can't be removed. */
const FIXED_FAMILY = 'STB';

export function EditDevice({ device: { udid, name: savedName = '' }, family }: ChosenDevice) {
  const devices = useAppSelector(({ quorvelTv }) => quorvelTv.devices);
  const isSaving = useAppSelector(({ quorvelTv }) => quorvelTv.loadingModal);
  const isDeleting = useAppSelector(({ quorvelTv }) => quorvelTv.loadingModalDelete);
  const [name, setName] = useState(savedName);
  const save = () =>
    store.dispatch(QuorvelTvActions.renameDeviceAttempt({ deviceName: name, externalId: devices?.externalId, udid }));
  const remove = () =>
    store.dispatch(QuorvelTvActions.deleteDeviceAttempt({ masterUserId: devices?.masterUser_id, udid }));
  return (
    <View style={styles.form}>
      <OutlinedTextInput label={texts.deviceName} value={name} onChangeText={setName} marginTop={0} />
      <View style={styles.actions}>
        <ActionButton
          text={texts.save}
          loadingText={texts.loading}
          loading={isSaving}
          disabled={isDeleting}
          onPress={save}
          marginTop={0}
        />
        {family.name !== FIXED_FAMILY && (
          <ActionButton
            type="dark"
            text={texts.deleteDevice}
            loadingText={texts.loading}
            loading={isDeleting}
            disabled={isSaving || devices?.deleteRestricted === true}
            onPress={remove}
            marginTop={0}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1, justifyContent: 'space-between', gap: 24 },
  actions: { gap: 12 },
});
