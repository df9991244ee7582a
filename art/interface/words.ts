import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { RAMPS, TEXT, type TextStyle } from '../kit/style.ts';
import { drawText, fittingSize, textWidth } from '../kit/text.ts';
import type { Picture, Rule, Size, PictureOptions } from './picture.ts';
import { badgeTexts } from './texts/badges.ts';
import { pictureTexts } from './texts/index.ts';
import { titleTexts } from './texts/titles.ts';
import { drawTitle } from './things.ts';

/** Titles without blades, because the layout has its own ornaments beside them. */
const PLAIN =
  /^(wfsm_title_wfsm|xb_title_|zh_txt_gxhd|jhcg_title|sw_title|tl_title_tzjh|zhhd_title|jn_txt_sjcg)/;
/** Titles of whole modules. All other titles are those of popups. */
const MODULE =
  /^module_title_(?!99|124)|^(xslb_title_(rmlb|zssd)|nssy_title_nssy|xxszh_title_xszh|wfsd_title_wfsd|vip_icn_VIP)$/;
/** Names of halls, if their words are known as a title. */
const HALL = /^(fldt|hddt|nsld|sd|jfsc)_txt_|^hfhd_title|^hfxb_title|^rysb_txt_rysb|^sgmh_title/;
/** Quiet texts for empty lists. */
const EMPTY_LIST = /^(gz_txt_ao|yj_txt_dqmyyj|hmd_title_thl)$/;

export const wordsIn = (name: string, options: PictureOptions = {}) => options.text ?? pictureTexts[name];

/** The width that outline and shadow need beside the letters. */
const margin = (style: TextStyle) => 2 * ((style.outline?.[0] ?? 0) + (style.rim?.[0] ?? 0)) + 4;

interface Setting {
  style: TextStyle;
  size: number;
  wings?: 'wingsModule' | 'wingsPopup';
  h: number;
}

/** How the words of a picture are drawn: as a module's title, as a popup's title with blades, or as a plain caption. */
function settingOf(name: string, words: string): Setting {
  if (EMPTY_LIST.test(name)) return { style: TEXT['closed']!, size: 22, h: 32 };
  if (MODULE.test(name) || (name in titleTexts && HALL.test(name)) || name.startsWith('hddt_txt_'))
    return { style: TEXT['titleModule']!, size: 38, wings: 'wingsModule', h: 52 };
  if (name in titleTexts || /title/.test(name)) {
    const isReward = /gxhd|jhcg|tzjh|zhhd|sjcg/.test(name);
    const wings = !PLAIN.test(name) && name in titleTexts && words.length <= 6 ? 'wingsPopup' : undefined;
    return { style: TEXT['title']!, size: isReward ? 36 : 30, wings, h: isReward ? 46 : 38 };
  }
  return { style: TEXT['titleSmall']!, size: 24, h: 32 };
}

/** The width of the blades beside a title. */
const REACH = { wingsModule: 116, wingsPopup: 88 };

function sizeOfWords(name: string, options: PictureOptions): Size {
  const words = wordsIn(name, options)!;
  const { style, size, wings, h } = settingOf(name, words);
  const width = textWidth(words, style, size) + (wings ? 2 * REACH[wings] : margin(style));
  return [Math.ceil(width), h];
}

function drawWords(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  const words = wordsIn(name, picture)!;
  const { style, size: full, wings, h: natural } = settingOf(name, words);
  const size = fittingSize(words, style, w - margin(style), (full * h) / natural);
  const width = textWidth(words, style, size);
  const y = h / 2 - 1;
  if (wings && w >= width + 2 * REACH[wings] - 2)
    drawPiece(ctx, wings, { x: (w - width) / 2, y, w: width, h: 0 });
  drawText(ctx, words, style, { x: w / 2, y, size });
}

/** The colour of a stamp or ribbon: green for done, red for gone, slate for not yet and closed. */
function rampOf(words: string): string {
  if (/售|击|败|出局|红/.test(words)) return 'ruby';
  if (/结束|过期|^未|维护|失/.test(words)) return 'slate';
  if (/^已|胜|晋|可|流畅|完成/.test(words)) return 'green';
  if (/新|推荐|跨服|可|觉醒|精彩|紫|碎/.test(words)) return 'violet';
  if (/蓝|系统|守|我方|当前|普通/.test(words)) return 'azure';
  if (/双倍|赠|会长|皇家|出战|使用|幻化|装备/.test(words)) return 'amber';
  return 'ruby';
}

/**
 * Words for something that is over or not yet reached are a stamp across the thing. All others are a ribbon on its
 * corner.
 */
const isStamp = (words: string) => /^[已未].{2}/.test(words);
const TILT = -0.2;

function sizeOfBadge(name: string, options: PictureOptions): Size {
  const words = wordsIn(name, options)!;
  if (!isStamp(words)) return [Math.ceil(textWidth(words, TEXT['ribbon']!, 15) + 17), 26];
  const w = textWidth(words, TEXT['stamp']!, 20) + 14;
  const h = 30;
  return [
    Math.ceil(w * Math.cos(TILT) - h * Math.sin(TILT) + 8),
    Math.ceil(h * Math.cos(TILT) - w * Math.sin(TILT) + 8),
  ];
}

function drawBadge(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  const words = wordsIn(name, picture)!;
  const [naturalW, naturalH] = sizeOfBadge(name, picture);
  const scale = Math.min(w / naturalW, h / naturalH);
  const tones = { q: RAMPS[rampOf(words)]! };
  ctx.translate(w / 2, h / 2);
  ctx.scale(scale, scale);
  if (isStamp(words)) {
    const width = textWidth(words, TEXT['stamp']!, 20) + 14;
    ctx.rotate(TILT);
    ctx.scale(20 / 18, 20 / 18);
    const inner = (width * 18) / 20;
    drawPiece(ctx, 'stamp', { x: -inner / 2, y: -13, w: inner, h: 26, tones, texts: { label: words } });
  } else {
    ctx.scale(15 / 13, 15 / 13);
    const width = ((naturalW - 6) * 13) / 15;
    drawPiece(ctx, 'ribbon', { x: -width / 2, y: -9, w: width, tones, texts: { label: words } });
  }
}

/** A plain number in the font for power. Floors, days and chapters have such pictures. */
function drawNumber(ctx: Ctx, picture: Picture): void {
  const { w, h, id } = picture;
  drawText(ctx, picture.text ?? String(id), TEXT['power']!, {
    x: w / 2,
    y: h / 2,
    size: Math.min(h * 0.8, w * 0.9),
  });
}

export const wordRules: readonly Rule[] = [
  { match: (name) => name in badgeTexts, size: sizeOfBadge, draw: drawBadge },
  { match: /^title_\d+$/, size: [150, 46], draw: drawPlaque },
  { match: (name) => name in pictureTexts, size: sizeOfWords, draw: drawWords },
  { match: /numb?d?_?[a-z]?\d+$|nub_b\d+$|_num_\d+$|txt_[a-z]?\d+$/, size: [34, 40], draw: drawNumber },
  // A title without known words is an ornament: a star and blades, as wide as a short title.
  {
    match: /title|(?<!ldj_bg_)txt|tttle/,
    size: [200, 24],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'flourish', { x: 3, y: h / 2 - 9, w: w - 6 }),
  },
];

/** A player's title: its words on a plate whose colour depends on the title. */
function drawPlaque(ctx: Ctx, picture: Picture): void {
  const { id } = picture;
  const names = [
    '星辰旅者',
    '破晓之剑',
    '深渊猎手',
    '花园主人',
    '神域勇者',
    '荣耀之冠',
    '月下诗人',
    '龙骑先锋',
  ];
  const words = wordsIn(picture.name, picture) ?? names[id % names.length]!;
  drawTitle(ctx, { ...picture, text: words });
}
