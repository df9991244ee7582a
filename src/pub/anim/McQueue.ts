import type { Container, Point } from '#engine';
import { MovieClip, runEnd, type EndFun } from './MovieClip.ts';

/** Plays an effect that can be triggered again before it ends, on up to `maxClips` clips. */
export class McQueue {
  private readonly clips: MovieClip[] = [];

  constructor(
    private container: Container | null,
    private maxClips = 1,
  ) {}

  play(
    key: string | number,
    loopCnt = 1,
    endFun: EndFun = null,
    startFrame = 1,
    position?: Readonly<Point> | null,
    rotation?: number,
  ): void {
    const { container } = this;
    const clip = container && this.current();
    if (!clip) return;
    container.addChild(clip);
    clip.x = Math.trunc(position ? position.x : container.width / 2);
    clip.y = Math.trunc(position ? position.y : container.height / 2);
    if (rotation) clip.rotation = rotation;
    const end = (): void => {
      // Otherwise the effect's last picture would stay on the view.
      clip.removeSelf();
      runEnd(endFun);
    };
    clip.play(key, loopCnt, end, startFrame);
  }

  /** A free clip, or a new one; if all are playing, the first one starts over. */
  private current(): MovieClip | undefined {
    for (let i = 0; i < this.maxClips; i++) {
      const clip = (this.clips[i] ??= MovieClip.get(true));
      if (!clip.isPlaying) return clip;
    }
    return this.clips[0];
  }

  clearMcList(): void {
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }

  destroy(): void {
    this.clearMcList();
    this.container = null;
    this.maxClips = 0;
  }
}
