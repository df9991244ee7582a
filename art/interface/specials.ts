import { across, addStops, down, newCanvas, roundBox, type Ctx } from '../kit/canvas.ts';
import { polygon } from '../kit/curve.ts';
import { drawGlyph } from '../kit/glyph.ts';
import { drawCutOut } from '../kit/cutOut.ts';
import { drawHead } from '../kit/head.ts';
import { drawPiece } from '../kit/piece.ts';
import { hashText, random } from '../kit/random.ts';
import { INK, MEDALLIONS, QUALITY, RAMPS, STOPS, TEXT } from '../kit/style.ts';
import { drawText, fittingSize } from '../kit/text.ts';
import { boxOf, fitGlyph, within } from './fit.ts';
import { meaningOf } from './meaning.ts';
import type { Picture, Rule } from './picture.ts';
import { goddessOf, personOf } from './heads.ts';
import { drawPanel, drawRays, drawWell } from './surfaces.ts';
import { THINGS } from './things.ts';
import { wordsIn } from './words.ts';
import { drawCloud } from './world.ts';
import { BITS } from '../world/effect/drifts.ts';

/** The game's name in large letters in front of wings. */
function drawLogo(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  fitGlyph(ctx, 'wings', within(boxOf(picture), 4, 0, 4, h * 0.2), { pen: 2, tint: RAMPS['azure']! });
  const words = wordsIn('logo', picture)!;
  const style = TEXT['titleBanner']!;
  drawText(ctx, words, style, { x: w / 2, y: h * 0.7, size: fittingSize(words, style, w - 20, h * 0.42) });
}

/**
 * The logo at the upper edge of the loading screen. Short phones cut off its upper part, so the letters are in the
 * lower one.
 */
function drawLoadingLogo(ctx: Ctx, picture: Picture): void {
  const [w, h] = [440, 230];
  ctx.translate((picture.w - w) / 2, picture.h - h);
  drawLogo(ctx, { ...picture, w, h });
}

/** A circle of signs that turns behind a summoned figure. */
function drawMagicCircle(ctx: Ctx, { w, h, id }: Picture): void {
  const r = Math.min(w, h) / 2 - 4;
  const q = RAMPS[QUALITY[id] ?? 'violet']!;
  ctx.translate(w / 2, h / 2);
  const glow = ctx.createRadialGradient(0, 0, r * 0.1, 0, 0, r);
  glow.addColorStop(0, `${q[0]}cc`);
  glow.addColorStop(0.55, `${q[2]}66`);
  glow.addColorStop(1, `${q[3]}00`);
  ctx.fillStyle = glow;
  ctx.fill(roundBox(-r, -r, 2 * r, 2 * r, r));
  ctx.strokeStyle = q[1]!;
  for (const [part, width] of [
    [0.98, 3],
    [0.9, 1.5],
    [0.66, 3],
    [0.6, 1.2],
    [0.3, 2],
  ] as const) {
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.arc(0, 0, r * part, 0, Math.PI * 2);
    ctx.stroke();
  }
  ctx.lineWidth = 2;
  // Two squares make a star with eight points between the inner rings.
  for (let square = 0; square < 2; square++) {
    ctx.beginPath();
    for (let i = 0; i < 4; i++) {
      const angle = (i * Math.PI) / 2 + (square * Math.PI) / 4;
      ctx.lineTo(Math.cos(angle) * r * 0.88, Math.sin(angle) * r * 0.88);
    }
    ctx.closePath();
    ctx.stroke();
  }
  for (let i = 0; i < 8; i++) {
    ctx.save();
    ctx.rotate((i * Math.PI) / 4 + Math.PI / 8);
    drawPiece(ctx, 'star', { x: -12, y: -r * 0.78 - 12 });
    ctx.restore();
  }
}

/** A fake QR code: three corner marks, and a pattern that depends on the name. */
function drawScanCode(ctx: Ctx, picture: Picture): void {
  const { w, h, name } = picture;
  const modules = 29;
  const size = Math.floor(Math.min(w, h) / (modules + 4));
  const next = random(hashText(name));
  ctx.fillStyle = '#ffffff';
  ctx.fillRect(0, 0, w, h);
  ctx.translate((w - modules * size) / 2, (h - modules * size) / 2);
  ctx.fillStyle = INK;
  const square = (x: number, y: number, side: number): void =>
    ctx.fillRect(x * size, y * size, side * size, side * size);
  const far = modules - 8;
  const isCorner = (x: number, y: number): boolean => (x < 8 && (y < 8 || y >= far)) || (x >= far && y < 8);
  for (let y = 0; y < modules; y++)
    for (let x = 0; x < modules; x++) if (next() < 0.5 && !isCorner(x, y)) square(x, y, 1);
  for (const [x, y] of [
    [0, 0],
    [far + 1, 0],
    [0, far + 1],
  ] as const) {
    square(x, y, 7);
    ctx.fillStyle = '#ffffff';
    square(x + 1, y + 1, 5);
    ctx.fillStyle = INK;
    square(x + 2, y + 2, 3);
  }
  const [middle, room] = [(modules * size) / 2, 8 * size];
  ctx.fillStyle = '#ffffff';
  ctx.fill(roundBox(middle - room / 2, middle - room / 2, room, room, size));
  const box = { x: middle - room / 2, y: middle - room / 2, w: room, h: room };
  fitGlyph(ctx, 'chat', within(box, size), { tint: RAMPS['teal']! });
}

/** A red packet. An open one shows a coin. */
function drawRedPacket(ctx: Ctx, { w, h, name }: Picture): void {
  const isOpen = name.endsWith('hbk');
  ctx.translate(w / 2, h * (isOpen ? 0.6 : 0.5));
  if (isOpen) {
    ctx.save();
    ctx.translate(0, -h * 0.4);
    BITS.coin(ctx, h * 0.15);
    ctx.restore();
  }
  BITS.packet(ctx, h * (isOpen ? 0.36 : 0.44));
}

/** Streaks of light that rise behind a figure when it appears. */
function drawStreaks(ctx: Ctx, { w, h, name }: Picture): void {
  const q = RAMPS[QUALITY[Number(/lxa?_(\d)/.exec(name)?.[1])] ?? 'violet']!;
  for (let i = 0; i < 26; i++) {
    const x = ((i * 137) % 100) / 100;
    const length = 0.35 + ((i * 61) % 50) / 100;
    const light = ctx.createLinearGradient(0, h, 0, h * (1 - length));
    light.addColorStop(0, `${q[0]}00`);
    light.addColorStop(0.4, `${q[1]}88`);
    light.addColorStop(1, `${q[1]}00`);
    ctx.fillStyle = light;
    ctx.fillRect(x * w, h * (1 - length), 2 + (i % 4) * 2, h * length);
  }
}

/** Half of a curtain. Layouts mirror it at its lower edge, and the light bursts from the middle of that edge. */
function drawCurtain(ctx: Ctx, { w, h }: Picture): void {
  ctx.fillStyle = down(ctx, 0, h, '#0B0719', '#2C0F33', '#6E1736');
  ctx.fillRect(0, 0, w, h);
  ctx.save();
  ctx.beginPath();
  ctx.rect(0, 0, w, h);
  ctx.clip();
  const light = ctx.createRadialGradient(w / 2, h, 40, w / 2, h, h);
  addStops(light, [
    [0, '#FFB36B', 0.5],
    [0.35, '#FF6A4A', 0.2],
    [1, '#FF6A4A', 0],
  ]);
  ctx.fillStyle = light;
  const reach = 1.2 * Math.hypot(w / 2, h);
  // No ray lies on the edge, because it would be twice as wide together with its mirror image.
  for (let ray = 0; ray < 12; ray++) {
    const angle = Math.PI * (1 + (ray + 0.5) / 12);
    ctx.beginPath();
    ctx.moveTo(w / 2, h);
    for (const side of [-0.055, 0.055])
      ctx.lineTo(w / 2 + Math.cos(angle + side) * reach, h + Math.sin(angle + side) * reach);
    ctx.fill();
  }
  ctx.fillRect(0, 0, w, h);
  ctx.globalAlpha = 0.1;
  for (let row = 0; row * 64 < h; row++) {
    for (let x = (row % 2) * 40 - 12; x < w; x += 80) drawPiece(ctx, 'star', { x, y: row * 64 + 8 });
  }
  ctx.restore();
  ctx.fillStyle = INK;
  ctx.fillRect(0, h - 9, w, 9);
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, h - 7, 0, h), STOPS['edge']!);
  ctx.fillRect(0, h - 7, w, 6);
}

/** A band that announces a boss. It fades out towards the top. */
function drawWarning(ctx: Ctx, { w, h }: Picture): void {
  const fill = ctx.createLinearGradient(0, h * 0.2, 0, h);
  ['#7A183000', '#7A1830cc', '#3D1030', '#0B0719'].forEach((c, i) => fill.addColorStop(i / 3, c));
  ctx.fillStyle = fill;
  ctx.fillRect(0, 0, w, h);
  for (const y of [0.44, 0.5]) drawPiece(ctx, 'line', { y: h * y, w, h: y > 0.45 ? 4 : 2 });
}

/** Half of a banner behind an emblem. Its pointed end and gold tip keep their shape when it is stretched. */
function drawBroadArrow(ctx: Ctx, { w, h }: Picture): void {
  const [top, middle, bottom] = [h * 0.26, h / 2, h * 0.74];
  const band = polygon([
    [0, top],
    [w - 13, top],
    [w - 3, middle],
    [w - 13, bottom],
    [0, bottom],
  ]);
  ctx.strokeStyle = INK;
  ctx.lineJoin = 'round';
  ctx.lineWidth = 6;
  ctx.stroke(band);
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, top, 0, bottom), RAMPS['ruby']!.slice(1, 4));
  ctx.fill(band);
  ctx.save();
  ctx.clip(band);
  ctx.strokeStyle = addStops(ctx.createLinearGradient(0, top, 0, bottom), STOPS['edge']!);
  ctx.lineWidth = 9;
  ctx.stroke(band);
  ctx.strokeStyle = RAMPS['ruby']![4]!;
  ctx.lineWidth = 1.4;
  ctx.strokeRect(-10, top + 7, w, bottom - top - 14);
  ctx.restore();
}

/** A building or a group of shops: a panel with a glyph, and its name if one is known. */
function drawTile(ctx: Ctx, picture: Picture): void {
  const { name, w, h } = picture;
  const [glyph, hue, tint] = meaningOf(name);
  drawPanel(ctx, picture);
  ctx.save();
  ctx.clip(roundBox(9, 9, w - 18, h - 22, 7));
  const light = ctx.createRadialGradient(w / 2, h * 0.4, 2, w / 2, h * 0.4, w * 0.6);
  MEDALLIONS[hue]!.forEach((c, i) => light.addColorStop(i / 2, c));
  ctx.fillStyle = light;
  ctx.fillRect(0, 0, w, h);
  ctx.restore();
  const words = wordsIn(name, picture);
  fitGlyph(ctx, glyph, within(boxOf(picture), 14, 10, 14, words ? 40 : 18), { tint: RAMPS[tint]! });
  if (words) drawText(ctx, words, TEXT['titleSmall']!, { x: w / 2, y: h - 30, size: 22 });
}

/** One floor of a tower. */
function drawFloor(ctx: Ctx, { w, h }: Picture): void {
  drawGlyph(ctx, 'tower', { x: (w - h) / 2, y: 0, size: h * 0.98, tint: RAMPS['violet']! });
}

/** From this number on, the speaker is a boss; lower numbers are goddesses. */
const FIRST_BOSS = 900;
/** A speech: the speaker's head at the left, and the bubble below it to the right. */
function drawSpeaker(ctx: Ctx, { w, h, id }: Picture): void {
  drawPiece(ctx, 'bubble', { x: w * 0.3, y: h * 0.6, w: w * 0.69, h: h * 0.38, radius: 16 });
  // The words begin beside the head.
  const side = w * 0.35;
  if (id >= FIRST_BOSS)
    drawCutOut(ctx, (pen) => THINGS.boss(pen, id), { x: 0, y: h - side, w: side, h: side, isStanding: true });
  else drawHead(ctx, id ? goddessOf(id) : personOf(6), 0, h * 0.9 - side, side);
}

/** The head of the result page after a victory. An effect adds the title. */
function drawVictory(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  drawRays(ctx, picture);
  fitGlyph(
    ctx,
    'wings',
    { x: w / 2 - h * 0.62, y: 2, w: h * 1.24, h: h * 0.78 },
    { pen: 2, tint: RAMPS['ruby']! },
  );
  drawPiece(ctx, 'flourish', { x: w * 0.12, y: h * 0.92 - 9, w: w * 0.76 });
}

const tower = /^wjzt_bg_(01|04|006)$/;

/** A dark disc in a gold ring, on which the client writes somebody's place in a ranking. */
function drawPlace(ctx: Ctx, { w, h }: Picture): void {
  const r = Math.min(w, h) / 2 - 3;
  const fill = ctx.createRadialGradient(w / 2, h * 0.36, 2, w / 2, h / 2, r);
  addStops(fill, ['#4D429C', '#241B55']);
  ctx.fillStyle = fill;
  ctx.fill(roundBox(w / 2 - r, h / 2 - r, 2 * r, 2 * r, r));
  drawPiece(ctx, 'ring', { x: w / 2 - r, y: h / 2 - r - 1, w: 2 * r });
}

/** The badge for the level and kind of a channel's membership, as high as a line of text. */
function drawMember(ctx: Ctx, picture: Picture): void {
  const { name, id, w, h } = picture;
  const level = /_lv\d+$/.test(name);
  if (level) fitGlyph(ctx, 'diamond', boxOf(picture), { tint: RAMPS['azure']! });
  else {
    const tones = { q: RAMPS[name.endsWith('lux') ? 'violet' : 'amber']! };
    drawPiece(ctx, 'capsulePlate', { x: 2, y: 3, w: w - 4, h: h - 8, tones });
  }
  const words = level ? String(id) : name.endsWith('lux') ? '豪' : '年';
  drawText(ctx, words, TEXT['overField']!, { x: w / 2, y: h / 2 - 1, size: 15 });
}

/** The strip for scrolling notices. It fades out at the right, and the loudspeaker covers its left end. */
function drawMarquee(ctx: Ctx, { w, h }: Picture): void {
  const strip = newCanvas(w, h);
  strip.fillStyle = down(strip, 0, h, [0, '#1B1240', 0.92], [1, '#100A2A', 0.92]);
  strip.fillRect(0, 0, w, h);
  strip.fillStyle = '#FFDE87';
  for (const y of [0, h - 1.4]) strip.fillRect(0, y, w, 1.4);
  strip.globalCompositeOperation = 'destination-in';
  strip.fillStyle = across(strip, 0, w, [0, INK, 0], [0.06, INK, 1], [0.94, INK, 1], [1, INK, 0]);
  strip.fillRect(0, 0, w, h);
  ctx.drawImage(strip.canvas, 0, 0);
  const side = h - 10;
  fitGlyph(ctx, 'speaker', { x: 40, y: 5, w: side, h: side }, { tint: RAMPS['amber']! });
}

export const specialRules: readonly Rule[] = [
  {
    // Lies on the edge of a panel.
    match: /^npcdh_bg_02$/,
    size: [235, 20],
    draw: (ctx, { w }) => drawPiece(ctx, 'flourish', { x: 3, y: 1, w: w - 6 }),
  },
  { match: /^ph_pm_sh$/, size: [445, 28], draw: drawWell },
  { match: /^jw_icn$/, size: [54, 54], draw: drawPlace },
  { match: /^lz_icn_(lv\d+|year|lux)$/, size: [34, 28], draw: drawMember },
  { match: /^main_bg_lb$/, size: [612, 44], draw: drawMarquee },
  { match: /^jqzz_bg(_\d+)?$/, size: [514, 308], draw: drawSpeaker },
  { match: /^js_bg_ns0\d$/, size: [560, 190], draw: drawVictory },
  { match: /_ewm_|^kefu_2$/, size: [260, 260], draw: drawScanCode },
  { match: /^wxjq_1$/, size: [800, 800], draw: drawScanCode },
  { match: /^hb_icn_hbk?$/, size: [280, 280], draw: drawRedPacket },
  { match: /^logo_5$/, size: [630, 330], draw: drawLoadingLogo },
  { match: /^logo/, size: [320, 180], draw: drawLogo },
  { match: /panel_fz0\d$|^fm_zhen|^yzsl_panel_bossdz$/, size: [558, 558], draw: drawMagicCircle },
  { match: /panel_lxa?_/, size: [640, 1100], draw: drawStreaks },
  { match: /^scene_bg1$/, size: [640, 640], draw: drawCurtain },
  { match: /^scene_arrow$/, size: [61, 106], draw: drawBroadArrow },
  { match: /^bg_bosslx/, size: [735, 360], draw: drawWarning },
  {
    match: /^scene_circle$|^xsyd_gq$|^ns_dian_xz$|^str_color_7$/,
    size: [303, 303],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'ring', { x: 2, y: 1, w: Math.min(w, h) - 5 }),
  },
  {
    match: /^scene_shizi$|bosscx_boss2?$/,
    size: [220, 220],
    draw: (ctx, picture) => fitGlyph(ctx, 'demon', boxOf(picture), { tint: RAMPS['violet']! }),
  },
  {
    match: /^scene_eye$/,
    size: [220, 220],
    draw: (ctx, { w, h }) => {
      for (const x of [0.34, 0.66])
        drawPiece(ctx, 'spark', { x: w * x - 30, y: h * 0.545 - 13, w: 60, h: 26 });
    },
  },
  { match: tower, size: [240, 230], draw: drawFloor },
  { match: /^gh_panel_|^activityShop_/, size: [176, 140], draw: drawTile },
  {
    match: /^ltBoss_(ss|fb)_.*01$|^sjboss_bstx(02)?$/,
    size: [104, 104],
    draw: (ctx, { w, h }) => drawPiece(ctx, 'ring', { x: 2, y: 1, w: Math.min(w, h) - 5 }),
  },
  {
    // Lies above a boss's head: a crest on the upper edge of its ring.
    match: /^ltBoss_(ss|fb)_.*02$/,
    size: [104, 104],
    draw: (ctx, { w, name }) => {
      const tint = RAMPS[/_fb_/.test(name) ? 'azure' : 'ruby']!;
      drawGlyph(ctx, 'crown', { x: w * 0.3, y: -w * 0.06, size: w * 0.4, tint });
    },
  },
  {
    match: /^cloud/,
    size: [150, 74],
    draw: (ctx, { w, h }) => {
      ctx.fillStyle = '#F4EEFF';
      drawCloud(ctx, w / 2, h * 0.52, Math.min(w * 0.34, h * 0.8));
    },
  },
  {
    // A shadow. Its middle is below the figure, and the light comes from the left.
    match: /^yingzi$/,
    size: [144, 60],
    draw: (ctx) => {
      ctx.fillStyle = 'rgba(44,26,84,.12)';
      for (const rim of [3, 1.5, 0]) {
        ctx.beginPath();
        ctx.ellipse(75, 30, 22 + rim, 9 + rim, 0, 0, Math.PI * 2);
        ctx.fill();
      }
    },
  },
  {
    // Despite its name this is the light that shines through a mask. Its right edge is soft.
    match: /^port_blackmask$/,
    size: [841, 760],
    draw: (ctx, { w, h }) => {
      const light = ctx.createLinearGradient(w - 140, 0, w, 0);
      light.addColorStop(0, '#FFFFFF');
      light.addColorStop(1, 'rgba(255,255,255,0)');
      ctx.fillStyle = light;
      ctx.fillRect(0, 0, w, h);
    },
  },
  { match: /^shells$/, size: [50, 50], draw: (ctx, picture) => fitGlyph(ctx, 'bomb', boxOf(picture)) },
];
