import { newCanvas, type Canvas } from '../kit/canvas.ts';
import { TEXT, type TextStyle } from '../kit/style.ts';
import { drawText, textWidth } from '../kit/text.ts';

interface NumberFont {
  style: string;
  size: number;
  /** Layouts move these digits closer together by this many pixels, so the font has them that much further apart. */
  loose: number;
}

const FONTS: Readonly<Record<string, NumberFont>> = {
  // Power, and changes of power
  zd_numb1: { style: 'power', size: 36, loose: 9 },
  zd_numb: { style: 'heal', size: 32, loose: 10 },
  '0yg_numb': { style: 'power', size: 34, loose: 2 },
  combat: { style: 'power', size: 30, loose: 8 },
  js_numb: { style: 'power', size: 27, loose: 4 },
  main_bjsh: { style: 'critical', size: 36, loose: 4 },
  sjboss_numb: { style: 'hurt', size: 26, loose: 5 },
  // Numbers above units in fights: damage, the player's own damage, critical hits, healing, and hits without an effect
  fight_hurt: { style: 'hurt', size: 30, loose: 0 },
  fight_self: { style: 'critical', size: 26, loose: 0 },
  fight_crit: { style: 'critical', size: 40, loose: 0 },
  fight_cure: { style: 'heal', size: 30, loose: 0 },
  fight_miss: { style: 'cool', size: 28, loose: 0 },
  // Places in rankings, floors, stages
  main_numb_1: { style: 'power', size: 32, loose: 2 },
  jj_num: { style: 'cool', size: 26, loose: 2 },
  pb_numb: { style: 'cool', size: 26, loose: 2 },
  xysw_mumb: { style: 'power', size: 24, loose: 2 },
  srsj_txt_sz: { style: 'power', size: 30, loose: 2 },
  wjzt_numb_1: { style: 'power', size: 30, loose: 2 },
  wjzt_numb_2: { style: 'cool', size: 30, loose: 2 },
  tarot_num_big: { style: 'power', size: 40, loose: 2 },
  // Prices and counts
  font_vip: { style: 'hurt', size: 24, loose: 6 },
  mrlb_numb: { style: 'power', size: 28, loose: 2 },
  rmlb_numb: { style: 'power', size: 28, loose: 2 },
  yhzc_numb: { style: 'power', size: 32, loose: 6 },
  zssd_numb: { style: 'power', size: 30, loose: 2 },
};
const OTHER: NumberFont = { style: 'power', size: 28, loose: 2 };

/** Texts use these letters for units and other signs, such as "ten thousand", "hundred million" and experience. */
const SIGNS: Readonly<Record<string, string>> = {
  w: '万',
  y: '亿',
  j: '阶',
  e: '经验',
  b: '暴击',
  m: '闪避',
  s: '吸收',
  x: '×',
  '-': '−',
};
const CHARACTERS = [...'0123456789+-.,:/%()xewyjbms×万亿级阶层天折元倍'];
/** The fonts of fights are needed first, so they only have the characters that fights use. */
const OF_FIGHTS = [...'0123456789+-.wybms万亿'];

/** In the fonts of prices, the letter `y` is the currency. */
const signOf = (character: string, name: string) =>
  character === 'y' && /^(zssd|rmlb|mrlb)/.test(name) ? '元' : (SIGNS[character] ?? character);

interface Place {
  id: number;
  text: string;
  x: number;
  y: number;
  w: number;
  advance: number;
}

const PAGE_WIDTH = 512;

function layOut(name: string, { size, loose }: NumberFont, style: TextStyle, room: number): Place[] {
  const h = Math.ceil(size * 1.06 + 2 * room);
  let x = 0;
  let y = 0;
  return (name.startsWith('fight_') ? OF_FIGHTS : CHARACTERS).map((character) => {
    const text = signOf(character, name);
    // Words between digits are smaller.
    const width = textWidth(text, style, text.length > 1 ? size * 0.72 : size);
    const w = Math.ceil(width + 2 * room + size * (style.slant ?? 0));
    if (x + w > PAGE_WIDTH) {
      x = 0;
      y += h + 1;
    }
    const place = { id: character.codePointAt(0)!, text, x, y, w, advance: Math.round(width + loose) };
    x += w + 1;
    return place;
  });
}

const drawn = new Map<string, { fnt: string; page: Canvas }>();

/** A number font: its description as a text, and the picture with its characters. */
export function drawBitmapFont(fullName: string): { fnt: string; page: Canvas } {
  const name = fullName.replace(/_fnt$/, '');
  const known = drawn.get(name);
  if (known) return known;
  const font = FONTS[name] ?? OTHER;
  const style = TEXT[font.style]!;
  const room = Math.ceil((style.outline?.[0] ?? 0) + (style.rim?.[0] ?? 0) + 1);
  const places = layOut(name, font, style, room);
  const h = Math.ceil(font.size * 1.06 + 2 * room);
  const ctx = newCanvas(PAGE_WIDTH, places.at(-1)!.y + h);
  for (const { text, x, y, w } of places) {
    const size = text.length > 1 ? font.size * 0.72 : font.size;
    drawText(ctx, text, style, { x: x + w / 2, y: y + h / 2 - 1, size });
  }
  const { width, height } = ctx.canvas;
  const lines = [
    `info face="${name}" size=${font.size} bold=1 italic=0 charset="" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=1,1`,
    `common lineHeight=${h} base=${Math.round(h / 2 + font.size * 0.36)} scaleW=${width} scaleH=${height} pages=1 packed=0`,
    `page id=0 file="${name}.png"`,
    `chars count=${places.length}`,
    ...places.map(({ id, x, y, w, advance }) => {
      const offset = Math.round((advance - w) / 2);
      return `char id=${id} x=${x} y=${y} width=${w} height=${h} xoffset=${offset} yoffset=0 xadvance=${advance} page=0 chnl=15`;
    }),
  ];
  const result = { fnt: lines.join('\n') + '\n', page: ctx.canvas };
  drawn.set(name, result);
  return result;
}
