/*
 * Runs the fusion page with tarot cards. `tarots` turns the cards and the table rows into the
 * entries and rules that FusionPage works on, and puts the laid cards into the request; when
 * TAROTS_FUSED brings the answer, the view hands it to showResult.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer, purchase } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { TAROTS_CHANGED, TAROTS_FUSED } from '#module/tarot/events';
import { godTarotModel, type TarotFusion, type TarotItem } from '#module/tarot/GodTarotModel';
import { TAROT_PICKED } from './events.ts';
import { type FusionKind, FusionPage } from './FusionPage.ts';

const USUAL_RATE = 50;

const tarots: FusionKind<TarotItem> = {
  moduleId: Module.tarotCompose,
  changed: TAROTS_CHANGED,
  picked: TAROT_PICKED,
  texts: () => ({
    takes: lanTxt.k_1281,
    full: lanTxt.k_1286,
    tooFew: lanTxt.k_1288,
    otherQuality: lanTxt.k_1287,
    emptySlot: lanTxt.k_1282,
  }),
  qualities: () => config.goddessTarotCompose.list.map(({ quality }) => quality),
  ruleOf(quality) {
    const row = config.goddessTarotCompose.getCfgByProp('quality', quality);
    // The chance is the second weight: [50, 70] gives 70, and a list of one gives 50.
    return row && { number: row.number, cost: row.cost, rate: row.weight[1] ?? USUAL_RATE };
  },
  pieces: () =>
    godTarotModel.myTarots.flatMap((data) => {
      const { level, tarotCfg: cfg } = data;
      if (!cfg) return [];
      // Sorts by level, then type, then pos: level 2, type 3, pos 4 gives 200304. Filling the
      // board by one tap thus uses the lowest levels first.
      const order = 100_000 * level + 100 * cfg.type + cfg.pos;
      return { data, quality: cfg.quality, order, isGrown: level > 1 };
    }),
  request: 'c_7806',
  send(cards) {
    // Makes three lists in step: place i in each describes the same card.
    const column = (name: 'id' | 'level' | 'exp') => cards.map((card) => card[name]);
    purchase(7807).c_7806(column('id'), column('level'), column('exp'));
  },
};

export class GodTarotComposeView extends View('GodTarotComposeSkin', FusionPage) {
  override onOpen(): void {
    this.begin(tarots);
    observer.on(TAROTS_FUSED, this.handleTarotComposeSuccess, this);
  }

  /**
   * The fused card goes first, as the page puts the first reward in the middle.
   */
  private handleTarotComposeSuccess({ tarot, bonus, success }: TarotFusion): void {
    this.showResult(success, [...(tarot ? [tarot] : []), ...(bonus ?? [])]);
  }
}
