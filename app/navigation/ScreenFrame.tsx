import { Component, type ReactNode } from 'react';
import { Logger } from '../core/Logger';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { MailLink } from '../ui/MailLink';
import { NavigationService } from './NavigationService';
import { NoScreen } from './NoScreen';

type Props = { children: ReactNode };

/** Stands around every screen, and offers a way on when it fails to draw itself. */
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
    if (!this.state.hasFailed) return this.props.children;
    return (
      <NoScreen why={translate('ERROR_GLOBAL')} onBack={this.leave}>
        <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />
      </NoScreen>
    );
  }
}
