/*
 * Takes a couple from proposal to engagement, wedding and separation, and runs the wall of
 * singles, the blessings and the gifts to newlyweds. The partner in the role and the state from
 * `marriageOf` together give the stage: no partner is single, a partner with `holdWedding` 0 is
 * engaged, with 1 married. A proposal goes from `propose` to the other player's `court`, or to a
 * timer for a robot, and comes back through `answer`. Two players each keep their own side, so
 * engaging, marrying and parting must reach both. Other modules follow by the news
 * `partnerChanged` and `blessed`.
 */
import { Module } from '#core/jumps/modules';
import type { WedBlessing, WedCouple, WedPartner, WedRing, WedWallEntry } from '#protocol/marriage';
import { MarriageNotice } from '../../content/marriage.ts';
import type { Player } from '../../Player.ts';
import { scenePlayerOf } from '../../scene/combatants.ts';
import type { ServerModule } from '../../Server.ts';
import { type Person, totalLevel } from '../../world/Person.ts';
import { clock, DAY, HOUR, MINUTE, SECOND } from '../../world/clock.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { findPerson, personOf, playerOf, playersAmong } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { typed } from '../../world/typed.ts';
import { spend } from '../bag.ts';
import { hasBlocked, isSayable, oneLine, refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { Love, noteLove } from './records.ts';
import { couplesOf, isInCouple, partnersIn, singlesOf, SUITORS } from './singles.ts';
import { attributeSources, sendAttributes, testSetters } from '../player.ts';

/**
 * Both are told after the state has changed, since the listeners read the role and the marriage
 * again instead of getting them passed.
 */
declare module '../../Server.ts' {
  interface News {
    /** The player has become engaged, has married, or is single again. */
    partnerChanged(): void;
    /** The player's marriage has received a blessing. */
    blessed(): void;
  }
}

const rings = rowsById('marriageRing');
const ringLevels = rowsOf('marriageringLevel');

/** How a robot answers a proposal. The robots take turns. */
const Manner = { refuses: 0, accepts: 1, isSilent: 2 } as const;
/**
 * NEXT_TRY is how long an unanswered proposal bars another to the same person. REFUSAL_LASTS is
 * how long a refusal is reported on the wall.
 */
const [ANSWER_TIME, NEXT_TRY, REFUSAL_LASTS, WALL_TIME] = [3 * SECOND, 5 * MINUTE, DAY, DAY];
const SUITOR_TIME = 5 * SECOND;
/** When two robots marry: for the first time, and then again and again. */
const [FIRST_WEDDING, WEDDING_EVERY] = [90 * SECOND, 10 * MINUTE];
/**
 * The lowest level at which a player hears of other weddings; see `announce`.
 */
const FIRST_LEVEL = 52;
const LATE_RING = { ringId: 1002, ringLevel: 6, ringStage: 12 };

/**
 * One player's side of the marriage. The partner, if a player, has a second object with its own
 * rings, blessings and times.
 */
interface Marriage {
  holdWedding: number;
  marryTime: number;
  /** Both rings are also changed by `coupleGrowth.ts`. */
  ring: WedRing | null;
  /**
   * The partner's ring, held as a separate object because the two rings can grow apart.
   */
  targetRing: WedRing | null;
  sendRingIds: number[];
  blessings: WedBlessing[];
  /**
   * Set by `bless` and cleared at login once it has been sent, so blessings received while away
   * still show as new.
   */
  hasNewBlessing: boolean;
  /**
   * Proposals made by this player, by the id of the person asked: `apply` is 1 for asked and 2 for
   * refused. Lapsed entries stay, because `isVoid` looks for the mere presence of an id.
   */
  asked: Map<number, { apply: number; endTime: number }>;
  declaration?: { msg: string; until: number } | undefined;
  /** The players whose proposals the player hasn't answered yet. */
  suitors: Person[];
  giftsTo: number[];
}

/**
 * A function and not a constant, so that each player gets arrays and a map of his own.
 */
const free = (): Marriage => ({
  holdWedding: 0,
  marryTime: 0,
  ring: null,
  targetRing: null,
  sendRingIds: [],
  blessings: [],
  hasNewBlessing: false,
  asked: new Map(),
  suitors: [],
  giftsTo: [],
});

const blessingOf = (
  { id, name, head, headFrame, vipLv }: Person,
  msg: string,
  time = clock.now,
): WedBlessing => ({
  id,
  name,
  msg: oneLine(msg),
  head,
  headFrame,
  vipLv,
  time,
});
/**
 * A blessing without a sender: just the id and the time differ. `marry` adds one with id 1, a late
 * marriage starts with 0 and 2.
 */
const ofSystem = (id: number, time: number): WedBlessing => ({
  id,
  name: '',
  msg: '',
  head: 0,
  headFrame: 0,
  vipLv: 0,
  time,
});

/**
 * The starting state of a late-game player with a partner: married ten days and three hours ago.
 * The wishes come from the robots at 2, 3 and 4, one hour apart, so the world needs at least five
 * robots.
 */
function lateMarriage({ world }: Player): Marriage {
  const marryTime = clock.now - 10 * DAY - 3 * HOUR;
  const wishes = ['早生贵子！', typed('<b>99</b>，一定要幸福呀'), '祝你们永远恩爱，一起冒险到世界的尽头'];
  return {
    ...free(),
    holdWedding: 1,
    marryTime,
    ring: { ...LATE_RING },
    targetRing: { ringId: 1001, ringLevel: 4, ringStage: 0 },
    sendRingIds: [1000],
    blessings: [
      ...wishes.map((wish, i) => blessingOf(world.robots[i + 2]!, wish, marryTime + i * HOUR)),
      ofSystem(0, marryTime),
      ofSystem(2, marryTime),
    ],
    hasNewBlessing: true,
  };
}

/**
 * Callers change the returned object in place, so it must be the same object on each call.
 */
export const marriageOf = (player: Player): Marriage =>
  player.part('marriage', (isLateGame) =>
    isLateGame && roleOf(player).partner ? lateMarriage(player) : free(),
  );

function partnerOf(person: Person): WedPartner {
  const { showStand, wingId } = scenePlayerOf(person);
  const { id, name, sex, head, headFrame, chatFrame, vipLv, vipCard, post } = person;
  return {
    playerId: id,
    name,
    level: totalLevel(person),
    sex,
    head,
    headFrame,
    chatFrame,
    vipLv,
    vipCard,
    familyOrder: post,
    channelId: '',
    blueDiamondInfo: null,
    showStand,
    wingId,
  };
}

/**
 * Sends the whole state, also to a single player, whose `target` is then null.
 */
function sendMarriage(player: Player): void {
  const { holdWedding, marryTime, ring, targetRing, sendRingIds } = marriageOf(player);
  const { partner } = roleOf(player);
  // The partner's present data, not those from the day of the engagement.
  const target = partner ? partnerOf(findPerson(player, partner.id) ?? partner) : null;
  player.send(8502, { target, holdWedding, marryTime, ring, targetRing, sendRingIds });
}
const sendBlessings = (player: Player, isNew: boolean): void =>
  player.send(8525, { blessings: marriageOf(player).blessings, isNew: Number(isNew) });

// ---- the wall ----

/** Only players of the other sex can be partners, since the ring page always shows a man and a woman. */
const isMatch = (player: Player, other: Player): boolean => roleOf(player).sex !== roleOf(other).sex;
/** The robots who can be the player's partners. */
function matchesOf(player: Player): Person[] {
  // `1 - sex` picks the other sex, as sex is 0 or 1. Robots already engaged or married to some
  // player are left out.
  const taken = partnersIn(player.world);
  return singlesOf(player.world, 1 - roleOf(player).sex).filter(({ id }) => !taken.has(id));
}
/**
 * The place in the list decides: robot 3 refuses, 4 accepts, 5 is silent. Somebody who isn't in
 * the list gives -1, which is raised to 0 and so refuses.
 */
const mannerOf = ({ robots }: World, person: Person): number => Math.max(0, robots.indexOf(person)) % 3;

/** The state of the player's proposal to somebody. Some time after it, or after a refusal, he may propose again. */
function applicationTo(player: Player, id: number): { apply: number; endTime: number } {
  const { apply, endTime } = marriageOf(player).asked.get(id) ?? { apply: 0, endTime: 0 };
  // Once the time is up the state reads as 0, though the entry itself remains in `asked`.
  return { apply: endTime <= clock.now ? 0 : apply, endTime };
}

const todayOf = (player: Player) => player.daily('marriageWall', () => ({ isSeen: false }));
/** Puts a red dot on the wall until a single player has looked at it today. */
function pointToWall(player: Player): void {
  if (!roleOf(player).partner && !todayOf(player).isSeen) player.send(8514, {});
}
function sendWall(player: Player): void {
  todayOf(player).isSeen = true;
  // Declarations aren't removed when they run out, so the time is checked here. The player sees
  // his own too, although it fails `isMatch`.
  const declared = [...player.world.players.values()].flatMap((other) => {
    const { msg = '', until = 0 } = marriageOf(other).declaration ?? {};
    const isShown = until > clock.now && (other === player || isMatch(player, other));
    return isShown ? { person: personOf(other), msg } : [];
  });
  // The first SUITORS matches stay off the wall: `c_8517` takes from them the suitors who come to
  // a player after his declaration.
  const singles = matchesOf(player).slice(SUITORS);
  const others = singles.map((person, i) => ({ person, msg: i % 3 ? '' : `${person.name}在找一起升级的人` }));
  // A robot who would say yes, so that following the recommendation can succeed. Without one the
  // client gets 0.
  const recommended = singles.find((person) => mannerOf(player.world, person) === Manner.accepts);
  const infos = [...declared, ...others].map(({ person, msg }): WedWallEntry => {
    const { id, name, power, head, headFrame, vipLv, vipCard, online } = person;
    return {
      id,
      name,
      level: totalLevel(person),
      powerNum: power,
      head,
      headFrame,
      vipLv,
      vipCard,
      online: Number(online),
      msg,
      ...applicationTo(player, id),
      wallEndTime: clock.now + WALL_TIME,
    };
  });
  player.send(8516, { infos, recommended: recommended?.id ?? 0 });
}

// ---- from a proposal to the wedding, and back ----

function join(player: Player, partner: Person): void {
  // Must be read before the next lines empty the list, because these suitors are refused at the
  // end.
  const { suitors } = marriageOf(player);
  roleOf(player).partner = partner;
  Object.assign(marriageOf(player), { suitors: [], declaration: undefined });
  sendMarriage(player);
  refuse(player, MarriageNotice.engaged, partner.name);
  player.tell('partnerChanged');
  // The others who have proposed to him are refused.
  for (const id of new Set(suitors.map((suitor) => suitor.id))) {
    // The partner is skipped: when this runs for the first of two players, the other has no
    // partner in his role yet and would be sent a refusal.
    const played = id === partner.id ? undefined : playerOf(player.world, id);
    if (played) answer(played, personOf(player), false);
  }
}
/**
 * Both sides are joined if the partner is a player; a robot has no state to change. The news is
 * noted once for the couple.
 */
function engage(player: Player, partner: Person): void {
  const played = playerOf(player.world, partner.id);
  join(player, partner);
  if (played) join(played, personOf(player));
  noteLove(player.world, { type: Love.engaged, people: [personOf(player), partner] });
}

/** Passes on the answer to the player's proposal, given by another player or a robot. */
function answer(player: Player, other: Person, accepts: boolean): void {
  // Several proposals can be open at once. After the first success, later answers are dropped
  // without a message.
  if (roleOf(player).partner) return;
  if (accepts) engage(player, other);
  else marriageOf(player).asked.set(other.id, { apply: 2, endTime: clock.now + REFUSAL_LASTS });
  player.send(8511, { target: other.id, targetName: other.name, select: Number(accepts) });
}

function propose(player: Player, other: Person): void {
  const endTime = clock.now + NEXT_TRY;
  marriageOf(player).asked.set(other.id, { apply: 1, endTime });
  player.send(8507, { playerId: other.id, endTime });
  const played = playerOf(player.world, other.id);
  // Another player answers by `c_8509`, in his own time, so no timer is needed.
  if (played) return court(played, personOf(player));
  const manner = mannerOf(player.world, other);
  if (manner === Manner.isSilent) return;
  clock.after(ANSWER_TIME, () => {
    // Checked when the answer is due, not when the proposal is made: another player may have won
    // the robot in those three seconds.
    const isFree = !partnersIn(player.world).has(other.id);
    answer(player, other, isFree && manner === Manner.accepts);
  });
}
/**
 * The proposer isn't told when his proposal is dropped here. One that is kept stays in `suitors`
 * until it is answered or the player gets engaged, so `entered` can show it again.
 */
function court(player: Player, suitor: Person): void {
  if (roleOf(player).partner || hasBlocked(player, suitor.id)) return;
  marriageOf(player).suitors.push(suitor);
  sendProposal(player, suitor);
}
const sendProposal = (player: Player, { id, name }: Person): void =>
  player.send(8508, { target: id, targetName: name });
/** A suitor's proposal is void once he has found another partner, also if he is single again. */
function isVoid(player: Player, suitorId: number): boolean {
  // Parting replaces `asked` with an empty map, so a missing id means that the suitor has been in
  // a couple since. For a robot only the second test counts.
  const played = playerOf(player.world, suitorId);
  const hasForgotten = !!played && !marriageOf(played).asked.has(roleOf(player).id);
  return hasForgotten || partnersIn(player.world).has(suitorId);
}

function part(player: Player): void {
  const { partner } = roleOf(player);
  if (!partner) return;
  // Cleared before the call for the other side, which ends the recursion: that inner call finds
  // this player without a partner and returns.
  roleOf(player).partner = undefined;
  Object.assign(marriageOf(player), free());
  player.send(8513, {});
  pointToWall(player);
  // The ring's attributes went with the reset above, so they are worked out again after it.
  sendAttributes(player);
  player.tell('partnerChanged');
  const played = playerOf(player.world, partner.id);
  if (!played || roleOf(played).partner?.id !== roleOf(player).id) return;
  part(played);
  const { name } = roleOf(player);
  // Reached just in the outer call, so the one who is left gets the message and not the one who
  // parted.
  if (played.connection) refuse(played, MarriageNotice.left, name);
  else postMail(played, { title: '缘尽', message: `${name}已与你缘尽，你恢复了单身。` });
}

/**
 * Marries one side only. The caller handles the cost, the partner's side and the announcement.
 */
function marry(player: Player, ringId: number): void {
  const ring = { ringId, ringLevel: 0, ringStage: 0 };
  // `targetRing` is a copy; with one shared object, a change to either ring would change both.
  Object.assign(marriageOf(player), {
    holdWedding: 1,
    marryTime: clock.now,
    ring,
    targetRing: { ...ring },
    blessings: [ofSystem(1, clock.now)],
  });
  sendMarriage(player);
  sendAttributes(player);
  player.send(8520, {});
  countTask(player, Module.marriage);
  // The partner is the same as before, but `holdWedding` is now 1, which tells the listener in
  // `gifts.ts` to keep the recharge and roses instead of starting from zero.
  player.tell('partnerChanged');
  // Up to three locals bless the couple after 3, 6 and 9 seconds. `bless` drops the wish if the
  // marriage has ended by then.
  player.world.locals
    .slice(-3)
    .forEach((person, i) =>
      clock.after((i + 1) * ANSWER_TIME, () => bless(player, blessingOf(person, constant(6111)))),
    );
}
/**
 * The newest blessing goes to the front. `blessed` is told last, as its listener counts the list.
 */
function bless(player: Player, blessing: WedBlessing): void {
  if (!marriageOf(player).holdWedding || hasBlocked(player, blessing.id)) return;
  marriageOf(player).blessings.unshift(blessing);
  marriageOf(player).hasNewBlessing = true;
  sendBlessings(player, true);
  player.tell('blessed');
}

// ---- other couples ----

interface Weddings {
  couples: { readonly info: WedCouple; readonly partners: readonly Person[] }[];
}
const weddingsOf = (world: World): Weddings =>
  world.part('weddings', () => {
    // The timers start when the weddings are first asked for, and not with the world.
    clock.after(FIRST_WEDDING, () => {
      wedOthers(world);
      clock.every(WEDDING_EVERY, () => wedOthers(world));
    });
    return { couples: [] };
  });

function announce(world: World, partners: readonly [Person, Person]): void {
  const { couples } = weddingsOf(world);
  const marryInfo = partners.map(({ name, sex, head, headFrame }) => ({ name, sex, head, headFrame }));
  // Ids start at 1 and stay unique because couples are only added. Removing one would give an id
  // out twice.
  const info = { marriageId: couples.length + 1, marryInfo };
  couples.push({ info, partners });
  noteLove(world, { type: Love.married, people: partners });
  for (const player of world.players.values()) {
    const { id, level, reinStage } = roleOf(player);
    const isGuest = !partners.some((partner) => partner.id === id);
    // A player with a `reinStage` is told at any level.
    if (player.hasEntered && isGuest && (reinStage || level >= FIRST_LEVEL)) player.send(8526, { info });
  }
}
/** Marries two robots. The couples take turns. */
function wedOthers(world: World): void {
  const couples = couplesOf(world);
  // The number of weddings so far picks the couple: with 4 couples and 5 weddings it is the one at
  // 1. Weddings of players count too and move the turn on. The list of couples must not be empty.
  announce(world, couples[weddingsOf(world).couples.length % couples.length]!);
}
const coupleOf = ({ world }: Player, marriageId: number) =>
  weddingsOf(world).couples.find(({ info }) => info.marriageId === marriageId);

// ---- attributes, and a setter for tests ----

attributeSources.push((player) => {
  // An engaged player gets nothing from a ring. After the wedding the ring's own row and the row
  // of its level add up.
  const { ring, holdWedding } = marriageOf(player);
  if (!ring || !holdWedding) return {};
  const level = ringLevels.find((row) => row.level === ring.ringLevel);
  return attributesIn([...pairsIn(rings.get(ring.ringId)?.prop), ...pairsIn(level?.prop)]);
});

/** `test/player?account=ann&marriage=0` makes the player single, 1 engaged, 2 married. */
testSetters['marriage'] = (player, state) => {
  // Starts from single whatever the state was. The match is a robot, so one side is all there is
  // to marry.
  part(player);
  if (state) engage(player, matchesOf(player)[0]!);
  if (state > 1) marry(player, LATE_RING.ringId);
};

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  const marriage = marriageOf(player);
  sendMarriage(player);
  sendBlessings(player, marriage.hasNewBlessing);
  marriage.hasNewBlessing = false;
  pointToWall(player);
  // A proposal is answered on the screen, and a lost connection can take it away before that.
  for (const suitor of marriage.suitors) if (!isVoid(player, suitor.id)) sendProposal(player, suitor);
  // Called for its effect: the first login starts the weddings of the robots.
  weddingsOf(player.world);
};
export const hears: ServerModule['hears'] = {
  newDay: pointToWall,
  // The partner's client shows the name, so it needs the marriage again.
  renamed(player) {
    const { partner } = roleOf(player);
    if (partner) playersAmong(player.world, [partner]).forEach(sendMarriage);
  },
};

export const answers: ServerModule['answers'] = {
  c_8501: sendMarriage,
  c_8506(player, playerId) {
    const other = findPerson(player, playerId);
    const played = playerOf(player.world, playerId);
    if (!other || playerId === roleOf(player).id) return refuse(player, MarriageNotice.unknown);
    if (other.sex === personOf(player).sex) return refuse(player, MarriageNotice.sameSex);
    if (roleOf(player).partner) return refuse(player, MarriageNotice.hasPartner);
    const isTaken = partnersIn(player.world).has(playerId) || isInCouple(player.world, playerId);
    if (isTaken) return refuse(player, MarriageNotice.taken);
    // This concerns players alone: a robot has no `played` and passes.
    if (played && !played.connection) return refuse(player, MarriageNotice.away);
    if (applicationTo(player, playerId).apply === 1) return refuse(player, MarriageNotice.asked);
    propose(player, other);
  },
  c_8509(player, playerId, accepts) {
    const marriage = marriageOf(player);
    // The proposal is taken out before the checks, so even an answer that fails uses it up.
    const at = marriage.suitors.findIndex(({ id }) => id === playerId);
    // Somebody may have proposed twice: each proposal has its own answer.
    const [suitor] = at < 0 ? [] : marriage.suitors.splice(at, 1);
    if (!suitor || roleOf(player).partner) return;
    if (accepts && isVoid(player, playerId)) return refuse(player, MarriageNotice.isVoid);
    const played = playerOf(player.world, playerId);
    // The answer is applied from the suitor's side, which engages both. Refusing a robot needs no
    // further step.
    if (played) answer(played, personOf(player), !!accepts);
    else if (accepts) engage(player, suitor);
  },
  c_8512: part,
  c_8515: sendWall,
  c_8517(player, _kind, text) {
    const msg = oneLine(text);
    // Spreading the text counts whole characters, so an emoji made of two code units counts as
    // one.
    const isFitting = isSayable(msg) && [...msg].length <= constantNumber(6160);
    if (!isFitting || roleOf(player).partner) return;
    marriageOf(player).declaration = { msg, until: clock.now + WALL_TIME };
    sendWall(player);
    noteLove(player.world, { type: Love.declared, people: [personOf(player)], msg });
    for (const other of player.world.enteredPlayers) if (isMatch(player, other)) other.send(8514, {});
    const suitors = matchesOf(player).slice(0, SUITORS);
    // The suitors are picked now but come five seconds later; `court` turns them away if the
    // player has a partner by then.
    clock.after(SUITOR_TIME, () => suitors.forEach((suitor) => court(player, suitor)));
  },
  c_8519(player, ringId) {
    const ring = rings.get(ringId);
    const { partner } = roleOf(player);
    // `spend` stands last because it takes the cost: a failed check before it costs nothing.
    if (!ring || !partner || marriageOf(player).holdWedding || !spend(player, ring.cost)) return;
    marry(player, ringId);
    const played = playerOf(player.world, partner.id);
    if (played) marry(played, ringId);
    announce(player.world, [personOf(player), partner]);
  },
  c_8527(player, marriageId, gift) {
    const couple = coupleOf(player, marriageId);
    const { giftsTo } = marriageOf(player);
    // Two lists with commas, goods and prices, read at the same place: gift 2 takes the second
    // entry of each. A number outside the list gives no goods and ends below.
    const [goods, price] = [6103, 6104].map((id) => constant(id).split(',')[gift - 1]);
    if (giftsTo.includes(marriageId)) return refuse(player, MarriageNotice.giftKnown);
    if (!couple || !goods || !spend(player, price)) return;
    giftsTo.push(marriageId);
    player.send(8528, { marriageId });
    refuse(player, MarriageNotice.giftSent);
    // Robots get no mail, but the sender has paid all the same.
    for (const played of playersAmong(player.world, couple.partners))
      postMail(played, { title: '新婚贺礼', message: `${roleOf(player).name}送来了贺礼`, rewards: goods });
  },
  c_8551(player, marriageId, _isUsual, msg) {
    const couple = coupleOf(player, marriageId);
    if (!couple || !isSayable(msg) || [...msg].length > constantNumber(6112)) return;
    for (const played of playersAmong(player.world, couple.partners))
      bless(played, blessingOf(personOf(player), msg));
    player.send(8552, { info: couple.info });
  },
};
