/*
 * Shows the popup of secret upgrades and the tip of a type's skill. Both views get their types
 * from `typeRows`, so a place in the popup means the same type in each. The popup holds no
 * progress of its own: the model stores the server's answer, posts the count event and then
 * `SECRET_CHANGED`, and the popup redraws from the model.
 */
import { Module } from '#core/jumps/modules';
import type { Img, Label } from '#engine';
import { ColorUtil, fill, lanTxt, markup, MovieClip, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { SECRET_CHANGED, SECRET_COUNT_CHANGED, SecretChange } from './events.ts';
import { godBookModel } from './GodBookModel.ts';
import { godBookSecretModel } from './GodBookSecretModel.ts';
import { type GodBookUpTypeRow } from './tables.ts';

/** The global constant with the number of upgrades per day. */
const DAILY_LIMIT = 114;
const SHOWN_TYPES = 3;
/** Effects play above the popup: the gained points rise over its middle. */
const pos = { x: 290, y: -60 };
const POINTS_EFFECT = { playTp: 2, mcCount: 2, pos };
const SKILL_EFFECT = { playTp: 'us_jh1', pos };

/**
 * The index in this list, 0 to 2, also picks the skin parts of a type, so order and length must
 * fit the skin.
 */
const typeRows = (): GodBookUpTypeRow[] =>
  godBookSecretModel
    .getBookBtnArrType()
    .slice(0, SHOWN_TYPES)
    .map((id) => config.godBookUpType.get(id)!);

/** The popup of secret upgrades: three types with their skills, all attributes, and the items that give points. */
export class GodBookSecretView extends View('GodBookSecretSkin') {
  override onOpen(): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.godBookSecrets] }), this);
    observer.on(SECRET_CHANGED, this.showAll, this);
    observer.on(SECRET_COUNT_CHANGED, this.showCount, this);
    typeRows().forEach(({ skillId }, i) => {
      const icon = this.part<Img>('img_icon', i);
      icon.source = ResNameUtil.getSkilIcon(skillId);
      // Places count from 1 here and the tip subtracts 1 again: the first icon passes 1 and reads
      // index 0.
      icon.clk(() => ui.popup(GodBookSkillTipsView, { params: [i + 1] }), this);
      this.part<Label>('lbl_name', i).text = skillModel.getSkillCfg(skillId)?.name;
    });
    this.showAll();
  }

  /**
   * Opening the popup and a plain refresh from the server name no change, so -1 applies and no
   * effect plays. After an upgrade the model names either points or a new skill, and a new skill
   * takes precedence.
   */
  private showAll(change = -1): void {
    this.list.setDataArr(config.godBookUp.list);
    this.combatView.setCombat(godBookSecretModel.combat);
    this.listProp.setDataArr(godBookSecretModel.allProp);
    this.showCount();
    if (change === SecretChange.points) MovieClip.playViewMc({ contianer: this, ...POINTS_EFFECT });
    if (change === SecretChange.skill) MovieClip.playViewMc({ contianer: this, ...SKILL_EFFECT });
    typeRows().forEach((row, i) => this.showType(row, i));
  }

  /**
   * A missing `need` counts as 1, the same default by which the model grants the skill; the two
   * must agree. With a need of 5, 4 points leave the icon grey and the text orange, while 5 turn
   * the text green.
   */
  private showType({ id, name, need = 1 }: GodBookUpTypeRow, place: number): void {
    const points = godBookSecretModel.getPoints(id);
    const icon = this.part<Img>('img_icon', place);
    const isActive = points >= need;
    const colour = isActive ? ColorUtil.GREEN_S : ColorUtil.ORANGE_S;
    icon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.part<Label>('txt', place).textFlow = fill(lanTxt.godbookType, name, colour, points, need);
  }

  private showCount(): void {
    const { dailyUpCount } = godBookSecretModel;
    const colour = dailyUpCount >= 1 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtLimit.textFlow = fill(lanTxt.k_1714, colour, dailyUpCount, commonNum(DAILY_LIMIT));
    // Passing false keeps this check silent; true would pop up a message at every redraw.
    this.txtHint.text = godBookModel.getBookAllOpen(Module.godBookSecrets, false)
      ? lanTxt.godbookTapItem
      : lanTxt.godbookNeedsAll;
  }
}

/** The tip of a type's skill; `place` is the type's place in the popup, from 1. */
export class GodBookSkillTipsView extends View('GodBookSkillTipsSkin') {
  override onOpen(place: number): void {
    const row = typeRows()[place - 1];
    // A place without a type leaves the tip unfilled.
    if (!row) return;
    const { skillId, name, need = 1 } = row;
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.lblName.text = skillModel.getSkillCfg(skillId)?.name;
    this.lblDesc.textFlow = fill(
      lanTxt.godbookTypeSkill,
      markup(skillModel.getSkillDesc(skillId)),
      name,
      need,
    );
  }
}

// Registration happens when this module loads, so the link depends on something importing it.
linkModel.register(Module.godBookSecrets, { openView: GodBookSecretView, openType: 1 });
