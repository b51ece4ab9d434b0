/** Browsers leave no screen by a swipe of ours. */
export const NoSwipe = () => null;
