import { fill, lanTxt, purchase, request } from '#pub';
import type { LandInfo } from '#protocol/holyLand';
import { firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { common, commonNum, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import type { MonsterRow } from '#scene/unit/rows';
import { HolyCommon, HolyItem, Operate, SWEEP, type ZodiacRow } from './tables.ts';
import type { TypeChapter } from './TypeChapter.ts';

const cellsOf = (rewards: readonly Pair[] = []): GridVo[] =>
  rewards.flatMap((reward) => gridModel.getGridVo(reward) ?? []);

/** A land, and what the player has done there. */
export class TypeSection {
  star = 0;
  challengeTimes = 0;
  totalChallengeNum: number;

  constructor(
    readonly cfg: ZodiacRow,
    readonly group: TypeChapter,
    readonly index: number,
  ) {
    this.totalChallengeNum = this.isBoss ? commonNum(HolyCommon.tries) : 0;
  }
  setLandInfo({ star, challengeTimes, totalChallengeNum }: LandInfo): void {
    Object.assign(this, { star, challengeTimes, totalChallengeNum });
  }

  get landId(): number {
    return this.cfg.id;
  }
  get isBoss(): boolean {
    return this.cfg.elite === 1;
  }
  /** The chapter's number and the land's number in it, as "2-3". */
  get number(): string {
    return `${this.group.chapterId}-${this.index + 1}`;
  }
  get sectionName(): string {
    return this.isBoss ? (this.monster?.name ?? '') : this.number;
  }
  get monster(): MonsterRow | undefined {
    return config.monster.get(this.cfg.monster);
  }
  get showReward(): readonly Pair[] {
    return this.cfg.rewardShow;
  }
  get regularRwd(): GridVo[] {
    return cellsOf(this.cfg.rewardShow);
  }
  get randomRwd(): GridVo[] {
    return cellsOf(this.cfg.randomShow);
  }

  // ---- what the player may do ----

  /** Whether the land is open. With `showMsg`, a toast tells the player why it isn't. */
  getActive(showMsg = false): boolean {
    const before = this.group.model.getHolyLandInfo(this.landId - 1);
    if (before && !before.star) {
      if (showMsg) ui.showMsg(lanTxt.holyLandLocked, [before.number]);
      return false;
    }
    return ComUtil.checkItemIsEnough(this.group.condition, showMsg);
  }
  get canShowSweep(): boolean {
    const { MAX_Star } = this.group.model;
    return this.star >= MAX_Star && ComUtil.checkItemIsEnough(config.onetouch.get(SWEEP)?.openParam, false);
  }
  /** Today's challenges that are left. Only those of bosses are limited. */
  get triesLeft(): number {
    return this.isBoss ? Math.max(0, this.totalChallengeNum - this.challengeTimes) : Infinity;
  }
  private get hasPoints(): boolean {
    const { challengePoint, NeedPoint } = this.group.model;
    return challengePoint >= NeedPoint;
  }
  /** With `showMsg`, a toast tells the player what is missing. */
  checkCanFight(showMsg = false): boolean {
    if (!this.getActive(showMsg)) return false;
    if (this.triesLeft > 0 && this.hasPoints) return true;
    if (showMsg && !this.triesLeft) ui.showMsg(lanTxt.k_358);
    else if (showMsg) ui.showMsg(lanTxt.k_59, config.item.get(HolyItem.points)?.name);
    return false;
  }

  /** Fights for the land or sweeps it, or offers what is missing for that. True if the request was sent. */
  challenge(isSweep: boolean): boolean {
    const { model } = this.group;
    if (model.currentLandId) ui.showMsg(lanTxt.k_492);
    else if (isSweep && !this.canShowSweep) ui.showMsg(config.onetouch.get(SWEEP)?.desc ?? '');
    else if (!this.getActive(true)) return false;
    else if (!this.triesLeft) void this.handleBuyCount();
    else if (!this.hasPoints) model.buyPoint();
    else if (isSweep) return request(5007).c_5008(this.landId, Operate.sweep);
    else return request(5015).c_5008(this.landId, Operate.fight);
    return false;
  }

  /** Offers one more challenge for today. */
  async handleBuyCount(): Promise<void> {
    const price = firstCost(common(HolyCommon.tryPrice));
    const left = commonNum(HolyCommon.mostTries) - this.totalChallengeNum;
    if (!price || left <= 0) return void ui.showMsg(lanTxt.holyLandNoTries);
    const name = config.item.get(price.key)?.name ?? '';
    if (!(await ui.ask(fill(lanTxt.holyLandBuyTry, price.value, name, left)))) return;
    if (ComUtil.checkItemIsEnough(price)) purchase(5013).c_5011(this.landId);
  }
}
