/*
 * Runs the guild trial, a timed fight against waves of monsters in which points from kills buy
 * buffs and goddesses can be hired as helpers. `Trial` holds the state of one run and gives its
 * scene callbacks: a kill raises score and points, and the last kill of a wave brings the next.
 * `settle` closes a run once, adding its score to the day's total and granting the pay. That total
 * outlives the run and opens the boxes. `stateOf` remembers the latest run, so that later requests
 * for buffs and goddesses can reach it.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { costs, type CostSource } from '#core/items/costs';
import { GuildActivity, type GuildChallengeGiftRow, GuildConstant } from '#module/guild/tables';
import type { TrialHelper } from '#protocol/guildPlays';
import { TRIAL_MONSTERS, TrialBuff, TrialShare } from '../../content/guildPlays.ts';
import { Refusal } from '../../content/guildTables.ts';
import { guildRecordOf } from '../guild/records.ts';
import { grantInGuild } from '../guild/rewards.ts';
import { aliveIn, alliesOf, Damages, memberRanks, revival } from './members.ts';
import type { Player } from '../../Player.ts';
import { enterScene, isFighting, sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { showOnceBack } from '../../scene/reportPlays.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { constant, constantNumber, rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { entriesLeft, obstacleTo, useEntry } from '../guildHouse/daily.ts';
import { totalLevelOf } from '../login.ts';
import { mailLeftovers, mailUnclaimed } from '../mail.ts';

const offers = rowsById('guildChallengeBuff');
const boxes = rowsById('guildChallengeGift');
const goddesses = costs(constant(GuildConstant.trialGoddesses));
const monsters = rowsById('monster');

const TIME_LIMIT = 3 * MINUTE;
const MONSTERS_PER_WAVE = 4;
const ALLIES = 2;
/** The `type` of buffs that work for all members. */
const SHARED = 2;
/** How much stronger the monsters of each wave are. */
const GROWTH = 1.1;
/** How often a robot buys a buff for all members. */
const ROBOT_PURCHASE = 25 * SECOND;
/** The score for a monster of the first wave. */
const SCORE = 8;
const LATE_GAME_SCORE = 420;
/** Added to a goddess's monster id, to give her an id that no player or robot has. */
const HELPER_ID = 900_000_000;

/**
 * The score is the sum over all of the day's settled runs. `rewardedBoxes` holds the ids of boxes
 * already claimed, by request or by mail.
 */
interface Today {
  score: number;
  rewardedBoxes: number[];
}
const BOXES_TITLE = '公会试炼宝箱';
const todayOf = (player: Player) =>
  player.daily('guildTrial', (isLateGame) => {
    const today: Today = { score: isLateGame ? LATE_GAME_SCORE : 0, rewardedBoxes: [] };
    // The callback holds this day's own object, so boxes taken through it are judged by this day's
    // score and not by that of a later day.
    mailLeftovers(player, { title: BOXES_TITLE, take: () => takeBoxes(today) });
    return today;
  });
/** Claims those of the boxes that the day's score has opened, and returns their rewards. */
function takeBoxes(
  today: Today,
  wanted: readonly GuildChallengeGiftRow[] = [...boxes.values()],
): CostSource[] {
  // A box is open from exactly `need` points on. The ids are recorded before the rewards are
  // returned, so a second call with the same boxes returns nothing, whichever way the first was
  // paid out.
  const open = wanted.filter(({ id, need }) => today.score >= need && !today.rewardedBoxes.includes(id));
  today.rewardedBoxes = [...today.rewardedBoxes, ...open.map(({ id }) => id)];
  return open.map(({ reward }) => reward);
}

const send = (player: Player): void =>
  player.send(5902, { ...todayOf(player), familyExerciseTimes: entriesLeft(player, GuildActivity.trial) });

/**
 * Maps a buff's id to its number of levels. A missing id counts as 0.
 */
type Counts = Map<number, number>;
const listOf = (counts: Counts) => [...counts].map(([buffId, count]) => ({ buffId, count }));
const add = (counts: Counts, id: number): void => void counts.set(id, (counts.get(id) ?? 0) + 1);

/** One player's run through the trial, with members of his guild. */
class Trial {
  readonly scene: SharedScene;
  private readonly damages = new Damages();
  /**
   * Levels that come with the guild. They are set once in the constructor, and count for members'
   * buffs beside `shared`.
   */
  private readonly initial: Counts = new Map();
  private readonly shared: Counts = new Map();
  /**
   * The player's own purchases of both types. They decide how often he may still buy a buff.
   */
  private readonly own: Counts = new Map();
  private helpers: TrialHelper[] = [];
  private wave = 1;
  private score = 0;
  /**
   * Money for buffs within this run. It grows by the same amounts as the score, but purchases
   * lower it and leave the score alone.
   */
  private points = 60;
  private isPaid = false;
  /** A trial that goes on past midnight belongs to the day on which it began. */
  private readonly today: Today;

  constructor(private readonly player: Player) {
    this.today = todayOf(player);
    const level = guildRecordOf(player)?.guild.level ?? 1;
    // Guild levels 1 to 4 give one level of might, 5 to 8 give two.
    this.initial.set(TrialBuff.might, Math.ceil(level / 4));
    // `newWave` runs here before `this.scene` is set, so it may use just the player and the wave.
    // The callbacks need the scene, and run later.
    this.scene = new SharedScene({
      ...revival,
      playType: Play.guildTrial,
      timeLimit: TIME_LIMIT,
      monsters: this.newWave(),
      robots: alliesOf(player, ALLIES).map((person) => ({ person })),
      entered: () => this.begin(),
      hurtOf: (_actor, target, hurt) => this.hurtOf(!!target.entry, hurt),
      // Only damage to monsters is ranked, since a target without an `entry` belongs to the
      // player's side.
      hit: (_scene, actor, target, hurt) => void (target.entry && this.damages.add(actor, hurt)),
      died: (_scene, { entry }) => void (entry && this.fallen()),
      // `takeChange` clears its flag, so many hits between two ticks cause a single message, and a
      // tick without new damage causes none.
      ticked: () => void (this.damages.takeChange() && this.sendScene()),
      left: () => this.leave(),
      ended: () => {
        const rewards = this.settle();
        this.player.send(5909, { score: this.score, rewards });
      },
    });
  }

  private newWave() {
    // The third wave has 1.1 ** 2 = 1.21, hence 0.605 for `hp` and 0.3025 for `att`. Within a wave
    // the monsters follow each other in `TRIAL_MONSTERS`, and each wave starts one place further
    // on.
    const growth = GROWTH ** (this.wave - 1);
    return Array.from({ length: MONSTERS_PER_WAVE }, (_, i) => ({
      monster: monsterOf(
        TRIAL_MONSTERS[(this.wave + i) % TRIAL_MONSTERS.length]!,
        totalLevelOf(this.player),
        {
          hp: 0.5 * growth,
          att: 0.25 * growth,
        },
      ),
      temper: 'chases' as const,
    }));
  }
  private levelOf(buffId: number): number {
    // A buff for all members that the player has bought stands in `shared` as well as in `own`, so `own` doesn't count.
    const counts = offers.get(buffId)!.type === SHARED ? [this.initial, this.shared] : [this.own];
    return counts.reduce((sum, one) => sum + (one.get(buffId) ?? 0), 0);
  }
  /**
   * Turns the levels of a buff into a fraction: the share of one level times their number, divided
   * by `WHOLE`.
   */
  private shareOf(buff: keyof typeof TrialShare): number {
    return (this.levelOf(TrialBuff[buff]) * TrialShare[buff]) / WHOLE;
  }
  private hurtOf(byMembers: boolean, hurt: number): number {
    // Stops at 0, because enough levels of bulwark would otherwise make the damage negative.
    if (!byMembers) return hurt * Math.max(0, 1 - this.shareOf('bulwark'));
    // The two bonuses are added, not multiplied: shares of 0.2 and 0.1 give a factor of 1.3.
    return hurt * (1 + this.shareOf('might') + this.shareOf('edge'));
  }

  private begin(): void {
    this.player.send(5907, { initBuffs: listOf(this.initial) });
    this.sendBuffs();
    this.sendScene();
    this.scene.after(ROBOT_PURCHASE, () => this.robotBuys());
  }
  /**
   * Schedules itself again after each purchase, so `begin` has to start it just once. It takes no
   * points from the player, but for a buff of the shared type it raises the price that he pays in
   * `buy`.
   */
  private robotBuys(): void {
    const id = this.wave % 2 ? TrialBuff.might : TrialBuff.bulwark;
    add(this.shared, id);
    this.player.send(5917, { buffId: id });
    this.sendBuffs();
    this.scene.after(ROBOT_PURCHASE, () => this.robotBuys());
  }
  private sendBuffs(): void {
    const [familyBuffs, myBuffs] = [listOf(this.shared), listOf(this.own)];
    this.player.send(5913, { familyBuffs, myBuffs, points: this.points });
  }
  private sendScene(): void {
    const { wave, score, helpers, scene, damages } = this;
    this.player.send(5908, { wave, score, helpers, endTime: scene.endTime, ranks: damages.ranks });
  }

  private fallen(): void {
    // A monster of wave 1 brings 8 + 2 = 10, one of wave 5 brings 18. Clearing the first wave thus
    // takes the points from 60 to 100, if nothing is bought.
    const gain = SCORE + 2 * this.wave;
    this.score += gain;
    this.points += gain;
    this.sendBuffs();
    if (aliveIn(this.scene).length) return;
    // Has to rise before `newWave`, which derives both the strength and the choice of monsters
    // from it.
    this.wave++;
    for (const monster of this.newWave()) this.scene.addMonster(monster);
    this.sendScene();
  }

  buy(id: number): void {
    const offer = offers.get(id);
    if (!offer) return;
    const { type, times, cost, extraCost } = offer;
    const bought = this.own.get(id) ?? 0;
    // The price of a shared buff rises with every purchase for the guild, robots' included, and
    // that of another buff with the player's own. With a cost of 10, an extra cost of 5 and three
    // shared purchases, the next one costs 25.
    const price = cost + ((type === SHARED && this.shared.get(id)) || bought) * extraCost;
    // The limit looks at the player's own purchases, so those of robots don't use it up.
    if (bought >= times || price > this.points) return refuse(this.player, Refusal.gone);
    this.points -= price;
    add(this.own, id);
    // Entered twice on purpose: `own` serves the limit, while `levelOf` reads shared buffs from
    // `shared`.
    if (type === SHARED) add(this.shared, id);
    this.player.send(5917, { buffId: id });
    this.sendBuffs();
  }

  /** Lets a goddess fight beside the player, a little weaker than he is. */
  callGoddess(monsterId: number): void {
    const price = goddesses.find(({ key }) => key === monsterId)?.value;
    const isHere = this.helpers.some((helper) => helper.monsterId === monsterId);
    // `spend` comes last, so an unknown goddess or one who is already here costs nothing.
    if (!price || isHere || !spend(this.player, `1:${price}`)) return;
    const own = personOf(this.player);
    const [id, { name }] = [HELPER_ID + monsterId, monsters.get(monsterId)!];
    const person = { ...own, id, name, sex: 1, power: own.power * 0.8, team: [], post: 0, guild: undefined };
    const helper = this.scene.addRobot({ person });
    // Read once when she is called. Levels of grace bought later lengthen the stay of later
    // goddesses, not hers.
    const longer = this.levelOf(TrialBuff.grace) * offers.get(TrialBuff.grace)!.param;
    const stay = (constantNumber(GuildConstant.trialStay) + longer) * SECOND;
    this.helpers = [...this.helpers, { monsterId, endTime: clock.now + stay }];
    // Once her stay is over she leaves both the scene and the list, so she can be called again.
    this.scene.after(stay, () => {
      this.scene.remove(helper);
      this.helpers = this.helpers.filter((one) => one.monsterId !== monsterId);
      this.sendScene();
    });
    this.sendScene();
  }

  /** A player who leaves early is paid, too. */
  private leave(): void {
    const { player, score, scene } = this;
    // Pays whoever left on purpose, has a score, or left a scene that was already over. What
    // remains is a lost connection at a score of 0.
    if (player.connection || score || scene.isOver) return showOnceBack(player, this.settle());
    // A lost connection gives the entry back if it hasn't earned a score yet.
    this.isPaid = true;
    // The run is marked as paid before this, so a later `ended` can't add pay to an entry that was
    // given back.
    useEntry(player, GuildActivity.trial, -1);
    send(player);
  }
  private settle() {
    // `leave` and `ended` can both get here, and the second call must neither add the score again
    // nor grant anything.
    if (this.isPaid) return [];
    this.isPaid = true;
    const { player, today } = this;
    today.score += this.score;
    // After midnight `todayOf` returns another object, and the request for a box looks only at
    // that one. The old day's boxes therefore go out by mail, and those already recorded as
    // claimed are left out.
    if (today !== todayOf(player)) mailUnclaimed(player, BOXES_TITLE, takeBoxes(today));
    send(player);
    countTask(player, Module.guildTrial);
    // A score of 47 gives 9 + 20 = 29. A settled run without any score still gives 20.
    return grantInGuild(player, `17:${Math.floor(this.score / 5) + 20}`);
  }
}

const stateOf = (player: Player): { trial?: Trial } => player.part('guildTrialRun', () => ({}));
/**
 * Stores the run before its scene is handed on, since `trialOf` finds it there. A new run replaces
 * the last one.
 */
const newTrial = (player: Player): SharedScene => (stateOf(player).trial = new Trial(player)).scene;
scenesOfPlays[Play.guildTrial] = newTrial;

/** The trial that the player is in at present. */
function trialOf(player: Player): Trial | undefined {
  const { trial } = stateOf(player);
  // The stored run stays after its end, so this also compares scenes. Purchases that arrive after
  // the player has left are dropped.
  return trial && sceneOf(player) === trial.scene && !trial.scene.isOver ? trial : undefined;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_5901: send,
  c_5900(player) {
    if (!guildRecordOf(player) || isFighting(player, Play.guildTrial)) return;
    const obstacle = obstacleTo(player, GuildActivity.trial);
    if (obstacle) return refuse(player, obstacle);
    useEntry(player, GuildActivity.trial);
    // Comes after `useEntry`, so that the message carries the reduced number of entries.
    send(player);
    enterScene(player, newTrial(player));
  },
  c_5903: (player, id) => trialOf(player)?.buy(id),
  c_5915: (player, id) => trialOf(player)?.callGoddess(id),
  c_5904(player, id) {
    const row = boxes.get(id);
    // An unknown id has to become an empty list. Passing undefined would bring in the default of
    // `takeBoxes` and claim every open box.
    for (const reward of takeBoxes(todayOf(player), row ? [row] : []))
      player.send(1126, { rewards: grantInGuild(player, reward) });
    send(player);
  },
  c_5905(player) {
    const scoreOf = (member: Player): number => todayOf(member).score;
    // A robot with a power of 10,000 gets 100 * 1.5 = 150.
    player.send(5906, {
      ranks: memberRanks(player, scoreOf, ({ power }) => Math.round(Math.sqrt(power) * 1.5)),
    });
  },
};
