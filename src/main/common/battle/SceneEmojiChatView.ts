/*
 * Opens a list of emoji from a button and sends the tapped one to the server, with a pause between
 * two sends. Taps on the list are handled by one listener on the stage, which also closes the list
 * when the tap lands elsewhere.
 */
import { Ev, getTimer, Img, type TouchEvent } from '#engine';
import { lanTxt, netSender } from '#pub';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** Milliseconds between two emoji. */
const PAUSE = 3000;
const FACE = { width: 84, height: 84, horizontalCenter: 0, verticalCenter: 0 };

export const emojiPicture = (id: number): string | null => config.emoji?.get(id)?.res ?? null;

export class WorldBossEmojiRender extends Row('WorldBossEmojiRenderSkin')<number> {
  private readonly face = this.grp_eff.addChild(Object.assign(new Img(), FACE));

  protected override dataChanged(): void {
    // Makes the row itself the target of a tap, which `handleTouchStage` tests for.
    this.touchChildren = false;
    this.face.source = emojiPicture(this.data);
  }
}

/** Throws an emoji into the scene: all who are there see it over the hero. */
export class SceneEmojiChatView extends View('SceneEmojiChatSkin') {
  /**
   * Lets the first emoji pass at any timer value.
   */
  private _lastSendEmojiTime = -Infinity;

  override onOpen(): void {
    this.emojiScroll.visible = false;
    this.emojiList.setDataArr(ComUtil.getDanmuEmojis());
    this.btnEmoji.clk(this.toggle, this);
    this.stage?.on(Ev.TAP, this.handleTouchStage, this);
  }

  private toggle(): void {
    this.emojiScroll.visible = !this.emojiScroll.visible;
  }

  private handleTouchStage({ target }: TouchEvent): void {
    // The button has its own handler; closing here too would undo its toggle.
    if (target === this.btnEmoji || !this.emojiScroll.visible) return;
    this.emojiScroll.visible = false;
    if (target instanceof WorldBossEmojiRender) this.send(target.data);
  }

  private send(emojiId: number): void {
    const elapsed = getTimer() - this._lastSendEmojiTime;
    // After 1200 ms the rest is 1.8 s, shown as 1. Exactly 3000 ms is still refused.
    if (elapsed <= PAUSE) return ui.showMsg(`${lanTxt.k_845}${Math.floor((PAUSE - elapsed) / 1000)}s)`);
    this._lastSendEmojiTime = getTimer();
    netSender.c_2417(emojiId);
  }
}
