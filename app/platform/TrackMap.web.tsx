import { circleMarker, type Map as MapView, map, type Polyline, polyline, tileLayer } from 'leaflet';
import 'leaflet/dist/leaflet.css';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { outsideService } from '../core/outsideService';
import { regionAround } from './regionAround';
import type { MapLine, Place, TrackMapProps } from './TrackMap.types';

/** Without them there is no street below the track. */
const TILES = outsideService(process.env.EXPO_PUBLIC_MAP_TILES, 'tiles/{z}/{x}/{y}.png');
const ATTRIBUTION = process.env.EXPO_PUBLIC_MAP_ATTRIBUTION;

/** Between whole steps of the zoom there would be lines between the tiles. */
const overlapping = { width: '256.6px', height: '256.6px', mixBlendMode: 'normal' };

const at = ({ latitude, longitude }: Place): [number, number] => [latitude, longitude];

export function TrackMap({ region, lines, marker, markerColor = '#2252da', isFixed = false, style }: TrackMapProps) {
  const place = useRef<View>(null);
  const shown = useRef<MapView>(null);
  const drawn = useRef(new Map<MapLine, Polyline>());

  useEffect(() => {
    const gestures = { dragging: !isFixed, scrollWheelZoom: !isFixed, doubleClickZoom: !isFixed, touchZoom: !isFixed };
    const created = map(place.current as unknown as HTMLElement, {
      ...gestures,
      boxZoom: !isFixed,
      keyboard: !isFixed,
      zoomControl: false,
      attributionControl: !!ATTRIBUTION,
      // Else a track leaves much of the map empty: the next whole step would be too near.
      zoomSnap: 0.25,
    });
    if (TILES) {
      tileLayer(TILES, { attribution: ATTRIBUTION })
        .on('tileload', ({ tile }) => Object.assign(tile.style, overlapping))
        .addTo(created);
    }
    shown.current = created;
    return () => {
      created.remove();
      drawn.current.clear();
    };
  }, [isFixed]);

  const visible = region ?? regionAround(lines.flatMap((line) => line.points));
  const { latitude = 0, longitude = 0, latitudeDelta = 0, longitudeDelta = 0 } = visible ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new map has to be told as well
  useEffect(() => {
    const view = shown.current;
    if (!latitudeDelta || !view) return;
    const fit = () =>
      view.fitBounds([
        [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
        [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
      ]);
    fit();
    view.on('resize', fit);
    return () => {
      view.off('resize', fit);
    };
  }, [latitude, longitude, latitudeDelta, longitudeDelta, isFixed]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new map has to be told as well
  useEffect(() => {
    const view = shown.current;
    if (!view) return;
    for (const [line, layer] of drawn.current) {
      if (lines.includes(line)) continue;
      layer.remove();
      drawn.current.delete(line);
    }
    for (const line of lines) {
      if (drawn.current.has(line)) continue;
      const { points, color, width = 5 } = line;
      drawn.current.set(line, polyline(points.map(at), { color, weight: width, interactive: false }).addTo(view));
    }
  }, [lines, isFixed]);

  const markerAt = marker && at(marker).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new map has to be told as well
  useEffect(() => {
    if (!shown.current || !markerAt) return;
    const [latitude, longitude] = markerAt.split(',').map(Number);
    const look = { radius: 9, color: '#fff', weight: 3, fillColor: markerColor, fillOpacity: 1, interactive: false };
    // Above the lines, which are added as the track grows
    const dot = circleMarker([latitude, longitude], { ...look, pane: 'markerPane' }).addTo(shown.current);
    return () => {
      dot.remove();
    };
  }, [markerAt, markerColor, isFixed]);

  return <View ref={place} style={[style, { zIndex: 0 }]} />;
}
