import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import type { PetDataInfo } from '#protocol/pet';
import type { Msg } from '#protocol/wire';
import { lanTxt, loopMgr, MovieClip, netSender, observer, request } from '#pub';
import { fightModel } from '#battle/FightModel';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr, type RedTrigger } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import {
  FIRST_PET_CHANGED,
  FIRST_PET_FIGHT_LEFT,
  HATCH_MASTER_CHANGED,
  HATCH_SLOTS_CHANGED,
  PET_EQUIPS_CHANGED,
  PET_GAINED,
  PET_POSTS_CHANGED,
  PET_UPDATED,
  PETS_ARRIVED,
  PETS_UNLOCKED,
} from './events.ts';
import { Hatchery } from './Hatchery.ts';
import { isOpen } from './HeldPets.ts';
import { PetRed } from './tables.ts';

/** A pet that could guard a slot, or does. */
export interface GuardChoice {
  readonly petId: number;
  readonly guardId: number;
}

const BOSS_MSG_EVERY = 8000;
const EGG_BURSTS = 'zc_egg_burst';

/** All about the player's pets: beside what they are and wear, who follows the hero, who guards, and the first one's egg. */
export class PetModel extends Hatchery {
  /** The row of the pet that follows the hero, 0 for none. */
  showCfgId = 0;
  /** The row of the pet that the screens show. */
  curSelectPetId = 0;
  /** The `petId` by guard slot, and the other way round. */
  guardPetMap: Record<number, number> = {};
  petGuardMap: Record<number, number> = {};
  /** When the first pet's egg can be opened. */
  countDownTime = 0;

  override bindRedCheck(): void {
    const list = [PETS_ARRIVED, PET_GAINED];
    const equips = [...list, PET_EQUIPS_CHANGED, PET_UPDATED];
    const copies: RedTrigger = [ITEMS_CHANGED, 'pet.itemId'];
    const leaves: readonly (readonly [number, readonly RedTrigger[], (...ids: number[]) => boolean])[] = [
      [PetRed.compose, equips, this.checkPetEquipComposeRed],
      [PetRed.dress, equips, this.checkPetEquipDressRed],
      [PetRed.first, [...list, FIRST_PET_CHANGED, FIRST_PET_FIGHT_LEFT], this.checkNoneRed],
      [PetRed.grade, [...list, PET_UPDATED, [ITEMS_CHANGED, 'petGrade.cost']], this.checkGradeRed],
      [PetRed.activate, [...list, copies], this.checkActRed],
      [PetRed.star, [...list, PET_UPDATED, copies], this.checkUpRed],
      [PetRed.guard, [PET_GAINED, PET_UPDATED, PET_POSTS_CHANGED], this.checkGuardRed],
      [
        PetRed.hatch,
        [...list, HATCH_SLOTS_CHANGED, HATCH_MASTER_CHANGED, [ITEMS_CHANGED, 'petAwaken.id']],
        this.checkHatchRed,
      ],
    ];
    // Each of them waits for a module to open.
    for (const [key, triggers, check] of leaves)
      redMgr.bindCheck(key, [...triggers, CONDITIONS_CHANGED], check, this);

    const { activate, grade, star, compose, dress, equip, first, guard, hatch } = PetRed;
    redMgr.bindCheck(PetRed.growth, [activate, grade]);
    redMgr.bindCheck(equip, [compose, dress]);
    redMgr.bindCheck(PetRed.onePet, [activate, star, dress, grade, compose]);
    redMgr.bindCheck(PetRed.all, [first, activate, star, guard, hatch, equip, grade]);
  }

  // ---- the pets ----

  n_10351({ pets }: Msg<10351>): void {
    this.pets = new Map(pets?.map((pet) => [pet.configId, pet]));
    observer.post(PETS_ARRIVED);
    // After a lost connection open screens may show them as they were.
    observer.post(PET_UPDATED, false, false);
  }
  n_10355({ petDataInfo }: Msg<10355>): void {
    if (!petDataInfo) return;
    this.gain(petDataInfo);
    AlertBigImgView.show(ShowKind.pet, { data: petDataInfo.configId });
  }
  private gain(pet: PetDataInfo): void {
    (this.pets ??= new Map()).set(pet.configId, pet);
    observer.post(PET_GAINED);
    observer.post(CONDITIONS_CHANGED);
  }
  n_10380({ petDataInfo }: Msg<10380>): void {
    if (!petDataInfo) return;
    const { configId: id, level, grade } = petDataInfo;
    const pet = this.getPetInfoByCfgId(id);
    if (!pet) return this.gain(petDataInfo);
    const before = { ...pet };
    Object.assign(pet, petDataInfo);
    const hasNewBody = this.getCurResLvl(id, before.level) !== this.getCurResLvl(id, level);
    if (hasNewBody && id === this.showCfgId && userModel.playsType === Play.stage)
      map.units.updateMyFightPet();
    observer.post(PET_UPDATED, level > before.level, grade > before.grade);
  }
  n_10361({ rewards }: Msg<10361>): void {
    if (rewards?.length) ui.popup(AlertRwdGetView, { params: [rewards] });
  }

  // ---- follower and guards ----

  n_10353({ petId, guardSlotInfos }: Msg<10353>): void {
    const shown = this.getPetInfoById(petId)?.configId ?? 0;
    if (shown !== this.showCfgId) {
      this.showCfgId = shown;
      map.units.removeMyFightPet();
      map.units.updateMyFightPet();
    }
    const guards = guardSlotInfos ?? [];
    this.guardPetMap = Object.fromEntries(guards.map((guard) => [guard.slotId, guard.petId]));
    this.petGuardMap = Object.fromEntries(guards.map((guard) => [guard.petId, guard.slotId]));
    observer.post(PET_POSTS_CHANGED);
  }

  getGuardCombat(id: number): number {
    return PropUtil.getCombat(config.pet.get(id)?.guardProp);
  }
  /** The row of the pet that guards a slot, 0 for none. */
  guardOf(slotId: number): number {
    return this.getPetInfoById(this.guardPetMap[slotId])?.configId ?? 0;
  }
  private get idlePets() {
    return this.held.filter(({ petId }) => !this.petGuardMap[petId]);
  }
  /** The pets that guard nothing yet, the best guard first. */
  getGuardPets(guardId: number): GuardChoice[] {
    return this.idlePets
      .sort((a, b) => this.getGuardCombat(b.configId) - this.getGuardCombat(a.configId))
      .map(({ petId }) => ({ petId, guardId }));
  }
  checkGuardRed(slotId?: number): boolean {
    const best = Math.max(0, ...this.idlePets.map(({ configId }) => this.getGuardCombat(configId)));
    const slots = config.petGuard.list.filter(({ id }) => !slotId || id === slotId);
    return (
      isOpen() &&
      slots.some(({ id, lv }) => {
        const guard = this.guardOf(id);
        return guard ? best > this.getGuardCombat(guard) : best > 0 && this.getTotalGrade() >= lv;
      })
    );
  }

  // ---- the first pet ----

  get firstTask(): TaskFunctionRow | undefined {
    return moduleTaskModel.tasksOf(Module.pet)[0];
  }
  get hasFirstEgg(): boolean {
    return moduleTaskModel.taskIsComplete(this.firstTask?.id ?? 0);
  }
  /** Whether there is a boss to beat or an egg to open before the first pet. */
  checkNoneRed(): boolean {
    if (!isOpen() || !this.pets || this.pets.size) return false;
    return !this.hasFirstEgg || svrTmModel.serverTime >= this.countDownTime;
  }

  fightBoss(): void {
    request(1206).c_10369();
  }
  /** While the fight lasts the player is reminded of what it is for. */
  setBossMsg(isOn: boolean): void {
    if (isOn) loopMgr.loop(this.showBossMsg, this, BOSS_MSG_EVERY, true);
    else loopMgr.clear(this.showBossMsg, this);
  }
  private showBossMsg(): void {
    ui.showMsg(lanTxt.petBossHint);
  }

  n_10371({ win }: Msg<10371>): void {
    this.setBossMsg(false);
    if (win) void this.dropEgg().then(() => this.leaveFight());
    else void fightModel.showResult(false, { clickFun: () => this.leaveFight() });
  }
  private async dropEgg(): Promise<void> {
    const place = fightModel.enemyPos;
    if (!place) return;
    await map.item.dropGoods(ComUtil.kvDataSwitchBonusData(this.firstTask?.reward), place);
    await map.item.moveToPlayer();
  }
  private leaveFight(): void {
    // He may have gone elsewhere while the egg was flying.
    if (userModel.playsType === Play.petChallenge) {
      linkModel.doLinkTo(Module.pet, false, [true]);
      netSender.c_1053();
    }
    observer.post(FIRST_PET_FIGHT_LEFT);
  }

  n_10372({ countDownTime }: Msg<10372>): void {
    const wait = countDownTime - svrTmModel.serverTime;
    this.countDownTime = countDownTime;
    this.tellFirstPet();
    if (wait > 0) loopMgr.once(this.tellFirstPet, this, wait);
  }
  private tellFirstPet(): void {
    observer.post(FIRST_PET_CHANGED);
  }
  n_10373({ itemId }: Msg<10373>): void {
    observer.post(PETS_UNLOCKED, itemId);
  }
  /** Opens the first egg, which bursts at this point of the stage. */
  actFirstPet(point: Point, _eggItem?: number): void {
    if (!request(10355).c_10374()) return;
    MovieClip.playViewMc({ contianer: ui.tipLayer, playTp: EGG_BURSTS, pos: point });
  }
}

export const petModel = new PetModel();
