/*
 * Draws the page on which grace pieces are selected, activated and raised. Taps on a cell go
 * straight to `select`, while the model's events come in through `changed` or `showAll`, which
 * redraw the cells and then end in `select` as well. The chosen part is kept in `pos`, and the
 * button acts on that part. `raise` only sends a request and changes nothing shown about the
 * piece: the new level appears when `GRACE_CHANGED` comes back.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { lanTxt, markup, MovieClip, observer, purchase, request } from '#pub';
import type { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { showRisen } from '#common/attributes/showRisen';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { TweenUtil } from '#core/effect/TweenUtil';
import { EquipPosList } from '#core/items/EquipModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { GRACE_CHANGED, GRACE_LOADED } from './events.ts';
import { costOf, GRACE_RED, isAtCap, levelOf, propsAt, seModel } from './ShengEnModel.ts';

const SKILL = 2998;
/** The kind of tip that only describes a skill. */
const PLAIN_TIP = -1;
const RAISE_EFFECT = 2;
const FLOAT = { y: 320, height: 10 };
const [FROM_LEFT, FROM_RIGHT] = [1, 2];
const EDGE = 20;
const FIGURE = { x: 0, y: 55 };

/** The eight pieces around the one that is chosen. */
export class ShengEnView extends View('ShengEnSkin') {
  private pos = 1;
  /** Blocks the button for a moment after another piece was selected without the player's doing. */
  private readonly next = new Surprise(BRIEF);

  override onCreate(): void {
    const row = config.passiveskill.getCfgByProp('skillId', SKILL);
    this.imgSkill.source = ResNameUtil.getSkilIcon(row?.icon ?? SKILL);
    this.lblSkillName.text = row?.name ?? '';
    this.lblSkillDes.textFlow = markup(skillModel.getSkillDesc(SKILL, row?.skillLevel));
  }

  /**
   * Opens at the first part and then lets `changed(0)` move on to a piece that can be raised. The
   * type 0 keeps the attributes from being animated, and the omitted part falls back to the
   * present one, so the search isn't skipped.
   */
  override onOpen(): void {
    const { cells, boxIcon } = this;
    this.pos = 1;
    observer.on(GRACE_CHANGED, this.changed, this);
    // A full list redraws the page but keeps the selected piece, as no search for a raisable one
    // runs here.
    observer.on(GRACE_LOADED, () => this.showAll(this.pos), this);
    this.btnUp.clk(this.raise, this);
    this.imgSkill.clk(() => ui.popup(RoleSkillTipsView, { params: [SKILL, PLAIN_TIP] }), this);
    EquipPosList.forEach((pos, i) => {
      cells[i]!.clk(() => this.select(pos), this);
      this.bindRedCtrl(GRACE_RED, cells[i]!, pos);
    });
    // An older loop on the same icon would go on beside the new one and both would set `y`.
    Tween.removeTweens(boxIcon);
    boxIcon.y = FLOAT.y;
    // The icon moves from 320 down to 330, up to 310 and back to 320. The middle leg is twice as
    // long in distance and time, so the speed stays even, and ending at the start lets the loop
    // repeat without a jump.
    Tween.get(boxIcon, { loop: true })
      .to({ y: FLOAT.y + FLOAT.height }, 500)
      .to({ y: FLOAT.y - FLOAT.height }, 1000)
      .to({ y: FLOAT.y }, 500);
    TweenUtil.ins.playEquipEffect(cells.slice(0, 4), FROM_LEFT, EDGE);
    TweenUtil.ins.playEquipEffect(cells.slice(4), FROM_RIGHT, EDGE);
    this.changed(0);
  }
  override destroy(): void {
    Tween.removeTweens(this.boxIcon);
  }

  /**
   * The cell at index i belongs to `EquipPosList[i]`, while its skin part has the number i + 1.
   * Code that goes from a cell to its piece has to use the list.
   */
  private get cells(): RoleEquipItemView[] {
    return EquipPosList.map((_, i) => this.part<RoleEquipItemView>('equip', i + 1));
  }

  /** Selects the next piece that can be raised, unless the player has selected another one meanwhile. */
  private changed(type: number, changedPos = this.pos): void {
    // The present piece comes first, so it stays selected as long as it can be raised again. News
    // about another piece gives no choices at all, and the selection stays where it is.
    const choices = changedPos === this.pos ? [this.pos, ...EquipPosList] : [];
    const next = choices.find((pos) => seModel.updateShengEnsRed(pos)) ?? this.pos;
    // This comparison has to come before `showAll`, because `select` overwrites `pos`.
    if (next !== this.pos) this.next.happens();
    this.showAll(next, type > 0);
  }
  private showAll(pos: number, animate = false): void {
    this.cells.forEach((cell, i) => {
      const piece = seModel.seInfos[EquipPosList[i]!];
      if (piece) cell.setShengEnEquip(piece);
    });
    this.combatView.setCombat(seModel.getFightTotal());
    this.groupActiveSkill.visible = seModel.activePieces.length > 0;
    this.lblNotActiveSkill.visible = !this.groupActiveSkill.visible;
    this.select(pos, animate);
  }

  /**
   * Without a piece at this part it returns before `pos` changes, so the page and the button keep
   * the former selection.
   */
  private select(pos: number, animate = false): void {
    const piece = seModel.seInfos[pos];
    if (!piece) return;
    const { cfg, itemCfg } = piece;
    const level = levelOf(piece);
    // At the cap there is no next level: `undefined` hides the cost below and leaves the
    // attributes without a next value.
    const next = isAtCap(piece) ? undefined : propsAt(piece, level + 1);
    this.pos = pos;
    this.cells.forEach((cell, i) => (cell.imgSelect.visible = EquipPosList[i] === pos));
    this.imgName.source = `se_txt_${pos}_png`;
    this.imgChip.source = `se_${itemCfg.subscriptIcon}_png`;
    MovieClip.addDisplayMc(this.boxIcon, { url: cfg.res, pos: FIGURE }, true);
    this.lblEffect.textFlow = markup(cfg.desc);
    this.lblLevel.text = `${level}${lanTxt.k_27}`;
    this.costItem.visible = !!next;
    this.costItem.setData(costOf(piece));
    showRisen(this.lstProps, PropUtil.getPropVos(propsAt(piece, level), next), animate);
    this.btnUp.label = level ? lanTxt.k_168 : lanTxt.k_167;
    this.bindRedCtrl(GRACE_RED, { ctrl: this.btnUp, eff: true }, pos);
  }

  /**
   * A tap in the moment after an automatic move is dropped silently. The cap is tested before the
   * items, so a player at the cap gets the message about the cap even when he has no items.
   */
  private raise(): void {
    const { pos } = this;
    const piece = seModel.seInfos[pos];
    if (!piece || this.next.isFresh) return;
    if (isAtCap(piece)) return ui.showMsg(lanTxt.k_169);
    if (!ComUtil.checkItemIsEnough(costOf(piece))) return;
    // A piece without `info` isn't activated yet and needs a different request from a raise. The
    // effect belongs to raises alone, and it plays only if the purchase call succeeds.
    if (!piece.info) request(3702).c_3703(pos);
    else if (purchase(3702).c_3704(pos))
      MovieClip.playViewMc({ contianer: this, playTp: RAISE_EFFECT, mcCount: 2 });
  }
}

linkModel.register(Module.grace, { openView: ShengEnView });
