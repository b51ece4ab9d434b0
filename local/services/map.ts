/*
 * Draws map tiles on request and keeps the latest ones in memory. `drawTile` turns each pixel of a
 * tile into latitude and longitude, and `colorAt` picks its colour from height and noise at that
 * place alone, so neighbouring tiles fit together without knowing of each other.
 */
import { Router } from 'express';
import { type Color, drawPng, mix } from '../drawing/png';
import { elevationAt, noise } from '../drawing/terrain';

const SIZE = 256;
const MOST_ZOOM = 20;
const LATEST = 500;

const meadow: Color = [233, 239, 222];
const hill: Color = [214, 205, 180];
const wood: Color = [199, 221, 184];
const water: Color = [168, 205, 228];
const street: Color = [255, 255, 255];
const road: Color = [250, 220, 150];

/** Maps without internet: hills, woods, lakes and streets of the country that the elevation service knows. */
export function map() {
  const drawn = new Map<string, Buffer>();
  return Router().get('/:z/:x/:y.png', ({ params }, response) => {
    const [z, x, y] = [params.z, params.x, params.y].map(Number);
    // Zoom z has 2 ** z tiles each way: at zoom 2 they run from 0 to 3, and 9 is answered with
    // 404.
    const isTile = [x, y].every((place) => Number.isInteger(place) && place >= 0 && place < 2 ** z);
    if (!Number.isInteger(z) || z < 0 || z > MOST_ZOOM || !isTile) return response.status(404).end();
    const name = `${z}/${x}/${y}`;
    const tile = drawn.get(name) ?? drawTile(z, x, y);
    drawn.set(name, tile);
    // A Map keeps the order of insertion, so the first key is the tile drawn longest ago, even if
    // it was asked for since.
    if (drawn.size > LATEST) drawn.delete([...drawn.keys()][0]);
    return response.type('png').set('cache-control', 'max-age=86400').send(tile);
  });
}

function drawTile(z: number, x: number, y: number) {
  const world = SIZE * 2 ** z;
  // Measured at the equator: about 38 m at zoom 12 and 9.5 m at zoom 14.
  const metresPerPixel = 40_000_000 / world;
  // The reverse of the Mercator projection, for the middle of each row. Latitude depends on the
  // row alone, so 256 values do for all 65,536 pixels.
  const latitudes = Array.from({ length: SIZE }, (_, row) => {
    const mercator = Math.PI * (1 - (2 * (y * SIZE + row + 0.5)) / world);
    return (Math.atan(Math.sinh(mercator)) * 180) / Math.PI;
  });
  const degrees = 360 / world;
  return drawPng(SIZE, SIZE, (column, row) => {
    const [latitude, longitude] = [latitudes[Math.floor(row)], (x * SIZE + column) * degrees - 180];
    return colorAt(latitude, longitude, metresPerPixel);
  });
}

function colorAt(latitude: number, longitude: number, metresPerPixel: number): Color {
  const north = latitude * 111_320;
  const east = longitude * 111_320 * 0.65;
  const height = elevationAt(latitude, longitude);
  if (height < 95) return water;
  // From 0 at a height of 100 to 1 at 350; a height of 225 gives 0.5.
  const shade = Math.min(Math.max((height - 100) / 250, 0), 1);
  const isWood = noise(east / 900, north / 900, 7) + noise(east / 260, north / 260, 8) * 0.35 > 0.88;
  const ground = mix(isWood ? wood : meadow, hill, shade * 0.8);
  // Roads therefore begin at zoom 12, and the streets of towns, which need less than 12 m, at zoom
  // 14.
  if (metresPerPixel > 60) return ground;

  // Streets follow a grid that the land has bent.
  const bend = 420 * noise(east / 1500, north / 1500, 9);
  const across = east + bend;
  const up = north + bend * 0.7;
  const wide = Math.max(12, metresPerPixel * 2.5);
  if (along(across, 1600, wide) || along(up, 1900, wide)) return road;
  const isTown = noise(east / 2200, north / 2200, 10) > 0.38 && !isWood;
  const narrow = Math.max(6, metresPerPixel * 1.5);
  if (metresPerPixel < 12 && isTown && (along(across, 200, narrow) || along(up, 237, narrow))) return street;
  return ground;
}

/**
 * The second remainder is for negative values: -50 with a spacing of 1600 becomes 1550, so the
 * grid goes on evenly across zero.
 */
const along = (value: number, spacing: number, width: number) => ((value % spacing) + spacing) % spacing < width;
