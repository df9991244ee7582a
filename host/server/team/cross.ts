/*
 * Runs team fights against a boss, from the forming of a room to the rewards. Requests go to the
 * world's one set of rooms, which calls back into `start` when a room is to fight. `start` builds
 * a shared scene, files one fight record under the id of each player in the room, and moves them
 * into the scene. From then on the scene's callbacks drive everything: the boss's skills, its
 * helpers, leaving and payment. The fight record is what keeps a player from opening or joining
 * another room, and what tells the team chat who listens, until he leaves the scene.
 */
import { Module } from '#core/jumps/modules';
import type { TeamCandidate } from '#protocol/team';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { type TeamBossRow, TeamCommon } from '#module/team/tables';
import { REWARDED_FIGHTS, TeamNotice, TeamRefusal } from '../../content/team.ts';
import type { Player } from '../../Player.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { enterScene, scenesOfPlays } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { isFree, membersOf, type Room, Rooms } from './rooms.ts';
import type { Person } from '../../world/Person.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { everyone, personOf, playerOf, playersAmong } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { grant } from '../bag.ts';
import { Channel, postChat, refuse, replyTo, sayTo, teamChat } from '../chat.ts';
import { friendsOf } from '../friend.ts';
import { isRunning, limitWatchers } from '../limitPlay.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { playWatchers } from '../player.ts';

const grades = rowsById('teamBoss');
const enterWait = constantNumber(TeamCommon.enterWait) * SECOND;
/**
 * The monster that joins the boss, two at a time, whenever the boss's set of skills changes.
 */
const HELPER = 5104;
const TIME = { boss: 8 * SECOND, fight: 4 * MINUTE };
/** The boss holds out for a minute or two, and fells whoever he is after in half a minute. */
const STRENGTH = { hp: 200, att: 5 };
/** The team breaks the boss's newest skill by felling both helpers in time. */
const BREAK = 20 * SECOND;
/** How long the boss then stands still. */
const BROKEN = 6 * SECOND;

/**
 * The players of a fight share one such object. `members` also holds the robots, which get no
 * entry of their own in `fights`.
 */
interface Fight {
  readonly index: number;
  readonly roomId: number;
  readonly scene: SharedScene;
  readonly members: readonly Person[];
}
interface State {
  /**
   * Counted up before use, so the first fight has the number 1 and 0 can mean that no fight is
   * running.
   */
  lastFight: number;
  /** By the id of each member. */
  readonly fights: Map<number, Fight>;
}
const stateOf = (world: World): State => world.part('teamCross', () => ({ lastFight: 0, fights: new Map() }));
/**
 * `until` is a moment on the clock, not a duration; 0 lies in the past and so means no wait.
 */
const waitOf = (player: Player) => player.part('teamCross', () => ({ until: 0 }));
/** How many fights of today still give rewards. */
const todayOf = (player: Player) => player.daily('teamCross', () => ({ left: REWARDED_FIGHTS }));
const fightOf = (player: Player): Fight | undefined => stateOf(player.world).fights.get(roleOf(player).id);

/**
 * Without a room, the message carries zeros and no members, which tells the client that the player
 * belongs to no team.
 */
const tell = (player: Player, room: Room | undefined, fightIndex = 0): void =>
  player.send(12105, {
    roomId: room?.id ?? 0,
    fightIndex,
    gradeId: room?.gradeId ?? 0,
    members: room ? membersOf(room) : null,
  });

const roomsOf = (world: World): Rooms =>
  world.part('teamCrossRooms', () => {
    return new Rooms(world, {
      tell,
      invite: (player, { id, gradeId }, { name }) => player.send(12106, { roomId: id, name, gradeId }),
      start: (room) => start(world, room),
      fits({ gradeId }, { power }) {
        const grade = grades.get(gradeId);
        // Both limits are inclusive, and a `maxPower` of 0 means no upper limit. With limits of
        // 1000 and 0, a power of 1000 fits and so does 90000. A grade without a row lets everybody
        // in.
        return !grade || (power >= grade.minPower && (!grade.maxPower || power <= grade.maxPower));
      },
    });
  });

playWatchers.push((player, play) => roomsOf(player.world).playEntered(player, play));
// Fights that have begun go on to their end.
limitWatchers.push((world, { type, status }) => {
  if (type !== LimitType.crossTeam || status) return;
  for (const player of roomsOf(world).closeAll()) refuse(player, TeamRefusal.closed);
});

/** Returns true if the player can't join a team now, after a message that says why. */
function isKeptOut(player: Player): boolean {
  // Zero or less once the wait is over. A closed play is reported before a wait, so a player gets
  // one message at most. The remaining time is rounded up: with 1.2 seconds left he reads 2, and
  // never 0.
  const wait = waitOf(player).until - clock.now;
  if (!isRunning(player.world, LimitType.crossTeam)) refuse(player, TeamRefusal.closed);
  else if (wait > 0) refuse(player, TeamRefusal.cooling, Math.ceil(wait / SECOND));
  else return false;
  return true;
}

// ---- the fight ----

/** The boss's skills at a percentage of its life, the newest one first. */
function skillsAt(lv: number, percent: number): number[] {
  const rows = rowsOf('skillshow').filter((row) => row.lv === lv);
  // Takes the first row whose threshold lies above the percentage, so the rows of a level must be
  // in ascending order of `aiValue`. With thresholds of 30, 60 and 100, a boss at 45 percent gets
  // the row of 60, and at exactly 60 percent still that of 100. At full life no threshold is
  // higher, and the last row applies.
  const { skillId } = rows.find(({ aiValue }) => aiValue > percent) ?? rows.at(-1)!;
  return skillId.split(',').map(Number);
}

const sendLeft = (player: Player): void => player.send(12114, { left: todayOf(player).left });

/** The player's rewarded fights on the day on which a fight began: one that goes on past midnight belongs to that day. */
type Today = ReturnType<typeof todayOf>;
/** Uses up one of the day's rewarded fights. Returns false if there is none left. */
function useReward(player: Player, today: Today): boolean {
  if (!today.left) return false;
  today.left--;
  sendLeft(player);
  return true;
}
function pay(player: Player, today: Today, grade: TeamBossRow, isKilled: boolean): void {
  // One use covers both the reward and the one for the kill. Without any left, the result is still
  // sent, with empty rewards.
  const isPaid = useReward(player, today);
  player.send(12112, {
    win: Number(isKilled),
    rewards: isPaid ? grant(player, grade.reward) : [],
    killRewards: isPaid && isKilled ? grant(player, grade.killReward) : [],
  });
}
/** Mails the rewards to a player who has hurt the boss, but had left or lost his connection when the others beat it. */
function payAbsent(player: Player, today: Today, { name, reward, killReward }: TeamBossRow): void {
  if (!useReward(player, today)) return;
  postMail(player, {
    title: '跨服组队奖励',
    message: `您参与的${name}挑战已结束，首领已被击败，这是您的奖励。`,
    rewards: `${reward},${killReward}`,
  });
}

function sceneFor(world: World, room: Room, level: number): SharedScene {
  const grade = grades.get(room.gradeId) ?? rowsOf('teamBoss')[0]!;
  const shows = clock.now + TIME.boss;
  // Fetched when the scene is built and kept until the end. It also holds those who leave early,
  // so they can still be paid after their fight record is gone.
  const days = new Map(playersAmong(world, room.members).map((player) => [player, todayOf(player)]));
  // Undefined until the boss appears, so the callbacks below must cope with a scene that has no
  // boss yet.
  let boss: Fighter | undefined;
  let skills = skillsAt(grade.lv, 100);
  let hated = 0;
  let helpers: { units: Fighter[]; until: number } | undefined;
  const scene = new SharedScene({
    playType: Play.crossTeamBoss,
    timeLimit: TIME.fight,
    revivalWait: constantNumber(TeamCommon.revivalWait) * SECOND,
    revivalCost: () => constant(TeamCommon.revivalCost),
    peaceful: true,
    robots: room.members.filter(({ id }) => !playerOf(world, id)).map((person) => ({ person })),
    entered: (_scene, { player }) => player!.send(12108, { bossShowTime: shows, endTime: scene.endTime }),
    // Leaving a running fight by choice costs the wait; leaving one that is over clears it.
    left(_scene, { player }) {
      // A player who has lost his connection can try again at once.
      waitOf(player!).until = scene.isOver || !player!.connection ? 0 : clock.now + enterWait;
      stateOf(world).fights.delete(roleOf(player!).id);
      tell(player!, undefined);
    },
    hit(_scene, _actor, target) {
      // Hits on helpers change neither the damage list nor the skills.
      if (target !== boss) return;
      scene.send(12109, { hurts: target.ranks.map(({ name, hurt }) => ({ playerName: name, score: hurt })) });
      const known = skillsAt(grade.lv, (100 * target.hp) / target.maxHp);
      // The number of skills is what marks a new stage, so a row with other skills but the same
      // count would go unnoticed. A killing blow must not call helpers either.
      if (target.isDead || known.length === skills.length) return;
      skills = known;
      target.combatant = { ...target.combatant, skills };
      const units = [0, 1].map(() =>
        scene.addMonster({ monster: monsterOf(HELPER, level, { att: 0.5 }), temper: 'chases' }),
      );
      // A new pair replaces the former one here. If the team reaches the next stage with old
      // helpers still alive, felling those no longer counts.
      helpers = { units, until: clock.now + BREAK };
    },
    died(_scene, dead) {
      if (dead === boss) return scene.end();
      // Also returns when no helpers are out, since the optional chain then gives undefined. The
      // record is cleared after the second one falls, in time or not, so that later deaths can't
      // stop the boss again.
      if (!helpers?.units.every((one) => one.isDead)) return;
      if (boss && clock.now < helpers.until) {
        boss.standsStillUntil = clock.now + BROKEN;
        scene.send(12111, { skillId: skills[0]! });
      }
      helpers = undefined;
    },
    ticked() {
      const id = boss?.target?.id ?? 0;
      // Sent just when the target changes, not at each tick; 0 stands for no target.
      if (id !== hated) scene.send(12110, { unitId: (hated = id) });
    },
    ended() {
      for (const [player, today] of days) {
        // Players still in the scene are paid even for a lost fight, though without the kill
        // reward. Those who are gone need both a kill and some damage of their own.
        if (scene.fighterOf(player)) pay(player, today, grade, !!boss?.isDead);
        else if (boss?.isDead && boss.hurtBy(roleOf(player).id)) payAbsent(player, today, grade);
      }
    },
  });
  scene.after(TIME.boss, () => {
    const monster = { ...monsterOf(grade.monsterId, level, STRENGTH), skills };
    boss = scene.addMonster({ monster, temper: 'chases', isVengeful: true, warns: true });
  });
  return scene;
}

function start(world: World, room: Room): void {
  const state = stateOf(world);
  const players = playersAmong(world, room.members);
  // The strongest player sets the level of the boss and its helpers; robots don't count.
  const scene = sceneFor(world, room, Math.max(...players.map(totalLevelOf)));
  const fight: Fight = { index: ++state.lastFight, roomId: room.id, scene, members: room.members };
  for (const player of players) {
    tell(player, room, fight.index);
    state.fights.set(roleOf(player).id, fight);
    enterScene(player, scene);
    countTask(player, Module.crossTeamBoss);
  }
  const [captain] = room.members;
  const boss = grades.get(room.gradeId)?.name ?? '';
  const replaces = [captain!.name, boss, String(fight.index), String(room.id)];
  postChat(world, { noticeId: TeamNotice.fight, replaces });
}

// Builds a fight for one player and three robots of about his strength, outside the rooms. No
// fight record is filed, so `fightOf` doesn't find it.
scenesOfPlays[Play.crossTeamBoss] = (player) => {
  const members = [personOf(player), ...equalsOf(player, 3, true)];
  const room: Room = { id: 1, gradeId: rowsOf('teamBoss')[0]!.id, members, found: new Set() };
  tell(player, room, 1);
  return sceneFor(player.world, room, totalLevelOf(player));
};

/** Players of one fight hear each other. One of the robots among them answers. */
teamChat.listeners = (player) => {
  const fight = fightOf(player);
  return fight ? fight.scene.players.map((one) => one.player) : [player];
};
teamChat.said = (player, text) => {
  const mate = fightOf(player)?.members.find(({ id }) => !playerOf(player.world, id));
  // The listeners are looked up when the reply comes, so whoever has left the scene by then
  // doesn't get it.
  if (mate) replyTo(text, (reply) => sayTo(player.world, teamChat.listeners(player), mate, reply));
};

// ---- requests ----

const candidate = (person: Person, busyUntil: number): TeamCandidate => {
  const { id, name, head, headFrame, power, vipLv: vip, vipCard } = person;
  return { id, name, head, headFrame, power, vip, vipCard, sceneEndTime: busyUntil };
};
/** Players who fight elsewhere can't be invited, nor can some of the robots. */
function candidates(player: Player, people: readonly Person[]): TeamCandidate[] {
  const others = people.filter(({ id, online }) => online && id !== roleOf(player).id);
  return others.map((person, i) => {
    const played = playerOf(player.world, person.id);
    // Every fourth entry of the list is busy if it is a robot: the positions 3, 7, 11 and so on,
    // counted after the filter.
    const isBusy = played ? !isFree(played) : i % 4 === 3;
    return candidate(person, isBusy ? clock.now + MINUTE : 0);
  });
}

export const entered: ServerModule['entered'] = (player) => {
  sendLeft(player);
  roomsOf(player.world).show(player);
};
export const hears: ServerModule['hears'] = {
  newDay: sendLeft,
  left: (player) => roomsOf(player.world).leave(player),
};

export const answers: ServerModule['answers'] = {
  c_12100(player, gradeId) {
    // `isKeptOut` comes last because it sends a message; an unknown grade or a running fight is
    // passed over silently.
    if (grades.has(gradeId) && !fightOf(player) && !isKeptOut(player))
      roomsOf(player.world).open(player, gradeId);
  },
  c_12101: (player, roomId) => roomsOf(player.world).leave(player, roomId),
  c_12102: (player) => roomsOf(player.world).find(player, true),
  c_12103(player) {
    const room = roomsOf(player.world).ledBy(player);
    if (room) roomsOf(player.world).start(room);
  },
  c_12104(player, roomId, joins) {
    if (!joins || isKeptOut(player)) return;
    // `joinBy` returns a reason for refusal, or something falsy once the player has joined.
    const obstacle = fightOf(player) ? TeamRefusal.gone : roomsOf(player.world).joinBy(player, roomId);
    if (obstacle) refuse(player, obstacle);
  },
  c_12113: (player, id) => roomsOf(player.world).invite(player, id),
  c_12115(player) {
    const { guild } = roleOf(player);
    const family = guild ? everyone(player).filter((one) => one.guild?.id === guild.id) : [];
    player.send(12107, {
      family: candidates(player, family),
      friends: candidates(player, friendsOf(player)),
    });
  },
  c_12122(player, channel) {
    const room = roomsOf(player.world).of(player);
    const from = personOf(player);
    if (!room || (channel === Channel.guild && !from.guild)) return;
    const grade = grades.get(room.gradeId)?.name ?? '';
    postChat(player.world, { channel, from, noticeId: TeamNotice.cross, replaces: [grade, String(room.id)] });
    roomsOf(player.world).find(player, false);
  },
};
