import { Tween } from '#engine';
import { View } from '#core/views/View';
import { BOSS_BAR, slideFill } from './BossBar.ts';

export const USUAL_LAYERS = 5;
const COLOURS = 5;

/** Layers are counted from the last one to be lost. */
const pictureOf = (layer: number): string => `sjboss_bar_${((layer - 1) % COLOURS) + 1}_png`;

/** A boss's life, cut into equal layers of different colours. */
export class MoreHpBarView extends View('MoreHpBarSkin') {
  hpbarnum = USUAL_LAYERS;
  totalHp = 0;
  private layer = 0;

  override onCreate(): void {
    this.barGrp.mask = { x: 0, y: 0, ...BOSS_BAR };
  }
  override destroy(): void {
    Tween.removeTweens(this.middleBar);
  }

  initHP(hp: number): void {
    this.setHp(hp, true);
  }

  setHp(hp: number, atOnce = false): void {
    const { nowBar, middleBar, nextBar, totalHp, hpbarnum } = this;
    const life = totalHp > 0 ? Math.max(0, Math.min(hp, totalHp)) : 0;
    const layers = life && (life * hpbarnum) / totalHp;
    const layer = Math.max(1, Math.ceil(layers));
    // In a new layer the lagging fill begins full. When life is gained there is no loss to show.
    if (layer < this.layer) middleBar.x = 0;
    const isGain = layer > this.layer;
    this.layer = layer;
    nowBar.source = middleBar.source = pictureOf(layer);
    nextBar.visible = layer > 1;
    if (layer > 1) nextBar.source = pictureOf(layer - 1);
    slideFill(nowBar, middleBar, layers - (layer - 1), atOnce || isGain);
    // Rounded up, so that only a dead boss shows 0%.
    this.txtPercent.text = `${life && Math.ceil((life * 100) / totalHp)}%`;
    this.txtCount.text = life ? `x${layer}` : '';
  }
}
