/*
 * Shows the card in one slot of a goddess, with its attributes and its set. The popup keeps only
 * the goddess and the slot and looks the card up again whenever worn cards change. Taking the card
 * off therefore needs no closing here: the answer empties the slot, and `draw` closes the popup.
 */
import { fill, lanTxt, observer, request } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { powerOf, propsOf, showName } from './cards.ts';
import { WORN_TAROTS_CHANGED } from './events.ts';
import { GodDessTarotDressView } from './GodDessTarotDressView.ts';
import { GodDessTarotLevelUpView } from './GodDessTarotLevelUpView.ts';
import { showSet } from './GodDessTarotSuitView.ts';
import { godTarotModel } from './GodTarotModel.ts';

/** The tip of a worn card, with buttons to take it off, replace it and raise it. */
export class GodDessTarotWearInfoView extends View('GodDessTarotWearInfoSkin') {
  override onOpen(godId = 0, pos = 1): void {
    const params: [number, number] = [godId, pos];
    this.btn_takeOff.clk(() => request(1418).c_1425(godId, pos), this);
    this.btn_replace.clk(() => this.goOn(GodDessTarotDressView, { params, hideCloseImg: true }), this);
    this.btn_levelUp.clk(() => this.goOn(GodDessTarotLevelUpView, { params }), this);
    observer.on(WORN_TAROTS_CHANGED, () => this.draw(godId, pos), this);
    this.draw(godId, pos);
  }

  private goOn(
    view: typeof GodDessTarotDressView | typeof GodDessTarotLevelUpView,
    opening: { params: [number, number]; hideCloseImg?: boolean },
  ): void {
    this.close();
    ui.popup<GodDessTarotDressView | GodDessTarotLevelUpView>(view, opening);
  }

  private draw(godId: number, pos: number): void {
    const card = godTarotModel.getTarotInfoByPos(godId, pos);
    // The event may concern another slot or goddess; only an empty slot of its own closes the
    // popup.
    if (!card) return this.close();
    const { type, quality, maxLevel } = card.tarotCfg;
    // The set follows from this card alone, whatever the other slots hold: type 1 with quality 4
    // shows the set of type 1 and quality 4.
    const set = config.goddessTarotSet.getCfgByProp(['type', 'setQuality'], [type, quality]);
    this.tarotCard.pos = pos;
    this.tarotCard.setData(godId, card);
    showName(this.lbl_name, card);
    this.lbl_facts.textFlow = fill(lanTxt.tarotFacts, maxLevel, powerOf(card));
    this.list_attr.setDataArr(propsOf(card));
    this.group_set.visible = !!set;
    if (set) showSet(set, this.img_set, this.lbl_setName, this.lbl_setDes);
    this.btn_levelUp.showEffect = godTarotModel.checkTarotLvUpRed(godId, pos);
  }
}
