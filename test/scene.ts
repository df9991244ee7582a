import { resources, Stage, stepFrame } from '#engine';
import { app, MCCacheMgr, NetWorkSystem } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { setConfig } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { mapModule } from '#scene/map/MapModule';
import type { MapRow } from '#scene/map/mapRow';
import type { Player } from '#scene/unit/Player';
import { myPlayer, setMyPlayer } from '#scene/world';
import { layoutFile } from '#protocol/layoutFile';
import { clipFile } from './figures.ts';
import { mapOf } from './map.ts';
// They register themselves.
import '#scene/head/HpBar';
import '#scene/head/NameBar';

export { FRAME } from './figures.ts';

export const OPEN = Array.from({ length: 20 }, () => '.'.repeat(20));

/** A map on a stage, as a test of units has it: no pictures, and time that it steps itself. */
export class TestScene {
  stage = new Stage();

  /** Walks on to another map, in the play that is named. */
  enter(walk: readonly string[] = OPEN, play = 2, more: Partial<MapRow> = {}): MapRow {
    this.play(play);
    const row = mapOf(walk, more);
    setConfig({ tables: { map: [row] } });
    mapModule.changeMap(row.id);
    mapModule.ready = true;
    return row;
  }
  /** Sets the play type without all that a change brings along. */
  play(type: number): void {
    userModel.oldPlaysType = userModel.playsType;
    vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(type);
  }

  hero(x = 100, y = 100): Player {
    userModel.playerid = 1001;
    const hero = mapModule.units.createLeader();
    hero.setBornPoint({ x, y });
    return hero;
  }

  /** Lets the time pass, ten milliseconds a frame. */
  pass(ms: number): void {
    for (let at = 0; at < ms; at += 10) stepFrame(10);
  }
}

/** The animations that somebody uses; all others are freed meanwhile, and pictures in the next minute. */
function animations(): number {
  for (let i = 0; i < 13; i++) stepFrame(10_000);
  return MCCacheMgr.ins.count;
}

export function useScene(): TestScene {
  const scene = new TestScene();
  let before = 0;
  beforeAll(() => {
    before = animations();
    app.start(scene.stage);
    ui.start(scene.stage);
    mapModule.init();
    NetWorkSystem.ins.initCmd(layoutFile());
  });
  beforeEach(() => {
    vi.spyOn(resources, 'load').mockImplementation(async (name) => clipFile(name) as never);
  });
  afterEach(async () => {
    for (const object of mapModule.units.getAllMapObject()) if (object !== myPlayer) object.destroy();
    myPlayer?.destroy();
    setMyPlayer(null);
    const { scene: field } = mapModule;
    field.destroy();
    for (const layer of [field.avatarScene, field.avatarHeadScene, field.shadowScene]) layer.removeChildren();
    // A change of the map may still be waiting for the ground to show itself.
    ui.weatherLayer.removeChildren();
    scene.pass(20);
    // What figures still wait for arrives now: without the test's files it never would.
    await new Promise((resolve) => setImmediate(resolve));
    vi.restoreAllMocks();
  });
  afterAll(() => {
    // Whoever still holds an animation would fail the tests that come after.
    expect(animations()).toBeLessThanOrEqual(before);
  });
  return scene;
}
