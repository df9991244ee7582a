import type { Group, UIComponent } from '#engine';
import { lanTxt } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { BattleWinView } from './BattleWinView.ts';
import type { WinListView } from './WinListView.ts';
import { playOf } from '../play/playRecords.ts';
import { isInPlayOf } from './leaveResult.ts';
import { resultCountdown } from './resultCountdown.ts';
import type { ResultVo } from './ResultVo.ts';
import { WinSubView } from './WinSubView.ts';

/** The two buttons of a page that offers the next fight. */
export interface GoOnOffer {
  /** The text of the button that goes on. {0} is the time until it does so by itself. */
  readonly text: string;
  readonly seconds?: number;
  readonly exitText?: string;
  /** Runs at a tap on the other button, before the screen closes. */
  readonly onExit?: () => void;
}

const SECONDS = 5;

/** The base of pages after which the player goes on or leaves. The play's `goOn` asks for the next fight. */
export abstract class WinGoOnView extends WinSubView {
  // Parts of the pages' layouts.
  declare readonly grpTwoBtn: Group;
  declare readonly btnExit: ScaleButton;
  declare readonly btnLast: ScaleButton;
  protected keepOn = false;

  override get buttonParts(): readonly Group[] {
    return [this.grpTwoBtn];
  }
  override get buttons(): readonly UIComponent[] {
    return this.grpTwoBtn.visible ? [this.btnExit, this.btnLast] : [];
  }

  /** Without an offer the page has a claim button. */
  protected offer(_result: ResultVo): GoOnOffer | null {
    return { text: `${lanTxt.k_814} ({0})` };
  }

  protected override showHideBtn(screen: BattleWinView, result: ResultVo): void {
    const offer = this.offer(result);
    this.grpTwoBtn.visible = !!offer;
    if (!offer) return super.showHideBtn(screen, result);
    const { text, seconds = SECONDS, exitText = lanTxt.k_2135, onExit } = offer;
    const { btnExit, btnLast } = this;
    const goOn = (): void => {
      this.keepOn = true;
      this.close();
    };
    const exit = (): void => {
      onExit?.();
      this.close();
    };
    btnExit.label = exitText;
    btnExit.clk(exit, screen);
    btnLast.clk(goOn, screen);
    resultCountdown(screen, btnLast.labelDisplay, seconds, text, goOn);
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, false);
  }

  override netSenderPost(result: ResultVo): void {
    const { goOn } = playOf(result.playsType);
    // A player who is in another play by now stays there.
    const wanted = this.keepOn && isInPlayOf(result);
    if (!wanted || !goOn || goOn(result) === false) super.netSenderPost(result);
  }
}
