import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { GROUND_TAPPED, REVIVED, TARGET_CHANGED, UNIT_LEAVES, UNIT_TAPPED } from '#scene/events';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';

/** An enemy of the whole city, whom the hero can go on fighting by himself. */
export abstract class CityEnemyModel extends BaseModel {
  /** Its unit in the city; 0 while there is none. */
  bossId = 0;
  /** The player's own damage to it. */
  hurt = 0;
  /** The hero goes back to it whenever he has risen. */
  isAuto = false;

  /** Without this module the player can't attack it. */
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

  /** It is there and may be fought, or it isn't any more. */
  protected abstract tell(isThere: boolean): void;
  protected abstract autoChanged(): void;
  protected abstract walkBack(): void;

  setAuto(isAuto: boolean): void {
    this.isAuto = isAuto;
    this.autoChanged();
  }

  /** Who leaves the city doesn't see it go. */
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
