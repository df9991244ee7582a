/*
 * Shows one chronicle at a time as a page of a book and lets the player turn pages, activate the
 * chronicle, enter its dungeon or read about its skill. `index` points into `ids`, which is read
 * once on opening, and `draw` rebuilds the whole page from `jigsawModel` and `portModel` for that
 * position. It runs on opening, after a turn and whenever the chronicles change, so its steps must
 * bear being repeated on the same page. Clicks send requests or open other views; they don't
 * change the page's state themselves.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, getTimer, Tween } from '#engine';
import { ColorUtil, DbCreateItem, fill, lanTxt, loopMgr, markup, MovieClip, observer, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { skillModel } from '#module/skill/SkillModel';
import { portModel } from '#module/stage/PortModel';
import { CHRONICLE_CHANGED } from './events.ts';
import { bnsType, ChronicleState, jigsawModel, stageOf } from './JigsawModel.ts';
import { type JigsawRow } from './tables.ts';
import { ZjFbEnterView } from './ZjFbEnterView.ts';

const BAR_WIDTH = 350;
/** Pages can't be turned faster than this. */
const TURN_PAUSE_MS = 700;
/** How long the page stays invisible between fading out and fading in. */
const BETWEEN_FADES_MS = 150;
const PAGE_EFFECT = 'dcbook';
const GlowEffect = { active: 'win_fram', inactive: 'fw_bs' };
/** Buttons grow and shrink to draw a new player's attention. */
const PULSE = { scale: 1.08, ms: 400 };
const NAME_FADE_MS = 300;

/** The book of chronicles, with one chronicle on each page: its progress, its skill and its dungeon. */
export class ZjFbBookView extends View('ZjFbBookSkin') {
  override moduleId: number = Module.chronicle;
  private ids: readonly number[] = [];
  private index = 0;
  /**
   * Starts one full pause in the past, so that the first turn is accepted even if the timer stands
   * at 0.
   */
  private lastTurn = -TURN_PAUSE_MS;
  private pages: DbCreateItem | null = null;
  /**
   * Serves both as the length of a fade and as the delay before the new page is drawn, so the
   * content changes just when it has become invisible.
   */
  private readonly _delayHideTime = 200;

  private get groupId(): number {
    return this.ids[this.index] ?? 0;
  }
  private get pulsingButtons(): DisplayObject[] {
    return [this.btn, this.btnFb];
  }
  private get chipCovers(): DisplayObject[] {
    return [this.chip0, this.chip1, this.chip2, this.chip3];
  }

  override onOpen(index = -1): void {
    this.ids = jigsawModel.getGroupIds();
    // A negative index asks for the default page, and one past the end becomes the last page. With
    // no chronicles at all this gives 0, `groupId` falls back to 0 and `draw` stops at the missing
    // row.
    this.index = Math.max(0, Math.min(index < 0 ? jigsawModel.otherIdx : index, this.ids.length - 1));
    this.lastTurn = -TURN_PAUSE_MS;
    this.grp_contet.alpha = 1;
    this.group_eff.blendMode = 'add';
    this.img_left.clk(() => this.turn(-1), this);
    this.img_right.clk(() => this.turn(1), this);
    this.btn.clk(this.activate, this);
    this.btnFb.clk(this.enterFb, this);
    this.grpIcon.clk(this.onTip, this);
    observer.on(CHRONICLE_CHANGED, this.draw, this);
    this.draw();
  }
  override destroy(): void {
    // The pulses loop without end and a fade may still be running, so the tweens have to be
    // removed here.
    for (const part of [this.grp_contet, this.lbl_name, ...this.pulsingButtons]) Tween.removeTweens(part);
    this.pages?.removeSelf();
    this.pages?.dispose();
    this.pages = null;
  }

  // ---- the page ----

  private draw(): void {
    const { groupId } = this;
    const [row] = jigsawModel.getOneGroup(groupId);
    if (!row) return;
    const state = jigsawModel.getStatus(groupId);
    const isActive = state === ChronicleState.active;
    this.bg.source = `${row.bg}_jpg`;
    this.bg.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.btnComment.linkId = { menuId: Module.chronicle, param: groupId };
    const ratio = this.showProgress(row);
    this.playBgEff(isActive);
    this.grpFb.visible = isActive;
    this.checkFbPass();
    this.tweenBtn();
    this.playWorld(row);
    this.showSkill(row, isActive);
    this.showButton(state);
    // With a stage of 120 and 100 passed, 20 are missing. The state is checked as well, because a
    // chronicle with a collected chip is active whatever the stage.
    const missing = stageOf(row) - portModel.curWavePass;
    this.lblAct.textFlow = missing > 0 ? fill(lanTxt.k_1055, missing) : '';
    this.grpAct.visible = missing > 0 && state === ChronicleState.locked;
    this.updateArrow();
    // The tip opened by `onTip` gets only a type as its parameter, so the chronicle on show is
    // left here for it.
    jigsawModel.tipsVO = { curCfg: row, isYjh: isActive };
    // An active chronicle shows its whole picture, even if the stage progress is below 1.
    this.changeChips(isActive ? 1 : ratio);
  }

  /** Shows how far the player is from the chronicle's stage. Returns the progress from 0 to 1. */
  private showProgress(row: JigsawRow): number {
    const need = stageOf(row);
    const reached = portModel.curWavePass;
    // A chronicle without a stage counts as reached, which also avoids dividing by 0. For stage
    // 200 with 150 passed the ratio is 0.75: the bar is 262.5 wide and three of the four pieces
    // are uncovered.
    const ratio = need > 0 ? Math.min(1, reached / need) : 1;
    const isReached = ratio === 1;
    const colour = isReached ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtPro.textFlow = fill(lanTxt.k_1691, colour, reached, need);
    this.img_bar.width = BAR_WIDTH * ratio;
    this.grp_bar.visible = this.txtPro.visible = !isReached;
    return ratio;
  }

  private showSkill({ skillId: key }: JigsawRow, isActive: boolean): void {
    const { skillId, skillLevel, name } = jigsawModel.nowSkillCfg(key);
    this.imgIcon.source = ResNameUtil.getSkilIcon(skillId);
    this.imgIcon.filters = isActive ? null : ColorUtil.FILTER_GRAY;
    this.skillDes.textFlow = markup(skillModel.getSkillDesc(skillId, skillLevel));
    this.lbl_skillName.textFlow = fill(lanTxt.k_2619, name, skillLevel);
    this.grpStatus.visible = !isActive;
  }

  private showButton(state: number): void {
    const isReady = state === ChronicleState.ready;
    this.btn.visible = state !== ChronicleState.active;
    this.btn.label = isReady ? lanTxt.k_167 : lanTxt.k_284;
    // Several chronicles can be ready at once, but only the first inactive one may be activated,
    // so only its button gets the effect.
    this.btn.showEffect = isReady && this.groupId === jigsawModel.firstGrpId;
  }

  private playBgEff(isActive: boolean): void {
    const url = isActive ? GlowEffect.active : GlowEffect.inactive;
    MovieClip.addDisplayMc(this.group_eff, { url, pos: { x: 0, y: 0 } }, true);
  }
  private checkFbPass(): void {
    this.imgPass.visible = jigsawModel.cleared.includes(this.groupId);
  }
  /** For players who are new to the book the buttons pulse. */
  private tweenBtn(): void {
    const { changeNum } = jigsawModel;
    const isNew = changeNum === bnsType.zero || changeNum === bnsType.one;
    for (const button of this.pulsingButtons) {
      // `draw` runs repeatedly, so the old pulse is removed before a new one starts. The scale is
      // reset because the old pulse may have stopped halfway, and it must also be right for
      // players who get no new pulse.
      Tween.removeTweens(button);
      button.scale = 1;
      if (isNew)
        Tween.get(button, { loop: true }).to({ scale: PULSE.scale }, PULSE.ms).to({ scale: 1 }, PULSE.ms);
    }
  }
  private playWorld({ name }: JigsawRow): void {
    const { lbl_name: label } = this;
    // A redraw of the same page must not fade the name in again.
    if (label.text === name) return;
    label.text = name;
    Tween.removeTweens(label);
    label.alpha = 0;
    Tween.get(label).to({ alpha: 1 }, NAME_FADE_MS);
  }
  /** Each quarter of the progress uncovers one of the picture's four pieces. */
  private changeChips(ratio: number): void {
    // A ratio of 0.6 gives floor(2.4) = 2: the first two covers vanish and the last two stay.
    const found = Math.floor(ratio * this.chipCovers.length);
    for (const [i, cover] of this.chipCovers.entries()) cover.visible = i >= found;
  }
  private updateArrow(): void {
    this.img_left.visible = this.index > 0;
    this.img_right.visible = this.index < this.ids.length - 1;
  }

  // ---- turning pages ----

  private turn(by: 1 | -1): void {
    const now = getTimer();
    if (now - this.lastTurn < TURN_PAUSE_MS) return;
    // Set before the range check, so a click beyond the first or last page starts the pause too.
    this.lastTurn = now;
    const index = this.index + by;
    if (index < 0 || index >= this.ids.length) return;
    this.index = index;
    // Without support for the page effect the new page appears at once, with no fade.
    if (!this.playTime()) return this.draw();
    this.playPages(by);
    loopMgr.once(this.draw, this, this._delayHideTime);
  }
  private playTime(): boolean {
    return DbCreateItem.isSupport;
  }
  private playPages(direction: 1 | -1): void {
    const { grp_contet: content, _delayHideTime: fade } = this;
    this.pages ??= this.group_fanYeEff.addChild(DbCreateItem.get(PAGE_EFFECT));
    this.pages.visible = true;
    this.pages.play('idle', 1, () => this.handleFanYeEnd(), direction);
    Tween.removeTweens(content);
    // Out for 200 ms, invisible for 150, in for 200: 550 ms in all, which is less than the pause
    // between turns, so one fade is over before the next begins.
    Tween.get(content).to({ alpha: 0 }, fade).wait(BETWEEN_FADES_MS).to({ alpha: 1 }, fade);
  }
  private handleFanYeEnd(): void {
    if (this.pages) this.pages.visible = false;
  }

  // ---- buttons ----

  private activate(): void {
    const { groupId } = this;
    // An active chronicle has no visible button, so this branch is for locked ones. A ready
    // chronicle that isn't next in order only gets a message.
    if (!jigsawModel.canGrpAct(groupId)) return this.toStages();
    if (groupId === jigsawModel.firstGrpId) request(5201).c_5203(groupId);
    else ui.showMsg(lanTxt.k_2618);
  }
  /**
   * Helps the player on to the next stage: starts the fight with the stage's boss if possible, else opens the stages.
   */
  private toStages(): void {
    const boss = portModel.getPortMonsterCfg()?.boss;
    // Too few kills, or no boss for the current stage, leads to the stage view. Otherwise the
    // fight starts, unless the bag is full. A missing kill count is taken as 0.
    if (!boss || portModel.killCount < (portModel.getPortMonster()?.count ?? 0)) {
      ui.closeByName('GKDianView');
      linkModel.doLinkTo(Module.stage);
    } else if (!ComUtil.checkBagFull()) {
      ui.closeAllModule();
      portModel.pkGkBoss(boss);
    }
  }
  private enterFb(): void {
    // Passes the page's position, not the group id; the popup finds the group through the same
    // `getGroupIds` order.
    ui.popup(ZjFbEnterView, { params: [this.index] });
  }
  private onTip(): void {
    openNamed('GodDessSkillTipView', { params: [{ type: SkillFamily.biography }] });
  }
}

linkModel.register(Module.chronicle, { openView: ZjFbBookView });
