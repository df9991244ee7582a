import type { Container, PartsOf } from '#engine';
import { lanTxt, MovieClip, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { redMgr } from '#core/red/RedMgr';
import type { BaseRender } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { SKILL_SELECTED } from '#common/events';
import { fitText } from '#common/controls/texts/fitText';
import { SKILLS_POINTED } from './events.ts';
import { skillModel, SkillRed } from './SkillModel.ts';
import type { HeroSkill } from './tables.ts';

/** Kinds of the skill tip. */
const Tip = { own: 0, awakening: 11 } as const;
const GOLD = 0xffd83b;

// ---- what cells of different layouts have in common ----

type Cell = Container &
  Pick<BaseRender<HeroSkill>, 'data' | 'bindRedCtrl'> &
  Pick<PartsOf<'SkillItemGridRender1Skin'>, 'imgIcon' | 'txtName' | 'imgMk' | 'imgSelected'>;

/** Positions of a cell's parts, which depend on the size of the cell. */
interface CellSize {
  readonly nameWidth: number;
  readonly redDot: { readonly top: number; readonly right: number };
  /** The middle of the light that runs around the icon. */
  readonly light: { readonly x: number; readonly y: number; readonly scale: number };
}
const SMALL: CellSize = {
  nameWidth: 88,
  redDot: { top: -4, right: -4 },
  light: { x: 35, y: 32, scale: 0.8 },
};
const LARGE: CellSize = { nameWidth: 108, redDot: { top: 0, right: 10 }, light: { x: 42, y: 41, scale: 1 } };

function showFace(cell: Cell, { nameWidth }: CellSize, icon: string, name = ''): void {
  cell.imgIcon.source = icon;
  fitText(cell.txtName, name, nameWidth, [18, 16, 14]);
}
function showSkill(cell: Cell, size: CellSize): void {
  const { id } = cell.data;
  showFace(cell, size, ResNameUtil.getSkilIcon(id), skillModel.getSkillCfg(id)?.name);
}

/**
 * For the `onToStage` of a cell whose skill can be selected. The light runs in `lightBox` when the screen points at the
 * skill.
 */
function followSelection(cell: Cell, size: CellSize, lightBox: Container): void {
  const { x, y, scale } = size.light;
  const light = { url: 'us_skill_dk', loopCnt: 2, pos: { x, y }, scale };
  observer.on(SKILL_SELECTED, () => showSelection(cell), cell);
  observer.on(
    SKILLS_POINTED,
    (ids: readonly number[]) => ids.includes(cell.data.id) && MovieClip.addDisplayMc(lightBox, light, true),
    cell,
  );
  // While the cell was away, another skill may have been selected.
  if (cell.data) showState(cell, size);
}
/** Shades a skill that isn't learnt, frames the selected one, and puts a red dot on one that can be raised. */
function showState(cell: Cell, { redDot }: CellSize): void {
  const { id, level } = cell.data;
  cell.imgMk.visible = !level;
  showSelection(cell);
  cell.bindRedCtrl(SkillRed.canRise, { ctrl: cell, pos: redDot }, id, level + 1);
}
function showSelection(cell: Cell): void {
  cell.imgSelected.visible = cell.data.id === skillModel.selectId;
}

/** Selects the skill and opens its tip, where it can be raised. */
function select({ id }: HeroSkill): void {
  openNamed('RoleSkillTipsView', { params: [id, Tip.own, true] });
  skillModel.setSelectId(id);
}

// ---- the cells ----

/** A skill that can only be looked at. */
export class SkillItemGridBase extends Row('SkillItemGridRender1Skin')<HeroSkill> {
  override onToStage(): void {
    this.clk(() => openNamed('RoleSkillTipsView', { params: [this.data.id, Tip.own, false] }), this);
  }
  protected override dataChanged(): void {
    showSkill(this, SMALL);
  }
}

/** A skill that can be selected and raised. */
export class SkillItemGrid1Render extends Row('SkillItemGridRender1Skin')<HeroSkill> {
  override onToStage(): void {
    this.clk(() => select(this.data), this);
    followSelection(this, SMALL, this);
  }
  protected override dataChanged(): void {
    showSkill(this, SMALL);
    showState(this, SMALL);
  }
}

/** A larger cell for a skill that can be selected and raised. */
export class SkillItemGrid2Render extends Row('SkillItemGridRenderSkin')<HeroSkill> {
  override onToStage(): void {
    this.clk(() => select(this.data), this);
    followSelection(this, LARGE, this.iconGrp);
  }
  protected override dataChanged(): void {
    showSkill(this, LARGE);
    showState(this, LARGE);
  }
}

/** A base skill, with its level and whether it can rise. An awakening skill may have taken its place. */
export class SkillItemGridRender extends Row('SkillItemGridRenderSkin')<HeroSkill> {
  override onToStage(): void {
    this.clk(this.openTip, this);
    followSelection(this, LARGE, this.iconGrp);
  }
  private openTip(): void {
    const replacement = skillModel.getBaseReplace(this.data.id);
    if (replacement) openNamed('RoleSkillTipsView', { params: [replacement.id, Tip.awakening, false] });
    else select(this.data);
  }

  protected override dataChanged(): void {
    const { id, level, maxLvl } = this.data;
    const { imgState, txtNeedLvl } = this;
    const replacement = skillModel.getBaseReplace(id);
    if (replacement) {
      const row = skillModel.getSkillCfg(replacement.id, replacement.level);
      showFace(this, LARGE, ResNameUtil.getSkilIcon(row?.icon ?? replacement.id), row?.name);
    } else showSkill(this, LARGE);
    showState(this, LARGE);
    this.lvlGrp.visible = level > 0;
    this.txtLvl.text = level;
    txtNeedLvl.textColor = GOLD;
    txtNeedLvl.text = level === maxLvl ? lanTxt.k_78 : '';
    imgState.visible = !!replacement || redMgr.getKeyState(SkillRed.canRise, id, level + 1);
    imgState.source = replacement ? 'bq_jx_png' : level ? 'jn_bq_ksj_png' : 'jn_bq_kjh_png';
  }
}
