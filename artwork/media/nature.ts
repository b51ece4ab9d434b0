/** Makes the sounds of nature that never end: `node --import tsx artwork/media/nature.ts [NAME …]` */
import { spawnSync } from 'node:child_process';
import { join } from 'node:path';

const RATE = 44_100;
type Ear = [left: Float32Array, right: Float32Array];

/** The same numbers on every run. */
function random(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * A loop without a seam: everything that sounds is written around a ring, so that what reaches beyond the end goes on at
 * the beginning. Filters run around it twice and keep the second round.
 */
class Loop {
  readonly size: number;
  readonly chance: () => number;

  constructor(
    readonly seconds: number,
    seed: number,
  ) {
    this.size = Math.round(seconds * RATE);
    this.chance = random(seed);
  }

  noise = () => Float32Array.from({ length: this.size }, () => this.chance() * 2 - 1);

  /** Second-order filters after the well-known cookbook formulas. */
  filter(sound: Float32Array, kind: 'low' | 'high' | 'band', frequency: number, q = 0.7) {
    const w = (2 * Math.PI * frequency) / RATE;
    const [cos, alpha] = [Math.cos(w), Math.sin(w) / (2 * q)];
    const b = {
      low: [(1 - cos) / 2, 1 - cos, (1 - cos) / 2],
      high: [(1 + cos) / 2, -1 - cos, (1 + cos) / 2],
      band: [alpha, 0, -alpha],
    }[kind];
    const result = new Float32Array(sound.length);
    let [x1, x2, y1, y2] = [0, 0, 0, 0];
    for (let i = -Math.min(sound.length, 2 * RATE); i < sound.length; i++) {
      const x = sound[(i + sound.length) % sound.length];
      const y = (b[0] * x + b[1] * x1 + b[2] * x2 + 2 * cos * y1 - (1 - alpha) * y2) / (1 + alpha);
      [x2, x1, y2, y1] = [x1, x, y1, y];
      if (i >= 0) result[i] = y;
    }
    return result;
  }

  /** Swells at random and meets its own beginning: a few slow waves whose periods fit the loop. */
  swell(slowest: number, fastest: number, depth: number) {
    const waves = Array.from({ length: 9 }, () => ({
      times: Math.round(slowest + this.chance() * (fastest - slowest)),
      phase: this.chance() * 2 * Math.PI,
    }));
    return (i: number) => {
      const sum = waves.reduce(
        (all, { times, phase }) => all + Math.sin((2 * Math.PI * times * i) / this.size + phase),
        0,
      );
      return Math.exp((depth * sum) / 3);
    };
  }

  /** Adds a short sound somewhere on the ring. */
  put(ear: Ear, at: number, length: number, pan: number, sample: (t: number) => number) {
    const [left, right] = [Math.cos((pan * Math.PI) / 2), Math.sin((pan * Math.PI) / 2)];
    const start = Math.floor(at * this.size);
    for (let i = 0; i < length * RATE; i++) {
      const value = sample(i / RATE);
      const place = (start + i) % this.size;
      ear[0][place] += left * value;
      ear[1][place] += right * value;
    }
  }

  ear = (make: () => Float32Array): Ear => [make(), make()];
}

const sum = (...ears: Ear[]): Ear =>
  [0, 1].map((side) => ears[0][side].map((_, i) => ears.reduce((all, ear) => all + ear[side][i], 0))) as Ear;
const louder = (sound: Float32Array, gain: number | ((i: number) => number)) =>
  sound.map((value, i) => value * (typeof gain === 'number' ? gain : gain(i)));

/** Drops: most are a hiss of their own, a few ring as their bubble closes. */
function drops(loop: Loop, perSecond: number, loudest: number): Ear {
  const ear = loop.ear(() => new Float32Array(loop.size));
  for (let n = 0; n < perSecond * loop.seconds; n++) {
    const pitch = 700 * 2 ** (4 * ((loop.chance() + loop.chance() + loop.chance()) / 3));
    const loud = loudest * loop.chance() ** 5 * Math.min(1, 1800 / pitch);
    const fade = 180 + 500 * loop.chance();
    const rise = 1 + 0.9 * loop.chance();
    loop.put(
      ear,
      loop.chance(),
      0.03,
      loop.chance(),
      (t) =>
        loud * Math.exp(-t * fade) * (Math.sin(2 * Math.PI * pitch * t * (1 + rise * t * 6)) + loop.chance() - 0.5),
    );
  }
  return ear;
}

function rain(loop: Loop, heavy: number): Ear {
  const hiss = loop.ear(() => {
    const gusts = loop.swell(2, 9, 0.13);
    const sound = loop.filter(loop.filter(loop.noise(), 'high', 700, 0.4), 'low', 5000, 0.45);
    return louder(sound, (i) => 0.3 * heavy * gusts(i));
  });
  const body = loop.ear(() => louder(loop.filter(loop.filter(loop.noise(), 'low', 700), 'high', 120), 0.14 * heavy));
  const near = Math.sqrt(heavy);
  return sum(hiss, body, drops(loop, 500 * heavy, 0.4 * near), drops(loop, 12, 0.8 * near));
}

/** One bird: a phrase of whistled notes, each a glide, sung again and again with pauses. */
function bird(loop: Loop, ear: Ear, { notes, every, far, pan }: Bird) {
  const times = Math.max(1, Math.round(loop.seconds / every));
  for (let n = 0; n < times; n++) {
    let at = (n + 0.15 + 0.7 * loop.chance()) / times;
    const kept = Math.max(2, Math.round(notes.length * (0.6 + 0.4 * loop.chance())));
    for (const [from, to, length, trill = 0] of notes.slice(0, kept)) {
      const bend = 1 + 0.03 * (loop.chance() - 0.5);
      let phase = 0;
      loop.put(ear, at, length, pan, (t) => {
        const share = t / length;
        phase += (2 * Math.PI * bend * (from + (to - from) * share + trill * Math.sin(2 * Math.PI * 28 * t))) / RATE;
        return far * Math.sin(Math.PI * share) ** 1.4 * (Math.sin(phase) + 0.08 * Math.sin(2 * phase));
      });
      at += (length + 0.03 + 0.05 * loop.chance()) / loop.seconds;
    }
  }
}
interface Bird {
  /** From one pitch to the other in so many seconds, and how far it trills. */
  notes: [from: number, to: number, seconds: number, trill?: number][];
  every: number;
  far: number;
  pan: number;
}
const birds: Record<string, Bird> = {
  titmouse: {
    notes: [
      [4600, 4400, 0.11],
      [3500, 3400, 0.14],
      [4600, 4400, 0.11],
      [3500, 3400, 0.14],
      [4600, 4400, 0.11],
      [3500, 3400, 0.14],
    ],
    every: 7,
    far: 0.05,
    pan: 0.2,
  },
  blackbird: {
    notes: [
      [1900, 2300, 0.24],
      [2500, 2100, 0.2],
      [2050, 2050, 0.3, 50],
      [2700, 3200, 0.12],
      [4200, 5200, 0.09, 300],
    ],
    every: 9,
    far: 0.06,
    pan: 0.72,
  },
  wren: {
    notes: [
      [5200, 6100, 0.07],
      [6000, 5000, 0.06],
      [5400, 5600, 0.5, 700],
      [4600, 5400, 0.08],
      [5600, 5600, 0.4, 500],
    ],
    every: 12,
    far: 0.03,
    pan: 0.9,
  },
  dove: {
    notes: [
      [470, 500, 0.35],
      [560, 520, 0.6],
      [500, 470, 0.4],
    ],
    every: 19,
    far: 0.05,
    pan: 0.4,
  },
  tropical: {
    notes: [
      [1500, 2900, 0.35],
      [2900, 1700, 0.25],
      [1500, 2900, 0.35],
      [2900, 1700, 0.25],
    ],
    every: 11,
    far: 0.045,
    pan: 0.15,
  },
  bell: {
    notes: [
      [2350, 2350, 0.12],
      [3140, 3140, 0.3],
    ],
    every: 6,
    far: 0.03,
    pan: 0.8,
  },
};

/** What is heard of everything that is made again after it has bounced off trees. */
function echo(loop: Loop, ear: Ear, share: number): Ear {
  const taps = Array.from({ length: 24 }, () => [0.02 + 0.5 * loop.chance() ** 1.5, loop.chance()] as const);
  return ear.map((sound, side) => {
    const soft = loop.filter(sound, 'low', 3200);
    return sound.map((value, i) => {
      let back = 0;
      for (const [late, pan] of taps)
        back += (side ? pan : 1 - pan) * (1 - late * 1.7) * soft[(i - Math.round(late * RATE) + loop.size) % loop.size];
      return value + share * back;
    });
  }) as Ear;
}

const wind = (loop: Loop, pitch: number, gain: number): Ear =>
  loop.ear(() => {
    const gusts = loop.swell(2, 8, 0.4);
    return louder(loop.filter(loop.filter(loop.noise(), 'low', pitch, 0.5), 'high', 90), (i) => gain * gusts(i));
  });

const sounds: Record<string, () => Ear> = {
  'rain-loop': () => rain(new Loop(45, 1), 1),

  waves() {
    const loop = new Loop(44, 2);
    // Four breakers of unequal size and length: a swelling roar, the break, and a long hiss as the water runs back.
    const breakers = [
      [0.02, 1, 9],
      [0.27, 0.7, 8],
      [0.5, 1.15, 10],
      [0.77, 0.8, 8.5],
    ];
    const height = (i: number, late: number, rise: number, fall: number) => {
      let sum = 0;
      for (const [at, size, length] of breakers) {
        const t = (((i / loop.size - at + 1) % 1) * loop.seconds - late) / length;
        if (t > 0) sum += size * (t < rise ? (t / rise) ** 2.2 : Math.exp(-(t - rise) * fall));
      }
      return sum;
    };
    return loop.ear(() => {
      const roar = loop.filter(loop.filter(loop.noise(), 'low', 420, 0.6), 'high', 45);
      const crash = loop.filter(loop.filter(loop.noise(), 'low', 2400, 0.5), 'high', 250);
      const foam = loop.filter(loop.filter(loop.noise(), 'high', 2200), 'low', 9000, 0.6);
      const drift = loop.chance() * 0.5;
      return roar.map(
        (value, i) =>
          value * (0.16 + 0.75 * height(i, drift, 0.4, 3.6)) +
          crash[i] * (0.05 + 0.3 * height(i, 0.3 + drift, 0.36, 4.4)) +
          foam[i] * (0.025 + 0.13 * height(i, 1.1 + drift, 0.34, 2.6)),
      );
    });
  },

  fire() {
    const loop = new Loop(45, 3);
    const flames = loop.ear(() => {
      const flicker = loop.swell(20, 170, 0.35);
      return louder(loop.filter(loop.filter(loop.noise(), 'low', 380, 0.6), 'high', 40), (i) => 0.16 * flicker(i));
    });
    const breath = loop.ear(() => {
      const flicker = loop.swell(15, 120, 0.4);
      return louder(loop.filter(loop.noise(), 'band', 1500, 0.4), (i) => 0.02 * flicker(i));
    });
    // Wood cracks in bursts: many small cracks, a few loud ones, each a click that rings in its piece of wood.
    const cracks = loop.ear(() => new Float32Array(loop.size));
    for (let burst = 0; burst < loop.seconds * 3.2; burst++) {
      const at = loop.chance();
      const pan = 0.25 + 0.5 * loop.chance();
      const strength = loop.chance() ** 4;
      for (let n = 0; n < 1 + 9 * loop.chance() ** 2; n++) {
        const pitch = 700 + 4800 * loop.chance() ** 1.5;
        const fade = 250 + 1100 * loop.chance();
        const loud = (0.06 + 0.85 * strength) * (0.25 + 0.75 * loop.chance());
        loop.put(
          cracks,
          at + (0.16 * loop.chance() ** 2) / loop.seconds,
          0.03,
          pan,
          (t) => loud * Math.exp(-t * fade) * (0.6 * Math.sin(2 * Math.PI * pitch * t) + 0.7 * (loop.chance() - 0.5)),
        );
      }
    }
    return sum(flames, breath, cracks);
  },

  forest() {
    const loop = new Loop(60, 4);
    const singing = loop.ear(() => new Float32Array(loop.size));
    for (const name of ['titmouse', 'blackbird', 'wren', 'dove']) bird(loop, singing, birds[name]);
    const leaves = loop.ear(() => {
      const gusts = loop.swell(2, 10, 0.45);
      return louder(loop.filter(loop.filter(loop.noise(), 'band', 2600, 0.35), 'low', 6000), (i) => 0.035 * gusts(i));
    });
    // Birds that leap out of silence startle whoever is falling asleep.
    return sum(wind(loop, 500, 0.07), leaves, echo(loop, singing, 0.16));
  },

  rainforest() {
    const loop = new Loop(60, 5);
    const singing = loop.ear(() => new Float32Array(loop.size));
    for (const name of ['tropical', 'bell', 'dove']) bird(loop, singing, birds[name]);
    // Crickets: a high tone in quick pulses, in groups.
    const crickets = loop.ear(() => new Float32Array(loop.size));
    for (const [pitch, pulses, pan, loud] of [
      [4700, 17, 0.25, 0.02],
      [5600, 23, 0.75, 0.012],
    ])
      for (let n = 0; n < 40; n++)
        loop.put(
          crickets,
          (n + 0.3 * loop.chance()) / 40,
          0.9,
          pan,
          (t) =>
            loud *
            Math.sin(Math.PI * Math.min(1, t / 0.9)) *
            Math.max(0, Math.sin(2 * Math.PI * pulses * t)) *
            Math.sin(2 * Math.PI * pitch * t),
        );
    return sum(rain(loop, 0.09), wind(loop, 900, 0.05), echo(loop, singing, 0.2), crickets);
  },
};

/** Encoding makes the loudest drops and cracks a little louder still. */
const PEAK = 0.75;

function write(file: string, ear: Ear) {
  // As loud as each other to the ear, which hardly minds the lowest tones, and with room above the loudest drop.
  const size = ear[0].length;
  const heard = ear.map((side) => new Loop(size / RATE, 0).filter(side, 'high', 200));
  const loudness = Math.sqrt(heard.reduce((all, side) => all + side.reduce((s, v) => s + v * v, 0), 0) / (2 * size));
  // Most players pause for 10 to 50 ms before they begin again. They shall do it where it is quietest, and softly.
  const windows = Array.from({ length: Math.floor(size / 4410) }, (_, i) =>
    heard[0].subarray(i * 4410, (i + 1) * 4410),
  );
  const powers = windows.map((part) => part.reduce((all, value) => all + value * value, 0));
  const start = (powers.indexOf(Math.min(...powers)) + 0.5) * 4410;
  const frames = new Float32Array(2 * size);
  for (let i = 0; i < size; i++) {
    const soft = Math.sin((Math.PI / 2) * Math.min(1, (i + 1) / 8820, (size - i) / 8820));
    for (const side of [0, 1])
      frames[2 * i + side] = PEAK * Math.tanh((soft * ear[side][(i + start) % size] * 0.055) / loudness / PEAK);
  }
  const input = ['-f', 'f32le', '-ar', `${RATE}`, '-ac', '2', '-i', '-'];
  spawnSync('ffmpeg', ['-loglevel', 'error', '-y', ...input, '-b:a', '96k', file], {
    input: Buffer.from(frames.buffer),
    stdio: ['pipe', 'inherit', 'inherit'],
  });
}

const names = process.argv.slice(2);
for (const [name, make] of Object.entries(sounds))
  if (names.length === 0 || names.includes(name)) write(join('app/assets/sounds/nature', `${name}.mp3`), make());
