import { Group, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';

/** Two frames of its animations. */
const ENTRANCE = 2000 / 12;

/** How it begins: with its entrance, or at once. */
export const Entrance = { first: 0, later: 1 } as const;

/** The light around one of the league's best three. Its animations are named by the key and a number. */
export class PodiumEffect extends Group {
  private readonly base = new Group();
  private clips: MovieClip[] = [];
  private shown = '';

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addChild(this.base);
  }

  /** Plays the effect of a kind. The one that plays already goes on. */
  play(key: string, kind: number): void {
    if (this.shown === key + kind) return;
    this.destroy();
    this.shown = key + kind;
    if (kind === Entrance.later) return this.playBase(key, kind);
    const intro = this.add(`${key}1`, this, 1);
    intro.endFun = () => intro.removeSelf();
    loopMgr.once(this.playBase, this, ENTRANCE, false, key, kind);
  }

  private playBase(key: string, kind: number): void {
    this.add(`${key}3`, this.base).scaleX = -1;
    this.add(`${key}3`, this.base);
    if (kind === Entrance.first) {
      this.base.scale = 0.5;
      Tween.get(this.base).to({ scale: 1 }, ENTRANCE);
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
