import type { StyleProp, ViewStyle } from 'react-native';

export type Place = { latitude: number; longitude: number };
export type MapRegion = Place & { latitudeDelta: number; longitudeDelta: number };
export type MapLine = { points: Place[]; color: string; width?: number };

/** A map that shows a region with lines on it; without `region`, all of the lines. */
export type TrackMapProps = {
  region?: MapRegion;
  lines: MapLine[];
  marker?: Place;
  markerColor?: string;
  style?: StyleProp<ViewStyle>;
};
