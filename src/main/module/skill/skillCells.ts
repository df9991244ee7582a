import type { Container, PartsOf } from '#engine';
import { lanTxt, MovieClip, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { redMgr } from '#core/red/RedMgr';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { SKILL_SELECTED } from '#common/events';
import { fitText } from '#common/controls/texts/fitText';
import { SKILLS_POINTED } from './events.ts';
import { skillModel, SkillRed } from './SkillModel.ts';
import type { HeroSkill } from './tables.ts';

/** Kinds of the skill tip. */
const Tip = { own: 0, awakening: 11 } as const;
const GOLD = 0xffd83b;

/** A skill's icon and name. A tap tells what it does. */
export class SkillItemGridBase extends Row('SkillItemGridRender1Skin')<HeroSkill> {
  protected nameRoom = 88;

  override onToStage(): void {
    this.clk(this.onGrid, this);
  }
  protected onGrid(): void {
    ui.popup('RoleSkillTipsView', { params: [this.data.id, Tip.own, false] });
  }

  protected override dataChanged(): void {
    this.show(ResNameUtil.getSkilIcon(this.data.id), skillModel.getSkillCfg(this.data.id)?.name);
  }
  protected show(icon: string, name = ''): void {
    this.imgIcon.source = icon;
    fitText(this.txtName, name, this.nameRoom, [18, 16, 14]);
  }
}

/** The same for a skill that the player can choose and raise; dark while it isn't learnt. */
export class SkillItemGrid1Render extends SkillItemGridBase {
  protected dot = { top: -4, right: -4 };

  override onToStage(): void {
    super.onToStage();
    observer.on(SKILL_SELECTED, this.onSelect, this);
    observer.on(SKILLS_POINTED, this.onPlayMc, this);
    if (!this.data) return;
    // While the cell was away, another skill may have been selected.
    this.onSelect(skillModel.selectId);
    this.bindRed();
  }
  protected override onGrid(): void {
    const { id } = this.data;
    ui.popup('RoleSkillTipsView', { params: [id, Tip.own, true] });
    skillModel.setSelectId(id);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.imgMk.visible = !this.data.level;
    this.onSelect(skillModel.selectId);
    this.bindRed();
  }
  private bindRed(): void {
    const { id, level } = this.data;
    this.bindRedCtrl(SkillRed.canRise, { ctrl: this, pos: this.dot }, id, level + 1);
  }
  private onSelect(id: number): void {
    this.imgSelected.visible = id === this.data.id;
  }

  private onPlayMc(ids: readonly number[]): void {
    if (ids.includes(this.data.id)) this.highlight();
  }
  protected highlight(): void {
    flash(this, 35, 32, 0.8);
  }
}

export interface SkillItemGrid2Render extends PartsOf<'SkillItemGridRenderSkin'> {}
/** A larger cell for a skill. */
export class SkillItemGrid2Render extends SkillItemGrid1Render {
  protected override nameRoom = 108;
  protected override dot = { top: 0, right: 10 };

  constructor() {
    super();
    this.skinName = 'SkillItemGridRenderSkin';
  }
  protected override highlight(): void {
    flash(this.iconGrp, 42, 41, 1);
  }
}

/** A base skill: also its level, whether it can rise, and the awakening skill that has taken its place. */
export class SkillItemGridRender extends SkillItemGrid2Render {
  protected override onGrid(): void {
    const other = skillModel.getBaseReplace(this.data.id);
    if (other) ui.popup('RoleSkillTipsView', { params: [other.id, Tip.awakening, false] });
    else super.onGrid();
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { id, level, maxLvl } = this.data;
    const { imgState, txtNeedLvl } = this;
    const other = skillModel.getBaseReplace(id);
    if (other) {
      const row = skillModel.getSkillCfg(other.id, other.level);
      this.show(ResNameUtil.getSkilIcon(row?.icon ?? other.id), row?.name);
    }
    this.lvlGrp.visible = level > 0;
    this.txtLvl.text = level;
    txtNeedLvl.textColor = GOLD;
    txtNeedLvl.text = level === maxLvl ? lanTxt.k_78 : '';
    imgState.visible = !!other || redMgr.getKeyState(SkillRed.canRise, id, level + 1);
    imgState.source = other ? 'bq_jx_png' : level ? 'jn_bq_ksj_png' : 'jn_bq_kjh_png';
  }
}

function flash(on: Container, x: number, y: number, scale: number): void {
  MovieClip.addDisplayMc(on, { url: 'us_skill_dk', loopCnt: 2, pos: { x, y }, scale }, true);
}
