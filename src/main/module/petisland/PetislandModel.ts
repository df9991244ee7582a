import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import type { PetIslandHurtVo, PetIslandMerchantVo, PetIslandMonsterVo } from '#protocol/petisland';
import type { Msg } from '#protocol/wire';
import { fill, lanTxt, observer, purchase } from '#pub';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, PET_STAMINA_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import type { Spot } from '#scene/move/DirUtil';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import {
  ISLAND_HURT_CHANGED,
  ISLAND_MONSTER_FELL,
  ISLAND_MONSTERS_CHANGED,
  ISLAND_RANKS_CHANGED,
  MERCHANT_CHANGED,
  MERCHANT_OFFERS,
} from './events.ts';
import { islandNum, islandText, PET_ISLAND_RED } from './tables.ts';

/**
 * The pet island: stamina and opening times; while the player is there, also its monsters, the damage and the merchant.
 */
export class PetislandModel extends BaseModel {
  /** Whether members of the own guild are left out of the targets. */
  hideFamily = false;
  /** Whether the hero strikes back at attackers. */
  openBeAtk = false;
  monsters: readonly PetIslandMonsterVo[] = [];
  npcShopInfo: PetIslandMerchantVo | null = null;
  /** The owners of the monsters, by the units' ids. */
  ower: Record<number, { readonly owerOnlyId: number }> = {};
  /** The player's damage, by the monsters' rows. */
  hurtInfo: Record<number, number> = {};
  hurtRanks: Record<number, readonly PetIslandHurtVo[]> = {};
  private staminaBuys = 0;

  override bindRedCheck(): void {
    redMgr.bindCheck(
      PET_ISLAND_RED,
      [LIMITED_PLAYS_CHANGED, PET_STAMINA_CHANGED, CONDITIONS_CHANGED],
      () =>
        ModuleOpenUtil.checkModuleOpenById(Module.petIsland) &&
        this.actOpen &&
        this.tili >= islandNum('bossStamina'),
    );
  }

  // ---- times and stamina ----

  get actOpen(): boolean {
    return limitPlayModel.isRunning(LimitType.petIsland);
  }
  /** The milliseconds until the island closes; while it is closed, until it opens. */
  getRemainTime(): number {
    return Math.max(
      0,
      (limitPlayModel.getLimitByType(LimitType.petIsland)?.time ?? 0) - svrTmModel.serverTime,
    );
  }
  get tili(): number {
    return itemModel.getCountById(Currency.petStamina);
  }

  async buyTili(): Promise<void> {
    const left = islandNum('staminaBuys') - this.staminaBuys;
    const price = firstCost(islandText('staminaPrice'));
    if (left <= 0 || !price) return ui.showMsg(lanTxt.petIslandNoBuys);
    const name = config.item.get(price.key)?.name;
    const question = fill(lanTxt.petIslandBuyStamina, price.value, name, islandNum('staminaBought'), left);
    if ((await ui.ask(question)) && ComUtil.checkItemIsEnough(price)) purchase(12202).c_12201();
  }
  n_12202({ bought }: Msg<12202>): void {
    this.staminaBuys = bought;
  }

  // ---- the field ----

  /** Call this when the player leaves the island. */
  forgetField(): void {
    Object.assign(this, { monsters: [], npcShopInfo: null, ower: {}, hurtInfo: {}, hurtRanks: {} });
  }

  n_12205({ monsters }: Msg<12205>): void {
    this.monsters = monsters ?? [];
    observer.post(ISLAND_MONSTERS_CHANGED);
  }
  n_12206({ onlyId }: Msg<12206>): void {
    this.monsters = this.monsters.filter(({ id }) => id !== onlyId);
    delete this.ower[onlyId];
    observer.post(ISLAND_MONSTER_FELL);
  }
  n_12208({ onlyId, owerOnlyId }: Msg<12208>): void {
    this.ower[onlyId] = { owerOnlyId };
  }
  n_12209({ monsterId, infos }: Msg<12209>): void {
    this.hurtRanks[monsterId] = infos ?? [];
    this.hurtInfo[monsterId] = infos?.find(({ playerId }) => playerId === userModel.playerid)?.hurt ?? 0;
    observer.post(ISLAND_RANKS_CHANGED);
    observer.post(ISLAND_HURT_CHANGED);
  }
  n_12212(record: Msg<12212>): void {
    // The player may have left before the answer arrived.
    if (userModel.playsType === Play.petIsland) openNamed('PetIslandRwdView', { params: [record] });
  }
  n_12213(data: Msg<12213>): void {
    void fightModel.showResult(true, { data, playsType: Play.petIsland });
  }

  // ---- the merchant ----

  get shop_npcId(): number {
    return this.npcShopInfo?.npcId ?? 0;
  }
  get mons_npcOnlyid(): number {
    return this.npcShopInfo?.onlyId ?? 0;
  }
  get npcInfo(): Spot | null {
    return this.npcShopInfo;
  }
  /** The time at which the merchant leaves if he came at `createTime`. */
  merchantEnd(createTime: number): number {
    return createTime + islandNum('merchantStay') * 1000;
  }

  n_12207({ merchant }: Msg<12207>): void {
    this.npcShopInfo = merchant;
    observer.post(MERCHANT_CHANGED, merchant?.createTime ?? 0, merchant?.goods ?? []);
  }
  n_12217({ createTime }: Msg<12217>): void {
    observer.post(MERCHANT_OFFERS, createTime, this.npcShopInfo?.goods ?? []);
  }
}

export const petislandModel = new PetislandModel();
