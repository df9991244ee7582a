/*
 * Runs the fusion page with inscriptions. The rules are pieced together from global constants,
 * mostly lists whose index is the quality less one, and the chance changes with the failures
 * counted so far. The view also marks the page as seen on opening, and passes the answer from
 * INSCRIPTIONS_FUSED to showResult.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer, purchase } from '#pub';
import type { AbyssInscriptionBox } from '#protocol/abyss';
import { costs } from '#core/items/costs';
import { common, commonNum, config } from '#core/tables/config';
import { View } from '#core/views/View';
import { abyssEquip, type MingWenDetail } from '#module/abyss/AbyssEquipModel';
import { INSCRIPTION_COMPOSE_SEEN, INSCRIPTIONS_CHANGED, INSCRIPTIONS_FUSED } from '#module/abyss/events';
import { INSCRIPTION_PICKED } from './events.ts';
import { type FusionKind, FusionPage } from './FusionPage.ts';

/** Rows of the global constants. All but `number` are lists by quality, from 1. */
const Constant = { number: 3322, cost: 3323, rate: 3324, perFailure: 3325 } as const;
const LOWEST = 3;

const numbersOf = (id: number): number[] => common(id).split(',').map(Number);

const inscriptions: FusionKind<MingWenDetail> = {
  moduleId: Module.inscriptionCompose,
  changed: INSCRIPTIONS_CHANGED,
  picked: INSCRIPTION_PICKED,
  texts: () => ({
    takes: lanTxt.k_1997,
    full: lanTxt.k_2007,
    tooFew: lanTxt.k_2011,
    otherQuality: lanTxt.k_2010,
    emptySlot: lanTxt.k_2640,
  }),
  // A rate list of five gives 1 to 5, and the slice leaves 3, 4, 5.
  qualities: () =>
    numbersOf(Constant.rate)
      .map((_, i) => i + 1)
      .slice(LOWEST - 1),
  ruleOf(quality) {
    const [rate, perFailure = 0] = [Constant.rate, Constant.perFailure].map(
      (id) => numbersOf(id)[quality - 1],
    );
    const cost = costs(common(Constant.cost))[quality - 1];
    // Tests the rate for undefined and not for zero, so a rate of 0 still makes a rule.
    if (rate === undefined || !cost) return undefined;
    // A base rate of 40 with 5 per failure and three failures gives 55.
    return {
      number: commonNum(Constant.number),
      cost,
      rate: rate + abyssEquip.getFailCount(quality) * perFailure,
    };
  },
  // An id without a table row gets quality 0, which is not among `qualities`, so the page drops
  // the piece.
  pieces: () =>
    abyssEquip.bagMingwens.map((data) => ({
      data,
      quality: config.equipHuntingInscription.get(data.id)?.quality ?? 0,
      order: data.id,
      isGrown: data.costNum > 0,
    })),
  request: 'c_11564',
  send: (pieces) => void purchase(11563).c_11564(pieces.map(({ index }) => index)),
};

export class MingWenComposeView extends View('MingWenComposeSkin', FusionPage) {
  override onOpen(): void {
    this.begin(inscriptions);
    observer.on(INSCRIPTIONS_FUSED, this.handleComposeSuccess, this);
    // Set before the post, so that a listener that reads it finds the new value.
    abyssEquip.composeRed = true;
    observer.post(INSCRIPTION_COMPOSE_SEEN);
  }

  private handleComposeSuccess({
    success,
    box,
  }: {
    success: boolean;
    /**
     * Null, or a box without an inscription, gives an empty list of rewards.
     */
    box: AbyssInscriptionBox | null;
  }): void {
    this.showResult(
      success,
      box?.inscription ? [abyssEquip.getMingWenCzInfo(box.inscription, box.index)] : [],
    );
  }
}
