import { Container as Node, Matrix, Sprite, type Texture } from 'pixi.js';
import { DisplayObject } from '../display/DisplayObject.ts';
import { Ev } from '../display/types.ts';
import { ticker } from '../time/Ticker.ts';
import { Pose } from './Pose.ts';
import type { Animation, Skeleton } from './SkeletonFile.ts';

const matrix = new Matrix();

/**
 * Shows a skeleton and plays its animations while it is on the stage. A leaf of the display tree: its pictures are
 * no children that others could count or touch. Posts `Ev.LOOP_COMPLETE` when a counted play has ended; it then
 * stays at its last frame.
 */
export class Armature extends DisplayObject {
  private readonly pose: Pose;
  private readonly sprites: Sprite[];
  /** The matrices that the sprites have now: a sprite that didn't move is left alone. */
  private readonly drawn: Float32Array;
  private animation: Animation | null = null;
  private playing = false;
  /** Plays left, the present one included; 0 plays forever. */
  private playsLeft = 0;
  /** Milliseconds into the present round, whichever way it runs. */
  private passedMs = 0;
  private blendedMs = Infinity;
  private speed = 1;

  constructor(
    readonly skeleton: Skeleton,
    /** The textures of each slot's pictures; null where no atlas has one. */
    private readonly textures: readonly (readonly (Texture | null)[])[],
    private readonly onDispose: (armature: Armature) => void = () => {},
  ) {
    super(new Node());
    this.pose = new Pose(skeleton);
    this.drawn = new Float32Array(this.pose.matrices.length).fill(NaN);
    this.sprites = skeleton.slots.map(() => new Sprite({ visible: false }));
    this.body.addChild(...this.sprites);
    this.draw();
  }

  get animationNames(): string[] {
    return this.skeleton.animations.map(({ name }) => name);
  }

  /** The name of the animation played or shown last; empty before the first. */
  get animationName(): string {
    return this.animation?.name ?? '';
  }

  get isPlaying(): boolean {
    return this.playing;
  }

  /** 1 is the original speed. Negative values play backwards, and a new play then starts from the end. */
  get timeScale(): number {
    return this.speed;
  }
  set timeScale(speed: number) {
    if (speed < 0 !== this.speed < 0 && this.animation && this.passedMs > 0) {
      this.passedMs = this.animation.duration - this.passedMs;
    }
    this.speed = speed;
    this.update();
  }

  /** Plays an animation `count` times, 0 for ever; the first one when there is none of that name. */
  play(name = '', count = 0): void {
    const next = this.find(name);
    if (!next) return;
    if (this.animation && this.animation !== next && this.skeleton.blend) {
      this.pose.keep();
      this.blendedMs = 0;
    }
    this.animation = next;
    this.playsLeft = count;
    this.passedMs = 0;
    this.playing = true;
    this.update();
  }

  /** Shows one frame, counted from 0. */
  gotoAndStop(name: string, frame: number): void {
    this.animation = this.find(name);
    if (!this.animation) return;
    this.playing = false;
    this.blendedMs = Infinity;
    const time = Math.min((frame * 1000) / this.skeleton.frameRate, this.animation.duration);
    this.passedMs = this.speed < 0 ? this.animation.duration - time : time;
    this.update();
  }

  stop(): void {
    this.playing = false;
  }

  /** Takes it off the stage for good. The textures belong to whoever made it. */
  dispose(): void {
    if (this.body.destroyed) return;
    this.stop();
    this.removeSelf();
    this.body.destroy({ children: true });
    this.onDispose(this);
  }

  protected override onAdded(): void {
    ticker.add(this.advance, this);
  }
  protected override onRemoved(): void {
    ticker.remove(this.advance, this);
  }

  private find(name: string): Animation | null {
    const { animations } = this.skeleton;
    return animations.find((a) => a.name === name) ?? animations[0] ?? null;
  }

  private advance(elapsed: number): void {
    if (!this.playing || !this.animation) return;
    const { duration } = this.animation;
    this.blendedMs += elapsed;
    this.passedMs += elapsed * Math.abs(this.speed);
    const rounds = Math.floor(this.passedMs / duration);
    const ended = rounds > 0 && this.playsLeft > 0 && rounds >= this.playsLeft;
    if (ended) {
      this.passedMs = duration;
      this.playing = false;
    } else if (rounds) {
      this.passedMs %= duration;
      this.playsLeft = Math.max(0, this.playsLeft - rounds);
    }
    this.update();
    if (ended) this.post(Ev.LOOP_COMPLETE);
  }

  private update(): void {
    if (!this.animation || this.body.destroyed) return;
    const { duration } = this.animation;
    const time = this.speed < 0 ? duration - this.passedMs : this.passedMs;
    const share = this.blendedMs < this.skeleton.blend ? this.blendedMs / this.skeleton.blend : 1;
    this.pose.set(this.animation, time, share);
    this.draw();
  }

  private draw(): void {
    const { pose, drawn, sprites } = this;
    const { matrices } = pose;
    for (let i = 0; i < sprites.length; i++) {
      const sprite = sprites[i]!;
      const texture = this.textures[i]![pose.pictures[i]!];
      sprite.visible = !!texture;
      if (!texture) continue;
      sprite.texture = texture;
      sprite.alpha = pose.alphas[i]!;
      const at = i * 6;
      let moved = false;
      for (let k = at; k < at + 6; k++) {
        if (drawn[k] === matrices[k]) continue;
        drawn[k] = matrices[k]!;
        moved = true;
      }
      if (!moved) continue;
      matrix.set(
        matrices[at]!,
        matrices[at + 1]!,
        matrices[at + 2]!,
        matrices[at + 3]!,
        matrices[at + 4]!,
        matrices[at + 5]!,
      );
      sprite.setFromMatrix(matrix);
    }
  }
}
