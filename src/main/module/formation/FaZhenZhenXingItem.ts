import { MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { DemoStage } from '#scene/demo/DemoStage';
import { type EffectRange, faZhenModel } from './FaZhenModel.ts';

const CENTRE = { x: 0, y: 0 };
/** The scale of a formation's first effect, and what each later effect adds to it. */
const SCALE = { first: 1.5, more: 0.3 };

/** A formation on the ground, with the places of the hero and his goddesses. */
export class FaZhenZhenXingItem extends View('FaZhenZhenXingItemSkin') {
  faZhenId = 0;
  effList: readonly EffectRange[] = [];
  /** The index of the shown effect. */
  effInfoIndex = 0;
  /** The index of the effect that the formation's present stage has. */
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

  /** Shows the effect of the present stage. For the same formation and stage, an effect that is previewed stays. */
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
