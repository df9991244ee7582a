import type { PlaceName } from '../choices.ts';
import { roundBox, type Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { hashText } from '../kit/random.ts';
import { MEDALLIONS } from '../kit/style.ts';
import { paintPuppet } from '../puppet/index.ts';
import { drawKeyArt } from '../puppet/keyart.ts';
import { meaningOf } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { paintBanner } from './places.ts';
import { drawPanel, drawSurface } from './surfaces.ts';
import { wordsIn } from './words.ts';
import { drawPart, isTop, TOP } from './world.ts';

/** Small glyphs that accompany a subject. */
const COMPANY = [
  'coins',
  'flower',
  'diamond azure',
  'gift ruby',
  'crown violet',
  'feather rose',
  'star',
  'key',
];

/** The places for banners about which only the name is known, by the hue of their meaning. */
const SCENES: Readonly<Record<string, readonly PlaceName[]>> = {
  red: ['market', 'throne', 'city'],
  blue: ['stars', 'snow', 'library'],
  violet: ['board', 'moon', 'throne'],
  green: ['meadow', 'grove', 'island'],
  amber: ['treasury', 'market', 'village'],
  teal: ['harbour', 'island', 'sea'],
  rose: ['garden', 'holyLand', 'board'],
};

/** A wide picture with one subject, which follows from its name. */
export function drawBanner(ctx: Ctx, picture: Picture): void {
  const { name } = picture;
  const [glyph, hue, tint] = meaningOf(name.replace(/_1$/, ''));
  const seed = hashText(name);
  const places = SCENES[hue] ?? SCENES['violet']!;
  const company = [1, 4].map((step) => COMPANY[(seed + step) % COMPANY.length]!);
  paintBanner(
    ctx,
    { ...picture, text: wordsIn(name, picture) },
    { hue, place: places[seed % places.length]!, mote: 'spark', signs: [`${glyph} ${tint}`, ...company] },
  );
}

/** The background of a module or of an event's list: a gradient with a lattice and light from above. */
function drawBackdrop(ctx: Ctx, picture: Picture, hue?: string): void {
  const { w, h } = picture;
  drawPiece(ctx, 'backdrop', { w, h });
  if (hue) {
    const colour = MEDALLIONS[hue]!;
    const light = ctx.createLinearGradient(0, 0, 0, h * 0.7);
    light.addColorStop(0, colour[1]!);
    light.addColorStop(1, colour[2]!);
    ctx.globalAlpha = 0.42;
    ctx.fillStyle = light;
    ctx.fillRect(0, 0, w, h);
    ctx.globalAlpha = 1;
  }
  for (let y = 0; y < h; y += 80) for (let x = 0; x < w; x += 80) drawPiece(ctx, 'lattice', { x, y });
}

/** The lower part of an event's background. A gold line separates it from the banner above. */
function drawLower(ctx: Ctx, picture: Picture): void {
  drawBackdrop(ctx, picture, meaningOf(picture.name)[1]);
  const { w } = picture;
  const fall = ctx.createLinearGradient(0, 0, 0, 26);
  fall.addColorStop(0, 'rgba(5,2,18,.6)');
  fall.addColorStop(1, 'rgba(5,2,18,0)');
  ctx.fillStyle = fall;
  ctx.fillRect(0, 0, w, 26);
}

const tall = (name: string) => [640, isTop(name) ? TOP : 1280 - TOP] as const;

/** Pages and entrances: a panel with a banner in its upper part. */
function drawPoster(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  drawPanel(ctx, picture);
  const art = Math.round(Math.min(h * 0.42, w * 0.42));
  ctx.save();
  ctx.clip(roundBox(11, 11, w - 22, art, 7));
  ctx.translate(11, 11);
  drawBanner(ctx, { ...picture, w: w - 22, h: art });
  ctx.restore();
  drawPiece(ctx, 'corners80', { x: 5, y: 5, w: w - 10, h: h - 15 });
}

/** A whole person, as large as the picture allows. */
function drawPerson(ctx: Ctx, { name, w, h, id }: Picture): void {
  // A half figure is larger, so that the picture ends below the belt.
  const isNear = /half|^zs_bg_js/i.test(name);
  const scale = isNear ? (1.5 * h) / 950 : Math.min(w / 560, h / 950);
  const who = /^(xsjq|zs)_bg|_(man|woman|npc|Male|Female)$/.test(name)
    ? name
        .replace(/_(nan|Male)$/, '_man')
        .replace(/_(nv|Female)$/, '_woman')
        .replace(/js_0$/, 'role_man')
        .replace(/js_1$/, 'role_woman')
    : `nvshen_${id % 1000}`;
  paintPuppet(ctx, who, w / 2, isNear ? 952 * scale : h - 10 * scale, scale);
}

const keyArt = (ctx: Ctx, picture: Picture) => drawPart(ctx, picture, drawKeyArt);

/** Whole pages and entrances. Their names look like those of rows, so they are listed. */
const POSTERS =
  /^(cwjhd_bg|hzqz_bg|zhdt_bg|xshl_bg|wybq_bg|xrtz_bg_tztq|nslx_tztq_bg|yhzc_bg_(sm|kfsyzd)|kf_bg_01|ns_bg_nssm0\d|flhl_bg0\d|czli_bg|hfczl_bg01|hfdg_bg_01|sb_bg_sb03|sb_bg_tsns|la_bg_zfk|xsjq_bg_hd|sgzd_bg_(db01|03)|xslb_bg_0\d|xslb_bg|fldt_bg_cbwyg|xsyd_sfjn_bg_01)$/;

/** Backgrounds of events below their banners, and of whole screens. */
const LOWER =
  /^(?!.*icn|.*zz$)((bsqrj|crrr|wsj|yx|wmcr|zqdw|jsj)_.*bg(_[a-z]{4}|_xf|_?\d+)?|wsj_bg|zldb_bg|(rysb_bg_sb[a-z]+|czxg_bg|ydlc_bg)\d?|dbfl_bg_dbhl|(dlhl|czhk|jfzp|lcfl|hfxb|jfsc|hc)_bg_0\d|ptzh_bg_\d|gjzh_bg_?\d+|zhhd_bg_\d|zh_bg_\d|js_bg05|la_laq_bg|xslb_bg_(m[rz]lb|tzjj_1)|.*_bg_1)$/;

export const sceneRules: readonly Rule[] = [
  // The background of all modules. It is as high as the tallest screen, so it is never stretched.
  { match: /^common_bg_mk$/, size: [640, 1470], draw: (ctx, picture) => drawBackdrop(ctx, picture) },
  {
    match:
      /halfBody|^xsjq_bg_(man|woman|lyns|bsns|npc)$|^zs_bg_(role|js_[01]$)|zhns$|^goddessEntrance|^kf_oppo|^(sgzd|hxmz)_bg_ns$/,
    size: (name) =>
      /half/i.test(name) ? [540, 480] : name.startsWith('goddessEntrance') ? [436, 560] : [360, 560],
    draw: drawPerson,
  },
  {
    match: /loading_?\d|^xsjq_bg_(cj|(dhd|xns|nsd)1?)$|^createrole_pre$|^gqzj_map|myns09$/,
    size: tall,
    draw: keyArt,
  },
  {
    match: /banner|^ns_zp_0\d|^(hqtj_bg_02|flds_bg_01|sgzd_bg_02)$|^bq_bg_sc|^sb_(sc|th|bq)\d|^hklb_bg_0/,
    size: [618, 176],
    draw: drawBanner,
  },
  { match: POSTERS, size: [591, 800], draw: drawPoster },
  {
    match: (name) => isTop(name) && /_bg/.test(name) && !/^(jw|mrlb|nsld_bg_ld2|ldj_bg_1|gh)/.test(name),
    size: tall,
    draw: (ctx, picture) => (picture.h < 500 ? drawBanner : drawLower)(ctx, picture),
  },
  {
    match: LOWER,
    size: tall,
    // Some of these are also used as the background of a single row.
    draw: (ctx, picture) => (picture.h < 300 ? drawSurface : drawLower)(ctx, picture),
  },
  {
    match: /diku$|^nssy_bg_02$/,
    size: [640, 100],
    draw: (ctx, { w, h }) => {
      ctx.scale(w / 640, h / 100);
      drawPiece(ctx, 'moduleHead');
    },
  },
];
