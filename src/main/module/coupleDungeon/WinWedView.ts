import { Module } from '#core/jumps/modules';
import type { Img, Label } from '#engine';
import { lanTxt, loopMgr, netSender } from '#pub';
import type { Answers } from '#protocol/wire';
import type { BonusData } from '#protocol/item';
import { leaveResult } from '#battle/result/leaveResult';
import { resultCountdown } from '#battle/result/resultCountdown';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { assistantModel } from '#module/assistant/AssistantModel';
import type { WinListView } from '#battle/result/WinListView';
import { ratingIcon, UNRATED } from './tables.ts';
import { wedFight } from './WedFightModel.ts';

const CLOSES_AFTER_SECONDS = 32;
/** The assistant begins the next fight after this time. */
const NEXT_FIGHT_MS = 5000;
/** The type of the assistant's row for this dungeon, and the index of its option to fight again. */
const [PLAYED, FIGHT_AGAIN] = [1, 1];
const Next = { leave: 0, again: 1 } as const;

/** The result page of the couple's dungeon. If the assistant plays, it may begin the next fight. */
export class WinWedView extends View('WinWedSkin', WinSubView) {
  /** Whether the assistant has requested the next fight. */
  private isFightingAgain = false;

  override onOpen(): void {
    this.isFightingAgain = false;
    this.btnWedClose.clk(() => this.close(), this);
    resultCountdown(this, this.lblWedCd, CLOSES_AFTER_SECONDS, lanTxt.k_1322, () => this.close());
    loopMgr.once(this.askAssistant, this, NEXT_FIGHT_MS);
  }

  override setData(result: ResultVo): void {
    const { kills, ratings, rating = UNRATED, highRating = 0 } = fieldsOf<Answers['n_8544']>(result);
    this.lblWedCount.text = wedFight.count;
    showGain(this.imgRwd1, this.lblRwd1, kills?.[0]);
    showGain(this.imgRwd2, this.lblRwd2, ratings?.[0]);
    showGain(this.imgIcon2, this.lblCount2, ratings?.[1]);
    this.imgLvl.source = ratingIcon(rating);
    this.imgHisLvl.source = ratingIcon(highRating ? Math.min(highRating, rating) : rating);
    this.imgNew.visible = !highRating || rating < highRating;
  }

  private askAssistant(): void {
    const entry = config.afkHelper.getCfgByProp(['type', 'menuId'], [PLAYED, Module.coupleDungeon]);
    if (!entry || !assistantModel.getAssistantingByModuleId(Module.coupleDungeon)) return;
    const setting = assistantModel.getAfkMenuVoById(entry.id);
    if (!setting?.isOpen || setting.index[FIGHT_AGAIN] !== 1) return;
    // The service may have run out, or the player wants no more fights after the best rating.
    if (!assistantModel.checkIsOpen() || !assistantModel.checkModuleCanPlay(entry)) return;
    this.isFightingAgain = true;
    netSender.c_8546(Next.again);
    this.close();
  }

  protected override showHideBtn(): void {}
  protected override showHideList(list: WinListView): void {
    list.visible = false;
  }
  protected override listLayout(): void {}

  /** Leaves the dungeon, unless the next fight was requested already. */
  override netSenderPost(result: ResultVo): void {
    if (!this.isFightingAgain) leaveResult(result, () => netSender.c_8546(Next.leave));
  }
}

function showGain(icon: Img, count: Label, gain: BonusData | undefined): void {
  icon.source = gridModel.getGridSourceById(gain)?.icon ?? null;
  count.text = gain?.count ?? '';
}
