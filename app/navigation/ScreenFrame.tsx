import { Component, type ReactNode, Suspense } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { env } from '../core/env';
import { Logger } from '../core/Logger';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { MailLink } from '../ui/MailLink';
import { Text } from '../ui/Text';
import { NavigationService } from './NavigationService';

type Props = { children: ReactNode };

/** Stands around every screen while its code is loaded, and offers a way on when it fails to draw itself. */
export class ScreenFrame extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    Logger.logError(error);
  }

  leave = () => {
    this.setState({ hasFailed: false });
    NavigationService.navigateBack();
  };

  render() {
    if (!this.state.hasFailed) return <Suspense fallback={waiting}>{this.props.children}</Suspense>;
    return (
      <View style={styles.page}>
        <Text style={styles.message}>{translate('ERROR_GLOBAL')}</Text>
        <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />
        <Pressable role="button" onPress={this.leave} style={styles.back}>
          <Text style={styles.backText}>{translate('BACK')}</Text>
        </Pressable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background,
    gap: 24,
    padding: 24,
  },
  message: { fontSize: 16, textAlign: 'center' },
  back: { borderRadius: 10, backgroundColor: env.primary_color, paddingHorizontal: 32, paddingVertical: 14 },
  backText: { color: '#ffffff', fontSize: 16 },
});

const waiting = (
  <View style={styles.page}>
    <ActivityIndicator />
  </View>
);
