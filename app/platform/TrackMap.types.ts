import type { StyleProp, ViewStyle } from 'react-native';

export type Place = { latitude: number; longitude: number };
export type MapRegion = Place & { latitudeDelta: number; longitudeDelta: number };
export type MapLine = { points: Place[]; color: string; width?: number };

/** A map that shows a region with lines on it; without `region`, all of the lines. Lines that stay the same objects cost
 * nothing when others are added. */
export type TrackMapProps = {
  region?: MapRegion;
  lines: MapLine[];
  marker?: Place;
  markerColor?: string;
  /** It follows `region`, and people can't move it. */
  isFixed?: boolean;
  style?: StyleProp<ViewStyle>;
};
