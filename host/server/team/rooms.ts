import type { TeamMember } from '#protocol/team';
import { TEAM_SIZE } from '#module/team/tables';
import { TeamRefusal } from '../../content/team.ts';
import type { Player } from '../../Player.ts';
import { equalsOf } from '../../scene/opponents.ts';
import { hasBlocked, refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { isIdlePlay, playOf } from '../player.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { everyone, findPerson, personOf, playerOf, playersAmong } from '../../world/people.ts';
import type { World } from '../../world/World.ts';

/** How long a robot thinks about an invitation, and how long until one has read a call. */
const ANSWER = 1.5 * SECOND;
const READ = 4 * SECOND;
/** The client's countdown before a full room starts. */
const COUNTDOWN = 6 * SECOND;
/** How long a full room waits for a captain who doesn't start it. */
const PATIENCE = 5 * SECOND;
const FIRST_ROOM = 1000;

export interface Room {
  readonly id: number;
  readonly gradeId: number;
  /** The captain first. */
  members: Person[];
  /** Members who came through matchmaking. */
  readonly found: Set<number>;
}

export interface RoomRules {
  /** Sends the player his room; `undefined` if he has none any more. */
  tell(player: Player, room: Room | undefined): void;
  invite(player: Player, room: Room, from: Person): void;
  start(room: Room): void;
  fits?(room: Room, person: Person): boolean;
}

export const membersOf = ({ members, found }: Room): TeamMember[] =>
  members.map(({ id, name, head, headFrame, power, server }) => ({
    id,
    name,
    head,
    headFrame,
    power,
    robot: Number(found.has(id)),
    serverId: server % 1e5,
  }));

/** Players who are in another play, such as the house, can't be called to a room. */
export const isFree = (player: Player): boolean => isIdlePlay(playOf(player));

/** The rooms in which teams gather, on one server. Robots come when they are called, and fill empty places. */
export class Rooms {
  private readonly rooms = new Map<number, Room>();
  private last = FIRST_ROOM;

  constructor(
    private readonly world: World,
    private readonly rules: RoomRules,
  ) {}

  of(player: Player): Room | undefined {
    const { id } = roleOf(player);
    return [...this.rooms.values()].find(({ members }) => members.some((one) => one.id === id));
  }
  /** The room that the player leads, for requests that only the captain can make. */
  ledBy(player: Player): Room | undefined {
    const room = this.of(player);
    return room?.members[0]!.id === roleOf(player).id ? room : undefined;
  }
  playersOf({ members }: Room): Player[] {
    return playersAmong(this.world, members);
  }
  private tell(room: Room): void {
    for (const player of this.playersOf(room)) this.rules.tell(player, room);
  }

  /**
   * Sent with the player's state: after a lost connection, his client may still show a room that he is no longer in.
   */
  show(player: Player): void {
    this.rules.tell(player, this.of(player));
  }
  open(player: Player, gradeId = 0): Room {
    const own = this.of(player);
    return own ? (this.tell(own), own) : this.make([personOf(player)], gradeId);
  }
  private make(members: Person[], gradeId: number): Room {
    const room = { id: ++this.last, gradeId, members, found: new Set<number>() };
    this.rooms.set(room.id, room);
    this.tell(room);
    return room;
  }

  /** The message that says why somebody can't join; `undefined` if he can. */
  private obstacleTo(room: Room, person: Person): number | undefined {
    const { id, members } = room;
    const isOpen =
      this.rooms.has(id) && members.length < TEAM_SIZE && !members.some((one) => one.id === person.id);
    if (!isOpen) return TeamRefusal.gone;
    return this.rules.fits?.(room, person) === false ? TeamRefusal.power : undefined;
  }
  private join(room: Room, person: Person, isFound = false): void {
    const { members, found } = room;
    if (this.obstacleTo(room, person)) return;
    members.push(person);
    if (isFound) found.add(person.id);
    this.tell(room);
    if (members.length < TEAM_SIZE) return;
    // The captain's client starts the fight. But a robot has none, and a player's phone may be asleep.
    const wait = playerOf(this.world, members[0]!.id) ? COUNTDOWN + PATIENCE : COUNTDOWN;
    clock.after(wait, () => {
      // Each departure makes a new list.
      if (room.members === members) this.start(room);
    });
  }
  /** Returns the message that says why the player can't join; `undefined` if he has. */
  joinBy(player: Player, roomId: number): number | undefined {
    const room = this.rooms.get(roomId);
    if (!room || !isFree(player)) return TeamRefusal.gone;
    const obstacle = this.obstacleTo(room, personOf(player));
    if (obstacle) return obstacle;
    this.leave(player);
    this.join(room, personOf(player));
    return undefined;
  }

  /** With `roomId` the player only leaves that room: he may have joined another one since he asked. */
  leave(player: Player, roomId?: number): void {
    const room = this.of(player);
    if (room && (roomId ?? room.id) === room.id) this.remove(room, roleOf(player).id);
  }
  /**
   * A player who enters a play leaves his room, because the start of the team's fight would take him out of the play.
   */
  playEntered(player: Player, playType: number): void {
    if (!isIdlePlay(playType)) this.leave(player);
  }
  /** Closes all rooms at the end of the play, and returns the players who were waiting. */
  closeAll(): Player[] {
    const players = [...this.rooms.values()].flatMap((room) => this.playersOf(room));
    this.rooms.clear();
    for (const player of players) this.rules.tell(player, undefined);
    return players;
  }
  /** Removes a member. Returns false if he has already left. */
  remove(room: Room, id: number): boolean {
    if (!room.members.some((one) => one.id === id)) return false;
    const player = playerOf(this.world, id);
    room.members = room.members.filter((one) => one.id !== id);
    if (player) this.rules.tell(player, undefined);
    const players = this.playersOf(room);
    if (!players.length) this.rooms.delete(room.id);
    // A player leads before a robot does.
    const isLed = room.members.some((one, i) => !i && playerOf(this.world, one.id));
    if (players.length && !isLed) {
      const heir = room.members.find((one) => playerOf(this.world, one.id))!;
      room.members = [heir, ...room.members.filter((one) => one !== heir)];
    }
    this.tell(room);
    return true;
  }

  // ---- who comes ----

  invite(player: Player, id: number): void {
    const room = this.of(player);
    const person = findPerson(player, id);
    const other = playerOf(this.world, id);
    if (!room || !person) return;
    if (!other) clock.after(ANSWER, () => this.join(room, person));
    else if (!isFree(other)) refuse(player, TeamRefusal.busy);
    else if (!hasBlocked(other, roleOf(player).id)) this.rules.invite(other, room, personOf(player));
  }
  /** A call or a match brings one of those who come nearest in power. */
  find(player: Player, isMatch: boolean): void {
    const room = this.of(player);
    const isFree = ({ id }: Person): boolean => !room?.members.some((one) => one.id === id);
    const person = equalsOf(player, Infinity, isMatch).find(
      (one) => isFree(one) && (!room || this.rules.fits?.(room, one) !== false),
    );
    if (!room || !person) return;
    if (isMatch) this.join(room, person, true);
    else clock.after(READ, () => this.join(room, person));
  }
  /** Lets robots with a room of their own invite the player. */
  wanted(player: Player): void {
    const { id } = roleOf(player);
    const friends = everyone(player).filter((one) => one.id !== id && !playerOf(this.world, one.id));
    const members = friends.slice(0, TEAM_SIZE - 1);
    if (this.of(player) || !isFree(player) || members.length < TEAM_SIZE - 1) return;
    const room = this.make(members, 0);
    this.rules.invite(player, room, members[0]!);
  }

  start(room: Room): void {
    if (!this.rooms.delete(room.id)) return;
    this.rules.start(room);
  }
}
