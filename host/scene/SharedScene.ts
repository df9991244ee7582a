import { PointType } from '#scene/map/mapRow';
import type { AnswerId, Fields, Player } from '../Player.ts';
import { type Cancel, clock, SECOND } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { Combat } from './Combat.ts';
import { type Combatant, combatantOf, companionsOf, goddessOf, petsOf, unitOf } from './combatants.ts';
import type { Ending, Joining, MonsterEntry, RobotEntry, SceneDescription } from './description.ts';
import { Fighter, type Striker, strikerOf } from './Fighter.ts';
import { Ground, type Spot } from './Ground.ts';
import { armed, hasToFall } from './might.ts';
import { think } from './minds.ts';
import { type Place, placeOf } from './places.ts';

const STEP = 250;
const FIRST_UNIT = 10_000;
/** Distances in pixels: of further monsters from the boss point, and of players from the place where they come in. */
const PACK = [90, 260] as const;
/** If there is a monster, players and robots begin at this distance from it instead, in pixels. */
const ARRIVAL = [300, 420] as const;

/**
 * A place where players fight together. The server moves all monsters and robots, and works out every hit. While no
 * player is there, nothing happens.
 */
export class SharedScene {
  readonly place: Place;
  readonly ground: Ground;
  readonly combat = new Combat(this);
  /** When the time limit is reached. */
  endTime: number;
  private readonly fighters = new Map<number, Fighter>();
  private readonly waiting = new Set<{ readonly due: number; run(): void }>();
  private lastUnit = FIRST_UNIT;
  private hasEnded = false;
  private stopBeat: Cancel | undefined;

  constructor(readonly description: SceneDescription) {
    const { playType, group, monsters = [], robots = [] } = description;
    this.place = placeOf(playType, group);
    this.ground = new Ground(this.place.map);
    this.endTime = this.fullTime;
    for (const monster of monsters) this.addMonster(monster);
    for (const robot of robots) this.addRobot(robot);
  }

  // ---- who is there ----

  get all(): Fighter[] {
    return [...this.fighters.values()];
  }
  get players(): (Fighter & { player: Player })[] {
    return this.all.filter((one): one is Fighter & { player: Player } => !!one.player);
  }
  get monsters(): Fighter[] {
    return this.all.filter(({ entry }) => entry);
  }
  get(id: number): Fighter | undefined {
    return this.fighters.get(id);
  }
  fighterOf(player: Player): Fighter | undefined {
    return this.players.find((one) => one.player === player);
  }

  /** Sends a message to all players. */
  send<Id extends AnswerId>(id: Id, fields: Fields<Id>, except?: Fighter): void {
    for (const one of this.players) if (one !== except) one.player.send(id, fields);
  }

  // ---- coming and going ----

  /** Features call `enterScene`, which switches the play first. */
  enter(player: Player, joining: Joining = this.description.joining?.(this, player) ?? {}): void {
    if (this.description.renewsTime && !this.players.length) this.endTime = this.fullTime;
    const fighter = this.join(this.combatantOf(player), joining);
    fighter.player = player;
    const others = this.all.filter((one) => one !== fighter && !one.entry);
    player.send(1060, {
      mapId: this.place.groupId,
      ...fighter.place,
      speed: 100,
      fighter: fighter.asFighter,
    });
    const monsters = this.monsters.map((monster) => monster.asMonster);
    player.send(1061, { players: others.map((other) => other.asGuest), monsters });
    for (const one of this.all) if (one.isWalking) player.send(1063, wayOf(one));
    this.stopBeat ??= clock.every(STEP, () => this.tick());
    this.description.entered?.(this, fighter);
    if (hasToFall(player)) this.after(SECOND, () => this.combat.kill(fighter));
  }
  leave(player: Player): void {
    const fighter = this.fighterOf(player);
    if (!fighter) return;
    this.remove(fighter);
    this.description.left?.(this, fighter);
    if (this.players.length) return;
    this.stopBeat?.();
    this.stopBeat = undefined;
  }

  addRobot(robot: RobotEntry): Fighter {
    return this.join(this.inPlay(combatantOf(robot.person)), robot);
  }
  private combatantOf(player: Player): Combatant {
    return armed(player, this.inPlay(combatantOf(personOf(player))));
  }
  private inPlay(combatant: Combatant): Combatant {
    return this.description.strengthOf?.(combatant) ?? combatant;
  }
  private join(combatant: Combatant, { at, camp }: Joining): Fighter {
    const boss = this.description.atGate ? undefined : this.monsters[0]?.home;
    const others = this.all.map(({ goal }) => goal);
    const born = this.place.point(PointType.leader);
    const near = boss
      ? this.ground.placeNear(boss, ARRIVAL, boss, others)
      : this.ground.placeNear(born, PACK);
    const fighter = new Fighter(combatant.person!.id, combatant, at ?? near ?? born, camp);
    fighter.companions = this.followersOf(combatant);
    this.send(1061, { players: [fighter.asGuest], monsters: null });
    this.fighters.set(fighter.id, fighter);
    return fighter;
  }

  /** The goddesses and the pet of a fighter. Those who are in `last` already keep their unit ids. */
  private followersOf(combatant: Combatant, last: readonly Striker[] = []): Striker[] {
    return [...companionsOf(combatant), ...petsOf(combatant)].map((one) => {
      const isSame = ({ combatant: { rowId, petLevel, lenderId } }: Striker): boolean =>
        rowId === one.rowId && !petLevel === !one.petLevel && lenderId === one.lenderId;
      // Only the plain attack: great skills push their targets around, which this server can't calculate.
      const plain = { ...one, skills: one.skills.slice(-1) };
      return last.find(isSame) ?? strikerOf(++this.lastUnit, plain);
    });
  }

  /** The player has chosen others to go with him. */
  changeFollowers(player: Player): void {
    const fighter = this.fighterOf(player);
    if (!fighter) return;
    const { id: hostId, companions: last } = fighter;
    const now = (fighter.companions = this.followersOf(this.combatantOf(player), last));
    for (const { id } of last.filter((one) => !now.includes(one)))
      this.send(1066, { type: 0, id, hostId, goddess: null, unitInfo: null });
    for (const { id, combatant } of now.filter((one) => !last.includes(one))) {
      const [goddess, unitInfo] = [goddessOf(id, combatant), unitOf(id, combatant, hostId)];
      this.send(1066, { type: 1, id, hostId, goddess, unitInfo });
    }
  }

  /** The player has changed his looks: the others see him anew. */
  changeLook(player: Player): void {
    const fighter = this.fighterOf(player);
    if (!fighter) return;
    fighter.combatant = { ...fighter.combatant, person: this.combatantOf(player).person! };
    this.send(1061, { players: [fighter.asGuest], monsters: null }, fighter);
    if (fighter.isWalking) this.send(1063, wayOf(fighter), fighter);
  }

  addMonster(entry: MonsterEntry): Fighter {
    const point = this.place.point(PointType.bosses);
    const taken = this.monsters.filter(({ isDead }) => !isDead).map(({ home }) => home);
    const at = entry.at ?? (taken.length ? this.ground.placeNear(point, PACK, point, taken) : point) ?? point;
    const monster = new Fighter(++this.lastUnit, entry.monster, at, entry.camp);
    monster.entry = entry;
    this.fighters.set(monster.id, monster);
    this.send(1061, { players: null, monsters: [monster.asMonster] });
    return monster;
  }

  /** Takes a robot or monster away. */
  remove(fighter: Fighter): void {
    if (!this.fighters.delete(fighter.id)) return;
    this.combat.release(fighter);
    this.send(1062, { id: [fighter.id], mapId: this.place.groupId });
  }

  walk(fighter: Fighter, way: readonly Spot[]): void {
    if (fighter.isDead) return;
    fighter.walk(way);
    this.send(1063, wayOf(fighter), fighter);
  }

  // ---- time ----

  /** The end of a time limit that begins now. */
  private get fullTime(): number {
    return clock.now + (this.description.timeLimit ?? Infinity);
  }
  get isOver(): boolean {
    return this.hasEnded || clock.now >= this.endTime;
  }

  /** Calls `run` after `ms` milliseconds, or later when a player next comes; never after the end. */
  after(ms: number, run: () => void): void {
    this.waiting.add({ due: clock.now + ms, run });
  }

  end(how: Ending = 'called'): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    for (const fighter of this.all) this.combat.aim(fighter, undefined);
    this.description.ended?.(this, how);
  }

  private tick(): void {
    for (const { player } of this.players) if (!player.connection) this.leave(player);
    if (!this.players.length) return;
    if (clock.now >= this.endTime) this.end('time');
    for (const job of this.waiting) {
      if (this.hasEnded || job.due > clock.now) continue;
      this.waiting.delete(job);
      job.run();
    }
    // A fighter may have been removed by what another one did just before.
    for (const fighter of this.all) if (this.get(fighter.id) === fighter) think(this, fighter);
    if (!this.hasEnded) this.description.ticked?.(this);
  }
}

function wayOf({ id, ahead: [place, ...positions] }: Fighter): Fields<1063> {
  return { id, ...place!, positions: positions.length ? positions : [place!] };
}
