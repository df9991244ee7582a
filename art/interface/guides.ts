import type { Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { RAMPS, TEXT } from '../kit/style.ts';
import { drawText } from '../kit/text.ts';
import { fitGlyph } from './fit.ts';
import type { Picture, Rule } from './picture.ts';
import { drawPanel } from './surfaces.ts';

/** A way to become stronger: its card, its glyph, and the middle of its name. The button is below the name. */
const WAYS = [
  {
    name: '充值钻石',
    glyph: 'diamond',
    tint: 'azure',
    card: [27, 130, 531, 320],
    side: 190,
    at: [135, 290],
    x: 305,
    y: 330,
  },
  {
    name: '召唤女神',
    glyph: 'crown',
    tint: 'violet',
    card: [27, 490, 250, 410],
    side: 180,
    at: [152, 630],
    x: 152,
    y: 770,
  },
  {
    name: '黄金寻宝',
    glyph: 'chest',
    tint: 'amber',
    card: [308, 490, 250, 410],
    side: 180,
    at: [433, 630],
    x: 433,
    y: 770,
  },
] as const;

/** The page that lists ways to become stronger. The client puts a button on each card. */
function drawWays(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  drawPanel(ctx, { ...picture, h });
  drawPiece(ctx, 'wingsPopup', { x: w / 2 - 90, y: 62, w: 180, h: 0 });
  drawText(ctx, '战力提升', TEXT['title']!, { x: w / 2, y: 62, size: 34 });
  for (const { name, glyph, tint, card, side, at, x, y } of WAYS) {
    const [left, top, width, height] = card;
    const q = RAMPS[tint]!;
    drawPiece(ctx, 'rowTint', { x: left, y: top, w: width, h: height, tones: { q } });
    fitGlyph(ctx, glyph, { x: at[0] - side / 2, y: at[1] - side / 2, w: side, h: side }, { tint: q });
    drawText(ctx, name, TEXT['titleSmall']!, { x, y, size: 28 });
  }
}

export const guideRules: readonly Rule[] = [{ match: /^zltj_bg_01$/, size: [585, 990], draw: drawWays }];
