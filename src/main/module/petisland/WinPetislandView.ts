/*
 * Fills the island's page on the result screen. The rewards and the summoner come from the result
 * itself, but place and damage are read from `petislandModel`, so the boss's ranking must still be
 * there when the page is filled.
 */
import type { Answers } from '#protocol/wire';
import { fill, lanTxt, StringUtil } from '#pub';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';
import { petislandModel } from './PetislandModel.ts';
import { ownRank } from './PetIslandRwdView.ts';

/** The result after a boss of the island was killed: the player's place and damage, and the rewards. */
export class WinPetislandView extends View('WinPetislandSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const {
      monsterId = 0,
      godPetBossSummonVo: summoner,
      summonBonus,
      bonus,
    } = fieldsOf<Answers['n_12213']>(result);
    // `||` and not `??`, because `ownRank` gives 0 for a player outside the ranking, and the text
    // has to replace that 0.
    this.lblRank.text = ownRank(petislandModel.hurtRanks[monsterId] ?? []) || lanTxt.k_100;
    this.lblHurt.text = StringUtil.getDigitString(petislandModel.hurtInfo[monsterId] ?? 0);
    this.headCall.visible = !!summoner;
    if (summoner) this.headCall.setHeadInfo(summoner.head, summoner.headFrame);
    this.lbl_callName.textFlow = summoner ? fill(lanTxt.k_2791, summoner.name) : '';
    this.lstCallRwd.setDataArr(summonBonus);
    // Shown for a missing list as well as for an empty one.
    this.lblCall.visible = !summonBonus?.length;
    this.lstKillRwd.setDataArr(bonus);
    this.lblKill.visible = !bonus?.length;
  }
}
