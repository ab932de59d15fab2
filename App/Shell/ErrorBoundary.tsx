import { Component, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordError } from '../Analytics/crashReporter';
import { ErrorCard } from '../Components/Notices/ErrorCard';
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
        <ErrorCard message={appStrings.fatalError.title} onRetry={() => this.setState({ hasFailed: false })} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center', padding: 20 } });
