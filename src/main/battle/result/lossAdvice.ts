import { Module } from '#core/jumps/modules';
import type { Container, Img } from '#engine';
import { callPlt, lanTxt, MovieClip, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { RECHARGE_ADVISED } from '#core/events';
import { battleAsks } from '../asks.ts';

/** This channel has a picture of its own for the first recharge. */
const OWN_PICTURE = 8;

export interface Advice {
  readonly icon: string;
  readonly text: string;
  readonly go: () => void;
}

const recharge = (): Advice => ({
  icon: Number(callPlt('pid')) === OWN_PICTURE ? 'sb_sc01_qq_jpg' : 'sb_sc01_jpg',
  text: lanTxt.k_416,
  go: () => linkModel.linkToRmbView(),
});
const shop = (): Advice => ({
  icon: 'sb_th01_jpg',
  text: lanTxt.k_417,
  go: () => linkModel.linkToActivityCheapShop(),
});
const stronger = (): Advice => ({
  icon: 'sb_bq01_jpg',
  text: lanTxt.k_418,
  go: () =>
    linkModel.jumps.get('willStreng') ? linkModel.linkToWillStreng() : linkModel.doLinkTo(Module.stronger),
});

/** Shows what would have helped a loser most: a first recharge, a shop that closes soon, or to become stronger. */
export function showAdvice({ img_icn, grpEff }: { img_icn: Img; grpEff: Container }): Advice {
  const isRecharge = battleAsks.rechargeOffered();
  const advice = isRecharge ? recharge() : battleAsks.limitShopOpen() ? shop() : stronger();
  img_icn.source = advice.icon;
  MovieClip.addDisplayMc(grpEff, { url: 'sc_btn' }, isRecharge);
  if (isRecharge) observer.post(RECHARGE_ADVISED);
  return advice;
}
