import type { TextRun } from '#engine';
import { lanTxt, type Markup } from '#pub';
import { type MsgBoxStyle, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** How a box ends. */
const CANCELLED = 1;
const CONFIRMED = 2;
/** Kinds of boxes: `buttons` of the style. */
const ONE_BUTTON = 1;
const YES_NO = 3;

/** The words beside the check box take taps for it. */
const CHECK_REACH = { x: 0, y: 0, width: 210, height: 42 };
const TEXT_HEIGHT = { whole: 180, aboveCheck: 130 };
/** Font sizes for the text. The first one that keeps it clear of title and buttons is used. */
const LETTERS = [
  { size: 20, lineSpacing: 16 },
  { size: 20, lineSpacing: 6 },
  { size: 18, lineSpacing: 4 },
  { size: 16, lineSpacing: 2 },
];

/** A question to the player. `ui.msgBox` opens it and returns the answer. */
export class MsgBoxView extends View('MsgBoxSkin') {
  override anima = 2;
  private boxStyle: MsgBoxStyle = {};
  private key: number | undefined;

  override onCreate(): void {
    this.btnCheck.hitArea = CHECK_REACH;
  }
  override onOpen(
    text: string | Markup | readonly TextRun[] = '',
    style?: MsgBoxStyle | null,
    key?: number,
  ): void {
    this.key = key;
    this.boxStyle = { ...style, buttons: style?.buttons || ONE_BUTTON };
    this.btnCheck.selected = false;
    this.btnSure.clk(this.onClkSure, this);
    this.btncal.clk(this.onClkCal, this);
    this.btnCommon.clk(this.onClkCommon, this);
    this.updateStyle();
    this.LblMsg.textFlow = text;
    this.fitText();
  }

  private fitText(): void {
    const { LblMsg, boxText } = this;
    for (const letters of LETTERS) {
      Object.assign(LblMsg, letters);
      if (LblMsg.height <= boxText.height) return;
    }
  }

  private onClkSure(): void {
    this.close(this.boxStyle.buttonSkins?.[0]?.answer ?? CONFIRMED);
  }
  private onClkCal(): void {
    this.close(this.boxStyle.buttonSkins?.[1]?.answer ?? CANCELLED);
  }
  private onClkCommon(): void {
    this.close(this.boxStyle.buttons === ONE_BUTTON ? CONFIRMED : CANCELLED);
  }

  private updateStyle(): void {
    const { btnSure, btncal, btnCommon, bgView, boxStyle: asked, key } = this;
    const isYesNo = asked.buttons === YES_NO;
    this.resetButtons();
    if (asked.buttons !== ONE_BUTTON) btnCommon.label = lanTxt.k_151;
    bgView.title = asked.titleTxt ?? lanTxt.k_297;
    bgView.btnClose.visible = asked.hideClose === false;
    this.boxYesNo.visible = isYesNo;
    btnCommon.visible = !isYesNo;
    this.boxCheck.visible = key !== undefined;
    this.boxText.height = key === undefined ? TEXT_HEIGHT.whole : TEXT_HEIGHT.aboveCheck;
    for (const [i, button] of (isYesNo ? [btnSure, btncal] : [btnCommon]).entries()) {
      const { label, image } = asked.buttonSkins?.[i] ?? {};
      if (label) button.label = label;
      if (image) button.bgIcon = image;
    }
  }

  private resetButtons(): void {
    const { btnSure, btncal, btnCommon } = this;
    btnSure.label = btnCommon.label = lanTxt.k_150;
    btncal.label = lanTxt.k_151;
    for (const button of [btnSure, btncal, btnCommon]) button.bgIcon = '';
  }

  get checkSelected(): boolean {
    return !!this.btnCheck?.selected;
  }

  override close(result: number | null = CANCELLED): void {
    const { key, checkSelected } = this;
    super.close(result, checkSelected);
    // Only a yes may be remembered: a no doesn't answer later questions.
    if (key !== undefined && result === CONFIRMED) ui.msgBoxLimit[key] = checkSelected;
  }

  /** Resets the buttons, so that the next box doesn't show the changes of this one. */
  override destroy(): void {
    this.resetButtons();
  }
}
