/*
 * Draws the panels over the goddess guard field: the goddess's hit points, the hero's death, the
 * extra chest, the score reward and the blessings. The death panel hands `DeathPanel` functions
 * that read `goddessGuardModel`; the other four subscribe to events in `onOpen` and redraw from
 * what the events or the model give them. Taps are checked on the client first, and a score reward
 * is claimed from the server only once it is ready. Timers and tweens that a panel starts are
 * stopped in its `destroy`, as they would otherwise go on changing a closed view.
 */
import { RewardState } from '#core/items/rewardState';
import { type ComponentProps, type KindOf, Tween } from '#engine';
import {
  CDUtil,
  coloured,
  ColorUtil,
  fill,
  lanTxt,
  loopMgr,
  type Markup,
  MovieClip,
  observer,
  request,
  StringUtil,
} from '#pub';
import type { BonusData } from '#protocol/item';
import { type DeathParts, DeathPanel } from '#battle/display/DeathPanel';
import { fightMgr } from '#battle/FightModule';
import { ArpgBattle } from '#battle/live/ArpgBattle';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { Revival } from '#scene/sync/MapArpgModel';
import {
  BLESSINGS_CHANGED,
  EXTRA_GIVEN,
  GOAL_CHANGED,
  GODDESS_CHANGED,
  REWARD_CLAIMED,
  SCORE_CHANGED,
} from './events.ts';
import { type GoddessLife, goddessGuardModel } from './GoddessGuardModel.ts';
import { GoddessGuardBuffListView } from './GoddessGuardSelectView.ts';
import { GoddessFieldType } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GoddessGuardMonsterInfoView: KindOf<GoddessGuardMonsterInfoView, ComponentProps>;
    GoddessGuardDieView: KindOf<GoddessGuardDieView, ComponentProps>;
    GoddessGuardExtraBonusView: KindOf<GoddessGuardExtraBonusView, ComponentProps>;
    GoddessGuardTaskView: KindOf<GoddessGuardTaskView, ComponentProps>;
    GoddessGuardBuffView: KindOf<GoddessGuardBuffView, ComponentProps>;
  }
}

/** Name and count of an item in the colour of its quality; `undefined` for an unknown item. */
function wordsOf(id: number, count: number | string): [name: Markup, count: Markup] | undefined {
  const row = config.item.get(id);
  // An item without a quality takes the colour of quality 1. If there is no colour for the
  // quality, the result is `undefined` as for an unknown item, and the callers leave out the
  // message.
  const colour = row && ColorUtil.COLOR_STR[row.quality ?? 1]!;
  return row && colour ? [coloured(row.name, colour), coloured(count, colour)] : undefined;
}

// ---- the guarded goddess ----

const HIT_MARK_MS = 2500;
/** Phases without attackers. */
const PAUSES: readonly number[] = [GoddessFieldType.Ready, GoddessFieldType.Wait];

/** The goddess's hit points, the number of attackers, and the button for automatic fighting. */
export class GoddessGuardMonsterInfoView extends View('GoddessGuardMonsterInfoSkin') {
  /**
   * The bar's width at full hit points, measured once; `update` takes its share of this and not of
   * the current mask.
   */
  private fullWidth = 0;
  private monsterNum = 0;
  /**
   * The hit points of the last update. 0 stands for "none seen yet".
   */
  private lastHp = 0;

  override onCreate(): void {
    this.fullWidth = this.imgBar.width;
    // The bar is cut by the mask and not scaled, so a change of hit points moves only the mask's
    // width.
    this.imgBar.mask = this.spMask;
  }
  override onOpen(): void {
    this.spMask.width = this.fullWidth;
    this.lblMonsterNum.text = '0';
    this.lblAtt.visible = false;
    this.btnFight.clk(this.fight, this);
    goddessGuardModel.on(GODDESS_CHANGED, this.update, this);
    this.setGoddess();
    this.showAuto();
    // The model may have received the goddess's state before this listener existed, so it is drawn
    // at once.
    if (goddessGuardModel.goddess) this.update(goddessGuardModel.goddess);
  }
  override destroy(): void {
    // With `lastHp` back at 0, the first update after a new opening is a starting value again and
    // not a hit.
    this.monsterNum = this.lastHp = 0;
    this.endHit();
  }

  /**
   * Name and head come from the tables: the first monster of the port group for this play. A
   * missing row leaves the name empty and the head without an image.
   */
  private setGoddess(): void {
    const group = config.portGroup.getCfgByProp('mapType', Play.goddessGuard);
    const row = config.portMonster.get(group?.portMonster?.[0]);
    const res = config.monster.get(row?.boss)?.res;
    this.lblName.text = row?.name ?? '';
    this.imgHead.source = res ? ResNameUtil.getMonsterHead(res) : null;
  }

  private update({ maxHP = 0, remainHP = 0, monsterNum = 0 }: Partial<GoddessLife>): void {
    // 25 of 100 hit points show a quarter of the bar, and 300 of 100 are capped at its full width.
    // A maximum of 0 empties the bar instead of dividing by zero.
    this.spMask.width = maxHP > 0 ? this.fullWidth * Math.min(1, remainHP / maxHP) : 0;
    this.lblMonsterNum.text = this.monsterNum = monsterNum;
    // The first value is only remembered, so that opening the view doesn't look like a hit. A
    // later value that differs shows the mark.
    if (!this.lastHp) this.lastHp = Math.max(0, remainHP);
    else if (remainHP !== this.lastHp) {
      this.lastHp = remainHP;
      this.showHit();
    }
  }
  private showHit(): void {
    MovieClip.addDisplayMc(this.grpEff, { url: 'sj_bosshit' }, true);
    this.lblAtt.visible = true;
    // Each new hit starts the wait afresh, so the mark goes 2.5 seconds after the latest one.
    loopMgr.clear(this.endHit, this);
    loopMgr.once(this.endHit, this, HIT_MARK_MS);
  }
  private endHit(): void {
    // `destroy` calls this too, possibly while the timer is still running.
    loopMgr.clear(this.endHit, this);
    MovieClip.addDisplayMc(this.grpEff, null, false);
    this.lblAtt.visible = false;
  }

  private fight(): void {
    const { curBattle } = fightMgr;
    if (this.monsterNum <= 0 || PAUSES.includes(goddessGuardModel.state)) return;
    if (curBattle instanceof ArpgBattle) curBattle.autoFight = true;
    this.showAuto();
  }
  private showAuto(): void {
    const { curBattle } = fightMgr;
    // The flag is read back from the battle, so the effect stays off if `fight` had no
    // `ArpgBattle` to switch.
    const isAuto = curBattle instanceof ArpgBattle && curBattle.autoFight;
    MovieClip.addDisplayMc(this.grpBtnEff, { url: 'welfare_qfbtn', scale: 0.6 }, isAuto);
  }
}

// ---- death ----

/** The key under which the player can switch off the question before a paid revival. */
const ASK_KEY = 4;

export const reliveCost = (): string => {
  const cost = goddessGuardModel.getReliveCost();
  return cost ? `${cost.value}${config.item.get(cost.key)?.name ?? ''}` : '';
};

/** Shown after the hero's death: the time until the free revival, and the button for the paid one. */
export class GoddessGuardDieView extends View('GoddessGuardDieSkin', DeathPanel) {
  protected override get parts(): DeathParts {
    return { time: this.lblDieTime, ways: [{ kind: Revival.now, button: this.btnDelCd }] };
  }
  override onToStage(): void {
    super.onToStage();
    // Most entries are functions, because the time, the price and `autoRelive` can change while
    // the panel is open; plain values would stay as they were at this moment.
    this.watch({
      wait: () => goddessGuardModel.reliveTime,
      cost: () => goddessGuardModel.getReliveCost(),
      asksAnyway: true,
      isAuto: () => goddessGuardModel.autoRelive,
      question: () => fill(lanTxt.k_240, reliveCost()),
      questionKey: ASK_KEY,
      timeText: lanTxt.k_241,
    });
  }

  /**
   * The panel is hidden while revivals are paid automatically. If the player can't pay, he needs it for the free one.
   */
  override payIfAuto(): boolean {
    const canPay = super.payIfAuto();
    this.visible = !canPay;
    return canPay;
  }
}

// ---- the extra chest ----

const CHEST_SHOWN_MS = 3000;
/** The middle of the chest, from its upper left corner. */
const CHEST_MIDDLE = 40;
const CHEST = { closed: 'swns_zdbg_icnbx01_png', open: 'swns_zdbg_icnbx02_png' } as const;

/** A chest with extra rewards, shown for a moment. The player has them already, whether he taps the chest or not. */
export class GoddessGuardExtraBonusView extends View('GoddessGuardExtraBonusSkin') {
  private rewards: readonly BonusData[] = [];
  /**
   * Set by the first tap. It blocks further taps and tells `removeBox` that the items have already
   * flown.
   */
  private isOpened = false;

  override onOpen(): void {
    this.clear();
    this.imgBox.clk(this.openBox, this);
    goddessGuardModel.on(EXTRA_GIVEN, this.showBox, this);
  }
  override destroy(): void {
    this.clear();
  }

  private showBox(rewards: readonly BonusData[]): void {
    if (!rewards.length) return;
    // Finishes a chest that is still on show: its items fly if it wasn't tapped, and its timer
    // stops. This has to come before `rewards` is set, since `clear` empties that list.
    this.removeBox();
    this.rewards = rewards;
    this.visible = true;
    MovieClip.addDisplayMc(this.grpEff, { url: 'play_swnsbx' }, true);
    loopMgr.once(this.removeBox, this, CHEST_SHOWN_MS);
    CDUtil.ins.addTxt(this.lblTip, CHEST_SHOWN_MS / 1000, null, null, lanTxt.k_542);
  }
  /**
   * The open chest stays until the timer of `showBox` removes it; a tap doesn't shorten the time.
   */
  private openBox(): void {
    if (this.isOpened) return;
    this.imgBox.source = CHEST.open;
    this.isOpened = true;
    for (const { id, count } of this.rewards) {
      const words = wordsOf(id, count);
      if (words) ui.showMsg(fill(lanTxt.k_543, ...words));
    }
    this.fly();
  }
  private fly(): void {
    ItemFlyTo.play(this.rewards, this.imgBox.localToGlobal(CHEST_MIDDLE, CHEST_MIDDLE));
  }
  private removeBox(): void {
    // The flight needs the rewards and the chest's place, so it starts before `clear` drops them.
    if (this.rewards.length && !this.isOpened) this.fly();
    this.clear();
  }
  private clear(): void {
    loopMgr.clear(this.removeBox, this);
    CDUtil.ins.remove(this.lblTip);
    this.rewards = [];
    this.visible = this.isOpened = false;
    this.imgBox.source = CHEST.closed;
    MovieClip.addDisplayMc(this.grpEff, null, false);
  }
}

// ---- score and its rewards ----

const COUNT_UP_MS = 500;
const SCORE_COLOR = { rising: '#6eb84a', still: '#fce09d' } as const;

/** The player's score, and the next reward that it brings. */
export class GoddessGuardTaskView extends View('GoddessGuardTaskSkin') {
  /** The score last shown; a tween moves it. */
  private readonly shown = { score: 0 };

  override onOpen(): void {
    this.btnGetReward.clk(this.claim, this);
    for (const event of [SCORE_CHANGED, GOAL_CHANGED]) goddessGuardModel.on(event, this.draw, this);
    goddessGuardModel.on(REWARD_CLAIMED, this.fly, this);
    this.draw();
  }
  override destroy(): void {
    Tween.removeTweens(this.shown);
  }

  private draw(): void {
    const { score, myProgress } = goddessGuardModel;
    // Once all rewards are claimed, the last row still supplies the limit, so the label can read
    // 999/300.
    const goal = myProgress ?? config.goddessReward.list.at(-1);
    const [first] = myProgress?.reward ?? [];
    const words = first && wordsOf(first.key, first.value);
    if (words) this.lblRwd.textFlow = fill('{0}*{1}', ...words);
    else this.lblRwd.text = myProgress ? '' : lanTxt.k_544;
    this.lblScore.textFlow = StringUtil.getLimitNumStr(score, goal?.score ?? 0, true);
    this.imgFlag.visible = !!goal && goddessGuardModel.getRewardState(goal) === RewardState.ready;
    this.countTo(score);
  }
  /**
   * Counts on from the number now on the label, even if that is halfway through an earlier count.
   * An unchanged score is just redrawn in the resting colour.
   */
  private countTo(score: number): void {
    const { shown } = this;
    Tween.removeTweens(shown);
    if (score === shown.score) return this.showScore(SCORE_COLOR.still);
    Tween.get(shown, { onChange: () => this.showScore(SCORE_COLOR.rising) })
      .to({ score }, COUNT_UP_MS)
      .call(() => this.showScore(SCORE_COLOR.still));
  }
  private showScore(colour: string): void {
    this.lblMyScore.textFlow = fill(lanTxt.k_1487, colour, Math.round(this.shown.score));
  }

  private fly(id: number): void {
    const { reward = [] } = config.goddessReward.get(id) ?? {};
    for (const { key, value } of reward) {
      const words = wordsOf(key, value);
      if (words) ui.showMsg(fill(lanTxt.k_545, ...words));
    }
    ItemFlyTo.play(reward, this.btnGetReward.localToGlobal());
  }
  /**
   * A tap only sends the request. The messages and the flying items follow from `REWARD_CLAIMED`.
   */
  private claim(): void {
    const goal = goddessGuardModel.myProgress;
    if (!goal) ui.showMsg(lanTxt.k_544);
    else if (goddessGuardModel.getRewardState(goal) === RewardState.ready) request(4804).c_4803(goal.id);
    else ui.showMsg(lanTxt.k_232);
  }
}

// ---- blessings ----

const COLUMNS = 3;
/** The height of a cell within the list, and of a row on the screen, where the list is scaled down. */
const [CELL_HEIGHT, ROW_HEIGHT] = [115, 81];
/** The height of the panel's head and of its lower edge. */
const [HEAD_HEIGHT, EDGE_HEIGHT] = [30, 15];

/** The hero's blessings. The panel shows one row, or all rows once it is expanded. */
export class GoddessGuardBuffView extends View('GoddessGuardBuffSkin') {
  private isExpanded = false;

  override onOpen(): void {
    this.btnSure.clk(this.toggle, this);
    this.scroller.clk(() => ui.popup(GoddessGuardBuffListView), this);
    observer.on(BLESSINGS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    this.lstBuff.setDataArr(goddessGuardModel.getBuffList());
    this.fit();
  }
  private toggle(): void {
    this.isExpanded = !this.isExpanded;
    this.imgArrow.scaleY = this.isExpanded ? -1 : 1;
    this.fit();
  }
  private fit(): void {
    const count = goddessGuardModel.getBuffList().length;
    const rows = Math.ceil(count / COLUMNS);
    const collapsed = count ? CELL_HEIGHT : HEAD_HEIGHT;
    // Without blessings the panel has only room for its arrow.
    this.scroller.visible = count > 0;
    // The scroller is measured in unscaled cells and the panel in rows on the screen. Seven
    // blessings fill ceil(7 / 3) = 3 rows: the scroller gets 115 * 3 = 345, the panel 81 * 3 + 30
    // + 15 = 288. Collapsed, the panel is 115 + 15 = 130 high, or 30 + 15 = 45 without blessings.
    this.scroller.height = this.isExpanded ? CELL_HEIGHT * rows : collapsed;
    this.height = (this.isExpanded ? ROW_HEIGHT * rows + HEAD_HEIGHT : collapsed) + EDGE_HEIGHT;
  }
}
