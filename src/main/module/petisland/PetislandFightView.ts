/*
 * Runs the display during a stay on the island and switches it between two states: a living boss
 * is selected, or the radar is shown. `updateSceneShow` decides the state and stores it in
 * `bossId`, and the other update methods check that field or `monsterId`, so events that arrive in
 * the wrong state do no harm. The data comes from `petislandModel`, whose events trigger the
 * redraws. The merchant is handled apart from this: `updateNpcShopStatus` places or dismisses his
 * unit, and `merchantId` tells the radar whether to draw him.
 */
import type { TouchEvent } from '#engine';
import type { PetIslandGoodsVo } from '#protocol/petisland';
import { CDUtil, ColorUtil, fill, lanTxt, loopMgr, netSender, observer } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { OptionsDrawer } from '#battle/display/OptionsDrawer';
import { type TargetRow, targetRowOf } from '#battle/display/targets';
import { ownDamage, WorldBossHurtInfoRender } from '#common/battle/damages';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { MAP_READY, PET_STAMINA_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { asks } from '#scene/asks';
import { TARGET_CHANGED } from '#scene/events';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map, myPlayer } from '#scene/world';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import {
  ISLAND_HURT_CHANGED,
  ISLAND_MONSTER_FELL,
  ISLAND_MONSTERS_CHANGED,
  ISLAND_RANKS_CHANGED,
  MERCHANT_CHANGED,
  MERCHANT_OFFERS,
} from './events.ts';
import { placeMerchant, visitMerchant } from './merchant.ts';
import { petislandModel } from './PetislandModel.ts';
import { MarkType, PetIslandRadar } from './PetIslandRadar.ts';
import { PetislandShopView } from './PetislandShopView.ts';
import { islandNum, islandText } from './tables.ts';

const TARGET_CHECK_MS = 1000;
const RANKING_LINES = 5;

/** The display over the island: the radar or the selected boss, the stamina, the targets and the merchant. */
export class PetislandFightView extends View('PetislandFightSkin', FightDisplay) {
  private radar!: PetIslandRadar;
  /** The unit of the selected boss; 0 while the radar shows, `undefined` before the first update. */
  private bossId: number | undefined;
  /**
   * The table row of the selected boss, 0 without one. The model files damage and rankings under
   * this number, not under the unit's id in `bossId`.
   */
  private monsterId = 0;
  /** The merchant's unit; 0 while he is away. */
  private merchantId = 0;

  override onCreate(): void {
    this.radar = new PetIslandRadar(this.grpMarks);
    this.txtTili.textFlow = fill(lanTxt.k_1991, ColorUtil.GREEN_S, islandNum('bossStamina'));
  }

  override onOpen(): void {
    // Must differ from 0, or `updateSceneShow` would take "no boss" for an unchanged state and
    // return before it has set up the radar.
    this.bossId = undefined;
    // The answer does not come back here: the model's `n_12212` opens the reward view.
    this.btnReward.clk(() => map.touch.touchUnit && netSender.c_12211(map.touch.touchUnitId), this);
    this.btnHurt.clk(this.toggleRanks, this);
    this.linkBuy.clk(() => void petislandModel.buyTili(), this);
    this.grpNpc.clk(this.onSearchShopNpc, this);
    this.radarGrp.clk(this.onClkRadar, this);
    this.dieGrp.watch({ wait: () => islandNum('revivalWait'), cost: () => islandText('revivalCost') });
    this.initSetting();

    observer.on(ISLAND_RANKS_CHANGED, this.updateHurtRanks, this);
    observer.on(ISLAND_HURT_CHANGED, this.updateMyHurt, this);
    for (const event of [ISLAND_MONSTERS_CHANGED, ISLAND_MONSTER_FELL])
      observer.on(event, this.updateRadar, this);
    // `MAP_READY` matters too, since the merchant's unit has to be put on the map.
    for (const event of [MERCHANT_CHANGED, MAP_READY]) observer.on(event, this.updateNpcShopStatus, this);
    observer.on(MERCHANT_OFFERS, this.openShop, this);
    observer.on(TARGET_CHANGED, this.updateSceneShow, this);
    observer.on(PET_STAMINA_CHANGED, this.showStamina, this);
    observer.on(LIMITED_PLAYS_CHANGED, this.showRemainTime, this);
    // The state also depends on whether the selected boss is still alive and on the map, so it is
    // checked every second and not just when the selection changes.
    loopMgr.loop(this.updateSceneShow, this, TARGET_CHECK_MS, true);

    this.showRemainTime();
    this.showStamina();
    this.updateNpcShopStatus();
    netSender.c_12204();
  }
  override destroy(): void {
    // The radar listens to `HERO_MOVED` with itself as the context, so it has to sign off itself.
    this.radar.clear();
    this.dismissMerchant();
  }

  private showRemainTime(): void {
    // While the island is closed, `getRemainTime` counts towards the next opening, which would be
    // wrong under a text about the end. The countdown then gets 0 and ends at the present time.
    const left = petislandModel.actOpen ? petislandModel.getRemainTime() : 0;
    this.txtRemainTime.text = '';
    countDownTo(this.txtRemainTime, svrTmModel.serverTime + left, lanTxt.k_2668, () => {});
  }
  private showStamina(): void {
    const { tili } = petislandModel;
    this.txtCf.textFlow = fill(lanTxt.petIslandStamina, tili > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S, tili);
  }

  // ---- targets ----

  initSetting(): void {
    const drawer = new OptionsDrawer(this, this.btnSetting);
    // Writes the choice to the target list and to the model at once. It is also called directly in
    // the next line, so that a choice kept in the model reaches the list on opening.
    const counter = (on: boolean): boolean => (this.userList.openAutoBeAtk = petislandModel.openBeAtk = on);
    drawer.bind(this.autoCounterattack, counter(petislandModel.openBeAtk), counter);
    drawer.bind(this.hideFamily, petislandModel.hideFamily, (on) => {
      petislandModel.hideFamily = on;
      this.userList.refreshList();
    });
    this.userList.targetListFun = () => this.getMapTargets();
  }

  /**
   * Bosses, then monsters, then players. Among players the owner of the selected unit comes first, then attackers of
   * the hero.
   */
  getMapTargets(): TargetRow[] {
    const owner = petislandModel.ower[map.touch.touchUnitId]?.owerOnlyId;
    // 0 means that nobody is filtered out: either the option is off or the hero has no guild.
    // Without this, units whose guild id is 0 could count as comrades.
    const ownGuild = this.hideFamily.selected ? asks.familyId() : 0;
    const isComrade = ({ roleInfo }: Role): boolean =>
      !!ownGuild && roleInfo.basicInfo.familyInfo?.id === ownGuild;
    return (map.units.getUnits(UnitKind.all) ?? [])
      .filter((unit) => !isComrade(unit))
      .map((unit) => targetRowOf(unit, owner))
      .sort((a, b) => b.roleType - a.roleType || b.atk - a.atk || a.onlyId - b.onlyId);
  }

  // ---- the boss, or the radar ----

  private updateSceneShow(): void {
    const unit = map.units.getRole(map.touch.touchUnitId);
    // A dead boss counts as none, so the radar returns even if the body is still selected.
    const boss = unit?.roleType === RoleType.boss && !unit.isDead ? unit : undefined;
    const bossId = boss?.onlyId ?? 0;
    if (bossId === this.bossId) return;
    // Both fields must be set before the calls below: `updateRadar` returns early while `bossId`
    // is set, and the damage and ranking are looked up by `monsterId`.
    this.bossId = bossId;
    this.monsterId = boss?.roleInfo.basicInfo.id ?? 0;
    this.bossGrp.visible = !!boss;
    this.radarGrp.visible = !boss;
    if (boss) return this.updateBossInfo(boss);
    this.hurtGroup.visible = false;
    this.txtMyHurt.text = '';
    // `updateBossInfo` has cleared the radar, the hero's dot included, so it is added again here
    // before the monsters and the merchant.
    this.radar.addMine();
    this.updateRadar();
  }

  private updateBossInfo(boss: Role): void {
    this.radar.clear();
    this.bossBar.follow(boss);
    this.updateMyHurt();
    this.updateHurtRanks();
  }
  private updateMyHurt(): void {
    // The event can also arrive while the radar shows; the text must then stay empty.
    if (this.bossId) this.txtMyHurt.text = ownDamage(petislandModel.hurtInfo[this.monsterId] ?? 0);
  }
  private updateHurtRanks(): void {
    const ranks = petislandModel.hurtRanks[this.monsterId] ?? [];
    this.hurtList.setDataArr(ranks.slice(0, RANKING_LINES));
    this.lblNoHurt.visible = !ranks.length;
    // Without a fixed height, the background picture would give a single line the room of two.
    this.hurtGroup.height = Math.max(this.hurtGroup.minHeight, this.hurtList.height);
  }
  private toggleRanks(): void {
    this.hurtGroup.visible = !this.hurtGroup.visible;
    // Refilled on each toggle, which also fits the group's height to the current number of lines.
    this.updateHurtRanks();
  }

  private updateRadar(): void {
    // The radar was cleared when the boss was selected. Drawing now would put dots back that
    // nothing removes until the radar shows again; `updateSceneShow` catches up on the update
    // then.
    if (this.bossId) return;
    this.imgMap.source = map.data.curMapVO?.overview ?? null;
    this.radar.upateMons(petislandModel.monsters);
    // Goes by `merchantId` and not by the model alone, because the model can still hold the record
    // of a merchant whose time is up.
    this.radar.updateNpc(this.merchantId ? petislandModel.npcInfo : null, MarkType.merchant);
  }
  /** The hero walks to the place that was tapped. */
  private onClkRadar({ stageX, stageY }: TouchEvent): void {
    const { grpMarks } = this;
    const { mapWidth = 0, mapHeight = 0 } = map.data.curMapVO ?? {};
    const { x, y } = grpMarks.globalToLocal(stageX, stageY);
    if (!myPlayer || myPlayer.isDead) return;
    // Drops the selection before walking, so the tapped place replaces the former target.
    map.touch.touchUnitId = 0;
    map.touch.resetOpTime();
    // Scales from the radar to the map. On a radar 200 wide for a map of 4000, a tap at x = 50
    // leads to 50 * 4000 / 200 = 1000.
    myPlayer.search({ x: (x * mapWidth) / grpMarks.width, y: (y * mapHeight) / grpMarks.height }, null, true);
  }

  // ---- the merchant ----

  private updateNpcShopStatus(): void {
    const { npcShopInfo: info, shop_npcId, mons_npcOnlyid } = petislandModel;
    const row = config.npc.get(shop_npcId);
    const end = info?.createTime ? petislandModel.merchantEnd(info.createTime) : 0;
    // A record is not enough: his stay must not be over either. Without a `createTime`, `end` is 0
    // and he counts as gone.
    const isThere = !!info && !!row && end > svrTmModel.serverTime;
    // Also clears away a previous merchant when another one with a new unit id has come. For the
    // same id the unit is kept, and `placeMerchant` merely moves it.
    if (!isThere || this.merchantId !== mons_npcOnlyid) this.dismissMerchant();
    if (isThere) {
      this.merchantId = mons_npcOnlyid;
      this.grpNpc.visible = true;
      this.txtNpcName.text = row.name;
      this.imgHead.source = ResNameUtil.getMonsterHead(row.res);
      // When the time runs out, this method runs again, finds `end` no longer ahead of the
      // server's time and dismisses the merchant.
      countDownTo(this.txtNpcTime, end, '', () => this.updateNpcShopStatus());
      placeMerchant(mons_npcOnlyid, row, info);
    }
    // Must come after `merchantId` has its new value, which decides whether his dot is drawn.
    this.updateRadar();
  }
  private dismissMerchant(): void {
    // `merchantId` is needed for the shop and for the unit, so it is reset only after both.
    // Calling this with no merchant present is harmless.
    if (this.merchantId) ui.closeByName(PetislandShopView);
    map.units.getRole(this.merchantId)?.destroy();
    this.merchantId = 0;
    this.grpNpc.visible = false;
    CDUtil.ins.remove(this.txtNpcTime);
  }
  private openShop(createTime: number, goods: readonly PetIslandGoodsVo[]): void {
    ui.show(PetislandShopView, { params: [createTime, goods] });
  }
  private onSearchShopNpc(): void {
    if (petislandModel.npcInfo) visitMerchant(this.merchantId, petislandModel.npcInfo);
  }
}

export class PetislandHurtRender extends WorldBossHurtInfoRender {}
