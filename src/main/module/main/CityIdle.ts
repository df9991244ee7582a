/*
 * Asks the server for Play.stage once the player has been inactive for longer than freeLimitTime
 * in the city or the abyss. Each new scene starts the watch afresh or ends it; in between,
 * touches, moves and hits renew lastAction, and the clock tick compares it with the present.
 */
import { Module } from '#core/jumps/modules';
import { Ev, getTimer } from '#engine';
import { app, netSender, observer } from '#pub';
import { freeLimitTime } from '#battle/rules';
import { CLOCK_TICK, MAP_READY } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { ABYSS_ENTERED } from '#module/abyssBoss/events';
import { HERO_HITS } from '#battle/events';
import { HERO_MOVED } from '#scene/events';

/** Milliseconds between two requests to go home. */
const REQUEST_GAP_MS = 20_000;

/** Sends the hero of a player who has left the phone alone from the shared scenes back to the idle stage. */
export class CityIdle {
  private lastAction = 0;
  private lastCheck = 0;

  constructor() {
    observer.on(MAP_READY, this.checkFreeScene, this);
    observer.on(ABYSS_ENTERED, this.checkFreeScene, this);
  }

  private get isWatched(): boolean {
    return userModel.playsType === Play.city || mainAsks.isInAbyss();
  }

  private checkFreeScene(): void {
    // Listeners go first even if the new scene isn't watched, or those of the scene before would
    // stay on.
    for (const event of [CLOCK_TICK, HERO_MOVED, HERO_HITS]) {
      observer.off(event, this.check, this);
      observer.off(event, this.acted, this);
    }
    app.stage?.off(Ev.BEGIN, this.acted, this);
    console.log(this.isWatched ? '开启空闲检测' : '关闭空闲检测', userModel.playsType);
    if (!this.isWatched) return;
    this.lastAction = this.lastCheck = getTimer();
    observer.on(CLOCK_TICK, this.check, this);
    observer.on(HERO_MOVED, this.acted, this);
    observer.on(HERO_HITS, this.acted, this);
    app.stage?.on(Ev.BEGIN, this.acted, this);
  }
  private acted(): void {
    this.lastAction = getTimer();
  }

  private check(): void {
    const now = getTimer();
    // Both times must have run out. After a request at 100 s, the next can't go before 120 s, even
    // if the player stays idle.
    if (!this.isWatched || now - this.lastCheck < REQUEST_GAP_MS || now - this.lastAction <= freeLimitTime)
      return;
    if (!ModuleOpenUtil.checkModuleOpenById(Module.idleStage)) return;
    // Set only when a request goes out, so while the idle stage is locked, the next tick tries
    // again.
    this.lastCheck = now;
    console.log('free guaji');
    netSender.c_1051(Play.stage);
  }
}

export const cityIdle = new CityIdle();
