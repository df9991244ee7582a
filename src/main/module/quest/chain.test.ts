import { netSender } from '#pub';
import { expect, test } from 'vitest';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { portModel } from '#module/stage/PortModel';
import { map } from '#scene/world';
import { useNewcomer } from '#test/newcomer';
import { taskModel, TaskType } from './TaskModel.ts';

const player = useNewcomer(import.meta.dirname);
const { game } = player;

const isOpen = (name: string): boolean => !!ui.getViewByName(name)?.stage;
async function lookAt(name: string): Promise<void> {
  await player.until(() => isOpen(name));
  ui.closeByName(name);
}

/** What a task takes besides a tap on the tracker and patience: all choices make themselves. */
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
  155: () => game.tap((ui.getViewByName('MainView') as InstanceType<ZevClasses['MainView']>).btnClean),
  160: async () => {
    await player.until(() => portModel.canPassNext(), 300);
    ui.closeAllPopup();
    player.tapTracker();
    expect(userModel.playsType).toBe(Play.stageBoss);
  },
  180: () => {
    for (const { id } of config.growUpTask.getCfgListByProp('level', 1)!) netSender.c_6803(id);
    netSender.c_6804(1);
  },
};

test('a new player taps the tracker through every kind of task, from the novice map into the stage', async () => {
  const kinds = new Set<number>();
  const maps = new Set<number>();
  player.enter(21);
  while (!taskModel.taskIsEnd()) {
    const { id, type } = taskModel.row!;
    kinds.add(type);
    maps.add(map.data.mapId);
    expect(taskModel.step!.getDes()).not.toMatch(/[${]/);
    // The cards of new modules come one by one; a portal's task speaks by itself.
    for (let card = 0; card < 4 && type !== TaskType.portal; card++) {
      ui.closeAllPopup();
      ui.closeAllModule();
      game.frames(1200);
    }
    if (taskModel.taskId === id) player.tapTracker();
    await deeds[id]?.();
    await player.until(() => taskModel.taskId !== id, 200);
  }
  expect(kinds.size).toBe(Object.keys(TaskType).length - 1);
  expect([...maps].slice(0, 3)).toEqual([1, 101, config.portGroup.get(2)!.mapId[0]!.key]);
  expect(map.units.getXinShouGod()).toBeNull();
  expect(Object.keys(map.units.getFightGodes())).toHaveLength(1);
  expect(taskModel.step).toBeNull();
}, 120_000);
