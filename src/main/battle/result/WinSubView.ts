import { type DisplayObject, type Group, Tween, type UIComponent } from '#engine';
import { lanTxt } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { Component } from '#core/views/Component';
import type { BattleWinView } from './BattleWinView.ts';
import type { WinListView } from './WinListView.ts';
import { Play } from '#core/play/playTypes';
import { playOf } from '../play/playRecords.ts';
import { leaveResult } from './leaveResult.ts';
import { resultCountdown } from './resultCountdown.ts';
import type { ResultVo } from './ResultVo.ts';

const SECONDS = 7;
/** Plays that the player doesn't leave after a victory. */
const GO_ON: readonly number[] = [Play.crossBattlefield, Play.petIsland];

/**
 * What a play tells of a victory, above the rewards. A page overrides the steps in which it differs; the screen is as
 * high as the page and the list need it.
 */
export class WinSubView extends Component {
  override anima = 0;
  protected screen!: BattleWinView;

  /** Parts of the page's layout that hold buttons. The screen puts them below the rewards. */
  get buttonParts(): readonly Group[] {
    return [];
  }
  /** The buttons in them that the player sees. */
  get buttons(): readonly UIComponent[] {
    return [];
  }
  protected get claimButton(): ScaleButton {
    return this.screen.btnGet;
  }

  /** Called by the screen before it shows the page. The page can change the screen here. */
  arrangeScreen(screen: BattleWinView, result: ResultVo): void {
    const { listView } = (this.screen = screen);
    this.imgBig(screen);
    this.showHideBtn(screen, result);
    this.showHideList(listView, result);
    this.showHidehdjl(listView);
    this.listBgIcon(listView);
    this.listLayout(listView, result);
  }
  setData(_result: ResultVo): void {}

  /** The page's part of the entrance, after the panel has unfolded. */
  playTween({ btnGet, grpPageButtons, listView, grpContent }: BattleWinView, frame: number): void {
    const fadeIn = (part: DisplayObject, after: number, frames: number) =>
      Tween.get(part)
        .wait(after * frame)
        .to({ alpha: 1 }, frames * frame);
    for (const button of [btnGet, grpPageButtons]) fadeIn(button, 0.5, 2);
    fadeIn(listView, 1, 3);
    fadeIn(listView.scroller, 2, 0);
    fadeIn(grpContent, 0, 3);
  }

  /** Closes the screen that it lies in. */
  override close(): void {
    if (this.screen) this.screen.close();
    else super.close();
  }

  // ---- the screen ----

  protected imgBig({ imgWin }: BattleWinView): void {
    imgWin.source = 'js_bg_ns02_png';
  }
  /** The claim button is hidden unless this step shows it. */
  protected showHideBtn(screen: BattleWinView, _result: ResultVo): void {
    const { claimButton } = this;
    claimButton.visible = true;
    resultCountdown(screen, claimButton.labelDisplay, SECONDS, lanTxt.k_261, () => screen.close());
  }

  // ---- the rewards ----

  protected showHideList(list: WinListView, { rewards }: ResultVo): void {
    list.visible = rewards.length > 0;
  }
  protected showHidehdjl({ grp_hdjl }: WinListView): void {
    grp_hdjl.visible = true;
  }
  protected listBgIcon({ imgListBg }: WinListView): void {
    imgListBg.source = 'js_bg_sxdb_png';
  }
  /** Shows the rewards in a grid. Subclasses pass `false` for a single row. */
  protected listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, true);
  }

  // ---- the close, in this order ----

  closeExet({ endFun }: ResultVo): void {
    endFun?.();
  }
  netSenderPost(result: ResultVo): void {
    const play = playOf(result.playsType);
    if (play.afterWin) play.afterWin(result);
    else if (!GO_ON.includes(result.playsType)) leaveResult(result);
  }
}
