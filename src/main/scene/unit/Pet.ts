import { lanTxt, MovieClip, objPool, observer } from '#pub';
import { tableOf } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { asks } from '../asks.ts';
import { RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { hidesCompanion } from './Goddess.ts';
import { Role } from './Role.ts';
import { RoleInfo, RoleType } from './RoleInfo.ts';
import { RoleInfoUtil } from './RoleInfoUtil.ts';

/** The player has let go of the hero, whom he was leading with his finger. */
export const STEERING_ENDED = 651;

const FACING = 3;
const WRONG_DIR = -1;
const ROUND_EFFECT = 'round';

/** The pet at a player's side. Nothing kills it. */
export class Pet extends Role {
  master: Role | null = null;
  cfgId = 0;
  /** The action that begins as soon as the player no longer leads the hero. */
  private waitAct = '';

  static nameOf(master: Role, cfgId: number): string {
    const name = String(tableOf('pet')?.get(cfgId)?.['name'] ?? '');
    return RoleInfoUtil.getGodPetName(master.onlyId, name, master.roleInfo.name);
  }

  /** `onlyId` 0 takes an id of the client's own; `level` -1 is unknown. */
  static create(master: Role, cfgId: number, onlyId = 0, level = -1): Pet {
    const pet = objPool.pop<Pet>(Pet);
    pet.reset();
    pet.master = master;
    pet.cfgId = cfgId;
    const info = RoleInfo.createRoleInfo();
    info.basicInfo = { onlyId, id: cfgId, hp: 1, maxhp: 1, owerId: master.onlyId! };
    info.avatarInfo.bodyResId = asks.petBody(cfgId, level);
    info.name = Pet.nameOf(master, cfgId);
    info.dir = FACING;
    pet.roleType = RoleType.pet;
    pet.updateInfo(info);
    pet.showHeads(RoleTitlePart.Policy4);
    pet.visible = !hidesCompanion(master);
    observer.on(STEERING_ENDED, pet.stopKeepMove, pet);
    return pet;
  }

  override validateHP(): void {
    const basicInfo = this.roleInfo?.basicInfo;
    if (basicInfo && basicInfo.hp <= 0) basicInfo.hp = 1;
    super.validateHP();
  }

  /** While the player leads the hero, its pet runs along and does nothing else. */
  override changeAct(action: string): void {
    if (this.master?.keepMove && action !== DirUtil.ACTION_TYPE_MOVE) {
      this.waitAct = action;
      return;
    }
    this.waitAct = '';
    super.changeAct(action);
  }
  stopKeepMove(): void {
    if (this.waitAct) this.changeAct(this.waitAct);
  }

  override getMoveTime(distance: number): number {
    return this.master?.getMoveTime(distance) ?? super.getMoveTime(distance);
  }

  override changeDir(dir: number, target?: Spot): void {
    if (dir === WRONG_DIR) throw new Error(lanTxt.k_692);
    super.changeDir(dir, target);
  }
  /** Most pets are only drawn from the side. */
  protected override shownDir(dir: number, target?: Spot): number {
    if (js_gameVars.fivedir) return dir;
    return target ? DirUtil.get2Dir(this, target) : DirUtil.get2DirByDir(dir);
  }

  /** Lets `count` clips of a skill's effect circle the pet, each a little later than the last. */
  addRoundEffect(effectId: number, count: number, delayStep = 0): void {
    this.clearRoundEffect();
    const url = ResNameUtil.getSkillActUrl(effectId, 0);
    for (let i = 0; i < count; i++) {
      const clip = MovieClip.get(true);
      clip.name = ROUND_EFFECT;
      this.upLayer.addChild(clip.play(url, 0, null, 1, 0, 1, i * delayStep));
    }
  }
  clearRoundEffect(): void {
    this.upLayer.end(ROUND_EFFECT);
  }

  override destroy(): void {
    observer.off(STEERING_ENDED, this.stopKeepMove, this);
    this.master = null;
    this.cfgId = 0;
    this.waitAct = '';
    this.clearRoundEffect();
    super.destroy();
  }
}
