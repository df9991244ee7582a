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
// These files register parts of a unit's head.
import '#scene/head/HpBar';
import '#scene/head/NameBar';

export { FRAME } from './figures.ts';

export const OPEN = Array.from({ length: 20 }, () => '.'.repeat(20));

/** A map on a stage, for tests of units. It has no pictures, and the test lets the time pass. */
export class TestScene {
  stage = new Stage();

  /** Enters another map, in the given play. */
  enter(walk: readonly string[] = OPEN, play = 2, more: Partial<MapRow> = {}): MapRow {
    this.play(play);
    const row = mapOf(walk, more);
    setConfig({ tables: { map: [row] } });
    mapModule.changeMap(row.id);
    mapModule.ready = true;
    return row;
  }
  /** Sets the play type without the other effects of a change. */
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

  /** Lets time pass, in frames of ten milliseconds. */
  pass(ms: number): void {
    for (let at = 0; at < ms; at += 10) stepFrame(10);
  }
}

/** The number of animations in use. Time passes first, so that unused animations and pictures are freed. */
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
    // The clouds of a change of map may still be waiting for the ground to appear.
    ui.weatherLayer.removeChildren();
    scene.pass(20);
    // Lets the files that figures wait for arrive now. After the test its replacements are gone, and they never would.
    await new Promise((resolve) => setImmediate(resolve));
    vi.restoreAllMocks();
  });
  afterAll(() => {
    // An animation that a test leaves in use would make later tests fail.
    expect(animations()).toBeLessThanOrEqual(before);
  });
  return scene;
}
