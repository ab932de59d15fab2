import { Component, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordError } from '../Analytics/crashReporter';
import { Notice } from '../Components/Notices/Notice';
import { appStrings } from '../Localisation/appStrings';

/** A screen that can't be drawn is reported, and the customer can try again. */
export class ErrorBoundary extends Component<PropsWithChildren> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    recordError(error);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <View style={styles.screen}>
        <Notice
          text={appStrings.fatalError.title}
          action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: () => this.setState({ hasFailed: false }) }}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
