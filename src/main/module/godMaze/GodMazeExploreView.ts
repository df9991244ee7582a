/*
 * Draws a window of floors around the player's place, with cells for the places and lines for the
 * paths, and slides it when the player moves on. Each change of the maze runs `draw`, which picks
 * the rows, updates one cell per row, lets `arrange` set positions and paths, and starts `arrive`
 * if the place differs from the last one shown. `cells[i]` belongs to `rows[i]` throughout, so
 * both must keep the same order. Changes of the coins only update their labels.
 */
import { Module } from '#core/jumps/modules';
import { Shape, Tween } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GOD_MAZE_CHANGED, GOD_MAZE_COINS_CHANGED } from './events.ts';
import { GodMazeBossRwdView } from './GodMazeBossRwdView.ts';
import { GodMazeEventItemView } from './GodMazeEventItemView.ts';
import { GodMazeFaZhenView } from './GodMazeFaZhenView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { GodMazePrivilegeView } from './GodMazePrivilegeView.ts';
import { GodMazeRechargeView } from './GodMazeRechargeView.ts';
import { showMazeTime, stopMazeTime } from './mazeTime.ts';
import { GOD_MAZE_RED, MazeCoin, type MazeCellRow } from './tables.ts';

const LINE_UP_TAB = 1;
/** Floors that the map shows behind and ahead of the player's own. */
const [FLOORS_BEHIND, FLOORS_AHEAD] = [1, 3];
/** Distance between two places side by side, and between two floors. */
const STEP = { x: 168, y: 150 };
const CELL_WIDTH = 130;
/** From the top of a place's view to the point where its paths begin. */
const PATH_START_Y = 124;
const MAP = { middleX: 262, lowestFloorY: 750 };
const CLIMB_MS = 300;
/** Paths that the player can take now, and all others. */
const [OPEN_PATH, LATER_PATH] = [
  { colour: 0xffe9a8, alpha: 0.9, width: 7 },
  { colour: 0x9a86d8, alpha: 0.55, width: 5 },
];

/** The maze's map around the player. */
export class GodMazeExploreView extends View('GodMazeExploreSkin') {
  private readonly cells: GodMazeEventItemView[] = [];
  private readonly paths = new Shape();
  /** The player's place when the map was last shown. After a fight, the map animates his way from there. */
  private lastPlace = 0;

  override onCreate(): void {
    // Added before any cell, so the lines lie behind the places.
    this.boxMap.addChild(this.paths);
    this.imgExplored.source = ResNameUtil.getItemIconById(MazeCoin.explored);
    this.imgPoints.source = ResNameUtil.getItemIconById(MazeCoin.points);
  }
  override onOpen(): void {
    this.btnTeam.clk(() => linkModel.doLinkTo(Module.godMaze, false, [], LINE_UP_TAB), this);
    this.btnCard.clk(() => ui.popup(GodMazePrivilegeView), this);
    this.btnFaZhen.clk(() => ui.popup(GodMazeFaZhenView), this);
    this.btnRecharge.clk(() => ui.show(GodMazeRechargeView, { isReCall: true }), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.godMaze] }), this);
    this.btnPass.clk(() => ui.popup(GodMazeBossRwdView), this);
    this.bindRedCtrl(GOD_MAZE_RED, this.btnRecharge, 'recharge');
    observer.on(GOD_MAZE_CHANGED, this.draw, this);
    observer.on(GOD_MAZE_COINS_CHANGED, this.showCoins, this);
    showMazeTime(this.lblTm);
    this.draw();
    this.showCoins();
  }
  override destroy(): void {
    stopMazeTime(this.lblTm);
    Tween.removeTweens(this.boxMap);
    // A tween that is stopped midway leaves the box shifted, and `draw` doesn't touch `y` while
    // the place stays the same.
    this.boxMap.y = 0;
  }

  private showCoins(): void {
    this.lblExplored.text = godMazeModel.getExploreValue(MazeCoin.explored);
    this.lblPoints.text = godMazeModel.getExploreValue(MazeCoin.points);
  }

  private draw(): void {
    const place = godMazeModel.mazeInfo?.nowEvent?.eventId ?? 0;
    const here = config.godnessMazeMap2.get(place)?.floor ?? 0;
    // A player on floor 5 sees floors 4 to 8; on floor 0 the window starts at 0 instead of -1.
    const first = Math.max(0, here - FLOORS_BEHIND);
    const rows = config.godnessMazeMap2.list.filter(
      ({ floor }) => floor >= first && floor <= here + FLOORS_AHEAD,
    );
    this.lblFloor.textFlow = fill(lanTxt.godMazeFloor, godMazeModel.curFloor);
    this.btnPass.visible = this.btnPass.showEffect = godMazeModel.isAtEnd;
    // Must run before `arrange`, which reads whether each cell is visible to decide on its paths.
    rows.forEach((row, i) => this.cellAt(i).updateItemView(row.id));
    // `splice` shortens `cells` to the number of rows and returns the surplus, which then leaves
    // the map.
    for (const cell of this.cells.splice(rows.length)) cell.removeSelf();
    this.arrange(rows, first);
    const before = config.godnessMazeMap2.get(this.lastPlace);
    // Redrawing with the same place, or without a known earlier one, moves nothing.
    if (before && before.id !== place) this.arrive(place, here - before.floor);
    this.lastPlace = place;
  }
  private cellAt(i: number): GodMazeEventItemView {
    // Cells are reused by index, not by event, so a cell may stand for another place after each
    // `draw`.
    return (this.cells[i] ??= this.boxMap.addChild(new GodMazeEventItemView()));
  }

  /** Places the cells floor above floor, and draws the paths between them. */
  private arrange(rows: readonly MazeCellRow[], first: number): void {
    const points = new Map<number, { x: number; y: number }>();
    for (const { id, floor } of rows) {
      const beside = rows.filter((row) => row.floor === floor);
      // Centres a floor around `middleX`: two places get -0.5 and 0.5 and so stand at x 178 and
      // 346; three get -1, 0 and 1.
      const at = beside.findIndex((row) => row.id === id) - (beside.length - 1) / 2;
      points.set(id, { x: MAP.middleX + at * STEP.x, y: MAP.lowestFloorY - (floor - first) * STEP.y });
    }
    const { nowEvent } = godMazeModel.mazeInfo ?? {};
    this.paths.clear();
    rows.forEach(({ id, follow }, i) => {
      const from = points.get(id)!;
      const cell = this.cells[i]!;
      cell.x = from.x - CELL_WIDTH / 2;
      cell.y = from.y - PATH_START_Y;
      if (!cell.visible) return;
      const { colour, alpha, width } = id === nowEvent?.eventId ? OPEN_PATH : LATER_PATH;
      for (const next of follow.split(',').map(Number)) {
        const to = points.get(next);
        // A path needs both ends on screen: the next place must lie within the window, and its
        // cell must be visible.
        const isSeen = this.cells[rows.findIndex((row) => row.id === next)]?.visible;
        if (to && isSeen) this.paths.line([from.x, from.y, to.x, to.y], width, colour, alpha);
      }
    });
  }

  private arrive(place: number, floors: number): void {
    const cell = this.cells.find(({ eventId }) => eventId === place);
    Tween.removeTweens(this.boxMap);
    // Going from floor 2 to 3 raises the window's first floor from 1 to 2, which puts each place
    // 150 lower. Starting the box at -150 cancels that, so the map first looks unmoved and then
    // slides down.
    this.boxMap.y = floors > 0 ? -STEP.y : 0;
    Tween.get(this.boxMap).to({ y: 0 }, CLIMB_MS);
    cell?.playFlagTween();
  }
}
