/*
 * Shows a worn piece beside its next star, with the attributes, the cost and a button to pay. The
 * view keeps just the set and the part and reads the slot again for each redraw. Paying changes
 * nothing here directly: the page is redrawn when the model reports the changed slot.
 */
import { lanTxt, observer, purchase } from '#pub';
import { THUNDER_CHANGED } from '#common/events';
import { ITEMS_CHANGED } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { THUNDER_LOADED, THUNDER_WORN_CHANGED } from './events.ts';
import { setSkillText } from './setTexts.ts';
import { thunderModel } from './ThunderModel.ts';
import { cellOf, type ThunderSlot } from './ThunderSlot.ts';

const HEIGHT = { rising: 650, top: 580 };
const COST_WIDTH = 85;

/** The next star of a worn piece. */
export class ThunderUpStarView extends View('ThunderUpStarSkin') {
  private type = 1;
  private pos = 1;

  override onOpen(type = 1, part = 1): void {
    this.type = type;
    this.pos = part;
    for (const event of [THUNDER_LOADED, THUNDER_WORN_CHANGED]) observer.on(event, this.showStar, this);
    // Changes in the bag affect whether the cost can be paid, not the star, so the button's glow
    // is enough.
    for (const event of [THUNDER_CHANGED, ITEMS_CHANGED]) observer.on(event, this.showGlow, this);
    this.btnKeyWear.clk(this.raise, this);
    this.showStar();
  }

  /**
   * Looked up each time because the model puts a new `ThunderSlot` in place with each message; a
   * stored one would go stale.
   */
  private get slot(): ThunderSlot {
    return thunderModel.slot(this.type, this.pos);
  }

  private showStar(): void {
    const { lstProps, lblDesc } = this;
    const { row, star, starCost } = this.slot;
    this.height = starCost ? HEIGHT.rising : HEIGHT.top;
    this.boxNext.visible = !!starCost;
    // `starCost` is missing for an empty slot too, so `row` is needed to recognise the highest
    // star.
    this.maxView.visible = !!row && !starCost;
    this.curEquip.setGridInfo(row && cellOf(row.id, star));
    this.nextEquip.setGridInfo(row && cellOf(row.id, starCost ? star + 1 : star));
    const inputs = [{ THUNDER_STAR: star }, { THUNDER_STAR: star + 1 }] as const;
    lstProps.setDataArr(PropUtil.getPropVos(row?.prop, starCost && row?.prop, {}, ...inputs));
    lblDesc.textFlow = setSkillText(this.type, lanTxt.k_1826, 1);
    // Needs the list and the text filled first, since their heights set the positions below them.
    lblDesc.y = lstProps.y + lstProps.height + 10;
    this.boxInfo.height = lblDesc.y + lblDesc.height + 15;
    const lines = [this.cost0, this.cost1];
    lines.forEach((line, i) => {
      line.visible = !!starCost?.[i];
      line.setData(starCost?.[i]);
      line.imgCost.visible = false;
    });
    // Two costs give 170, one gives 85, none gives 0.
    this.boxCost.width = COST_WIDTH * Math.min(lines.length, starCost?.length ?? 0);
    this.showGlow();
  }
  private showGlow(): void {
    this.btnKeyWear.showEffect = thunderModel.checkUpStar(this.type, this.pos);
  }

  private raise(): void {
    const { starCost } = this.slot;
    if (starCost && ComUtil.checkItemIsEnough(starCost)) purchase(9802).c_9808(this.pos, this.type);
  }
}
