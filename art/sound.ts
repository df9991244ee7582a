import { hashText, random } from './kit/random.ts';

/**
 * Samples per second. Music has no tones above 4,000 Hz, so half as many are enough for it, and it is by far the
 * largest sound.
 */
const RATE = 22_050;
const MUSIC_RATE = RATE / 2;
/** The steps of a scale in which any two tones sound well together. */
const PENTATONIC = [0, 2, 4, 7, 9];
/** The roots of the chords in semitones, and whether each chord is minor. */
const PROGRESSIONS = [
  [0, 7, 9, 5],
  [9, 5, 0, 7],
  [0, 9, 5, 7],
  [5, 7, 4, 9],
] as const;
const MINOR = new Set([2, 4, 9]);

/** Computes a sample from the seconds since the note began. */
type Voice = (frequency: number, time: number) => number;

const sine = (turns: number): number => Math.sin(turns * 2 * Math.PI);
const soft = (time: number, rise: number): number => Math.min(1, time / rise);

const harp: Voice = (f, t) =>
  soft(t, 0.004) *
  (sine(f * t) * Math.exp(-3 * t) +
    0.4 * sine(2 * f * t) * Math.exp(-5 * t) +
    0.12 * sine(4.02 * f * t) * Math.exp(-9 * t));
const flute: Voice = (f, t) => {
  const breath = f * t + 0.004 * f * soft(t, 0.6) * sine(5 * t) * 0.12;
  return soft(t, 0.09) * (sine(breath) + 0.18 * sine(2 * breath) + 0.06 * sine(3 * breath));
};
const strings: Voice = (f, t) => 0.5 * (sine(f * 1.003 * t) + sine(f * 0.997 * t)) + 0.2 * sine(2 * f * t);
/** A sung vowel: the overtones near its two formants are loudest. */
const singer: Voice = (f, t) => {
  let sum = 0;
  for (let n = 1; n < 9; n++) {
    const place = n * f;
    const weight =
      Math.exp(-(((place - 800) / 300) ** 2)) + 0.5 * Math.exp(-(((place - 1250) / 250) ** 2)) + 0.2 / n;
    sum += weight * sine(n * (f * t + 0.01 * sine(5.5 * t)));
  }
  return sum * soft(t, 0.05) * 0.7;
};

const frequency = (semitones: number): number => 261.6 * 2 ** (semitones / 12);

class Tape {
  private readonly samples: Float32Array;

  constructor(
    seconds: number,
    private readonly rate = RATE,
  ) {
    this.samples = new Float32Array(Math.round(seconds * rate));
  }

  /** Adds a note. What still sounds after the end is added at the start, so that a loop has no gap. */
  play(voice: Voice, semitones: number, start: number, length: number, volume: number, fade = 0.15): void {
    const { samples, rate } = this;
    const from = Math.round(start * rate);
    const count = Math.round(length * rate);
    const pitch = frequency(semitones);
    for (let i = 0; i < count; i++) {
      const time = i / rate;
      const end = Math.min(1, (length - time) / fade);
      samples[(from + i) % samples.length]! += voice(pitch, time) * end * volume;
    }
  }

  /** The sound as a WAV file with 16 bits and one channel, whose loudest sample is `peak`. */
  wav(peak: number): Uint8Array {
    const { samples, rate } = this;
    const highest = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 1e-6);
    const file = Buffer.alloc(44 + samples.length * 2);
    file.write('RIFF', 0);
    file.writeUInt32LE(file.length - 8, 4);
    file.write('WAVEfmt ', 8);
    file.writeUInt32LE(16, 16);
    file.writeUInt16LE(1, 20);
    file.writeUInt16LE(1, 22);
    file.writeUInt32LE(rate, 24);
    file.writeUInt32LE(rate * 2, 28);
    file.writeUInt16LE(2, 32);
    file.writeUInt16LE(16, 34);
    file.write('data', 36);
    file.writeUInt32LE(samples.length * 2, 40);
    samples.forEach((value, i) =>
      file.writeInt16LE(Math.round((value / highest) * peak * 32_767), 44 + i * 2),
    );
    return file;
  }
}

/** Eight bars that repeat: low strings, a harp, and a flute with a melody of its own. */
function music(name: string): Uint8Array {
  const next = random(hashText(name));
  const beat = 60 / (72 + Math.floor(next() * 20));
  const key = Math.floor(next() * 7) - 5;
  const roots = PROGRESSIONS[Math.floor(next() * PROGRESSIONS.length)]!;
  const tape = new Tape(32 * beat, MUSIC_RATE);
  let step = 7;
  for (let bar = 0; bar < 8; bar++) {
    const root = roots[bar % roots.length]!;
    const chord = [0, MINOR.has(root) ? 3 : 4, 7];
    const start = bar * 4 * beat;
    const low = key + root - (root > 5 ? 24 : 12);
    for (const tone of chord) tape.play(strings, low + tone, start, 4.2 * beat, 0.1, 0.5);
    for (let i = 0; i < 8; i++) {
      const tone = [0, 1, 2, 1, 2, 1, 2, 0][i]!;
      const octave = i > 3 ? 12 : 0;
      tape.play(harp, low + 12 + chord[tone]! + octave, start + (i * beat) / 2, 1.6, 0.16);
    }
    for (let at = 0; at < 4;) {
      const length = next() < 0.35 ? 2 : next() < 0.7 ? 1 : 0.5;
      step = Math.max(4, Math.min(11, step + Math.floor(next() * 5) - 2));
      const tone = PENTATONIC[step % 5]! + 12 * Math.floor(step / 5);
      if (next() < 0.8)
        tape.play(flute, key + tone, start + at * beat, Math.min(length, 4 - at) * beat, 0.13);
      at += length;
    }
  }
  return tape.wav(0.6);
}

/** Notes that follow each other; each is a step of the scale. */
function chime(
  steps: readonly number[],
  gap: number,
  voice: Voice,
  length: number,
  peak: number,
): Uint8Array {
  const tape = new Tape(gap * (steps.length - 1) + length);
  steps.forEach((step, i) => {
    const tone = PENTATONIC[((step % 5) + 5) % 5]! + 12 * Math.floor(step / 5);
    tape.play(voice, tone + 12, i * gap, length, 0.5);
  });
  return tape.wav(peak);
}

/** The sound for the name of a resource. The names tell music, voices, skills and the interface's sounds apart. */
export function drawSound(name: string): Uint8Array {
  const seed = hashText(name) % 5;
  if (/bgm|music|map|scene/.test(name)) return music(name);
  if (name.startsWith('vo_')) return chime([seed, seed + 2, seed + 1], 0.24, singer, 0.4, 0.5);
  if (/up|success|win|get|jh|sj/.test(name)) return chime([0, 2, 4, 5, 7], 0.07, harp, 0.9, 0.5);
  if (/close|fail|lose/.test(name)) return chime([4, 2], 0.08, harp, 0.4, 0.35);
  if (name.startsWith('ui_')) return chime([2, 5], 0.06, harp, 0.5, 0.35);
  return chime([seed + 5, seed, seed - 3], 0.05, harp, 0.6, 0.45);
}
