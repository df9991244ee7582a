/*
 * Times how long a screen of pictures and labels takes to open and show its first frame, in the
 * engine and in bare pixi.js. Each side is a function that builds the screen, draws it and returns
 * a second function that removes it, so the loop can time the opening and keep the closing out.
 * Both sides take positions from one function and texts from one seeded generator. Before the loop
 * starts, the characters are drawn in each style through the engine. The result holds each side's
 * median and their quotient.
 */
import { Application, Container as Node, Sprite, Text, Texture, type TextStyleOptions } from 'pixi.js';
import { Group, Img, Label, Renderer, Stage, stepFrame } from '../../src/engine/index.ts';
import { median } from './compare.ts';

/** Characters as frequent as in the game's texts. All are cached when the measuring begins. */
const CHARS = [
  ...'的一是在不了有和人这中大为上个国我以要他时来用们生到作地于出就分对成会可主发年动同工也能下过子说产种面而方后多定行学法所民得经十三之进着等部度家电力里如水化高自二理起小物现实加量都两体制机当使点从业本去把性好应开它合还因由其些然前外天政四日那社义事平形相全表间样与关各重新线内数正心反你明看原又么利比或但质气第向道命此变条只没结解问意建月公无系军很情者最立代想已通并提直题党程展五果料象员革位入常文总次品式活设及管特件长求老头基资边流路级少图山统接知较将组见计别她手角期根论运农指几九区强放决西被干做必战先回则任取据处队南给色光门即保治北造百规热领七海口东导器压志世金增争济阶油思术极交受联什认六共权收证改清己美再采转更单风切打白教速花带安场身车例真务具万每目至达走积示议声报斗完类八离华名确才科张信马节话米整空元况今集温传土许步群广石记需段研界拉林律叫且究观越织装影算低持音众书布复容儿须际商非验连断深难近矿千周委素技备半办青省列习响约支般史感劳便团往酸历市克何除消构府称太准精值号率族维划选标写存候毛亲快效斯院查江型眼王按格养易置派层片始却专状育厂京识适属圆包火住调满县局照参红细引听该铁价严',
];
/**
 * Labels take these in turn by index, so 60 labels use each of the six styles ten times.
 */
const STYLES = [
  { size: 20, bold: false, stroke: 0, colour: 0xfef3d3 },
  { size: 20, bold: true, stroke: 1.6, colour: 0xf8f2d4 },
  { size: 24, bold: true, stroke: 1.6, colour: 0xf8f2d4 },
  { size: 18, bold: false, stroke: 0, colour: 0x9cf05a },
  { size: 16, bold: false, stroke: 2, colour: 0xfff4d6 },
  { size: 22, bold: false, stroke: 0, colour: 0xfce4ba },
];
const PICTURES = 300;
const LABELS = 60;
const FONT = 'Noto Sans CJK SC';
/**
 * Turns 640 by 1136 units into a canvas of 1080 by 1917 pixels in pixi.js.
 */
const SCALE = 1.6875;

let seed = 7;
/**
 * Advances the shared seed, so a run repeats the same sequence. From 7 the seed becomes 337897,
 * and random(4) returns 1. The product stays below 2^53, so the arithmetic is exact. The seed must
 * never become 0, because it would stay 0.
 */
const random = (below: number): number => {
  seed = (seed * 48271) % 0x7fffffff;
  return seed % below;
};
/** A new text each time, because the game's screens rarely show the same text twice. */
const newText = (): string =>
  random(4)
    ? Array.from({ length: 3 + random(5) }, () => CHARS[random(CHARS.length)]!).join('')
    : `${random(100000)}/${random(100000)}`;

/**
 * Twelve columns, 52 apart, in rows 40 apart: index 13 gives x 52, y 40. Labels pass five times
 * their index, which spreads 60 of them over the same area as 300 pictures.
 */
const placeOf = (i: number): { x: number; y: number } => ({ x: (i % 12) * 52, y: Math.floor(i / 12) * 40 });

export interface Opening {
  /** Milliseconds of JavaScript for one opening with its first frame. */
  engine: number;
  bare: number;
  /**
   * Engine time divided by bare time, so a value below 1 means that the engine is faster.
   */
  ratio: number;
}

/**
 * Opens a screen of 300 pictures and 60 labels, with the engine and with bare pixi.js, which has one text object for
 * each label.
 */
export async function openScreen(mode: 'webgl' | 'canvas' = 'webgl', times = 40): Promise<Opening> {
  const texture = Texture.WHITE;

  const stage = new Stage();
  stage.setScreen(640, 1136, SCALE);
  const renderer = await Renderer.create(stage, document.createElement('canvas'), mode);
  renderer.texts.glyphs.limit = Infinity;
  const engine = (): (() => void) => {
    const screen = new Group();
    for (let i = 0; i < PICTURES; i++) {
      const picture = new Img(texture);
      picture.width = picture.height = 38;
      Object.assign(picture, placeOf(i));
      screen.addChild(picture);
    }
    for (let i = 0; i < LABELS; i++) {
      const { size, bold, stroke, colour } = STYLES[i % STYLES.length]!;
      const label = new Label(newText());
      Object.assign(label, { size, bold, stroke, textColor: colour, fontFamily: FONT }, placeOf(i * 5));
      screen.addChild(label);
    }
    stage.addChild(screen);
    stepFrame();
    renderer.render();
    // Closing draws another frame without the screen, so that the work of removing it doesn't fall
    // into the next opening.
    return () => {
      screen.removeSelf();
      stepFrame();
      renderer.render();
    };
  };

  const app = new Application();
  // Without autoStart: false, the application's ticker would also draw frames between the measured
  // ones.
  await app.init({ width: 640, height: 1136, resolution: SCALE, preference: mode, autoStart: false });
  const bare = (): (() => void) => {
    const screen = new Node();
    for (let i = 0; i < PICTURES; i++) {
      const picture = new Sprite(texture);
      picture.setSize(38, 38);
      const { x, y } = placeOf(i);
      picture.position.set(x, y);
      screen.addChild(picture);
    }
    for (let i = 0; i < LABELS; i++) {
      const { size, bold, stroke, colour } = STYLES[i % STYLES.length]!;
      // A stroke is centred on the letter's edge, so 1.6 becomes a width of 3.2, of which half
      // lies outside. A stroke of 0 leaves the option out.
      const style: TextStyleOptions = {
        fontFamily: FONT,
        fontSize: size,
        fontWeight: bold ? 'bold' : 'normal',
        fill: colour,
        ...(stroke ? { stroke: { width: stroke * 2, color: 0x3a1430, join: 'round' } } : {}),
      };
      const text = new Text({ text: newText(), style });
      const { x, y } = placeOf(i * 5);
      text.position.set(x, y);
      screen.addChild(text);
    }
    app.stage.addChild(screen);
    app.render();
    return () => {
      // Destroys the texts along with their container. The white texture is shared by all sprites
      // and survives, because the options don't include it.
      screen.destroy({ children: true });
      app.render();
    };
  };

  // Shows every character in every style, so that both sides have cached them.
  const known = new Group();
  for (const { size, bold, stroke } of STYLES) {
    const label = new Label(CHARS.join('') + '0123456789/');
    known.addChild(Object.assign(label, { size, bold, stroke, fontFamily: FONT }));
  }
  stage.addChild(known);
  stepFrame();
  renderer.render();
  known.removeSelf();

  const spent = { engine: [] as number[], bare: [] as number[] };
  for (let i = 0; i < times; i++) {
    // The sides take turns, so that other load on the machine affects both.
    for (const [side, open] of Object.entries({ engine, bare })) {
      const start = performance.now();
      const close = open();
      // The first five rounds only warm up, so 40 rounds give 35 samples for each side. With five
      // rounds or fewer, both lists stay empty.
      if (i >= 5) spent[side as 'engine' | 'bare'].push(performance.now() - start);
      close();
      await new Promise((done) => setTimeout(done, 0));
    }
  }
  const result = { engine: median(spent.engine), bare: median(spent.bare) };
  return { ...result, ratio: result.engine / result.bare };
}
