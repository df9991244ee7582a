/*
 * Builds a goddess for a master from a pooled object and a table row, then announces her ways and
 * marks them with effects on the ground. The footprint effect is picked once, in create, and
 * moveChange plays it whenever she has gone far enough. The place where she last left a print is
 * the state that links one move to the next.
 */
import { type FunctionVO, MovieClip, objPool, observer } from '#pub';
import { config } from '#core/tables/config';
import { PropUtil } from '#core/player/PropUtil';
import { RoleTitlePart } from '../head/RoleTitlePart.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { map } from '../world.ts';
import { Goddess } from './Goddess.ts';
import type { Role } from './Role.ts';
import { RoleInfo } from './RoleInfo.ts';
import { GUIDE_WALKS } from '../events.ts';

const HP = 100_000;
const FOOTPRINTS: Readonly<Record<number, string>> = { 6: 'longzhins_foot_eff', 7: 'bingshuang_foot_eff' };
const OTHER_FOOTPRINT = 'wendi_foot_eff';
/** Pixels between two footprints, and from the goddess to the next one. */
const APART = 70;
const AHEAD = 25;

/** The goddess who goes with a newcomer and leaves footprints. */
export class XinShouGoddess extends Goddess {
  private footEffect = OTHER_FOOTPRINT;
  private lastFoot: Spot = { x: 0, y: 0 };

  static override create(master: Role, cfgId: number, onlyId = 0): XinShouGoddess {
    const goddess = objPool.pop<XinShouGoddess>(XinShouGoddess);
    goddess.reset();
    // Set on each create, because a pooled object may still hold the effect of its previous use.
    // Only 6 and 7 have their own: cfgId 8 gets wendi_foot_eff.
    goddess.footEffect = FOOTPRINTS[cfgId] ?? OTHER_FOOTPRINT;
    const row = config.newGod?.get(cfgId);
    const info = RoleInfo.createRoleInfo();
    info.basicInfo = { onlyId, id: cfgId, hp: HP, maxhp: HP, owerId: master.onlyId! };
    info.name = row?.name ?? '';
    info.avatarInfo.bodyResId = row?.showRes;
    info.props = PropUtil.getPropDict(row?.godProp);
    goddess.join(master, cfgId, info);
    goddess.showHeads(RoleTitlePart.Policy1);
    return goddess;
  }

  /** Posts where the goddess goes, because the hero follows her. */
  override search(target: Spot | null | undefined, endFun?: FunctionVO | null, force?: boolean) {
    const starts = super.search(target, endFun, force);
    // A search that doesn't start posts nothing.
    if (starts) observer.post(GUIDE_WALKS, target, this.onlyId);
    return starts;
  }

  override moveChange(): void {
    super.moveChange();
    if (!this.visible || DirUtil.getDistance(this, this.lastFoot) <= APART) return;
    this.lastFoot = { x: this.x, y: this.y };
    // The gap is measured between her own positions, not between prints: facing right at x 100 she
    // prints at 125, and at 172 the next lies at 197.
    const print = DirUtil.getPointByAngel(this.x, this.y, DirUtil.getDegrees(this.curDir), AHEAD);
    MovieClip.get().playAndAdd(this.footEffect, 1, null, map.scene.downEffScene, print);
  }
}
