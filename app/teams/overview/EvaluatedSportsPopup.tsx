/*
 * Shows a dialog that lists the endurance families, each with a thumb up or down depending on
 * whether its id is among the unacceptable ones. It keeps no state: the caller controls it through
 * `visible` and answers the OK button.
 */
import { StyleSheet, View } from 'react-native';
import type { ColorPair } from '../../../common/records';
import { translate } from '../../core/translation';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { Text } from '../../ui/Text';
import { enduranceFamilies } from '../enduranceFamilies';

type Props = {
  colors: ColorPair;
  /**
   * Compared with the ids in `enduranceFamilies`; an empty array gives each family a thumb up.
   */
  unacceptableEnduranceSports: readonly number[];
  okButtonAction: () => unknown;
  cancelable?: boolean;
  visible: boolean;
};

/** Which endurance sports count for the team's goal */
export const EvaluatedSportsPopup = ({ unacceptableEnduranceSports, okButtonAction, ...dialog }: Props) => (
  <PopUpScreen
    {...dialog}
    header={translate('EVALUATED_SPORTS')}
    infoText={
      <View style={styles.list}>
        {enduranceFamilies.map(({ id, sport }) => (
          <Text key={id} style={styles.sport}>
            {`${unacceptableEnduranceSports.includes(id) ? '👎' : '👍'}  ${translate(sport)}`}
          </Text>
        ))}
      </View>
    }
    primaryButtonText={translate('OK')}
    primaryButtonAction={okButtonAction}
  />
);

const styles = StyleSheet.create({
  list: { paddingVertical: 16 },
  sport: { fontSize: 14, lineHeight: 28, textAlign: 'center' },
});
