/*
 * Lets players place and buy furniture, exchange pieces with a partner, and raise a housekeeper
 * with snacks. A request waits in the list of the one who is asked; when he gives the piece or
 * refuses, it leaves that list through dropRequest. Gifts and refusals go into the house log with
 * note, and sendLog then brings the log to the client, so it has to come last. If the partner
 * isn't a played player, clock jobs act for him, and they check the partner again when they run,
 * since he may have changed in the meantime.
 */
import { Module } from '#core/jumps/modules';
import { GiftRecord } from '#module/house/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { amountOf } from '../world/formulas.ts';
import { playerOf } from '../world/people.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, countOf, namedRewards, spend } from './bag.ts';
import { furnish, houseLevelOf, houseOf, decorationOf, piecesOf, placeInHouse } from './house.ts';
import { roleOf } from './login.ts';
import { sendAttributes } from './player.ts';

const rows = rowsById('marriageHome');
const levels = rowsById('housekeeperLevel');
const FURNITURE = 1;
/** For a robot as partner: the time until he answers a request, asks for a piece, and gives one. */
const [ANSWERS_AFTER, ASKS_AFTER, GIVES_AFTER] = [6 * SECOND, 12 * SECOND, 30 * SECOND];

/**
 * Both flags are tested when the clock jobs run, not when they are planned. The house can be shown
 * several times a day and plan several jobs; the first that succeeds sets its flag, and the others
 * stop there.
 */
const todayOf = (player: Player) => player.daily('furniture', () => ({ wasAsked: false, wasGiven: false }));

function note(player: Player, type: number, furnitureId: number): void {
  houseOf(player).logs.push({ furnitureId, type, time: clock.now });
}
/** Sends the log, and the pieces that have just arrived. */
function sendLog(player: Player, furnitureIds: number[] = []): void {
  const { unread: notReadGiftRecord, logs: records } = houseOf(player);
  player.send(9119, { notReadGiftRecord, level: houseLevelOf(player), records, furnitureIds });
}
const sendRequests = (player: Player): void =>
  player.send(9117, { giftAskRequest: houseOf(player).requests });

/** The player receives a piece from his partner, unless he has it already. */
function receive(player: Player, id: number): void {
  if (!furnish(player, id)) return;
  note(player, GiftRecord.received, id);
  houseOf(player).unread++;
  sendLog(player, [id]);
}

/**
 * The filter makes a new array, so a `requests` taken from the house before this call is out of
 * date after it.
 */
function dropRequest(player: Player, furnitureId: number): void {
  const house = houseOf(player);
  house.requests = house.requests.filter((request) => request.furnitureId !== furnitureId);
  sendRequests(player);
}

// A piece that can't be furnished, such as one the player owns already, turns into the row's
// `returnGive`. An unknown id gives nothing.
namedRewards['FURNITURE'] = (player, id) => {
  if (furnish(player, id)) sendLog(player, [id]);
  else award(player, rows.get(id)?.returnGive ?? []);
};

/** A partner who is a robot asks for a piece once a day, and later gives one. */
function beginDay(player: Player): void {
  const { partner, id } = roleOf(player);
  if (!partner || playerOf(player.world, partner.id)) return;
  const today = todayOf(player);
  const isThere = (): boolean => roleOf(player).partner === partner && !!houseOf(player).items.length;
  // Finds the first row in table order that is furniture, has a cost and isn't owned. The player's
  // id shifts the start, so that players get different pieces: for id 10, the limit is 2 + 10 % 7
  // = 5, so piece 205 is passed over and 206 fits.
  const pieceBut = (owned: readonly number[]): number | undefined =>
    [...rows.values()].find(
      (row) =>
        row.style === FURNITURE && row.cost.length && row.id % 100 > 2 + (id % 7) && !owned.includes(row.id),
    )?.id;
  clock.after(ASKS_AFTER, () => {
    const furnitureId = pieceBut(piecesOf(player, partner.id));
    if (today.wasAsked || !furnitureId || !isThere()) return;
    today.wasAsked = true;
    houseOf(player).requests.push({ playerId: partner.id, furnitureId });
    sendRequests(player);
  });
  clock.after(GIVES_AFTER, () => {
    const piece = pieceBut(houseOf(player).items.map((item) => item.id));
    if (today.wasGiven || !piece || !isThere()) return;
    today.wasGiven = true;
    receive(player, piece);
  });
}

export const hears: ServerModule['hears'] = {
  houseShown(player, ownerId) {
    if (ownerId === roleOf(player).id) beginDay(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_9112: (player, id, rests) => placeInHouse(player, id, !rests),

  c_9114(player, price, id) {
    const row = rows.get(id);
    const cost = (price ? row?.cost1 : row?.cost) ?? [];
    // Rows of another style are sold too if they have `showRes1`. An unknown id has no row and
    // ends at the next check.
    const isForSale = row?.style === FURNITURE || !!row?.showRes1;
    if (!isForSale || !cost.length || houseOf(player).items.some((item) => item.id === id)) return;
    if (!spend(player, cost.slice(0, 1))) return;
    furnish(player, id);
    // The reply takes the last item of the house, so it relies on furnish adding the new piece at
    // the end.
    player.send(9115, { furniture: houseOf(player).items.at(-1)!, level: houseLevelOf(player) });
    countTask(player, Module.house);
  },

  c_9116(player, partnerId, furnitureId) {
    const { partner, id: playerId } = roleOf(player);
    if (partner?.id !== partnerId || !rows.get(furnitureId)?.cost.length) return;
    player.send(9187, { furnitureId });
    const played = playerOf(player.world, partnerId);
    if (played) {
      const { requests } = houseOf(played);
      if (!requests.some((request) => request.furnitureId === furnitureId))
        requests.push({ playerId, furnitureId });
      return sendRequests(played);
    }
    // The robot's answer depends on the piece alone: 7 % 3 is 1, so piece 7 arrives, while 9 % 3
    // is 0, so piece 9 is refused and only leaves a log entry.
    clock.after(ANSWERS_AFTER, () => {
      if (roleOf(player).partner !== partner) return;
      // The robot refuses every third request.
      if (furnitureId % 3) return receive(player, furnitureId);
      note(player, GiftRecord.wasRefused, furnitureId);
      houseOf(player).unread++;
      sendLog(player);
    });
  },

  c_9118(player, partnerId, furnitureId) {
    const row = rows.get(furnitureId);
    const { partner } = roleOf(player);
    if (!row?.cost.length || partner?.id !== partnerId) return;
    // Has to come before the payment, or the player would pay for a piece that his partner can't
    // receive again.
    if (piecesOf(player, partnerId).includes(furnitureId)) {
      // The partner has got the piece in the meantime: the request ends, and nothing is paid.
      dropRequest(player, furnitureId);
      return sendLog(player);
    }
    if (!spend(player, row.cost)) return;
    award(player, row.returnGive ?? []);
    const played = playerOf(player.world, partnerId);
    // A played partner gets the piece in his own house. For a robot, it is kept in the giver's
    // `given` list.
    if (played) receive(played, furnitureId);
    else houseOf(player).given.push(furnitureId);
    note(player, GiftRecord.given, furnitureId);
    player.tell('houseChanged');
    dropRequest(player, furnitureId);
    player.send(9125, { furnitureIds: piecesOf(player, partnerId) });
    sendLog(player);
  },

  c_9120(player, partnerId, furnitureId) {
    // Looked up before dropRequest, because afterwards the request is gone. Without an open
    // request, neither side gets a log entry.
    const isOpen = houseOf(player).requests.some((request) => request.furnitureId === furnitureId);
    if (isOpen) note(player, GiftRecord.refused, furnitureId);
    dropRequest(player, furnitureId);
    const played = isOpen && playerOf(player.world, partnerId);
    if (!played) return;
    note(played, GiftRecord.wasRefused, furnitureId);
    houseOf(played).unread++;
    sendLog(played);
  },

  /** The client offers up to 98 snacks. The housekeeper only takes what the screen shows for his next level. */
  c_9160(player, keeperId, count) {
    const keeper = houseOf(player).items.find(({ id }) => id === keeperId);
    const row = keeper && levels.get(keeper.level);
    if (!keeper || !row) return;
    const { item, cost, needDecoration } = row;
    // The name is also the key under which amountOf gets the level, so it can't be renamed freely.
    const FURNITURE_LV = keeper.level;
    const missing = amountOf(`$${cost}`, { FURNITURE_LV }) - keeper.exp;
    // Never takes more than the level still needs. With a cost of 40 and 25 exp, 15 are missing:
    // an offer of 20 uses 15, and the level rises with exp back at 0; an offer of 10 leaves the
    // level and makes the exp 35.
    const used = Math.min(count, countOf(player, item), missing);
    const isAllowed = decorationOf(player) >= amountOf(`$${needDecoration}`, { FURNITURE_LV });
    if (isAllowed && spend(player, item, used)) {
      keeper.exp = used < missing ? keeper.exp + used : 0;
      keeper.level += Number(used === missing);
    }
    player.send(9161, { furniture: keeper });
    sendAttributes(player);
  },
};
