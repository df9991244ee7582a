/*
 * Plays the goddess screens as a player would: a test opens a view, taps, swipes or lets a server
 * message arrive, then reads labels, visibility and the requests in `game.sent`. Two helpers carry
 * the repeated work, `open` for the panel of one goddess and `texts` for her attribute rows. The
 * goddess on show is shared state in `goddessModel.godSelectId`, which the views both follow and
 * change. The numbers expected rest on the player's starting state, in which goddess 7 has level
 * 12 and goddesses 2 and 3 aren't owned.
 */
import { Module } from '#core/jumps/modules';
import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { heroModel } from '#core/player/HeroModel';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { GodDessMain, GodDevelopMain } from './GodDessMain.ts';
import { GodDessOverLookView } from './GodDessOverLookView.ts';
import type { GodDessUpView } from './GodDessUpView.ts';
import { GodDessView } from './GodDessView.ts';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { GodLevelDesView } from './GodLevelDesView.ts';

const game = useGame(import.meta.dirname, { also: ['comment'] });
// The spies sit on objects that the tests share, such as `goddessAsks` and `ui`, so one left in
// place would change the results of later tests.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * The panel starts on its first tab, so the only page in `grpContent` can be read as a
 * `GodDessUpView`. The cast isn't checked at run time.
 */
const open = (id: number) => {
  const view = ui.show(GodDessView, { params: [id] });
  return { view, page: view.grpContent.children[0] as GodDessUpView };
};
/**
 * Gives the value and the gain of each attribute row. The gain is `false` instead of a text while
 * its group is hidden, as at the highest level.
 */
const texts = (page: GodDessUpView) =>
  page.list_levelUp.dataProvider!.source.map((_, i) => {
    const row = page.list_levelUp.rowAt(i)!;
    return [row.lblValue.text, row.grpAdd.visible && row.lblAdd.text];
  });

test('raising a goddess strengthens the hero and shows the gains of the next level', () => {
  const { page } = open(7);
  const attack = heroModel.getProp(1);
  // Each level gives 18 attack, so level 12 shows 12 * 18 = 216.
  expect(texts(page)[0]).toEqual(['+216', '18']);
  game.tap(page.btn_levelUp);
  expect(game.sent.at(-1)).toEqual(['c_1407', 7, 1, 0]);
  const level = goddessModel.getGoddessByID(7)!.level;
  // One tap may raise her by several levels, so the test takes the level reached from the model
  // and derives the other numbers from it.
  expect(level).toBeGreaterThan(13);
  // Her jewelry adds 5 % to what her levels give.
  const given = (at: number) => 18 * at + Math.floor(0.05 * 18 * at);
  // The bonus is rounded down on the total at each level, so the two totals are subtracted, not a
  // rounded gain. For level 14 that is (252 + 12) - (216 + 10) = 38.
  expect(heroModel.getProp(1) - attack).toBe(given(level) - given(12));
  game.frames(700);
  // At level 36 there is no next gain to show, so the row's second entry becomes `false`.
  expect(texts(page)[0]).toEqual([`+${18 * level}`, level < 36 && '18']);
});

test('a goddess at her level limit leads to the star tab instead of rising', () => {
  const toast = vi.spyOn(ui, 'showMsg').mockReturnValue();
  const { view, page } = open(5);
  // Drops what was sent while the panel opened, so that the empty list below proves that the tap
  // itself sent nothing.
  game.sent.length = 0;
  expect(page.group_upLink.visible).toBe(true);
  game.tap(page.btn_levelUp);
  expect([game.sent, toast.mock.calls.length]).toEqual([[], 1]);
  game.tap(page.lbl_upStarDes);
  expect(view.tabBtn.selectIndex).toBe(1);
});

test('a goddess is activated for one of two costs', () => {
  const { view, page } = open(2);
  const { lbl_materialRelation, group_item2, btn_levelUp } = page;
  expect([lbl_materialRelation.text, group_item2.visible, btn_levelUp.label]).toEqual(['或', true, '激活']);
  // The star tab refuses a goddess who isn't owned, and the selection falls back to 0.
  view.tabBtn.selectIndex = 1;
  expect(view.tabBtn.selectIndex).toBe(0);
  game.tap(btn_levelUp);
  expect([game.sent.at(-1), page.group_active.visible, view.img_fight.visible]).toEqual([
    ['c_1406', 2],
    false,
    true,
  ]);
});

test("jewelry raises the attributes of a goddess's level, and a popup lists by how much", () => {
  // The two mocks describe the same boost in different forms and must agree: 5000 stands for 50 %,
  // which is the factor 1.5 below.
  vi.spyOn(goddessAsks, 'levelBoosts').mockReturnValue('ATT:5000');
  vi.spyOn(goddessAsks, 'boostLevelProps').mockImplementation((_, props) =>
    props.map(({ key, value }) => ({ key, value: key === 'ATT' ? value * 1.5 : value })),
  );
  const { page } = open(7);
  // Both numbers are boosted: 216 * 1.5 = 324 for the level she has and 18 * 1.5 = 27 for the next
  // one.
  expect(texts(page)[0]).toEqual(['+324', '27']);
  game.tap(page.img_addProps);
  const { list_props, group_none } = ui.getViewByName(GodLevelDesView)!;
  expect([list_props.rowAt(0)!.lblOneProp.text, group_none.visible]).toEqual(['+50%', false]);
});

test('the strip shows her jewelry and her set of cards on their tabs', () => {
  const set = { type: 1, setQuality: 4, setName: '权杖·力量', setRes: 'tl_tz_1', number: 4 };
  // Three of the four cards have the type of the set, which gives the 3/4 in its name below.
  const types = [1, 1, 2, 1];
  vi.spyOn(goddessAsks, 'leadingTarotSet').mockReturnValue(set);
  // Jewelry positions count from 1 while the list's rows count from 0, so position 2 fills the
  // second row and the first stays empty.
  vi.spyOn(goddessAsks, 'jewelryAt').mockImplementation((_, pos) =>
    pos === 2 ? { id: 9, name: '星泪', quality: 5, star: 2 } : undefined,
  );
  goddessModel.getGoddessByID(7)!.wearTarots = types.map((type) => ({
    id: 1,
    level: 1,
    exp: 0,
    tarotCfg: { type },
  }));
  game.unlock();
  // The pages themselves belong to other features.
  const { zev } = globalThis as { zev?: object };
  // The spread keeps the rest of `zev` available; only the two page classes are replaced by empty
  // components.
  vi.stubGlobal('zev', { ...zev, GodDessJewelryView: Component, GodDessTarotView: Component });
  const { view } = open(7);
  const turnTo = (tab: number) => {
    view.tabBtn.selectIndex = tab;
    game.frames(700);
  };
  turnTo(2);
  const slots = [0, 1].map((i) => view.skillList.rowAt(i)!);
  expect(slots.map((slot) => [slot.imgBg.source, slot.lblName.text, slot.starDi.visible])).toEqual([
    ['ns_shoushi_1_png', '', false],
    ['color_5_png', '星泪', true],
  ]);
  turnTo(3);
  expect([view.scrolSkill.visible, view.lbl_tarotName.text, !!view.img_tarotSet.filters?.length]).toEqual([
    false,
    '权杖·力量(3/4)',
    true,
  ]);
});

test('a goddess whom the player lacks leads back to the first tab', () => {
  const { view } = open(1);
  view.tabBtn.selectIndex = 1;
  game.frames(1000);
  expect([view.skillList.dataProvider!.source.length, view.scrolSkill.visible]).toEqual([3, true]);
  // Changing the model is enough to move the open panel. Goddess 3 isn't owned, so the star tab
  // can't stay selected.
  goddessModel.godSelectId = 3;
  expect([view.tabBtn.selectIndex, view.godInfoComp.lbl_level.text]).toEqual([0, '未激活']);
});

test('a quick swipe shows the next or previous goddess, a slow one does nothing', () => {
  const { view } = open(1);
  const { touch } = view.stage!;
  // Holds the touch for `ms` milliseconds between its two points, and returns the goddess shown
  // afterwards.
  const swipe = (from: number, to: number, ms: number) => {
    touch.begin(from, 350);
    game.frames(ms);
    touch.end(to, 350);
    return goddessModel.godSelectId;
  };
  const [first, next] = [swipe(400, 400, 100), swipe(400, 250, 100)];
  // The swipes build on each other. Without movement goddess 1 stays, and a quick move to the left
  // leads to 7. The move back takes 900 ms and is ignored; repeated in 100 ms, it returns to 1.
  expect([first, next, swipe(250, 400, 900), swipe(250, 400, 100)]).toEqual([1, 7, 7, 1]);
});

test('a goddess joins the team at its free place; without one the player is led to the line-up', () => {
  const { view } = open(4);
  const jump = vi.spyOn(linkModel, 'doLinkTo');
  game.tap(view.img_fight);
  // The spy lets the real link run, and the empty list shows that no line-up was requested.
  expect([jump.mock.calls, game.sent]).toEqual([[[73]], []]);
  // The server's message leaves the second and third places empty. Goddess 4 takes the first of
  // them and goddess 1 keeps hers.
  game.player.send(1470, { configIds: [1, 0, 0] });
  game.tap(view.img_fight);
  expect([game.sent.at(-1), view.img_fight.label]).toEqual([['c_1469', [1, 4, 0]], '更换']);
});

test("a goddess who picks flowers can't join the team from her panel", () => {
  // There must be a free place here, or the missing request could be explained by a full team
  // instead of the refusal.
  game.player.send(1470, { configIds: [1, 0, 0] });
  const canFight = vi.spyOn(goddessAsks, 'checkCanFight').mockReturnValue(false);
  const { view } = open(4);
  game.tap(view.img_fight);
  expect([canFight.mock.calls, game.sent]).toEqual([[[4]], []]);
});

test('after a lost connection the open panel shows the new level', () => {
  const { view, page } = open(7);
  // Copies the record instead of changing it, so the model learns of level 14 only through the
  // message. The row then shows 14 * 18 = 252.
  const gods = goddessModel.getAllGoddess().map((god) => (god.configId === 7 ? { ...god, level: 14 } : god));
  game.player.send(1401, { info: gods, playGodInfo: null });
  expect([view.godInfoComp.lbl_level.text, texts(page)[0]]).toEqual(['14级', ['+252', '18']]);
});

test('the overview leads to each goddess', () => {
  linkModel.doLinkTo(Module.goddesses);
  const page = ui.getViewByName(GodDessMain)!.stackView.children[0] as GodDessOverLookView;
  expect(page.lbl_count.text).toBe(`4/${config.goddess.list.length}`);
  game.tap(page.list_types.rowAt(2)!);
  const [first, second] = page.list_god.dataProvider!.source;
  expect([first!.id, second!.id]).toEqual([7, 5]);
  // The second row is goddess 5, so this also proves that the tap passes on the row's own goddess
  // and not simply the first.
  game.tap(page.list_god.rowAt(1)!);
  const panel = ui.getViewByName(GodDevelopMain)!.stackView.children[0] as GodDessView;
  expect([panel.godInfoComp.lbl_level.text, goddessModel.godSelectId]).toEqual(['20级', 5]);
});

test('whoever comes back from elsewhere finds the goddess to whom he had turned, and her tab', () => {
  linkModel.doLinkTo(Module.goddess, false, [2]);
  const hub = ui.getViewByName(GodDevelopMain)!;
  // The player now stands on another goddess than the link named. Opening the hub again with the
  // link's parameter would show goddess 2, who isn't owned and can't keep the star tab.
  goddessModel.godSelectId = 7;
  hub.tabBtn.selectPath([0, 1]);
  ui.show(class ElsewhereView extends Component {}, { isReCall: true }).close();
  expect({ goddess: goddessModel.godSelectId, tabs: hub.tabBtn.selectedPath, toasts: game.toasts }).toEqual({
    goddess: 7,
    tabs: [0, 1],
    toasts: [],
  });
});
