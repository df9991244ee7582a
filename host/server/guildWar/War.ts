import { costs } from '#core/items/costs';
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { FLAG_SCORES, WarCommon, type WarFlagRow, WarReward, WarStage } from '#module/guildWar/tables';
import type { WarFlag } from '#protocol/guildWar';
import { WarDeed, WarMonster, WarRefusal } from '../../content/guildWar.ts';
import { WarBuff } from '../../content/crossWar.ts';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Combatant } from '../../scene/combatants.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { distance, type Spot } from '../../scene/Ground.ts';
import { enterScene, sceneOf } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import { award, bonusOf, grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { guildRecordsOf } from '../guild/records.ts';
import { learntIn } from '../guild/skills.ts';
import { totalLevelOf } from '../login.ts';
import type { Guild, Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';

const deeds = rowsById('jehadPd');
const FLAG_LIMIT = constantNumber(WarCommon.flagLimit);

const WAITING = 20 * SECOND;
/**
 * A guild takes a flag by attacking it for `duration` without a longer break than `maxBreak`. Afterwards nobody can
 * attack the flag for the time of `peace`.
 */
const SIEGE = { duration: 4 * SECOND, maxBreak: 3 * SECOND, peace: 15 * SECOND };
/** How far from its flag a guard stands. */
const GUARD_DISTANCE = [90, 150] as const;
const ROBOTS_PER_GUILD = 3;
const STATUE_LIFE = 18;
const REVIVAL_PRICE = 20;
const GUARD_DROPS = '17:10,1003:2';
/** The lowest post that may command. */
const OFFICER = 3;

/** The differences between the local and the cross-server war. */
export interface WarMode {
  readonly playType: number;
  readonly name: string;
  /** The index of this war's numbers in `WarReward`. The `jehadType` of its flags is one more. */
  readonly column: 0 | 1;
  /** The score that wins. */
  readonly goal: number;
  /** Titles for the winning guild: its leader gets `king`, all others `member`. */
  readonly titles: { readonly king: number; readonly member: number };
}

interface Flag {
  readonly row: WarFlagRow;
  readonly unit: Fighter;
  readonly guard: { unit?: Fighter };
  owner: Guild | undefined;
  nextGain: number;
  safeUntil: number;
  siege: { guild: Guild; since: number; last: number } | undefined;
}

export interface WarScore {
  readonly person: Person;
  score: number;
  readonly stages: number[];
}

export interface WarHooks {
  left(player: Player): void;
  over(end: WarEnd, scene: SharedScene): void;
}
export interface WarEnd {
  readonly winner: Guild | undefined;
  readonly guilds: readonly (readonly [Guild, number])[];
  readonly players: readonly WarScore[];
}

/** The rewards that a player's score has earned and that he hasn't claimed. */
export const unclaimedOf = ({ score, stages }: WarScore) =>
  rowsOf('divineRaceReward').filter(
    ({ type, point = 0, stage = 0 }) =>
      type === WarReward.score[0] && score >= point && !stages.includes(stage),
  );

const wars = new WeakMap<SharedScene, War>();
export function warOf(player: Player): War | undefined {
  const scene = sceneOf(player);
  return scene && wars.get(scene);
}
/** Each guild is a camp of its own. Camps have short ids, so only the end of the guild's id is used. */
const campOf = ({ id }: Guild): number => id % 1e6;

/** The robots that fight for these guilds: those with the most similar power to the player's. */
export function fightersOf(player: Player, guilds: readonly Guild[], cross = false): Person[] {
  const robots = equalsOf(player, Infinity, cross);
  return guilds.flatMap((guild) => robots.filter((one) => one.guild === guild).slice(0, ROBOTS_PER_GUILD));
}

/**
 * The `addtype` of guild skills that work only in the war: they raise attributes, or the share of the hero's attributes
 * that his goddesses inherit.
 */
const WarSkill = { attributes: 3, inheritance: 4 } as const;

/** A fighter's strength with his guild's skills for the war. */
export function withGuildSkills(combatant: Combatant, world: World): Combatant {
  const record = guildRecordsOf(world).find(({ guild }) => guild === combatant.person?.guild);
  let { att, def, inheritance = 0 } = combatant;
  for (const { addtype, addParam } of learntIn(record)) {
    if (addtype === WarSkill.inheritance) inheritance += Number(addParam) / WHOLE;
    if (addtype !== WarSkill.attributes) continue;
    for (const { key, value } of costs<{ key: string; value: number }>(addParam)) {
      if (key === 'ATT') att += value;
      if (key === 'DEF') def += value;
    }
  }
  return { ...combatant, att, def, inheritance };
}

/**
 * One war: the wait, the fight for the statue, and the fight for flags until a guild reaches the goal or the time ends.
 */
export class War {
  readonly scene: SharedScene;
  readonly startsAt = clock.now + WAITING;
  stage: number = WarStage.waiting;
  flags: Flag[] = [];
  private readonly level: number;
  private readonly guildScores = new Map<Guild, number>();
  private readonly scores = new Map<number, WarScore>();
  /** All players who have taken part, also those who have left. */
  private readonly visitors = new Set<Player>();
  private statue: Fighter | undefined;
  private nextPresence = 0;
  /** When each bought buff ends, by the fighter's id and the buff's. */
  private readonly buffs = new Map<string, number>();
  /** The guilds' scores as they were sent last. */
  private sentScores = '';

  constructor(
    private readonly mode: WarMode,
    first: Player,
    fighters: readonly Person[],
    timeLimit: number,
    private readonly hooks: WarHooks,
  ) {
    this.level = totalLevelOf(first);
    this.scene = new SharedScene(this.describe(timeLimit, first.world));
    wars.set(this.scene, this);
    for (const person of fighters) {
      this.scene.addRobot({ person, camp: campOf(person.guild!), at: this.startOf(person.guild!) });
      this.scoreOf(person);
    }
  }

  private describe(timeLimit: number, world: World): SceneDescription {
    const isEarly = (): boolean => this.stage < WarStage.flags;
    return {
      playType: this.mode.playType,
      timeLimit,
      strengthOf: (combatant) => withGuildSkills(combatant, world),
      revivalWait: constantNumber(WarCommon.revivalWait) * SECOND,
      revivalCost: (fighter) => `1:${priceOf(fighter)}`,
      get peaceful() {
        return isEarly();
      },
      entered: (_scene, { player }) => this.sendState(player!),
      // Only a player who leaves by himself has to wait before he may return, not one with a lost connection.
      left: (scene, { player }) => void (player!.connection && !scene.isOver && this.hooks.left(player!)),
      hurtOf: (actor, target, hurt) => this.hurtOf(actor, target, hurt),
      hit: (_scene, actor, target) => this.besiege(actor, target),
      died: (_scene, dead, killer) => this.fell(dead, killer),
      ticked: () => this.tick(),
      ended: (scene) => {
        const [best] = this.guildRanks;
        const winner = best?.[1] ? best[0] : undefined;
        this.hooks.over({ winner, guilds: this.guildRanks, players: this.playerRanks }, scene);
      },
    };
  }

  /** The place where a guild begins: at the foot of the road to the statue, a little apart from the others. */
  startOf({ id }: Guild): Spot {
    const { ground, place } = this.scene;
    const foot = place.points(1).at(-1)!;
    return ground.placeNear({ x: foot.x + ((id % 3) - 1) * 90, y: foot.y }, [30, 130], foot) ?? foot;
  }

  enter(player: Player, guild: Guild): void {
    enterScene(player, this.scene, { camp: campOf(guild), at: this.startOf(guild) });
    // Tasks count wars, not how often the player comes back to one.
    if (!this.visitors.has(player)) countTask(player, Module.guildWar);
    this.visitors.add(player);
  }

  // ---- scores ----

  get guildRanks(): (readonly [Guild, number])[] {
    return [...this.guildScores].sort(([, a], [, b]) => b - a);
  }
  get playerRanks(): WarScore[] {
    return [...this.scores.values()].sort((a, b) => b.score - a.score);
  }
  scoreOf(person: Person): WarScore {
    if (person.guild && !this.guildScores.has(person.guild)) this.guildScores.set(person.guild, 0);
    if (!this.scores.has(person.id)) this.scores.set(person.id, { person, score: 0, stages: [] });
    return this.scores.get(person.id)!;
  }

  private earn(fighter: Fighter, deed: number): void {
    const { allBonus, oneBonus } = deeds.get(deed)!;
    this.earnForPlayer(fighter, oneBonus);
    const guild = fighter.combatant.person?.guild;
    if (guild) this.earnForGuild(guild, allBonus);
  }
  private earnForPlayer({ combatant: { person }, player }: Fighter, score: number): void {
    if (!person) return;
    const own = this.scoreOf(person);
    own.score += score;
    player?.send(4761, { score: own.score });
  }
  private earnForGuild(guild: Guild, score: number): void {
    this.guildScores.set(guild, (this.guildScores.get(guild) ?? 0) + score);
  }

  /** Claims the reward of a score. */
  claim(player: Player, stage: number): void {
    const fighter = this.scene.fighterOf(player);
    const own = fighter && this.scoreOf(fighter.combatant.person!);
    const row = own && unclaimedOf(own).find((one) => one.stage === stage);
    if (!row) return;
    own.stages.push(stage);
    award(player, row.reward);
    player.send(4764, { stage });
  }

  // ---- stages ----

  private tick(): void {
    const { scene } = this;
    if (this.stage === WarStage.waiting && clock.now >= this.startsAt) this.raiseStatue();
    if (clock.now >= this.nextPresence) {
      this.nextPresence = clock.now + deeds.get(WarDeed.presence)!.time * SECOND;
      for (const one of this.stage > WarStage.waiting ? scene.players : []) this.earn(one, WarDeed.presence);
    }
    for (const flag of this.flags) this.payScores(flag);
    this.sendScores();
    if (this.guildRanks.some(([, score]) => score >= this.mode.goal)) scene.end();
  }

  private turnTo(stage: number): void {
    this.stage = stage;
    this.scene.send(4755, { status: stage });
  }

  private raiseStatue(): void {
    const monster = monsterOf(WarMonster.statue, this.level, { hp: STATUE_LIFE });
    this.statue = this.scene.addMonster({ monster, temper: 'peaceful', extra: '' });
    this.scene.send(4752, { bossId: this.statue.id });
    this.turnTo(WarStage.statue);
  }

  private raiseFlags(): void {
    this.statue = undefined;
    const rows = rowsOf('jehadZq').filter(({ jehadType }) => jehadType === this.mode.column + 1);
    this.flags = rows.map((row) => {
      const [x = 0, y = 0] = row.coorZq.split(':').map(Number);
      const monster = monsterOf(row.monsterId, this.level);
      const unit = this.scene.addMonster({ monster, temper: 'peaceful', at: { x, y }, extra: '' });
      return { row, unit, guard: {}, owner: undefined, nextGain: 0, safeUntil: 0, siege: undefined };
    });
    this.scene.send(4767, { flags: this.flags.map(recordOf) });
    this.turnTo(WarStage.flags);
    this.guildRanks.forEach(([guild], i) =>
      this.sendRobots(this.flags[this.flags.length - 1 - 2 * i], guild),
    );
  }
  /** Lets the guild's robots attack a flag. */
  private sendRobots(flag: Flag | undefined, guild: Guild): void {
    for (const one of flag ? this.scene.all : []) {
      if (!one.player && !one.entry && one.combatant.person?.guild === guild)
        this.scene.combat.aim(one, flag!.unit);
    }
  }

  private fell(dead: Fighter, killer: Fighter | undefined): void {
    if (dead.player) dead.player.send(4766, { isDead: 1, reliveRmb: priceOf(dead) });
    if (dead === this.statue) {
      if (killer) this.earn(killer, WarDeed.statue);
      // The client still shows the last blow.
      this.scene.after(SECOND, () => this.raiseFlags());
    } else if (killer) this.earn(killer, dead.entry ? WarDeed.guard : WarDeed.player);
  }

  // ---- flags ----

  private flagOf(unit: Fighter): Flag | undefined {
    return this.flags.find((flag) => flag.unit === unit);
  }
  private flagsOf(guild: Guild): Flag[] {
    return this.flags.filter(({ owner }) => owner === guild);
  }

  /**
   * The damage of a hit, with the buffs of both fighters. Flags take none. A guard's drops are sent before its death,
   * as the client expects.
   */
  private hurtOf(actor: Fighter, target: Fighter, plain: number): number {
    const { player } = actor;
    if (this.flagOf(target)) return 0;
    const hurt =
      plain * (this.has(actor, WarBuff.attack) ? 1.3 : 1) * (this.has(target, WarBuff.defence) ? 0.7 : 1);
    const isGuard = target.combatant.rowId === WarMonster.guard;
    if (player && isGuard && hurt >= target.hp)
      player.send(4773, { bonus: grant(player, bonusOf(GUARD_DROPS)) });
    return hurt;
  }

  private has({ id }: Fighter, buffId: number): boolean {
    return (this.buffs.get(`${id} ${buffId}`) ?? 0) > clock.now;
  }
  /** Gives a player a buff that he has bought, and shows it to everybody. */
  strengthen(player: Player, buffId: number, endTime: number): void {
    const { id } = this.scene.fighterOf(player)!;
    this.buffs.set(`${id} ${buffId}`, endTime);
    const addBuffs = [{ actor: id, buffId, target: id, endTime, value: 0 }];
    this.scene.send(1069, {
      actions: null,
      collide: null,
      positions: null,
      adsorption: null,
      angle: 0,
      addBuffs,
    });
  }

  private besiege(actor: Fighter, target: Fighter): void {
    const flag = this.flagOf(target);
    const guild = actor.combatant.person?.guild;
    if (!flag || !guild || flag.owner === guild || clock.now < flag.safeUntil) return;
    if (this.flagsOf(guild).length >= FLAG_LIMIT) return this.turnAway(actor);
    const { siege } = flag;
    if (siege?.guild !== guild || clock.now - siege.last > SIEGE.maxBreak) {
      flag.siege = { guild, since: clock.now, last: clock.now };
      if (flag.owner) this.warnMembers(flag.owner, flag);
      return;
    }
    siege.last = clock.now;
    if (clock.now - siege.since < SIEGE.duration) return;
    this.earn(actor, WarDeed.flag);
    this.setOwner(flag, guild);
    this.sendRobots(this.flags[Math.floor(Math.random() * this.flags.length)], guild);
  }
  /** A guild can't attack a further flag while it owns all that it may. Its robots go for other enemies instead. */
  private turnAway(actor: Fighter): void {
    const { combat, all } = this.scene;
    const isEnemy = (one: Fighter): boolean => !this.flagOf(one) && combat.canHit(actor, one);
    combat.aim(actor, actor.player ? undefined : all.find(isEnemy));
    if (actor.player) refuse(actor.player, WarRefusal.flagLimit, FLAG_LIMIT);
  }
  private warnMembers(guild: Guild, flag: Flag): void {
    for (const { player, combatant } of this.scene.players)
      if (combatant.person?.guild === guild) player.send(4774, { flag: recordOf(flag) });
  }

  private setOwner(flag: Flag, guild: Guild | undefined): void {
    const { unit, guard, row } = flag;
    flag.owner = guild;
    flag.siege = undefined;
    flag.safeUntil = guild ? clock.now + SIEGE.peace : 0;
    flag.nextGain = clock.now + gainOf(row).time * SECOND;
    unit.camp = guild ? campOf(guild) : 0;
    const extra = guild ? `${guild.name},${guild.id}` : '';
    unit.entry = { ...unit.entry!, extra };
    this.scene.combat.release(unit);
    if (guard.unit) this.scene.remove(guard.unit);
    guard.unit = guild && this.addGuard(unit.home, guild, extra);
    this.scene.send(4768, { flag: recordOf(flag) });
    if (guild) this.scene.after(SIEGE.peace, () => this.scene.send(4768, { flag: recordOf(flag) }));
  }
  private addGuard(flag: Spot, guild: Guild, extra: string): Fighter {
    const at = this.scene.ground.placeNear(flag, GUARD_DISTANCE) ?? flag;
    const monster = monsterOf(WarMonster.guard, this.level, { hp: 2, att: 0.5 });
    return this.scene.addMonster({ monster, camp: campOf(guild), at, extra });
  }

  /** An owned flag earns scores for its guild, and for those members who stand near it. */
  private payScores(flag: Flag): void {
    const { owner, row, unit } = flag;
    if (!owner || clock.now < flag.nextGain) return;
    const { time, allBonus } = gainOf(row);
    flag.nextGain = clock.now + time * SECOND;
    this.earnForGuild(owner, allBonus);
    for (const one of this.scene.all) {
      const isThere = one.combatant.person?.guild === owner && distance(one.place, unit.home) < 600;
      if (isThere) this.earnForPlayer(one, gainOf(row).oneBonus);
    }
  }

  // ---- officers ----

  private officer(player: Player): Fighter | undefined {
    const fighter = this.scene.fighterOf(player);
    return fighter && fighter.combatant.person!.post >= OFFICER ? fighter : undefined;
  }
  giveUp(player: Player, flagId: number): void {
    const flag = this.flags.find(({ unit }) => unit.id === flagId);
    const guild = this.officer(player)?.combatant.person!.guild;
    if (!flag || !guild || flag.owner !== guild) return;
    this.setOwner(flag, undefined);
    player.send(4770, { flag: recordOf(flag) });
  }
  /** Orders the guild's members to a flag. Robots go there at once. */
  command(player: Player, flagId: number): void {
    const flag = this.flags.find(({ unit }) => unit.id === flagId);
    const guild = this.officer(player)?.combatant.person!.guild;
    if (!flag || !guild) return;
    for (const one of this.scene.all) {
      if (one.combatant.person?.guild !== guild) continue;
      if (one.player) one.player.send(4772, { flagId });
      else if (!one.isDead) {
        this.scene.combat.aim(one, undefined);
        this.scene.walk(one, this.scene.ground.way(one.place, flag.unit.home));
      }
    }
  }

  // ---- messages ----

  private sendState(player: Player): void {
    const { person } = this.scene.fighterOf(player)!.combatant;
    const { score, stages } = this.scoreOf(person!);
    const familyScore = person!.guild ? this.guildScores.get(person!.guild)! : 0;
    player.send(4751, {
      status: this.stage,
      endTime: this.startsAt,
      offer: OFFICER,
      score,
      familyScore,
      stages,
    });
    player.send(4752, { bossId: this.statue?.id ?? 0 });
    if (this.flags.length) player.send(4767, { flags: this.flags.map(recordOf) });
    player.send(4756, { threes: this.threes });
  }
  private get threes() {
    const best = this.guildRanks.slice(0, 3);
    return best.map(([{ name }, familyScore]) => ({ familyName: name, familyScore }));
  }
  private sendScores(): void {
    const now = String(this.guildRanks.map(([{ id }, score]) => [id, score]));
    if (now === this.sentScores) return;
    this.sentScores = now;
    this.scene.send(4756, { threes: this.threes });
    for (const { player, combatant } of this.scene.players) {
      const { guild } = combatant.person!;
      if (guild) player.send(4762, { familyScore: this.guildScores.get(guild) ?? 0 });
    }
  }
}

const priceOf = ({ revivals }: Fighter): number =>
  REVIVAL_PRICE * (1 + Object.values(revivals).reduce((all, times) => all + times, 0));

const gainOf = ({ type }: WarFlagRow) => deeds.get(FLAG_SCORES[type]!)!;

const recordOf = ({ row, unit, owner, safeUntil }: Flag): WarFlag => ({
  tempId: unit.id,
  monsterId: row.id,
  familyId: owner?.id ?? 0,
  familyName: owner?.name ?? '',
  ...unit.home,
  status: Number(clock.now >= safeUntil),
});
