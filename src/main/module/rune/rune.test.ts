import { beforeEach, expect, test, vi } from 'vitest';
import { runeId } from '#host/content/rune';
import { grant } from '#host/server/bag';
import { equipsOf, wornPiece } from '#host/server/equip/equip';
import { attributesOf } from '#host/server/player';
import { wornRunesOf } from '#host/server/rune';
import { rowsById } from '#host/world/tables';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { netSender, observer } from '#pub';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import type { SelectResolveRender } from '#common/frame/resolveCells';
import { conditionValue } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED, STATE_AGAIN } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import '#module/tower/TowerModel';
import { type ReplaceRender, ReplaceView } from './ReplaceView.ts';
import { runeModel } from './RuneModel.ts';
import { RuneResolveView } from './RuneResolveView.ts';
import { ResonanceTipsView } from './RuneResonanceView.ts';
import { runeStarModel } from './RuneStarModel.ts';
import { RuneUpView } from './RuneUpView.ts';
import { RuneView } from './RuneView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['bag', 'compose'] });
beforeEach(() => {
  game.unlock();
  game.sent.length = 0;
});

const setBag = (...runes: (readonly [type: number, quality: number, level?: number])[]) =>
  game.player.send(2022, {
    runes: runes.map(([type, quality, runeLv = 1]) => ({ runeId: runeId(type, quality), runeLv })),
  });
const openPage = (): RuneView => {
  const page = ui.show(RuneView);
  game.frames(1600);
  return page;
};

test('slots open with the floor; only the first closed one has a label, and a later one tells its floor', () => {
  const page = openPage();
  const labels = () => Object.values(runeModel.myRunes).map(({ isOpen, lockStr }) => isOpen || lockStr);
  expect(labels().slice(6)).toEqual([true, '符文之塔\n50层开启', '']);
  game.tap(page.rune9);
  expect(game.toasts).toEqual(['该槽位需达到符文之塔60层开启']);
  game.player.send(2706, { curLvl: 50, kstz: 0 });
  expect([page.rune8.imgLock.visible, page.rune9.lblLock.text]).toEqual([false, '符文之塔\n60层开启']);
});

test('if the table names fewer floors than slots, the last one opens the others, too', () => {
  vi.spyOn(rowsById('common'), 'get').mockReturnValueOnce({ id: 203, value: '1,5' });
  netSender.c_2004(runeId(6, 5), 3, 9);
  expect(wornRunesOf(game.player).map(({ pos }) => pos)).toContain(9);
});

test('a slot is offered its own type and those that no slot has, the best first', () => {
  setBag([1, 4, 12], [2, 6], [7, 3], [7, 3, 2]);
  const offered = (pos: number) =>
    runeModel.getRunesByType(pos).map(({ cfg, rune }) => [cfg.type, rune.runeLv]);
  expect(offered(1)).toEqual([
    [1, 12],
    [7, 2],
    [7, 1],
  ]);
  expect(offered(6)).toEqual([
    [7, 2],
    [7, 1],
  ]);
  expect([1, 2, 6].map((pos) => runeModel.checkHighRuneEquip(pos))).toEqual([false, true, true]);
});

test('a candidate shows the attributes of its own level; wearing it brings the old one back and reaches a resonance', () => {
  const page = openPage();
  game.tap(page.btnReplace);
  const popup = ui.getViewByName(ReplaceView)!;
  game.tap(popup.btnWear);
  expect(game.toasts).toEqual(['请先选择符文']);
  const row = popup.lstRune.rowAt(1) as ReplaceRender;
  expect([row.lblLvl.text, row.lstProps.rowAt(0)!.data]).toMatchObject([
    '8级',
    { value: Math.round(480 * 1.03) },
  ]);
  game.tap(row);
  game.tap(popup.btnWear);
  expect(game.sent).toEqual([['c_2004', 7001, 8, 1]]);
  expect(runeModel.getRuneListById(runeId(1, 4)).map(({ runeLv }) => runeLv)).toContain(12);
  const tips = ui.getViewByName(ResonanceTipsView)!;
  expect([tips.lstTips.itemCount, tips.scroller.height, tips.height]).toEqual([1, 130, 458]);
});

test('a rune rises for dust until its limit, which the core lifts', () => {
  const page = openPage();
  const [dust, power] = [itemModel.getCountById(1017), conditionValue('RUNEPOWER')];
  game.tap(page.btnUp);
  expect([page.lblName.text, dust - itemModel.getCountById(1017)]).toEqual(['烈焰符文 13级', 30]);
  expect(conditionValue('RUNEPOWER')).toBeGreaterThan(power);
  game.tap(page.rune5);
  game.tap(page.btnUp);
  expect([page.btnUp.label, page.costItem.visible, game.toasts]).toEqual(['已满级', false, ['已达最大等级']]);
  game.tap(page.imgStar1);
  game.tap(ui.getViewByName(RuneUpView)!.btnUp);
  expect([runeStarModel.heartLv, page.btnUp.label]).toEqual([3, '升级']);
});

test('what depends on runes is tested again when the core rises', () => {
  const tested = vi.fn();
  observer.once(CONDITIONS_CHANGED, tested);
  game.player.send(2010, { heartLv: 3 });
  expect(tested).toHaveBeenCalled();
});

test("the core's bonus is rounded, and a part's bonus comes last", () => {
  withTable('runeUp', [{ ...config.runeUp.get(2)!, runeUp: 'ATT:1500' }]);
  const row = { ...config.rune.get(7001)!, prop: 'ATT:333', equipAddition: '1:250' };
  const rows = runeModel.getRunePropsByPos(row, 1, true);
  expect(rows.map(({ name, valueStr }) => name + valueStr)).toEqual(['攻击383', '武器属性加成2.5%']);
  expect([runeStarModel.checkRed(), runeModel.getRuneCombatAddByPos(2)]).toEqual([false, 0.02]);
});

test('runes that are granted count as items and for the conditions', () => {
  grant(game.player, `${runeId(2, 6)}:2`);
  expect([itemModel.getCountById(runeId(2, 6)), conditionValue('RUNE', 6)]).toEqual([2, 3]);
});

test('resolving groups by id and level, asks before rare runes go, and leaves no tick after a refusal', async () => {
  setBag([1, 3], [1, 3, 3], [1, 3], [2, 4]);
  game.withhold('c_2003');
  const view = ui.popup(RuneResolveView);
  const ticks = () =>
    [0, 1, 2, 3].map((i) => (view.lstRune.rowAt(i) as SelectResolveRender).checkBox.selected);
  game.tap(view.select3);
  expect([ticks(), view.lblName0.text, view.select6.visible]).toEqual([
    [true, true, true, false],
    '符文之尘x39',
    false,
  ]);
  game.tap(view.lstRune.rowAt(3)!);
  game.tap(view.btnResolve);
  await game.answer(false);
  expect(game.sent).toEqual([]);
  game.tap(view.lstRune.rowAt(3)!);
  game.tap(view.btnResolve);
  await game.settle();
  expect(game.sent).toEqual([['c_2003', [runeId(1, 3), runeId(1, 3)], [1, 3], [2, 1]]]);
  expect([ticks(), view.select3.selected]).toEqual([[false, false, false, false], false]);
});

test('a ticked quality scrolls into sight, and resolving it pays and closes', async () => {
  const view = ui.popup(RuneResolveView);
  const [count, dust] = [runeModel.getRuneList().length, itemModel.getCountById(1017)];
  game.tap(view.select3);
  game.frames(100);
  expect(view.lstRune.scrollV).toBe(124);
  game.tap(view.btnResolve);
  await game.settle();
  expect([count - runeModel.getRuneList().length, itemModel.getCountById(1017) - dust]).toEqual([8, 72]);
  expect([view.stage, !!ui.getViewByName(AlertRwdGetView)?.stage]).toEqual([null, true]);
});

test('a level that is told late leaves the choice of another rune open', () => {
  game.tap(openPage().btnReplace);
  const popup = ui.getViewByName(ReplaceView)!;
  game.player.send(2025, { slot: { pos: 1, runeId: runeId(1, 4), runeLv: 13 } });
  expect([!!popup.stage, popup.lblLvl.text]).toEqual([true, '13级']);
  game.player.send(2025, { slot: { pos: 1, runeId: runeId(1, 5), runeLv: 8 } });
  expect(popup.stage).toBeNull();
});

test('runes whose resolving was answered while the connection was lost are offered no more', () => {
  setBag([1, 3], [1, 3], [2, 3]);
  const { lstRune } = ui.popup(RuneResolveView);
  setBag([2, 3]);
  observer.post(STATE_AGAIN);
  expect(lstRune.itemCount).toBe(1);
});

test('a rune raises the attributes of the equipment that its text names', () => {
  const { player } = game;
  const [set] = equipsOf(player).worn;
  const clothes = set.get(2)!;
  const [key = '', value] = config.equip.get(clothes.equipId)!.prop.split(':');
  const attribute = () => Number(Reflect.get(attributesOf(player), key.toLowerCase()));
  function worthOfClothes(): number {
    const dressed = attribute();
    set.set(2, wornPiece(2, 0));
    const bare = attribute();
    set.set(2, clothes);
    return dressed - bare;
  }
  const raised = worthOfClothes();
  // A purple rune in its place adds nothing to the clothes.
  Object.assign(wornRunesOf(player)[1]!, { runeId: runeId(2, 4) });
  expect((raised - worthOfClothes()) / Number(value)).toBeCloseTo(0.02, 3);
});
