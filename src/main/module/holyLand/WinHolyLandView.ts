/*
 * Fills the result page of a land on top of the shared go-on page. setData takes the result, shows
 * its stars and leaves the counts to showCounts, which runs again on HOLY_LAND_CHANGED, so the
 * numbers stay current while the page is open. offer decides from the stars and the following land
 * what else the player can do, and showHideBtn asks it again to find the sweeps that have no
 * offer.
 */
import type { Group, UIComponent } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { type GoOnOffer, WinGoOnView } from '#battle/result/WinGoOnView';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { View } from '#core/views/View';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { HOLY_LAND_CHANGED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { Operate } from './tables.ts';

const SWEEP_SECONDS = 10;
const resultOf = (result: ResultVo): Partial<Answers['n_5007']> => fieldsOf(result);
/**
 * A result without an operate field counts as a fight.
 */
const isSweep = (result: ResultVo): boolean => resultOf(result).operate === Operate.sweep;

/** The result page of a land that was won or swept: its stars, and what is left for the next one. */
export class WinHolyLandView extends View('WinHolyLandSkin', WinGoOnView) {
  /**
   * Kept because showCounts also runs on the event, when no result is at hand.
   */
  private landId = 0;

  override get buttonParts(): readonly Group[] {
    return [...super.buttonParts, this.btnGet];
  }
  override get buttons(): readonly UIComponent[] {
    return [...super.buttons, this.btnGet];
  }
  protected override get claimButton(): ScaleButton {
    return this.btnGet;
  }

  override onOpen(): void {
    this.btnGet.clk(() => this.close(), this);
    observer.on(HOLY_LAND_CHANGED, this.showCounts, this);
  }
  override setData(result: ResultVo): void {
    const { landId = 0, winStar = 0 } = resultOf(result);
    this.landId = landId;
    const stars = [this.imgStar0, this.imgStar1, this.imgStar2];
    stars.forEach((star, i) => (star.visible = i < winStar));
    // Must come before showCounts: for a known land that method sets btn_topNum again, by whether
    // it has a boss. So a won boss shows the button without a sweep, and a swept ordinary land
    // hides it.
    for (const part of [this.grpHolySd, this.btn_topNum]) part.visible = part.inLayout = isSweep(result);
    this.showCounts();
    const { grpHolySd, btn_topNum, grpCounts } = this;
    // Needs the final visibility from showCounts. With both parts hidden, the page ends where
    // grpCounts begins.
    this.height = grpHolySd.visible || btn_topNum.visible ? this.height : grpCounts.y;
  }
  private showCounts(): void {
    const { btn_topNum } = this;
    this.lblCount.text = holyLandModel.challengePoint;
    const land = holyLandModel.getHolyLandInfo(this.landId);
    // The points above are up to date even when the land is unknown; the rest then stays as
    // setData left it.
    if (!land) return;
    const { isBoss, triesLeft, totalChallengeNum } = land;
    const colour = triesLeft > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.txtTopCount.textFlow = fill(lanTxt.k_2075, `${triesLeft}/${totalChallengeNum}`, colour);
    btn_topNum.visible = btn_topNum.inLayout = isBoss;
  }

  /** After a sweep the other button sweeps once more, and nothing leads to the next land. */
  protected override offer(result: ResultVo): GoOnOffer | null {
    const { winStar = 0, landId = 0 } = resultOf(result);
    // This holds for sweeps too: below full stars, or after the last land, there is no offer.
    if (winStar < holyLandModel.MAX_Star || !holyLandModel.getHolyLandInfo(landId + 1)) return null;
    if (!isSweep(result)) return { text: `${lanTxt.k_814} ({0})` };
    const onExit = (): void => result.clickFun?.();
    return { text: lanTxt.k_329, seconds: SWEEP_SECONDS, exitText: lanTxt.k_2134, onExit };
  }
  protected override showHideBtn(screen: BattleWinView, result: ResultVo): void {
    if (!isSweep(result) || this.offer(result)) return super.showHideBtn(screen, result);
    // The claim button of a sweep has no countdown.
    this.grpTwoBtn.visible = false;
    this.btnGet.visible = true;
  }
  override closeExet(): void {}
}
