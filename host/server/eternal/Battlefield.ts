/*
 * Runs one battle spread over several floors, where players and robots earn points by kills, by
 * carrying flags and by fighting a floor's boss. Each floor is a SharedScene whose hooks call back
 * into Battlefield, while one map of standings by person id spans all floors, so score and flags
 * survive a climb. A fall passes through fell to gain, which sends the new score and schedules the
 * move up once the floor's points are reached. The scene's ticks remove overdue bosses, pay flag
 * carriers and send changed rankings. settle ranks the standings, pays by result or by mail, and
 * then ends the scenes.
 */
import { Play } from '#core/play/playTypes';
import { EternalCommon, secondOf } from '#module/eternal/tables';
import type { EternalRank } from '#protocol/eternal';
import { EternalMonster } from '../../content/eternal.ts';
import type { Player } from '../../Player.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { enterScene, sceneOf } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import { grant } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf } from '../../world/people.ts';
import { constant, constantNumber, rowsOf } from '../../world/tables.ts';

const floors = rowsOf('eternalFloor');
const prizes = rowsOf('eternalRank');
const goals = rowsOf('eternalGoal');

/**
 * The fighter who fells the boss gets `boss`, and the others in its ranks get `helper`. `carried`
 * is paid for each flag on every FLAG_POINTS_EVERY.
 */
const POINTS = { monster: 5, flag: 5, player: 10, boss: 60, helper: 20, carried: 1 } as const;
const ROBOTS = 4;
const MONSTERS = 5;
const FLAGS = 2;
const REBIRTH = { monster: 6 * SECOND, flag: 30 * SECOND };
/** Kills on a floor that call its boss, and how long it stays. */
const BOSS = { kills: 12, stays: 120 * SECOND };
const FLAG_POINTS_EVERY = 5 * SECOND;
const SHOWN_RANKS = 5;
/** The best players in everybody's result. */
const MEDALS = 3;
/** Milliseconds from reaching a floor's score to the next floor. */
const CLIMB = 1500;
const FIGHT = 1;

interface Standing {
  readonly person: Person;
  score: number;
  kills: number;
  flags: number;
  deaths: number;
  /**
   * Ids of the goals already paid during the run; settle leaves them out.
   */
  readonly claimed: number[];
  /** `undefined` for a robot. */
  player?: Player;
  /**
   * Counted from 1, so the floor's index is `layer - 1`.
   */
  layer: number;
}

interface Floor {
  readonly scene: SharedScene;
  /**
   * Falls counted towards the next boss. It stands still while a boss is present and restarts at 0
   * when he comes or goes.
   */
  kills: number;
  boss?: Fighter | undefined;
  bossEnds: number;
  /**
   * The time of the next payment for carried flags. It starts at 0, so the first tick pays at
   * once.
   */
  nextGain: number;
  /**
   * The rankings last sent to this floor, as JSON, so that tick can skip an unchanged message.
   */
  told: string;
}

/** Puts every fighter into a camp of his own. */
const campOf = ({ id }: Person): number => id % 1e6;

/** One run of the battlefield, with all of its floors. */
export class Battlefield {
  /**
   * Standings are kept when a player leaves, so on his return he continues with his score and on
   * the floor he had reached.
   */
  private readonly standings = new Map<number, Standing>();
  private readonly floors: Floor[];
  private isSettled = false;

  constructor(
    first: Player,
    lasts: number,
    private readonly left: (player: Player) => void,
  ) {
    // The first player's total level sets the strength of the monsters on all floors, whoever
    // joins later.
    const level = totalLevelOf(first);
    const rivals = equalsOf(first, floors.length * ROBOTS);
    // The hooks below look up `this.floors[i]` when they are called, because the array is assigned
    // only after `map` has built every floor.
    this.floors = floors.map(({ portGroupId }, i) => {
      const scene = new SharedScene({
        playType: Play.eternalBattle,
        group: portGroupId,
        timeLimit: lasts,
        revivalWait: constantNumber(EternalCommon.revivalWait) * SECOND,
        revivalCost: ({ id }) => `1:${this.priceOf(id)}`,
        entered: (_scene, { player }) => this.tellAll(player!),
        left: (_scene, { player }) => this.leave(player!, i + 1),
        died: (_scene, dead, killer) => this.fell(this.floors[i]!, dead, killer),
        ticked: () => this.tick(this.floors[i]!),
        ended: () => this.settle(),
      });
      const points = scene.place.points(1);
      // The index wraps round the list of points, so a large number such as a person's id also
      // selects a valid one.
      const near = (at: number) => scene.ground.placeNear(points[at % points.length]!, [40, 260]);
      const of = (row: number, times = {}) => monsterOf(row, level, times);
      for (let n = 0; n < MONSTERS; n++)
        scene.addMonster({
          monster: of(EternalMonster.first + i, { att: 0.4 }),
          at: near(n),
          rebirth: REBIRTH.monster,
        });
      for (let n = 0; n < FLAGS; n++)
        scene.addMonster({
          monster: of(EternalMonster.flag, {}),
          at: near(n + 1),
          temper: 'peaceful',
          rebirth: REBIRTH.flag,
        });
      // Each floor takes its own four rivals: floor index 1 gets those at 4 to 7. With too few
      // rivals, the upper floors get fewer robots or none.
      for (const person of rivals.slice(i * ROBOTS, (i + 1) * ROBOTS)) {
        scene.addRobot({ person, camp: campOf(person), at: near(person.id) });
        // This creates the robot's standing with its floor. Without it the robot would have no
        // score, and fell would treat its death like a monster's.
        this.standingOf(person).layer = i + 1;
      }
      return { scene, kills: 0, bossEnds: 0, nextGain: 0, told: '' };
    });
  }

  /**
   * All floors get the same time limit, so the first one's scene can answer for the whole run.
   */
  get isOver(): boolean {
    return this.isSettled || this.floors[0]!.scene.isOver;
  }

  /**
   * Creates a standing on first use, on floor 1. Hooks that must not create one, such as fell and
   * tick, read the map directly.
   */
  standingOf(person: Person): Standing {
    let own = this.standings.get(person.id);
    if (!own) {
      own = { person, score: 0, kills: 0, flags: 0, deaths: 0, claimed: [], layer: 1 };
      this.standings.set(person.id, own);
    }
    return own;
  }

  /** The scene of the player's current floor. */
  sceneFor(player: Player): SharedScene {
    const own = this.standingOf(personOf(player));
    // Links the standing to the Player who gets its messages and rewards. Robots never pass here,
    // which is how gain and settle tell them apart.
    own.player = player;
    return this.floors[own.layer - 1]!.scene;
  }
  enter(player: Player): void {
    const scene = this.sceneFor(player);
    const at = scene.ground.placeNear(scene.place.point(4), [40, 260]);
    // `at` is left out when placeNear finds no spot.
    enterScene(player, scene, { camp: campOf(personOf(player)), ...(at && { at }) });
  }
  /** A player who goes up to the next floor hasn't left the battlefield. */
  private leave(player: Player, layer: number): void {
    // The people left behind get the new count in any case, even when the player has only climbed.
    this.tellPeople(this.floors[layer - 1]!);
    const own = this.standingOf(personOf(player));
    // gain raises the layer before it enters the next scene, so a climb shows up here as a
    // different layer. The player then keeps his flags and gets no waiting time.
    if (this.isOver || own.layer !== layer) return;
    own.flags = 0;
    // A player who has lost his connection may come back at once.
    if (player.connection) this.left(player);
  }

  // ---- scores ----

  ranks(by: 'score' | 'kills' = 'score'): EternalRank[] {
    // Sorts a copy, so the map keeps its order. The sort is stable: equal values stay in the order
    // in which the standings were created, with the robots first. In the kills ranking, the
    // `score` field holds kills.
    return [...this.standings.values()]
      .sort((a, b) => b[by] - a[by])
      .map((one) => ({
        playerId: one.person.id,
        name: one.person.name,
        familyName: one.person.guild?.name ?? '',
        score: one[by],
      }));
  }
  /**
   * The first death costs the base price and each further one adds a step: after three deaths it
   * is `first + 2 * step`. Without a standing the base price applies.
   */
  private priceOf(id: number): number {
    const [first, step] = [EternalCommon.price, EternalCommon.priceStep].map((key) =>
      secondOf(constant(key)),
    );
    return first! + step! * Math.max(0, (this.standings.get(id)?.deaths ?? 1) - 1);
  }

  /**
   * Adds points and tells the player, then checks whether he may climb. Robots stop at the check
   * for `player`, so they stay on their floor, and a floor row without points has no way up.
   */
  private gain(own: Standing, points: number): void {
    own.score += points;
    own.player?.send(6109, { score: own.score, kills: own.kills });
    const { player, layer } = own;
    const need = floors[layer - 1]!.point;
    if (!player || !need || own.score < need) return;
    // More points gained during the delay start further timers. The first to run raises the layer,
    // and the others then find a different layer and do nothing. A player who has left the
    // battlefield by then isn't pulled back in.
    clock.after(CLIMB, () => {
      if (this.isOver || own.layer !== layer || battlefieldOf(player) !== this) return;
      // The layer must rise first, because enter picks the scene by it and leave recognises a
      // climb by it.
      own.layer++;
      this.enter(player);
    });
  }

  private setFlags(own: Standing, flags: number): void {
    own.flags = flags;
    this.floors[own.layer - 1]!.scene.send(6121, { id: own.person.id, flagNum: flags });
  }

  /**
   * Handles the death of a player or robot, of the boss, or of a monster or flag, in that order. A
   * killer without a standing earns nothing.
   */
  private fell(floor: Floor, dead: Fighter, killer: Fighter | undefined): void {
    const winner = killer && this.standings.get(killer.id);
    const loser = this.standings.get(dead.id);
    if (loser) {
      loser.deaths++;
      loser.player?.send(6118, { dieCount: loser.deaths });
      if (winner) {
        winner.kills++;
        // The winner takes over all carried flags: with 1 of his own and 2 of the loser's he holds
        // 3. This must come before the loser's are set to 0.
        if (loser.flags) this.setFlags(winner, winner.flags + loser.flags);
      }
      if (loser.flags) this.setFlags(loser, 0);
      if (winner) this.gain(winner, POINTS.player);
    } else if (dead === floor.boss) {
      // Everyone in the boss's ranks who has a standing is paid, 60 for the killer and 20 for each
      // other. A killer missing from those ranks would get nothing.
      for (const { id } of dead.ranks) {
        const own = this.standings.get(id);
        if (own) this.gain(own, own === winner ? POINTS.boss : POINTS.helper);
      }
      this.setBoss(floor, undefined);
      // The boss's own death doesn't count towards the next one, as setBoss has just reset the
      // count.
      return;
    } else if (winner) {
      const isFlag = dead.combatant.rowId === EternalMonster.flag;
      if (isFlag) this.setFlags(winner, winner.flags + 1);
      this.gain(winner, isFlag ? POINTS.flag : POINTS.monster);
    }
    // With no boss present, every other death on the floor counts, whether of a monster, flag,
    // robot or player, and with or without a killer. The twelfth calls the boss; earlier ones send
    // the progress.
    if (!floor.boss && ++floor.kills >= BOSS.kills) this.callBoss(floor);
    else if (!floor.boss) this.tellBoss(floor);
  }

  // ---- the boss ----

  private callBoss(floor: Floor): void {
    const [first] = floor.scene.players;
    // The boss follows the level of the first player on the floor, or level 1 if only robots are
    // there.
    const level = first ? totalLevelOf(first.player) : 1;
    const monster = monsterOf(EternalMonster.boss, level, { hp: 20 });
    // Set before setBoss, which sends the end time to the floor at once.
    floor.bossEnds = clock.now + BOSS.stays;
    const drops = '2:24000,1300:24';
    this.setBoss(floor, floor.scene.addMonster({ monster, at: floor.scene.place.point(6), drops }));
  }
  private setBoss(floor: Floor, boss: Fighter | undefined): void {
    floor.boss = boss;
    floor.kills = 0;
    this.tellBoss(floor);
  }
  private bossState({ boss, bossEnds, kills }: Floor) {
    // Whole percent, rounded down: 5 of 12 kills give 41.
    const progress = Math.floor((100 * kills) / BOSS.kills);
    return { bossId: boss?.id ?? 0, endTime: boss ? bossEnds : 0, progress: boss ? 0 : progress };
  }
  private tellBoss(floor: Floor): void {
    floor.scene.send(6119, this.bossState(floor));
  }

  // ---- time ----

  private tick(floor: Floor): void {
    const { scene, boss } = floor;
    // Time ran out: the boss is removed without points for anybody, and the count starts again.
    if (boss && clock.now >= floor.bossEnds) {
      scene.remove(boss);
      this.setBoss(floor, undefined);
    }
    if (clock.now >= floor.nextGain) {
      floor.nextGain = clock.now + FLAG_POINTS_EVERY;
      // Goes over the fighters present on this floor, so the dead and the absent earn nothing.
      // Three carried flags bring 3 points every 5 seconds.
      for (const one of scene.all) {
        const own = this.standings.get(one.id);
        if (own?.flags && !one.isDead) this.gain(own, own.flags * POINTS.carried);
      }
    }
    const scoreRanks = this.ranks().slice(0, SHOWN_RANKS);
    const killRanks = this.ranks('kills').slice(0, SHOWN_RANKS);
    const told = JSON.stringify([scoreRanks, killRanks]);
    // Rankings cover the whole battlefield, but each floor compares with what it was last sent
    // itself.
    if (told === floor.told) return;
    floor.told = told;
    scene.send(6116, { scoreRanks, killRanks });
  }

  private tellAll(player: Player): void {
    const own = this.standingOf(personOf(player));
    const floor = this.floors[own.layer - 1]!;
    player.send(6102, {
      nowLayers: own.layer,
      score: own.score,
      kills: own.kills,
      flagNum: own.flags,
      dieCount: own.deaths,
      stages: own.claimed,
      scoreRanks: this.ranks().slice(0, SHOWN_RANKS),
      killRanks: this.ranks('kills').slice(0, SHOWN_RANKS),
      endTime: floor.scene.endTime,
      status: FIGHT,
    });
    player.send(6119, this.bossState(floor));
    // The newcomer learns who on his floor already carries flags.
    for (const { person, flags, layer } of this.standings.values())
      if (flags && layer === own.layer) player.send(6121, { id: person.id, flagNum: flags });
    // The reverse: the others on the new floor learn of the flags that he brought up with him.
    if (own.flags) this.setFlags(own, own.flags);
    this.tellPeople(floor);
  }
  private tellPeople({ scene }: Floor): void {
    scene.send(6120, { count: scene.all.filter(({ entry }) => !entry).length });
  }

  /**
   * Ends the run and pays all players: for their places, and for the goals that they haven't claimed. Those who have
   * left get a mail.
   */
  settle(): void {
    if (this.isSettled) return;
    // Set before anything else, because ending the scenes below calls the `ended` hook, which
    // leads back here.
    this.isSettled = true;
    const ranks = this.ranks();
    const results = ranks.map(({ playerId, name, score }, i) => {
      const { kills } = this.standings.get(playerId)!;
      return { playerId, place: i + 1, name, score, kills };
    });
    for (const { player, person, score, claimed } of this.standings.values()) {
      const unclaimed = goals.filter(({ id, point }) => score >= point && !claimed.includes(id));
      // Equal scores still get different places, since the place is the position in the sorted
      // list.
      const place = 1 + ranks.findIndex(({ playerId }) => playerId === person.id);
      const prize = prizes.find(({ rank }) => isPlaceIn(rank, place));
      const rewards = [...(prize ? [prize] : []), ...unclaimed].map(({ reward }) => reward).join();
      if (!player) continue;
      if (battlefieldOf(player) === this) {
        // The player sees the first three and himself, so someone in seventh place gets four rows.
        const shown = results.filter((one) => one.place <= MEDALS || one.playerId === person.id);
        player.send(6122, { results: shown });
        sendResult(player, Play.eternalBattle, true, grant(player, rewards));
      } else if (rewards)
        postMail(player, {
          title: '永恒战场排名奖励',
          message: `您在永恒战场中获得第${place}名，请领取奖励。`,
          rewards,
        });
    }
    // Comes after paying, because battlefieldOf reads the player's current scene to choose between
    // result and mail.
    for (const { scene } of this.floors) scene.end();
  }

  has(scene: SharedScene): boolean {
    return this.floors.some((floor) => floor.scene === scene);
  }
}

/**
 * The battlefield that the player is in right now. Someone who has left gets `undefined` even
 * while the run goes on, because his scene isn't one of its floors.
 */
export function battlefieldOf(player: Player): Battlefield | undefined {
  const scene = sceneOf(player);
  const { battle } = player.world.part<{ battle?: Battlefield }>('eternal', () => ({}));
  return scene && battle?.has(scene) ? battle : undefined;
}
