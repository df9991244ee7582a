import type { Ctx } from '../kit/canvas.ts';
import { DEG, ellipse } from '../kit/curve.ts';
import { Pen } from '../kit/pen.ts';
import { INK } from '../kit/style.ts';
import { flower } from '../things/goods.ts';
import type { Picture, Rule } from './picture.ts';

// Pictures of the couple's house: the meter for the fight with its boss, and the flower beds.

/** The coloured bands of the meter, by the angles of the needle. */
const BANDS = [
  [-90, 35, '#4f9fe0', '#2c5fa8'],
  [35, 50, '#ffe07a', '#f08a1e'],
  [50, 90, '#b48cf0', '#6a3fb0'],
] as const;
const TICK = 15;

/** A half ring whose middle is at the lower edge. */
function drawMeter(ctx: Ctx, { w, h }: Picture): void {
  const [x, y] = [w / 2, h - 8];
  const outer = Math.min(w / 2, h) - 14;
  const inner = outer * 0.72;
  const radians = (angle: number): number => (angle - 90) * DEG;
  const band = (from: number, to: number, far: number, near: number): void => {
    ctx.beginPath();
    ctx.arc(x, y, far, radians(from), radians(to));
    ctx.arc(x, y, near, radians(to), radians(from), true);
    ctx.closePath();
  };
  Object.assign(ctx, { lineJoin: 'round', strokeStyle: INK, lineWidth: 5 });
  band(-90, 90, outer + 10, inner - 10);
  ctx.fillStyle = '#d8a347';
  ctx.stroke();
  ctx.fill();
  for (const [from, to, light, dark] of BANDS) {
    const shade = ctx.createRadialGradient(x, y, inner, x, y, outer);
    shade.addColorStop(0, dark);
    shade.addColorStop(1, light);
    band(from, to, outer, inner);
    Object.assign(ctx, { fillStyle: shade, lineWidth: 3 });
    ctx.fill();
    ctx.stroke();
  }
  ctx.strokeStyle = '#ffffffaa';
  for (let angle = TICK - 90; angle < 90; angle += TICK) {
    const [cos, sin] = [Math.cos(radians(angle)), Math.sin(radians(angle))];
    ctx.beginPath();
    ctx.moveTo(x + cos * (outer - 4), y + sin * (outer - 4));
    ctx.lineTo(x + cos * (outer - 18), y + sin * (outer - 18));
    ctx.stroke();
  }
}

/** The needle. It points upwards, and the client turns it around its foot. */
function drawNeedle(ctx: Ctx, { w, h }: Picture): void {
  const pen = new Pen(ctx, true);
  pen.part(`M${w / 2} 4L${w / 2 + 9} 34L${w / 2 + 4} ${h - 20}H${w / 2 - 4}L${w / 2 - 9} 34Z`, '#ff5a4a');
  pen.ball(w / 2, h - 16, 12, '#f3c24f');
}

const EARTH = '#8a5a3a';
/** The places of the plants in a bed, from back to front, as shares of its half axes. */
const PLANTS = [
  [-0.3, -0.55],
  [0.3, -0.55],
  [-0.62, -0.1],
  [0, -0.1],
  [0.62, -0.1],
  [-0.32, 0.4],
  [0.32, 0.4],
] as const;

/** A round flower bed with one kind of flower, or with sprouts if there is no number. */
function drawBed(ctx: Ctx, { w, h, id }: Picture): void {
  const pen = new Pen(ctx);
  const [rx, ry] = [w * 0.44, h * 0.26];
  const y = h - ry - 10;
  pen.oval(w / 2, y + 5, rx + 12, ry + 8, '#c9b89a');
  pen.oval(w / 2, y, rx, ry, EARTH, () => {
    for (const turn of [-0.5, 0, 0.5])
      pen.line(ellipse(w / 2, y + turn * ry * 2, rx, ry * 0.7), '#6d4228', 3, 0.5);
  });
  for (const [across, down] of PLANTS) {
    pen.at(w / 2 + across * rx, y + down * ry + 8, id ? h / 260 : 0.5, () => {
      if (id) flower(pen, id);
      else pen.both(() => pen.part('M0 0Q4 -30 30 -32Q26 -6 0 0Z', '#6cc04a'));
    });
  }
}

export const houseSceneRules: readonly Rule[] = [
  { match: /^xwbs_bg_ld$/, size: [560, 292], draw: drawMeter },
  { match: /^xwbs_icn_zz$/, size: [36, 240], draw: drawNeedle },
  { match: /^home_flower\d+$/, size: [300, 220], draw: drawBed },
];
