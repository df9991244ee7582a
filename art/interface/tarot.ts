/*
 * Paints a frame of four quarters around a group of cards and the small marks for a slot's
 * position, both counting id from 1 to 4 in reading order, so 2 is the upper right and 3 the lower
 * left.
 */
import { type Ctx, down, roundBox } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { INK, RAMPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';

const HUES = { green: 'green', blue: 'azure', purple: 'violet', orange: 'amber', red: 'ruby', kong: 'slate' };
const FRAME = new RegExp(`^tl_p_(${Object.keys(HUES).join('|')})_?0[1-4]$`);
const BAND = 12;

/** A quarter of the frame around four cards. It is drawn for the upper left card and mirrored for the others. */
function drawQuarter(ctx: Ctx, { name, id, w, h }: Picture): void {
  const ramp = RAMPS[HUES[FRAME.exec(name)![1] as keyof typeof HUES]]!;
  const [isRight, isLow] = [id % 2 === 0, id > 2];
  // The fill is painted under the flip below, so a low quarter gets its gradient ends swapped;
  // ramp[1] then lies at the top of upper and lower quarters alike.
  const fill = down(ctx, isLow ? h : 0, isLow ? 0 : h, ramp[1]!, ramp[2]!, ramp[3]!);
  ctx.save();
  ctx.transform(isRight ? -1 : 1, 0, 0, isLow ? -1 : 1, isRight ? w : 0, isLow ? h : 0);
  Object.assign(ctx, { fillStyle: fill, strokeStyle: INK, lineWidth: 2 });
  ctx.beginPath();
  ctx.roundRect(1, 1, w - 2, h - 2, [18, 3, 3, 3]);
  ctx.fill();
  ctx.stroke();
  ctx.fillStyle = '#161033';
  ctx.fill(roundBox(BAND, BAND, w - BAND - 3, h - BAND - 3, 7));
  ctx.restore();
  ctx.globalAlpha = 0.35;
  // The star is drawn after the mirroring ends, so its middle is worked out for each side. At w =
  // 120 the opening runs from 12 to 117 with its middle at 64.5; mirrored, that is 55.5.
  const [x, y] = [(w + (isRight ? -BAND : BAND) * 0.75) / 2, (h + (isLow ? -BAND : BAND) * 0.75) / 2];
  drawPiece(ctx, 'star', { x: x - 12, y: y - 12 });
}

/** Four squares that show a slot's position: its own square is lit. */
function drawSlot(ctx: Ctx, { id, w, h }: Picture): void {
  for (let slot = 0; slot < 4; slot++) {
    ctx.fillStyle = slot + 1 === id ? RAMPS['gold']![1]! : RAMPS['slate']![2]!;
    ctx.fill(roundBox(((slot % 2) * w) / 2 + 1, (Math.floor(slot / 2) * h) / 2 + 1, w / 2 - 2, h / 2 - 2, 2));
  }
}

export const tarotRules: readonly Rule[] = [
  { match: FRAME, size: [120, 160], draw: drawQuarter },
  { match: /^tl_icn_0[1-4]bw$/, size: [24, 24], draw: drawSlot },
];
