/** The state of the navigation may hold data only, and screens also give each other functions. */
const handedOver = new WeakMap<object, object>();

/** Makes something for the navigation's state by which the screen gets what is meant for it. */
export function handOver(params: object | undefined) {
  if (!params) return undefined;
  const ticket = {};
  handedOver.set(ticket, params);
  return { ticket };
}

export const received = (params: object | undefined) =>
  params && handedOver.get((params as ReturnType<typeof handOver> & object).ticket);
