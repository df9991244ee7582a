/*
 * Plays the line-up screens against the game that useGame sets up: the tests tap rows and buttons,
 * then compare the messages sent, the toasts and the team in godZhenRongModel. Some of them set
 * the team with game.player.send or call netSender directly, past the views. The tests that rely
 * on the starting team expect [1, 7, 0], with the third place locked.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { AppConfig, netSender } from '#pub';
import { useGame } from '#test/game';
import { IS_OUT, PLACE_LOCKED } from '#host/content/lineUp';
import { addGoddess, busySources } from '#host/server/goddess';
import { attributesOf } from '#host/server/player';
import { fightMgr } from '#battle/FightModule';
import { ReportBattle } from '#battle/report/ReportBattle';
import { ui } from '#core/views/UIMgr';
import { GodOutComposeSuccessView } from './GodOutComposeView.ts';
import { GodOutFightView } from './GodOutFightView.ts';
import { godZhenRongModel } from './GodZhenRongModel.ts';
import { GodZhenRongRecommendView } from './GodZhenRongRecommendView.ts';
import { GodZhenRongSaveView } from './GodZhenRongSaveView.ts';
import { GodZhenRongView } from './GodZhenRongView.ts';
import { lineUpAsks } from './lineUpAsks.ts';

const game = useGame(import.meta.dirname, { also: ['goddess'] });
afterEach(() => void vi.restoreAllMocks());

type Grid = GodOutFightView['lstGod'] | GodZhenRongSaveView['list_god'];
const idsIn = (grid: Grid) => grid.dataProvider!.source.map(({ id }) => id);
const tapGoddess = (grid: Grid, id: number) => game.tap(grid.rowAt(idsIn(grid).indexOf(id))!);

// The last three give 0 for two reasons: 0 and 999 have no row, which leaves two roles, too few
// for a full team; 7 has another role than 1 and 4.
test.each([
  [[1, 4, 6], 1],
  [[2, 3, 8], 2],
  [[5, 7, 10], 3],
  [[1, 4, 0], 0],
  [[1, 4, 999], 0],
  [[1, 4, 7], 0],
])('the line-up %j has type %i', (ids, type) => {
  expect(godZhenRongModel.getZhenRongType(ids)).toBe(type);
});

test('a tap takes a goddess out, or puts her into the first free place', () => {
  const { lstGod, listFightGod } = ui.popup(GodOutFightView);
  // From [1, 7, 0] this leaves [0, 7, 0], so 5 then takes the first place, not the third.
  tapGoddess(lstGod, 1);
  expect(listFightGod.rowAt(0)!.godItem.lbl_noneTips.text).toBe('请选择要上阵的女神');
  tapGoddess(lstGod, 5);
  expect([godZhenRongModel.teamIds, idsIn(lstGod).slice(0, 4)]).toEqual([
    [5, 7, 0],
    [5, 7, 1, 4],
  ]);
  const { lbl_hurtNum, list_skill } = listFightGod.rowAt(0)!.godItem;
  expect([lbl_hurtNum.text, list_skill.itemCount]).toEqual(['对怪减伤+8%', 2]);
});

test('on a slow network, quick taps add one goddess each, and a double tap adds only one', () => {
  game.player.send(1470, { configIds: [1, 0, 0] });
  // With the answers held back, the confirmed team stays [1, 0, 0] during the taps while the
  // wanted one moves on.
  game.withhold('c_1469');
  const { lstGod } = ui.popup(GodOutFightView);
  game.frames(1000);
  const tapQuickly = (id: number) => {
    const row = lstGod.rowAt(idsIn(lstGod).indexOf(id))!;
    const { x, y } = row.localToGlobal(row.width / 2, row.height / 2);
    lstGod.stage!.touch.tap(x, y);
  };
  // The tap on 1 empties her place, the first on 4 fills it, the second on 4 does nothing, and 5
  // gets the next place. Each request carries the whole wanted team.
  [1, 4, 4, 5].forEach(tapQuickly);
  expect([game.sent, game.toasts]).toEqual([
    [
      ['c_1469', [0, 0, 0]],
      ['c_1469', [4, 0, 0]],
      ['c_1469', [4, 5, 0]],
    ],
    [],
  ]);
  // These answer the first two requests; the third is still open. So 4 now has a confirmed place
  // and a tap takes her out, while 5 stays in the request although she isn't confirmed yet.
  game.player.send(1470, { configIds: [0, 0, 0] });
  game.player.send(1470, { configIds: [4, 0, 0] });
  game.frames(100);
  tapQuickly(4);
  expect(game.sent.at(-1)).toEqual(['c_1469', [0, 5, 0]]);
});

test.each([
  ['the player lacks', 10, [1, 7, 0], /晨辉女神还未获得/],
  ['picks flowers', 5, [1, 0, 0], /花园/],
  ['would need the locked place', 4, [1, 7, 0], /第三个出战位/],
  ['finds no place', 4, [1, 7, 5], /已满/],
])('a goddess who %s is refused', (_, id, configIds, toast) => {
  vi.spyOn(lineUpAsks, 'gardenGoddesses').mockReturnValue([5]);
  game.player.send(1470, { configIds });
  const { lstGod } = ui.popup(GodOutFightView);
  expect(idsIn(lstGod).at(-1)).toBe(5);
  lstGod.scrollV = id === 5 ? 70 : 0;
  tapGoddess(lstGod, id);
  expect([game.sent, game.toasts]).toEqual([[], [expect.stringMatching(toast)]]);
});

test.each([
  [false, /VIP3或完成/],
  [true, /^解锁条件\n完成/],
])('the locked card, with recharge hidden: %s', (hidden, text) => {
  vi.spyOn(AppConfig, 'hideWxIosRmb', 'get').mockReturnValue(hidden);
  expect(ui.popup(GodOutFightView).listFightGod.rowAt(2)!.godItem.lbl_noneTips.text).toMatch(text);
});

test('a preset is edited, saved and made the team', () => {
  const { list_zhenRong } = ui.popup(GodZhenRongView);
  const first = () => list_zhenRong.rowAt(0)!;
  expect(list_zhenRong.rowAt(1)!.lbl_notOpenTip.text).toBe('女神契约达到2级解锁');
  game.tap(first().btn_outfight);
  game.tap(first().list_godHead.rowAt(0)!);
  const editor = ui.getViewByName(GodZhenRongSaveView)!;
  // The draft goes from [0, 0, 0] to [1, 5, 0], then the close button makes it [0, 5, 0], and 4
  // fills the gap: [4, 5, 0].
  for (const id of [1, 5]) tapGoddess(editor.list_god, id);
  game.tap(editor.top0.btnClose);
  tapGoddess(editor.list_god, 4);
  game.tap(editor.btn_save);
  game.frames(500);
  game.tap(first().btn_outfight);
  expect(game.toasts).toEqual(['该阵容还没有女神，请先编辑']);
  expect([godZhenRongModel.teamIds, first().img_equip.visible, editor.stage]).toEqual([
    [4, 5, 0],
    true,
    null,
  ]);
  const send = vi.spyOn(game.player, 'send');
  // The view doesn't check whether the preset is already out; the request goes through and the
  // server answers with the notice.
  game.tap(first().btn_outfight);
  expect(send.mock.calls).toContainEqual([
    1024,
    { msg: expect.objectContaining({ notice: { noticeId: IS_OUT, ids: [], replaces: [] } }) as unknown },
  ]);
});

test.each([
  ['a replay comes first', 3, true, '该场景不可更改出战状态'],
  ['one is missing', 2, false, '尚未拥有该阵容的全部女神'],
  ['they are out', 3, false, '该阵容已在出战中'],
  ['the fight goes on', 0, false, '战斗中无法切换阵容'],
])('a recommendation is refused: %s', (_, index, replay, toast) => {
  game.login('late');
  // The fight goes on in all four cases, so the first three also prove that their reason comes
  // before it.
  vi.spyOn(fightMgr, 'isLeaveFight', 'get').mockReturnValue(false);
  const before = fightMgr.curBattle;
  const { list_recommend } = ui.popup(GodZhenRongRecommendView);
  list_recommend.scrollToIndex(index);
  const { btn_outfight } = list_recommend.rowAt(index)!;
  if (replay) Object.assign(fightMgr, { curBattle: Object.create(ReportBattle.prototype) });
  game.tap(btn_outfight);
  // restoreAllMocks doesn't undo a plain assignment, so the battle is put back here, before an
  // expectation can fail.
  Object.assign(fightMgr, { curBattle: before });
  expect([game.sent, game.toasts]).toEqual([[], [toast]]);
});

test('a recommendation that needs the locked place leaves the team as it is', () => {
  const send = vi.spyOn(game.player, 'send');
  // Without 6 the view would refuse because a goddess is missing, and nothing would be sent.
  addGoddess(game.player, 6, 1);
  game.tap(ui.popup(GodZhenRongRecommendView).list_recommend.rowAt(0)!.btn_outfight);
  expect([game.sent, godZhenRongModel.teamIds]).toEqual([[['c_1469', [1, 4, 6]]], [1, 7, 0]]);
  expect(send.mock.lastCall).toMatchObject([
    1024,
    { msg: { notice: { noticeId: PLACE_LOCKED, replaces: ['3'] } } },
  ]);
});

test('a line-up with a goddess who picks flowers is refused', () => {
  // Cutting the list back to this length removes the added source even if the test fails.
  const others = busySources.length;
  busySources.push(() => [5]);
  onTestFinished(() => void (busySources.length = others));
  // Sent without a view, so that the server's own check is what refuses.
  netSender.c_1469([1, 5, 0]);
  expect(godZhenRongModel.teamIds).toEqual([1, 7, 0]);
  netSender.c_1469([1, 4, 0]);
  expect(godZhenRongModel.teamIds).toEqual([1, 4, 0]);
});

test('three goddesses with the same role strengthen the hits that their text names', () => {
  game.login('late');
  const damageOfGoddesses = () => attributesOf(game.player).goddmg;
  netSender.c_1469([0, 0, 0]);
  const before = damageOfGoddesses();
  netSender.c_1469([1, 4, 0]);
  // Each of them has a talent, too, and from her first star on a passive skill.
  const talents = 2000;
  expect(damageOfGoddesses() - before).toBe(talents + 1500);
  netSender.c_1469([1, 4, 6]);
  // Three talents give 3000, two passive skills 3000 and the shared role 1500, so 7500 against
  // 3500 for two goddesses.
  expect(damageOfGoddesses() - before).toBe(3000 + 2 * 1500 + 1500);
});

test('a recommended line-up becomes the team, and only a new effect opens the popup', () => {
  game.login('late');
  const row = ui.popup(GodZhenRongRecommendView).list_recommend.rowAt(0)!;
  expect([row.lbl_title.text, row.lbl_des.text]).toEqual([
    '推荐1　强攻+强攻+强攻',
    '三位强攻女神出战时，女神伤害提高15%',
  ]);
  game.tap(row.btn_outfight);
  const success = ui.getViewByName(GodOutComposeSuccessView)!;
  game.frames(1000);
  expect([success.lbl_des.text.slice(0, 6), success.img_bg.height]).toEqual(['【烈阳之阵】', 370]);
  game.tap(success);
  // The popup opens only for a type that isn't 0 and differs from the previous one; with 12 in
  // place of 1 it stays closed.
  game.player.send(1470, { configIds: [12, 4, 6] });
  game.frames(500);
  expect(success.stage).toBeNull();
});
