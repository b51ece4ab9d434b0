const METRES_PER_RADIAN = 6_371_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

type Place = { latitude: number; longitude: number };

/** As the crow flies */
export function metresBetween(a: Place, b: Place) {
  const north = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2;
  const east = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  const chord = north + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * east;
  return 2 * METRES_PER_RADIAN * Math.asin(Math.sqrt(chord));
}
