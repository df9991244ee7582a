/*
 * Drives `ElementOutput` with a fake audio element that refuses to play until `touched` is set,
 * then notes in `heard` whether the started sound loops. It never calls `onended`, so `onEnd`
 * comes only from a refusal or a pause.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ElementOutput } from './ElementOutput.ts';

let touched: boolean;
const heard: boolean[] = [];

/** Refuses to play before the first touch, as browsers do. */
class Player {
  loop = false;
  volume = 1;
  onended?: () => void;
  play(): Promise<void> {
    if (!touched) return Promise.reject(new Error('not allowed'));
    heard.push(this.loop);
    return Promise.resolve();
  }
  pause(): void {}
}

beforeEach(() => {
  touched = false;
  heard.length = 0;
  vi.stubGlobal('Audio', Player);
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:x');
  vi.spyOn(URL, 'revokeObjectURL').mockReturnValue();
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('music waits for the first touch and the return to the app; short sounds are past by then', async () => {
  const output = new ElementOutput();
  const ended = vi.fn();
  const file = new ArrayBuffer(1);
  output.play(file, { loop: true });
  output.play(file, { onEnd: ended });
  // The music's refusal is handled before this one, so it already waits when `unlock` comes.
  await vi.waitFor(() => expect(ended).toHaveBeenCalledOnce());
  touched = true;
  output.unlock();
  expect(heard).toEqual([true]);

  output.paused = true;
  output.play(file, { onEnd: ended });
  await vi.waitFor(() => expect(ended).toHaveBeenCalledTimes(2));
  // Restarts what is still in `playing`: the music alone, hence one more true and no false.
  output.paused = false;
  expect(heard).toEqual([true, true]);
});
