import { type ReactNode, useEffect } from 'react';
import { isConnectionFailure } from '../backend/noConnection';
import { whenReachable } from '../backend/whenReachable';
import type { ColorPair } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { describeFailure } from '../ui/describeFailure';
import { IllustratedPage } from '../ui/IllustratedPage';
import { Winner } from '../ui/illustrations/Winner';
import { TextButton } from '../ui/TextButton';

export const LoadingChallenge = ({ color }: { color: string }) => (
  <IllustratedPage
    title="Challenge"
    illustration={Winner}
    color={color}
    edge={color}
    text={translate('LOADING_THREE_DOTS')}
    isBusy
  />
);

type Props = {
  color: ColorPair;
  /** Why it couldn't be read; missing where it is gone */
  failure?: unknown;
  /** Missing where there is nothing to try again */
  reload?: () => unknown;
  goBack?: () => unknown;
  /** Other ways on */
  children?: ReactNode;
};

/** What a screen is about couldn't be read, or is gone. Where only the connection is missing, it comes by itself. */
export function ChallengeFailure({ color, failure, reload, goBack, children }: Props) {
  useEffect(() => {
    if (reload && isConnectionFailure(failure)) return whenReachable(reload);
  }, [failure, reload]);
  return (
    <IllustratedPage
      title="Challenge"
      illustration={Winner}
      color={color.colorCode}
      edge={color.colorCode}
      text={describeFailure(failure).text}
      goBack={goBack}
    >
      {reload && <TextButton text={translate('RELOAD')} color={color} onPress={() => reload()} />}
      {children}
    </IllustratedPage>
  );
}
