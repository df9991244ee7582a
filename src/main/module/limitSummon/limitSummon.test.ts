/*
 * Tests the limited summon, its trial, packs, shop and drop page in a simulated game that includes
 * the server's side. Most tests tap buttons or call the models, then compare the commands sent,
 * the toasts, the orders and what the views show. Where a state would take long to reach, a test
 * sends the server's message itself or moves the clock with `game.skip`. Where exact rows matter,
 * `withTable` replaces a config table.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { addGoddess } from '#host/server/goddess';
import { enterPlay } from '#host/server/player';
import { DAMAGE_DEALT } from '#battle/events';
import type { Msg } from '#protocol/wire';
import { redMgr } from '#core/red/RedMgr';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { RoleType } from '#scene/unit/RoleInfo';
import { BattleWinView } from '#battle/result/BattleWinView';
import { mailModel } from '#module/mail/MailModel';
import { Shop, shopModel } from '#module/shop/ShopModel';
import { GodHeightCallSuccessView } from '#module/summon/GodHeightCallSuccessView';
import { goddessCallModel, Pool } from '#module/summon/GoddessCallModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { LimitCallDropView, type NewZhuLiRender } from './economyPages.ts';
import { LimitCallMainView } from './LimitCallMainView.ts';
import { LimitFightView } from './LimitFightView.ts';
import { LimitGodHurtRankView } from './LimitGodHurtRankView.ts';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import type { LimitGodShiLianView } from './LimitGodShiLianView.ts';
import { LimitOutComposeView } from './LimitOutComposeView.ts';
import { LimitOutFightView } from './LimitOutFightView.ts';
import { LIMIT_RED, newLimitCallModel } from './NewLimitCallModel.ts';
import type { NewLimitCallView } from './NewLimitCallView.ts';
import { NewLimitGodChooseView } from './NewLimitGodChooseView.ts';
import { NewLimitRwdInfoView, type NewRwdRender } from './NewLimitRwdInfoView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['summon'] });
useField();
const DAY = 86_400_000;
beforeEach(() => game.unlock());

/**
 * Follows the link as a player would and returns the page inside the main view. The type `P` is
 * only claimed by the caller and isn't checked at run time.
 */
function open<P>(moduleId: number): P {
  linkModel.doLinkTo(moduleId);
  return ui.getViewByName(LimitCallMainView)!.gContent.children[0] as unknown as P;
}
/**
 * Tells the client the day's numbers directly, so that a test needn't make the summons first.
 */
const counts = (todayNum: number, todayDiamond: number, lucky = 0) =>
  game.player.send(10_705, { todayNum, todayDiamond, lucky });
const redOf = (key: number): boolean => {
  // Lets the game run on before the flag is read, so that a pending update can reach it.
  game.frames(300);
  return redMgr.getKeyState(key);
};

test('diamonds show for as many summons as the day still allows', () => {
  const page = open<NewLimitCallView>(Module.limitedSummon);
  const shown = () => [page.costOne.visible, page.costTen.visible];
  counts(0, 0);
  expect(shown()).toEqual([true, true]);
  // With 45 summons paid by diamonds the day still allows one more, but not ten. The button for
  // ten therefore falls back to the tickets: 24 owned, 10 needed.
  counts(45, 45);
  expect([shown(), page.lblCostTen.text]).toEqual([[true, false], '24/10']);
  counts(50, 50);
  expect([shown(), page.lblCostOne.text]).toEqual([[false, false], '24/1']);
});

test('tickets pay at once and one summons at a time; diamonds are asked for, and paid only then', async () => {
  const page = open<NewLimitCallView>(Module.limitedSummon);
  game.tap(page.checkSkip);
  expect(goddessCallModel.isSkipped(Pool.limited)).toBe(true);
  // Holds back the answer, so the second tap comes while the first summons is still under way and
  // must send nothing.
  game.withhold('c_10703');
  game.tap(page.btnTen);
  game.tap(page.btnOne);
  expect(game.sentOf('c_10703')).toEqual([['c_10703', 10, 1, 0]]);
  // This profile has to pay ten summons with diamonds. The login also starts a new record of sent
  // commands, which is why none is expected after the refusal below.
  game.login('stocked');
  newLimitCallModel.startLottery(10, 1);
  expect(await game.answer(false)).toContain('2600');
  expect(game.sentOf('c_10703')).toEqual([]);
  newLimitCallModel.startLottery(10, 1);
  await game.answer(true);
  // The last number tells how the summons is paid: 1 here for diamonds, 0 above for tickets.
  expect(game.sentOf('c_10703')).toEqual([['c_10703', 10, 1, 1]]);
  expect([newLimitCallModel.todayNum, newLimitCallModel.todayDiamond]).toEqual([10, 10]);
  const result = ui.getViewByName(GodHeightCallSuccessView)!;
  // `{ length: 10 }` asks for ten entries without saying which ones.
  expect(result.showOpt.params).toMatchObject([10, 10, { length: 10 }, 100, 101, 1]);
});

test("nothing is summoned beyond the day's limit or after the event", () => {
  const page = open<NewLimitCallView>(Module.limitedSummon);
  // After 195 summons ten more would pass the day's limit, but one more fits. So the first tap
  // only raises a toast and the second sends the single command.
  counts(195, 0);
  game.tap(page.btnTen);
  game.tap(page.btnOne);
  expect(game.sentOf('c_10703')).toHaveLength(1);
  ui.closeAllPopup();
  game.skip(5 * DAY);
  // Calls the model directly, because the page has closed with the event.
  newLimitCallModel.startLottery(1, 1);
  expect(game.toasts).toEqual(['今日剩余次数不足', '已超时']);
  expect(game.sentOf('c_10703')).toHaveLength(1);
  expect([
    ui.getViewByName(LimitCallMainView)?.stage ?? null,
    linkModel.checkCanLinkByModuleId(Module.limitedSummon),
  ]).toEqual([null, false]);
});

test('another wish has its own goddess, and a longer way to her', () => {
  const page = open<NewLimitCallView>(Module.limitedSummon);
  // The same count of 90 leaves nothing to go for the first wish, while the second wish, chosen
  // below, still shows 30.
  counts(0, 0, 90);
  expect([page.fntSure.text, page.imgNew.visible]).toEqual(['0', true]);
  game.tap(page.btnWish);
  const popup = ui.getViewByName(NewLimitGodChooseView)!;
  game.tap(popup.listGod.rowAt(1)!);
  game.tap(popup.btnSure);
  expect(game.sentOf('c_10702')).toEqual([['c_10702', 2]]);
  expect([page.fntSure.text, page.imgNew.visible, page.imgHead.source]).toEqual([
    '30',
    false,
    'goddessHead_10_png',
  ]);
});

test('the list of chances shows the card and shards of the current wish', () => {
  // `showWeight` counts hundredths of a percent, so 250 reads 2.5% and 1000 reads 10%. The first
  // row has no item of its own and shows its `num`, 7; the second shows the 4 of its item instead
  // of its `num`.
  withTable('LimitSummon', [
    { id: 1, type: 2, item: [], num: 7, showWeight: 250 },
    { id: 2, type: 3, item: [{ key: 1014, value: 4 }], num: 1, showWeight: 1000 },
  ]);
  const { listRwd } = ui.popup(NewLimitRwdInfoView);
  const texts = [0, 1].map((i) => {
    const { lblRate, lblNum } = listRwd.rowAt(i) as unknown as NewRwdRender;
    return [lblRate.text, lblNum.text];
  });
  expect(texts).toEqual([
    ['2.5%', '7'],
    ['10%', '4'],
  ]);
});

// ---- the trial ----

const goddess = (id: number, godType: number) => ({ id, godType });

// The bonus isn't simply the number of the shared part: three of part 3 give 2, and three of part
// 2 give 3. A pair with a third part gives nothing, and neither does a team of two.
test.each([
  [[1, 1, 1], 1],
  [[3, 3, 3], 2],
  [[2, 2, 2], 3],
  [[1, 2, 3], 4],
  [[1, 1, 2], 0],
  [[1, 1], 0],
])('a team of the parts %j has the bonus %i', (parts, bonus) => {
  // Each member gets its own id, so equal parts still make different goddesses.
  parts.forEach((part, i) => limitGodslModel.changeGodFightState(goddess(i + 1, part), true));
  expect(limitGodslModel.getGodOutComposeType()).toBe(bonus);
});

test.each([
  [[1, 4, 6], { hero: 1, goddess: 1.15 }],
  [[2, 3, 8], { hero: 1.15, goddess: 1 }],
  [[5, 7, 10], { hero: 1.15, goddess: 1.15 }],
  [[1, 2, 5], { hero: 1.15, goddess: 1.15 }],
])('the goddesses %j make those hit harder whom the text of their bonus names', (team, factors) => {
  // A fixed random number makes both fights roll alike, so that only the bonus can change the
  // damage.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const { player } = game;
  for (const id of team) addGoddess(player, id);
  // Runs a trial with the given goddesses and reads the first blow of the hero and of the first
  // goddess from the battle report that the server sends.
  const firstBlows = (goddesses: number[]) => {
    // Each run begins in the city, because the run before it has put the player into the trial.
    enterPlay(player, Play.city);
    // The fight itself isn't shown.
    const send = vi.spyOn(player.connection!, 'send').mockReturnValue();
    netSender.c_10710(goddesses);
    // Flattens the recorded calls down to single messages, whether they were sent one by one or in
    // arrays.
    const messages = send.mock.calls.flat(2) as unknown as ({ command: string } & Msg<1206>)[];
    const [report] = messages.find(({ command }) => command === '1206')!.reports!;
    send.mockRestore();
    const { playerInfo, goddess: companions } = report!.attacker!.player!;
    const actions = report!.rounds!.flatMap((round) => round.actions ?? []);
    const blowOf = (id: number) => actions.find(({ actor }) => actor === id)!.skillInfo![0]!.hurt;
    return { hero: blowOf(playerInfo!.playerId), goddess: blowOf(companions![0]!.id) };
  };
  // One goddess is too few for a bonus, so this is the measure for the full team. She also leads
  // the full team, so both runs look at the same goddess.
  const plain = firstBlows(team.slice(0, 1));
  const raised = firstBlows(team);
  // The ratio cancels the base damage and leaves the factor. `toBeCloseTo` compares to two
  // decimals by default, which absorbs the rounding of the damage.
  expect(raised.hero / plain.hero).toBeCloseTo(factors.hero);
  expect(raised.goddess / plain.goddess).toBeCloseTo(factors.goddess);
});

test('looking at the bonuses leaves the team as it is', () => {
  const { listTop } = ui.popup(LimitOutComposeView);
  // The list keeps three rows for an empty team, and an empty place has `undefined` as its data.
  expect([limitGodslModel.fightGodInfo, listTop.itemCount, listTop.rowAt(0)!.data]).toEqual([
    [],
    3,
    undefined,
  ]);
});

test('a challenge costs more each time, up to the last price; the first one of the day calls the player', () => {
  const at = (challengeTimes: number) => {
    // Only `challengeTimes` matters here; the other fields are filled with neutral values.
    game.player.send(10_709, { challengeTimes, totalHurt: 0, lastHurt: 0, claimed: [], isBeaten: 0 });
    return [limitGodslModel.getPriceByCount(), redOf(LIMIT_RED.trial)];
  };
  // The first challenge is free and raises the red flag, the second costs 20, and a count of 9
  // gets the last price.
  expect([0, 1, 9].map(at)).toEqual([
    [0, true],
    [20, false],
    [100, false],
  ]);
});

test('a challenge counts although the connection breaks during the fight', () => {
  const before = newLimitCallModel.totalHurt;
  // Sent without the page, so the connection can break before the client has reported the end of
  // the fight.
  netSender.c_10710([1, 7, 10]);
  expect(userModel.playsType).toBe(Play.limitedTrial);
  game.reconnect();
  expect(userModel.playsType).toBe(Play.stage);
  // Compares with the earlier total, as the exact damage depends on the team.
  expect(newLimitCallModel.totalHurt).toBeGreaterThan(before);
});

test('the chosen team fights, its damage is counted and brings rewards', async () => {
  // A replay needs a hero.
  enterPlay(game.player, Play.city);
  const page = open<LimitGodShiLianView>(Module.limitedTrial);
  const before = newLimitCallModel.totalHurt;
  game.tap(page.btnFight);
  const popup = ui.getViewByName(LimitOutFightView)!;
  // Nobody has been chosen yet, so this relies on the popup filling the team when it opens.
  // Removing one of the three must leave two, and two are still enough to fight.
  const first = limitGodslModel.fightGodInfo[0]!;
  game.tap((popup.listTop.rowAt(0) as unknown as { btnRemove: typeof popup.btnFight }).btnRemove);
  expect(limitGodslModel.fightGodInfo).toHaveLength(2);
  game.tap(popup.btnFight);
  await game.settle();
  const team = limitGodslModel.fightGodInfo.map(({ id }) => id);
  expect(game.sentOf('c_10710')).toEqual([['c_10710', team]]);
  expect([team.includes(first.id), userModel.playsType]).toEqual([false, Play.limitedTrial]);

  const display = ui.getViewByName(LimitFightView)!;
  game.frames(6000);
  const [mine, hers] = [display.lblHurt3.text, display.lblHurt0.text];
  // The pattern wants a digit from 1 to 9 first, so a line that still shows 0 fails.
  expect(mine).toMatch(/^我：[1-9]/);
  expect(hers).toMatch(new RegExp(`^${config.goddess.get(team[0])!.name}：[1-9]`));
  // A pet with the id of the team's first goddess but with `onlyId` 1. Its huge damage must not
  // reach her line, so the goddess id alone can't decide whose blow is counted.
  const pet = { roleType: RoleType.pet, basicInfo: { id: team[0], onlyId: 1 } };
  observer.post(DAMAGE_DEALT, pet, null, 99_999_999);
  expect(display.lblHurt0.text).toBe(hers);

  const result = () => ui.popups.find((view) => view instanceof BattleWinView);
  // Plays on in small steps until the result appears. The cap of 300 steps lets a fight that never
  // ends fail the test instead of hanging it.
  for (let i = 0; i < 300 && !result(); i++) {
    game.frames(250);
    await game.settle();
  }
  expect(newLimitCallModel.totalHurt).toBeGreaterThan(before);
  // Closing the result leaves the trial, and the `end` of the play record then empties the team
  // that is checked below.
  result()!.close();
  game.frames(1000);
  await game.settle();
  expect([userModel.playsType === Play.limitedTrial, display.stage, limitGodslModel.fightGodInfo]).toEqual([
    false,
    null,
    [],
  ]);

  const { listTier } = ui.popup(LimitGodHurtRankView);
  // The second row holds tier 2, the id that the command must carry.
  game.tap((listTier.rowAt(1) as unknown as { btnGet: typeof popup.btnFight }).btnGet);
  expect(game.sentOf('c_10712')).toEqual([['c_10712', 2]]);
  expect(newLimitCallModel.getTierState(config.limitSummonHurt.get(2)!)).toBe(2);
});

// ---- the economy ----

test("what the trial's damage has earned and nobody has claimed comes by mail when the event stops", () => {
  const mails = () => mailModel.getMailArr()!.filter(({ title }) => title === '女神试炼');
  game.skip(5 * DAY);
  expect(newLimitCallModel.checkRunning()).toBe(false);
  // One mail brings three attachments. Three days later there is still just one, so the rewards
  // aren't sent twice, and the damage is back to 0.
  expect(mails().map(({ fj }) => fj?.length)).toEqual([3]);
  game.skip(3 * DAY);
  expect([mails().length, newLimitCallModel.totalHurt]).toEqual([1, 0]);
});

test('a free pack is claimed once, and a paid one sells until its limit', async () => {
  const page = open<{ listPack: { rowAt(i: number): NewZhuLiRender } }>(Module.limitedSummonPacks);
  // Looks the row up at each use, because a purchase sets the list anew.
  const rowAt = (i: number) => page.listPack.rowAt(i);
  expect(redOf(LIMIT_RED.packs)).toBe(true);
  game.tap(rowAt(0).btnBuy);
  expect([rowAt(0).btnBuy.visible, rowAt(0).imgHas.visible, redOf(LIMIT_RED.packs)]).toEqual([
    false,
    true,
    false,
  ]);
  // Three paid purchases bring the limit down to 0. The fourth tap must end in a toast and leave
  // no order open.
  for (let i = 0; i < 3; i++) {
    game.tap(rowAt(1).btnBuy);
    await game.pay();
  }
  expect(rowAt(1).lblLimit.text).toBe('每日限购:0');
  game.tap(rowAt(1).btnBuy);
  expect([game.toasts, game.orders]).toEqual([['购买次数不足'], []]);
});

test("what the event's shop sells once per event is for sale again in the next one", () => {
  const shards = 18_004;
  // Finds the entry anew at each call, so the number isn't read from an entry kept from an earlier
  // day.
  const boughtNow = (): number =>
    shopModel.boughtOf(
      shopModel.getShopListByType(Shop.limitSummon).find(({ shopCifg: { id } }) => id === shards)!,
    );
  netSender.c_3506(Shop.limitSummon, shards, 20, 0);
  // The next day the 20 still count, so the limit isn't a daily one. Seven days further on another
  // event runs and the count starts at 0.
  game.skip(DAY);
  expect(boughtNow()).toBe(20);
  game.skip(7 * DAY);
  expect(boughtNow()).toBe(0);
});

test('no payment begins under a page that is still open when the event ends', () => {
  const page = open<{ listPack: { rowAt(i: number): NewZhuLiRender } }>(Module.limitedSummonPacks);
  // Moves the end into the past without moving the clock, since `game.skip` would close the page
  // as well.
  newLimitCallModel.endTime = 1;
  game.tap(page.listPack.rowAt(1).btnBuy);
  expect([game.toasts, game.orders]).toEqual([['已超时'], []]);
});

test('places that are locked are not named as sources', () => {
  // Removes the spies set so far, because this test needs the real check of the level in `menu`.
  vi.restoreAllMocks();
  const source = (id: number, typeId: number, opentype: number) => ({
    id,
    typeId,
    opentype,
    name: '',
    desc: '',
    icon: 'a',
  });
  withTable('menu', [
    { id: 9990, name: '', openParam: [{ key: 'LEVEL', value: 99_999 }] },
    { id: 60, name: '' },
  ]);
  // Source 1 drops out, as its module asks for level 99999. Source 2 stays because its module has
  // no condition, and source 3 because an `opentype` of 0 skips the check although its module is
  // locked.
  withTable('LimitSummonDrop', [source(1, 9990, 1), source(2, 60, 1), source(3, 9990, 0)]);
  const { listDrop } = ui.popup(LimitCallDropView);
  expect([0, 1].map((i) => (listDrop.rowAt(i)!.data as { id: number }).id)).toEqual([2, 3]);
  expect(listDrop.itemCount).toBe(2);
});
