/*
 * Compares the player's bounty level with the next one and lets the player raise it. The model
 * supplies the current row and judges the conditions; the view redraws when the level, the board
 * or the earnings change. Raising goes to the host, and the new level appears once its message has
 * passed through the model. Each condition gets a row that shows the progress and, while it is
 * unmet, a button that leads to where it can be met.
 */
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt, markup, MovieClip, netSender, observer, request, StringUtil } from '#pub';
import { conditionModel } from '#core/conditions/ConditionModel';
import type { Condition } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BOUNTY_CHANGED, BOUNTY_EARNED } from './events.ts';
import type { BountyLevelRow } from './tables.ts';
import { xsTaskModel } from './XSTaskModel.ts';

const RAISED_EFFECT = 8;
/** Pixels from the middle of the screen down to the lower part. */
const BELOW_MIDDLE = 158;
/**
 * The usual top of the button box, and the height reserved for it at the end of the lower part.
 */
const BUTTON = { room: 170, top: 127 };

/** The bounty level: what it gives, and what the next one asks for. */
export class XSTaskLobbyView extends View('XSTaskLobbySkin') {
  override onOpen(): void {
    this.btnUp.clk(this.raise, this);
    for (const event of [BOUNTY_EARNED, BOUNTY_CHANGED]) observer.on(event, this.draw, this);
    this.onStageResize();
    // Draws what the model already holds before the host is asked, so the view needn't wait for
    // the answer. The answer redraws it through the events above.
    this.draw();
    netSender.c_7900();
  }
  override onStageResize(): void {
    const { boxBottom, boxBtn } = this;
    boxBottom.top = this.height / 2 + BELOW_MIDDLE;
    // Set again on each resize, so that a shift from an earlier size doesn't remain. For a box of
    // 170 or more, the top is then counted from the end: a lower part of 600 gives 430.
    boxBtn.top = BUTTON.top;
    if (boxBtn.height >= BUTTON.room) boxBtn.top = boxBottom.height - BUTTON.room;
  }

  private draw(): void {
    const row = xsTaskModel.levelRow;
    if (!row) return;
    // The last level has no row after it, so its own row stands on both sides.
    const next = config.bountyLevel.get(row.id + 1) ?? row;
    const conditions = row.condition ?? [];
    const met = conditions.filter((one) => xsTaskModel.isMet(one)).length;
    this.lblHist.textFlow = fill(lanTxt.k_576, xsTaskModel.getSXTaskCurrencyInfo().hisBounty);
    this.fntCurLv.text = String(row.id);
    this.fntNextLv.text = String(next.id);
    this.imgCurIcon.source = `${row.icon}_png`;
    this.imgNextIcon.source = `${next.icon}_png`;
    this.lblCurName.text = row.name;
    this.lblNextName.text = next.name;
    describe(this.lblCurDesc, row);
    describe(this.lblNextDesc, next);
    this.lblPre.textFlow = fill(lanTxt.k_577, met, conditions.length);
    // A row without conditions is the end of the levels: the button and the progress give way to
    // the notice for the highest level.
    this.btnUp.visible = this.lblPre.visible = conditions.length > 0;
    this.maxView.visible = !conditions.length;
    this.lstLink.setDataArr(conditions);
    this.btnUp.showEffect = xsTaskModel.canRaise();
  }

  private raise(): void {
    // This also covers a row without conditions, for which canRaise is false.
    if (!xsTaskModel.canRaise()) return ui.showMsg(lanTxt.k_317);
    if (request(7901).c_7916()) MovieClip.playViewMc({ contianer: this, playTp: RAISED_EFFECT, mcCount: 2 });
  }
}

/** With attributes, each of them has a line that begins with the description. */
function describe(label: Label, { freeTimes, baseHelp, rewardUp, prop }: BountyLevelRow): void {
  const text = fill(lanTxt.k_1203, freeTimes, baseHelp, rewardUp).markup;
  label.textFlow = prop ? PropUtil.getFormatPropStr(prop, text + lanTxt.k_592, '\n', '') : markup(text);
}

/** A condition of the next level. */
export class XSTaskLobbyRender extends Row('XSTaskLobbyRenderSkin')<Condition> {
  override onToStage(): void {
    this.btnLink.clk(() => linkModel.doLinkTo(conditionModel.getJumpId(this.data.key)), this);
  }

  protected override dataChanged(): void {
    const { key, value } = this.data;
    const [have, need] = [conditionModel.getConditionValue(key), Number(value)];
    // Reaching the number exactly is enough: 5 of 5 shows the tick and hides the link.
    const isMet = have >= need;
    this.lblName.text = conditionModel.conditionMap[key]?.name ?? '';
    this.lblNeed.textFlow = fill(
      lanTxt.k_77,
      StringUtil.getDigitString(have),
      StringUtil.getDigitString(need),
      ColorUtil.compareBackColor(have, need),
    );
    this.imgGet.visible = isMet;
    this.btnLink.visible = !isMet;
  }
}
