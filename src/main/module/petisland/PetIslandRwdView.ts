/*
 * Shows what a boss yields, from the server's answer to a request for its rewards. `onOpen` joins
 * that answer with the boss's table row, which it finds through the unit on the map, and turns the
 * ranking into lines for the row class below. `ownRank` is exported because the result screen
 * looks up the player's place in the same way.
 */
import type { PetIslandHurtVo } from '#protocol/petisland';
import type { Answers } from '#protocol/wire';
import { fill, lanTxt, StringUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { config, type Pair } from '#core/tables/config';
import { serverNameOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { rewardOfPlace } from './rules.ts';

interface HurtLine extends PetIslandHurtVo {
  /**
   * Counted from 1, unlike the index that `rewardOfPlace` takes.
   */
  readonly rank: number;
  readonly reward: Pair | undefined;
}

/** The player's place from 1; 0 if he isn't in the ranking. */
export const ownRank = (ranks: readonly PetIslandHurtVo[]): number =>
  ranks.findIndex(({ playerId }) => playerId === userModel.playerid) + 1;

const withServer = (id: number, name: string): string => `${serverNameOf(id)}\n${name}`;

/** The rewards of a boss: for its summoner, and for the places in the damage ranking. */
export class PetIslandRwdView extends View('PetIslandRwdSkin') {
  override onOpen({ bossId, godPetBossSummonVo: summoner, infos }: Answers['n_12212']): void {
    // The answer names the unit, not its table row. If the unit is no longer on the map, `row` is
    // undefined and the summoner's rewards stay empty.
    const row = config.petPlay.get(map.units.getRole(bossId)?.roleInfo.basicInfo.id);
    const ranks = infos ?? [];
    const rank = ownRank(ranks);
    this.txtCallname.text = summoner ? withServer(summoner.id, summoner.name) : '';
    this.lstCallRwd.setDataArr(row?.reward1);
    this.lblNoCall.visible = !summoner && !row?.reward1.length;
    this.lstRank.setDataArr(
      ranks.map((one, i): HurtLine => ({ ...one, rank: i + 1, reward: rewardOfPlace(row, i) })),
    );
    this.lblNoRank.visible = !ranks.length;
    this.lblRank.textFlow = rank ? fill(lanTxt.k_99, rank) : lanTxt.k_100;
    // Without a place `rank` is 0, so this reads `ranks[-1]`, which is undefined, and the damage
    // shown is 0. In second place it reads `ranks[1]`.
    this.lblHurt.text = StringUtil.getDigitString(ranks[rank - 1]?.hurt ?? 0);
  }
}

export class PetislandHurtRankRender extends Row('PetislandHurtRankRenderSkin')<HurtLine> {
  protected override dataChanged(): void {
    const { rank, playerId, name, hurt, reward } = this.data;
    this.rankItem.setRank(rank);
    this.lblName.text = withServer(playerId, name);
    this.lblHurt.text = StringUtil.getDigitString(hurt);
    // A place may have no reward; its cell is then hidden.
    this.itemView.visible = !!reward;
    this.itemView.setData(reward);
    this.itemView.lblName.visible = false;
  }
}
