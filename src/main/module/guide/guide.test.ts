/*
 * Tests the guides as a player meets them: growth road, feature gifts, sprint, milestones and
 * advice. The tests share one game, feed it through `game.player.send`, then open views, tap their
 * parts and compare what is shown. Tables are swapped with `withTable` where a case needs its own
 * rows, and jumps are replaced by spies where only their target matters. Several growth tests rely
 * on the profile standing at level 5 of the road.
 */
import { netSender, observer } from '#pub';
import { describe, expect, test, vi } from 'vitest';
import { battleAsks } from '#battle/asks';
import { Module } from '#core/jumps/modules';
import { conditionValue } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD } from '#core/mainScreen/buttons';
import { costs } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { DAY } from '#host/world/clock';
import { countTask, doneEver } from '#host/world/tasks';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { SPRINT_REDRAW } from './events.ts';
import { experModel } from './ExperModel.ts';
import { MainModuleGiftBtnView } from './gifts/MainModuleGiftBtnView.ts';
import { ModuleGiftBoxTipsView } from './gifts/ModuleGiftBoxTipsView.ts';
import { MoreWaysToPlayView } from './gifts/MoreWaysToPlayView.ts';
import { ExperienceView } from './growth/ExperienceView.ts';
import { NewExperienceView } from './growth/NewExperienceView.ts';
import { menuGuideModel } from './milestones/MenuGuideModel.ts';
import { MenuGuideMainView } from './milestones/MenuGuideMainView.ts';
import { moduleGiftModel } from './ModuleGiftModel.ts';
import { SprintActView } from './sprint/SprintActView.ts';
import { sGuildModel } from './stronger/StrongerGuildModel.ts';
import { StrongerGuildView } from './stronger/StrongerGuildView.ts';
import { WillStrengView } from './stronger/WillStrengView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

/**
 * A view can still be found by name when it is no longer on display, so only one with a stage
 * counts as open.
 */
const isOpen = (name: string): boolean => !!ui.getViewByName(name)?.stage;
/**
 * The stage is reset before the login, and the level is sent after it, so that it replaces the one
 * the login brought.
 */
function beLevel(level: number): void {
  userModel.reinStage = 0;
  game.login('stocked');
  game.player.send(1021, { level });
}
/**
 * Only the modules named in `locks` get new conditions. The other rows stay as they are, so an
 * empty record keeps the table's own locks.
 */
const withLocks = (locks: Record<number, string>): void =>
  withTable(
    'menu',
    config.menu.list.map((row) => (locks[row.id] ? { ...row, openParam: costs(locks[row.id]) } : row)),
  );

describe('the growth road', () => {
  test('a level whose goals are claimed activates its weapon and counts for the main quest', () => {
    const { list, btnGet, lblOpenDes } = ui.show(NewExperienceView);
    const skills = list.rowAt(2)!;
    expect([skills.lblDes.text, skills.btnGoto.visible]).toEqual(['升级任意技能(0/10)', true]);
    // Twenty deeds of each kind are more than the ten that the skill goal needs, so the goals can
    // be claimed in the loop below.
    for (const deed of [Module.skill, Module.strengthen]) countTask(game.player, deed, 20);
    for (let i = 0; i < list.itemCount; i++) {
      // Checked before each claim: reaching the goals is not enough, and the button for the whole
      // level stays hidden until the last one is claimed.
      expect([btnGet.visible, lblOpenDes.visible]).toEqual([false, true]);
      game.tap(list.rowAt(i)!.btnGet);
    }
    game.tap(btnGet);
    expect([conditionValue('GROW'), doneEver(game.player, 69), isOpen('ExperienceActiveView')]).toEqual([
      5,
      1,
      true,
    ]);
    // The view has moved on by itself, from the goals of level 5 to those of level 6.
    expect(list.rowAt(0)!.data.level).toBe(6);
  });

  // Both levels lie away from the present level 5. Level 1 shows its count as full, while level 9
  // shows the bare description without a count.
  test.each([
    [
      'a finished level is claimed without any record',
      1,
      { imgGet: true, grpNoOpen: false },
      '通过关卡(1/1)',
    ],
    ['a level to come is locked', 9, { imgGet: false, grpNoOpen: true }, '通过关卡'],
  ])('a goal of %s', (_, level, marks, text) => {
    const { imgGet, grpNoOpen, btnGet, btnGoto, lblDes } = ui
      .show(NewExperienceView, { params: [level] })
      .list.rowAt(1)!;
    expect({ imgGet: imgGet.visible, grpNoOpen: grpNoOpen.visible }).toEqual(marks);
    // Neither case offers a button, since there is nothing to claim or to pursue at a level that
    // isn't the present one.
    expect([lblDes.text, btnGet.visible, btnGoto.visible]).toEqual([text, false, false]);
  });

  // Each jump is the list of arguments for one call. The goal of level 5 goes to the ways of
  // gaining levels with a tab, that of level 6 to its own module with nothing else.
  test.each([
    [5, [53, false, [1]]],
    [6, [7]],
  ])('the level goal of level %i leads to the ways only while it needs no advance', (level, jump) => {
    // Goal ids are built from the level, so level 6 gives 601. The record marks the goal as
    // running, which makes the go button visible.
    game.player.send(6801, { level, goals: [{ id: level * 100 + 1, progress: 1, status: 1 }] });
    ui.closeAllPopup();
    // The spy answers in place of the real jump, so no other view opens and only the arguments are
    // recorded.
    const doLinkTo = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
    game.tap(ui.show(NewExperienceView).list.rowAt(0)!.btnGoto);
    expect(doLinkTo.mock.calls).toEqual([jump]);
  });

  test('a lost connection leaves the player at the level that he is looking at', () => {
    // Level 2 differs from the present level 5, so a jump caused by the reconnection would show in
    // the last line.
    const { list } = ui.show(NewExperienceView, { params: [2] });
    game.reconnect();
    expect(list.rowAt(0)!.data.level).toBe(2);
  });

  test('the overview tells how far each weapon is, and a tap shows its page', () => {
    const view = ui.show(ExperienceView);
    game.tap(view.btnBing);
    // Indexes 2 to 5 are levels 3 to 6. With level 5 present, they cover a finished level with a
    // reward, a finished weapon, the present one and a later level with a reward.
    const texts = [2, 3, 4, 5].map((i) => view.listBing.rowAt(i)!.lblLimit.text);
    expect(texts).toEqual(['已领取自选材料箱', '已开启·第4级神兵', '正在激活·第5级神兵', '可领取自选材料箱']);
    // Index 3 is level 4. The tap changes only the page on display, so the trial level is still 5.
    game.tap(view.listBing.rowAt(3)!.imgBg);
    expect([view.grpBing.visible, view.lblLvl.text, experModel.trialLevel]).toEqual([false, '4级', 5]);
  });
});

describe('gifts of features', () => {
  // The columns are the module, the locks put on it and the page at which the book of features
  // opens. An undefined page means that the jump may go ahead and no book opens.
  test.each([
    ['an open module', 3, {}, undefined],
    ['a locked module without a gift', 95, {}, undefined],
    ['a module that is never held up', 21, {}, undefined],
    ['a locked module with a gift', 55, {}, 55],
    ['a module that another one stands for', 112, {}, 415],
    ['two conditions, one of them met', 55, { 55: 'LEVEL:5,VIP:9' }, 55],
    ['three conditions, all but the last met', 55, { 55: 'LEVEL:5,DAY:1,VIP:9' }, undefined],
  ])('a jump to %s', (_, moduleId, locks, page) => {
    beLevel(15);
    withLocks(locks);
    expect(linkModel.checkGiftOpen(moduleId)).toBe(!page);
    const book = ui.getViewByName(MoreWaysToPlayView);
    // The book is read only while it is on stage, since one that has been closed could still hold
    // an old selection.
    expect(book?.stage ? book.grp_imgs.selectedItem?.moduleId : undefined).toBe(page);
  });

  test('features that wait for a day come first, and count as reached from that day on', () => {
    beLevel(15);
    // At level 15 the level condition of module 300 is unmet, yet its day condition puts it at the
    // head of the list. The feature shown as current is nevertheless module 60.
    withLocks({ 300: 'LEVEL:60,DAY:3' });
    expect(
      moduleGiftModel
        .listPlay()
        .map(({ moduleId }) => moduleId)
        .slice(0, 3),
    ).toEqual([300, 3, 32]);
    expect(moduleGiftModel.getCurShowVo()).toMatchObject({ moduleId: 60, isMax: false });
  });

  test('conditions are written with their own number and colour', () => {
    beLevel(15);
    // Four conditions go in and three lines come out, because the unknown kind is left out. The
    // pattern puts the number first and the words second.
    const lines = moduleGiftModel.getConditionDesArray(
      costs('LEVEL:10,LEVEL:12080,TOWER:9,NOTHING:1'),
      '{1} {2}',
    );
    // Tags are stripped, and the tower's line is cut at the word for a floor, so only its
    // beginning is compared.
    expect(lines.map((line) => line.replace(/<.*?>/g, '').split('层')[0])).toEqual([
      '10 10级',
      '12080 职业12阶',
      '10 通关符文之塔10',
    ]);
    // At level 15 only the condition for level 10 is met, so only that line has the green colour.
    expect(lines.map((line) => /#6eb84a/i.test(line))).toEqual([true, false, false]);
  });

  test('the words below the button open the book of features', () => {
    const button = ui.mainLayer.addChild(new MainModuleGiftBtnView());
    game.tap(button.lblName);
    expect(isOpen('MoreWaysToPlayView')).toBe(true);
    // The test put the button on the main layer itself, so it also has to take it away.
    button.removeSelf();
  });

  test('the last claim takes the button away', () => {
    const button = ui.mainLayer.addChild(new MainModuleGiftBtnView());
    // The profile has these three gifts still to claim. The button is checked before each claim,
    // so it must outlast the first two and vanish with the third.
    for (const gift of config.moduleGift.list.slice(-3)) {
      expect(button.stage).toBeTruthy();
      game.tap(ui.popup(ModuleGiftBoxTipsView, { params: [gift] }).btnGet);
    }
    expect([button.stage, moduleGiftModel.getIsComplete()]).toEqual([null, true]);
  });

  test('a gift with an extra reward is not complete without it', () => {
    // The table is cut down to a single gift, so whether type 2 is complete depends on this gift
    // alone.
    withTable('moduleGift', [{ ...config.moduleGift.get(1)!, type: 2, exReward: costs('1:1') }]);
    expect(moduleGiftModel.getTypeIsComplete(2)).toBe(false);
    game.player.send(4001, { infos: [{ id: 1, isReward: 1, isExReward: 1 }] });
    expect(moduleGiftModel.getTypeIsComplete(2)).toBe(true);
  });
});

describe('the sprint', () => {
  // Sends a sprint record that ends one minute from the server's present time. Fields given in
  // `more` override the defaults.
  const record = (more = {}) =>
    game.player.send(11621, {
      vo: {
        endTime: svrTmModel.serverTime + 60_000,
        takeState: 0,
        value: 9,
        value2: 3,
        rewardType: 2058,
        ...more,
      },
    });

  test('one goal is enough, and the reward shows once', () => {
    record();
    const { txtDay, btnGo, imgHas } = ui.popup(SprintActView);
    expect(txtDay.text).toBe('创角达到7天（7/7）');
    game.tap(btnGo);
    expect([imgHas.visible, isOpen('AlertRwdGetView')]).toEqual([true, true]);
    ui.closeByName('AlertRwdGetView');
    // The reward window was closed by hand, so a redraw that showed the reward a second time would
    // open it again.
    observer.post(SPRINT_REDRAW);
    expect(isOpen('AlertRwdGetView')).toBe(false);
  });

  test('its button is asked for again when the module opens', () => {
    beLevel(10);
    record();
    const added: number[] = [];
    observer.on(BUTTON_ADD, (id: number) => added.push(id), game);
    game.frames(1000);
    // Requests made while the module was still locked at level 10 are dropped, so that only those
    // after the rise to level 28 count.
    added.length = 0;
    game.player.send(1021, { level: 28 });
    observer.post(CONDITIONS_CHANGED);
    expect(added).toContain(212);
  });

  test('a reward that was earned but not claimed comes by mail at the end', () => {
    netSender.c_11620();
    // The spy has to be in place before the days are skipped, because the mail is sent during the
    // skip.
    const sent = vi.spyOn(game.player, 'send');
    game.skip(8 * DAY);
    expect(sent).toHaveBeenCalledWith(1905, { mails: [expect.objectContaining({ title: '冲刺奖励' })] });
  });

  test('the window closes when the time is over', () => {
    record();
    ui.popup(SprintActView);
    // The record ends after 60 seconds, so 61.5 seconds pass its end by a small margin.
    game.frames(61_500);
    expect(isOpen('SprintActView')).toBe(false);
  });
});

describe('the guides', () => {
  // The columns are the milestones reached, those listed and those marked as reached. After 8
  // reached ones two more are listed, and with none reached the list still has three.
  test.each([
    [0, 3, 0],
    [8, 10, 8],
    [20, 20, 20],
  ])('with %i of 20 milestones reached %i show', (reached, shown, marked) => {
    const today = conditionValue('DAY');
    // The offset makes exactly `reached` rows fall on or before today. On day 5 with 8 reached,
    // the rows run from -2, the eighth is 5 and the ninth is 6.
    const rows = Array.from({ length: 20 }, (_, i) => ({
      id: i + 1,
      type: 2,
      subType: 0,
      pos: 1,
      menuSort: today - reached + 1 + i,
    }));
    // The rows go in backwards, so the result can't depend on the table already being in order.
    withTable('menuGuide', rows.toReversed());
    const list = menuGuideModel.getMaxMenuGuideList(menuGuideModel.getMenuGuideList(2, 0), 2, 0);
    expect([list.length, list.filter(({ coditoin }) => coditoin).length]).toEqual([shown, marked]);
  });

  test('a day and a level of the same number stay two milestones', () => {
    const sorts = (subType: number) =>
      menuGuideModel.getMenuGuideList(3, subType).map(({ menuSort }) => menuSort);
    // The numbers 1, 2 appear in both lists, so equal numbers of different subtypes are not
    // merged.
    expect([sorts(1), sorts(3)]).toEqual([
      [1, 2, 3, 7],
      [1, 2, 4, 5, 6],
    ]);
  });

  test('the server tab marks the days that have passed', () => {
    const today = conditionValue('DAY');
    const [row] = config.menuGuide.list.filter(({ type }) => type === 2);
    // A copy of a server milestone is set to tomorrow, which gives the list one row that is surely
    // not reached.
    withTable('menuGuide', config.menuGuide.list.concat({ ...row!, id: 1000, menuSort: today + 1 }));
    const { list } = ui.show(MenuGuideMainView, { tab: 1 });
    const rows = [1, 2].map((i) => list.rowAt(i)!).map((row) => [row.lblValue.text, row.boxOnPross.visible]);
    expect(rows).toEqual([
      ['开服第3天', true],
      [`开服第${today + 1}天`, false],
    ]);
  });

  // The offer alone brings the first entry and the dots bring the other three. With neither, the
  // advice is empty and its window doesn't stay open.
  test.each([
    [true, true, [450, 20, 3, 11]],
    [true, false, [450]],
    [false, false, []],
  ])('with the offer %s and dots %s the advice is %j', (isOffered, isRed, modules) => {
    vi.spyOn(battleAsks, 'rechargeOffered').mockReturnValue(isOffered);
    vi.spyOn(redMgr, 'getKeyState').mockReturnValue(isRed);
    vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
    expect(sGuildModel.strongerGuildArr().map(({ menuId }) => menuId)).toEqual(modules);
    ui.popup(StrongerGuildView);
    expect(isOpen('StrongerGuildView')).toBe(modules.length > 0);
  });

  test('a way that needs a guild sends a player without one there, and stays', () => {
    beLevel(30);
    const showGuildView = vi.spyOn(linkModel, 'showGuildView').mockReturnValue(true);
    expect(ui.popup(WillStrengView, { params: [7] }).listBtn.selectedIndex).toBe(0);
    const { list, listBtn } = ui.getViewByName(WillStrengView)!;
    game.tap(listBtn.rowAt(2)!);
    const row = list.rowAt(2)!;
    game.tap(row.btn_goto);
    // The second star is lit and the third dark, so this way is rated with two stars.
    expect([row.star2.currentState, row.star3.currentState]).toEqual(['light', 'dark']);
    expect([showGuildView.mock.calls.length, isOpen('WillStrengView')]).toEqual([1, true]);
  });
});
