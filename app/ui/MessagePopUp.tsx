import type { ReactNode } from 'react';
import type { ColorPair } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { PopUpScreen } from './PopUpScreen';

type Props = {
  visible?: boolean;
  color: ColorPair;
  title?: string;
  text?: ReactNode;
  close: () => unknown;
  /** The system's back button and a press beside the card close it too. */
  cancelable?: boolean;
};

/** Something to read, with nothing to decide: most often why a step has failed */
export const MessagePopUp = ({ visible = true, color, title, text, close, cancelable = false }: Props) => (
  <PopUpScreen
    visible={visible}
    colors={color}
    header={title}
    infoText={text}
    primaryButtonText={translate('OK')}
    primaryButtonAction={close}
    cancelable={cancelable}
  />
);
