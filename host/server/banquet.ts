/*
 * Runs banquets in players' houses, from the dishes they cost to the rewards they give. A request
 * checks the house and takes the dishes; then the banquet is entered in a map that the whole world
 * shares, and a chain of timers rewards whoever is in the house until it ends. Players who come
 * into the house are shown the banquet, and special guests get a reward once. Invitations are kept
 * with the invited player, so he sees them again at his next login. The dishes themselves lie in a
 * larder of their own, which the bag reaches through a keeper.
 */
import type { BanquetInvitation, DishCount } from '#protocol/banquet';
import type { Pair } from '#core/tables/config';
import type { BanquetLevelRow, DishRow } from '#module/banquet/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { amountOf } from '../world/formulas.ts';
import { findPerson, playerOf } from '../world/people.ts';
import { constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countOf, grant, keepers, spend } from './bag.ts';
import { hasBlocked } from './chat.ts';
import { friendsOf } from './friend.ts';
import { decorationOf, hasHouse, houseLevelOf, houseOf, playersAt, shownHouseOf, welcome } from './house.ts';
import { roleOf } from './login.ts';
import { testSetters } from './player.ts';

const dishes = rowsById('dish');
const levels = rowsById('banquetLevel');
const homes = rowsById('marriageHome');
const houseLevels = rowsOf('marriageHomeLevel');
/** The dish whose rewards, once for each dish on the table, the host and the special guests get. */
const firstDishOf = ({ foodKinds }: BanquetLevelRow): DishRow => dishes.get(Number(foodKinds.split(',')[0]))!;
const Const = { decoration: 6123, heldPerDay: 6125, rewardsPerDay: 6126 } as const;
/**
 * KEEPER is compared with the `style` of a row, but TABLE with its `type`.
 */
const [KEEPER, TABLE] = [2, 5];
const Bonus = { money: 2, experience: 3 } as const;
/** A friend of the late-game player holds a banquet: the time after the login, and its duration. */
const [FRIEND_INVITES, FRIEND_HOLDS] = [20 * SECOND, 5 * MINUTE];
const FRIENDS_BANQUET = 2;

interface Banquet {
  readonly level: number;
  readonly endTime: number;
  readonly dishes: readonly DishCount[];
  /** The special guests. They get a reward when they come. */
  readonly guests: readonly Person[];
  /** The ids of the guests who have got it. */
  readonly rewarded: Set<number>;
}
/** The present banquets, by host. */
const banquetsOf = ({ world }: Player): Map<number, Banquet> => world.part('banquets', () => new Map());
const todayOf = (player: Player) => player.daily('banquet', () => ({ held: 0, rewards: 0 }));

/**
 * The late-game player begins with the first six dishes of the table, in amounts of 4, 3, 2, 4, 3,
 * 2.
 */
const larderOf = (player: Player): Map<number, number> =>
  player.part(
    'dishes',
    (isLateGame) =>
      new Map(isLateGame ? [...dishes.keys()].slice(0, 6).map((id, i) => [id, 4 - (i % 3)]) : []),
  );
const dishOf = (player: Player, id: number): DishCount => ({ id, count: larderOf(player).get(id) ?? 0 });
// Makes `countOf`, `spend` and `grant` work for dishes. It must be registered as the module loads,
// because the bag remembers the keeper it found for an id, even if it found none.
keepers.push({
  keeps: (id) => dishes.has(id),
  count: (player, id) => dishOf(player, id).count,
  change(player, id, change) {
    // A dish that is used up stays in the map with 0, so the login message still lists it.
    larderOf(player).set(id, Math.max(0, dishOf(player, id).count + change));
    player.send(9151, { dish: [dishOf(player, id)] });
  },
});

/**
 * An owner whom `playerOf` does not find has no housekeepers here, so his guests get no bonus.
 */
const hiredBy = (player: Player, ownerId: number) =>
  (playerOf(player.world, ownerId) ? houseOf(playerOf(player.world, ownerId)!).items : []).filter(
    ({ id }) => homes.get(id)?.style === KEEPER,
  );

/**
 * Without a banquet it sends zeros and empty lists, which is also how the players in the house
 * learn that one is over.
 */
function tellOfBanquet(player: Player, ownerId: number): void {
  const banquet = banquetsOf(player).get(ownerId);
  player.send(9156, {
    playerId: ownerId,
    banquetLv: banquet?.level ?? 0,
    isInBanquet: Number(!!banquet),
    endTime: banquet?.endTime ?? 0,
    dish: [...(banquet?.dishes ?? [])],
    invites: (banquet?.guests ?? []).map(({ id, name, head, headFrame }) => ({ id, name, head, headFrame })),
    housekeeper: hiredBy(player, ownerId).map(({ id }) => ({ id })),
  });
}
function tellToday(player: Player): void {
  const { held, rewards } = todayOf(player);
  player.send(9152, { todayHoldTimes: held, todayRewardTimes: rewards });
}

// ---- a banquet ----

/** Shows a player the banquet in a house that he has entered, or that begins around him. */
function join(player: Player, hostId: number): void {
  tellOfBanquet(player, hostId);
  const banquet = banquetsOf(player).get(hostId);
  const { id } = roleOf(player);
  // Also returns if there is no banquet. A guest who leaves and comes back is shown the banquet
  // again, but gets no second reward.
  if (!banquet?.guests.some((guest) => guest.id === id) || banquet.rewarded.has(id)) return;
  banquet.rewarded.add(id);
  const row = levels.get(banquet.level)!;
  reward(player, firstDishOf(row).guestReward, row);
}
/** Gives the reward of one dish once for each dish on the table. */
function reward(player: Player, dish: readonly Pair[], { condition }: BanquetLevelRow): void {
  // `condition` is both the number of dishes that a banquet needs and the factor here: a reward of
  // 100 with 3 dishes gives 300.
  player.send(9159, { rewards: grant(player, dish, condition) });
}

function begin(player: Player, hostId: number, banquet: Banquet): void {
  const all = banquetsOf(player);
  const row = levels.get(banquet.level)!;
  // Must come before the loop, because `join` looks the banquet up in this map.
  all.set(hostId, banquet);
  for (const one of playersAt(player, hostId)) join(one, hostId);
  const tick = (left: number): void => {
    // The time between rewards is that of the row, whoever holds the banquet. A row of 300 seconds
    // with 5 rewards gives one every 60 seconds.
    clock.after((row.time / row.rewardTimes) * SECOND, () => {
      // Compares the object itself, so an old timer cannot go on with another banquet of the same
      // host.
      if (all.get(hostId) !== banquet) return;
      // The players are looked up at each turn: whoever has left gets nothing, and whoever came
      // late gets the rest.
      for (const one of playersAt(player, hostId)) treat(one, hostId, row.reward);
      if (clock.now < banquet.endTime && left > 1) return tick(left - 1);
      // Removed before the players are told, or they would be shown the banquet as still running.
      all.delete(hostId);
      for (const one of playersAt(player, hostId)) tellOfBanquet(one, hostId);
    });
  };
  // The number of turns follows from the banquet's own duration, as a friend's may differ from the
  // row's: 5 minutes with a turn each 60 seconds make 5.
  tick(Math.round((banquet.endTime - clock.now) / ((row.time / row.rewardTimes) * SECOND)));
}
/** Gives everybody in the house a reward, with the bonus of the host's housekeepers. */
function treat(player: Player, hostId: number, reward: readonly Pair[]): void {
  const today = todayOf(player);
  // Counts the turns in all houses together, and goes on beyond the limit: with a limit of 10, the
  // eleventh turn is counted and shown but gives nothing.
  today.rewards++;
  tellToday(player);
  if (today.rewards > constantNumber(Const.rewardsPerDay)) return;
  const bonusOf = (type: number): number =>
    hiredBy(player, hostId).reduce((sum, { id, level }) => {
      const { buffType, buffReward } = homes.get(id)!;
      // The housekeeper's level goes into the formula as FURNITURE_LV. Bonuses of several
      // housekeepers add up.
      return buffType === type ? sum + amountOf(`$${buffReward}`, { FURNITURE_LV: level }) : sum;
    }, 0);
  // Matched with the rewards by position, not by id: the first reward gets the experience bonus,
  // the second the money bonus, and further ones none. The order must fit that of the row's
  // rewards.
  const bonuses = [bonusOf(Bonus.experience), bonusOf(Bonus.money)];
  grant(
    player,
    reward.map(({ key, value }, i) => ({ key, value: value + (bonuses[i] ?? 0) })),
  );
}

// ---- invitations ----

const invitationsOf = (player: Player): { list: BanquetInvitation[] } =>
  player.part('banquetInvitations', () => ({ list: [] }));
function invite(player: Player, host: Person, { level, endTime }: Banquet): void {
  if (hasBlocked(player, host.id)) return;
  const mine = invitationsOf(player);
  // Drops expired invitations and an earlier one from the same host, so inviting twice leaves one
  // entry.
  const others = mine.list.filter((one) => one.holderId !== host.id && one.endTime > clock.now);
  mine.list = [...others, { holderId: host.id, holderName: host.name, banquetLv: level, endTime }];
  player.send(9153, { invitations: mine.list });
}
/** The first friend with a house on this server holds a banquet, to which the player is invited. */
function friendInvites(player: Player): void {
  // A friend whom somebody plays is passed over, so no banquet begins in his name.
  const friend = friendsOf(player).find(
    (person) =>
      person.server === player.world.server && !playerOf(player.world, person.id) && hasHouse(player, person),
  );
  const row = levels.get(FRIENDS_BANQUET)!;
  // At login this runs after a delay, so the player may be gone by now.
  if (!friend || !player.connection || banquetsOf(player).has(friend.id)) return;
  const ids = row.foodKinds.split(',').slice(0, row.condition).map(Number);
  const me = findPerson(player, roleOf(player).id);
  // With the player as a special guest, `join` gives him the guest reward when he comes to the
  // house.
  const banquet = {
    level: row.id,
    endTime: clock.now + FRIEND_HOLDS,
    dishes: ids.map((id) => ({ id, count: 1 })),
    guests: me ? [me] : [],
    rewarded: new Set<number>(),
  };
  begin(player, friend.id, banquet);
  invite(player, friend, banquet);
}
/** `test/player?account=ann&banquet=1` lets a friend invite the player now. */
testSetters['banquet'] = friendInvites;

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  player.send(9151, { dish: [...larderOf(player).keys()].map((id) => dishOf(player, id)) });
  tellToday(player);
  const { list } = invitationsOf(player);
  if (list.length) player.send(9153, { invitations: list });
  else if (player.profile === 'late') clock.after(FRIEND_INVITES, () => friendInvites(player));
};

export const hears: ServerModule['hears'] = {
  newDay: tellToday,
  houseShown: join,
};

export const answers: ServerModule['answers'] = {
  c_9157(player, level, dishIds, guestIds) {
    const row = levels.get(level);
    const { id: hostId } = roleOf(player);
    const kinds = row?.foodKinds.split(',').map(Number) ?? [];
    // Repeated, unsuitable and missing dishes are dropped, and the exact count below then refuses
    // the request: 5, 5, 6 are two dishes, too few where three are needed.
    const chosen = [...new Set(dishIds)].filter((id) => kinds.includes(id) && countOf(player, id) > 0);
    const hasTable = houseOf(player).wears.some((id) => homes.get(id)?.type === TABLE);
    const isReady =
      hasTable && decorationOf(player) >= constantNumber(Const.decoration) && shownHouseOf(player) === hostId;
    // The host must be looking at his own house, and can hold only one banquet at a time.
    if (!row || !isReady || chosen.length !== row.condition || banquetsOf(player).has(hostId)) return;
    const today = todayOf(player);
    const price = chosen.map((key) => ({ key, value: 1 }));
    // The limit is checked first, so a player who has reached it loses no dishes.
    if (today.held >= constantNumber(Const.heldPerDay) || !spend(player, price)) return;
    today.held++;
    tellToday(player);

    const seats = houseLevels.find(({ id }) => id === houseLevelOf(player))?.guestNum ?? 0;
    // Ids that are no friends are ignored. If there are too many, the order of the friend list
    // decides who gets a seat, not that of the request.
    const guests = friendsOf(player)
      .filter(({ id }) => guestIds.includes(id))
      .slice(0, seats);
    const banquet = {
      level,
      endTime: clock.now + row.time * SECOND,
      dishes: chosen.map((id) => ({ id, count: 1 })),
      guests,
      rewarded: new Set<number>(),
    };
    begin(player, hostId, banquet);
    reward(player, firstDishOf(row).hostReward, row);
    const host = findPerson(player, hostId)!;
    // Guests whom nobody plays get no invitation; `c_9158` brings them to the house.
    for (const { id } of guests) {
      const guest = playerOf(player.world, id);
      if (guest) invite(guest, host, banquet);
    }
  },
  /** Robots come at once. */
  c_9158(player) {
    const { id } = roleOf(player);
    const banquet = banquetsOf(player).get(id);
    if (!banquet) return;
    welcome(
      player,
      banquet.guests.filter((guest) => !playerOf(player.world, guest.id)),
    );
    const host = findPerson(player, id)!;
    for (const guest of banquet.guests) {
      const played = playerOf(player.world, guest.id);
      if (played) invite(played, host, banquet);
    }
  },
};
