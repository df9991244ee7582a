import type { PartsOf } from '#engine';
import type { FriendInfo } from '#protocol/friend';
import { showCard, showVip, type VipRule } from '#common/players/playerMarks';
import { fitText } from '#common/controls/texts/fitText';
import { getLvstring } from '#core/player/levelText';

type Parts = Pick<
  PartsOf<'GoodAddRenderSkin'>,
  'boxFace' | 'lblName' | 'lblLvl' | 'vip_bg' | 'fntVip' | 'imgCard'
>;
type Player = Pick<FriendInfo, 'name' | 'head' | 'headFrame' | 'level' | 'vip' | 'vipCard'>;

/** Shows head, name, level and marks of a player, as the rows of all three lists do. */
export function showPlayer(row: Parts, player: Player, rule: VipRule): void {
  row.boxFace.setHeadInfo(player.head, player.headFrame);
  fitText(row.lblName, player.name, 136, [22, 20, 18]);
  row.lblLvl.text = getLvstring(player.level);
  showVip(row.vip_bg, row.fntVip, player.vip, rule);
  showCard(row.imgCard, player.vipCard);
}
