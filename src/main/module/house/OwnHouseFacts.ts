/*
 * Keeps the player's money, the applied house level and the partner's open requests up to date on
 * a given screen. Each part can be refreshed alone, and show runs them all. The numbers are read
 * afresh from the models on each call; the only state kept here is whether the request button is
 * pulsing.
 */
import { Currency } from '#core/items/currencies';
import { type PartsOf, Tween } from '#engine';
import { fill, lanTxt, loopMgr } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { levelPicture } from './levelFacts.ts';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { HOUSE_MONEY } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';

type Screen = Pick<
  PartsOf<'WedRoomMainSkin'>,
  | 'btnAskFor'
  | 'grpAskFor'
  | 'imgRoomType'
  | 'lblMyGold'
  | 'lblMyMoney'
  | 'lblRoom'
  | 'lblRoomLvl'
  | 'lblSuYao'
>;

/**
 * A fade takes 500 ms and a new one starts every 700 ms, so the button rests at full opacity for
 * about 200 ms in between.
 */
const PULSE = { from: 0.1, ms: 500, every: 700 } as const;

/** Shows money, level and the partner's requests on the screen of the own house. */
export class OwnHouseFacts {
  /**
   * Guards against starting the loop again when showRequests runs while requests are still
   * waiting.
   */
  private pulses = false;

  constructor(private readonly screen: Screen) {}

  show(): void {
    this.showMoney();
    this.showRequests();
    this.showLevel();
  }
  showMoney(): void {
    this.screen.lblMyGold.text = itemModel.getCountById(Currency.diamond);
    this.screen.lblMyMoney.text = itemModel.getCountById(HOUSE_MONEY);
  }
  showLevel(): void {
    const { lblRoomLvl, lblRoom, imgRoomType } = this.screen;
    const { wrapLevel } = marriageTeQuanModel;
    const { marriageHomeLevel: levels } = config;
    const row = levels.get(wrapLevel);
    // The target is the decoration for the next level: at level 3 it comes from row 4. At the
    // highest level there is no next row, so the current row's value stays, and 0 if that is
    // missing too.
    const needed = (levels.get(wrapLevel + 1) ?? row)?.needDecoration ?? 0;
    lblRoomLvl.textFlow = fill(lanTxt.k_2081, wrapLevel);
    lblRoom.textFlow = fill(lanTxt.k_25, wedRoom.getDecorationNum(), needed);
    imgRoomType.source = wrapLevel > 0 ? levelPicture(row) : 'xwzsd_txt_00wdxw_png';
  }

  /** Shows the button with the partner's requests. It pulses until all are answered. */
  showRequests(): void {
    const { grpAskFor, btnAskFor, lblSuYao } = this.screen;
    const waits = wedRoom.giftAskRequest.length > 0;
    btnAskFor.source = waits ? 'syxw_btn_sy_png' : null;
    lblSuYao.text = waits ? lanTxt.k_2672 : '';
    grpAskFor.height = waits ? 65 : 0;
    grpAskFor.touchEnabled = waits;
    if (!waits) this.clear();
    else if (!this.pulses) {
      this.pulses = true;
      loopMgr.loop(this.pulse, this, PULSE.every, true);
    }
  }
  private pulse(): void {
    const { grpAskFor } = this.screen;
    Tween.removeTweens(grpAskFor);
    grpAskFor.alpha = PULSE.from;
    Tween.get(grpAskFor).to({ alpha: 1 }, PULSE.ms);
  }
  /**
   * Stops the timer and the running fade before hiding the group, as a fade still in progress
   * would raise alpha again. Resetting the flag lets a later showRequests start the pulse anew.
   */
  clear(): void {
    this.pulses = false;
    loopMgr.clear(this.pulse, this);
    Tween.removeTweens(this.screen.grpAskFor);
    this.screen.grpAskFor.alpha = 0;
  }
}
