import { Container, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';

export interface ResultClip {
  readonly url: string;
  /** Milliseconds until the clip begins. */
  readonly at?: number;
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number;
  readonly mirrored?: boolean;
  /** The clip grows or shrinks from this scale to its own. */
  readonly from?: { readonly scale: number; readonly ms: number };
  /** How long the clip waits on its first frame. Such a clip plays once; all others repeat. */
  readonly onceAfter?: number;
}

/** The animations around a result, in a layer of its screen. */
export class ResultEffect {
  private clips: MovieClip[] = [];

  constructor(private readonly layer: Container) {}

  play(clips: readonly ResultClip[]): void {
    this.dispose();
    for (const clip of clips) loopMgr.once(this.add, this, clip.at ?? 0, false, clip);
  }
  private add({ url, x = 0, y = 0, scale = 1, mirrored, from, onceAfter }: ResultClip): void {
    const place = this.layer.addChild(new Container());
    if (mirrored) place.scaleX = -1;
    const clip = MovieClip.get(true).playAndAdd(url, 0, null, place, { x, y });
    this.clips.push(clip);
    clip.scale = from?.scale ?? scale;
    if (from) Tween.get(clip).to({ scale }, from.ms);
    if (onceAfter === undefined) return;
    clip.stop(1);
    loopMgr.once(() => clip.play(url, 1, () => (clip.visible = false)), this, onceAfter);
  }
  dispose(): void {
    loopMgr.clearAll(this);
    for (const clip of this.clips) clip.recoverMc();
    this.clips = [];
    this.layer.removeChildren();
  }
}
