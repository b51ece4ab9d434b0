/** Whether that is less than so long ago. A clock that was set back since doesn't hold anything up for long. */
export const isRecent = (moment: number, ms: number) => Math.abs(Date.now() - moment) < ms;
