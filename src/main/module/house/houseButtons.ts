/*
 * Connects the buttons over the house with the screens they open and with their red dots.
 * `bindButtons` and `bindDots` only register things on the given screen, which is also the owner
 * of each binding; the actions run later, on a tap. Most taps open a screen directly, while
 * dressing and the housekeeper go through `panels`, and the boss button goes to the `HouseBoss`
 * object.
 */
import { Module } from '#core/jumps/modules';
import type { PartsOf } from '#engine';
import { netSender } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { Component } from '#core/views/Component';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import type { HouseBoss } from './HouseBoss.ts';
import type { HousePanels } from './HousePanels.ts';
import { HOUSE_MONEY, HouseRed } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';
import { WedRoomShapeView } from './WedRoomShapeView.ts';
import { WroomFriendView } from './WroomFriendView.ts';

type Screen = Component & PartsOf<'WedRoomMainSkin'>;

/** Binds the buttons over the house to their screens. */
export function bindButtons(screen: Screen, panels: HousePanels, boss: HouseBoss): void {
  // `void` drops the result, so the handler returns nothing. The `!` relies on a grid entry for
  // the house's money being available.
  const money = (): void => void ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(HOUSE_MONEY)!] });
  // Reads `visitInfo` at the moment of the tap, so the request goes to the owner of the house
  // shown then. Without a visited house nothing is sent.
  const befriend = (): void => void (wedRoom.visitInfo && netSender.c_8707([wedRoom.visitInfo.playerId]));
  const shop = (): void => {
    // The lower buttons are hidden only if the shop really opened; otherwise the player would be
    // left without them.
    if (openNamed('WedRoomShopView')) screen.grpBtoom.visible = false;
  };
  const garden = (): void => {
    // The garden is a module with its own opening condition, checked on each tap because it can be
    // met while the house is open.
    if (ModuleOpenUtil.checkModuleOpenById(Module.garden, true)) openNamed('WedFlowerInfoView');
  };
  screen.grpShape.clk(() => ui.popup(WedRoomShapeView), screen);
  screen.grpAskFor.clk(() => openNamed('WedRoomAskForView'), screen);
  screen.grpFriend.clk(() => ui.popup(WroomFriendView), screen);
  // Unlike the popups above, these two screens take the place of the buttons, so `panels` has to
  // manage the change.
  screen.grpDress.clk(() => panels.openInstead('WedRoomDressView'), screen);
  screen.grpHouseKeeper.clk(() => panels.openInstead('WedRoomKeeperView'), screen);
  screen.grpDressShop.clk(shop, screen);
  screen.btnGold.clk(() => linkModel.linkToRmbView(), screen);
  screen.btnMoney.clk(money, screen);
  screen.btnInfo.clk(() => ui.popup(ExplainPlayView, { params: [Module.house] }), screen);
  screen.grpTask.clk(() => openNamed('WedTaskMainView'), screen);
  screen.grpAchive.clk(() => openNamed('WedActiveView'), screen);
  // Wrapped in an arrow function to keep `boss` as `this` inside `strike`.
  screen.grpWedBoss.clk(() => boss.strike(), screen);
  screen.imgFriend.clk(befriend, screen);
  screen.grpFlowerInfo.clk(garden, screen);
}

export function bindDots(screen: Screen): void {
  // One position shared by the dots of tasks and achievements. Dots bound without a position use
  // the default, and the shape and boss groups have offsets of their own.
  const corner = { top: 5, right: 1 };
  screen.bindRedCtrl(HouseRed.newPieces, screen.grpDress);
  screen.bindRedCtrl(HouseRed.tasks, { ctrl: screen.grpTask, pos: corner });
  screen.bindRedCtrl(HouseRed.achievements, { ctrl: screen.grpAchive, pos: corner });
  screen.bindRedCtrl(HouseRed.shop, screen.grpDressShop);
  screen.bindRedCtrl(HouseRed.keepers, screen.grpHouseKeeper);
  screen.bindRedCtrl(HouseRed.garden, screen.grpFlowerInfo);
  screen.bindRedCtrl(HouseRed.level, { ctrl: screen.grpShape, pos: { top: 12, right: 1 } });
  screen.bindRedCtrl(HouseRed.boss, { ctrl: screen.grpWedBoss, pos: { top: 5, right: 100 } });
}
