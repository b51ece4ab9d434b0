import { elevationAt } from '../drawing/terrain';

type TrackFix = { seconds: number; latitude: number; longitude: number; altitude: number };

type Route = {
  latitude: number;
  longitude: number;
  metresAround: number;
  kmPerHour: number;
  secondsBetweenFixes: number;
};

const METRES_PER_DEGREE = 111_195;

/** Two ways round, with hills on both */
const routes = {
  hillRun: { latitude: 48.155, longitude: 11.6, metresAround: 5200, kmPerHour: 10.5, secondsBetweenFixes: 5 },
  longRide: { latitude: 47.93, longitude: 11.32, metresAround: 31_000, kmPerHour: 23, secondsBetweenFixes: 5 },
} satisfies Record<string, Route>;

/** What a phone would have recorded on the way, as exactly as it never does */
export function recordTrack(name: keyof typeof routes): TrackFix[] {
  const { latitude, longitude, metresAround, kmPerHour, secondsBetweenFixes }: Route = routes[name];
  const radius = metresAround / (2 * Math.PI);
  const step = (kmPerHour / 3.6) * secondsBetweenFixes;
  const fixes: TrackFix[] = [];
  let angle = 0;
  while (angle < 2 * Math.PI) {
    // People follow paths, not circles.
    const distance = radius * (1 + 0.18 * Math.sin(3 * angle) + 0.06 * Math.sin(8 * angle));
    const place = {
      latitude: latitude + (distance * Math.sin(angle)) / METRES_PER_DEGREE,
      longitude: longitude + (distance * Math.cos(angle)) / METRES_PER_DEGREE / Math.cos((latitude * Math.PI) / 180),
    };
    const altitude = Math.round(elevationAt(place.latitude, place.longitude) * 10) / 10;
    fixes.push({ seconds: fixes.length * secondsBetweenFixes, ...place, altitude });
    const bend = radius * (0.54 * Math.cos(3 * angle) + 0.48 * Math.cos(8 * angle));
    angle += step / Math.hypot(distance, bend);
  }
  return fixes;
}
