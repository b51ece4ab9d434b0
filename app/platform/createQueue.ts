/** Makes a function that takes steps one after the other, in the order in which they were asked for. */
export function createQueue() {
  let turn: Promise<unknown> = Promise.resolve();
  return <T>(step: () => Promise<T>): Promise<T> => {
    const result = turn.then(step);
    turn = result.catch(() => {});
    return result;
  };
}
