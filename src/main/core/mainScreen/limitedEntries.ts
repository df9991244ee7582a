import { linkModel } from '../jumps/LinkModel.ts';
import { Registry } from '../Registry.ts';
import { LimitType } from './limitTypes.ts';
import { openPopup } from './openModule.ts';

export { LimitType };

/** The popup at the door of a play, which takes the type as its parameter, and the module that locks it. */
export const limitedDoors: Readonly<Record<number, readonly [moduleId: number, view: string]>> = {
  [LimitType.dragon]: [202, 'DragonEnterView'],
  [LimitType.guildWar]: [200, 'SgzdEnterView'],
  [LimitType.guildWar2]: [200, 'SgzdEnterView'],
  [LimitType.goddessGuard]: [201, 'GoddessGuardEnterView'],
  [LimitType.eternal]: [203, 'EternalBattleEnterView'],
  [LimitType.maze]: [205, 'MazeEnterView'],
  [LimitType.crossTeam]: [666, 'KFTeamLimitEnterView'],
  [LimitType.petIsland]: [800, 'PetIslandEnterView'],
};

/** Limited plays that a tap enters without that popup tell how: `limitedEntries.add(6, () => mazeModel.reqEnter())`. */
export const limitedEntries = new Registry<number, () => void>('Way to limited play');

/** Their popup closes only by its own buttons. */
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
