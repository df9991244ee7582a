/*
 * Measures a frame of the game's own map with 50 walking players against bare pixi.js sprites in a
 * similar arrangement. The game side replaces resource loading and the tables before it starts the
 * stage and the map, then sends each player from one random target to the next. Its frame function
 * adds the time for stepping and for drawing to a total shared by the module. The bare side is
 * built twice, with whole names and with single letters, and both are compared with the same
 * running game. The totals then give the share of stepping.
 */
import { Container as Node, Rectangle, Sprite, Text, Texture, WebGLRenderer } from 'pixi.js';
import { Renderer, resources, Stage, stepFrame } from '../../src/engine/index.ts';
import { setConfig } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { mapModule } from '#scene/map/MapModule';
import { Player } from '#scene/unit/Player';
import '#scene/head/HpBar';
import '#scene/head/NameBar';
import { FunctionVO } from '../../src/pub/event/FunctionVO.ts';
import { app } from '../../src/pub/res/AppStage.ts';
import { compare, type Comparison } from './compare.ts';

const UNITS = 50;
const WIDTH = 640;
const HEIGHT = 1136;
const PIXEL_SCALE = 1.6875;
/**
 * The map is 32 nodes of 64 each way, 2048 in all, so the area where the players walk fits inside
 * it.
 */
const NODES = 32;
/** The sizes of a bar and of a shadow. */
const BAR = [97, 11] as const;
/**
 * Boxes for shadows are placed at -72, -30, half of this size, which centres them on the unit's
 * origin.
 */
const SHADOW = [144, 60] as const;
const LETTER = [18, 18] as const;
/** A figure changes its picture every fifth frame. */
const STEP = 5;
const FRAMES = 8;

/** Total milliseconds for the frames with the game's code. */
const spent = { moving: 0, drawing: 0 };

/** Each figure has its own pictures. */
function sheet(): Texture[] {
  const canvas = document.createElement('canvas');
  // Four frames of 60 by two of 120 need 240 by 240, which fits. Each call makes a new canvas, so
  // no two figures share a source.
  canvas.width = canvas.height = 256;
  const { source } = Texture.from(canvas);
  return Array.from({ length: FRAMES }, (_, i) => {
    return new Texture({ source, frame: new Rectangle((i % 4) * 60, Math.floor(i / 4) * 120, 60, 120) });
  });
}

/** The game's own map, on which players walk to and fro. */
async function gameSide(): Promise<(time: number) => void> {
  const stage = new Stage();
  stage.setScreen(WIDTH, HEIGHT, PIXEL_SCALE);
  const renderer = await Renderer.create(stage, document.createElement('canvas'), 'webgl');
  renderer.texts.glyphs.limit = Infinity;
  // Seven numbers for each frame. The second to fifth repeat the grid of sheet(): frame 5 is at x
  // 60, y 120 and measures 60 by 120.
  const sub = Array.from({ length: FRAMES }, (_, i) => [
    6,
    (i % 4) * 60,
    Math.floor(i / 4) * 120,
    60,
    120,
    -30,
    -110,
  ]);
  const clip = { speed: 60 / STEP, sub: sub.flat() };
  // A figure has one picture for all directions, because loading isn't measured.
  const atlases = new Map<string, Texture>();
  // The first number in the name chooses the sheet, so names with the same number share one
  // source. The new texture covers the whole sheet, not only its first frame. A name without a
  // digit makes this throw.
  const atlasOf = (name: string): Texture => {
    const figure = /\d+/.exec(name)![0];
    const { source } = atlases.get(figure) ?? sheet()[0]!;
    const atlas = new Texture({ source });
    atlases.set(figure, atlas);
    return atlas;
  };
  resources.load = async (name) => (name.endsWith('json') ? clip : atlasOf(name)) as never;
  const map = {
    id: 1,
    name: '',
    mapType: 2,
    res: 1,
    width: NODES * 64,
    height: NODES * 64,
    walk: Array.from({ length: NODES }, () => '.'.repeat(NODES)),
    points: {},
  };
  setConfig({ tables: { map: [map] } });
  app.start(stage);
  ui.start(stage);
  mapModule.init();
  userModel.initLoginData({ name: 'a', battleType: 2 } as never);
  mapModule.changeMap(1);
  // Looks at the middle of the area from which the walkers take their targets.
  mapModule.scene.lookat({ x: WIDTH / 2, y: HEIGHT / 2 });
  for (let i = 0; i < UNITS; i++) {
    // Body numbers run from 1 to 50 and weapon numbers from 2000 to 2049, so a body and a weapon
    // never have the same number.
    const unit = Player.create({
      name: `勇者${i}`,
      basicInfo: { id: i + 1, hp: 50, maxhp: 100 },
      avatarInfo: { bodyResId: i + 1, weaponResId: 2000 + i },
    });
    unit.showHeads([0, 1]);
    mapModule.units.addMapObj(unit);
    // Hands itself over as the callback, so that one walk leads to the next. Targets are random,
    // so the paths differ from run to run.
    const walk = (): void => {
      unit.search({ x: Math.random() * WIDTH, y: Math.random() * HEIGHT }, new FunctionVO(walk));
    };
    walk();
  }
  // Waits for the sheets.
  await new Promise((done) => setTimeout(done, 300));
  // Ignores the time it is given, because stepFrame moves the players. The middle timestamp ends
  // the stepping and starts the drawing.
  return () => {
    const start = performance.now();
    stepFrame();
    const moved = performance.now();
    renderer.render();
    spent.moving += moved - start;
    spent.drawing += performance.now() - moved;
  };
}

/** The same scene with bare sprites. Each name is one picture, or as many as it has letters and outlines. */
async function bareSide(namesHaveLetters: boolean): Promise<(time: number) => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, resolution: PIXEL_SCALE, skipExtensionImports: true });
  const root = new Node();
  const box = (parent: Node, x: number, y: number, [width, height]: readonly [number, number]): void => {
    const sprite = new Sprite(Texture.WHITE);
    sprite.position.set(x, y);
    sprite.setSize(width, height);
    parent.addChild(sprite);
  };
  const units = Array.from({ length: UNITS }, (_, i) => {
    const unit = new Node();
    box(unit, -72, -30, SHADOW);
    // Two sheets for each unit, like the body and the weapon in the game, so 50 units use 100
    // sources.
    const parts = [sheet(), sheet()].map((frames) => ({
      frames,
      sprite: unit.addChild(new Sprite(frames[0])),
    }));
    box(unit, -48, -130, BAR);
    box(unit, -48, -128, BAR);
    const text = `勇者${i}`;
    if (namesHaveLetters) {
      // Two quads for each letter, 9 apart: a name of three letters gets six, from x -30 to 15.
      for (let quad = 0; quad < 2 * text.length; quad++) box(unit, 9 * quad - 30, -156, LETTER);
    } else {
      const style = { fontSize: 18, fill: 0xffffff, stroke: { width: 2, color: 0 } };
      const name = unit.addChild(new Text({ text, style }));
      name.position.set(-30, -156);
    }
    root.addChild(unit);
    return { unit, parts };
  });
  return (time) => {
    units.forEach(({ unit, parts }, i) => {
      unit.position.set((i * 97 + time) % WIDTH, (i * 61 + time) % HEIGHT);
      // Ends only this unit's turn, after its position is set. The picture changes when the sum is
      // a multiple of 5: unit 2 at time 43 shows frame 1.
      if ((time + i) % STEP) return;
      for (const { frames, sprite } of parts) sprite.texture = frames[((time + i) / STEP) % FRAMES]!;
    });
    renderer.render({ container: root });
  };
}

/** A frame with 50 walking units, their bars and names, compared with bare sprites that are moved. */
export async function walkingUnits(): Promise<Comparison & { moving: number; withLetters: number }> {
  const game = await gameSide();
  const times = await compare(game, await bareSide(false));
  const { ratio: withLetters } = await compare(game, await bareSide(true));
  // The main ratio is the one against whole names. The share of stepping covers the frames of both
  // comparisons, because the totals are never reset.
  return { ...times, withLetters, moving: spent.moving / (spent.moving + spent.drawing) };
}
