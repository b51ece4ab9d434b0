import { addDays } from 'date-fns/addDays';
import { startOfDay } from 'date-fns/startOfDay';
import { subDays } from 'date-fns/subDays';
import { Logger } from '../../core/Logger';
import { reported } from '../../core/reported';
import { healthStore } from '../../platform/health';
import { getStartAndEndDate } from './getStartAndEndDate';
import type { AppleWorkout, DayStepCount } from './healthWorkouts';

const DAYS = 15;
const METRES_PER_MILE = 1609.344;

/** Apple's health store, which counts in miles for us: imported workouts are recognised by them. */
export class AppleHealthAdapter {
  init() {
    return healthStore.requestAccess().catch(reported);
  }

  isAvailable() {
    return healthStore.isAvailable().catch(reported);
  }

  async getWorkouts(): Promise<AppleWorkout[]> {
    const { startDate, endDate } = getStartAndEndDate();
    const samples = await healthStore.workouts(new Date(startDate), new Date(endDate)).catch(reported);
    return samples.map(({ activityName, start, end, distanceInMetres }) => ({
      activityName,
      start: new Date(start).toISOString(),
      end: new Date(end).toISOString(),
      distance: distanceInMetres && distanceInMetres / METRES_PER_MILE,
    }));
  }

  /** Today first; a day that can't be read is left out. */
  async getSteps(): Promise<DayStepCount[]> {
    const today = startOfDay(new Date());
    const days: DayStepCount[] = [];
    for (let daysAgo = 0; daysAgo < DAYS; daysAgo++) {
      const endDate = subDays(today, daysAgo);
      const value = await healthStore.steps(endDate, addDays(endDate, 1)).catch(Logger.logError);
      if (value) days.push({ endDate, value });
    }
    return days;
  }
}
