import { fill, lanTxt, MovieClip, StringUtil } from '#pub';
import { showHead } from '#common/tips/item/itemHead';
import { Sections } from '#common/tips/Sections';
import { firstCost } from '#core/items/costs';
import type { GridVo } from '#core/items/GridModel';
import { tipsOfItems } from '#core/items/itemTips';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { bonusOf } from './RingWraithsModel.ts';
import { wraithRow } from './tables.ts';

const FIGURE_SCALE = 0.6;

/** The wraith that an item activates. */
const wraithOf = (itemId: number): number | undefined =>
  config.ringWraith?.getCfgListByProp('level', 1)?.find(({ cost }) => firstCost(cost)?.key === itemId)?.type;

/** A wraith's item, and what the wraith gives at its first level. */
export class RingSkillTipsView extends View('RingSkillTipsSkin') {
  private readonly sections = new Sections(this.boxBg);

  /** Item cells pass a boolean in place of the wraith's type. Then the type follows from the item. */
  override onOpen(vo: GridVo, given?: number | boolean): void {
    const type = typeof given === 'number' ? given : (wraithOf(vo.id) ?? 1);
    const row = wraithRow(0, type, 1);
    const bonus = bonusOf(row);
    showHead(this, vo, { level: StringUtil.substitute(lanTxt.k_81, 1) });
    this.itemView.boxCount.visible = false;
    this.lblType.text = lanTxt.k_1004;
    this.lstProp.setDataArr(PropUtil.getPropVos(row?.prop));
    this.lblBonus.textFlow = fill(lanTxt.k_1781, (bonus ?? 0) / 100);
    this.sections.show(this.lblBonus, bonus !== undefined);
    MovieClip.addDisplayMc(this.grpEff, { url: `role_jzbg${type}`, scale: FIGURE_SCALE }, true);
    this.height = this.boxDesc.y + this.boxDesc.height;
  }
}

tipsOfItems.add('wraith', ({ id }) => (wraithOf(id) ? 'RingSkillTipsView' : undefined));
