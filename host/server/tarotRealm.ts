/*
 * Runs the tarot realm, where a team of goddesses fights the waves of a floor in one of several
 * modes. A fight is checked and set up by the request, its reports give the number of waves
 * passed, and the settlement then updates progress and pays the day's reward. Progress is stored
 * by mode, with the mode's type as the index into the player's list. The same progress decides
 * which floor rewards can be claimed and feeds the ranking, where characters without a player
 * behind them get progress computed from their power.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import type { TarotMode, TarotRankEntry } from '#protocol/tarotRealm';
import { Play } from '#core/play/playTypes';
import { TarotCommon, type TarotDungeonRow, TarotType, TEAM } from '#module/tarotRealm/tables';
import { fearedOn, REALM, TarotNotice } from '../content/tarotRealm.ts';
import type { Player } from '../Player.ts';
import type { Combatant } from '../scene/combatants.ts';
import { goddessFighter, monsterOf } from '../scene/opponents.ts';
import type { Party } from '../scene/reports.ts';
import { endReport, skipsOf, startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { everyone, playerOf } from '../world/people.ts';
import { constant, rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant } from './bag.ts';
import { refuse } from './chat.ts';
import { goddessesOf } from './goddess.ts';
import { skillOfTeam } from './lineUp.ts';
import { roleOf } from './login.ts';

const dungeons = rowsById('tarotDungeon');
const rewards = rowsById('tarotReward');
const waves = rowsById('portMonster');
const goddessRows = rowsById('goddess');
const TYPES: readonly number[] = Object.values(TarotType);

/** The reward for each wave that was reached. */
const PRIZE = '2:10000,1014:1';
/** The monsters' level is `FIRST` plus `STEP` for each floor. */
const [FIRST, STEP] = [6, 4];
/** The factor for the power of a goddess whom the enemies fear. */
const FEARED = 1.2;

/**
 * `level` is the floor the player has yet to finish, and `maxWave` the best result on it.
 * `claimed` holds ids of rewards, and `team` the goddesses of the latest fight.
 */
interface Way {
  level: number;
  maxWave: number;
  readonly claimed: number[];
  team: number[];
}
const way = (level = 1, maxWave = 0, claimed: number[] = [], team: number[] = []): Way => ({
  level,
  maxWave,
  claimed,
  team,
});
const stateOf = (player: Player): readonly Way[] =>
  player.part('tarotRealm', (isLateGame) =>
    // The late-game player has claimed the first floors' rewards.
    isLateGame ? [way(5, 2, [11, 12, 13, 21, 22, 23], [10, 6, 2]), way(3, 4, [], [10, 6])] : [way(), way()],
  );
/**
 * Kept by the day: the types whose waves have already been paid for.
 */
const todayOf = (player: Player) => player.daily('tarotRealm', () => ({ paid: new Set<number>() }));

function modeOf(player: Player, type: number): TarotMode {
  // The message calls the team `goddesses`, so it is renamed here. `rewardBase` is 1 once the
  // day's reward for this type has been given.
  const { team: goddesses, ...own } = stateOf(player)[type]!;
  return { type, ...own, goddesses, rewardBase: Number(todayOf(player).paid.has(type)) };
}
const send = (player: Player): void =>
  player.send(11350, { modes: stateOf(player).map((_, type) => modeOf(player, type)) });

/**
 * Each type has a constant of its own, found at `days` plus the type, with its open weekdays
 * separated by commas.
 */
const isOpen = (type: number): boolean =>
  constant(TarotCommon.days + type)
    .split(',')
    .map(Number)
    .includes(clock.weekday);

// ---- the fight ----

function teamOf(player: Player, row: TarotDungeonRow, ids: readonly number[]): Party {
  // Goddesses who fight one after another have no skill together.
  const skill = row.type === TarotType.group ? skillOfTeam(ids) : undefined;
  // The skill's attributes are parts of `WHOLE`, and a missing one counts as 0. Without a skill
  // all three are 0, which leaves life and force unchanged.
  const { goddmg = 0, pvedmg = 0, pveres = 0 } = attributesIn(pairsIn(skill?.attribute));
  return ids.map((id): Combatant => {
    const isFeared = goddessRows.get(id)!.godType === fearedOn(row);
    // Each id must be a goddess of the player; the request handler filters them before this runs.
    const { power } = goddessesOf(player).get(id)!.info!;
    // The bonus raises the power from which the fighter is made, so it comes before the skill's
    // effects.
    const fighter = goddessFighter(id, isFeared ? power * FEARED : power);
    // Less damage is the same as more life.
    const hp = Math.round(fighter.hp / (1 - pveres / WHOLE));
    // The two damage bonuses are added, not multiplied: a tenth of `WHOLE` each makes a force of
    // 1.2.
    return { ...fighter, hp, force: 1 + (goddmg + pvedmg) / WHOLE };
  });
}
function waveOf(id: number, floor: number): Party {
  const { monster, boss, count } = waves.get(id)!;
  // On floor 3 the monsters have level 6 + 4 * 3 = 18.
  const level = FIRST + STEP * floor;
  // A row with a boss makes a wave of that one monster with more life. Otherwise `count` weaker
  // monsters come, each a separate object.
  return boss
    ? [monsterOf(boss, level, { hp: 1.5 })]
    : Array.from({ length: count }, () => monsterOf(monster!, level, { att: 0.5, hp: 0.35 }));
}

/** `paid` has the types whose reward the player has had on the day on which the fight began. */
function settle(
  player: Player,
  { type, chapter, portMonsterId }: TarotDungeonRow,
  reached: number,
  paid: Set<number>,
): void {
  const own = stateOf(player)[type]!;
  const skip = Number(skipsOf(player).has(Play.tarot));
  // Progress moves only if this is still the player's current floor, so one floor can't raise the
  // level twice.
  if (own.level === chapter) {
    own.maxWave = Math.max(own.maxWave, reached);
    // Passing the last wave opens the next floor and starts its count at 0. With five waves, a
    // result of 3 stays on the floor as `maxWave` 3, and a result of 5 moves on.
    if (reached >= portMonsterId.length) Object.assign(own, { level: chapter + 1, maxWave: 0 });
  }
  // A fight without a passed wave pays nothing and leaves the day's reward open for another try.
  const isFirst = reached > 0 && !paid.has(type);
  if (isFirst) paid.add(type);
  countTask(player, Module.tarotRealm);
  // The mode is read after progress and `paid` have changed, so the client gets the new state. For
  // 3 waves the prize is granted three times over.
  player.send(11358, {
    win: Number(reached > 0),
    waves: reached,
    skip,
    rewards: isFirst ? grant(player, PRIZE, reached) : [],
    mode: modeOf(player, type),
  });
}

// ---- the ranking ----

function rankingOf(player: Player, type: number): { id: number; entry: TarotRankEntry }[] {
  const all = everyone(player).flatMap(({ id, name, head, headFrame, power }) => {
    const other = playerOf(player.world, id);
    // Stands in for progress where there is no player. A power of 100,000 gives type 0 round(12 *
    // 2) = 24 steps, so level 12 and wave 1; type 1 gets 20 steps, so level 10. An odd number of
    // steps gives wave 4.
    const steps = Math.round(12 * Math.log10(power / (1000 * (type + 1))));
    const { level, maxWave } = other
      ? stateOf(other)[type]!
      : { level: Math.floor(steps / 2), maxWave: steps % 2 ? 4 : 1 };
    const playerInfo = { name, head, headFrame };
    // Players who haven't passed a wave on the first floor are left out.
    return level > 1 || maxWave ? [{ id, entry: { rankLv: 0, playerInfo, level, maxWave } }] : [];
  });
  all.sort(({ entry: a }, { entry: b }) => b.level - a.level || b.maxWave - a.maxWave);
  // Ranks are numbered after sorting, so equal results still get different ranks, in the order in
  // which `everyone` lists them.
  for (const [i, { entry }] of all.entries()) entry.rankLv = i + 1;
  return all;
}

// ---- messages ----

export const entered: ServerModule['entered'] = send;
/**
 * The new day reopens the daily reward, so the client needs fresh modes.
 */
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_11353(player, id) {
    const row = rewards.get(id);
    const own = row && stateOf(player)[row.type]!;
    // A reward is due for floors already finished and for waves passed on the current one. At
    // level 5 with `maxWave` 2, that means all of floor 4 but only waves 1 and 2 of floor 5.
    const isReached =
      own && (own.level > row.chapter || (own.level === row.chapter && own.maxWave >= row.waveNum));
    if (!row || !isReached || own.claimed.includes(id)) return;
    // The claim is noted first, so the mode in the answer already contains it.
    own.claimed.push(id);
    player.send(11354, { rewards: grant(player, row.reward), mode: modeOf(player, row.type) });
  },
  c_11355(player, id, goddesses) {
    const row = dungeons.get(id);
    const own = row && stateOf(player)[row.type]!;
    // Repeated goddesses and those the player doesn't own drop out before the team is cut to size,
    // so they take no place in it.
    const ids = [...new Set(goddesses)].filter((one) => goddessesOf(player).has(one)).slice(0, TEAM);
    // Only the current floor can be fought; finished and later ones are ignored.
    if (!row || own?.level !== row.chapter || !ids.length) return;
    // The day may have changed while the team was chosen.
    if (!isOpen(row.type)) return refuse(player, TarotNotice.closed);
    // Holds on to the set of the day on which the fight begins, so a fight that runs past midnight
    // uses up that day's reward and not the next one's.
    const { paid } = todayOf(player);
    let reached = 0;
    startReport(player, {
      playType: Play.tarot,
      group: REALM,
      attackers: teamOf(player, row, ids),
      relay: row.type === TarotType.single,
      waves: row.portMonsterId.map((wave) => waveOf(wave, row.chapter)),
      send(reports) {
        own.team = ids;
        // Counts the reports whose `battleResult` is 0 as passed waves. `result` hands this number
        // to `settle`, so it must be set before that runs.
        reached = reports.filter(({ battleResult }) => !battleResult).length;
        player.send(11356, { dungeonId: id });
        player.send(1206, { reports });
      },
      result: () => settle(player, row, reached, paid),
    });
  },
  c_11357: (player) => endReport(player, Play.tarot),
  c_11359(player, type, first, count) {
    // The type becomes an index into the player's list, so unknown values must stop here.
    if (!TYPES.includes(type)) return;
    const all = rankingOf(player, type);
    // The player's own entry is sent even if it lies outside the requested part; it is null if the
    // player isn't ranked.
    const own = all.find(({ id }) => id === roleOf(player).id)?.entry ?? null;
    player.send(11360, { type, own, ranks: all.slice(first, first + count).map(({ entry }) => entry) });
  },
};
