import { lanTxt } from '#pub';
import type { WorldBossInfo } from '#protocol/boss';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { stageOf } from '#core/player/levelText';
import { taskModel } from '#module/quest/TaskModel';
import { bossModel, hasLevelFor } from './BossModel.ts';
import { bossRow } from './tables.ts';

/** Names the boss that the list opens on: by its id, or by the level that it takes. */
export interface BossWish {
  readonly id?: number;
  readonly level?: number;
}

/** This step of the main quest leads to the first boss. */
const FIRST_BOSS_QUEST = 1301;

export const isTeamBoss = ({ id }: WorldBossInfo): boolean => bossRow(id)?.type === Play.teamBoss;
const limitOf = ({ id }: WorldBossInfo): number => bossRow(id)?.limit ?? 0;

export const secondsUntil = (time: number): number =>
  Math.max(0, Math.ceil((time - svrTmModel.serverTime) / 1000));

/** How long the player has to wait for a boss, with the countdown's text. */
export const waitFor = ({ rate, cd, rebirthTime }: WorldBossInfo): { seconds: number; text: string } =>
  rate
    ? { seconds: secondsUntil(cd), text: lanTxt.k_841 }
    : { seconds: secondsUntil(rebirthTime), text: lanTxt.k_840 };

/** The team boss, then the world bosses up to the player's next stage, the weakest first. */
export function listedBosses(): WorldBossInfo[] {
  const infos = bossModel.worldBossData?.infos ?? [];
  const team = bossModel.getTeamBoss();
  const near = infos.filter((info) => bossRow(info.id) && stageOf(limitOf(info)) <= userModel.reinStage + 1);
  near.sort((a, b) => limitOf(a) - limitOf(b));
  return team && infos.length ? [team, ...near] : near;
}

/**
 * The place of the boss to begin with: the one that was asked for, else the strongest that can be fought. -1 for
 * none.
 */
export function firstChoice(rows: readonly WorldBossInfo[], wish: BossWish | undefined): number {
  const reached = rows.filter(({ id }) => hasLevelFor(id));
  const wished = wish && reached.find((info) => info.id === wish.id || limitOf(info) === wish.level);
  const open = reached.filter((info) => !isTeamBoss(info) && info.rate > 0 && !secondsUntil(info.cd));
  const [strongest] = open.sort((a, b) => limitOf(b) - limitOf(a));
  const chosen = taskModel.taskId === FIRST_BOSS_QUEST ? undefined : (wished ?? strongest);
  return chosen ? rows.indexOf(chosen) : rows.findIndex((info) => !isTeamBoss(info));
}
