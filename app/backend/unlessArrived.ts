/** For `catch`: what has arrived when the connection breaks is sent again, and then refused for being there. */
export const unlessArrived = (hasArrived: () => Promise<boolean>) => async (error: unknown) => {
  if (!(await hasArrived())) throw error;
};
