import MapView, { Marker, Polyline } from 'react-native-maps';
import { regionAround } from './regionAround';
import type { TrackMapProps } from './TrackMap.types';

export function TrackMap({ region, lines, marker, markerColor, style }: TrackMapProps) {
  return (
    <MapView style={style} region={region ?? regionAround(lines.flatMap((line) => line.points))}>
      {lines.map(({ points, color, width = 5 }, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a track only ever grows at its end
        <Polyline key={i} coordinates={points} strokeColor={color} strokeWidth={width} />
      ))}
      {marker && <Marker coordinate={marker} pinColor={markerColor} />}
    </MapView>
  );
}
