import { observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GodCallRewardPreView } from './GodCallRewardPreView.ts';
import { GodCallSuccesView } from './GodCallSuccesView.ts';
import { GodCallSureView } from './GodCallSureView.ts';
import { GodCallView } from './GodCallView.ts';
import { GodCommonWishView } from './GodCommonWishView.ts';
import { goddessCallModel, Pool, SUMMON_RED } from './GoddessCallModel.ts';
import { GodHeightCallSuccessView } from './GodHeightCallSuccessView.ts';
import type { GodHeightCallView } from './GodPoolView.ts';

const game = useGame(import.meta.dirname);
beforeEach(() => void vi.spyOn(ui, 'toast').mockReturnValue());
afterEach(() => {
  goddessCallModel.setSkipAnimation(Pool.high, false);
  observer.rmvByTar(game);
  vi.restoreAllMocks();
});

const info = (pool: number, change: object) => {
  const goddessLotteryInfos = [{ ...goddessCallModel.getGodCallInfo(pool)!, ...change }];
  game.player.send(9951, { recordCommon: null, recordExpert: null, goddessLotteryInfos });
};
const summon = (pool: number, count: 1 | 10) =>
  goddessCallModel.checkStartCallGoddess(config.goddessLottery.get(pool)!, count);
const requests = () => game.sent.filter(([name]) => name === 'c_9952').map(([, ...fields]) => fields);

test.each([
  ['free, although nothing is left of the day', Pool.common, 1, { freeCount: 1, limitCount: 100 }, true],
  ['ten with one free summons and enough tickets', Pool.common, 10, { freeCount: 1 }, true],
  ['ten with one left of the day', Pool.common, 10, { freeCount: 0, limitCount: 99 }, true],
  ['none left of the day', Pool.common, 1, { freeCount: 0, limitCount: 100 }, false],
] as const)('a summons: %s', async (_, pool, count, change, starts) => {
  info(pool, change);
  await summon(pool, count);
  expect(requests()).toEqual(starts ? [[pool, count]] : []);
});

test('without tickets diamonds help, once the player agrees', async () => {
  const ask = vi.spyOn(ui, 'ask').mockResolvedValue(false);
  await summon(Pool.high, 10);
  ui.closeAllPopup();
  await summon(Pool.high, 10);
  expect([ask.mock.calls.length, requests().length]).toEqual([1, 1]);
  ask.mockResolvedValue(true);
  await summon(Pool.high, 10);
  expect(requests()).toHaveLength(2);
  expect(String(ask.mock.calls[0]![0])).toContain('女神之花*20');
});

test('ten results come card by card, and each goddess waits for the player', async () => {
  const { stackView } = ui.show(GodCallView);
  goddessCallModel.setSkipAnimation(Pool.high, true);
  game.tap((stackView.children[0] as GodHeightCallView).btn_ten);
  const view = ui.getViewByName(GodHeightCallSuccessView)!;
  let goddesses = 0;
  for (let i = 0; i < 60 && !view.group_bottom.visible; i++) {
    game.frames(200);
    await Promise.resolve();
    const showcase = ui.getViewByName(GodCallSuccesView);
    if (!showcase?.stage) continue;
    goddesses++;
    expect(view.group_bottom.visible).toBe(false);
    showcase.close();
    await Promise.resolve();
  }
  expect([goddesses > 0, view.item9.visible, view.group_bottom.visible]).toEqual([true, true, true]);
  game.frames(16_000);
  expect(view.stage).toBeNull();
});

test('the whole show goes on by itself, also where its opening cannot be loaded', () => {
  const bonus = [{ bType: 0, id: 1014, count: 10, extraParam: 0 }];
  game.player.send(9953, { lotteryType: Pool.high, costType: 1, bonus, score: 10 });
  const view = ui.getViewByName(GodHeightCallSuccessView)!;
  game.frames(2700);
  expect([view.group_star.numChildren, view.item2.visible]).toEqual([1, false]);
  game.frames(3000);
  expect([view.group_star.numChildren, view.item2.visible]).toEqual([0, true]);
});

test('the common pool is free again after its wait', () => {
  linkModel.doLinkTo(160);
  expect(redMgr.getKeyState(SUMMON_RED.common)).toBe(true);
  info(Pool.common, { freeCount: 0, lastTime: Date.now() });
  expect(goddessCallModel.getFreeWait(Pool.common)).toBeGreaterThan(590_000);
  game.player.send(9953, { lotteryType: Pool.common, costType: 1, bonus: [], score: 0 });
  expect(ui.getViewByName(GodCallSureView)?.stage ?? null).toBeNull();
});

test('a wish opens with the summons made, is told once, and can be given up', () => {
  const red = () => goddessCallModel.checkGodCallWishRed();
  goddessCallModel.resetGodCallWishRead();
  info(Pool.high, { count: 20 });
  expect([red(), goddessCallModel.checkGodCallWishRed(6)]).toEqual([true, false]);
  const view = ui.popup(GodCommonWishView, { params: [Pool.high] });
  expect(red()).toBe(false);
  game.tap(view.list_top.rowAt(2)!);
  expect(view.list_top.selectedIndex).toBe(0);
  game.tap(view.list_top.rowAt(1)!);
  game.tap(view.list_god.rowAt(0)!);
  info(Pool.high, { count: 20, select: [5] });
  game.tap(view.list_god.rowAt(0)!);
  const wishes = game.sent.filter(([name]) => name === 'c_9954' || name === 'c_9955');
  expect(wishes).toEqual([
    ['c_9954', Pool.high, [5]],
    ['c_9955', Pool.high, [5]],
  ]);
});

test('a preview leaves out whom nobody can have yet', () => {
  const names = () =>
    ui.popup(GodCallRewardPreView, { params: [Pool.high] }).list_heightReward.dataProvider!.source.length;
  const all = names();
  vi.spyOn(goddessModel, 'checkGodIsOpen').mockImplementation(({ quality }) => quality < 6);
  expect(all - names()).toBe(2);
});
