import { Group, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';

/** Length of the entrance: two frames of the animations. */
const ENTRANCE_MS = 2000 / 12;

/** Whether the effect plays its entrance (the first time) or is there at once (later). */
export const Entrance = { first: 0, later: 1 } as const;

/** The light around one of the best three players. The animations' names are a key with a number from 1 to 3. */
export class PodiumEffect extends Group {
  private readonly base = new Group();
  private clips: MovieClip[] = [];
  private shown = '';

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addChild(this.base);
  }

  /** Plays the effect; `kind` is an `Entrance`. An effect that plays already isn't started again. */
  play(key: string, kind: number): void {
    if (this.shown === key + kind) return;
    this.destroy();
    this.shown = key + kind;
    if (kind === Entrance.later) return this.playBase(key, kind);
    const intro = this.add(`${key}1`, this, 1);
    intro.endFun = () => intro.removeSelf();
    loopMgr.once(this.playBase, this, ENTRANCE_MS, false, key, kind);
  }

  private playBase(key: string, kind: number): void {
    this.add(`${key}3`, this.base).scaleX = -1;
    this.add(`${key}3`, this.base);
    if (kind === Entrance.first) {
      this.base.scale = 0.5;
      Tween.get(this.base).to({ scale: 1 }, ENTRANCE_MS);
    }
    this.add(`${key}2`, this);
  }

  private add(url: string, place: Group, loops = 0): MovieClip {
    const clip = MovieClip.get(true).playAndAdd(url, loops, null, place);
    this.clips.push(clip);
    return clip;
  }

  destroy(): void {
    this.shown = '';
    loopMgr.clearAll(this);
    Tween.removeTweens(this.base);
    this.base.scale = 1;
    for (const clip of this.clips) clip.recoverMc();
    this.clips = [];
  }
}
