import { lanTxt } from '#pub';
import type { FightAction, FightHit, SceneGoddess, SceneUnit } from '#protocol/scene';
import { msgModel } from '#common/notices/MsgModel';
import { tableOf } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { map, myPlayer } from '../world.ts';
import type { UnitRemovals } from './UnitRemovals.ts';

/** Kinds of companions in the server's records; all others are pets. */
export const CompanionType = { goddess: 0, helper: 2 } as const;
/** Kind of a pet's unit. */
export const PET = 6;

/** Milliseconds that a helper stays after her action. */
const HELPER_STAYS = 3000;

/** Another player's companion. */
export interface OtherGoddess {
  readonly playerId: number;
  readonly playerName: string;
  /** Row of the goddess or pet table. */
  readonly cfgId: number;
  readonly name: string;
  readonly level: number;
  readonly wearSkin: number;
  readonly info: SceneUnit;
  /** A goddess whom another player sends for a single action. */
  readonly isHelp: boolean;
}

/** The record of a companion as the server tells of it. */
export function otherGoddess(info: SceneUnit, goddess: SceneGoddess, playerId: number): OtherGoddess {
  const { type, goddessId: cfgId, name, level, wearSkin } = goddess;
  const playerName = map.units.getRole(playerId)?.roleInfo.name ?? '';
  const isHelp = type === CompanionType.helper;
  return { playerId, playerName, cfgId, name, level, wearSkin, info, isHelp };
}

export const isAtkMe = (hits: readonly FightHit[] | null): boolean =>
  !!hits?.some(({ target }) => target === myPlayer?.onlyId);

/**
 * The companions of other players. All of them together would hide the field, so only their records are kept. One comes
 * to the map when its action hits the hero.
 */
export class OtherGoddesses {
  private readonly known = new Map<number, OtherGoddess>();

  constructor(private readonly removals: UnitRemovals) {}

  update(record: OtherGoddess): void {
    this.known.set(record.info.id, record);
  }
  remove(unitId: number): void {
    this.known.delete(unitId);
  }
  get(unitId: number): OtherGoddess | undefined {
    return this.known.get(unitId);
  }
  petOf(playerId: number): OtherGoddess | undefined {
    return [...this.known.values()].find(({ playerId: id, info }) => id === playerId && info.type === PET);
  }
  goddessesOf(playerId: number): OtherGoddess[] {
    const all = [...this.known.values()];
    return all.filter(({ playerId: id, info, isHelp }) => id === playerId && info.type !== PET && !isHelp);
  }
  /** The player has left, or comes back with other companions. Helpers stay, as they come without their owners. */
  ownerLeaves(ownerId: number): void {
    for (const [id, { playerId, isHelp }] of this.known)
      if (playerId === ownerId && !isHelp) this.known.delete(id);
  }
  clear(): void {
    this.known.clear();
  }

  /** Shows the action of a companion that isn't on the map. */
  act(action: FightAction): void {
    const record = this.known.get(action.actor);
    if (record?.isHelp) this.help(action, record);
    else if (record) this.fight(action, record);
  }

  private help(action: FightAction, record: OtherGoddess): void {
    const { actor, skillInfo } = action;
    const mine = record.playerId === userModel.playerid;
    const shown = mine || isAtkMe(skillInfo);
    if (shown) {
      if (!map.units.getRole(actor)) map.units.createGodHelper(record.playerId, record, skillInfo);
      this.removals.after(actor, HELPER_STAYS);
    }
    asks.playAction(action, !shown);
    if (mine) msgModel.showNoticeTips(lanTxt.k_2786, tableOf('goddess')?.get(record.cfgId)?.['name']);
  }

  private fight(action: FightAction, record: OtherGoddess): void {
    const owner = map.units.getRole(record.playerId);
    if (!owner) return;
    const shown = isAtkMe(action.skillInfo);
    if (shown) map.units.createOtherGoddes(owner, record.info, record);
    asks.playAction(action, !shown);
  }
}
