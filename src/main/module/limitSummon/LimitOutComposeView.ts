/*
 * Lists the team bonuses under a row with the chosen goddesses. Both parts read limitGodslModel,
 * once when the view opens, and each bonus row compares its own type with the one the model works
 * out for the team.
 */
import { ColorUtil, markup } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { commonNum, tableOf } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import { BONUSES, TEAM } from './tables.ts';

export class LimitOutComposeRender extends Row('LimitOutComposeRenderSkin')<(typeof BONUSES)[number]> {
  protected override dataChanged(): void {
    const { id, type } = this.data;
    // The bonus holds the id of a common setting, and the skill id is that setting's value.
    const skillId = commonNum(id);
    const icon = tableOf('passiveskill')?.getCfgByProp('skillId', skillId)?.['icon'] as string | undefined;
    const isActive = limitGodslModel.getGodOutComposeType() === type;
    this.imgIcon.source = icon ? `${icon}_png` : null;
    this.imgIcon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.lblDes.textFlow = markup(skillFacts.text(skillId));
    this.imgActive.visible = isActive;
  }
}

/** The trial's team and all team bonuses. The active bonus is highlighted. */
export class LimitOutComposeView extends View('LimitOutComposeSkin') {
  override onOpen(): void {
    // Pads the team to TEAM entries so that empty places are drawn too. With one goddess chosen,
    // entry 0 is her and the others are undefined.
    this.listTop.setDataArr(Array.from({ length: TEAM }, (_, i) => limitGodslModel.fightGodInfo[i]));
    this.listBonus.setDataArr(BONUSES);
  }
}
