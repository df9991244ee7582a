/*
 * Plays the festival halls through their real panels: a test starts a hall on the simulated
 * server, opens a tab, taps, and compares what the panel shows with what was sent or put in the
 * bag. panelOn does the first two steps for most tests. The cases cover the tabs themselves, the
 * login days, the drops, and the packs and goals. The tests share one game object, whose clock and
 * tasks they move forward themselves.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { beginHall } from '#host/server/activity/Run';
import { festivalToken } from '#host/content/festival';
import { countOf } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { useGame } from '#test/game';
import type { ActivityPanel } from '#activity/ActivityBasePanel';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import type {
  ActivityBusinessLimitDropView,
  ActivityCFLimitDropView,
  ActivityFirstSpringSunDropView,
  ActivityMidLimitDropView,
} from './drop/dropPanels.ts';
import type { ActivityLimitReachRender } from './gifts/ActivityLimitReachRender.ts';
import type { ActivityFestivalGiftRender } from './gifts/FestivalGiftRender.ts';
import type { ActivityFestivalGiftView, ActivityLimitReachView } from './gifts/giftPanels.ts';
import type { ActivityCFDayView, ActivityLDDayView } from './login/loginPanels.ts';

const game = useGame(import.meta.dirname, { also: ['honour', 'festivalSpecial', 'wish'] });

/**
 * A function and not a constant, because the view has to be looked up again after a hall is
 * opened.
 */
const hall = () => BackplaneView.ins().moduelView as Hall;
/** Starts a hall's activities if they aren't running, and opens a tab of the hall. */
function panelOn<P = ActivityPanel>(moduleId: number, uiType: string): P {
  // The order matters: the activities must run before their tabs can be listed, and the hall must
  // be open before showTab can be called on it.
  beginHall(game.player.world, moduleId);
  const tabs = activityModel.getShowList(moduleId);
  ActivityUtils.linkActivity(moduleId);
  hall().showTab(tabs.find(({ activityPanelType }) => activityPanelType === uiType)!.id);
  return hall().panel as P;
}

test.each([700, 702, 703, 704, 705, 706, 707, 708, 709, 710, 711, 712, 713, 230, 231, 232, 233])(
  'each tab of hall %i has a panel of its own',
  (moduleId) => {
    beginHall(game.player.world, moduleId);
    ActivityUtils.linkActivity(moduleId);
    const tabs = activityModel.getShowList(moduleId);
    const panels = tabs.map(({ id }) => {
      hall().showTab(id);
      // Lets frames pass before the panel is read, so that the tab has time to build it.
      game.frames(100);
      return hall().panel?.constructor;
    });
    // Checked first, because in the Set a single undefined would pass for one more distinct panel.
    expect(panels).not.toContain(undefined);
    // Two tabs with the same class would make the set smaller than the list of tabs.
    expect(new Set(panels).size).toBe(tabs.length);
  },
);

test('a hall that a test begins takes the place of the last one', () => {
  const shown = () => [230, 702, 704].filter((id) => activityModel.getShowList(id).length > 0);
  beginHall(game.player.world, Module.christmas);
  // Hall 230 is listed both times, and only 702 gives way to 704. The result follows the order of
  // the candidates, not the order of starting.
  expect(shown()).toEqual([230, 702]);
  beginHall(game.player.world, Module.springFestival);
  expect(shown()).toEqual([230, 704]);
});

// ---- login days ----

/** The boxes of the days: chosen, with a dot, claimed. */
const daysOf = ({ grpContent }: ActivityCFDayView | ActivityLDDayView) =>
  (grpContent.children as unknown as ActivityCFDayView['day1'][]).map(({ img_selected, imgRed, imgHas }) =>
    [img_selected, imgRed, imgHas].map(({ visible }) => Number(visible)).join(''),
  );

test('login days: the latest that has come is chosen; it is claimed once, and a later one is refused', () => {
  const panel = panelOn<ActivityCFDayView>(Module.summerFestival, 'LoginGift');
  expect(daysOf(panel)).toEqual(['110', '000', '000', '000']);
  // Choosing a day that has not come is allowed. The claim is what fails, with a message and with
  // nothing sent.
  game.tap(panel.day2);
  expect(daysOf(panel)).toEqual(['010', '100', '000', '000']);
  game.tap(panel.btnGet);
  expect([game.toasts, game.sent]).toEqual([['登录天数不足！'], []]);

  const before = countOf(game.player, 1003);
  game.tap(panel.day1);
  game.tap(panel.btnGet);
  // The bag is compared before and after, so the test doesn't depend on what the player owned at
  // the start.
  expect(countOf(game.player, 1003) - before).toBe(20);
  expect(daysOf(panel)).toEqual(['101', '000', '000', '000']);
  expect([panel.btnGet.visible, panel.imgHas.visible]).toEqual([false, true]);

  game.skip(DAY);
  // The hall is opened anew after the day has passed. Day 1 is still claimed, and the choice has
  // moved on to day 2.
  const next = panelOn<ActivityCFDayView>(Module.summerFestival, 'LoginGift');
  expect(daysOf(next)).toEqual(['001', '110', '000', '000']);
});

// States 1 and 2 belong to days that have come, 0 to days that have not. The last day with a state
// above 0 is expected: [1, 1, 0, 0] gives day 2 although day 1 can be claimed too. With no such
// day it is day 1.
test.each([
  [[2, 2, 1, 0], 3],
  [[1, 1, 0, 0], 2],
  [[0, 0, 0, 0], 1],
  [[2, 2, 2, 2], 4],
])('with the states %j day %i is chosen first, and stays so while they change', (states, day) => {
  beginHall(game.player.world, Module.summerFestival);
  const { id, children } = activityModel
    .getShowList(Module.summerFestival)
    .find(({ activityType }) => activityType === 'LoginGift')!;
  const send = (list: readonly number[]) => {
    // The message keys the states by subId, so the list is matched to the children by position.
    const byId = Object.fromEntries(children.map(({ subId }, i) => [subId, list[i]]));
    game.player.send(5802, { promotions: [{ id, content: JSON.stringify({ states: byId }) }] });
  };
  // Sent before the panel opens, since the first choice is made from the states known by then.
  send(states);
  ActivityUtils.linkActivity(Module.summerFestival, 'LoginGift');
  const panel = hall().panel as ActivityCFDayView;
  // findIndex gives -1 when no day is chosen, which becomes 0 here and matches none of the cases.
  expect(daysOf(panel).findIndex((box) => box.startsWith('1')) + 1).toBe(day);
  // With all states at 1 a fresh choice would be day 4, so the days 3, 2 and 1 of the first cases
  // show that the old choice is kept.
  send([1, 1, 1, 1]);
  expect(daysOf(panel).findIndex((box) => box.startsWith('1')) + 1).toBe(day);
});

// The two halls differ on purpose in the expectation: after the tap on day 2, hall 713 returns to
// day 1 while hall 702 keeps day 2.
test.each([
  [713, 1],
  [702, 2],
])('hall %i comes back from another tab to day %i', (moduleId, day) => {
  const panel = panelOn<ActivityCFDayView>(moduleId, 'LoginGift');
  game.tap(panel.day2);
  const { id } = panel.activity!;
  // Takes whichever other tab is found first; it serves only to leave the panel.
  hall().showTab(activityModel.getShowList(moduleId).find((tab) => tab.id !== id)!.id);
  hall().showTab(id);
  expect(daysOf(panel).findIndex((box) => box.startsWith('1')) + 1).toBe(day);
});

test('a festival that is over says so, and what was reached can still be claimed', () => {
  const panel = panelOn<ActivityLDDayView>(Module.labourDay, 'LoginGift');
  expect(daysOf(panel)).toHaveLength(7);
  const activity = panel.activity!;
  // Ends the activity on the client alone. setData then redraws the panel, which shows the closing
  // text while the button still offers the claim.
  activity.activeTime = 0;
  panel.setData(activity);
  expect([panel.lblTime.text, panel.btnGet.label]).toEqual(['活动已关闭', '领取']);
});

// ---- drops ----

test('drops: the first row names the items, each row a module that a tap opens', () => {
  const panel = panelOn<ActivityCFLimitDropView>(Module.summerFestival, 'LimitDrop');
  expect(panel.lbl_centerReward.text).toBe('[冰镇椰汁][强化宝箱][强化石]');
  expect(panel.lblTime.text).toBe('活动时间：4天12小时');
  expect(panel.list_module.itemCount).toBe(6);
  // Both link methods are replaced, so the taps are recorded without opening another view over the
  // panel.
  const opened = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const tip = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  game.tap(panel.list_module.rowAt(1)!);
  game.tap(panel.list_reward.rowAt(0)!);
  expect(opened).toHaveBeenCalledWith(108);
  // The index is added by the panel when it turns the first row's rewards into items.
  expect(tip.mock.calls[0]![0]).toMatchObject({ id: festivalToken(713), index: 0 });

  // Fixes the random number, so the two counted tasks bring exactly two items on every run.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const before = countOf(game.player, festivalToken(713));
  countTask(game.player, 108, 2);
  expect(countOf(game.player, festivalToken(713)) - before).toBe(2);
});

test('of five modules the last two stand in the middle; the featured item is described', () => {
  const panel = panelOn<ActivityFirstSpringSunDropView>(Module.springSun, 'LimitDrop');
  // The last two modules are moved in the next frame and not while drawing, so frames must pass
  // before their x is read.
  game.frames(100);
  expect([3, 4].map((i) => panel.list_module.rowAt(i)!.x)).toEqual([85, 292]);
  // The panel writes the same name to both labels; in this skin just one of them is visible.
  expect([panel.lbl_centerReward.text, panel.lblName.visible]).toEqual(['春日花环', false]);
  const tip = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  game.tap(panel.imgIcon);
  expect(tip.mock.calls[0]![0]).toMatchObject({ id: festivalToken(232) });
});

test('drops of the month show no header, and those of the full moon count down', () => {
  expect(panelOn<ActivityBusinessLimitDropView>(Module.monthHonour, 'LimitDrop').group_top.visible).toBe(
    false,
  );
  const panel = panelOn<ActivityMidLimitDropView>(Module.festival, 'LimitDropMid');
  expect(panel.lblTime.text).toBe('活动剩余时间：4天12小时');
  // With no rows there is no first row to name the items, so both lists must come out empty
  // without an error.
  panel.activity!.children = [];
  panel.setData(panel.activity);
  expect([panel.list_module.itemCount, panel.list_reward.itemCount]).toEqual([0, 0]);
});

// ---- packs and goals ----

test('a pack is bought after a question until it is sold out; without a limit it never is', async () => {
  const panel = panelOn<ActivityFestivalGiftView>(Module.festival, 'FestivalGift');
  // Looks the row up at each call, so the checks after a purchase read the row that is shown then.
  const row = (i: number) => panel.list.rowAt(i) as ActivityFestivalGiftRender;
  expect([row(4).lblRebate.text, row(4).lblCost.text]).toEqual(['167%', '240']);
  game.tap(row(4).btn);
  expect(await game.answer(false)).toBe('是否花费240钻石购买该礼包？');
  // A refused question must leave the server untouched.
  expect(game.sent).toEqual([]);
  const before = countOf(game.player, 1010);
  // The picture of the price starts the purchase just as the button does.
  game.tap(row(4).imgCost);
  await game.answer(true);
  expect(countOf(game.player, 1010) - before).toBe(5);
  expect([row(4).btn.visible, row(4).grp_has.visible, row(4).imgHas.visible]).toEqual([false, false, true]);
  expect(ui.getViewByName(AlertRwdGetView)?.stage).toBeTruthy();
  // Closes the reward window before the next pack is tapped.
  ui.closeAllPopup();
  game.tap(row(5).btn);
  await game.answer(true);
  // The button of a pack without a limit remains after the purchase, unlike that of row 4.
  expect(row(5).btn.visible).toBe(true);
});

test('a goal fills its bar, and brings its reward by mail when it is reached', () => {
  const panel = panelOn<ActivityLimitReachView>(Module.festival, 'LimitReach');
  const row = () => panel.list.rowAt(1) as ActivityLimitReachRender;
  countTask(game.player, 105, 4);
  expect([row().lblTitle.text, row().lblProg.text]).toEqual(['[竞技场挑战]', '4/5']);
  // Brings the count to 8 for a goal of 5. Passing the goal counts as reaching it, and the bar
  // gives way to the picture.
  countTask(game.player, 105, 4);
  expect([row().grpProg.visible, row().imgHas.visible]).toEqual([false, true]);
  // The function supplies an empty mailbox if the player has none, so a missing mail fails the
  // length check instead of throwing.
  const { mails } = game.player.part<{ mails: { title: string }[] }>('mail', () => ({ mails: [] }));
  expect(mails.filter(({ title }) => title === '限时达标奖励')).toHaveLength(1);
});
