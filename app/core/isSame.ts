/** For records that come from the same place, which keeps their members in one order. */
export const isSame = (one: unknown, other: unknown) => one === other || JSON.stringify(one) === JSON.stringify(other);
