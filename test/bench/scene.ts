/*
 * Builds the same game scene with the engine and with bare pixi.js and compares the time of their
 * frames. Map tiles with moving units lie at the bottom, a still interface above them and rising
 * numbers on top. Positions and texts are pure functions of index and time, so both sides move
 * alike without sharing any state. Each side returns a function for one frame: with a time it
 * first runs its list of moves, without one it draws the scene as it is. That gives the moving and
 * the still comparison from one setup.
 */
import { BitmapText, Container as Node, Rectangle, Sprite, Text, Texture, WebGLRenderer } from 'pixi.js';
import {
  BitmapFont,
  BitmapLabel,
  Group,
  Img,
  Label,
  Renderer,
  Stage,
  stepFrame,
} from '../../src/engine/index.ts';
import { compare, type Comparison } from './compare.ts';

const UNITS = 50;
const PICTURES = 300;
const LABELS = 60;
const NUMBERS = 40;
const TILE = 512;
const WIDTH = 640;
const HEIGHT = 1136;
const PIXEL_SCALE = 1.6875;
const FONT = 'Noto Sans CJK SC';

/** The position of each unit, the same for both sides. */
const unitAt = (i: number, time: number): [number, number] => [
  ((i * 97) % WIDTH) + 40 * Math.sin(time / 20 + i),
  200 + ((i * 61) % 600) + 40 * Math.cos(time / 20 + i),
];
/**
 * Fifteen columns and twenty rows: the last picture, 299, is at 588, 1045 and with its size of 38
 * still fits on the screen.
 */
const pictureAt = (i: number): [number, number] => [(i % 15) * 42, Math.floor(i / 15) * 55];
const labelAt = (i: number): [number, number] => [(i % 6) * 104, Math.floor(i / 6) * 110];
/** The number of a hit rises for this many frames. Then the next hit follows. */
const LIFE = 60;
/**
 * The factor 7 staggers the numbers, so that they don't all change in one frame: at time 0, number
 * 10 already has age 10.
 */
const ageOf = (i: number, time: number): number => (time + i * 7) % LIFE;
/**
 * The quotient grows exactly when ageOf returns to 0, so the text is constant for a whole life.
 * Number 1 shows 1377 until time 53, when it becomes 2368. The remainder keeps each value between
 * 1000 and 9999, always four digits.
 */
const hitOf = (i: number, time: number): string =>
  String(1000 + ((i * 377 + Math.floor((time + i * 7) / LIFE) * 991) % 9000));
/**
 * A number climbs two units a frame, 118 in all at age 59, and then jumps back to its start.
 */
const numberAt = (i: number, time: number): [number, number] => [
  (i * 89) % WIDTH,
  200 + ((i * 53) % 600) - 2 * ageOf(i, time),
];
/** A walking figure changes its picture every fifth frame. */
const STEP = 5;

type Move = (time: number) => void;

/** The pictures of a walking figure, on one sheet. */
function figureFrames(): Texture[] {
  // Nothing is painted on the sheet. The eight frames take up its top 320 by 240 pixels, and the
  // digits lie below them, from y 300.
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 512;
  const { source } = Texture.from(canvas);
  return Array.from({ length: 8 }, (_, i) => {
    return new Texture({ source, frame: new Rectangle((i % 4) * 80, Math.floor(i / 4) * 120, 80, 120) });
  });
}

/** A font with ten digits that are drawn in advance. */
function digits(frames: Texture[]): BitmapFont {
  // Codes 48 to 57 are the characters 0 to 9, so digit 7 starts at x 140. The advance of 16 is
  // less than the width of 20, so neighbours overlap by 4.
  const chars = Array.from({ length: 10 }, (_, i) => {
    return { code: 48 + i, x: i * 20, y: 300, w: 20, h: 28, offX: 0, offY: 0, advance: 16 };
  });
  // Uses the figures' source again, so digits and figures need only one texture between them.
  return new BitmapFont(new Texture({ source: frames[0]!.source }), { file: '', lineHeight: 28, chars });
}

async function engineSide(frames: Texture[]): Promise<(time?: number) => void> {
  const stage = new Stage();
  stage.setScreen(WIDTH, HEIGHT, PIXEL_SCALE);
  const renderer = await Renderer.create(stage, document.createElement('canvas'), 'webgl');
  renderer.texts.glyphs.limit = Infinity;
  const picture = (parent: Group, x: number, y: number, width: number, height = width): Img => {
    const image = new Img(Texture.WHITE);
    parent.addChild(Object.assign(image, { x, y, width, height }));
    return image;
  };
  const text = (parent: Group, content: string, x: number, y: number, size = 20): Label => {
    const label = new Label(content);
    parent.addChild(Object.assign(label, { x, y, size, stroke: 1.6, fontFamily: FONT }));
    return label;
  };
  // The order of adding is the order of drawing: the interface covers the map, and the numbers
  // cover both.
  const [map, interfaceRoot, above] = [new Group(), new Group(), new Group()];
  for (const layer of [map, interfaceRoot, above]) stage.addChild(layer);
  // Six tiles in two columns cover 1024 by 1536, more than the screen.
  for (let i = 0; i < 6; i++) picture(map, (i % 2) * TILE, Math.floor(i / 2) * TILE, TILE);
  const moves: Move[] = [];
  const font = digits(frames);
  for (let i = 0; i < UNITS; i++) {
    const unit = new Group();
    const figure = picture(unit, -40, -120, 80, 120);
    picture(unit, -40, -140, 80, 8);
    const bar = picture(unit, -39, -139, 78, 6);
    text(unit, `勇者${i}`, -30, -164, 16);
    map.addChild(unit);
    moves.push((time) => {
      [unit.x, unit.y] = unitAt(i, time);
      // The index is whole only because the remainder is checked first. Unit 3 at time 42 has 45 /
      // 5 = 9 and shows frame 1. Until its first change, a figure is plain white.
      if (!((time + i) % STEP)) figure.source = frames[((time + i) / STEP) % 8]!;
      // Runs from 20 to 77 and starts again, so the bar never outgrows its background of 80.
      bar.width = 20 + ((time + i) % 58);
    });
  }
  for (let i = 0; i < PICTURES; i++) picture(interfaceRoot, ...pictureAt(i), 38);
  for (let i = 0; i < LABELS; i++) text(interfaceRoot, `等级${i}级`, ...labelAt(i));
  for (let i = 0; i < NUMBERS; i++) {
    const number = new BitmapLabel(font, hitOf(i, 0));
    above.addChild(number);
    moves.push((time) => {
      if (!ageOf(i, time)) number.text = hitOf(i, time);
      [number.x, number.y] = numberAt(i, time);
    });
  }
  // Compares with undefined because time 0 is a valid time that has to run the moves.
  return (time) => {
    if (time !== undefined) for (const move of moves) move(time);
    stepFrame();
    renderer.render();
  };
}

async function bareSide(frames: Texture[]): Promise<(time?: number) => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, resolution: PIXEL_SCALE, skipExtensionImports: true });
  const root = new Node();
  const picture = (parent: Node, x: number, y: number, width: number, height = width): Sprite => {
    const sprite = new Sprite(Texture.WHITE);
    sprite.position.set(x, y);
    sprite.setSize(width, height);
    parent.addChild(sprite);
    return sprite;
  };
  const text = (parent: Node, content: string, x: number, y: number, fontSize = 20): Text => {
    // The width of 3.2 is twice the engine side's stroke of 1.6, because half of it lies inside
    // the letter.
    const style = { fontFamily: FONT, fontSize, fill: 0xffffff, stroke: { width: 3.2, color: 0 } };
    const label = new Text({ text: content, style });
    label.position.set(x, y);
    parent.addChild(label);
    return label;
  };
  const [map, interfaceRoot, above] = [new Node(), new Node(), new Node()];
  root.addChild(map, interfaceRoot, above);
  for (let i = 0; i < 6; i++) picture(map, (i % 2) * TILE, Math.floor(i / 2) * TILE, TILE);
  const moves: Move[] = [];
  for (let i = 0; i < UNITS; i++) {
    const unit = new Node();
    const figure = picture(unit, -40, -120, 80, 120);
    picture(unit, -40, -140, 80, 8);
    const bar = picture(unit, -39, -139, 78, 6);
    text(unit, `勇者${i}`, -30, -164, 16);
    map.addChild(unit);
    moves.push((time) => {
      unit.position.set(...unitAt(i, time));
      if (!((time + i) % STEP)) figure.texture = frames[((time + i) / STEP) % 8]!;
      bar.width = 20 + ((time + i) % 58);
    });
  }
  for (let i = 0; i < PICTURES; i++) picture(interfaceRoot, ...pictureAt(i), 38);
  for (let i = 0; i < LABELS; i++) text(interfaceRoot, `等级${i}级`, ...labelAt(i));
  for (let i = 0; i < NUMBERS; i++) {
    const style = { fontFamily: FONT, fontSize: 24, fill: 0xffffff, stroke: { width: 3.2, color: 0 } };
    const number = new BitmapText({ text: hitOf(i, 0), style });
    above.addChild(number);
    moves.push((time) => {
      if (!ageOf(i, time)) number.text = hitOf(i, time);
      number.position.set(...numberAt(i, time));
    });
  }
  return (time) => {
    if (time !== undefined) for (const move of moves) move(time);
    // This renderer has no stage or ticker of its own, so the root is passed for each frame.
    renderer.render({ container: root });
  };
}

/** A frame of a game scene with the engine, compared with the same scene in bare pixi.js. */
export async function sceneFrames(): Promise<{ moving: Comparison; still: Comparison }> {
  const frames = figureFrames();
  const [engine, bare] = [await engineSide(frames), await bareSide(frames)];
  const moving = await compare(
    (i) => engine(i),
    (i) => bare(i),
  );
  // These wrappers drop the argument on purpose. If the functions were passed directly, a frame
  // number could reach them and move the scene. The scene rests where the moving comparison left
  // it.
  const still = await compare(
    () => engine(),
    () => bare(),
  );
  return { moving, still };
}
