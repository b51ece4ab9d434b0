import { isToday } from 'date-fns/isToday';

/** The date of a form in which nobody has chosen one: what it shows, or now if it has been open since another day */
export const dateOfSaving = (shown: Date) => (isToday(shown) ? shown : new Date());
