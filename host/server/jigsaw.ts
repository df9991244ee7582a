/*
 * Runs an activity in which players collect chips and fill the nine pieces of a picture for one
 * reward. Plays reach `task`, which hands out chips and a wild item; `operate` spends these on
 * pieces and pays for the full picture. Chips can also go to a friend through `c_5895`. All of
 * them work on the state that `jigsawOf` keeps in the run, and log their deeds in it through
 * `note`.
 */
import { Module } from '#core/jumps/modules';
import type { CostSource } from '#core/items/costs';
import type { JigsawLog } from '#module/jigsaw/DataJigsaw';
import { type JigsawCfg, JigsawDeed, JigsawOp, FILL_LIMIT } from '#module/jigsaw/tables';
import { addPromotion, planner } from './activity/plans.ts';
import { addRules, type Run, runsOf } from './activity/Run.ts';
import { addToken } from './activity/tokens.ts';
import { JIGSAW, JIGSAW_WAYS, JigsawItem } from '../content/jigsaw.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR } from '../world/clock.ts';
import { playerOf } from '../world/people.ts';
import { constantNumber } from '../world/tables.ts';
import { grant, spend, stock } from './bag.ts';
import { friendsOf } from './friend.ts';
import { totalLevelOf } from './login.ts';

/**
 * Chips are numbered from 1 to this, and the random draw, the range check and the full picture all
 * depend on it.
 */
const PIECES = 9;
const KEPT_LINES = 30;
/** The first plays of a day bring a chip each, and the next one the item that fills any piece. */
const CHIPS_PER_DAY = 4;

type JigsawRun = Run<JigsawCfg>;
interface Jigsaw {
  /**
   * The numbers of the filled pieces. `fillPiece` keeps them free of duplicates, so the length
   * alone tells whether the picture is complete.
   */
  readonly fill: number[];
  /** How many of each chip. */
  readonly chips: Record<number, number>;
  /**
   * Grows with each fill and is held against the limit from the tables.
   */
  count: number;
  /**
   * Set once the reward is taken, which bars a second one.
   */
  got: boolean;
  logs: JigsawLog[];
}
/** The activity hall opens at this level. A chip before that would only puzzle the player. */
const FIRST_LEVEL = 17;
/** Every player begins with two chips. */
const jigsawOf = (run: JigsawRun): Jigsaw =>
  run.part('jigsaw', () => ({ fill: [], chips: { 1: 1, 5: 1 }, count: 0, got: false, logs: [] }));
const todayOf = ({ player }: JigsawRun): { gains: number } => player.daily('jigsaw', () => ({ gains: 0 }));
const fillLimit = (): number => constantNumber(FILL_LIMIT);

function note(run: JigsawRun, deed: number, chip: number, name?: string): void {
  const jigsaw = jigsawOf(run);
  const line = { deed, chip, time: clock.now, ...(name && { name }) };
  // The newest line comes first, so the cut drops the oldest.
  jigsaw.logs = [line, ...jigsaw.logs].slice(0, KEPT_LINES);
}
/**
 * Fills a piece if `pay` succeeds. It isn't called for a piece that is filled already, or once the limit is reached.
 */
function fillPiece(run: JigsawRun, chip: number, pay: () => boolean): void {
  const jigsaw = jigsawOf(run);
  const isOpen = chip >= 1 && chip <= PIECES && !jigsaw.fill.includes(chip) && jigsaw.count < fillLimit();
  // `pay` comes last because it takes the chip or item. A fill that isn't allowed must cost
  // nothing.
  if (!isOpen || !pay()) return;
  jigsaw.fill.push(chip);
  jigsaw.count++;
  note(run, JigsawDeed.filled, chip);
}
function addChip(run: JigsawRun, chip: number): void {
  const { chips } = jigsawOf(run);
  chips[chip] = (chips[chip] ?? 0) + 1;
  note(run, JigsawDeed.got, chip);
}
function takeChip({ chips }: Jigsaw, chip: number): boolean {
  // Refuses both a missing entry and a count of 0, so counts can't fall below zero.
  if (!chips[chip]) return false;
  chips[chip]--;
  return true;
}

/** Takes the reward for the whole picture. Without a picture, or after a claim, there is none. */
function takeReward(run: JigsawRun): CostSource {
  const jigsaw = jigsawOf(run);
  if (jigsaw.got || jigsaw.fill.length < PIECES) return [];
  jigsaw.got = true;
  return run.rows[0]!.reward;
}

addRules<JigsawCfg>('LimitJigsaw', {
  content(run) {
    // The chips leave as a list of pairs. `Object.entries` turns their numbers into strings, hence
    // the conversion back.
    const { chips, ...rest } = jigsawOf(run);
    return { ...rest, item: Object.entries(chips).map(([key, value]) => ({ key: Number(key), value })) };
  },
  operate(run, op, id) {
    const jigsaw = jigsawOf(run);
    // Here `id` is the chip's number, but for the wild item it is a row's id. An unknown row
    // becomes chip 0, which fails the range check before the item is spent.
    if (op === JigsawOp.chip) fillPiece(run, id, () => takeChip(jigsaw, id));
    else if (op === JigsawOp.item)
      fillPiece(run, run.row(id)?.chipId ?? 0, () => spend(run.player, `${JigsawItem.wild}:1`));
    else if (op === JigsawOp.reward) grant(run.player, takeReward(run));
  },
  // Shares `got` with the claim by hand, so the reward is paid only once.
  takeLeft: (run) => [takeReward(run)],
  task(run, deed) {
    // Checked before counting, so other deeds and plays below the level don't use up the day's
    // chips.
    if (!(JIGSAW_WAYS as readonly unknown[]).includes(deed) || totalLevelOf(run.player) < FIRST_LEVEL) return;
    // Plays 1 to 4 bring a random chip, play 5 the wild item, and later ones nothing.
    const nth = ++todayOf(run).gains;
    if (nth <= CHIPS_PER_DAY) addChip(run, 1 + Math.floor(Math.random() * PIECES));
    else if (nth === CHIPS_PER_DAY + 1) {
      grant(run.player, `${JigsawItem.wild}:1`);
      run.player.send(5896, { item: JigsawItem.wild });
    }
  },
  setLateGame(run) {
    const jigsaw = jigsawOf(run);
    // Leaves 4, 6, 8 and 9 open. The chips set below cover 4 and 8, and the two wild items can
    // fill 6 and 9. `count` has to match these five pieces.
    jigsaw.fill.push(1, 2, 3, 5, 7);
    jigsaw.count = 5;
    Object.assign(jigsaw.chips, { 1: 2, 4: 2, 5: 0, 8: 1 });
    // Times go back an hour per line, which keeps the newest first as in `note`.
    jigsaw.logs = [7, 5, 3, 2, 1].map((chip, i) => ({
      deed: i % 2 ? JigsawDeed.got : JigsawDeed.filled,
      chip,
      time: clock.now - (i + 1) * HOUR,
    }));
    stock(run.player, `${JigsawItem.wild}:2`);
  },
});

// Players get some for free, so one is worth less than it costs.
addToken(JigsawItem.wild, 50, ({ id }) => id === JIGSAW);

const runIn = (player: Player, activityId: number): JigsawRun | undefined =>
  runsOf<JigsawCfg>(player, 'LimitJigsaw').find(({ plan }) => plan.id === activityId);

export const answers: ServerModule['answers'] = {
  c_5895(player, activityId, chip, friendId) {
    const run = runIn(player, activityId);
    if (!run) return;
    const friend = friendsOf(player).find(({ id }) => id === friendId);
    // `takeChip` stands last, so a chip is taken only for someone on the friends list.
    if (friend && takeChip(jigsawOf(run), chip)) {
      note(run, JigsawDeed.gave, chip, friend.name);
      const played = playerOf(player.world, friendId);
      const friendsRun = played && runIn(played, activityId);
      // Only a friend with a run of the same activity receives the chip and an update.
      if (friendsRun) addChip(friendsRun, chip);
      friendsRun?.send();
    }
    run.send();
  },
};

const plan = planner({ startDay: 10, duration: 8, rewardDuration: 1 });
// Only the first row has the cost and the reward, and `takeReward` relies on that.
addPromotion(
  plan(
    JIGSAW,
    'LimitJigsaw',
    Module.activities,
    '限时拼图',
    'xrpt',
    '集齐九块拼图，点亮整幅画卷，领取丰厚奖励',
  ),
  {
    limitJigsaw: Array.from({ length: PIECES }, (_, i): JigsawCfg => ({
      id: JIGSAW * 100 + i + 1,
      chipId: i + 1,
      ...(i ? {} : { cost: `${JigsawItem.wild}:1`, reward: '1:500,1005:2,1103:5,1102:10,1011:20' }),
    })),
  },
);
