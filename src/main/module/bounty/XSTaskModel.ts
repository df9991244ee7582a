/*
 * Keeps the player's bounty state as the host last sent it and answers the views' questions about
 * it. The methods named with n_ and a number take in the host's messages: board, earnings and
 * calls for help replace the stored value as a whole, and the two messages of the fight are passed
 * on without being stored. State is stored before its event is posted, because listeners read it
 * back from here. The red marks follow from the same state and are checked again on these events.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { BountyHelp } from '#protocol/bounty';
import type { Answers, Msg } from '#protocol/wire';
import {
  BOUNTY_HELP_CHANGED,
  BOUNTY_CHANGED,
  BOUNTY_EARNED,
  BOUNTY_FIGHT_BEGUN,
  BOUNTY_HURT_CHANGED,
} from './events.ts';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, MODULE_CLAIMED } from '#core/events';
import { type Condition, costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { meets } from '#core/conditions/meets';
import { BountyItem, difficultyOf } from './ids.ts';
import type { BountyBossRow, BountyDiffRow, BountyLevelRow } from './tables.ts';

/** The module, and its tabs: something can be fought, somebody calls for help, the level can be raised. */
export const BountyRed = { module: 208, board: 209, help: 210, level: 211 } as const;

/** The bounties: the board, the calls for help, and the player's bounty level. */
export class XSTaskModel extends BaseModel {
  /**
   * Undefined until the first board arrives. The getters for its numbers give 0 until then, and
   * the level counts as 1.
   */
  private info: Answers['n_7901'] | undefined;
  private earned: Answers['n_7903'] = {
    bounty: 0,
    hisBounty: 0,
    weekBounty: 0,
    bboss: 0,
    help: 0,
    bbuy: 0,
    diff: 0,
    invite: 0,
  };
  private helps: readonly BountyHelp[] = [];
  /** The newest call that the player has seen. */
  private seenHelp = 0;

  override bindRedCheck(): void {
    const { module, board, help, level } = BountyRed;
    const triggers = [CONDITIONS_CHANGED, MODULE_CLAIMED];
    // Binds one tab's mark. Changed conditions and a claimed module trigger it besides the tab's
    // own events, and it stays off while the module is still closed, whatever the tab's check
    // would say.
    const bind = (key: number, events: readonly (number | string)[], check: () => boolean): void =>
      redMgr.bindCheck(
        key,
        [...triggers, ...events],
        () => ModuleOpenUtil.checkBeforeTask(Module.bounty) && check(),
      );
    bind(board, [BOUNTY_CHANGED, CURRENCY_CHANGED], () => this.canFight());
    bind(help, [BOUNTY_CHANGED, BOUNTY_HELP_CHANGED], () => this.hasNewHelp());
    bind(level, [BOUNTY_EARNED, BOUNTY_CHANGED], () => this.canRaise());
    redMgr.bindCheck(module, [board, help, level]);
  }
  /**
   * A bounty already taken is enough, since its challenge was spent on taking it. Otherwise it
   * needs a challenge in the bag and a card whose state is 0. Without a board the answer is false.
   */
  private canFight(): boolean {
    const { bossId, bossList } = this.info ?? {};
    const hasChallenge = itemModel.getCountById(BountyItem.challenge) > 0;
    return !!bossId || (hasChallenge && !!bossList?.some(({ state }) => !state));
  }
  /**
   * With no helps left, new calls don't count. With 100 as the newest seen time, calls from 90 and
   * 120 give true because of the second.
   */
  private hasNewHelp(): boolean {
    return !!this.info?.helpNum && this.helps.some(({ createTime }) => createTime > this.seenHelp);
  }

  // ---- the board ----

  getXSTaskInfo(): Answers['n_7901'] | undefined {
    return this.info;
  }
  get leftFreeRefresh(): number {
    return this.info?.freeNum ?? 0;
  }
  get goldRefreshCost(): number {
    return this.info?.refreshCost ?? 0;
  }
  /** Challenges bought today. */
  get bought(): number {
    return this.info?.buyWantedNum ?? 0;
  }
  get maxBuyFight(): number {
    return this.info?.maxBuyNum ?? 0;
  }

  rowOf(bossId: number | undefined): BountyBossRow | undefined {
    return config.bountyBoss.getCfgByProp('bossId', bossId ?? 0);
  }
  getBossRwds(row: BountyBossRow | undefined): Pair[] {
    return costs(row?.reward);
  }
  /** The difficulty that fits the most damage that the player has done in a second. */
  get difficulty(): BountyDiffRow | undefined {
    // A player without any recorded damage is looked up with 0, which falls into the first
    // difficulty.
    return difficultyOf(config.bountyDiff.list, this.info?.highestDps ?? 0);
  }

  n_7901(info: Msg<7901>): void {
    // Has to be compared before the old board is replaced. The first message counts as a raise
    // too, because there is no earlier level to equal the new one.
    const isRaised = this.info?.wantedLevel !== info.wantedLevel;
    this.info = info;
    observer.post(BOUNTY_CHANGED);
    if (isRaised) observer.post(BOUNTY_EARNED);
  }

  // ---- the level ----

  getSXTaskCurrencyInfo(): Answers['n_7903'] {
    return this.earned;
  }
  get levelRow(): BountyLevelRow | undefined {
    return config.bountyLevel.get(this.info?.wantedLevel ?? 1);
  }
  isMet({ key, value }: Condition): boolean {
    return meets(key, value, false);
  }
  canRaise(): boolean {
    const { condition } = this.levelRow ?? {};
    // The length is tested because every() is true for an empty list, and the last level would
    // then seem ready to be raised.
    return !!condition?.length && condition.every((one) => this.isMet(one));
  }
  n_7903(earned: Msg<7903>): void {
    this.earned = earned;
    observer.post(BOUNTY_EARNED);
    // Conditions of the bounty level can count what was earned, so whatever depends on conditions
    // must be checked again.
    observer.post(CONDITIONS_CHANGED);
  }

  // ---- help ----

  /** Other players' calls for help, the newest first. */
  getXSHelpList(): readonly BountyHelp[] {
    return this.helps;
  }
  getXSHelpInfoByTm(createTime: number): BountyHelp | undefined {
    return this.helps.find((help) => help.createTime === createTime);
  }
  setCancelHelpRed(): void {
    // The old value takes part in the maximum, so an empty or older list can't move the mark back
    // and make seen calls new again.
    this.seenHelp = Math.max(this.seenHelp, ...this.helps.map(({ createTime }) => createTime));
    redMgr.resetRed(BountyRed.help);
    observer.post(BOUNTY_HELP_CHANGED);
  }
  n_7909({ helps }: Msg<7909>): void {
    // The host may send no list at all; the readers then still get an array.
    this.helps = helps ?? [];
    observer.post(BOUNTY_HELP_CHANGED);
  }

  // ---- the fight ----

  n_7905(start: Msg<7905>): void {
    observer.post(BOUNTY_FIGHT_BEGUN, start);
  }
  n_7907(damages: Msg<7907>): void {
    observer.post(BOUNTY_HURT_CHANGED, damages);
  }
}

export const xsTaskModel = new XSTaskModel();
