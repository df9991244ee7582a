import { readdirSync } from 'node:fs';
import { netSender } from '#pub';
import { expect, test } from 'vitest';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { LEVEL_TARGET } from '#host/content/quest';
import { BEHIND_QUESTS, roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { jumpToStage } from '#host/server/stage/stage';
import { countTask } from '#host/world/tasks';
import { Module } from '#core/jumps/modules';
import { goddessModel } from '#module/goddess/GoddessModel';
import { portModel } from '#module/stage/PortModel';
import { map } from '#scene/world';
import { useNewcomer } from '#test/newcomer';
import { taskModel, type TaskRow, TaskType } from './TaskModel.ts';
import { viewOfModule } from './viewOfModule.ts';

// The main quest leads into every feature, so all of them are loaded.
const player = useNewcomer(import.meta.dirname, readdirSync('src/main/module'));
const { game } = player;

const isOpen = (name: string): boolean => !!ui.getViewByName(name)?.stage;
function closeAll(): void {
  ui.closeAllPopup();
  ui.closeAllModule();
}
async function lookAt(name: string): Promise<void> {
  await player.until(() => isOpen(name));
  ui.closeByName(name);
}

/** What a task needs besides a tap on the tracker and time. The player's choices are made automatically. */
const deeds: Record<number, () => unknown> = {
  55: async () => {
    await player.until(() => ui.popups.length);
    game.frames(2000);
    // The boss counts only when its victory has been seen.
    expect([ui.popups.length, taskModel.taskId, taskModel.progress]).toEqual([1, 55, 0]);
  },
  70: () => lookAt('NpcPlayDialogView'),
  75: () => lookAt('MainGodActView'),
  90: async () => {
    await player.until(() => goddessModel.getAllGoddess().length);
    ui.closeAllPopup();
  },
  100: () => player.until(() => !ui.isAllPnlClose()).then(() => ui.closeAllModule()),
  110: () => netSender.c_1702(1001),
  120: () => netSender.c_1702(1003),
  140: () => lookAt('WingActPalView'),
  151: () => netSender.c_9952(1, 1, 1),
  152: () => netSender.c_1407(goddessModel.getAllGoddess()[0]!.configId, 0, 1),
  153: () => netSender.c_1113(),
  154: () => netSender.c_1151(1, 1, 0),
  155: () => game.tap((ui.getViewByName('MainView') as InstanceType<ZevClasses['MainView']>).btnClean),
  156: () => config.goddess.list.forEach(({ id }) => netSender.c_1406(id)),
  157: () => netSender.c_1469(goddessModel.getAllGoddess().map(({ configId }) => configId)),
  180: () => {
    for (const { id } of config.growUpTask.getCfgListByProp('level', 1)!) netSender.c_6803(id);
    netSender.c_6804(1);
  },
};

const deedsOfKinds: Record<number, (row: TaskRow) => unknown> = {
  [TaskType.portBoss]: async ({ need }) => {
    // Only the first boss is fought here, because the others need levels and materials.
    if (need > 1) {
      jumpToStage(game.player, need + 1);
      return countTask(game.player, Module.stage);
    }
    await player.until(() => portModel.canPassNext(), 300);
    closeAll();
    player.tapTracker();
    expect(userModel.playsType).toBe(Play.stageBoss);
  },
  [TaskType.digitProgress]: ({ target = 0, menuId, need }) => {
    if (target === LEVEL_TARGET) return setLevel(game.player, need);
    // A page or a fight has opened.
    expect([menuId, ui.isAllPnlClose() && userModel.playsType === Play.stage]).toEqual([menuId, false]);
    ui.closeAllPopup();
    ui.closeAllModule();
    // The task is only counted here. The server's test of a whole month checks whether a player can do it.
    countTask(game.player, target);
    // The first advance opens the last modules.
    if (target === Module.lifeTree) testSetters.stage!(game.player, 1);
  },
  [TaskType.openView]: async ({ id, menuId }) => {
    // An offer that opened by itself may have taken the first tap.
    for (let taps = 1; taskModel.taskId === id && !viewOfModule(menuId); taps++) {
      if (taps > 3) throw new Error(`Task ${id} doesn't open module ${menuId}`);
      closeAll();
      player.tapTracker();
      game.frames(1000);
    }
    closeAll();
  },
};

test('a new player taps the tracker from the novice map on, until every module has opened', async () => {
  const kinds = new Set<number>();
  const maps = new Set<number>();
  const locked = () => config.menu.list.filter(({ id }) => ModuleOpenUtil.lockOf(id));
  player.enter(21);
  // After the last module the quest only asks for stages, for weeks.
  while (locked().length || taskModel.row!.type !== TaskType.portBoss) {
    const { id, type, menuId = 0 } = taskModel.row!;
    kinds.add(type);
    maps.add(map.data.mapId);
    expect(taskModel.step!.getDes()).not.toMatch(/[${]/);
    // The quest never sends the player to a module that is still locked.
    expect([id, ModuleOpenUtil.lockOf(menuId)]).toEqual([id, null]);
    // The cards of new modules come one by one; a portal's task speaks by itself.
    for (let card = 0; card < 4 && type !== TaskType.portal; card++) {
      closeAll();
      game.frames(1200);
    }
    if (taskModel.taskId === id) {
      player.tapTracker();
      await (deeds[id] ?? deedsOfKinds[type])?.(taskModel.row!);
    }
    await player.until(() => taskModel.taskId !== id, 200);
  }
  expect(kinds.size).toBe(Object.keys(TaskType).length - 1);
  expect([...maps].slice(0, 3)).toEqual([1, 101, config.portGroup.get(2)!.mapId[0]!.key]);
  expect(map.units.getXinShouGod()).toBeNull();
  expect(Object.keys(map.units.getFightGodes())).toHaveLength(2);
  Object.assign(roleOf(game.player), { taskId: BEHIND_QUESTS });
  game.player.sendState();
  expect([taskModel.taskIsEnd(), taskModel.step]).toEqual([true, null]);
}, 400_000);
