import { StringUtil } from '#pub';
import { type RankLine, RankPopup } from '#common/players/RankPopup';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { abyssModel } from './AbyssBossModel.ts';
import { ABYSS_RANKS_CHANGED } from './events.ts';

/** The damage of all in the present fight. */
export class AbyssBossHurtView extends View('AbyssBossHurtSkin', RankPopup) {
  override onOpen(): void {
    const rows = (): RankLine[] =>
      abyssModel.damages.map(({ playerId, name, hurt }, i) => ({
        rank: i + 1,
        texts: [name, StringUtil.getDigitString(hurt)],
        isOwn: playerId === userModel.playerid,
      }));
    this.showTable(this.hurtList, { rows, changed: ABYSS_RANKS_CHANGED });
  }
}
