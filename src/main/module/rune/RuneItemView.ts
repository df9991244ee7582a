/*
 * Draws one slot of the rune disc as locked, empty or filled, and explains a locked one when it is
 * tapped. `setData` draws the state and keeps the slot, which the tap handler reads later. The
 * fade-in works apart from this, on the transparency of the box alone.
 */
import { Module } from '#core/jumps/modules';
import { type ComponentProps, type KindOf, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { RuneSlot } from './RuneModel.ts';
import { showRune } from './showRune.ts';

declare module '#engine' {
  interface Kinds {
    RuneItemView: KindOf<RuneItemView, ComponentProps>;
  }
}

const SOCKET = { x: 60, y: 46 };

/** One slot of the disc. */
export class RuneItemView extends View('RuneItemSkin') {
  /** The slot's number. */
  tag = 0;
  private slot: RuneSlot | undefined;

  override onOpen(): void {
    this.clk(this.explainLock, this);
  }
  override destroy(): void {
    Tween.removeTweens(this.boxItem);
  }

  setData(slot: RuneSlot): void {
    const { isOpen, lockStr, runeCfg, runeLv } = (this.slot = slot);
    this.imgLock.visible = !isOpen;
    this.boxLock.visible = !!lockStr;
    this.lblLock.text = lockStr;
    this.imgIcon.visible = this.boxName.visible = !!runeCfg;
    this.imgAdd.visible = isOpen && !runeCfg;
    // The effect marks a slot that can be filled, so it follows the plus sign: open and without a
    // rune.
    MovieClip.addDisplayMc(this.boxItem, { url: 'fw_kaz', pos: SOCKET }, this.imgAdd.visible);
    if (runeCfg) showRune(this, runeCfg, runeLv);
  }

  /** Stays invisible for `delay` milliseconds, and then fades in. */
  appear(delay: number): void {
    const { boxItem } = this;
    // A fade that is still running would raise alpha again during the delay.
    Tween.removeTweens(boxItem);
    boxItem.alpha = 0;
    loopMgr.once(this.fadeIn, this, delay);
  }
  private fadeIn(): void {
    MovieClip.playViewMc({ contianer: this.boxMc, playTp: 'fw_fwg' });
    Tween.get(this.boxItem).to({ alpha: 1 }, 200);
  }

  private explainLock(): void {
    const { slot } = this;
    // A tap may come before `setData`, when there is no slot yet.
    if (!slot || slot.isOpen) return;
    // Only the first closed slot has a `lockStr`, so only that one leads to the tower; later ones
    // just show their condition.
    if (slot.lockStr) linkModel.doLinkTo(Module.runeTower);
    else ui.showMsg(slot.tips);
  }
}
