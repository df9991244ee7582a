import { loopMgr, MovieClip, objPool, observer } from '#pub';
import { asks } from '../asks.ts';
import { SheetKeeper } from '../figure/SheetKeeper.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { map } from '../world.ts';
import { Role } from './Role.ts';
import { type RoleRecord, RoleType } from './RoleInfo.ts';
import { HERO_MOVED } from '../events.ts';

/** The hero has moved a little. Posted with its unit and the unit's id. */
export const UNIT_STEPPED = 279;

const THUNDER = 'thunder';
/**
 * Milliseconds until the hero's sheets for all directions are loaded ahead. By then the login screen has gone, and the
 * pictures that the player sees first are there.
 */
const SHEETS_AFTER = 2500;

/** The hero, other players, and robots that look like them. */
export class Player extends Role {
  private thunder = '';
  private readonly sheets = new SheetKeeper();

  /** `kind` marks a robot. */
  static create(record: RoleRecord, kind?: number): Player {
    const player = objPool.pop<Player>(Player);
    player.reset();
    player.updateInfo(record);
    player.roleType = kind ?? (player.isMain ? RoleType.hero : RoleType.player);
    player.isTwoAvatar = kind === RoleType.robot;
    player.showHeads([Head.name, Head.family, Head.title]);
    return player;
  }

  override updateInfo(record: RoleRecord): void {
    super.updateInfo(record);
    if (this.isMain) loopMgr.once(this.keepSheets, this, SHEETS_AFTER);
  }
  private keepSheets(): void {
    this.sheets.keep(this.roleInfo);
  }

  override moveChange(): void {
    super.moveChange();
    if (!this.isMain) return;
    observer.post(HERO_MOVED);
    observer.post(UNIT_STEPPED, this, this.onlyId);
  }

  /** Also revives the hero's companions and shows its light effect again. */
  override relive(): void {
    super.relive();
    if (!this.isMain) return;
    this.checkThurdEffect();
    for (const goddess of Object.values(map.units.getFightGodes())) if (goddess.isDead) goddess.relive();
  }

  /** Plays the light around a player who puts on new clothes. */
  playWearEffect(): void {
    this.playOnce('role_wear_light');
  }
  playUpLvlEffect(): void {
    this.playOnce('role_uplvl_heal');
  }
  private playOnce(effect: string): void {
    MovieClip.get().playAndAdd(effect, 1, null, this.upLayer);
  }

  /** Brings the light of the thunder equipment up to date. */
  checkThurdEffect(): void {
    const effect = this.isMain ? asks.thunderEffect() : '';
    if (effect !== this.thunder) this.upLayer.loop(THUNDER, this.thunder, false);
    this.thunder = effect;
    if (effect) this.upLayer.loop(THUNDER, effect, true);
  }

  override destroy(): void {
    this.sheets.drop();
    this.thunder = '';
    super.destroy();
  }
}
