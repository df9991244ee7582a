import { MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { DemoStage } from '#scene/demo/DemoStage';
import { type EffectRange, faZhenModel } from './FaZhenModel.ts';

const CENTRE = { x: 0, y: 0 };
/** Later effects spread further. */
const SCALE = { first: 1.5, more: 0.3 };

/** A formation on the ground, with the places of the hero and his goddesses. */
export class FaZhenZhenXingItem extends View('FaZhenZhenXingItemSkin') {
  faZhenId = 0;
  effList: readonly EffectRange[] = [];
  /** The effect that is previewed. */
  effInfoIndex = 0;
  /** That of its present stage. */
  private ownIndex = 0;
  private readonly demo = new DemoStage(this.group_role0);

  override onOpen(): void {
    this.demo.clear();
    this.demo.addHero(CENTRE);
    this.showEffect();
  }
  override destroy(): void {
    this.demo.clear();
    this.faZhenId = 0;
  }

  /** Begins with the effect of its present stage, and stays with the previewed one until that changes; 0 shows none. */
  show(id: number): void {
    const index = faZhenModel.getFaZhenEffect(config.formation.get(id))?.index ?? 0;
    if (id !== this.faZhenId || index !== this.ownIndex) this.effInfoIndex = index;
    this.faZhenId = id;
    this.ownIndex = index;
    this.effList = faZhenModel.getFaZhenEffectInfoList(id) ?? [];
    this.showEffect();
  }
  step(by: number): void {
    if (!this.effList[this.effInfoIndex + by]) return;
    this.effInfoIndex += by;
    this.showEffect();
  }

  private showEffect(): void {
    const range = this.effList[this.effInfoIndex];
    const scale = SCALE.first + SCALE.more * this.effInfoIndex;
    this.img_none.visible = !range;
    MovieClip.addDisplayMc(this.group_eff, range && { url: range.eff, pos: CENTRE, scale }, true);
  }
}
