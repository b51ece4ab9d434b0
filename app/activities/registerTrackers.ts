import { registerTrackers } from '../state/trackers';
import { optimizeAltitude } from './altitude/RunningHelper';

registerTrackers({ optimizeAltitude });
