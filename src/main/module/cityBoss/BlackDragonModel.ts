/*
 * Keeps the client's state of the dragon fight. Messages write the fields first and post an event
 * afterwards, so that listeners read the new values. One message fills the whole record and
 * announces the dragon; others change single parts of it. The base class runs the automatic mode,
 * forgets the dragon when its unit leaves, and calls back into this class to announce changes or
 * walk the hero back. Some events are posted on the model itself and others on the global
 * `observer`, so a listener has to subscribe at the matching one.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { Msg } from '#protocol/wire';
import { HateEffectMgr } from '#common/battle/HateEffectMgr';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LimitType } from '#core/mainScreen/limitTypes';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';
import { CityEnemyModel } from './CityEnemyModel.ts';
import {
  DRAGON_AUTO_CHANGED,
  DRAGON_FIGHT_CHANGED,
  DRAGON_HURT_CHANGED,
  DRAGON_OWNER_CHANGED,
  DRAGON_WOUNDED,
  HATE_CHANGED,
} from './events.ts';

const FACING_RIGHT = 3;

/** The black dragon, which comes into the main city for a while. */
export class BlackDragonModel extends CityEnemyModel {
  /** The unit of the player who owns the dragon. */
  owner = 0;
  infos: readonly BossDamage[] = [];
  /** How much the dragon hates the hero; `undefined` until the server has sent it. */
  hateValue: number | undefined;
  /** The end of the fury, in which the hero strikes harder. */
  hateBuffTime = 0;
  protected override readonly moduleId = Module.blackDragon;

  checkBlackDragonOpen(): boolean {
    return (
      ModuleOpenUtil.checkModuleOpenById(Module.blackDragon) && limitPlayModel.isRunning(LimitType.dragon)
    );
  }
  enterDragonFight(): void {
    // The view is found by name because its file imports this model; importing it here would close
    // a circle.
    if (!ui.getViewByName('DragonFightView')?.stage) ui.show(classNamed('DragonFightView'), null, LAYER.main);
  }

  protected override tell(isThere: boolean): void {
    this.post(DRAGON_FIGHT_CHANGED, isThere);
  }
  protected override autoChanged(): void {
    this.post(DRAGON_AUTO_CHANGED);
  }
  protected override walkBack(): void {
    cityModel.gotoDragon();
  }

  n_4410({ hurt, owner, bossId, infos }: Msg<4410>): void {
    this.hurt = hurt;
    this.owner = owner;
    this.bossId = bossId;
    this.infos = infos ?? [];
    // `unit` is looked up through `bossId`, so this must follow the assignment above. If the unit
    // isn't on the map, nothing is turned.
    this.unit?.changeDir(FACING_RIGHT);
    this.tell(true);
  }
  n_4401({ hateValue, hateBuffTime }: Msg<4401>): void {
    // The first value is compared with itself and gives 0, so it shows no effect; a fall gives a
    // negative gain and shows none either.
    const gain = hateValue - (this.hateValue ?? hateValue);
    if (gain > 0) HateEffectMgr.showHateValeEffect(gain);
    this.hateValue = hateValue;
    this.hateBuffTime = hateBuffTime;
    observer.post(HATE_CHANGED);
  }
  n_4404({ infos }: Msg<4404>): void {
    this.infos = infos ?? [];
    observer.post(DRAGON_HURT_CHANGED, this);
  }
  n_4405({ hurt }: Msg<4405>): void {
    this.hurt = hurt;
    observer.post(DRAGON_HURT_CHANGED, this);
  }
  n_4409({ playerId }: Msg<4409>): void {
    this.owner = playerId;
    this.post(DRAGON_OWNER_CHANGED);
  }
  n_4407(wound: Msg<4407>): void {
    this.post(DRAGON_WOUNDED, wound);
  }
  n_4403({ type }: Msg<4403>): void {
    console.info('NPC购买成功返回', type);
  }
}

export const bDragonModel = new BlackDragonModel();
