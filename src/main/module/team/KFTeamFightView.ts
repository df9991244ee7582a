/*
 * Draws the running fight of the team: the boss with his life and skills, the countdown until he
 * comes, his helpers, the members and the damage list. Server messages land in `kfTeamModel`,
 * which posts an event; most handlers here then read the model again, so they also serve for the
 * first drawing in `onOpen`. `bossId` links the parts about the boss and stays 0 until his unit
 * arrives. `phase` and `shownTeam` remember what is on display, so that frequent calls don't
 * redraw it; they have to be cleared before the first drawing.
 */
import {
  type ComponentProps,
  type DisplayObject,
  Ev,
  Img,
  type KindOf,
  type TouchEvent,
  Tween,
} from '#engine';
import { fill, HtmlUtil, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import { DeathPanel, type DeathParts } from '#battle/display/DeathPanel';
import { FightDisplay } from '#battle/display/FightDisplay';
import { DAMAGE_DEALT, UNIT_JOINED } from '#battle/events';
import { attack, heroIsIdle } from '#battle/display/targets';
import { skillRow } from '#battle/skill/rows';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { warnSkills } from '#scene/effect/warn/WarnSkills';
import { HP_CHANGED, UNITS_CHANGED, UNIT_ADDED, UNIT_LEAVES } from '#scene/events';
import { Goddess, hidesCompanion } from '#scene/unit/Goddess';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { Revival } from '#scene/sync/MapArpgModel';
import { map } from '#scene/world';
import {
  KF_BOSS_TIME_CHANGED,
  KF_END_CHANGED,
  KF_HATRED_CHANGED,
  KF_HURTS_CHANGED,
  KF_SKILL_BROKEN,
  KF_TEAM_CHANGED,
} from './events.ts';
import { HelperPanel } from './HelperPanel.ts';
import { kfTeamModel } from './KFTeamModel.ts';
import { type SkillShowRow, TeamCommon } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    KFTeamDieView: KindOf<KFTeamDieView, ComponentProps>;
  }
}

const FIRST_TEAM = 800;
const COUNT = { scale: 5, ms: 200 } as const;
const BOSS_COMES = 900;
/**
 * Milliseconds for one half of the wipe: 300 to close the strip and 300 to open it, so a change
 * takes 600.
 */
const WIPE = 300;
const NOTICE = 2000;
const HATED = { src: 'kfzd_icn_th_png', x: -20, y: -190 } as const;
const ICON = { src: 'aybs_bg_bstxk_png', scale: 0.8 } as const;

/**
 * Gives a unit once its `roleInfo` is there, because `bossCame` reads that without a check. A
 * known id can still give undefined, so ask again instead of keeping the result.
 */
const infoOf = (id: number | undefined): Role | undefined => {
  const unit = map.units.getRole(id);
  return unit?.roleInfo ? unit : undefined;
};
/** The display of the fight in which a team of several servers meets a boss. */
export class KFTeamFightView extends View('KFTeamFightSkin', FightDisplay) {
  private bossId = 0;
  /** The skills that the strip shows. */
  private phase: SkillShowRow | undefined;
  /** The ids of the team members in the list, joined by commas. */
  private shownTeam = '';
  private helperPanel!: HelperPanel;
  /**
   * Hangs on a unit of the map, outside of this view, so `destroy` has to take it off.
   */
  private readonly hatredMark = new Img(HATED.src);

  override onCreate(): void {
    this.list_skills.mask = this.skillMask;
    Object.assign(this.hatredMark, { x: HATED.x, y: HATED.y });
    this.helperPanel = new HelperPanel(this);
  }

  /**
   * Listens first, then clears what an earlier fight left, then draws from the model, since its
   * values may have arrived before the view opened. Clearing has to precede the drawing:
   * `showBossTime` can reach `showPhase`, which draws nothing when `phase` already holds the row.
   */
  override onOpen(): void {
    const events = [
      [KF_END_CHANGED, this.showEnd],
      [KF_HURTS_CHANGED, this.showHurts],
      [KF_HATRED_CHANGED, this.showHatred],
      [KF_BOSS_TIME_CHANGED, this.showBossTime],
      [KF_SKILL_BROKEN, this.showBroken],
      [KF_TEAM_CHANGED, this.showTeam],
      [DAMAGE_DEALT, this.showPhase],
      [UNIT_JOINED, this.addUnit],
      [UNIT_ADDED, this.addUnit],
      [UNIT_LEAVES, this.showTeamSoon],
      [UNITS_CHANGED, this.unitsChanged],
    ] as const;
    for (const [event, handler] of events) observer.on(event, handler as () => void, this);
    observer.on(
      HP_CHANGED,
      (id: number, hp: number, maxHp: number) => this.helperPanel.showHp(id, hp, maxHp),
      this,
    );
    this.helperPanel.reset();
    this.bossId = 0;
    this.shownTeam = '';
    this.list_team.setDataArr([]);
    this.phase = undefined;
    const { group_hurt, buffSkill, group_bottom, group_check, group_quickChat } = this;
    for (const part of [group_hurt, buffSkill, group_bottom, group_check, group_quickChat])
      part.visible = false;
    this.bossView.txtMonsName.visible = false;
    this.dressBossBar();
    this.bindButtons();
    this.group_die.watch({
      wait: () => commonNum(TeamCommon.revivalWait),
      cost: () => common(TeamCommon.revivalCost),
    });

    this.showEnd();
    this.showHurts();
    this.showBossTime();
    this.showHatred();
    loopMgr.loop(this.refreshBoss, this, SECOND);
    loopMgr.once(this.showTeam, this, FIRST_TEAM);
    this.hideGoddesses(kfTeamModel.hideGod);
    // Units that came before the listeners were set get handled here. A unit that is announced
    // again does no harm, because `bossCame` and `HelperPanel.add` skip an id they already hold.
    for (const unit of map.units.getAllMapObject()) if (unit.onlyId) this.addUnit(unit.onlyId);
  }
  override destroy(): void {
    this.hatredMark.removeSelf();
    this.bossView.unitOnlyId = 0;
    this.helperPanel.reset();
    for (const part of [this.group_head, this.bossView, this.fnt_startTime, this.skillMask])
      Tween.removeTweens(part);
    // A wipe that was cut off would leave the strip partly hidden.
    this.skillMask.scaleX = 1;
  }

  private dressBossBar(): void {
    const { imgDi, infoBg, boxIcon, img_iconBg } = this.bossBar;
    imgDi.visible = infoBg.visible = false;
    boxIcon.scale = ICON.scale;
    img_iconBg.source = ICON.src;
  }

  // ---- buttons ----

  private bindButtons(): void {
    const { check_hideGod, check_hideEffect, list_quickChat, group_quickChat, group_check, group_hurt } =
      this;
    const toggle = (part: DisplayObject) => (): void => void (part.visible = !part.visible);
    this.img_quickChat.clk(toggle(group_quickChat), this);
    this.btn_set.clk(toggle(group_check), this);
    this.btn_hurtList.clk(() => {
      group_hurt.visible = !group_hurt.visible;
      this.showHurts();
    }, this);
    list_quickChat.setDataArr(lanTxt.kfTeamPhrases.split('|'));
    list_quickChat.on(Ev.ITEM_TAP, this.say, this);
    check_hideGod.selected = kfTeamModel.hideGod;
    check_hideEffect.selected = kfTeamModel.hideEffect;
    check_hideGod.on(
      Ev.CHANGE,
      () => this.hideGoddesses((kfTeamModel.hideGod = check_hideGod.selected)),
      this,
    );
    check_hideEffect.on(Ev.CHANGE, () => (kfTeamModel.hideEffect = check_hideEffect.selected), this);
    this.stage?.onCapture(Ev.BEGIN, this.tappedElsewhere, this);
  }
  private say(): void {
    const phrase = this.list_quickChat.selectedItem as string | undefined;
    this.group_quickChat.visible = false;
    if (phrase) chatModel.sendChat(Channel.team, phrase);
  }
  /**
   * Closes the open pop-ups on a touch outside of them. `img_quickChat` is excepted, because its
   * click comes after the touch and would open the phrases again that the touch has just closed.
   */
  private tappedElsewhere({ target }: TouchEvent): void {
    const { group_quickChat, img_quickChat, group_set } = this;
    if (!group_quickChat.contains(target) && target !== img_quickChat) group_quickChat.visible = false;
    if (!group_set.contains(target)) this.group_check.visible = false;
  }
  /**
   * Showing goddesses again still leaves those hidden whose master hides his companion. It reaches
   * the units on the map at this moment, hence the repeat in `unitsChanged`.
   */
  private hideGoddesses(on: boolean): void {
    for (const unit of map.units.getAllMapObject())
      if (unit instanceof Goddess) unit.visible = !on && !hidesCompanion(unit.master);
  }

  // ---- time ----

  private showEnd(): void {
    if (kfTeamModel.endTime) countDownTo(this.lbl_time, kfTeamModel.endTime, lanTxt.k_208, () => {});
  }

  /**
   * A boss time that has passed counts as come, and so does 0, the model's first value. The old
   * countdown is cleared in both cases, so that it can't go on beside a new one.
   */
  private showBossTime(): void {
    const isThere = kfTeamModel.bossShowTime <= svrTmModel.serverTime;
    const { group_startTime, group_head, bossView, group_bottom } = this;
    loopMgr.clear(this.countBoss, this);
    group_startTime.visible = !isThere;
    group_head.visible = bossView.visible = group_bottom.visible = isThere;
    if (isThere) {
      group_head.alpha = bossView.alpha = group_bottom.alpha = 1;
      if (!infoOf(this.bossId)) this.announceBoss();
      this.showPhase();
    } else loopMgr.loop(this.countBoss, this, SECOND, true);
  }
  /** Shows the boss with full life when his time has come but his unit hasn't arrived yet. */
  private announceBoss(): void {
    const id = kfTeamModel.grade?.monsterId ?? 0;
    this.bossBar.setData({ id, hp: 1, maxHp: 1 });
    this.bossView.setData({ onlyId: 0, cfgId: id });
    this.bossView.txtMonsName.visible = false;
  }
  /**
   * Whole seconds are rounded down: 3.4 seconds left show 3, and 0.9 left count as 0 and end the
   * countdown. The bar and face of the boss then wait for `bossCame` or `showBossTime`.
   */
  private countBoss(): void {
    const { fnt_startTime, group_startTime, group_bottom } = this;
    const seconds = Math.floor((kfTeamModel.bossShowTime - svrTmModel.serverTime) / SECOND);
    if (seconds <= 0) {
      loopMgr.clear(this.countBoss, this);
      group_startTime.visible = false;
      group_bottom.visible = true;
      return;
    }
    fnt_startTime.text = seconds;
    // The width depends on the digits, so the anchor is set after the text to let the number
    // shrink around its middle.
    fnt_startTime.setAnchor(fnt_startTime.width / 2, fnt_startTime.height / 2);
    fnt_startTime.scale = COUNT.scale;
    Tween.removeTweens(fnt_startTime);
    Tween.get(fnt_startTime).to({ scale: 1 }, COUNT.ms);
  }

  // ---- units ----

  private addUnit(id: number): void {
    const unit = infoOf(id);
    if (unit?.roleType === RoleType.boss) this.bossCame(unit);
    else if (unit?.roleType === RoleType.monster) this.helperPanel.add(unit);
    // The model may name a hated unit or a member before the unit is on the map, so both displays
    // are tried again for whatever arrives.
    this.showHatred();
    this.showTeamSoon();
  }

  private bossCame(unit: Role): void {
    const { group_head, bossView } = this;
    const id = unit.onlyId!;
    if (id === this.bossId) return;
    this.bossId = id;
    bossView.setData({ onlyId: id, cfgId: unit.roleInfo.basicInfo.id });
    bossView.txtMonsName.visible = false;
    unit.hideHeads();
    this.bossBar.follow(unit);
    this.group_startTime.visible = false;
    for (const part of [group_head, bossView, this.group_bottom]) part.visible = true;
    for (const part of [group_head, bossView]) {
      part.alpha = 0.1;
      Tween.removeTweens(part);
      Tween.get<DisplayObject>(part).to({ alpha: 1 }, BOSS_COMES);
    }
    this.showPhase();
  }

  private unitsChanged(): void {
    this.helperPanel.update();
    if (kfTeamModel.hideGod) this.hideGoddesses(true);
    this.showTeam();
  }

  // ---- the boss ----

  /** Updates the display of the boss. An idle hero attacks the boss by himself. */
  private refreshBoss(): void {
    if (infoOf(this.bossId)) {
      this.bossView.refreshBoss();
      if (heroIsIdle(this.bossId)) attack(this.bossId);
    }
    this.showPhase();
  }

  /** Shows the skills that the boss uses at his present life. */
  private showPhase(): void {
    const boss = infoOf(this.bossId);
    const lv = kfTeamModel.grade?.lv;
    const rows = config.skillshow.list.filter((row) => row.lv === lv);
    if (!boss || !rows.length) return;
    const percent = (boss.curHp / boss.maxHp) * 100;
    // The first row whose `aiValue` lies above the life in percent wins, so the rows need
    // ascending values. With 30, 60 and 100, a boss at 45 percent gets the row of 60. At full life
    // 100 isn't above 100, and the last row steps in.
    const phase = rows.find(({ aiValue }) => aiValue > percent) ?? rows.at(-1)!;
    if (phase === this.phase) return;
    // Noted before the wipe ends, so that calls in the meantime don't restart it.
    this.phase = phase;
    const { skillMask, list_skills } = this;
    // Stopping an unfinished wipe also drops its call, which would fill in the older skills.
    Tween.removeTweens(skillMask);
    // The skills change while the mask has no width. A `skillId` of '11,12' becomes the rows 11
    // and 12.
    Tween.get(skillMask)
      .to({ scaleX: 0 }, WIPE)
      .call(() => list_skills.setDataArr(phase.skillId.split(',').map(Number)))
      .to({ scaleX: 1 }, WIPE);
  }

  private showHatred(): void {
    const unit = infoOf(kfTeamModel.hatredId);
    if (unit) unit.upLayer.addChild(this.hatredMark);
    else this.hatredMark.removeSelf();
  }
  private showBroken(skillId: number): void {
    warnSkills.removeDrawSkill(this.bossId);
    this.lbl_broken.textFlow = fill(lanTxt.kfTeamBroken, skillRow(skillId)?.name ?? '');
    this.buffSkill.visible = true;
    loopMgr.once(this.hideBroken, this, NOTICE);
  }
  private hideBroken(): void {
    this.buffSkill.visible = false;
  }

  // ---- the team ----

  private showTeamSoon(): void {
    loopMgr.doNextFrame(this.showTeam, this);
  }
  private showTeam(): void {
    const ids = kfTeamModel.members.map(({ id }) => id).filter((id) => infoOf(id));
    // Only fill the list when the team has changed: new rows would lose the speech bubbles.
    if (ids.join() !== this.shownTeam) this.list_team.setDataArr(ids);
    this.shownTeam = ids.join();
  }

  private showHurts(): void {
    const { hurts } = kfTeamModel;
    if (this.group_hurt.visible) {
      // The line is markup, so a '<' in a player's name has to be escaped or it would be read as a
      // tag.
      const line = ({ playerName, score }: (typeof hurts)[number]): string =>
        `${HtmlUtil.escape(playerName)} : <font color='#ffb739'>${StringUtil.getDigitString(score)}</font>\n`;
      this.lbl_hurt.textFlow = hurts.map(line).join('');
    }
    this.showPhase();
  }
}

/**
 * `DeathPanel` does the work; this class tells it which label shows the time and offers a single
 * way back, `Revival.now`, with its button and price. `KFTeamFightView` supplies the wait and the
 * cost through `watch`.
 */
export class KFTeamDieView extends View('KFTeamDieSkin', DeathPanel) {
  protected override get parts(): DeathParts {
    const now = { kind: Revival.now, button: this.btn_rmbRelive, price: this.txtUsed };
    return { time: this.lbl_dieTime, ways: [now] };
  }
}

export class KFTeamSkillRender extends Row('KFTeamSkillRenderSkin')<number> {
  protected override dataChanged(): void {
    // Without a row or an icon of its own, the skill's id picks the picture.
    this.img_icon.source = ResNameUtil.getSkilIcon(skillRow(this.data)?.icon ?? this.data);
  }
}
export class KFTeamQuickChatRender extends Row('KFTeamQuickChatRenderSkin')<string> {
  protected override dataChanged(): void {
    this.lbl_msg.textFlow = this.data;
  }
}
