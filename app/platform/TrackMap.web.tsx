import { circleMarker, layerGroup, type Map as MapView, map, polyline, tileLayer } from 'leaflet';
import 'leaflet/dist/leaflet.css';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { regionAround } from './regionAround';
import type { Place, TrackMapProps } from './TrackMap.types';

/** Without them there is no street below the track. */
const TILES = process.env.EXPO_PUBLIC_MAP_TILES;
const ATTRIBUTION = process.env.EXPO_PUBLIC_MAP_ATTRIBUTION;

const at = ({ latitude, longitude }: Place): [number, number] => [latitude, longitude];

export function TrackMap({ region, lines, marker, markerColor = '#2252da', style }: TrackMapProps) {
  const place = useRef<View>(null);
  const shown = useRef<MapView>(null);

  useEffect(() => {
    const created = map(place.current as unknown as HTMLElement, { zoomControl: false, attributionControl: !!TILES });
    if (TILES) tileLayer(TILES, { attribution: ATTRIBUTION }).addTo(created);
    shown.current = created;
    return () => {
      created.remove();
    };
  }, []);

  useEffect(() => {
    const view = shown.current;
    const visible = region ?? regionAround(lines.flatMap((line) => line.points));
    if (!view || !visible) return;
    const { latitude, longitude, latitudeDelta, longitudeDelta } = visible;
    view.fitBounds([
      [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
      [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
    ]);
    const drawn = layerGroup(
      lines.map(({ points, color, width = 5 }) => polyline(points.map(at), { color, weight: width })),
    );
    if (marker) drawn.addLayer(circleMarker(at(marker), { color: '#fff', fillColor: markerColor, fillOpacity: 1 }));
    drawn.addTo(view);
    return () => {
      drawn.remove();
    };
  }, [region, lines, marker, markerColor]);

  return <View ref={place} style={[style, { zIndex: 0 }]} />;
}
