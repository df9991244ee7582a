/*
 * Draws one card of the codex, opens its popup on a click and can play an entrance. What it draws
 * depends on the fetter state in `cardModel`, which has to be set before the row gets its data.
 * The entrance runs from a timer to a tween on `group_all`, and `stopOpenEffect` ends both.
 */
import { Tween } from '#engine';
import { ColorUtil, loopMgr, MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { drawCardFace } from './cardFace.ts';
import { CARD_RED, cardModel, NONE } from './CardModel.ts';
import { IntrodeGodInfoView } from './IntrodeGodInfoView.ts';
import type { CardRow } from './tables.ts';

const GLOWS: Readonly<Record<number, string>> = { 5: 'tujian_color6', 6: 'tujian_color7' };
const GLOW_SCALE = 0.66;

/** A card with the player's star; while the popup of a fetter is open, with the star that the fetter needs. */
export class IntrodeCenterRender extends Row('IntrodeCenterRenderSkin')<CardRow> {
  override onToStage(): void {
    this.clk(() => ui.popup(IntrodeGodInfoView, { params: [this.data] }), this);
  }
  override destroy(): void {
    this.stopOpenEffect();
  }

  protected override dataChanged(): void {
    const { cardId, group, quality } = this.data;
    const active = cardModel.getCardStar(cardId);
    const fetter = cardModel.centerClickIdx ? undefined : config.cardFetter.get(cardModel.topFettIdx);
    const star = (fetter ?? active)?.star ?? 0;
    // No card matches a pair of `NONE`, so the red dot and the glow stay off in a fetter's popup.
    // Leaving the parameters out would ask about all cards instead.
    const redOf = fetter ? ([NONE, NONE] as const) : ([group, cardId] as const);
    const glow = { url: GLOWS[quality] ?? 'tujian_dk1', scale: GLOW_SCALE };
    drawCardFace(this, this.data, star);
    this.currentState = fetter ? 'fetter' : 'normal';
    // Grey means that `star` isn't reached: a card with 2 stars is grey if the fetter needs 3. An
    // inactive card is grey even at 0.
    this.imgHead.filters = cardModel.checkIsAct(cardId, star) ? null : ColorUtil.FILTER_GRAY;
    this.imgNoAct.visible = !active;
    this.bindRedCtrl(CARD_RED.card, this, ...redOf);
    MovieClip.addDisplayMc(this.grpEff, glow, cardModel.getTotalUpRed(...redOf));
  }

  /** Hides the card and lets it spring up after `delay` milliseconds. */
  showOpenEffect(delay = 0): void {
    // Ends an entrance still under way, so that two never work on the same group.
    this.stopOpenEffect();
    this.group_all.alpha = 0;
    if (delay) loopMgr.once(this.springUp, this, delay);
    else this.springUp();
  }
  private springUp(): void {
    this.group_all.scaleY = 0.8;
    Tween.get(this.group_all).to({ scaleY: 1.05, alpha: 1 }, 150, 'sineIn').to({ scaleY: 1 }, 130);
  }
  stopOpenEffect(): void {
    loopMgr.clear(this.springUp, this);
    Tween.removeTweens(this.group_all);
    // A tween removed halfway would leave the card transparent or squeezed.
    Object.assign(this.group_all, { alpha: 1, scaleY: 1 });
  }
}
