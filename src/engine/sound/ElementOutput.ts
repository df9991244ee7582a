import type { PlayOptions, Sound, SoundOutput } from './Sound.ts';

/** Plays each sound with an audio element of its own, for browsers without the Web Audio API. */
export class ElementOutput implements SoundOutput {
  private readonly playing = new Set<HTMLAudioElement>();
  /** Music that began before the first touch. */
  private readonly waiting = new Set<HTMLAudioElement>();
  private held = false;

  get paused(): boolean {
    return this.held;
  }
  set paused(on: boolean) {
    this.held = on;
    for (const element of this.playing) {
      if (on) element.pause();
      else this.start(element);
    }
  }

  unlock(): void {
    if (this.held) return;
    for (const element of this.waiting) this.start(element);
  }

  play(file: ArrayBuffer, { loop = false, volume = 1, onEnd }: PlayOptions = {}): Sound {
    const address = URL.createObjectURL(new Blob([file]));
    const element = new Audio(address);
    element.loop = loop;
    element.volume = volume;
    let over = false;
    const end = (tell: boolean): void => {
      if (over) return;
      over = true;
      this.playing.delete(element);
      this.waiting.delete(element);
      URL.revokeObjectURL(address);
      if (tell) onEnd?.();
    };
    element.onended = element.onerror = () => end(true);
    this.playing.add(element);
    if (!this.held) this.start(element, () => end(true));
    // In the background, short sounds are skipped. Otherwise all of them would start together later.
    else if (!loop) void Promise.resolve().then(() => end(true));
    return {
      get volume() {
        return element.volume;
      },
      set volume(value) {
        element.volume = value;
      },
      stop() {
        end(false);
        element.pause();
      },
    };
  }

  private start(element: HTMLAudioElement, refused?: () => void): void {
    this.waiting.delete(element);
    Promise.resolve(element.play()).catch(() => {
      // Music waits for the first touch. A short sound is dropped, as it would come too late.
      if (element.loop && this.playing.has(element)) this.waiting.add(element);
      else refused?.();
    });
  }
}
