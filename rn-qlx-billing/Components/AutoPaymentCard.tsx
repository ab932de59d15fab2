import { StyleSheet } from 'react-native';
import { FoundationTheme, Icon, QLButton, QLText, Toggle, translate } from 'rn-qlx-foundation';
import { Card } from './Card';
import { QlView } from './QlView';

const { Fonts, Images } = FoundationTheme;

export interface AutoPaymentCardProps {
  title: string;
  description: string;
  buttonTitle: string;
  onButtonPress?: () => void;
  isAutoBillActivated?: boolean;
  onToggleActiveStatus?: (isOn: boolean) => void;
}

export const AutoPaymentCard = ({
  title,
  description,
  buttonTitle,
  onButtonPress,
  isAutoBillActivated = false,
  onToggleActiveStatus,
}: AutoPaymentCardProps) => (
  <Card style={styles.card}>
    <QlView row justify="space-between" alignItems="center">
      <QlView row alignItems="center" style={styles.heading}>
        <Icon size={17} source={isAutoBillActivated ? Images.ic_green_circle : Images.ic_red_circle} />
        <QLText i18nKey={title} type="primary" style={[styles.text, Fonts.type.bold, styles.title]} />
      </QlView>
      <Toggle
        size="small"
        selected={isAutoBillActivated}
        onChange={onToggleActiveStatus}
        accessibilityLabel={translate(title)}
      />
    </QlView>
    <QLText i18nKey={description} type="primary" style={styles.text} />
    <QLButton type="secondary" title={buttonTitle} onPress={onButtonPress} style={styles.button} />
  </Card>
);

const styles = StyleSheet.create({
  card: { padding: 16, gap: 16 },
  heading: { flexShrink: 1, gap: 8 },
  title: { flexShrink: 1 },
  text: { fontSize: 16 },
  button: { height: 32 },
});
