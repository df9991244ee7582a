/*
 * Lets the player choose a goddess, shows what her reset costs and gives back, and sends the
 * request. The choice is held by `godSelect.godId`, which `draw` and `reset` read anew. A pick
 * arrives through GODDESS_CHOSEN, and the server's answer through GODDESS_REBORN, which starts the
 * effects and then clears the card. While they play, the hidden `btn_reset` blocks new choices and
 * the redraws for changed costs.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, loopMgr, markup, MovieClip, observer, purchase } from '#pub';
import { config } from '#core/tables/config';
import { ruleText } from '#core/tables/ruleText';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHOSEN, GODDESS_REBORN } from './events.ts';
import { goddessResetModel } from './GoddessResetModel.ts';
import { ChosenFor, GodExtendsChangeView } from './GodExtendsChangeView.ts';
import { wayToPay } from './refunds.ts';
import { COST_EVENTS, playIn, PLAYS_MS, showRefunds } from './screenParts.ts';

const DONE_AT = { x: 320, y: 250 };

/** The page that resets a goddess. The player gets back what her levels and stars have cost. */
export class GodResetView extends View('GodResetSkin') {
  override onOpen(godId = 0): void {
    this.lbl_des.textFlow = markup(ruleText(Module.rebirth));
    this.godSelect.clk(this.choose, this);
    this.btn_reset.clk(this.reset, this);
    observer.on(GODDESS_CHOSEN, this.chosen, this);
    observer.on(GODDESS_REBORN, this.play, this);
    for (const event of COST_EVENTS) observer.on(event, () => this.btn_reset.visible && this.draw(), this);
    this.btn_reset.visible = true;
    // Takes the same path as a pick from the list, so a goddess given on opening fills the card,
    // and 0 shows the empty one.
    this.chosen(godId, ChosenFor.reset);
  }

  private choose(): void {
    if (this.btn_reset.visible)
      ui.popup(GodExtendsChangeView, { params: [this.godSelect.godId, ChosenFor.reset] });
  }
  private chosen(godId: number, kind: number): void {
    // Picks for an inheritance reach this page by the same event and must not replace its goddess.
    if (kind === ChosenFor.reset) this.godSelect.setData(config.goddess.get(godId));
    this.draw();
  }

  private draw(): void {
    const { godId } = this.godSelect;
    const cost = wayToPay(config.goddess.get(godId)?.resetCost);
    this.cost_need.visible = !!cost;
    this.cost_need.setCostInfo(cost);
    // The last text is for an empty list, and tells a goddess without refunds from a card without
    // a goddess.
    showRefunds(this, goddessResetModel.getResetGiveItems(godId), godId ? lanTxt.k_1729 : lanTxt.k_1730);
  }

  private reset(): void {
    // An empty card is handled first, so that the player is asked to choose instead of being told
    // that the goddess can't be reset.
    const { godId } = this.godSelect;
    if (!godId) ui.showMsg(lanTxt.k_1731);
    else if (!goddessResetModel.checkCanReset(godId)) ui.showMsg(lanTxt.k_1729);
    // The cost isn't checked here: the server refuses a reset that the player can't pay.
    else purchase(1443).c_1442(godId);
  }

  private play(): void {
    this.godSelect.setEnable(false);
    this.btn_reset.visible = this.cost_need.visible = false;
    playIn(this.group_upEff, 'godcs_cs');
    playIn(this.group_downEff, 'godcc_bg', 2);
    loopMgr.once(this.played, this, PLAYS_MS);
  }
  private played(): void {
    this.btn_reset.visible = true;
    // Has to come before `draw`, which reads the card: with `godId` at 0 again, the refunds of the
    // goddess just reset disappear.
    this.godSelect.setData(undefined, true);
    MovieClip.playViewMc({ contianer: this, playTp: 'us_cs', pos: DONE_AT });
    this.draw();
  }
}
