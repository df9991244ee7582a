/*
 * Extends the smaller cell with a badge for a skill that can be raised and a text for one at its
 * top level. Items and the player's level also decide this, so showState runs after red checks of
 * key 14 as well as after data changes.
 */
import type { PartsOf } from '#engine';
import { lanTxt } from '#pub';
import { redMgr, RED_CHECKED } from '#core/red/RedMgr';
import { SkillItemGrid1Render } from './SkillItemGrid1Render.ts';

const CAN_RISE = 14;
const GOLD = 0xffd83b;

export interface SkillItemGridRender extends PartsOf<'SkillItemGridRenderSkin'> {}
/** The same, larger: it also says whether the skill can be learnt or raised. */
export class SkillItemGridRender extends SkillItemGrid1Render {
  protected override nameRoom = 116;

  constructor() {
    super();
    // Must follow super(), which sets the smaller cell's skin.
    this.skinName = 'SkillItemGridRenderSkin';
  }

  override onToStage(): void {
    super.onToStage();
    redMgr.on(RED_CHECKED, (key: number) => key === CAN_RISE && this.showState(), this);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.showState();
  }
  private showState(): void {
    const { id, level, maxLvl } = this.data;
    const { imgState, txtNeedLvl } = this;
    imgState.visible = redMgr.getKeyState(CAN_RISE, id, level + 1);
    imgState.source = level ? 'jn_bq_ksj_png' : 'jn_bq_kjh_png';
    txtNeedLvl.textColor = GOLD;
    txtNeedLvl.text = level === maxLvl ? lanTxt.k_78 : '';
  }
}
