/*
 * Drives the whole main screen against a host in the same process, mostly through taps, events and
 * messages, and checks what is visible, what was sent and which views are open. Every test gets a
 * newly added MainView, and the cleanup goes back to the stage before closing it, because the
 * play, the event bus and the registries outlive a test. Time passes only through `game.frames`
 * and `game.skip`, so the waits are chosen to fall just before or after a change. What other
 * features would supply is replaced by spies on `mainAsks` or by entries in their registries.
 */
import { Play } from '#core/play/playTypes';
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '#battle/anger/AngryBarView';
import '#module/goddess/goddessHooks';
import { useGame } from '#test/game';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { quickOffers } from '#core/items/QuickOffers';
import { redMgr } from '#core/red/RedMgr';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { linkModel } from '#core/jumps/LinkModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { LAYER, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { setMyPlayer } from '#scene/world';
import { FALLEN } from '#scene/events';
import { MsgBoxView } from '#common/frame/MsgBoxView';
import { cityFights } from '#core/mainScreen/cityFights';
import { playRecords } from '#battle/play/playRecords';
import { HURT_DONE, HERO_HITS, HIT_BY_PLAYER } from '#battle/events';
import {
  CITY_FIGHT_CHANGED,
  CLOCK_TICK,
  CONDITIONS_CHANGED,
  MAP_READY,
  NEXT_DAY,
  QUEST_CHANGED,
} from '#core/events';
import { addColumnEntry } from '#core/mainScreen/columnEntries';
import { Component } from '#core/views/Component';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { svrTmModel } from '#core/time/SvrTmModel';
import { MINUTE } from '#host/world/clock';
import { CITY_RED } from './CityModel.ts';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from './events.ts';
import { MainCityView } from './MainCityView.ts';
import { MainLittleView } from './MainLittleView.ts';
import { TopRankTipView, type TopTips } from './TopRankTipView.ts';
import { leavePlay } from './exits.ts';
import { lcenterBtnModel } from './LittleCenterBtnModel.ts';
import { mainAsks } from '#core/mainScreen/asks';
import type { MainBannerItemView } from './MainBannerItemView.ts';
import { MainCenterLittleView } from './MainCenterLittleView.ts';
import { MainCityDieView } from './MainCityDieView.ts';
import { LINE_ARRIVED } from '#module/chat/events';
import { PLAY_BANNERS_CHANGED } from '#module/limitPlay/events';
import { MainView } from './MainView.ts';
import { RelationMainView } from './RelationMainView.ts';

const game = useGame(import.meta.dirname);
let view: MainView;

/**
 * Brings the client into a play as the server would: first the message with the play type, then
 * the event that the map is ready.
 */
const play = (battleType: number) => {
  game.player.send(1052, { portId: 0, battleType });
  // For shared scenes the server says when the map is there.
  observer.post(MAP_READY);
};
beforeEach(() => {
  view = ui.addTo(MainView, null, LAYER.main);
});
// Spies go first, so that closing the popups and returning to the stage already run with the real
// functions.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  ui.closeAllPopup();
  play(Play.stage);
  view.close();
});

const leftCity = vi.fn();
const bossIsThere = vi.fn(() => true);
// Registered once for the whole run, so tests that care about the answer set it themselves, and
// the calls of `leave` add up across tests.
cityFights.add('test', { enter: bossIsThere, leave: leftCity });

// The three values of `seen` stand for btnHome, btnBack and boxExp, in that order.
test.each([
  { type: Play.stage, unlocked: true, seen: [true, false, true] },
  { type: Play.stage, unlocked: false, seen: [false, false, false] },
  { type: Play.city, unlocked: true, seen: [false, true, true] },
  { type: Play.godMaze, unlocked: true, seen: [false, false, false] },
])(
  'ways into and out of the city and the idle experience in play $type, city unlocked: $unlocked',
  ({ type, unlocked, seen }) => {
    vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(unlocked);
    play(type);
    const { btnHome, btnBack, boxExp } = view.topView;
    expect([btnHome, btnBack, boxExp].map(({ visible }) => visible)).toEqual(seen);
  },
);

test('each play has its own parts of the screen', () => {
  vi.spyOn(mainAsks, 'quest').mockReturnValue({ getDes: () => '', getProgress: () => 0, getTotal: () => 1 });
  const { boxAct, taskView, boxNormal, btnState, btnClean, angryView, bottomView } = view;
  const seen = (type: number) => {
    play(type);
    // Half a second outlasts the slide of 300 ms. A part that slides out stays visible until its
    // tween has ended, so an earlier look would still find it.
    game.frames(500);
    return [boxAct, taskView, boxNormal, btnState, btnClean, angryView, bottomView.boxExit].map((part) =>
      part.visible ? 1 : 0,
    );
  };
  observer.post(QUEST_CHANGED);
  expect(seen(Play.stage)).toEqual([1, 1, 1, 0, 1, 1, 0]);
  expect(seen(Play.encounter)).toEqual([1, 1, 1, 0, 0, 1, 0]);
  expect(seen(Play.godMaze)).toEqual([0, 0, 0, 0, 0, 0, 1]);
  // Drops the calls from earlier changes of play, so that the next check speaks only of entering
  // the city.
  leftCity.mockClear();
  expect(seen(Play.city)).toEqual([0, 1, 0, 1, 0, 1, 0]);
  expect(leftCity).not.toHaveBeenCalled();
  // In the city the button brings back the parts that entering had hidden, without a change of
  // play.
  game.tap(view.btnState);
  game.frames(500);
  expect(boxAct.visible).toBe(true);
  play(Play.stage);
  expect(leftCity).toHaveBeenCalled();
});

test('the quest makes way for an offer to use an item, and returns when that is gone', () => {
  const { taskView } = view;
  // The distance from the lower edge is remembered here, because the quest has to return to
  // exactly this place.
  const rest = taskView.bottom;
  quickOffers.offer('QuickItemView', LAYER.tip, () => [{ itemId: 1101, lastUseTime: 0 }, 1], vi.fn());
  game.frames(1500);
  const [offer] = ui.tipLayer.children;
  // The lower edge of the quest may touch the upper edge of the offer but not go below it.
  expect(taskView.y + taskView.height).toBeLessThanOrEqual(offer!.y);
  game.frames(5000);
  expect(taskView.bottom).toBe(rest);
});

test('damage counts by the second, and anew in each play', () => {
  const { lblMap } = view.topView;
  // Damage is a negative number here. The flag tells the hero's own hits from those that count for
  // the other share.
  const hit = (isMain: boolean, damage: number) => observer.post(HURT_DONE, { isMain }, damage);
  expect(lblMap.text).toBe('秒伤 0');
  hit(true, -3000);
  hit(false, -7000);
  hit(true, 900);
  game.frames(5000);
  // 3000 and 7000 make 10000, which over five seconds gives 2000. The positive 900 is left out;
  // otherwise the sum would differ.
  expect(lblMap.text).toBe('秒伤 2000');
  game.tap(view.topView.boxChapter);
  // The shares come from the same total: 3000 of 10000 and 7000 of 10000.
  expect(ui.popups[0]).toMatchObject({ lblHurt: { text: '30%' }, lblGodHurt: { text: '70%' } });
  // This hit belongs to the old play and must not show up after the change.
  hit(true, -3000);
  play(Play.stageBoss);
  expect(lblMap.text).toBe('秒伤 0');
});

test('the strip has the last lines of what everybody hears, cut between two characters', () => {
  const { chatView } = view.bottomView;
  const lines = [5, 1, 7, 2].map((channel, chatId) => ({
    chatId,
    channel,
    chat: { senderName: 'Ann', msg: channel === 2 ? '长'.repeat(60) : '短' },
  }));
  vi.spyOn(mainAsks, 'chatLines').mockReturnValue(lines);
  observer.post(LINE_ARRIVED);
  const { lstChat } = chatView;
  // Of the channels 5, 1, 7 and 2 only the lines of 1 and 2 are taken, and they keep their order.
  expect(lstChat.dataProvider!.source).toEqual([lines[1], lines[3]]);
  const [short, long] = [lstChat.rowAt(0)!, lstChat.rowAt(1)!];
  expect([short.lbl_endTag.visible, long.lbl_endTag.visible]).toEqual([false, true]);
  const { width } = long.lbl_msg.mask as { width: number };
  // Each of these wide characters takes one font size, so a mask whose width is a multiple of it
  // never cuts through one.
  expect(width % long.lbl_msg.size).toBe(0);
  expect(long.lbl_endTag.x + long.lbl_endTag.width).toBeLessThanOrEqual(long.width);
});

test('leaving a play asks first, unless its feature knows better', async () => {
  playRecords.add(60, { exit: { atOnce: () => true } });
  const left = vi.fn();
  playRecords.add(61, { exit: { leave: left } });
  const leave = async (type: number, answer?: number) => {
    play(type);
    // Clears what the change of play has sent, so that the result holds only what leaving sends.
    game.sent.length = 0;
    const done = leavePlay();
    const box = ui.getViewByName(MsgBoxView);
    const asked = !!box?.stage;
    // The box must be answered before `done` is awaited, as leavePlay waits for it. As the cases
    // below show, 1 declines and 2 agrees.
    if (asked) box!.close(answer);
    await done;
    return [asked, game.sent];
  };
  expect(await leave(60)).toEqual([false, []]);
  expect(await leave(Play.personalBoss, 1)).toEqual([true, []]);
  expect(await leave(Play.personalBoss, 2)).toEqual([true, [['c_1053']]]);
  // The play's own way to leave takes the place of the general request, so nothing is sent.
  expect(await leave(61, 2)).toEqual([true, []]);
  expect(left).toHaveBeenCalledOnce();
});

test('an idle player leaves the city after three minutes', () => {
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  play(Play.city);
  const asked = () => game.sent.filter(([name]) => name === 'c_1051').length;
  // Time moves in steps of ten seconds with a clock tick after each, since idleness is noticed on
  // a tick.
  const idle = (seconds: number) => {
    for (let i = 0; i < seconds; i += 10) {
      game.frames(10_000);
      observer.post(CLOCK_TICK);
    }
  };
  // Keeps the host's answers from the client, so the player stays in the city and a repeated
  // request can be seen.
  vi.spyOn(game.player.connection!, 'send').mockReturnValue();
  idle(170);
  observer.post(HERO_HITS);
  idle(170);
  // 340 seconds have passed in all, but the hit after 170 started the count again, so three
  // minutes were never reached.
  expect(asked()).toBe(0);
  idle(20);
  expect(asked()).toBe(1);
  idle(10);
  // A request without an answer is not repeated on the very next tick, only on the one after it.
  expect(asked()).toBe(1);
  idle(10);
  expect(asked()).toBe(2);
});

test('a hero who falls in the city rises after some seconds', async () => {
  play(Play.city);
  const relive = vi.fn();
  setMyPlayer({ onlyId: 5, relive } as never);
  observer.post(FALLEN, 5, 77);
  game.frames(5000);
  // After five seconds the popup is still open and nothing has been revived; the change comes
  // within the next one and a half.
  expect([ui.popups[0], relive.mock.calls.length]).toEqual([expect.any(MainCityDieView), 0]);
  game.frames(1500);
  // Lets promise callbacks run that the closing of the popup has set off.
  await Promise.resolve();
  setMyPlayer(null);
  expect([ui.popups.length, relive.mock.calls.length, game.sent.at(-1)]).toEqual([0, 1, ['c_1072', 3, 0]]);
});

test('tips stand in the middle until they are tapped', () => {
  const open = vi.spyOn(ui, 'toast').mockReturnValue();
  lcenterBtnModel.checkBtns(0);
  lcenterBtnModel.checkBtns(1);
  lcenterBtnModel.checkBtns(1);
  lcenterBtnModel.checkBtns(2);
  const row = ui.getViewByName(MainCenterLittleView)!;
  const icons = () => row.grp.children.map((tip) => (tip as { data?: { type: number } }).data?.type);
  // The newest tip stands first, the second call for 1 adds no second tip, and 2 gives none here.
  expect(icons()).toEqual([1, 0]);
  game.tap(row.grp.children[0]!);
  expect([icons(), open.mock.calls.length]).toEqual([[0], 1]);
  lcenterBtnModel.deleteBtn(0);
  // The row leaves the screen together with its last tip.
  expect(row.stage).toBeNull();
});

class TallEntry extends Component {
  override onCreate(): void {
    this.height = 300;
  }
}
/**
 * Answers no by default, because the entry stays registered and would otherwise lengthen the
 * column in the other tests.
 */
const hasTallEntry = vi.fn(() => false);
addColumnEntry({ name: 'tall', view: TallEntry, shows: hasTallEntry });

test('a long column at the right ends above the challenge of the boss', () => {
  const { rightView, btnGk } = view;
  // Both points are turned into global ones, as the button and the banners have different parents.
  // The result is the height left between the top of the banners and the button.
  const room = () => btnGk.localToGlobal(0, 0).y - rightView.bannerView.localToGlobal(0, 0).y;
  hasTallEntry.mockReturnValue(true);
  rightView.boxBtn.height = 270;
  // Makes the column look at its entries again, so that the tall one is taken in.
  observer.post(NEXT_DAY);
  expect(room()).toBeGreaterThan(60);
});

test('only the limited play that is next has a banner', () => {
  const { bannerView } = view.rightView;
  const plays = vi.spyOn(mainAsks, 'limitedPlays');
  const shown = () =>
    bannerView.children.map((item) => (item as { imgBg?: { source: unknown } }).imgBg?.source);
  plays.mockReturnValue([
    { type: 2, play: Play.novice, isOpen: true, leftTm: 900 },
    { type: 4, play: Play.novice, isOpen: false, leftTm: 300 },
  ]);
  observer.post(PLAY_BANNERS_CHANGED);
  // The second play gets the banner, and its type 4 is part of the picture's name. The play that
  // is already open gets none.
  expect(shown()).toEqual(['banner_1_4_png']);
  plays.mockReturnValue([]);
  observer.post(PLAY_BANNERS_CHANGED);
  expect(shown()).toEqual([]);
});

test('the banner of the attack on the city leads to the enemy, by way of the city', () => {
  // The host does not get to act on the request, so the test itself decides when the city is
  // reached.
  game.withhold('c_1051');
  vi.spyOn(mainAsks, 'cityBoss').mockReturnValue({ x: 900, y: 800, onlyId: 7 });
  vi.spyOn(mainAsks, 'limitedPlays').mockReturnValue([
    { type: 5, play: Play.novice, isOpen: true, leftTm: 60 },
  ]);
  observer.post(PLAY_BANNERS_CHANGED);
  const [banner] = view.rightView.bannerView.children as MainBannerItemView[];
  banner!.imgBg.width = 200;
  banner!.imgBg.height = 70;
  game.tap(banner!.imgBg);
  expect(game.sent).toContainEqual(['c_1051', 3]);
  // Stands for the arrival in the city. The play type and the hero must be set before MAP_READY,
  // which lets the interrupted way to the enemy go on.
  userModel.playsType = Play.city;
  const search = vi.fn();
  setMyPlayer({ search } as never);
  observer.post(MAP_READY);
  game.frames(200);
  setMyPlayer(null);
  expect(search).toHaveBeenCalledOnce();
});

test('the menu of relations drops from its button and stays on the screen', () => {
  const button = { width: 74, height: 84, localToGlobal: () => ({ x: 10, y: 136 }) };
  vi.spyOn(view, 'getMainBtn').mockReturnValue(button as never);
  const menu = ui.popup(RelationMainView);
  // Centred on the button, the menu would start at 10 + 37 - 131 = -84, so it is held at 0. Its
  // top, 210, lies ten above the button's lower edge at 136 + 84 = 220.
  expect([menu.width, menu.x, menu.y]).toEqual([262, 0, 210]);
});

test.each([
  ['a jump', (menu: RelationMainView) => game.tap(menu.mList.rowAt(1)!)],
  ['another play', () => play(Play.godMaze)],
])('the menu of relations closes with %s', (_, act) => {
  game.unlock(89);
  // With these two answers the jump counts as successful without opening another view, so only the
  // menu's own closing is tested.
  vi.spyOn(linkModel, 'getEntry').mockReturnValue({ fun: () => {} });
  vi.spyOn(linkModel, 'linkModuleByRed').mockReturnValue(true);
  const menu = ui.popup(RelationMainView);
  game.frames(500);
  act(menu);
  game.frames(500);
  expect(menu.stage).toBeNull();
});

test('the city has a dot for what can be done in an open building, but not in a locked one', () => {
  const red = 99_002;
  // The check says yes from the start, so whether the dot shows depends on the lock alone.
  redMgr.bindCheck(red, [], () => true);
  cityBuildings.add('left', { moduleId: Module.harbour, picture: 'zc_panel_wf_png', red });
  const hasDot = () => redMgr.getKeyState(CITY_RED);
  const open = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  redMgr.resetRed(red);
  expect(hasDot()).toBe(false);
  open.mockReturnValue(true);
  // Opening the building does not itself touch the dot; this event causes the new check, which
  // shows after some frames.
  observer.post(CONDITIONS_CHANGED);
  game.frames(300);
  expect(hasDot()).toBe(true);
});

test('the city button leads into the city, where the right column stays until a boss is fought', () => {
  game.unlock(299);
  bossIsThere.mockReturnValue(false);
  // The chat itself belongs to another feature.
  vi.stubGlobal('zev', { ...(globalThis as { zev?: object }).zev, ChatView: Component });
  game.tap(view.bottomView.btnCity);
  game.tap(view.bottomView.chatView.boxChat);
  expect(ui.getViewByName('MainCityMaskView')?.isShown).toBe(true);
  ui.closeByName('MainCityMaskView');
  game.tap(ui.getViewByName(MainCityView)!.btnEnter);
  observer.post(MAP_READY);
  game.frames(500);
  expect([userModel.playsType, ui.isAllPnlClose()]).toEqual([3, true]);
  // Entering hides only the left column as long as no boss is there.
  expect([view.leftView.visible, view.rightView.visible]).toEqual([false, true]);
  // The answer changes before the event, so that whoever asks on hearing it already gets the new
  // one.
  bossIsThere.mockReturnValue(true);
  observer.post(CITY_FIGHT_CHANGED, true);
  game.frames(500);
  expect(view.rightView.visible).toBe(false);
  game.tap(view.ctrlView.btnBack);
  expect(userModel.playsType).toBe(2);
});

test('while the buttons cover the field, the switch to the fight shows that another player attacks the hero', () => {
  play(Play.city);
  const { btnState } = view;
  // The sign is an added child of the button, so the count before any attack is the base for
  // comparison.
  const signs = btnState.numChildren;
  const struck = (): boolean => {
    observer.post(HIT_BY_PLAYER, 77);
    return btnState.numChildren > signs;
  };
  expect(struck()).toBe(false);
  game.tap(btnState);
  expect(struck()).toBe(true);
  game.tap(btnState);
  expect(btnState.numChildren).toBe(signs);
});

test('small tips come once for each record, and go with a tap, their record or their kind', () => {
  const open = vi.fn();
  littleTipKinds.add(99, { icon: 'main_btn_hy_png', key: ({ id }: { id: number }) => id, open });
  // The second record with id 2 has the key of an existing tip, so four tips result from five
  // posts.
  for (const id of [1, 2, 3, 4, 2]) observer.post(LITTLE_TIP_ADD, 99, { id });
  const row = ui.getViewByName(MainLittleView)!;
  game.tap(row.grp.children[0]!);
  observer.post(LITTLE_TIP_REMOVE, 99, { id: 3 });
  // The repeated tip stood first and was the one tapped. Without 2 and 3, two of the four remain.
  expect([open.mock.calls, row.grp.numChildren]).toEqual([[[{ id: 2 }]], 2]);
  observer.post(LITTLE_TIP_REMOVE, 99);
  expect(row.stage).toBeNull();
});

test('leaders are announced one after the other, unless the news is old', () => {
  // `age` is in milliseconds and puts the time of the news back from the server's present time.
  const announce = (name: string, age: number, vipLevel: number): void => {
    const info = { name, vipLevel, head: 1, headFrame: 0, rankType: 1, rankTypeList: [1, 7] };
    game.player.send(1230, { time: svrTmModel.serverTime - age, info });
  };
  announce('Ann', 0, 3);
  announce('Bob', 299_000, 3);
  announce('Cat', 0, -1);
  const queue = ui.getViewByName(TopRankTipView)!;
  const banner = queue.children[0] as TopTips;
  const { lblName, imgVip, imgIcon0, imgIcon1, imgIcon2, imgIcon3 } = banner;
  // Rank types 1 and 7 leave the first and fourth icon without a filter; the two between them have
  // one.
  expect([imgIcon0, imgIcon1, imgIcon2, imgIcon3].map(({ filters }) => !filters)).toEqual([
    true,
    false,
    false,
    true,
  ]);
  game.frames(3900);
  expect([lblName.text, imgVip.visible]).toEqual(['Ann', false]);
  game.frames(200);
  // Bob's news is 299 seconds old and gets no turn, so Cat follows Ann after about four seconds.
  // The picture shows for a level of -1 and not for 3.
  expect([lblName.text, imgVip.visible]).toEqual(['Cat', true]);
  game.frames(4100);
  expect(queue.stage).toBeNull();
});

test('a robot who logs in is not announced for a ranking that the player himself leads', () => {
  game.login('late');
  const send = vi.spyOn(game.player, 'send');
  game.skip(MINUTE);
  // The fallback to an empty list makes a missing message fail in the check below rather than
  // while it is taken apart.
  const [, news] = send.mock.calls.find(([id]) => id === 1230) ?? [];
  expect(news).toMatchObject({ info: { rankType: 2, rankTypeList: [2, 7] } });
});

test('paths lead through the groups of the layouts', () => {
  const find = (path: string) => FindUIPathUtil.getDisplayObjectByPath(`zev.MainView:${path}`);
  expect(find('boxNormal:btnGk')).toBe(view.btnGk);
  expect(find('rightView:boxCont:grpChange')).toBe(view.rightView.grpChange);
  // A module button is found by the name that its id gives it, and the path goes on into its
  // members.
  expect(find('boxAct:boxBtn:btn_184:imgIcon')).toBe(view.getMainBtn(Module.relations, 1)!.imgIcon);
});
