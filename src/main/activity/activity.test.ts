/*
 * Sets up its own halls, panels and promotions while it loads, and then drives the activity model,
 * the halls and the main screen's buttons through the game harness. A test changes what the server
 * says of the player, ends an activity or moves the clock, and then looks at the records, the open
 * views or the posted events. Panels write to the shared log `calls`, which `open` empties before
 * it opens the hall. The expected times rest on a clock that starts half a day into day 12, so
 * three days of play from day 12 leave 2.5.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { addPromotion, allPlans, recordsOf, textsOf } from '#host/server/activity/plans';
import { endActivity } from '#host/server/activity/activity';
import { DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_ICON, BUTTON_REMOVE, BUTTON_TIME, type TmInfo } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { ActivityBasePanel } from './ActivityBasePanel.ts';
import { ActivityChecker } from './ActivityChecker.ts';
import { activityModel } from './ActivityModel.ts';
import type { ActivityKey } from './ActivityType.ts';
import { ActivityUtils } from './ActivityUtils.ts';
import { fakeActivityModel } from './FakeActivityModel.ts';
import { ActivityLobbyView } from './hall/ActivityLobbyView.ts';
import { FestivalHall, type Hall } from './hall/Hall.ts';
import { registerHall } from './hall/halls.ts';
import type { DataActivity } from './records/DataActivity.ts';
import type { ActivityContent } from './records/rows.ts';

// A hall, a festival boss and tabs that no feature has, so that the sample content may grow.
const HALL = 9001;
const calls: unknown[][] = [];
/**
 * Logs what the hall hands over, in order, so that a test can tell a redraw from a change of
 * panel. The extras go into the log but not on to the base class.
 */
class Panel extends ActivityBasePanel {
  override setData(activity: DataActivity, ...extra: unknown[]): void {
    calls.push([activity.id, ...extra]);
    super.setData(activity);
  }
  override onClose(): void {
    calls.push(['closed']);
  }
}
/**
 * The two halls add nothing to their base class. Each needs a class of its own because the tests
 * find an open hall by its class.
 */
class TestHall extends FestivalHall {}
class BossHall extends FestivalHall {}
registerHall(HALL, TestHall);
registerHall(Module.christmasBoss, BossHall);
for (const key of ['first', 'second']) ActivityChecker.addPanel(key, Panel);
ActivityChecker.addKind('LimitDrop', { careLoginHandle: true });
ActivityChecker.addKind('aWeekLogin', { visible: () => true, panel: Panel });
ActivityChecker.addKind('FestivalBoss', {
  tabs: {
    // Each tab inherits from the boss's record and owns only its `sortId`. Later changes to the
    // record therefore show in both tabs, and both have the same id.
    expand: ([boss]) =>
      [0, 1].map((sortId) => Object.assign(Object.create(boss!) as DataActivity, { sortId })),
    panel: () => Panel,
    redKey: () => undefined,
  },
});

/**
 * The promotion's single row has the promotion's own id, so `states: { 9002: 2 }` speaks of the
 * row of activity 9002. As `sortId` is the id too, the tabs stand in the order 9001, 9002, 9003
 * unless `more` says otherwise.
 */
function promote(id: number, activityType: ActivityKey, more = {}): void {
  const record = {
    id,
    activityType,
    moduleId: HALL,
    activityName: '',
    desc: '',
    icon: 'tab',
    uiType: 'first',
  };
  const activityDiamonds = [{ id, diamondNumber: 30, reward: '2:100' }];
  addPromotion({ ...record, sortId: id, startDay: 12, duration: 3, ...more }, { activityDiamonds });
}
// The entry icon is given by module: for module 9001 the button wears "door", and the part for
// module 5 must not show up. With a duration of 1 this activity is over on day 13.
promote(9001, 'FirstChargeReset', { enterIcon: '9001:door,5:gate', btnName: '入口', duration: 1 });
promote(9002, 'ManyCharge', { uiType: 'second', mainTitle: 'own_title', rewardDuration: 1 });
promote(9003, 'RechargeMailPush', { relationId: 9002 });
promote(9004, 'LimitDrop', { startDay: 13 });
// Has the same type as the next boss but another module, so its icon "other" would give away a
// lookup by type alone.
promote(9010, 'FestivalBoss', { moduleId: 798, enterIcon: 'other', duration: 9 });
promote(9011, 'FestivalBoss', {
  moduleId: Module.christmasBoss,
  enterIcon: 'snowman',
  btnName: '雪人',
  duration: 1,
});

const game = useGame(import.meta.dirname);

/**
 * Sends the player's state for one activity. Without `content` it describes a player who has done
 * nothing, which puts the row back to state 0.
 */
const tell = (id: number, content: ActivityContent = {}) =>
  game.player.send(5802, { promotions: [{ id, content: JSON.stringify(content) }] });
const activity = (id: number) => activityModel.getActivityData(id)!;
const popupIsOpen = () => !!ui.getViewByName(AlertRwdGetView)?.stage;

function open(type?: ActivityKey, extra?: unknown): Hall {
  // Emptied in place, because the panels push to this same array.
  calls.length = 0;
  ActivityUtils.linkActivity(HALL, type, extra);
  return ui.getViewByName(TestHall)!;
}

/** What the main screen is told of one module's button from now on. */
function buttonEvents(moduleId: number): unknown[][] {
  const events: unknown[][] = [];
  for (const event of [BUTTON_ADD, BUTTON_REMOVE, BUTTON_ICON, BUTTON_TIME]) {
    const note = (id: number, ...rest: unknown[]) => id === moduleId && events.push([event, ...rest]);
    observer.on(event, note, game);
  }
  // Posted after the listeners are in place, since the buttons are first added on this event and
  // would otherwise be missed.
  observer.post(MAIN_VIEW_READY);
  return events;
}

test('a promotion has the times of its record, is played until its end and claimed a day longer', () => {
  const one = activity(9002);
  expect([one.dayNum, one.getLeastTime(), one.children.length]).toEqual([1, 2.5 * DAY, 1]);
  // Now 3.5 days after the start: play ended at 3, and `rewardDuration` keeps the activity visible
  // until 4. One more day makes it 4.5, past both.
  game.skip(3 * DAY);
  expect([one.visible, one.inActiveTime, one.getLeastTimeStr()]).toEqual([true, false, '已结束']);
  game.skip(DAY);
  expect(one.visible).toBe(false);
});

test('an unknown id and a broken content leave the rest of a list alone', () => {
  const promotions = [
    { id: 4711, content: '{}' },
    { id: 9001, content: '{' },
    { id: 9002, content: '{"rechargeNum":30}' },
  ];
  game.player.send(5802, { promotions });
  expect(activity(9002).isRed).toBe(true);
  // Only the broken text counts as a fault, not the unknown id. `splice` also empties the list of
  // faults.
  expect(game.faults.splice(0)).toHaveLength(1);
});

test('a claim shows its reward, but not one that was claimed before the login', () => {
  game.login('late');
  ui.closeAllPopup();
  // With its records gone, the client builds them anew from the server's state. The first row thus
  // arrives as already claimed, which must not open the popup.
  activityModel['table'].clear();
  game.player.sendState();
  expect(activity(2001).children[0]!.state).toBe(2);
  expect(popupIsOpen()).toBe(false);
  activity(2001).children[1]!.reqGetReward();
  expect(game.sent).toEqual([['c_5805', 2001, 200_102, 0, 0]]);
  expect(popupIsOpen()).toBe(true);
});

test.each([
  ['claimable', { rechargeNum: 30 }, 1],
  ['claimed', { rechargeNum: 30, states: { 9002: 2 } }, 2],
])('a %s row is open again once the server has reset it', (_, content, state) => {
  tell(9002, content);
  expect(activity(9002).children[0]!.state).toBe(state);
  tell(9002);
  expect(activity(9002).children[0]!.state).toBe(0);
});

test("a hall's red key follows its rows", () => {
  // Time has to pass before the key is read, hence the frames in front of the read.
  const isRed = () => (game.frames(300), redMgr.getKeyState(309));
  expect(isRed()).toBe(false);
  tell(2001, { rechargeNum: 30 });
  expect(isRed()).toBe(true);
  endActivity(game.player, 2001);
  expect(isRed()).toBe(false);
});

test('the button comes with the main screen, wears the first icon, and leaves once with the last activity', () => {
  const events = buttonEvents(HALL);
  expect(events).toEqual([[BUTTON_ADD], [BUTTON_ICON, 'door_png', '入口']]);
  endActivity(game.player, 9001);
  endActivity(game.player, 9002);
  // Activity 9003 still holds the button and brings no entry icon, so nothing new is posted.
  expect(events).toHaveLength(2);
  endActivity(game.player, 9003);
  activityModel.checkBtn();
  expect(events.slice(2)).toEqual([[BUTTON_REMOVE]]);
});

test("an activity may bring a related module's button, which leaves with it", () => {
  // This is the number of a module here, not the activity 9002.
  const RELATED = 9002;
  Object.assign(activity(9001), { relationId: RELATED, mainIcon: 'gift_png' });
  const events = buttonEvents(RELATED);
  // The first check collected its modules before the related button was added. This one visits the
  // related module itself, which has no activities, and must neither remove its button nor add it
  // twice.
  activityModel.checkBtn();
  expect(events).toEqual([[BUTTON_ADD], [BUTTON_ICON, 'gift_png', '入口']]);
  endActivity(game.player, 9001);
  expect(events.slice(2)).toEqual([[BUTTON_REMOVE]]);
});

test('there is no button in store review', () => {
  vi.spyOn(AppConfig, 'shenhe', 'get').mockReturnValue(true);
  expect(buttonEvents(HALL)).toEqual([]);
});

test("a festival boss's button has the icon and time of its own module's boss, and leaves without a list", () => {
  const events = buttonEvents(Module.christmasBoss);
  // The countdown is posted between the adding and the icon, so it is the second event. Half of
  // the boss's only day is left, which makes 12 hours in seconds.
  expect((events[1]![1] as TmInfo).tm).toBe(12 * 3600);
  expect(events[2]).toEqual([BUTTON_ICON, 'snowman_png', '雪人']);
  activity(9011).activeTime += 3_600_000;
  activityModel.checkBtn();
  // The first check sees the end an hour later and starts a countdown of 13 hours. The second
  // finds the same end and must post none.
  activityModel.checkBtn();
  const countdowns = events.filter(([event]) => event === BUTTON_TIME);
  expect(countdowns.map(([, info]) => (info as TmInfo).tm)).toEqual([12 * 3600, 13 * 3600]);
  activity(9011).endTime -= DAY / 2;
  game.frames(1000);
  expect(events.at(-1)).toEqual([BUTTON_REMOVE]);
});

test('the hall opens on the named type, else on the first red tab, else on the first', () => {
  expect(open().shown?.id).toBe(9001);
  tell(9002, { rechargeNum: 30 });
  expect(open().shown?.id).toBe(9002);
  expect(BackplaneView.ins().imgTitle1.source).toBe('own_title_png');
  // The named type wins although 9002 is still red.
  expect(open('RechargeMailPush').shown?.id).toBe(9003);

  fakeActivityModel.mainOpen();
  // The client's own tabs have negated ids, so -6 names `aWeekLogin`.
  ActivityUtils.linkActivity(Module.activities, 'fakeActivity', -6);
  expect(ui.getViewByName(ActivityLobbyView)!.shown?.activityType).toBe('aWeekLogin');
});

test('a panel gets the extra once, then each change of its own or a related activity, and is used again', () => {
  const hall = open('ManyCharge', 55);
  const { panel } = hall;
  for (const id of [9001, 9002, 9003]) tell(id);
  // The news of 9001 draws nothing. That of 9002 and of 9003, which is related to it, each draw
  // the panel once, without the extra.
  expect(calls.splice(0)).toEqual([[9002, 55], [9002], [9002]]);
  game.tap(hall.listBtn.rowAt(0)!);
  game.tap(hall.listBtn.rowAt(1)!);
  expect(calls).toEqual([['closed'], [9001], ['closed'], [9002]]);
  expect(hall.panel).toBe(panel);
  hall.close();
  expect(activityModel.selectId).toBe(0);
});

test('the chosen activity stays chosen when a tab before it goes, and another is drawn when it goes itself', () => {
  const hall = open('ManyCharge');
  endActivity(game.player, 9001);
  // The tab moved from place 1 to 0. The id counts only if the panel is still on the stage.
  expect([hall.listBtn.selectedIndex, hall.panel?.stage && hall.shown?.id]).toEqual([0, 9002]);
  endActivity(game.player, 9002);
  expect(calls).toEqual([[9002], ['closed'], [9003]]);
  endActivity(game.player, 9003);
  expect(hall.stage).toBeFalsy();
  expect(game.toasts).toEqual(['当前没有开启的活动！']);
});

test('an open panel shows the rows and times that the server has changed, and stays as it is without a change', () => {
  const { panel } = open('ManyCharge');
  const first = activity(9002);
  const define = (diamondNumber: number, duration: number): void => {
    const [plan] = allPlans().filter(({ id }) => id === 9002);
    const records = recordsOf([{ ...plan!, duration }]);
    Object.assign(records.activityDiamonds![0]!, { diamondNumber });
    game.player.send(5801, { texts: textsOf(records) });
    tell(9002);
  };
  // The same values again must keep the record object, while the later call with 60 and 5 days has
  // to reach the open panel: 5 days less the half day gone are 4.5.
  define(30, 3);
  expect(activity(9002)).toBe(first);
  define(60, 5);
  const shown = (panel as Panel).activity!;
  expect([shown.children[0]!.cfg.diamondNumber, shown.getLeastTime()]).toEqual([60, 4.5 * DAY]);
  expect(activity(9002)).toBe(shown);
});

test('the shown panel is drawn anew when its play ends, and one that begins knows what the player has done', () => {
  open('ManyCharge');
  const [shown, next] = [activity(9002), activity(9003)];
  next.startTime = shown.activeTime = svrTmModel.serverTime + 1500;
  // Set on the client alone, so the 0 at the end shows that the row was brought up to date when
  // its activity began.
  next.children[0]!.state = 1;
  game.frames(3000);
  expect(calls).toEqual([[9002], [9002]]);
  expect(next.children[0]!.state).toBe(0);
});

test('a new day closes the hall and brings the activities that begin; one that asks for it is red until seen', () => {
  const hall = open();
  game.skip(DAY);
  expect(hall.stage).toBeFalsy();
  expect(activity(9004).isRed).toBe(true);
  expect(linkModel.doLinkTo(HALL)).toBe(true);
  // Activity 9002 comes earlier in the list but isn't red, so it is the red mark that opens 9004,
  // and showing it clears the mark.
  expect([hall.shown?.id, activity(9004).isRed]).toEqual([9004, false]);
});

test("a boss's tabs have a panel each, and a link may name one by its place", () => {
  ActivityUtils.linkActivity(Module.christmasBoss, 'FestivalBoss', undefined, 1);
  const hall = ui.getViewByName(BossHall)!;
  const { panel } = hall;
  tell(9011);
  // Both tabs have the id 9011, so a refresh that looked for the chosen tab by id alone would fall
  // back to the first.
  expect(hall.listBtn.selectedIndex).toBe(1);
  game.tap(hall.listBtn.rowAt(0)!);
  expect(hall.panel).not.toBe(panel);
});

test('more than five tabs scroll, and an arrow tells of a red one out of sight', () => {
  // The only red activity comes last. Its tab inherits from the record, so it turns red with the
  // message sent below.
  const tabs = [9001, 9003, 9003, 9003, 9003, 9003, 9002].map((id, sortId) =>
    Object.assign(Object.create(activity(id)) as DataActivity, { sortId }),
  );
  tell(9002, { rechargeNum: 30 });
  vi.spyOn(activityModel, 'getShowList').mockReturnValue(tabs);
  const hall = open('FirstChargeReset');
  game.frames(500);
  expect([hall.scrollerBtns.width, hall.btnLeft.visible, hall.imgRightRed.visible]).toEqual([
    510,
    false,
    true,
  ]);
});
