import { type NavigationAction, useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import type { ColorPair } from '../core/SharedConstants';
import { capitalized, translate } from '../core/translation';
import { PopUpScreen } from './PopUpScreen';

type QuestionProps = { color: ColorPair; leave: () => void; stay: () => void };

/** Whether to leave without saving */
export const LeaveQuestion = ({ color, leave, stay }: QuestionProps) => (
  <PopUpScreen
    visible
    colors={color}
    header={translate('LEAVE_WITHOUT_SAVING_TITEL')}
    infoText={translate('LEAVE_WITHOUT_SAVING_DESC')}
    primaryButtonText={capitalized(translate('LEAVE'))}
    primaryButtonAction={leave}
    secondaryButtonText={capitalized(translate('STAY'))}
    secondaryButtonAction={stay}
    primaryColoredButton={2}
    backButton={2}
  />
);

type Props = { color: ColorPair; hasContent: boolean };

/** Lies in a form. Nobody leaves that while it has content without the question, whichever way they take. */
export function KeptForm({ color, hasContent }: Props) {
  const navigation = useNavigation();
  const [way, setWay] = useState<NavigationAction>();
  useLayoutEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        // What somebody else opens meanwhile, such as the start screen, waits for no form behind it.
        if (!hasContent || !navigation.isFocused()) return;
        event.preventDefault();
        setWay(event.data.action);
      }),
    [navigation, hasContent],
  );
  if (!way) return null;
  return <LeaveQuestion color={color} leave={() => navigation.dispatch(way)} stay={() => setWay(undefined)} />;
}
