import { objPool } from '#pub';
import { Switch } from '#core/player/switches';
import { tableOf } from '#core/tables/config';
import { asks } from '../asks.ts';
import { Head } from '../head/RoleTitlePart.ts';
import { hidesCompanionsOf } from '../roster/others.ts';
import { Role } from './Role.ts';
import { RoleInfo, RoleType } from './RoleInfo.ts';

/** Screens have larger sheets of the same figures; their resource ids are the map's plus this. */
const LARGE_SHEETS = 10_000;

/** Whether the player has hidden the companions of this master, who may be the hero himself. */
export const hidesCompanion = (master: Role | null): boolean =>
  master?.isMain ? asks.setting(Switch.ownCompanions) : hidesCompanionsOf(master);

/** A goddess who fights beside her master. */
export class Goddess extends Role {
  override readonly isGoddess = true;
  master: Role | null = null;
  cfgId = 0;
  /** Counts the skills of some goddesses; `Cast` knows which. */
  fightNum = 0;

  /** `onlyId` 0 takes an id of the client's own; `skin` is the attire, 0 for none. */
  static create(master: Role, cfgId: number, onlyId = 0, _flag = false, _count = 0, skin = 0): Goddess {
    const goddess = objPool.pop<Goddess>(Goddess);
    goddess.reset();
    const row = tableOf('goddess')?.get(cfgId);
    const info = RoleInfo.createRoleInfo();
    info.basicInfo = { onlyId, id: cfgId, hp: 1, maxhp: 1, owerId: master.onlyId! };
    info.name = String(row?.['name'] ?? '');
    info.avatarInfo.bodyResId = Goddess.bodyOf(cfgId, skin);
    goddess.join(master, cfgId, info);
    goddess.showHeads([Head.name]);
    return goddess;
  }

  private static bodyOf(cfgId: number, skin: number): number {
    return (
      asks.goddessBody(cfgId, skin) || Number(tableOf('goddess')?.get(cfgId)?.['showRes'] ?? 0) % LARGE_SHEETS
    );
  }
  /** Changes into another attire, 0 for none. */
  wear(skin: number): void {
    const { roleInfo } = this;
    const body = Goddess.bodyOf(this.cfgId, skin);
    if (roleInfo.avatarInfo.bodyResId === body) return;
    roleInfo.avatarInfo.bodyResId = body;
    this.updateInfo(roleInfo);
  }

  protected join(master: Role, cfgId: number, info: RoleInfo): void {
    this.master = master;
    this.cfgId = cfgId;
    this.roleType = RoleType.goddess;
    this.updateInfo(info);
    this.visible = !hidesCompanion(master);
  }

  updateDuzMc(): void {
    this.avatar.updateDUZMc();
  }

  override destroy(): void {
    this.master = null;
    this.cfgId = this.fightNum = 0;
    super.destroy();
  }
}
