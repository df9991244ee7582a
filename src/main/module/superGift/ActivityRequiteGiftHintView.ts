/*
 * Fills the stage with a popup that advertises one gift row and offers a jump to the module that
 * matters for it. The opener passes the row and a kind from 1 to 4. The kind picks background,
 * title and counter, and is kept until the player taps the jump button.
 */
import { Module } from '#core/jumps/modules';
import { app, lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import type { RequiteGiftNode } from './RequiteGiftModel.ts';

/** The `pre…` hints announce a gift that the player will soon reach, the others one that he can buy now. */
export const RequiteGiftUIType = { prePower: 1, preGoddessNum: 2, Power: 3, GoddessNum: 4 } as const;
const { prePower, preGoddessNum, Power } = RequiteGiftUIType;

/**
 * Indexed by the kind, like the titles below, so both lists must keep the order of the numbers 1
 * to 4. Slot 0 is for a hint without a kind.
 */
const GROUNDS = ['', 'hklb_bg_03_1_png', 'hklb_bg_04_1_png', 'hklb_bg_03_png', 'hklb_bg_04_png'];
const titles = (): readonly string[] => [
  '',
  lanTxt.requiteNearPower,
  lanTxt.requiteNearGoddesses,
  lanTxt.requiteOpenPower,
  lanTxt.requiteOpenGoddesses,
];

/** Announces a gift for power or goddesses over the whole screen. */
export class ActivityRequiteGiftHintView extends View('ActivityRequiteGiftHintSkin') {
  private kind = 0;

  override onCreate(): void {
    this.onStageResize();
  }
  override onStageResize(): void {
    this.width = app.stageWidth;
    this.height = app.stageHeight;
  }

  override onOpen(row?: RequiteGiftNode, kind = 0): void {
    this.kind = kind;
    this.btnGo.clk(this.handleClkGo, this);
    this.btn_close.clk(() => this.close(), this);
    this.onStageResize();
    // Both start empty because at most one is filled below.
    this.txtCountOne.text = this.txtCountTwo.text = '';
    if (!row) return;
    if (kind === prePower) this.txtCountOne.text = String(row.leftCount());
    if (kind === preGoddessNum) this.txtCountTwo.text = String(row.leftCount());
    this.imgBg.source = GROUNDS[kind] ?? '';
    this.lblTitle.text = titles()[kind] ?? '';
    this.listRwd.setDataArr(row.rewards);
  }

  private handleClkGo(): void {
    linkModel.doLinkTo(this.kind === prePower || this.kind === Power ? Module.huntPower : Module.requiteGift);
    this.close();
  }
}
