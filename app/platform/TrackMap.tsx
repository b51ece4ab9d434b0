/*
 * Draws tracks and, if given, a marker on the phone's map. A map that people may move takes its
 * region only when it is first rendered; a fixed one is given the current `region` on each render
 * and takes no gestures.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import MapView, { Marker, Polyline } from 'react-native-maps';
import { regionAround } from './regionAround';
import type { MapLine, TrackMapProps } from './TrackMap.types';

/**
 * `memo` compares `line` by identity: points pushed into the same object wouldn't be drawn, so a
 * changed line has to be a new object.
 */
const Line = memo(({ line: { points, color, width = 5 } }: { line: MapLine }) => (
  <Polyline coordinates={points} strokeColor={color} strokeWidth={width} />
));

export function TrackMap({ region, lines, marker, markerColor, isFixed = false, style }: TrackMapProps) {
  // Where people may move the map, it must not jump back whenever something else is drawn.
  const [initialRegion] = useState(() => region ?? regionAround(lines.flatMap((line) => line.points)));
  // One flag for all four, so that a fixed map can't be moved away from its region by any of them.
  const gestures = { scrollEnabled: !isFixed, zoomEnabled: !isFixed, rotateEnabled: !isFixed, pitchEnabled: !isFixed };
  return (
    <MapView style={style} initialRegion={initialRegion} region={isFixed ? region : undefined} {...gestures}>
      {lines.map((line, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a track only ever grows at its end
        <Line key={i} line={line} />
      ))}
      {marker && (
        <Marker coordinate={marker} anchor={{ x: 0.5, y: 0.5 }}>
          <View style={[styles.marker, { backgroundColor: markerColor }]} />
        </Marker>
      )}
    </MapView>
  );
}

/**
 * A radius of half the width makes a full circle, and the anchor of 0.5 puts its middle on the
 * place.
 */
const styles = StyleSheet.create({
  marker: { width: 20, height: 20, borderWidth: 3, borderColor: '#fff', borderRadius: 10 },
});
