/*
 * Draws the main facts of a goddess from her table row and the player's record of her, with a tip
 * about her role. The talent skill is looked up once and handed on to the tip, so both show the
 * same icon. Taps are heard on the whole stage, because a tap anywhere may have to close the tip.
 */
import { type ComponentProps, Ev, type KindOf, type TouchEvent } from '#engine';
import { lanTxt, markup, StringUtil } from '#pub';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { goddessModel } from './GoddessModel.ts';
import type { GoddessRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodDessInfoCompView: KindOf<GodDessInfoCompView, ComponentProps>;
    GodDessAssitTipView: KindOf<GodDessAssitTipView, ComponentProps>;
  }
}

/** The tip that explains the role of a goddess in fights: attacker, guardian or supporter. */
export class GodDessAssitTipView extends View('GodDessAssitTipSkin') {
  override anima = 0;

  setData(row: GoddessRow, talent: SkillRow | undefined): void {
    this.img_typeTips.source = ResNameUtil.getSkilIcon(talent?.icon ?? '');
    this.lbl_typeTipsName.text = StringUtil.substitute(lanTxt.k_877, goddessModel.getGoddessTypeName(row));
    this.lbl_typeTipsContent.textFlow = markup(skillFacts.text(row.talentSkill));
  }
}

/** Name, quality, role, level and stars of a goddess. A tap on the role explains it. */
export class GodDessInfoCompView extends View('GodDessInfoCompSkin') {
  override anima = 0;

  override onOpen(): void {
    this.boxTypeView.visible = false;
    this.stage?.on(Ev.TAP, this.tapped, this);
  }
  override destroy(): void {
    this.stage?.off(Ev.TAP, this.tapped, this);
  }
  private tapped({ target }: TouchEvent): void {
    // A tap on the role's icon toggles the tip; a tap elsewhere, even on the tip itself, closes
    // it.
    this.boxTypeView.visible = target === this.img_type && !this.boxTypeView.visible;
  }

  setData(row: GoddessRow): void {
    const record = goddessModel.getGoddessByID(row.id);
    const talent = skillFacts.row(row.talentSkill);
    this.img_name.source = `ns_gs_name_h_${row.id}_png`;
    this.img_quality.source = `ns_bq_${row.quality}_png`;
    this.img_type.source = talent ? ResNameUtil.getSkilIcon(talent.icon ?? '') : null;
    // `tapped` compares the target with this icon, so the icon itself has to receive touches.
    this.img_type.touchEnabled = true;
    // Without a record, or at level 0, a fixed text replaces the level.
    this.lbl_level.text = record?.level ? record.level + lanTxt.k_698 : lanTxt.k_58;
    this.lbl_star.text = record?.star ?? 0;
    this.boxTypeView.setData(row, talent);
  }
}
