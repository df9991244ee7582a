/*
 * Checks the rules of the house model against a simulated game: trips between houses, the order of
 * the shop, red dots, gift tips, privileges and the hero's power. Tests either act through
 * `wedRoom` and compare the requests collected in `game.sent`, or push a server message with
 * `game.player.send` and read the state that follows. Where exact rows matter, `withTable`
 * replaces a table by a few small ones.
 */
import { beforeEach, expect, test } from 'vitest';
import { lanTxt, observer, StringUtil } from '#pub';
import { Module } from '#core/jumps/modules';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { ui } from '#core/views/UIMgr';
import type { GoodChatView } from '#module/friend/GoodChatView';
import { GoodFriendMainView } from '#module/friend/GoodFriendMainView';
import { FriendPage, gfModel } from '#module/friend/GoodFriendModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { powerSources } from '#module/role/roleAsks';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { GiftRecord, HouseRed, HouseStyle } from './tables.ts';
import { wedKfModel } from './WedKuFuRoomModel.ts';
import type { WayIn } from './HouseTravel.ts';
import { GIFT_TIP, wedRoom } from './WedRoomModel.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['friend'] });
/**
 * A function, so the id is read while a test runs and not when the module loads.
 */
const own = (): number => userModel.playerid;
let [near, other, far] = [0, 0, 0];

beforeEach(() => {
  // The profile must hold at least two friends with open houses on the player's server and one on
  // another. Without the latter the `!` fails here, but a lack of the former would only leave
  // `near` or `other` undefined.
  const open = gfModel.friendList.filter(({ isOpenHouse }) => isOpenHouse);
  [near, other] = open.filter(({ isCross }) => !isCross).map(({ id }) => id) as [number, number];
  far = open.find(({ isCross }) => isCross)!.id;
});

// In these lists `c_9154` tells which house is left. It carries the own id for "friends" and
// "fromRecords", the id of the house before for "next" and "details", and isn't sent at all for
// "direct". The comparison covers the order of the requests too.
test.each<[WayIn, (to: number, at: number) => unknown[]]>([
  [
    'direct',
    (to) => [
      ['c_9101', to],
      ['c_9108', to],
      ['c_9166', to],
    ],
  ],
  [
    'friends',
    (to) => [
      ['c_9108', to],
      ['c_9154', own()],
      ['c_9166', to],
    ],
  ],
  [
    'fromRecords',
    (to) => [
      ['c_9101', to],
      ['c_9108', to],
      ['c_9154', own()],
      ['c_9166', to],
    ],
  ],
  [
    'next',
    (to, at) => [
      ['c_9108', to],
      ['c_9154', at],
      ['c_9166', to],
    ],
  ],
  [
    'details',
    (to, at) => [
      ['c_9101', to],
      ['c_9166', to],
      ['c_9108', to],
      ['c_9154', at],
    ],
  ],
])('the way "%s" into a house asks for it in its own order', (way, requests) => {
  // The first trip puts the player into a house, so that there is one to leave; its requests are
  // then dropped to keep only those of the second trip.
  wedRoom.travel.visit(near);
  game.sent.length = 0;
  wedRoom.travel.visit(other, way);
  expect(game.sent).toEqual(requests(other, near));
  expect(wedRoom.visitInfo).toMatchObject({ playerId: other, isCross: false });
  expect([wedRoom.isVisitOther, wedRoom.isVisitFriend]).toEqual([
    true,
    way !== 'direct' && way !== 'fromRecords',
  ]);
});

test("the friends' screens close when the player visits a house, but not when his own is updated", () => {
  const { page } = ui.popup(GoodFriendMainView, { params: [FriendPage.chat] });
  const { input_chat } = page as GoodChatView;
  input_chat.text = 'half a line';
  game.player.sendState();
  // The typed text proves that the page was left alone, as a page that had been built anew would
  // have an empty input.
  expect([!!page!.stage, input_chat.text]).toEqual([true, 'half a line']);
  wedRoom.travel.visit(near, 'details');
  expect(page!.stage).toBeFalsy();
});

test('a log entry that leads to the own house does not leave it', () => {
  wedRoom.travel.visit(own(), 'fromRecords');
  expect(game.sent.filter(([id]) => id === 'c_9154')).toEqual([]);
});

test('a house on another server is known as one until the next house is shown, and announced once', () => {
  wedRoom.travel.visit(far, 'crossDetails');
  // The list of players starts empty for a house on another server.
  expect([wedKfModel.isKfRoomData, wedRoom.isVisitOther, wedRoom.visitInfo?.housePlayers]).toEqual([
    true,
    true,
    [],
  ]);
  wedRoom.travel.visit(near, 'next');
  expect(wedKfModel.isKfRoomData).toBe(false);
  // The second trip to the same far house must add no further notice: the toasts at the end name
  // it once.
  wedRoom.travel.visit(far, 'crossDetails');
  wedRoom.travel.goHome();
  expect([wedKfModel.isKfRoomData, wedRoom.isVisitOther, wedRoom.travel.visitPlayerId]).toEqual([
    false,
    false,
    0,
  ]);
  const named = (id: number): string => StringUtil.substitute(lanTxt.k_2451, gfModel.getFriend(id)!.name);
  expect(game.toasts).toEqual([named(far), named(near)]);
});

/**
 * A piece paid with one unit of item 1209. Tests copy it and change only the price or the id.
 */
const priced = { styleId: 9, style: 1, type: 1, cost: [{ key: 1209, value: 1 }], cost1: [] };
const item = (id: number) => ({ id, level: 0, exp: 0 });

test('a group lists owned, placed and missing pieces; the placement screen has new ones first', () => {
  const rows = [1, 2, 3, 4, 5].map((id) => ({ ...priced, id }));
  // Piece 6 has no price in either column and therefore must not appear in any of the lists below.
  withTable('marriageHome', [...rows, { ...priced, id: 6, cost: [] }]);
  // Announces piece 4 as new. The next two lines then make 2 the placed piece and 1, 2 and 4 the
  // owned ones, which leaves 3 and 5 to buy.
  game.player.send(9119, { notReadGiftRecord: 0, level: 1, records: null, furnitureIds: [4] });
  wedRoom.wearFurnitIds = [2];
  wedRoom.setFurnitIds([1, 2, 4].map(item));
  const ids = (...order: [(number | boolean)?, boolean?]) =>
    wedRoom.getShopVoByIdx(9, HouseStyle.furniture, ...order).map(({ id }) => id);
  // By default come the owned pieces 1 and 4, then the placed 2, then 3 and 5. With 1 as the first
  // argument the pieces to buy lead. With `true` as the second, the new piece 4 leads, followed by
  // the placed 2 and the owned 1.
  expect([ids(), ids(1), ids(0, true)]).toEqual([
    [1, 4, 2, 3, 5],
    [3, 5, 1, 4, 2],
    [4, 2, 1, 3, 5],
  ]);
});

test('the red dot of the shop is only for pieces that are paid with the money of the house', () => {
  game.unlock(91);
  const diamonds = [{ key: 1, value: 1 }];
  // Pieces 1 and 2 involve item 1 in `cost` or `cost1`, so neither may light the dot. Only piece 3
  // is paid purely with item 1209.
  const rows = [
    { ...priced, id: 1, cost: diamonds },
    { ...priced, id: 2, cost1: diamonds },
    { ...priced, id: 3 },
  ];
  withTable('marriageHome', rows);
  wedRoom.setFurnitIds([]);
  expect([
    wedRoom.checkShopRed(),
    wedRoom.checkShopRed(1),
    wedRoom.checkShopRed(2),
    wedRoom.checkShopRed(9),
  ]).toEqual([true, false, true, false]);
  // Owning piece 3 turns the dot off although 1 and 2 can still be bought, which shows that it
  // alone had lit it.
  wedRoom.setFurnitIds([item(3)]);
  expect(wedRoom.checkShopRed()).toBe(false);
});

test('a housekeeper who is given again keeps his level', () => {
  const { level } = wedRoom.getFurnInfo(1001)!;
  // Sends the known housekeeper 1001 together with the new piece 505: the first must keep his
  // level, the second starts at 0.
  game.player.send(9119, { notReadGiftRecord: 0, level: 1, records: null, furnitureIds: [1001, 505] });
  expect([wedRoom.getFurnInfo(1001)?.level, wedRoom.getFurnInfo(505)?.level]).toEqual([level, 0]);
  // Without this, a housekeeper at level 0 would pass the test even if his level had been reset.
  expect(level).toBeGreaterThan(0);
});

test('the main screen has a tip for a gift until its log is read, and none for a refusal', () => {
  const tips: string[] = [];
  // Other tips use the same events, so only those of the gift kind are noted.
  const note = (change: string) => (kind: number, record?: { type: number }) =>
    kind === GIFT_TIP && record?.type === GIFT_TIP && tips.push(change);
  // The array serves as the listener's owner too, which lets `rmvByTar(tips)` remove both
  // listeners at once.
  observer.on(LITTLE_TIP_ADD, note('shown'), tips);
  observer.on(LITTLE_TIP_REMOVE, note('gone'), tips);
  const tell = (notReadGiftRecord: number, ...types: number[]): void =>
    game.player.send(9119, {
      notReadGiftRecord,
      level: 1,
      records: types.map((type, time) => ({ furnitureId: 101, type, time })),
      furnitureIds: [],
    });
  const { received, wasRefused, given } = GiftRecord;
  // With one unread entry only the latest record counts, and that is a refusal, so no tip is
  // shown. With two unread, the gift at the end brings the tip, and with none unread it goes
  // again.
  tell(1, received, wasRefused);
  tell(2, received, wasRefused, given);
  tell(0, received, wasRefused, given);
  observer.rmvByTar(tips);
  expect(tips).toEqual(['gone', 'shown', 'gone']);
});

test('placing a new piece from its popup removes the red dot', () => {
  game.player.send(9115, { furniture: item(405), level: 1 });
  game.frames(300);
  expect(redMgr.getKeyState(HouseRed.newPieces)).toBe(true);
  // Placing the piece is reported as the whole list of placed ids, so the earlier ones have to be
  // sent along.
  game.player.send(9113, { wearIds: [...wedRoom.wearFurnitIds, 405] });
  game.frames(300);
  expect([redMgr.getKeyState(HouseRed.newPieces), wedRoom.tabStatus[4]]).toEqual([false, false]);
});

test('the panel of a gift notice opens once the player is in the house', () => {
  wedRoom.showGiftPal(13);
  expect([wedRoom.mainClickGo, wedRoom.mainType, wedRoom.visitInfo?.playerId]).toEqual([true, 13, own()]);
});

test('a level gives its privileges by their numbers, and none for nothing', () => {
  // Level 1 has values for the first and third privilege only. Level 2 has zeros throughout, and
  // level 3 has no row.
  withTable('marriageHomeLevel', [
    { id: 1, rewardNumber: 2, itemNumber: 0, taskTime: 90 },
    { id: 2, rewardNumber: 0, itemNumber: 0, taskTime: 0 },
  ]);
  const lines = (level: number) => marriageTeQuanModel.getSingleArr(level).map(({ idx, num }) => [idx, num]);
  // The numbers keep their gap: a privilege without a value is left out, and the third isn't moved
  // up to 2. A `taskTime` of 90 is listed as 2.
  expect([lines(1), lines(2), lines(3)]).toEqual([
    [
      [1, 2],
      [3, 2],
    ],
    [],
    [],
  ]);
});

test("a reached level of the house adds to the hero's power once it is applied", () => {
  const power = (): number => powerSources.get(Module.house)!();
  game.player.send(9182, { wrapLevel: 1 });
  const before = power();
  // Raises the reached level alone. The power reads the applied one, so it must stay the same
  // until message 9182 brings `wrapLevel` 2.
  wedRoom.level = 2;
  expect(power()).toBe(before);
  game.player.send(9182, { wrapLevel: 2 });
  expect(power()).toBeGreaterThan(before);
});
