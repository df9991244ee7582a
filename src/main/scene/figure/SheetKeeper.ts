import { MCCacheMgr } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { DirUtil } from '../move/DirUtil.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';

const SHEETS = [4, 3, 2, 1, 0];
const ACTIONS = [DirUtil.ACTION_TYPE_MOVE, DirUtil.ACTION_TYPE_STAND];

/**
 * Loads a figure's sheets ahead and keeps them. Otherwise the hero would slide over the map in a standing pose until
 * the sheet for walking is loaded.
 */
export class SheetKeeper {
  private keys = new Set<string>();

  keep({ avatarInfo, sex }: RoleInfo): void {
    const { bodyResId, weaponResId, wingResId } = avatarInfo;
    const parts = [bodyResId, weaponResId, wingResId].flatMap((resource) => resource || []);
    const keys = ACTIONS.flatMap((action) =>
      SHEETS.flatMap((sheet) =>
        parts.map((resource) =>
          ResNameUtil.getResPath(resource, sex).replace('{0}', action).replace('{1}', String(sheet)),
        ),
      ),
    );
    const wanted = new Set(keys);
    const cache = MCCacheMgr.ins;
    for (const key of this.keys) if (!wanted.has(key)) cache.subMcDataCount(key, this);
    for (const key of wanted) if (!cache.addMcDataCount(key, this)) cache.loadAhead(key);
    this.keys = wanted;
  }

  drop(): void {
    for (const key of this.keys) MCCacheMgr.ins.subMcDataCount(key, this);
    this.keys.clear();
  }
}
