import { HtmlUtil, lanTxt, StringUtil } from '#pub';
import { Component } from '#core/views/Component';
import type { BattleFailView } from './BattleFailView.ts';
import type { FailSameView } from './FailSameView.ts';
import { fightMgr } from '../FightModule.ts';
import { playOf } from '../play/playRecords.ts';
import { ReportBattle } from '../report/ReportBattle.ts';
import { leaveResult } from './leaveResult.ts';
import { resultCountdown } from './resultCountdown.ts';
import { fieldsOf, type ResultVo } from './ResultVo.ts';

/** The line that names who has beaten the player. */
export const beatenBy = (name = ''): string => StringUtil.substitute(lanTxt.k_807, HtmlUtil.escape(name));

/**
 * What a play tells of a loss, over the body that all losses share. A page overrides the steps in which it differs. It
 * has to give the player a way out, such as by `showExit`.
 */
export class FailSubView extends Component {
  override anima = 0;
  protected screen!: BattleFailView;
  /** The state of the body's layout. */
  protected readonly bodyState: 'plain' | 'withDivision' = 'plain';

  /** Called by the screen before it shows the page. The page can change the screen here. */
  arrangeScreen(screen: BattleFailView, result: ResultVo): void {
    const { subView } = (this.screen = screen);
    subView.currentState = this.bodyState;
    this.showHideTop(subView, result);
    this.txtStr(subView, result);
    this.txtName(subView, result);
    this.showHideWay(subView, result);
    this.showHideDouble(subView, result);
    this.showHideLink(subView, result);
    this.showHideBtn(screen, result);
    this.txtBtn(screen, result);
    this.txtTime(screen, result);
    this.subViewDis(subView, result);
    this.txtTimeOut(screen, result);
  }
  setData(_result: ResultVo): void {}

  /** Closes the screen that it lies in. */
  override close(): void {
    if (this.screen) this.screen.close();
    else super.close();
  }

  // ---- the body ----

  protected showHideTop({ grpTop }: FailSameView, _result: ResultVo): void {
    grpTop.visible = true;
  }
  protected txtStr({ txtStr }: FailSameView, _result: ResultVo): void {
    txtStr.textFlow = lanTxt.k_1908;
  }
  protected txtName({ txtName }: FailSameView, _result: ResultVo): void {
    txtName.text = '';
  }
  protected showHideWay({ grpWay }: FailSameView, _result: ResultVo): void {
    grpWay.visible = true;
  }
  protected showHideDouble({ txtDouble }: FailSameView, result: ResultVo): void {
    txtDouble.visible = !!fieldsOf<{ isDouble: number }>(result).isDouble;
  }
  protected showHideLink({ grpLink }: FailSameView, _result: ResultVo): void {
    grpLink.visible = true;
  }
  protected showHideBtn({ subView }: BattleFailView, _result: ResultVo): void {
    subView.btnExit.visible = false;
  }
  protected txtBtn({ subView }: BattleFailView, _result: ResultVo): void {
    subView.btnExit.label = '';
  }
  protected txtTime({ subView }: BattleFailView, _result: ResultVo): void {
    subView.txtTime.text = '';
  }
  /** Override this to pass the result to the body, which then shows rewards, advice and ways to become stronger. */
  protected subViewDis(_body: FailSameView, _result: ResultVo): void {}
  protected txtTimeOut({ subView }: BattleFailView, _result: ResultVo): void {
    const { curBattle } = fightMgr;
    subView.lbl_outTime.visible = curBattle instanceof ReportBattle && curBattle.isReportTimeOut;
  }

  /** For `setData`: the body's exit button, which closes the screen by itself after a while. */
  protected showExit(seconds: number, text = lanTxt.k_329): void {
    const { screen } = this;
    const { btnExit } = screen.subView;
    btnExit.visible = true;
    resultCountdown(screen, btnExit.labelDisplay, seconds, text, () => screen.close());
  }

  // ---- the close ----

  netSenderPost(result: ResultVo): void {
    const play = playOf(result.playsType);
    if (result.clickFun) result.clickFun();
    else if (play.afterLoss) play.afterLoss(result);
    else leaveResult(result);
  }
}
