import { afterEach, beforeEach, vi } from 'vitest';
import { resMgr } from '#pub';
import '#battle/anger/AngryBarView';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { lamu } from '#host/content/questScenes';
import { roleOf } from '#host/server/login';
import { taskModel } from '#module/quest/TaskModel';
import { map } from '#scene/world';
import { useField } from './field.ts';
import { type TestGame, useGame } from './game.ts';

/** The features that the first tasks of the main quest use. */
const FEATURES = ['main', 'quest', 'novice', 'stage', 'goddess', 'goddessTips', 'skill'];

/** A new player on the main screen, for tests of the main quest. */
export class Newcomer {
  constructor(readonly game: TestGame) {}

  /** Logs in at a task of the quest. `goddessId` is the goddess that the player has chosen in the opening story. */
  enter(taskId: number, goddessId = 0): void {
    const { game } = this;
    Object.assign(roleOf(game.player), { taskId, goddessId });
    game.player.sendState();
    ui.addTo(classNamed('MainView'), null, LAYER.main);
    game.frames(100);
  }

  tapTracker(): void {
    const main = ui.getViewByName('MainView') as InstanceType<ZevClasses['MainView']>;
    this.game.tap(main.taskView.group_content);
  }

  /** Lets time pass until the condition is true. Throws if that never happens. */
  async until(holds: () => unknown, seconds = 60): Promise<void> {
    for (let ms = 0; !holds(); ms += 100) {
      if (ms >= seconds * 1000) throw new Error(`Task ${taskModel.taskId}: never ${String(holds)}`);
      this.game.frames(100);
      await this.game.settle();
    }
  }
}

/** Use this in place of `useGame`. */
export function useNewcomer(folder: string, also: readonly string[] = FEATURES): Newcomer {
  const game = useGame(folder, { profile: 'new', also });
  useField();
  beforeEach(() => {
    const getRes = resMgr.getRes.bind(resMgr);
    vi.spyOn(resMgr, 'getRes').mockImplementation((name, then, owner, ...args) =>
      name === 'lamu_json' ? then?.call(owner, lamu) : getRes(name, then, owner, ...args),
    );
    // The opening scenes log when they play, and effects log that their files are missing.
    for (const note of ['log', 'warn'] as const) vi.spyOn(console, note).mockImplementation(() => {});
  });
  afterEach(() => {
    taskModel.step?.sleep();
    ui.closeByName('LaMuView');
    map.units.removeXinShouGod();
  });
  return new Newcomer(game);
}
