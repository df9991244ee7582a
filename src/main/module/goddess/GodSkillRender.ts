/*
 * Draws two kinds of cells with one skin: an entry with `pos` is a jewelry slot, anything else is
 * a skill. `dataChanged` switches the two groups and hands over to the matching method. Both
 * methods end up in `qualityAni`, so a cell that changes its kind also updates the light around
 * it.
 */
import { ColorUtil, lanTxt, MovieClip, StringUtil } from '#pub';
import { drawGodSkill } from '#common/goddess/godSkillCell';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { type GodSkillInfo, goddessUpModel, SkillGrowth } from './GoddessUpModel.ts';

export interface JewelrySlot {
  readonly godId: number;
  /** The slot of the jewelry, 1 to 4. */
  readonly pos: number;
}

/** The light around jewelry, from this quality on. */
const GLEAM = { from: 3, pos: { x: 44, y: 43 }, scale: 0.9 };

/** A cell of the strip in the goddess panel: a skill with its level or with what opens it, or a slot for jewelry. */
export class GodSkillRender extends Row('GodSkillRenderSkin')<GodSkillInfo | JewelrySlot> {
  protected override dataChanged(): void {
    const { data } = this;
    const isSlot = 'pos' in data;
    this.boxEquip.visible = isSlot;
    this.grpSkill.visible = !isSlot;
    if (isSlot) this.showJewelry(data);
    else this.showSkill(data);
  }

  private showSkill(info: GodSkillInfo): void {
    const { godId, skillId, level, type, isGodActive, isSkillOpen, isShowLvl } = info;
    // Quality 0 lies below `GLEAM.from`, so the light of jewelry shown earlier in this cell is not
    // requested for a skill.
    this.qualityAni(0);
    // This can hide the group again that `dataChanged` has just shown, when `drawGodSkill` returns
    // nothing to show.
    this.grpSkill.visible = !!drawGodSkill(this, info);
    const from = goddessUpModel.getGodSkillAct(godId, skillId);
    this.lblStates.visible = isGodActive && !isSkillOpen;
    this.lblStates.text = StringUtil.substitute(
      (type === SkillGrowth.level ? lanTxt.k_81 : lanTxt.k_315) + lanTxt.k_167,
      from,
    );
    this.grpTip.visible = !!isShowLvl;
    // The tip shows a step between levels: with `level` 5 it reads 4, then 5, each followed by
    // `k_698`.
    this.lbl_cur.text = level - 1 + lanTxt.k_698;
    this.lbl_nxt.text = level + lanTxt.k_698;
  }

  private showJewelry({ godId, pos }: JewelrySlot): void {
    const piece = goddessAsks.jewelryAt(godId, pos);
    // An empty slot falls back to these defaults, so the lines below need no separate branch: no
    // name, no stars and no light.
    const { quality = 0, star = 0, name = '' } = piece ?? {};
    this.boxAbyss.visible = !!piece;
    this.imgBg.source = piece ? ResNameUtil.getItemColorById(quality) : `ns_shoushi_${pos}_png`;
    this.imgEquip.source = piece ? ResNameUtil.getItemIconByIcon(piece.icon) : null;
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.starDi.visible = star > 0;
    // Only the length matters to the row of stars: `star` 3 gives the entries 0, 1 and 2.
    this.lstAbyssStar.setDataArr(Array.from({ length: star }, (_, i) => i));
    this.imgRed.visible = !!goddessModel.getGoddessByID(godId) && goddessAsks.jewelryRed(godId, pos);
    this.qualityAni(quality);
  }

  private qualityAni(quality: number): void {
    const { from, pos, scale } = GLEAM;
    // The condition is passed on rather than checked first, so the call is also made for quality
    // 2, with `false`; quality 3 is the first to pass `true`.
    MovieClip.addDisplayMc(this.group_equip, { url: `us_item_dk${quality}`, pos, scale }, quality >= from);
  }
}
