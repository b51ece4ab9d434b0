import { isToday } from 'date-fns/isToday';

/** What a form shows that nobody has changed, unless it has been open since another day */
export const dateOfSaving = (shown: Date) => (isToday(shown) ? shown : new Date());
