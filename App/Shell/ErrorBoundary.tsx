import { Component, type ErrorInfo, type PropsWithChildren, use } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { log, recordError } from '../Analytics/crashReporter';
import { Notice } from '../Components/Notices/Notice';
import { appStrings } from '../Localisation/appStrings';

/** Reports a screen that fails to render, and lets the user try again. */
export class ErrorBoundary extends Component<PropsWithChildren> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    log(`Failed to render${componentStack}`); // the error's own stack may only contain React's functions
    recordError(error);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return <FailedPage onRetry={() => this.setState({ hasFailed: false })} />;
  }
}

const FailedPage = ({ onRetry }: { onRetry: () => void }) => (
  <View style={{ flex: 1, paddingBottom: use(SafeAreaInsetsContext)?.bottom }}>
    <Notice text={appStrings.fatalError.title} action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: onRetry }} />
  </View>
);
