import { Module } from '#core/jumps/modules';
import { loopMgr, observer } from '#pub';
import type { BossDamage } from '#protocol/boss';
import type { CityDrop } from '#protocol/cityBoss';
import type { Answers, Msg } from '#protocol/wire';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CITY_FIGHT_CHANGED } from '#core/events';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';
import { DirUtil } from '#scene/move/DirUtil';
import { myPlayer } from '#scene/world';
import { CityEnemyModel } from './CityEnemyModel.ts';
import { CITY_ATTACKS_CHANGED, CITY_AUTO_CHANGED, CITY_HURT_CHANGED } from './events.ts';

const CHECK_MS = 200;
/** Pixels from the boss within which the hero takes part in the fight. */
const REACH = 400;
const DISPLAY = 'AtkCityFightView';
const ARROW = 'AtkCityArrowView';

/** The boss that attacks the city, one after the other in the course of a day. */
export class AtkCityModel extends CityEnemyModel {
  /** The attacks of the day. */
  attacks: Answers['n_4363'] = { killed: 0, worldKills: 0, bossId: 0, time: 0 };
  ranks: readonly BossDamage[] = [];
  drops: readonly CityDrop[] = [];
  protected override readonly moduleId = Module.cityBoss;
  /** The value that was last posted with `CITY_FIGHT_CHANGED`. */
  private isNear = false;

  // ---- the boss ----

  n_4360({ bossId, hurt }: Msg<4360>): void {
    this.bossId = bossId;
    this.hurt = hurt;
    loopMgr.loop(this.checkBossDisShow, this, CHECK_MS, true);
  }
  n_4361({ hurt }: Msg<4361>): void {
    this.hurt = hurt;
    observer.post(CITY_HURT_CHANGED);
  }

  get isInReach(): boolean {
    const { unit } = this;
    return !!unit && !!myPlayer && DirUtil.getDistance(myPlayer, unit) <= REACH;
  }
  /** Does nothing until the boss's unit is in sight. */
  private checkBossDisShow(): void {
    if (!this.unit) return;
    const { isInReach } = this;
    if (isInReach !== this.isNear) this.tell(isInReach);
    if (!isInReach && !ui.getViewByName(ARROW)?.stage) this.showWay();
  }
  /** Shows the arrow to the boss, if the player may fight it. */
  private showWay(): void {
    if (ModuleOpenUtil.checkModuleOpenById(this.moduleId)) ui.show(classNamed(ARROW), null, LAYER.main);
  }

  protected override tell(isNear: boolean): void {
    if (!this.bossId) loopMgr.clear(this.checkBossDisShow, this);
    this.isNear = isNear;
    observer.post(CITY_FIGHT_CHANGED, isNear);
    if (!isNear) this.exitAtkCityFight(true);
    if (isNear || !this.bossId) ui.closeByName(ARROW);
  }
  protected override autoChanged(): void {
    observer.post(CITY_AUTO_CHANGED);
  }
  protected override walkBack(): void {
    cityModel.gotoAtkCity();
  }

  // ---- its display ----

  enterAtkCityFight(): void {
    if (userModel.playsType !== Play.city) return;
    const view = ui.getViewByName(DISPLAY);
    if (view?.stage) view.visible = true;
    else ui.show(classNamed(DISPLAY), null, LAYER.main);
  }
  /** While the boss is alive its display is only hidden, unless `force` closes it. */
  exitAtkCityFight(force: boolean): void {
    const view = ui.getViewByName(DISPLAY);
    if (!view?.stage) return;
    if (force || !this.bossId) view.close();
    else view.visible = false;
  }

  // ---- the day ----

  checkAtkCityOpen(): boolean {
    return (
      ModuleOpenUtil.checkModuleOpenById(Module.cityBoss) && limitPlayModel.isRunning(LimitType.cityAttack)
    );
  }

  n_4363(attacks: Msg<4363>): void {
    this.attacks = attacks;
    observer.post(CITY_ATTACKS_CHANGED);
  }
  n_4365({ ranks }: Msg<4365>): void {
    this.ranks = ranks ?? [];
    observer.post(CITY_ATTACKS_CHANGED);
  }
  n_4367({ drops }: Msg<4367>): void {
    this.drops = drops ?? [];
    observer.post(CITY_ATTACKS_CHANGED);
  }
}

export const atkCityModel = new AtkCityModel();
