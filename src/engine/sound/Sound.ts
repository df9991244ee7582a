/** One playing of a sound. */
export interface Sound {
  /** 0 to 1. */
  volume: number;
  /** Ends it; `onEnd` is not called then. */
  stop(): void;
}

export interface PlayOptions {
  loop?: boolean;
  volume?: number;
  /** Called when the sound has ended, or can't be played at all. */
  onEnd?(): void;
}

/** Something that turns sound files into sound. */
export interface SoundOutput {
  play(file: ArrayBuffer, options?: PlayOptions): Sound;
  /** All sounds stand still, as the app in the background must. */
  paused: boolean;
  /** Called at each touch: browsers play nothing before the first one. */
  unlock(): void;
}

/** For environments without sound: every sound ends at once, and `onEnd` follows asynchronously, as elsewhere. */
export const silence: SoundOutput = {
  play: (_file, { onEnd } = {}) => {
    const sound = { volume: 0, stop: () => (onEnd = undefined) };
    void Promise.resolve().then(() => onEnd?.());
    return sound;
  },
  paused: false,
  unlock: () => {},
};
