import { lanTxt, markup } from '#pub';
import { tipsOfItems } from '#core/items/itemTips';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { showFigure } from './pieces.ts';

const HEIGHT = 522;
/** A description from this height on makes the tip longer. */
const LONG_TEXT = 50;
const EDGE = 15;
/** The figure hovers above its place, and so in the middle of its group. */
const FOOT = { x: 100, y: 215 };

const relicOf = (itemId: number) => config.relic?.getCfgByProp('itemId', itemId);

/** The item that stands for a relic: its figure and its skill. */
export class RelicItemTipsView extends View('RelicItemTipsSkin') {
  override onOpen(item: { readonly id: number }): void {
    const { lblCurDesc } = this;
    const row = relicOf(item.id);
    if (!row) return this.close();
    const { skillId, level } = this.skill.setRelicSkillEquip(row.id, false, true);
    const shown = level || 1;
    this.imgDes.source = `${row.image}_png`;
    this.imgName.source = `sw_tips_name0${row.id}_png`;
    this.lblName.text = skillModel.getSkillCfg(skillId, shown)?.name ?? '';
    this.txtLvl.text = `${shown}${lanTxt.k_698}`;
    lblCurDesc.textFlow = markup(skillModel.getSkillDesc(skillId, shown));
    showFigure(this.grpEff, row.id, FOOT);
    this.height = lblCurDesc.height < LONG_TEXT ? HEIGHT : lblCurDesc.y + lblCurDesc.height + EDGE;
  }
}

tipsOfItems.add('relic', ({ id }) => (relicOf(id) ? 'RelicItemTipsView' : undefined));
