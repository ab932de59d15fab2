import { StyleSheet, Text } from 'react-native';
import { trayTagging } from '../../Analytics/trayTagging';
import { findSelection } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { IdentityActions } from '../../Store/identity';
import { store } from '../../Store/store';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Touchable } from '../Controls/Touchable';

function openAssociation() {
  trayTagging.onIdentityAssociateServiceLinkClick();
  const { user, selectedEntity } = store.getState().auth;
  // Users who haven't selected a line yet must do so after this page, so the selector stays open for them.
  if (findSelection(selectedEntity, user?.webUser.username)) store.dispatch(IdentityActions.leaveSelector());
  rootNavigationService.navigate('AssociateServicesScreen');
}

export const AssociateLink = () => (
  <Touchable accessibilityRole="link" onPress={openAssociation} style={styles.link}>
    <Text style={styles.text}>{appStrings.COMMON.associateServices}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center', margin: Spacing.screen },
  text: { ...typography.body, textAlign: 'center', color: Colors.qlMineshaft, textDecorationLine: 'underline' },
});
