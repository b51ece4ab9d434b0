import { SharedConstants } from './SharedConstants';

const FEET_PER_METRE = 3.28084;

/** For members who measure in miles, or else kilometres */
export const distanceIn = (km: number, distanceFormat?: string) =>
  distanceFormat === 'miles' ? (1000 * km) / SharedConstants.METER_PER_MILE : km;

export const climbIn = (metres: number, distanceFormat?: string) =>
  distanceFormat === 'miles' ? { value: metres * FEET_PER_METRE, unit: 'ft' } : { value: metres, unit: 'm' };
