import { Module } from '../jumps/modules.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { Registry } from '../Registry.ts';
import { LimitType } from './limitTypes.ts';
import { openPopup } from './openModule.ts';

export { LimitType };

/**
 * The popup with which the player enters a play, and the module that unlocks it. The popup gets the type as its
 * parameter.
 */
export const limitedDoors: Readonly<Record<number, readonly [moduleId: number, view: string]>> = {
  [LimitType.dragon]: [Module.blackDragon, 'DragonEnterView'],
  [LimitType.guildWar]: [Module.guildWar, 'SgzdEnterView'],
  [LimitType.guildWar2]: [Module.guildWar, 'SgzdEnterView'],
  [LimitType.goddessGuard]: [Module.goddessGuard, 'GoddessGuardEnterView'],
  [LimitType.eternal]: [Module.eternalBattle, 'EternalBattleEnterView'],
  [LimitType.maze]: [Module.maze, 'MazeEnterView'],
  [LimitType.crossTeam]: [Module.crossTeamBoss, 'KFTeamLimitEnterView'],
  [LimitType.petIsland]: [Module.petIsland, 'PetIslandEnterView'],
};

/** How to enter the limited plays that have no such popup: `limitedEntries.add(6, () => mazeModel.reqEnter())`. */
export const limitedEntries = new Registry<number, () => void>('Way to limited play');

/** The plays whose popup closes only by its own buttons. */
const GUILD_WARS: readonly number[] = [LimitType.guildWar, LimitType.guildWar2];
const INSISTING = { hideCloseImg: true, closeOnClick: false } as const;

/** What a tap on a play's banner or row does. */
export function enterLimitedPlay(type: number): void {
  const [moduleId, view] = limitedDoors[type] ?? [0, ''];
  if (moduleId && !linkModel.checkGiftOpen(moduleId)) return;
  const way = limitedEntries.get(type);
  if (way) way();
  else openPopup(view, { params: [type], ...(GUILD_WARS.includes(type) && INSISTING) });
}
