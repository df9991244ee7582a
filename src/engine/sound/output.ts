import { ElementOutput } from './ElementOutput.ts';
import { silence, type SoundOutput } from './Sound.ts';
import { WebAudioOutput } from './WebAudioOutput.ts';

let output: SoundOutput | undefined;

function create(): SoundOutput {
  if (typeof document === 'undefined') return silence;
  const { AudioContext, webkitAudioContext } = globalThis as typeof globalThis & {
    webkitAudioContext?: typeof globalThis.AudioContext;
  };
  const Context = AudioContext ?? webkitAudioContext;
  const made = Context ? new WebAudioOutput(new Context()) : new ElementOutput();
  for (const touch of ['touchend', 'pointerup', 'keydown']) {
    document.addEventListener(touch, () => made.unlock(), { capture: true, passive: true });
  }
  return made;
}

/** The device's sound; made when the first sound is played. */
export const soundOutput = (): SoundOutput => (output ??= create());

/** Puts another output in place, as tests do; returns the earlier one. */
export function setSoundOutput(next: SoundOutput | undefined): SoundOutput | undefined {
  const old = output;
  output = next;
  return old;
}
