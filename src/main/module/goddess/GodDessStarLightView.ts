/*
 * Draws a chain of points and lights them one after another. `draw` runs on open and on both star
 * events: it reuses or creates a point per config row, hands it the row and refreshes the totals.
 * What is lit rests on one number in the model, `startLightId`: ids up to it are lit, and the next
 * id is the one a tap can light. A tap changes nothing here by itself; the new look comes with the
 * next `draw`.
 */
import { ColorRect, type Point } from '#engine';
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_STAR, STAR_LIGHT_CHANGED } from './events.ts';
import { pairsOf } from './goddessProps.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import type { StarLightRow } from './tables.ts';

/**
 * Ids 3, 6, 9 and so on show `img_light`.
 */
const LARGE_EVERY = 3;
const LINK_COLOUR = 0x7466d6;
/** The places of the points: a chain that runs to the right and back to the left, line by line. */
const CHAIN = { perLine: 6, x: 58, y: 64, dx: 100, dy: 124, wave: 18 };

/** A point of the star chart. A tap lights it if its turn has come. */
export class GodDessStarLightItemView extends View('GodDessStarLightItemSkin') {
  private row: StarLightRow | undefined;

  override onOpen(): void {
    this.clk(this.light, this);
  }

  setData(row: StarLightRow): void {
    const { startLightId } = goddessStarModel;
    this.row = row;
    this.img_light.visible = row.id % LARGE_EVERY === 0;
    this.group_star.filters = row.id <= startLightId ? null : ColorUtil.FILTER_GRAY;
    this.img_select.visible = row.id === startLightId + 1;
  }

  private light(): void {
    const { row } = this;
    // With `startLightId` at 4, a tap on point 5 goes on, while points 4 and 6 do nothing. Before
    // `setData` the row is undefined and fails this test too.
    if (row?.id !== goddessStarModel.startLightId + 1) return;
    const stars = goddessStarModel.getAllStartNum();
    if (stars < row.star) ui.showMsg(`${lanTxt.k_1742} ${stars}/${row.star}`);
    else request(1461).c_1447();
  }
}

/** The star chart, a page of the contract's hub. Each point needs a total of stars of all goddesses. */
export class GodDessStarLightView extends View('GodDessStarLightSkin') {
  private readonly points: GodDessStarLightItemView[] = [];

  override onOpen(): void {
    for (const event of [STAR_LIGHT_CHANGED, GODDESS_STAR]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const rows = config.goddessStarLight?.list ?? [];
    const { startLightId } = goddessStarModel;
    const next = rows.find(({ id }) => id === startLightId + 1);
    // Joins the pairs of every row up to `last`, because the list sets the sum gained so far
    // against the sum after the next point.
    const sumTo = (last: number) => rows.filter(({ id }) => id <= last).flatMap(({ prop }) => pairsOf(prop));
    rows.forEach((row, i) => (this.points[i] ??= this.addPoint(i)).setData(row));
    this.lbl_stars.textFlow = fill(lanTxt.goddessStarTotal, goddessStarModel.getAllStartNum());
    this.lbl_next.textFlow = fill(next ? lanTxt.goddessLightNeeds : lanTxt.goddessAllLit, next?.star);
    this.list_props.setDataArr(PropUtil.getPropVos(sumTo(startLightId), next && sumTo(next.id)));
  }

  private addPoint(i: number): GodDessStarLightItemView {
    const point = new GodDessStarLightItemView();
    const { x, y } = placeOf(i);
    // Index 0 puts the link beneath the points already there. The first point has no point before
    // it, hence no link.
    if (i > 0) this.group_points.addChildAt(link(placeOf(i - 1), { x, y }), 0);
    return this.group_points.addChild(
      Object.assign(point, { x: x - point.width / 2, y: y - point.height / 2 }),
    );
  }
}

function placeOf(i: number): Point {
  const { perLine, x, y, dx, dy, wave } = CHAIN;
  const line = Math.floor(i / perLine);
  const column = line % 2 ? perLine - 1 - (i % perLine) : i % perLine;
  return { x: x + column * dx, y: y + line * dy + (column % 2 ? wave : -wave) };
}

function link(from: Point, to: Point): ColorRect {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  // The bar starts at `from` and turns towards `to`, in degrees: from (558, 82) to (558, 206) it
  // is 124 long at 90.
  const rotation = (Math.atan2(dy, dx) * 180) / Math.PI;
  return Object.assign(new ColorRect(LINK_COLOUR), from, {
    width: Math.hypot(dx, dy),
    height: 3,
    rotation,
    touchEnabled: false,
  });
}
