import { LAZY, Tween, type Group, type Img } from '#engine';
import { DbCreateItem, SKELETON_STARTED, SkeletonItem } from '#pub';
import type { Figure } from './figures.ts';

/** The animations are drawn for 560 x 950, their feet 496 below the origin and 10 above the lower edge. */
const WIDTH = 560;
const HEIGHT = 950;
const FEET = 496;
const MARGIN = 10;

/** A person in the story: a still picture at first, which its animation replaces once that is loaded. */
export class StoryFigure {
  private movie?: DbCreateItem;

  constructor(
    readonly group: Group,
    private readonly img: Img,
  ) {}

  show({ picture, animation }: Figure): void {
    const { img, group } = this;
    this.clear();
    img.visible = true;
    img.source = picture;
    if (!SkeletonItem.isSupport) return;
    const movie = (this.movie = DbCreateItem.get(animation, { priority: LAZY }));
    movie.visible = false;
    movie.once(SKELETON_STARTED, () => {
      if (this.movie !== movie || !img.width) return;
      const scale = Math.min(img.width / WIDTH, img.height / HEIGHT);
      const y = img.height - (MARGIN + FEET) * scale;
      Object.assign(movie, { x: img.width / 2, y, scale, visible: true });
      img.visible = false;
    });
    movie.play('idle');
    group.addChild(movie);
  }

  /** Moves the figure in from one place to another. */
  enter(fromX: number, x: number, y: number, ms = 300): void {
    const { group } = this;
    Tween.removeTweens(group);
    Object.assign(group, { x: fromX, y });
    Tween.get(group).to({ x }, ms, 'quadOut');
  }
  leave(x: number): void {
    Tween.get(this.group).to({ x }, 300, 'quadIn');
  }
  /** Takes a small step back before leaving. */
  setOut(fromX: number, x: number): void {
    Tween.get(this.group).to({ x: fromX, scale: 0.9 }, 100, 'quadOut').to({ x }, 300, 'quadIn');
  }

  /** Draws attention while it speaks. */
  speak(): void {
    Tween.get(this.img.visible ? this.img : this.movie!)
      .to({ y: this.top - 14 }, 110, 'quadOut')
      .to({ y: this.top }, 160, 'bounceOut');
  }
  private get top(): number {
    const { img } = this;
    if (img.visible) return 0;
    return img.height - (MARGIN + FEET) * this.movie!.scale;
  }

  clear(): void {
    Tween.removeTweens(this.group);
    Tween.removeTweens(this.img);
    this.movie?.dispose();
    this.movie = undefined;
    this.img.source = null;
  }
}
