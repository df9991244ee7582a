/*
 * Plays the island through the real views against the simulated host: opening and closing,
 * stamina, the boss and its rewards, the target list, the merchant and leaving. Most tests start
 * with `land`, which enters as a player would, and then act on the host's scene or tap the view.
 * Time passes only as the game is advanced, so the order of taps, frames and answers is part of
 * each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { EXIT_WANTED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { Beast, PetIslandNotice, SHELL } from '#host/content/petisland';
import { sceneOf } from '#host/scene/livePlays';
import { give } from '#host/server/bag';
import { shiftPlay } from '#host/server/limitPlay';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { asks } from '#scene/asks';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { PetislandFightView } from './PetislandFightView.ts';
import { PetIslandEnterView, PetislandMainView } from './PetislandMainView.ts';
import { petislandModel } from './PetislandModel.ts';
import { PetIslandRwdView } from './PetIslandRwdView.ts';
import { type PetislandShopRender, PetislandShopView } from './PetislandShopView.ts';
import type { WinPetislandView } from './WinPetislandView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();
beforeEach(() => void game.unlock());

const STAMINA = 54;

/** Enters the island through the popup that announces it. Without `withOthers` the host's other players are removed. */
function land(withOthers = false, lasts?: number) {
  // The island opens 1000 ms from now. The 2500 ms after this cover the opening and the popup that
  // announces it.
  shiftPlay(game.player.world, 13, 1000, lasts);
  game.frames(2500);
  game.tap(ui.getViewByName(PetIslandEnterView)!.btnEnter);
  game.frames(1000);
  game.tap(ui.getViewByName(PetislandMainView)!.btnFight);
  const scene = sceneOf(game.player)!;
  // The host's other players are the units with neither an `entry` nor a `player`. Removing them
  // keeps them from fighting the boss or changing the ranking.
  if (!withOthers) for (const one of scene.all) if (!one.entry && !one.player) scene.remove(one);
  game.frames(1200);
  const boss = scene.monsters.find(({ combatant }) => combatant.rowId === Beast.summoned)!;
  return { scene, boss, hero: scene.fighterOf(game.player)!, view: ui.getViewByName(PetislandFightView)! };
}

test('while the island is closed the server refuses; stamina is bought three times a day', async () => {
  shiftPlay(game.player.world, 13, 3_600_000);
  // Takes away exactly what the player has, so the count starts at 0.
  give(game.player, STAMINA, -petislandModel.tili);
  const view = ui.show(PetislandMainView);
  game.frames(1000);
  game.tap(view.btnFight);
  // The request does go out once; that the player is still outside is checked next.
  expect([view.txtTime.text.slice(0, 4), view.btnFight.showEffect, game.sentOf('c_11317').length]).toEqual([
    '距离开启',
    false,
    1,
  ]);
  expect(userModel.playsType).not.toBe(Play.petIsland);
  for (let times = 0; times < 3; times++) {
    game.tap(view.btnJia);
    await game.answer(true);
    game.frames(500);
  }
  // The fourth tap meets a limit that is used up, so there is a message and no question to answer.
  // The three purchases have brought 0 to 90, which is 30 each.
  game.tap(view.btnJia);
  expect([view.txtTili.text, game.toasts.at(-1)]).toEqual(['90', '今日的体力购买次数已用完']);
});

test('who is on the island when its time is over learns why he has left it', () => {
  // The island opens after 1000 ms and lasts 10000, so it closes at about 11000. `land` takes
  // about 4700 of that, and the 10000 ms below go past the end.
  land(false, 10_000);
  expect(userModel.playsType).toBe(Play.petIsland);
  game.frames(10_000);
  expect(userModel.playsType).toBe(Play.stage);
  expect(chatModel.linesOf(Channel.system).at(-1)?.notice?.noticeId).toBe(PetIslandNotice.over);
});

test("the life bar of a selected boss replaces the radar; its rewards depend on the player's place and cost stamina", () => {
  const { scene, boss, hero, view } = land();
  const stamina = petislandModel.tili;
  expect([view.radarGrp.visible, view.grpMarks.children.length]).toEqual([true, 8]);
  // Selected first, because the reward button asks for the rewards of the selected unit.
  map.touch.touchUnitId = boss.id;
  boss.suffer(hero, 100);
  game.tap(view.btnReward);
  const rewards = ui.getViewByName(PetIslandRwdView)!;
  expect([view.radarGrp.visible, rewards.lblRank.text, rewards.lstCallRwd.itemCount]).toEqual([
    false,
    '第1名',
    2,
  ]);
  rewards.close();

  scene.combat.kill(boss);
  game.frames(2000);
  const screen = ui.popups[0] as BattleWinView;
  const page = screen.grpContent.children[0] as WinPetislandView;
  expect([page.lblRank.text, page.lstKillRwd.itemCount, page.lblCall.visible]).toEqual(['1', 1, true]);
  screen.close();
  // The dead boss no longer counts as selected, so the radar is back, and the kill has cost 10
  // stamina.
  expect([stamina - petislandModel.tili, view.radarGrp.visible, userModel.playsType]).toEqual([
    10,
    true,
    Play.petIsland,
  ]);
});

test('a player who has lost his connection gets his reward by mail when others beat the boss', () => {
  const { scene, boss, hero } = land();
  const bob = guest('Bob', 100);
  scene.enter(bob.player);
  boss.suffer(scene.fighterOf(bob.player)!, 100);
  boss.suffer(hero, 50);
  const stamina = petislandModel.tili;
  // Has to be in place before the connection is cut, in order to record what the server sends to
  // this player from then on.
  const send = vi.spyOn(game.player, 'send');
  game.reconnect();
  scene.combat.kill(boss);
  const mails = send.mock.calls.flatMap(([id, message]) => (id === 1905 ? (message as Msg<1905>).mails : []));
  expect(mails.map((mail) => mail?.fj?.map(({ id }) => id))).toEqual([[1013]]);
  // The absent player pays the 10 stamina all the same, while Bob, who is connected, gets the
  // result message once.
  expect([stamina - petislandModel.tili, bob.got(12213).length]).toEqual([10, 1]);
});

test('the target list has bosses, monsters, then players, the owner first; the own guild can be hidden', () => {
  const { scene, boss, view } = land(true);
  // The lowest and the third id among the host's other players.
  const [first, , last] = scene.all
    .filter(({ entry, player }) => !entry && !player)
    .map(({ id }) => id)
    .sort((a, b) => a - b);
  map.touch.touchUnitId = boss.id;
  // Makes the player with the higher id the owner. By id alone he would be behind the other two,
  // so finding him third from the end shows that the owner goes first.
  game.player.send(12208, { onlyId: boss.id, owerOnlyId: last! });
  const rows = view.getMapTargets();
  expect([rows[0]!.roleType, rows[2]!.roleType, rows.at(-3)!.onlyId]).toEqual([
    RoleType.boss,
    RoleType.monster,
    last,
  ]);

  view.hideFamily.selected = true;
  // The option is on, but the hero has no guild yet, so nobody may be missing.
  expect(view.getMapTargets()).toHaveLength(rows.length);
  vi.spyOn(asks, 'familyId').mockReturnValue(77);
  map.units.getRole(first)!.roleInfo.basicInfo.familyInfo = { id: 77, name: '云上', offer: 1 };
  expect(view.getMapTargets().map(({ onlyId }) => onlyId)).not.toContain(first);
});

test('the hero walks to the merchant and buys; when the merchant leaves, his shop closes', async () => {
  // Ends the merchant's dialogue at once, so the shop opens as soon as the hero has arrived.
  vi.spyOn(asks, 'npcDialog').mockImplementation((_id, end) => end());
  const { scene, view } = land();
  for (const monster of scene.monsters) scene.remove(monster);
  const { mons_npcOnlyid: unitId } = petislandModel;
  const [unit, shells] = [map.units.getRole(unitId), itemModel.getCountById(SHELL)];
  game.tap(view.grpNpc);
  game.frames(15_000);
  const shop = ui.getViewByName(PetislandShopView)!;
  const row = shop.lstShop.rowAt(3) as PetislandShopRender;
  // Taps the price, since a tap on the item's cell does not buy.
  game.tap(row.lblCost);
  await game.answer(true);
  // The purchase costs 70 and uses up the limit of these goods. The unit must still be the same
  // object: new merchant data may move it but not replace it.
  expect([shop.lblCost.text, row.boxLimit.visible, map.units.getRole(unitId) === unit]).toEqual([
    String(shells - 70),
    true,
    true,
  ]);

  // Together with the time already spent, this goes past the end of the merchant's stay, so the
  // fight view's countdown dismisses him.
  game.skip(170_000);
  game.frames(1000);
  expect([shop.stage, view.grpNpc.visible, map.units.getRole(unitId)]).toEqual([null, false, undefined]);
});

test('the player leaves after the countdown, and the merchant is forgotten', () => {
  const { view } = land();
  // Sets two hours from now. The text may already read a minute less, hence the two forms below.
  shiftPlay(game.player.world, 13, 0, 7_200_000);
  expect(view.txtRemainTime.text).toMatch(/^距离结束：(2小时0分|1小时59分)$/);
  observer.post(EXIT_WANTED);
  game.frames(4000);
  expect(userModel.playsType).toBe(Play.petIsland);
  // The player is still there after 4000 ms and gone after 5500, so the countdown ends in between.
  // Leaving also has to empty the model's record of the merchant.
  game.frames(1500);
  expect([userModel.playsType === Play.petIsland, petislandModel.npcShopInfo]).toEqual([false, null]);
});
