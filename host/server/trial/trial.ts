/*
 * Runs daily dungeons with limited entries, whose rewards grow with stars earned by repeated
 * clears. A dungeon is won in a scene fight, in a reported fight for the supreme one, or by a
 * sweep, and all three go through `clear`. That uses up the entry, works out the rewards and moves
 * the stars on, while its callers grant what it returns. The records live in the player's state,
 * but the entries are counted apart by `Tries`, and `infoOf` joins both for the client and for the
 * checks.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import type { DungeonInfo } from '#protocol/trial';
import { Play } from '#core/play/playTypes';
import { Dungeon, type PortDungeonTypeRow, TrialCommon } from '#module/trial/tables';
import { NO_DIAMONDS } from '../../content/sharedScene.ts';
import type { Player } from '../../Player.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { MORNING } from '../../world/clock.ts';
import { countTask } from '../../world/tasks.ts';
import { Tries } from '../../world/Tries.ts';
import { bonusOf, grant, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { sweepCouple } from '../coupleDungeon.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { enterPlay, playWatchers } from '../player.ts';
import { hasSupremeCard, missRewards } from '../vip/cards.ts';

const rows = rowsById('portDungeonType');
const stars = rowsOf('portDungeonStar');
const vipBuys = constant(TrialCommon.vipBuys).split(',').map(Number);
const [GUARDIAN, SUPREME_GROUP] = [704, 801];
const PER_STAR = 0.1;
/** What the supreme card adds, which the table has in parts of 10000. */
const CARD_SHARE =
  Number(
    rowsOf('privilege')
      .flatMap(({ property }) => property)
      .find(({ key }) => key === 'MaterialCopyAdd')!.value,
  ) / WHOLE;

/**
 * Within this file, this name hides TypeScript's built-in `Record` type. `starProgress` counts the
 * clears since the last star was gained, not all clears.
 */
interface Record {
  fightTimes: number;
  star: number;
  starProgress: number;
}
const stateOf = (player: Player) =>
  player.part('trial', (isLateGame) => ({
    // The late-game player has cleared the first ones, and sweeps them.
    records: new Map<number, Record>(
      isLateGame
        ? [5001, 5002, 5003].map((id, i) => [id, { fightTimes: 30, star: 6 - 2 * i, starProgress: 5 }])
        : [],
    ),
    /** The dungeon in which the player fights, with the entries of the day on which the fight began. */
    fighting: undefined as { readonly id: number; readonly entries: Tries } | undefined,
  }));
const entriesOf = (player: Player, { id, times }: PortDungeonTypeRow): Tries =>
  new Tries(player, `trial ${id}`, times, MORNING);

// Entering another kind of play drops the open fight, so a later `c_2206` for it pays nothing.
playWatchers.push((player, playType) => {
  if (playType !== Play.dailyTrial) stateOf(player).fighting = undefined;
});

/**
 * A dungeon without a record counts as having no clears and no stars; reading it doesn't create
 * one.
 */
function infoOf(player: Player, row: PortDungeonTypeRow): DungeonInfo {
  const { fightTimes = 0, star = 0, starProgress = 0 } = stateOf(player).records.get(row.id) ?? {};
  const { boughtToday: buyTimes, left: leftTimes } = entriesOf(player, row);
  return { dungeonId: row.id, fightTimes, buyTimes, leftTimes, star, starProgress };
}
function send(player: Player): void {
  player.send(2202, { dungeons: [...rows.values()].map((row) => infoOf(player, row)) });
}

/**
 * Works on copies, so the goods passed in keep their counts. Rounding is done per item: 3 at a
 * factor of 1.1 stays 3.
 */
const multiplied = (goods: readonly BonusData[], factor: number): BonusData[] =>
  goods.map((one) => ({ ...one, count: Math.round(one.count * factor) }));

/**
 * Needs the star rows in rising order, since the first match is taken as the current star and the
 * next two as those that follow. If the current row has a `stage` of 6 and the progress is 5, this
 * clear makes 6, so the star rises and the progress returns to 0.
 */
function raiseStars(dungeonId: number, record: Record): void {
  record.fightTimes++;
  const [step, next, further] = stars.filter(
    ({ dungeon, star }) => dungeon === dungeonId && star >= record.star,
  );
  // Without a next star this returns before the progress is raised, which keeps the full bar
  // unchanged.
  if (!step || !next || ++record.starProgress < step.stage) return;
  // At the last star, the bar stays full.
  Object.assign(record, { star: next.star, starProgress: further ? 0 : next.stage });
}

/** Uses up an entry and returns the dungeon's rewards at its stars. The supreme card adds its share. */
function clear(player: Player, row: PortDungeonTypeRow, entries = entriesOf(player, row)): BonusData[] {
  const { id, reward } = row;
  const { records } = stateOf(player);
  const record = records.get(id) ?? { fightTimes: 0, star: 0, starProgress: 0 };
  // The stars from before this clear decide the rewards, as `raiseStars` runs later. At 6 stars
  // the factor is 1.6, so 100 become 160, and the card's share is then taken from the 160.
  const own = multiplied(bonusOf(reward), 1 + record.star * PER_STAR);
  const extra = multiplied(own, CARD_SHARE);
  entries.use();
  raiseStars(id, record);
  // Needed for a first clear, whose record was made here and is not in the map yet.
  records.set(id, record);
  countTask(player, Module.trial);
  if (id === Dungeon.supreme) countTask(player, Module.supremeDungeon);
  if (hasSupremeCard(player)) return bonusOf([...own, ...extra]);
  // Without the card, the extra goods are reported as missed and left out of the returned rewards.
  missRewards(player, extra);
  return own;
}

const canSweep = (player: Player, row: PortDungeonTypeRow): boolean => {
  const { fightTimes, leftTimes } = infoOf(player, row);
  return row.id !== Dungeon.supreme && fightTimes > 0 && leftTimes > 0;
};
function sweep(player: Player, swept: readonly PortDungeonTypeRow[], tells = false): void {
  // The check runs again right before each clear, so a row that is listed several times stops
  // paying once its entries are used up.
  const rewards = swept.flatMap((row) => (canSweep(player, row) ? clear(player, row) : []));
  if (rewards.length || tells) player.send(2205, { rewards: grant(player, rewards) });
  send(player);
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newMorning: send };

export const answers: ServerModule['answers'] = {
  c_2203(player, id, count) {
    const row = rows.get(id);
    // VIP levels beyond the end of the list get its last value: with a list of 0, 1, 2, level 5
    // adds 2.
    const most = constantNumber(TrialCommon.buys) + (vipBuys[roleOf(player).vipLv] ?? vipBuys.at(-1)!);
    const entries = row && entriesOf(player, row);
    if (entries && entries.boughtToday + count <= most) {
      if (spend(player, constant(TrialCommon.price), count)) entries.buy(count);
      else refuse(player, NO_DIAMONDS);
    }
    send(player);
  },
  c_2204(player, id) {
    const row = rows.get(id);
    if (!row || infoOf(player, row).leftTimes < 1) return send(player);
    // A fight that goes on past the renewal of the dungeons uses up an entry of the day on which it began.
    const entries = entriesOf(player, row);
    if (id === Dungeon.supreme) {
      if (!hasSupremeCard(player)) return send(player);
      startReport(player, {
        playType: Play.supremeDungeon,
        group: SUPREME_GROUP,
        waves: [[monsterOf(GUARDIAN, totalLevelOf(player), { hp: 2, att: 0.5 })]],
        result(win) {
          // `clear` runs only on a win, so a lost fight keeps its entry and reports empty rewards.
          const rewards = win ? grant(player, clear(player, row, entries)) : [];
          player.send(1208, { win: Number(win), rewards, playType: Play.supremeDungeon });
          send(player);
        },
      });
    } else if (row.portGroupId && !infoOf(player, row).fightTimes) {
      // The scene fight is for the first clear. From then on `fightTimes` is above zero and the
      // dungeon can be swept instead.
      enterPlay(player, Play.dailyTrial, row.portGroupId);
      stateOf(player).fighting = { id, entries };
    }
  },
  c_2206(player, id) {
    if (id === Dungeon.supreme) return endReport(player, Play.supremeDungeon);
    const state = stateOf(player);
    const { fighting } = state;
    const row = rows.get(id);
    if (!row || fighting?.id !== id) return;
    // Forgotten before the rewards are paid, so a repeated message for the same fight is ignored.
    state.fighting = undefined;
    const rewards = grant(player, clear(player, row, fighting.entries));
    player.send(1208, { win: 1, rewards, playType: Play.dailyTrial });
    send(player);
  },
  c_2211(player, id) {
    const row = rows.get(id);
    if (row) sweep(player, [row]);
  },
  c_2213(player) {
    // A row for each entry that is left.
    const all = [...rows.values()].flatMap((row) => Array(infoOf(player, row).leftTimes).fill(row));
    // The result page shows the rewards of both sweeps.
    const ofCouple = sweepCouple(player);
    if (ofCouple.length) player.send(8547, { rewards: ofCouple });
    // The last argument makes `sweep` send its message even with no rewards of its own, as long as
    // the couple sweep had some.
    sweep(player, all, ofCouple.length > 0);
  },
};
