import { localized, translate } from '../../core/translation';
import { MINDFULNESS_COURSES } from './MINDFULNESS_COURSES';

/** "Mindfulness / Timeouts", for the course of a session or of a saved workout */
export function getMindfulnessPath(course?: string): string {
  const found = Object.values(MINDFULNESS_COURSES).find((known) => known.course === course);
  return found ? `${translate('MINDFULNESS')} / ${localized(found.info.name)}` : translate('MINDFULNESS');
}
