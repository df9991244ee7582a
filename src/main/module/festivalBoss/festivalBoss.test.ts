/*
 * Plays the boss activities through their real panels against the host's server code, and checks
 * labels, the model's state and the messages that went out. Before each test the hall of the
 * festival boss begins; a test about another hall begins that one itself. Where play would take
 * too long to reach a state, a test sends a made-up server message instead, through `tell` or
 * `game.player.send`. The last part of the ranking's tests also calls the functions that assign
 * places directly, with small tables of its own.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { FestivalBossRank } from '#protocol/festivalBoss';
import { beforeEach, expect, test, vi } from 'vitest';
import { beginHall } from '#host/server/activity/Run';
import { BOSS_COIN, BOSS_TICKET } from '#host/content/festivalBoss';
import { countOf, spend, stock } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { MINUTE } from '#host/world/clock';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { DAMAGE_DEALT } from '#battle/events';
import type { ActivityPanel } from '#activity/ActivityBasePanel';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import type { TreasureView } from '#battle/result/TreasureView';
import { RoleType } from '#scene/unit/RoleInfo';
import type {
  ActivityChristmasBossRwdView,
  ActivityFestivalBossRankRender,
  ActivityFestivalBossRankView,
  ActivityFestivalBossRwdView,
  ActivityFestivalBossShowView,
  ActivityFestivalTargetRender,
  ActivityFestivalAllHurtRender,
} from './bossPanels.ts';
import {
  ActivityChristmasBossTequanView,
  ActivityFestivalTequanView,
  ActivitySpringFestivalBossTequanView,
} from './cards.ts';
import { ActivityFestivalBossFightView } from './FestivalFightView.ts';
import { festivalBossModel } from './FestivalBossModel.ts';
import { ownPlaceIn, placeCount, assignPlaces } from './places.ts';
import { type ActivityFestivalLookRender, ActivityFestivalRankShowView } from './rankPopup.ts';
import type { ActivityFestivalBossShopView, ActivityFestivalShopRender } from './ShopPanel.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['festival'] });
useField();
// Vitest takes a function that a hook returns for its cleanup, so `void` drops whatever beginHall
// returns.
beforeEach(() => void beginHall(game.player.world, Module.festivalBoss));

const OWN = 70_101;
const CHRISTMAS = 79_901;
/**
 * The values are the sort ids of the tabs in the hall of the festival boss. The other two halls
 * have only the first three.
 */
const Tab = { challenge: 0, rewards: 1, ranks: 2, shop: 3 } as const;

/**
 * Jumps to a tab as a link in the game would, and returns the panel that the hall then shows. The
 * type P is only the caller's word for it, as the cast checks nothing.
 */
function open<P = ActivityPanel>(tab: number, hall: number = Module.festivalBoss): P {
  ActivityUtils.linkActivity(hall, 'FestivalBoss', undefined, tab);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
const infoOf = (id = OWN) => festivalBossModel.getFestivalBossInfoByActId(id)!;
const rowsOf = <R>(list: { itemCount: number; rowAt(i: number): unknown }): R[] =>
  Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i) as R);
/**
 * The content travels as JSON text inside the message, so it is turned into a string here.
 */
const tell = (id: number, content: object) =>
  game.player.send(5802, { promotions: [{ id, content: JSON.stringify(content) }] });
const entry = (name: string, rankValue: number, playerId = 7): FestivalBossRank => ({
  playerId,
  name,
  rankValue,
  head: 1,
  headFrame: 0,
  sex: 1,
  rankFirstPlayerInfo: null,
});

test('each hall has a tab for each table of its boss, once', () => {
  for (const hall of [Module.christmasBoss, Module.springFestivalBoss]) {
    beginHall(game.player.world, hall);
    const tabs = activityModel.getShowList(hall);
    expect(tabs.map(({ sortId }) => sortId)).toEqual([0, 1, 2]);
    // A second call has to return the same tab object, not a new one that looks alike.
    expect(activityModel.getShowList(hall)[0]).toBe(tabs[0]);
  }
  beginHall(game.player.world, Module.festivalBoss);
  expect(activityModel.getShowList(Module.festivalBoss)).toHaveLength(4);
  const others = activityModel.getShowList(Module.activities);
  // A list that has nothing to do with the bosses has to come back as the very same array.
  expect(festivalBossModel.getShowList(others)).toBe(others);
});

test('the tab of the ranking has no dot, whatever else has one', () => {
  // Every key counts as red here, so the one `false`, at the position of the ranking, can't come
  // from a key that happens to be off.
  vi.spyOn(redMgr, 'getKeyState').mockReturnValue(true);
  const tabs = activityModel.getShowList(Module.festivalBoss);
  expect(tabs.map((tab) => activityModel.isTabRed(tab))).toEqual([true, true, false, true]);
});

// ---- challenges ----

test('a fight takes a ticket and a challenge, hurts the boss, and its result leads back to the hall', async () => {
  enterPlay(game.player, Play.city);
  const panel = open<ActivityFestivalBossShowView>(Tab.challenge);
  // These values are taken out before the tap, because infoOf reads the current state and the
  // fight changes it.
  const { boss, count, serverHurt } = infoOf();
  const tickets = countOf(game.player, BOSS_TICKET);
  const { index } = boss!;
  game.tap(panel.btnGo);
  expect(userModel.playsType).toBe(Play.festivalBoss);
  const screen = await fightResult(game);
  // The message names the activity and the boss's index from before the fight.
  expect(game.fieldsOf('c_5763')).toEqual([[OWN, index]]);
  const page = screen.grpContent.children[0] as TreasureView;
  expect(page.lblTreasureBayDes.text).toMatch(/^本次挑战造成伤害：[\d.]+万$/);
  expect(infoOf().serverHurt).toBeGreaterThan(serverHurt!);
  expect([infoOf().count, countOf(game.player, BOSS_TICKET)]).toEqual([count! - 1, tickets - 1]);
  screen.close();
  await game.settle();
  // Leaving the fight takes both pending promises and frames of the game, so the test lets each of
  // them run before it looks at the hall.
  game.frames(3000);
  await game.settle();
  expect(userModel.playsType).not.toBe(Play.festivalBoss);
  expect((BackplaneView.ins().moduelView as Hall).shown?.moduleId).toBe(Module.festivalBoss);
});

test('a connection that is lost during the fight costs no spoils', async () => {
  enterPlay(game.player, Play.city);
  const panel = open<ActivityFestivalBossShowView>(Tab.challenge);
  const coins = countOf(game.player, BOSS_COIN);
  game.tap(panel.btnGo);
  // The host sends the player's state anew in the middle of the fight. The result page has to come
  // up all the same, with its 15 coins, although the player is no longer in the play of the boss.
  game.player.sendState();
  const page = (await fightResult(game)).grpContent.children[0] as TreasureView;
  expect(page.lblTreasureBayDes.text).toMatch(/^本次挑战造成伤害/);
  expect([userModel.playsType === Play.festivalBoss, countOf(game.player, BOSS_COIN)]).toEqual([
    false,
    coins + 15,
  ]);
});

test('sweeping needs no fight; a challenge comes back after its time, and without one nothing is sent', async () => {
  const panel = open<ActivityFestivalBossShowView>(Tab.challenge);
  // Five sweeps use up all five challenges. Each result is closed before the next tap.
  for (let i = 0; i < 5; i++) {
    game.tap(panel.btnGo0);
    (await fightResult(game)).close();
    await game.settle();
  }
  expect(game.fieldsOf('c_1053')).toEqual([]);
  // The time that runs during the test may take some seconds off the half hour, so the pattern
  // accepts 30 minutes sharp or anything from 29 minutes on.
  expect([panel.txtCount.text, panel.txtRcoverTime.text]).toEqual([
    '挑战次数：0/5',
    expect.stringMatching(/^(29分\d+秒|30分0秒)后恢复1次$/),
  ]);
  // With no challenge left, neither the sweep nor the fight may send its message: the count stays
  // at the five sweeps from above.
  game.tap(panel.btnGo0);
  game.tap(panel.btnGo);
  expect([game.toasts.at(-1), game.fieldsOf('c_5762').length, game.fieldsOf('c_5761').length]).toEqual([
    '挑战次数不足',
    5,
    0,
  ]);
  // One challenge comes back every 30 minutes, so 31 minutes bring exactly one.
  game.skip(31 * MINUTE);
  expect(panel.txtCount.text).toBe('挑战次数：1/5');
  // Now there is a challenge but no ticket, and the sweep has to be held back for that reason
  // alone. The count of messages is still five.
  spend(game.player, `${BOSS_TICKET}:${countOf(game.player, BOSS_TICKET)}`);
  game.tap(panel.btnGo0);
  expect([panel.txtCost.text, game.fieldsOf('c_5762').length]).toEqual(['0/1', 5]);
});

// A full bar is 536 wide, so 25 of 100 gives 536 / 4 = 134. A maximum of 0 must give an empty bar
// in place of a division by zero, and more blood than the maximum must not make the bar longer
// than full.
test.each([
  [0, 100, 0],
  [50, 0, 0],
  [25, 100, 134],
  [100, 100, 536],
  [200, 100, 536],
])('a boss with %i of %i has a bar of %i', (blood, maxBlood, width) => {
  const panel = open<ActivityFestivalBossShowView>(Tab.challenge);
  // The privilege card is owned here, which adds the `+3` to the five challenges and shows
  // txtDouble.
  tell(OWN, { boss: { bossId: 39_010, index: 3, blood, maxBlood }, count: 2, isOpenCard: 1 });
  expect([panel.progressBar.width, panel.txtCount.text, panel.txtDouble.visible]).toEqual([
    width,
    '挑战次数：2/5+3',
    true,
  ]);
});

test('other players see at once what a fight has taken off the boss', () => {
  const { player, got } = guest('Bob', 100);
  // Bob doesn't go through entering the game in this test, so he is marked as having entered by
  // hand.
  player.hasEntered = true;
  netSender.c_5762(OWN);
  // What Bob has received is compared with the state of the player who swept: both must have the
  // same total of damage.
  const [state] = got(5802).flatMap(({ promotions }) => promotions ?? []);
  expect(JSON.parse(state!.content)).toMatchObject({ serverHurt: infoOf().serverHurt });
});

test('the ranking beside the boss is his own, and unfolds', () => {
  const panel = open<ActivityFestivalBossShowView>(Tab.challenge);
  const index = infoOf().boss!.index;
  const answer = { activityId: OWN, index, ownHurt: 4, ownRank: 0 };
  const send = (more: object, count: number) => {
    const rankInfo = Array.from({ length: count }, (_, i) => entry(`A${i}`, 90 - i));
    game.player.send(5755, { ...answer, rankInfo, ...more });
  };
  send({}, 12);
  // Neither the answer for the next boss nor the one for another activity may replace the twelve
  // entries from before, or the list would have one row.
  send({ index: index + 1 }, 1);
  send({ activityId: CHRISTMAS }, 1);
  expect([panel.hurtList.itemCount, panel.rankGrp.height, panel.txtMyHurt.text]).toEqual([3, 170, '4']);
  // Folded, the list has three rows. Unfolded, it has ten, although twelve entries have arrived.
  game.tap(panel.imgArrow);
  expect([panel.hurtList.itemCount, panel.rankGrp.height]).toEqual([10, 352]);
  game.tap(panel.btnRank);
  send({}, 60);
  // The popup already has 60 rows, so it takes this shorter answer as meant for the panel behind
  // it and keeps its own.
  send({}, 10);
  expect(ui.getViewByName(ActivityFestivalRankShowView)!.lstRank.itemCount).toBe(60);
});

test('over the fight each sum has only its own hits', () => {
  const view = ui.show(ActivityFestivalBossFightView);
  // Damage counts by its size whatever its sign, so the player's hero has 10 + 5 = 15. The goddess
  // has a sum of her own, 4, and the hits of the pet and of the boss belong to neither.
  const hits: [number, number, number][] = [
    [userModel.playerid, RoleType.hero, 10],
    [5, RoleType.goddess, 4],
    [6, RoleType.pet, 100],
    [8, RoleType.boss, 100],
    [userModel.playerid, RoleType.hero, -5],
  ];
  for (const [onlyId, roleType, damage] of hits)
    observer.post(DAMAGE_DEALT, { roleType, basicInfo: { onlyId } }, null, 1, damage);
  expect([view.lblMyHurt.text, view.lblGodHurt.text]).toEqual(['15', '4']);
});

// ---- rewards ----

test('a reached target is claimed once, and shows what it gave', () => {
  const panel = open<ActivityFestivalBossRwdView>(Tab.rewards);
  // The rows are a target that is already claimed, one that can be claimed, one that isn't looked
  // at, and one out of reach.
  const [claimed, ready, , far] = rowsOf<ActivityFestivalTargetRender>(panel.lst);
  expect([claimed!.imgHas.visible, far!.btnGo.enabled, far!.btnGo.label]).toEqual([true, false, '未达标']);
  const coins = countOf(game.player, BOSS_COIN);
  game.tap(ready!.btnGo);
  expect(countOf(game.player, BOSS_COIN) - coins).toBe(30);
  expect(ui.getViewByName(AlertRwdGetView)!.stage).toBeTruthy();
  ui.closeAllPopup();
  // The rows are fetched again, because the claim may have changed which object shows the second
  // target.
  expect(rowsOf<ActivityFestivalTargetRender>(panel.lst)[1]!.imgHas.visible).toBe(true);
  // The button of the target out of reach is disabled, so the one claim from above remains the
  // only message.
  game.tap(far!.btnGo);
  expect(game.fieldsOf('c_5805')).toHaveLength(1);
});

test('in the other halls a target only looks off, and claims in its own activity', () => {
  beginHall(game.player.world, Module.christmasBoss);
  const panel = open<ActivityChristmasBossRwdView>(Tab.rewards, Module.christmasBoss);
  // The activity that changed last isn't the one in this panel.
  tell(OWN, {});
  const far = rowsOf<ActivityFestivalTargetRender>(panel.lst)[3]!;
  expect([far.btnGo.label, far.btnGo.showEffect]).toEqual(['未达标', false]);
  // In this hall the button looks off but still sends its claim. The claim must carry the id of
  // the panel's own activity, not of the one that changed last.
  game.tap(far.btnGo);
  expect(game.fieldsOf('c_5805')).toEqual([[CHRISTMAS, far.data.cfg.id, 0, 0]]);
});

test('fallen bosses show who has hurt them most, the present one the way to him', () => {
  const panel = open<ActivityFestivalBossRwdView>(Tab.rewards);
  // Switches the panel from the targets to the list of the bosses.
  panel.tabBtn.selectIndex = 1;
  const [activityId, index] = [OWN, 4];
  // The fourth boss is the present one, so the first three have fallen and the last two are still
  // to come.
  tell(OWN, { boss: { bossId: 39_010, index, blood: 5, maxBlood: 9 } });
  // Another boss has fallen, so the panel requests the top players again.
  expect(game.fieldsOf('c_5759')).toEqual([
    [OWN, 1, 100],
    [OWN, 1, 100],
  ]);
  // The players arrive out of order, but each has to land in the row of the boss that his `index`
  // names.
  const tops = [3, 1, 2].map((nth) => ({
    index: nth,
    name: `B${nth}`,
    head: 1,
    headFrame: 0,
    rankValue: 10,
  }));
  game.player.send(5760, { activityId: CHRISTMAS, tops: [] });
  game.player.send(5760, { activityId, tops });
  const rows = rowsOf<ActivityFestivalAllHurtRender>(panel.lst);
  // A row shows a name only if its player group is visible; otherwise the first value is `false`.
  const seen = rows.map((row) => [
    row.grpInfo.visible && row.lblName.text,
    row.btnGo.visible,
    row.imgNo.source,
  ]);
  expect(seen).toEqual([
    ['B1', false, null],
    ['B2', false, null],
    ['B3', false, null],
    [false, true, 'xrqf_txt_tzjxz_png'],
    [false, false, 'xrqf_txt_tzwks_png'],
    [false, false, 'xrqf_txt_tzwks_png'],
  ]);
  // The second row belongs to boss 2, so its link asks for the ranking of that boss, from place 1
  // to 50.
  game.tap(rows[1]!.txtLook);
  expect(game.fieldsOf('c_5754').at(-1)).toEqual([OWN, 2, 1, 50]);
  ui.closeAllPopup();
  game.tap(rows[3]!.btnGo);
  expect((BackplaneView.ins().moduelView as Hall).shown?.sortId).toBe(Tab.challenge);
});

// ---- the ranking ----

const bands = [
  ['1,1', 1000],
  ['2,3', 500],
  ['4,10', 0],
].map(([score, limit], i) => ({
  id: i + 1,
  score: String(score),
  limit: Number(limit),
  desc: '',
  rankReward: '',
}));

// A has 800, which misses the 1000 for place 1, so that place stays empty and he gets place 2. B
// follows on 3. C has more than 500 too, but that range is full, so he drops to 4, and D comes
// next on 5.
test('everybody gets the best place whose damage he has done', () => {
  const ranks = [entry('A', 800), entry('B', 700), entry('C', 600), entry('D', 100, userModel.playerid)];
  const places = assignPlaces(bands, ranks);
  expect(places.flatMap(({ rankLvl, data }) => (data ? `${rankLvl}${data.name}` : []))).toEqual([
    '2A',
    '3B',
    '4C',
    '5D',
  ]);
  // Without a ranking the player has no place, which is 0. The count of places goes by the ids of
  // the rows, so a reversed table still ends at 10.
  expect([
    ownPlaceIn(places),
    ownPlaceIn(assignPlaces(bands, null)),
    placeCount([...bands].reverse()),
  ]).toEqual([5, 0, 10]);
});

test('the ranking has its first place on top; a range leads to its places', () => {
  const panel = open<ActivityFestivalBossRankView>(Tab.ranks);
  expect(game.fieldsOf('c_5754')).toEqual([[OWN, 0, 1, 50]]);
  const rankInfo = [entry('<b>甲', 9e7), entry('乙', 3e7), entry('丙', 3e6, userModel.playerid)];
  const answer = { activityId: OWN, index: 0, ownHurt: 3e6, ownRank: 3, rankInfo };
  // The server's own rank is 3, but the label has to show 11: the place depends on the damage
  // limits, and 3 million falls short of those for the places from 4 to 10. The name with `<b>`
  // must appear as plain text.
  game.player.send(5755, answer);
  const [second, third, shared, eleventh] = rowsOf<ActivityFestivalBossRankRender>(panel.listRank);
  expect([panel.lblFirstName.text, panel.lblMyHurt.text, panel.lblMyRank.text]).toEqual([
    '<b>甲',
    '300万',
    '11',
  ]);
  expect([second!.grpInfo.visible, third!.lblName.text, shared!.fntRank1.text]).toEqual([
    false,
    '乙',
    '4-10',
  ]);
  // Only ranges without a player are called vacant.
  expect([shared!.lblNo.visible, eleventh!.lblNo.visible]).toEqual([true, false]);

  game.tap(shared!.lblLook);
  const popup = ui.getViewByName(ActivityFestivalRankShowView)!;
  // The popup starts empty and is filled by this answer. The next two, for another activity and
  // for a single boss, must not empty it again.
  game.player.send(5755, answer);
  game.player.send(5755, { ...answer, activityId: CHRISTMAS, rankInfo: [] });
  game.player.send(5755, { ...answer, index: 2, rankInfo: [] });
  const rows = rowsOf<ActivityFestivalLookRender>(popup.lstRank);
  // The list ends at place 10, the last one of the range that was tapped, while the label still
  // gives the player's real place, 11.
  expect([rows.length, rows[0]!.txtName.text, rows[1]!.txtName.text, popup.lblRank.text]).toEqual([
    10,
    '<b>甲',
    '虚位以待',
    '11',
  ]);
});

// ---- shop and card ----

test('the card is the boss’s own: it brings challenges and a discount once the server says so', async () => {
  stock(game.player, `${BOSS_COIN}:1000`);
  const panel = open<ActivityFestivalBossShopView>(Tab.shop);
  // The row is looked up at each use, so that every check sees the list as it is after the last
  // change.
  const good = () => rowsOf<ActivityFestivalShopRender>(panel.list)[0]!;
  expect([good().lblPrice1.text, good().disGrp.visible]).toEqual(['99', false]);
  const { count } = infoOf();
  const card = ui.popup(ActivityFestivalTequanView, { params: [OWN] });
  game.tap(card.btnGo);
  // The tap only starts the payment. Until it is reported, the card must not look owned.
  expect(card.imgHas.visible).toBe(false);
  await game.pay();
  expect([card.imgHas.visible, card.btnGo.visible, infoOf().count]).toEqual([true, false, count! + 3]);
  ui.closeAllPopup();
  expect([good().lblPrice2.text, good().disGrp.visible]).toEqual(['79', true]);

  const coins = countOf(game.player, BOSS_COIN);
  // The limit is three, so of four taps only three are charged, at the lower price of 79. The
  // fourth still sends a request, which changes nothing.
  for (let i = 0; i < 4; i++) game.tap(good().btnBuy);
  expect(coins - countOf(game.player, BOSS_COIN)).toBe(3 * 79);
  expect([good().lblTimes.text, good().btnBuy.showEffect, game.fieldsOf('c_5766').length]).toEqual([
    '限购：(0/3)',
    false,
    4,
  ]);
});

test('a purchase names the new total; without a good it changes nothing', () => {
  const buy = (goodId: number, count: number) =>
    game.player.send(5767, { activityId: 4711, good: { goodId, count } });
  buy(1, 4);
  buy(1, 5);
  buy(2, 1);
  game.player.send(5767, { activityId: 4711, good: null });
  // The message has the total for a good, not an increase: 4 and then 5 make 5, not 9.
  expect(infoOf(4711).shopInfo).toMatchObject([
    { goodId: 1, count: 5 },
    { goodId: 2, count: 1 },
  ]);
});

test('the shop has a dot while a good can be bought, with the card at its lower price', () => {
  const isRed = (coins: number, content: object) => {
    // All coins are taken away first, so that the player then has exactly the number under test.
    spend(game.player, `${BOSS_COIN}:${countOf(game.player, BOSS_COIN)}`);
    if (coins) stock(game.player, `${BOSS_COIN}:${coins}`);
    tell(OWN, content);
    game.frames(300);
    return redMgr.getKeyState(357);
  };
  // The price text ends with the amount, so this finds the good that costs 10 coins.
  const cheapest = festivalBossModel
    .getCfgList('festivalBossShop', OWN)
    .find(({ price }) => price.endsWith(':10'))!;
  const soldOut = [{ goodId: cheapest.id, count: cheapest.limitBuy }];
  // Without the card 9 coins are too few and 10 are enough, while with it 8 will do. Once this
  // good is sold out, 10 coins buy nothing.
  expect([
    isRed(9, {}),
    isRed(10, {}),
    isRed(8, { isOpenCard: 1 }),
    isRed(10, { shopInfo: soldOut }),
  ]).toEqual([false, true, true, false]);
});

test('the cards of the festivals show a picture by the number of their lines', () => {
  const cards = [
    ui.popup(ActivityChristmasBossTequanView, { params: [CHRISTMAS] }),
    ui.popup(ActivitySpringFestivalBossTequanView, { params: [CHRISTMAS] }),
  ];
  // The text on the label is split at real line breaks, so the count of three also shows that both
  // messages were cut at their own line ends.
  const seen = cards.map(({ imgValue, txtDsc }) => [imgValue.source, txtDsc.text.split('\n').length]);
  expect(seen).toEqual([
    ['xrtz_txt_3_png', 3],
    ['xrtz_txt_3_png', 3],
  ]);
});
