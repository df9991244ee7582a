import { LAST, RefusedError, resources, soundOutput, type Sound } from '#engine';
import { loopMgr } from '../time/LoopMgr.ts';

/** 0 music, 1 voices of goddesses and characters, 2 skills of the own units. */
export type SoundKind = 0 | 1 | 2;

/** Sounds of the interface. They have no switch of their own. */
const INTERFACE = 3;
/** The pause before music that the network didn't deliver is requested again. */
const AGAIN_MS = 30_000;

interface Playing {
  name: string;
  kind: number;
  /** `undefined` until the file is loaded. */
  sound?: Sound;
}

/** Plays music in a loop, one piece at a time, and any number of short sounds. */
export class SoundMgr {
  static readonly ins = new SoundMgr();
  private static held = false;

  /** True while the app is in the background: all sounds stand still. */
  static get pause(): boolean {
    return this.held;
  }
  static set pause(on: boolean) {
    this.held = on;
    soundOutput().paused = on;
  }

  private readonly playing = new Set<Playing>();
  private readonly muted = new Set<number>();
  private volumes = { music: 100, effects: 100 };

  /** The player's settings, 0 to 100. */
  get musicVolume(): number {
    return this.volumes.music;
  }
  set musicVolume(volume: number) {
    this.volumes.music = volume;
    this.applyVolumes();
  }
  get effectVolume(): number {
    return this.volumes.effects;
  }
  set effectVolume(volume: number) {
    this.volumes.effects = volume;
    this.applyVolumes();
  }

  /** Without a kind it is background music, which replaces the current one. */
  play(name: string, kind: SoundKind = 0): void {
    if (kind) {
      this.start(name, kind);
      return;
    }
    for (const one of this.playing) {
      if (one.kind) continue;
      if (one.name === name) return;
      this.end(one);
    }
    this.start(name, 0);
  }

  /** Without a kind it is a sound of the interface. */
  playOnce(name: string, kind: SoundKind | typeof INTERFACE = INTERFACE): void {
    this.start(name, kind || INTERFACE);
  }

  stop(name: string): void {
    for (const one of this.playing) if (one.name === name) this.end(one);
  }

  /** Whether the sound is playing or being loaded. */
  has(name: string): boolean {
    for (const one of this.playing) if (one.name === name) return true;
    return false;
  }

  /** Mutes a kind or lets it sound again; without a kind all of them. */
  shield(muted: unknown, kind?: SoundKind): void {
    for (const one of kind === undefined ? [0, 1, 2, INTERFACE] : [kind]) {
      if (muted) this.muted.add(one);
      else this.muted.delete(one);
    }
    this.applyVolumes();
  }

  private volumeOf(kind: number): number {
    if (this.muted.has(kind)) return 0;
    return Math.min(100, Math.max(0, kind ? this.volumes.effects : this.volumes.music)) / 100;
  }

  private applyVolumes(): void {
    for (const { sound, kind } of this.playing) if (sound) sound.volume = this.volumeOf(kind);
  }

  private start(name: string, kind: number): void {
    // Muted music starts anyway, because it may be switched on later. A muted short sound is skipped.
    if (!name || (kind && !this.volumeOf(kind))) return;
    const one: Playing = { name, kind };
    this.playing.add(one);
    this.load(one);
  }

  private load(one: Playing): void {
    const { name, kind } = one;
    const file = /_mp3$|\./.test(name) ? name : `${name}_mp3`;
    // Music is the largest file, and the one that the player can best wait for.
    const priority = kind ? undefined : LAST;
    resources
      .load<ArrayBuffer>(file, { type: 'sound', priority, isWanted: () => this.playing.has(one) })
      .then(
        (bytes) => {
          if (!this.playing.has(one)) return;
          const options = { loop: !kind, volume: this.volumeOf(kind), onEnd: () => this.playing.delete(one) };
          one.sound = soundOutput().play(bytes, options);
        },
        (error: unknown) => {
          const isMusicLate = !kind && this.playing.has(one) && !(error instanceof RefusedError);
          if (isMusicLate) loopMgr.once(this.loadAgain, this, AGAIN_MS, true, one);
          else this.playing.delete(one);
        },
      );
  }

  private loadAgain(one: Playing): void {
    if (this.playing.has(one)) this.load(one);
  }

  private end(one: Playing): void {
    this.playing.delete(one);
    one.sound?.stop();
  }
}

export const soundMgr = SoundMgr.ins;
