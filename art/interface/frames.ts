import { across, down, newCanvas, roundBox, type Ctx } from '../kit/canvas.ts';
import { mix } from '../kit/colour.ts';
import { drawPiece } from '../kit/piece.ts';
import { INK, QUALITY, RAMPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';
import { drawLine, drawPanel, drawRays, drawRow, drawStrip, drawSurface, drawWell } from './surfaces.ts';

const popup =
  (piece: string) =>
  (ctx: Ctx, { w, h }: Picture) =>
    drawPiece(ctx, piece, { x: 5, y: 5, w: w - 10, h: h - 16 });

/** The frame around an item's description. Its head has the colour of the item's quality. */
function drawQuality(ctx: Ctx, { w, h, id, quality }: Picture): void {
  const tones = { q: RAMPS[QUALITY[quality ?? id] ?? 'slate']! };
  drawPiece(ctx, 'quality', { x: 3, y: 3, w: w - 6, h: h - 12, tones });
}

/** These frames lie behind the icon of a tab, so they may be filled with colour. */
const TAB_FRAMES = /^(ns_ns_xz|hc_btn_xzk)$/;

/** A background that is covered by a well, so it has no edge of its own. */
function drawGround(ctx: Ctx, { w, h }: Picture): void {
  ctx.fillStyle = down(ctx, 0, h, '#4A3F86', '#332C66', '#241D52');
  ctx.fillRect(0, 0, w, h);
}

/** A card in the colour of its quality, brightest in the middle of its upper part. */
function drawPlayingCard(ctx: Ctx, { w, h, id }: Picture): void {
  const q = RAMPS[QUALITY[id] ?? 'slate']!;
  drawPiece(ctx, 'panel', { x: 3, y: 3, w: w - 6, h: h - 12 });
  ctx.save();
  ctx.clip(roundBox(9, 9, w - 18, h - 24, 8));
  const tint = ctx.createLinearGradient(0, 0, 0, h * 0.66);
  [`${q[2]}`, `${q[3]}cc`, `${q[4]}00`].forEach((colour, i) => tint.addColorStop(i / 2, colour));
  ctx.fillStyle = tint;
  ctx.fillRect(0, 0, w, h);
  ctx.restore();
  drawPiece(ctx, 'corners70', { x: 3, y: 3, w: w - 6, h: h - 12 });
}

/** The frame around the selected one of several things: it glows and has four stars. */
function drawChosen(ctx: Ctx, { w, h, name }: Picture): void {
  if (TAB_FRAMES.test(name)) drawPiece(ctx, 'rowChosen', { x: 7, y: 7, w: w - 14, h: h - 14 });
  drawPiece(ctx, 'chosen', { x: 7, y: 7, w: w - 14, h: h - 14, radius: Math.min(12, w * 0.12) });
}

/** An empty gold frame. A large one is the background of a list instead. */
function drawOpen(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  if (w > 240) drawSurface(ctx, picture);
  else drawPiece(ctx, 'open', { x: 2, y: 2, w: w - 4, h: h - 4, radius: Math.min(12, w * 0.12) });
}

/** A round platform, seen from slightly above, for something new. It is grey if the thing is still locked. */
function drawPodium(ctx: Ctx, { w, h, name }: Picture): void {
  const isLocked = name.endsWith('_zt1');
  const [middle, ry] = [h * 0.42, h * 0.38];
  const disc = (y: number, inset: number, ...colours: string[]) => {
    const [a, b] = [w / 2 - 4 - inset, ry - inset * 0.7];
    ctx.beginPath();
    ctx.ellipse(w / 2, y, a, b, 0, 0, Math.PI * 2);
    ctx.fillStyle = down(ctx, y - b, y + b, ...colours);
    ctx.fill();
  };
  const rim = isLocked
    ? ['#B9B4CC', '#8C86A4', '#5E5878', '#3A3450']
    : ['#FFF3C4', '#FFDB84', '#D99A42', '#7A4320'];
  const top = isLocked ? ['#2C2840', '#4C4664'] : ['#332B78', '#7466D6'];
  const heart = isLocked ? ['#36314C', '#5C5674'] : ['#3E3190', '#8A7BEA'];
  disc(h * 0.6, 0, '#150E24', '#150E24');
  disc(h * 0.56, 2, '#3A2D70', '#3A2D70');
  disc(middle, 0, '#150E24', '#150E24');
  disc(middle, 2, ...rim);
  disc(middle, 7, ...top);
  disc(middle, w * 0.13, ...rim);
  disc(middle, w * 0.13 + 2, ...heart);
}

const shade = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'plateLock', { w, h, radius: Math.min(10, w * 0.1) });

/** A speech bubble. Its colour depends on the frame's id. */
function drawBubble(ctx: Ctx, { w, h, id, name }: Picture): void {
  drawPiece(ctx, 'bubble', { x: 3, y: 3, w: w - 6, h: h - 8, radius: 14 });
  if (!/kuang/.test(name)) return;
  const q = RAMPS[['rose', 'green', 'ruby', 'teal', 'amber', 'violet', 'azure'][id % 7]!]!;
  // Dark enough to read the words in it.
  ctx.fillStyle = mix(q[3]!, '#1c1440', 0.45);
  ctx.fill(roundBox(6, 6, w - 12, h - 14, 11));
  ctx.lineWidth = 2;
  ctx.strokeStyle = q[1]!;
  ctx.stroke(roundBox(6, 6, w - 12, h - 14, 11));
  for (const [x, y] of [
    [5, 2],
    [w - 15, h - 15],
  ] as const)
    drawPiece(ctx, 'gem', { x, y, tones: { q } });
}

/** The tail of a speech bubble. Its upper edge is hidden by the bubble. */
function drawTail(ctx: Ctx, { w, h }: Picture): void {
  ctx.beginPath();
  ctx.moveTo(2, 0);
  ctx.lineTo(w * 0.3, h - 2);
  ctx.lineTo(w - 2, 0);
  ctx.fillStyle = '#2C2462';
  ctx.fill();
  ctx.lineWidth = 3;
  ctx.lineJoin = 'round';
  ctx.strokeStyle = INK;
  ctx.stroke();
}

/** The background of rewards: warm light, and below it a violet band with a gold star. */
function drawRewards(ctx: Ctx, { w, h }: Picture): void {
  ctx.save();
  // Flattened, so that the light ends before the upper edge.
  ctx.scale(1, 0.38);
  const glow = ctx.createRadialGradient(w / 2, 310, 0, w / 2, 310, 305);
  glow.addColorStop(0, 'rgba(255,214,120,.7)');
  glow.addColorStop(0.4, 'rgba(170,120,255,.4)');
  glow.addColorStop(1, 'rgba(150,110,255,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(0, 0, w, 620);
  ctx.restore();
  drawPiece(ctx, 'rewardHead', { y: 122, w, h: h - 122 - 112 });
}

const tabStrip = (ctx: Ctx, { w, h }: Picture) => {
  ctx.scale(w / 640, 1);
  drawPiece(ctx, 'moduleTabs', { y: Math.min(14, h - 100) });
};

const divider = (ctx: Ctx, { w, h }: Picture) =>
  drawPiece(ctx, 'divider', { x: 2, y: h / 2 - 4.5, w: w - 4 });

const PLACES = ['gold', 'steel', 'amber'];

/** A hanging banner for one of the first three places, edged in gold, silver or bronze. */
function drawPennant(ctx: Ctx, { w, h, id }: Picture): void {
  const metal = RAMPS[PLACES[id - 1] ?? 'gold']!;
  const cloth = RAMPS[['ruby', 'azure', 'violet'][id - 1] ?? 'ruby']!;
  const hang = (inset: number, ...colours: string[]): void => {
    const [left, right, low] = [10 + inset, w - 10 - inset, h - 3 - inset * 2];
    ctx.beginPath();
    for (const [x, y] of [
      [left, 10],
      [right, 10],
      [right, low],
      [w / 2, low - w * 0.22],
      [left, low],
    ] as const)
      ctx.lineTo(x, y);
    ctx.closePath();
    ctx.fillStyle = down(ctx, 0, h, ...colours);
    ctx.fill();
  };
  hang(0, '#150E24', '#150E24');
  hang(3, metal[1]!, metal[3]!);
  hang(8, '#150E24', '#150E24');
  hang(9, cloth[3]!, cloth[4]!);
  const rod = (inset: number, ...colours: string[]): void => {
    ctx.fillStyle = down(ctx, 0, 18, ...colours);
    ctx.fill(roundBox(inset, inset, w - 2 * inset, 18 - 2 * inset, 9 - inset));
  };
  rod(0, '#150E24', '#150E24');
  rod(3, metal[0]!, metal[2]!, metal[3]!);
}

/** Selection frames whose names look like those of buttons. */
export const chosenRules: readonly Rule[] = [
  {
    match:
      /^(btn_xz2?|main_btn_xz|jzxt_btn_jzxz|hljt_btn_xz|lt_btn_xz|nshj_btn_xz|xslb_btn_xz|hc_btn_xzk|sz_kuang_zz|sw_btn_xzswxz|xsyd_xzzy_btn_xz|dlhl_btn_icondk02(_2)?)$/,
    size: [102, 102],
    draw: drawChosen,
  },
  // The selected day of a festival's login gifts
  {
    match:
      /^(ldj_wydr_xhh_gz|jsj_bg_dlhlxz|tqj_icn_qtxz02|dlhl_icn_xz|qx_icn_drfg|yx_icn_dlyl_fg|wsj_dlyl_bg_ngfg|sdj_icn_lbfg|dwj_icn_zzfg|cjkl_icn_djdxz|dlyl_xz|hfhd_xz)$/,
    size: [102, 102],
    draw: drawChosen,
  },
];

const light = (colour: string) => (ctx: Ctx, picture: Picture) => drawStrip(ctx, picture, colour);

/** A soft light behind rewards that fades out on all sides. */
function drawShine(ctx: Ctx, { w, h }: Picture): void {
  const shine = newCanvas(w, h);
  shine.fillStyle = '#6A4FC8';
  shine.fillRect(0, 0, w, h);
  shine.globalCompositeOperation = 'destination-in';
  const fade = [
    [0, '#000000', 0],
    [0.12, '#000000', 1],
    [0.88, '#000000', 1],
    [1, '#000000', 0],
  ] as const;
  shine.fillStyle = across(shine, 0, w, ...fade);
  shine.fillRect(0, 0, w, h);
  shine.fillStyle = down(shine, 0, h, ...fade);
  shine.fillRect(0, 0, w, h);
  ctx.globalAlpha = 0.24;
  ctx.drawImage(shine.canvas, 0, 0);
}

/** The left half of the rays. Layouts mirror it for the right half. */
const drawHalfRays: Rule['draw'] = (ctx, picture) => drawRays(ctx, { ...picture, w: 2 * picture.w });

/** Dims a round icon. */
const drawDimming: Rule['draw'] = (ctx, { w, h }) => {
  ctx.fillStyle = 'rgba(8,4,22,.55)';
  ctx.beginPath();
  ctx.ellipse(w / 2, h / 2, w / 2 - 2, h / 2 - 2, 0, 0, 2 * Math.PI);
  ctx.fill();
};

/** Frames and marks that don't follow the general rules. */
export const frameRules: readonly Rule[] = [
  { match: /^(jhcg_bg_03|ns_nsfj_dp|nsmg_dizuo_\d|nsld_swdt_icn_zt1?)$/, size: [360, 110], draw: drawPodium },
  { match: /^jhcg_bg02$/, size: [420, 300], draw: drawRays },
  // This frame lies above its icon.
  { match: /jndk02$/, size: [82, 82], draw: drawOpen },
  { match: /^(bb_bg_hd|nsmg_tishi_\d)$/, size: [464, 146], draw: drawShine },
  {
    match: /^common_bg_hbk$/,
    size: [168, 34],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'capsule', { x: 2, y: 2, w: w - 4, h: h - 5 }),
  },
  { match: /^(qufu)?2ji_bg01$/, size: [554, 510], draw: popup('popup') },
  { match: /^(qufu)?3ji_bg_01$/, size: [490, 320], draw: popup('popupSmall') },
  { match: /^(qufu)?3ji_bg_9g_03$|^ldj_bg_txt$/, size: [164, 43], draw: drawStrip },
  { match: /^(qufu)?3ji_bg_9g_|^qysj_bg_xz03$/, size: [104, 85], isSteady: true, draw: drawWell },
  // Item descriptions without a quality
  { match: /^tips_bg_pz_0$/, size: [375, 180], draw: drawPanel },
  { match: /^tips_bg_pz_/, size: [467, 370], isSteady: true, draw: drawQuality },
  { match: /^card_\d$/, size: [467, 370], isSteady: true, draw: drawPlayingCard },
  { match: /^qhds_bg_01$/, size: [512, 441], draw: drawGround },
  {
    match:
      /^(syxw_gj_bq_xzk|khsdj_icn_sjq|dwj_icn_lz|wmcr_icn_xg?[dh]|wsj_icn_bg|crrr_crzg_bg_th|gh_ghsl_icn_bxdk|xsdl_bg_icn)$/,
    size: [150, 146],
    draw: drawWell,
  },
  {
    match: /^(tips_bg_01|qufutc_db_d|jhcg_bg01|dj_bg_01|js_bg_02|js_bg_ysw|sb_bg_sb01|sy_bg_dk|sw_tips_bg)$/,
    size: [375, 308],
    draw: drawPanel,
  },
  {
    match: /^(bb_bg_hdjl|bb_bg_gxhd|jhcg_bg02|zhhd_bg01|qmdzp_bg_gxhd)$/,
    size: [640, 466],
    draw: drawRewards,
  },
  { match: /^(bb_bg_hdjl02|xsdl_icn_fgx|st_icn_bxxz|xyxh_bg_gx)$/, size: [400, 200], draw: drawRays },
  { match: /^xyc_bg_gx$/, size: [320, 559], draw: drawHalfRays },
  { match: /^jryw_icn_zz$/, size: [116, 116], draw: drawDimming },
  { match: /^common_10[01]$|^ns_bg_03$/, size: [640, 110], draw: tabStrip },
  {
    match: /^(sjboss_dm_bg|sjboss_bstxdi|zd_bg_9g|lt_bg_bq2|kjgm_bg_01|sz_bg_txdk|jsfs_db_bg)$/,
    size: [60, 60],
    draw: drawWell,
  },
  {
    match:
      /yddk$|_dhk$|_dhk01$|ltkuang|^lt_bg_kuang_\d{4}$|^(main_bg_ltk|npcdh_bg_01|sjboss_panel_02|sc_bg_sctc|npc_bg)$/,
    size: [120, 84],
    draw: drawBubble,
  },
  { match: /_dhk02$/, size: [30, 22], draw: drawTail },

  // Strips: behind numbers, titles and messages
  { match: /^(0yg_icn_zld|ns_bg_zl)$/, size: [375, 70], draw: light('#3A1B33') },
  {
    match: /^(pmd_bg_ts|hfhd_bg_wzdb|xsyd_bosscx_panel_01)$/,
    size: [432, 81],
    draw: light('#261654'),
  },
  {
    match:
      /^(icn_djk_(sld|xhcl_wzd)|2ji_bg02_db|tips_bg_0(3|5zl)|js_bg_(zl|01|txdb)|bg_zmd|bb_(rl_)?bg_?(rl)?01|qufutc_db_x|main_ltbg|sy_bg_bdk|sjboss_zd_panel_js|ph_bg_bt|xysw_icn|jdsc_icn_ns|zhdt_db_jbd|xslb_bg_sjdk|hddt_bg_mswz|mj_panel_mzd|mr_icn_tjd)$/,
    size: [300, 44],
    draw: drawStrip,
  },

  { match: /^qysj_bg_xz01$/, size: [508, 64], draw: (ctx, picture) => drawRow(ctx, picture, 'green') },
  { match: /^qysj_bg_xz02$/, size: [508, 64], draw: (ctx, picture) => drawRow(ctx, picture, 'ruby') },

  // Marks on things that are selected, locked or claimed
  {
    match:
      /(^|_)xz(k|\d+|_?\d)?$|_select(_\d)?$|[a-z]xz\d?$|ybd0\d$|xzk$|^sjboss_(bstx03|bg_lbdk02)$|^qysj_bg_xz03$|^zb_bg_szbg04$|icondb$/,
    size: [102, 102],
    draw: drawChosen,
  },
  {
    match:
      /(lt_icn_|icn|ewtj_|kuang_|bg_)zz$|_zz\d$|blackmask$|heidi$|_boss04$|_bg_ylq\d?$|ylqdk$|jndk03$|dkzh$/,
    size: [90, 90],
    draw: shade,
  },

  // Lines between things
  {
    match: /sanjixian|fgx|_xian$|^(npcdh_panel_01|mj_3|yddl_bg_xc06|tips_bg_0[24]|qftf_icn_x|zd_bg_fgx01)$/,
    size: [410, 4],
    draw: drawLine,
  },
  { match: /(^|_)line|divider/, size: [300, 12], draw: divider },

  // Rows of lists
  { match: /^syzd_bg_qz_\d$/, size: [170, 300], draw: drawPennant },
  { match: /^common_bg_row$/, size: [120, 100], draw: (ctx, picture) => drawRow(ctx, picture) },
  {
    match: /^ph_pm_|^ph_bg_k\d|^kfls_bg_jlyl|^phb_bg_pw|_1j_sxd/,
    size: [508, 110],
    draw: (ctx, picture) => {
      const letter = 'gyj'.indexOf(picture.name.at(-1)!);
      const place = letter < 0 ? picture.id : letter + 1;
      drawRow(ctx, picture, PLACES[place - 1]);
    },
  },
];

/** All other backgrounds. Their size decides what they look like. */
export const surfaceRules: readonly Rule[] = [
  { match: /kuang|(^|_)frame|(_|lb|bp|w)(dk|pk)$/, size: [100, 100], draw: drawOpen },
  { match: /_name_\d$|namedb$|mcd\d*$|_(bs)?mc$|_mz(d|bg|dk)?$|_jnmz$/, size: [180, 40], draw: drawSurface },
  {
    match: /(^|_)(bg|di|db|nsbg|panel|mj|strip|lbd|pm)(_|\d|$)|_bg|panel/,
    size: [508, 110],
    draw: drawSurface,
  },
];
