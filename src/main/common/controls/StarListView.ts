import type { Kind } from '#engine';
import { ColorUtil } from '#pub';
import { View } from '#core/views/View';
import { StarItemView } from './StarItemView.ts';

declare module '#engine' {
  interface Kinds {
    StarListView: Kind<StarListView, 'gap'>;
  }
}

const STAR = 42;

/** A row of stars, some of them reached. */
export class StarListView extends View('StarListSkin') {
  private space = 8;
  private count = 0;
  /** All stars that were made, also those beyond the present count. */
  private readonly stars: StarItemView[] = [];

  get gap(): number {
    return this.space;
  }
  set gap(v: number) {
    this.space = v;
    this.lineUp();
  }

  getTotalNum(): number {
    return this.count;
  }
  setTotalNum(count: number): void {
    if (count === this.count) return;
    this.count = count;
    while (this.stars.length < count) this.stars.push(new StarItemView());
    this.stars.forEach((star, i) => {
      if (i >= count) star.removeSelf();
      else if (!star.parent) this.group_stars.addChild(star);
    });
    this.lineUp();
  }

  private lineUp(): void {
    const { stars, count, space } = this;
    stars.forEach((star, i) => (star.x = i * (STAR + space)));
    this.width = count ? count * (STAR + space) - space : 0;
  }

  /** Lights the first stars. With `grey` the others are grey and see-through instead of dark. */
  showStar(lit: number, grey = false, alpha = 1): void {
    this.stars.forEach((star, i) => {
      const reached = i < lit;
      star.currentState = reached || grey ? 'light' : 'dark';
      star.filters = grey && !reached ? ColorUtil.FILTER_GRAY : null;
      star.alpha = grey && !reached ? alpha : 1;
    });
  }
}
