/*
 * Lets the player pick one part of a relic and activate or raise it. `onOpen` stores the relic,
 * registers the handlers once and ends in `select`, which sets the chosen part and draws. `draw`
 * refreshes the row of parts and the shared skill, then `showPart` fills in the details of the
 * chosen one. A click on the button only sends the request; the view redraws when the model posts
 * its events.
 */
import { Module } from '#core/jumps/modules';
import type { ComponentProps, KindOf } from '#engine';
import { fill, lanTxt, markup, MovieClip, observer, purchase } from '#pub';
import { showRisen } from '#common/attributes/showRisen';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { View } from '#core/views/View';
import { RELIC_PART_CHANGED, RELICS_LOADED } from './events.ts';
import { RelicRed } from './RelicChecks.ts';
import { describeSkillOf } from './RelicItemSkillView.ts';
import { PowerKind, relicModel, TopKind } from './RelicModel.ts';
import { partCellsOf, showParts } from './RelicPartItemView.ts';
import { partIdsOf, partRow, type RelicPartRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    RelickPartPointView: KindOf<RelickPartPointView, ComponentProps>;
  }
}

/** The levels between two breakthroughs. */
const POINTS = 9;

export class RelickPartPointView extends View('RelickPartPointSkin') {}

/**
 * Chooses the button's label in order of precedence: not activated yet, no further level, a next
 * level whose row has `break` set to 1, and else an ordinary level.
 */
function actionOf(level: number, next?: RelicPartRow): string {
  if (!level) return lanTxt.k_167;
  if (!next) return lanTxt.k_78;
  return next.break === 1 ? lanTxt.k_28 : lanTxt.k_23;
}

/** The parts of a normal relic; one of them is activated or raised. */
export class RelicPartLvlUpView extends View('RelicPartLvlUpSkin') {
  private relicId = 0;
  private partId = 0;

  override onOpen({ id, partId }: { id: number; partId: number }): void {
    this.relicId = id;
    observer.on(RELIC_PART_CHANGED, this.raised, this);
    observer.on(RELICS_LOADED, () => this.draw(false), this);
    // Reads `this.partId` at the time of the click, so this one handler serves whichever part is
    // selected by then.
    this.btnActive.clk(() => purchase(2107).c_2106(id, this.partId), this);
    this.btnShop.label = lanTxt.k_2242;
    this.btnShop.clk(() => linkModel.doLinkTo(Module.relicShop), this);
    this.skill.clk(() => describeSkillOf(id), this);
    partCellsOf(this).forEach((cell, i) => cell.clk(() => this.select(partIdsOf(id)[i]!), this));
    this.select(partId);
  }

  private select(partId: number): void {
    this.partId = partId;
    // The button's red mark follows the selected part, so it has to be bound again with each
    // selection.
    this.bindRedCtrl(RelicRed.part, { ctrl: this.btnActive, eff: true }, this.relicId, partId);
    this.draw(false);
  }
  /**
   * `step` is the `type` of message 2107, which picks the animation. The model stores the new
   * level before it posts, so this draw already shows it.
   */
  private raised(step: number): void {
    this.draw(true);
    const pos = { x: this.width / 2, y: this.height / 2 };
    MovieClip.playViewMc({ contianer: this, playTp: step ? 'us_sj1' : 'us_jh1', pos });
  }

  private draw(animate: boolean): void {
    const { relicId } = this;
    this.combatView.setCombat(relicModel.getFightNum(relicId, PowerKind.parts));
    this.skill.setRelicSkillEquip(relicId, true);
    for (const { cell, partId } of showParts(this, relicId, true, true)) {
      // Has to follow `showParts`, as drawing a cell clears its selection.
      cell.imgSelect.visible = partId === this.partId;
      this.bindRedCtrl(RelicRed.part, cell, relicId, partId);
    }
    this.showPart(animate);
  }

  private showPart(animate: boolean): void {
    const { relicId, partId } = this;
    const level = relicModel.partLevel(relicId, partId);
    const [now, next] = [partRow(partId, level), partRow(partId, level + 1)];
    const part = gridModel.getGridVo(partId);
    this.txtName.text = part?.cfg.name ?? '';
    this.txtLvl.textFlow = level ? fill(lanTxt.k_81, level) : markup(lanTxt.k_58);
    this.item.setRelicEquipInfo(relicId, part);
    this.imgLock.visible = !level;
    this.partGrp.visible = level > 0;
    for (let i = 0; i < POINTS; i++) {
      // The points start again every ten levels: level 13 lights three, level 19 all nine, and
      // level 20 none.
      this.part<RelickPartPointView>('part', i).currentState = i < level % (POINTS + 1) ? 'light' : 'dark';
    }
    // A part that isn't activated shows only what its first level gives, with no current values
    // beside it.
    const rows = level ? PropUtil.getPropVos(now?.prop, next?.prop) : PropUtil.getPropVos(next?.prop);
    showRisen(this.lstProps, rows, animate);
    this.txt_Max.textFlow = fill(lanTxt.k_1622, relicModel.getMaxLvl(TopKind.part, partId));
    // Hidden before activation and at the top level, where there is no next row.
    this.txt_Max.visible = this.imgMax.visible = level > 0 && !!next;
    this.costItem.visible = !!next;
    this.costItem.setData(next?.cost);
    this.btnActive.label = actionOf(level, next);
  }
}
