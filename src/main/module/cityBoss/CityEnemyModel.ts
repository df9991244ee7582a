import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { GROUND_TAPPED, REVIVED, TARGET_CHANGED, UNIT_LEAVES, UNIT_TAPPED } from '#scene/events';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';

/**
 * An enemy in the main city that all players fight together. In automatic mode the hero returns to it after each
 * death.
 */
export abstract class CityEnemyModel extends BaseModel {
  /** The enemy's unit in the city; 0 while there is none. */
  bossId = 0;
  /** The player's own damage to the enemy. */
  hurt = 0;
  /** Whether the automatic mode is on. */
  isAuto = false;

  /** The player can attack the enemy only while this module is open to him. */
  protected abstract readonly moduleId: number;

  constructor() {
    super();
    observer.on(GROUND_TAPPED, this.clkMap, this);
    observer.on(UNIT_TAPPED, this.clkRole, this);
    observer.on(REVIVED, this.autoFight, this);
    observer.on(TARGET_CHANGED, this.atkTargetChange, this);
    observer.on(UNIT_LEAVES, (onlyId: number) => onlyId === this.bossId && this.lose(), this);
    observer.on(PLAY_CHANGED, this.onPlaysChange, this);
  }

  get unit(): Role | undefined {
    return this.bossId ? map.units.getRole(this.bossId) : undefined;
  }

  /** Posts that the enemy can be fought, or that it has gone. */
  protected abstract tell(isThere: boolean): void;
  protected abstract autoChanged(): void;
  protected abstract walkBack(): void;

  setAuto(isAuto: boolean): void {
    this.isAuto = isAuto;
    this.autoChanged();
  }

  /** Outside the city the client isn't told when the enemy goes. */
  private onPlaysChange(_old: number, play: number): void {
    if (play !== Play.city && this.bossId) this.lose();
  }
  private lose(): void {
    this.bossId = 0;
    this.tell(false);
  }

  private clkMap(): void {
    this.setAuto(false);
  }
  private clkRole({ onlyId }: Role): void {
    this.setAuto(this.isAuto && !!this.bossId && onlyId === this.bossId);
  }
  private autoFight(unitId: number): void {
    if (this.isAuto && unitId === userModel.playerid) this.walkBack();
  }

  private atkTargetChange(): void {
    if (!this.bossId || map.touch.touchUnitId !== this.bossId) return;
    if (ModuleOpenUtil.checkModuleOpenById(this.moduleId, true)) this.tell(true);
    else map.touch.touchUnitById(0);
  }
}
