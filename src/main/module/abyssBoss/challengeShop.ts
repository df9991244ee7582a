import { Module } from '#core/jumps/modules';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { familyModel } from '#module/guild/FamilyModel';
import { PLAY_SHOPS, Shop } from '#module/shop/ShopModel';
import { ABYSS_CHALLENGES } from './ids.ts';

/** What a challenge costs in the guild's shop: `null` if it isn't sold, `undefined` before the first look. */
let _shopUsed: Pair | null | undefined;

function challengePrice(): Pair | null {
  if (_shopUsed === undefined) {
    const row = config.shop.list.find(
      ({ type, item }) => type === Shop.guild && firstCost(item)?.key === ABYSS_CHALLENGES,
    );
    _shopUsed = row?.price[0] ?? null;
  }
  return _shopUsed;
}

/** Whether the player's guild sells challenges and he can pay for one. */
export function canBuyChallenge(): boolean {
  const price = familyModel.familyInfo?.id ? challengePrice() : null;
  return !!price && ComUtil.checkItemIsEnough(price.key, price.value, false);
}

/** Opens the guild's shop, or the list of guilds for a player without one. */
export function openChallengeShop(): void {
  if (familyModel.familyInfo?.id) linkModel.doLinkTo(Module.shop, true, [], PLAY_SHOPS, Shop.guild);
  else linkModel.doLinkTo(Module.guild, true);
}
