/*
 * Draws a picture for each part of the fighting set, chosen by the energy it has left, and lets a
 * tap charge a damaged part. Opening the view and the two observed events lead to the same redraw,
 * which reads the slots afresh from thunderModel. A tap asks the player first and looks at the
 * slot again before it sends the purchase. When there is no damaged part with a price, the tap
 * leads to the energy page instead.
 */
import { Module } from '#core/jumps/modules';
import type { ComponentProps, Img, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLE_EFFECT_SET, THUNDER_WORN_CHANGED } from './events.ts';
import { energyStage, THUNDER_PARTS } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';
import type { ThunderSlot } from './ThunderSlot.ts';

declare module '#engine' {
  interface Kinds {
    CrossThunderPosView: KindOf<CrossThunderPosView, ComponentProps>;
  }
}

const DAMAGED = 2;
const DONT_ASK = 32;

/** 0 intact, 1 worn, 2 damaged. */
const stateOf = ({ energy }: ThunderSlot): number => 3 - energyStage(energy);

/** Shows in the battlefield how much energy the parts of the fighting set have left. A tap charges a damaged part. */
export class CrossThunderPosView extends View('CrossThunderPosSkin') {
  override onOpen(): void {
    for (const event of [THUNDER_WORN_CHANGED, BATTLE_EFFECT_SET]) observer.on(event, this.showParts, this);
    this.clk(this.energize, this);
    this.showParts();
  }

  private get slots(): ThunderSlot[] {
    return THUNDER_PARTS.map((part) => thunderModel.slot(thunderModel.battleEffect, part));
  }

  private showParts(): void {
    for (const slot of this.slots) {
      // Without a fighting set each part is drawn in state 0, whatever its slot holds.
      const state = thunderModel.battleEffect ? stateOf(slot) : 0;
      // For example, part 3 in energy stage 2 has state 3 - 2 = 1 and gets ltzbsh_3_1_png.
      this.part<Img>('img', slot.part).source = `ltzbsh_${slot.part}_${state}_png`;
    }
    // Part 4 has a second image that copies the first, so this must follow the loop.
    this.img4_1.source = this.img4.source;
  }

  private async energize(): Promise<void> {
    // Of several damaged parts, the one latest in THUNDER_PARTS is taken.
    const slot = this.slots.findLast((one) => one.row && stateOf(one) === DAMAGED);
    const cost = slot?.energyCost?.[0];
    if (!slot?.row || !cost) return void linkModel.doLinkTo(Module.thunderEnergy);
    const { quality, name } = slot.row;
    const owned = itemModel.getCountById(cost.key);
    const colour = owned >= cost.value ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    const question = fill(lanTxt.k_1849, ColorUtil.COLOR_STR[quality], name, colour, owned, cost.value);
    const isWanted = await ui.ask(question, DONT_ASK);
    // An earlier request may have been answered while the question was open.
    const isStillDamaged = stateOf(thunderModel.slot(slot.type, slot.part)) === DAMAGED;
    // The slot's own type is sent, because another set may have become the fighting one while the
    // question was open.
    if (isWanted && isStillDamaged) purchase(9802).c_9809(slot.part, slot.type);
  }
}
