/** Addresses come from stored data too, where anyone may have written "javascript:…". */
export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);
export const isSafeAddress = (address: string) => isWebAddress(address) || /^(mailto|tel):/i.test(address);
