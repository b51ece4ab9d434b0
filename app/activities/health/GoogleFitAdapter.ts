import { addDays } from 'date-fns/addDays';
import { startOfDay } from 'date-fns/startOfDay';
import { subDays } from 'date-fns/subDays';
import { Logger } from '../../core/Logger';
import { healthStore } from '../../platform/health';
import { getStartAndEndDate } from './getStartAndEndDate';
import type { DayStepCount, GoogleWorkout } from './healthWorkouts';

const DAYS = 16;

/** Android's health store: Health Connect, which has taken the place of Google Fit */
export class GoogleFitAdapter {
  async init() {
    await healthStore.requestAccess();
    if (!(await healthStore.isAvailable())) throw new Error('The member does not share their health data');
  }

  isAvailable() {
    return healthStore.isAvailable();
  }

  /** Nothing when the store can't be read */
  async getWorkouts(): Promise<GoogleWorkout[] | undefined> {
    if (!(await this.isAvailable())) return [];
    try {
      const { startDate, endDate } = getStartAndEndDate();
      const samples = await healthStore.workouts(new Date(startDate), new Date(endDate));
      return samples.map(({ distanceInMetres, ...sample }) => ({ ...sample, distance: distanceInMetres }));
    } catch (error) {
      Logger.logError(error);
    }
  }

  /** Today first, each day as midnight in UTC; nothing when the store can't be read */
  async getSteps(): Promise<DayStepCount[] | undefined> {
    if (!(await this.isAvailable())) return [];
    try {
      const today = startOfDay(new Date());
      const days: DayStepCount[] = [];
      for (let daysAgo = 0; daysAgo < DAYS; daysAgo++) {
        const day = subDays(today, daysAgo);
        const value = await healthStore.steps(day, addDays(day, 1));
        const endDate = new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()));
        if (value > 0) days.push({ endDate, value });
      }
      return days;
    } catch (error) {
      Logger.logError(error);
    }
  }
}
