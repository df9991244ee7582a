import type { PlayOptions, Sound, SoundOutput } from './Sound.ts';

/** Longer sounds are decoded anew each time: a minute of music takes 20 MB decoded. */
const KEPT_SECONDS = 10;

/** Plays through the browser's mixer: any number of sounds at once, each with its own volume. */
export class WebAudioOutput implements SoundOutput {
  private readonly decoded = new WeakMap<ArrayBuffer, AudioBuffer>();
  private held = false;

  constructor(private readonly context: AudioContext) {}

  get paused(): boolean {
    return this.held;
  }
  set paused(on: boolean) {
    this.held = on;
    void (on ? this.context.suspend() : this.context.resume()).catch(() => {});
  }

  unlock(): void {
    // A call or another app may have stopped it, too.
    if (!this.held && this.context.state !== 'running') this.paused = false;
  }

  play(file: ArrayBuffer, { loop = false, volume = 1, onEnd }: PlayOptions = {}): Sound {
    const { context } = this;
    const gain = context.createGain();
    gain.gain.value = volume;
    gain.connect(context.destination);
    let source: AudioBufferSourceNode | undefined;
    let over = false;
    const end = (tell: boolean): void => {
      if (over) return;
      over = true;
      gain.disconnect();
      if (tell) onEnd?.();
    };
    this.decode(file).then(
      (buffer) => {
        // While the mixer is paused, short sounds are skipped. Otherwise all of them would start together later.
        if (over || (!loop && context.state !== 'running')) {
          end(true);
          return;
        }
        source = context.createBufferSource();
        source.buffer = buffer;
        source.loop = loop;
        source.onended = () => end(true);
        source.connect(gain);
        source.start();
      },
      () => end(true),
    );
    return {
      get volume() {
        return gain.gain.value;
      },
      set volume(value) {
        gain.gain.value = value;
      },
      stop() {
        end(false);
        source?.stop();
      },
    };
  }

  private async decode(file: ArrayBuffer): Promise<AudioBuffer> {
    const known = this.decoded.get(file);
    if (known) return known;
    // Decoding takes the bytes away, so it gets a copy. Old browsers only know the form with callbacks.
    const buffer = await new Promise<AudioBuffer>((resolve, reject) => {
      void this.context.decodeAudioData(file.slice(0), resolve, reject)?.catch(reject);
    });
    if (buffer.duration <= KEPT_SECONDS) this.decoded.set(file, buffer);
    return buffer;
  }
}
