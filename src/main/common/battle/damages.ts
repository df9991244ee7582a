import type { DisplayObject, List } from '#engine';
import { lanTxt, StringUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import type { RankLine } from '../players/RankPopup.ts';
import { fitText } from '../controls/texts/fitText.ts';

/** The damage that a player has dealt to a boss. */
export interface Damage {
  readonly name: string;
  readonly hurt: number;
}

const LINES = 5;
const NAME = { room: 104, sizes: [16, 14] };

export const ownDamage = (hurt: number): string => lanTxt.k_823 + StringUtil.getDigitString(hurt);
export const topDamage = (top: Damage | null | undefined): string =>
  top ? `${top.name}：${StringUtil.getDigitString(top.hurt)}` : '';

/** A damage ranking as the lines of a popup. */
export const damageLines = (ranks: readonly (Damage & { readonly playerId: number })[]): RankLine[] =>
  ranks.map(({ playerId, name, hurt }, i) => ({
    rank: i + 1,
    texts: [name, StringUtil.getDigitString(hurt)],
    isOwn: playerId === userModel.playerid,
  }));

/** Fills the layout's `damageList` with the first places of a ranking. Without any, the list is hidden. */
export function showDamages(
  { hurtGroup, hurtList }: { readonly hurtGroup: DisplayObject; readonly hurtList: List<Damage> },
  ranks: readonly Damage[],
): void {
  hurtList.setDataArr(ranks.slice(0, LINES));
  // The height is set, because the group's own background would make it high enough for two lines.
  hurtGroup.height = hurtList.height;
  hurtGroup.visible = ranks.length > 0;
}

export class WorldBossHurtInfoRender extends Row('WorldBossHurtInfoSkin')<Damage> {
  protected override dataChanged(): void {
    fitText(this.txtName, this.data.name, NAME.room, NAME.sizes);
    this.txtHurt.text = StringUtil.getDigitString(this.data.hurt);
  }
}
