import { objPool } from '#pub';
import { Head } from '../head/RoleTitlePart.ts';
import { Role } from './Role.ts';
import type { RoleRecord } from './RoleInfo.ts';
import type { NpcRow } from './rows.ts';

/** Somebody to talk to or to buy from. */
export class Npc extends Role {
  /** The row of its table. */
  cfg: NpcRow | null = null;

  static create(record: RoleRecord, row: NpcRow, _flag?: number | boolean): Npc {
    const npc = objPool.pop<Npc>(Npc);
    npc.reset();
    npc.cfg = row;
    npc.updateInfo(record);
    npc.showHeads([Head.name, Head.npc]);
    return npc;
  }

  override destroy(): void {
    this.cfg = null;
    super.destroy();
  }
}
