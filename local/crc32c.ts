/** The checksum of each single byte */
const table = Int32Array.from({ length: 256 }, (_, byte) => {
  let rest = byte;
  for (let bit = 0; bit < 8; bit++) rest = (rest >>> 1) ^ (rest & 1 ? 0x82f63b78 : 0);
  return rest;
});

/** The checksum by which Google's storage client knows that a file arrived whole, in base64. */
export function crc32c(bytes: Uint8Array) {
  let rest = -1;
  for (const byte of bytes) rest = table[(rest ^ byte) & 255] ^ (rest >>> 8);
  const result = Buffer.alloc(4);
  result.writeInt32BE(~rest);
  return result.toString('base64');
}
