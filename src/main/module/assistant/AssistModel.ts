import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { AssistGodInfo } from '#protocol/assistant';
import type { Msg } from '#protocol/wire';
import { answerAssist, ASSIST_RED } from '#common/goddess/AssistBtnView';
import { ASSIST_CHANGED } from '#common/events';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { AssistPlace, Constant } from './tables.ts';

export const isCooling = ({ inviteTm }: AssistGodInfo): boolean => inviteTm - svrTmModel.serverTime >= 1000;

/** The goddesses of the guild's other members, who can be borrowed for a challenge. */
export class AssistModel extends BaseModel {
  /** By `AssistPlace`: the number of goddesses who assist, and how often the player has invited for coins. */
  readonly assistCntMap = new Map<number, number>();
  readonly inviteTimes = new Map<number, number>();
  /** Whether the player may invite for diamonds, and for how many battles that is. */
  zsOpen = false;
  zsTimes = 0;
  /** The popup's title, by place. */
  readonly img: Readonly<Record<number, string>> = { [AssistPlace.tower]: 'zz_title_fwztzz_png' };
  private readonly offers = new Map<number, readonly AssistGodInfo[]>();

  constructor() {
    super();
    answerAssist({ countText: (stage) => this.getAssistGods(stage) && this.countText(stage) });
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(ASSIST_RED, [ASSIST_CHANGED, CONDITIONS_CHANGED], this.hasFreeInvitation, this);
  }
  private hasFreeInvitation(stage: number = AssistPlace.tower): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.borrowedGoddess) || this.inviteTimes.get(stage))
      return false;
    const hasRoom = (this.assistCntMap.get(stage) ?? 0) < commonNum(Constant.mostAssists);
    return hasRoom && !!this.getAssistGods(stage)?.some((god) => !god.stage && !isCooling(god));
  }

  n_7002({ stage, gods, inviteTimes, zsOpen, zsTimes }: Msg<7002>): void {
    this.offers.set(stage, gods ?? []);
    this.assistCntMap.set(stage, gods?.filter((god) => god.stage).length ?? 0);
    this.inviteTimes.set(stage, inviteTimes);
    this.zsOpen = !!zsOpen;
    this.zsTimes = zsTimes;
    observer.post(ASSIST_CHANGED);
  }

  getAssistGods(stage: number): readonly AssistGodInfo[] | undefined {
    return this.offers.get(stage);
  }
  countText(stage: number): string {
    return `${this.assistCntMap.get(stage) ?? 0}/${commonNum(Constant.mostAssists)}`;
  }
  /** The price of one invitation in this item. */
  needNumByType(itemId: number): number {
    return costs(common(Constant.assistPrices)).find(({ key }) => key === itemId)?.value ?? 0;
  }
  /** Why the player can't invite for diamonds. */
  get asDes(): string {
    return lanTxt.assistNeedsVip;
  }
  /** Sorts goddesses who can be invited first, then those who assist, then those who rest; each group by power. */
  sortOn(list: readonly AssistGodInfo[]): AssistGodInfo[] {
    const rank = (god: AssistGodInfo): number => (god.stage ? 1 : isCooling(god) ? 2 : 0);
    return list.toSorted((a, b) => rank(a) - rank(b) || b.power - a.power);
  }
}

export const assistModel = new AssistModel();
