import type { Point } from '#engine';
import { StringUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { MapRow } from './mapRow.ts';

/** Pixels of a square that can be walked on or not. */
export const NODE = 64;
/** Pixels of a square picture of the ground. */
export const TILE = 512;

const OPEN = '.';

/** One square of the ground. */
export class MapNode {
  constructor(
    readonly col: number,
    readonly row: number,
    public walkAble: boolean,
  ) {}

  /** The name of the node in the tables that block nodes: "column_row". */
  get coordinate(): string {
    return `${this.col}_${this.row}`;
  }
  /** The node's middle, in pixels of the map. */
  getPositionInView(): Point {
    return MapVO.transMapNode(this.col, this.row);
  }
}

/** One map: its size, its pictures and where one can walk. */
export class MapVO {
  /** The map on the field. */
  static current: MapVO | null = null;

  readonly mapId: number;
  readonly mapWidth: number;
  readonly mapHeight: number;
  readonly mapRes: number | string;
  /** The colour of most of its ground. */
  readonly color: number | undefined;
  /** Addresses of the pictures, by row and column. */
  readonly tileNames: readonly (readonly string[])[];
  /** The whole map in one small picture. */
  readonly overview: string;
  readonly cols: number;
  readonly rows: number;
  private grid: MapNode[] | null = null;

  constructor(private readonly row: MapRow) {
    const { id, width, height, res, walk, color } = row;
    this.mapId = id;
    this.mapWidth = width;
    this.mapHeight = height;
    this.mapRes = res;
    this.color = color;
    this.rows = walk?.length ?? Math.ceil(height / NODE);
    this.cols = walk ? (walk[0]?.length ?? 0) : Math.ceil(width / NODE);
    const path = ResNameUtil.getMapPath(res);
    this.overview = StringUtil.substitute(path.replace('{1}_{2}', 'overview'), res);
    this.tileNames = Array.from({ length: Math.ceil(height / TILE) }, (_, row) =>
      Array.from({ length: Math.ceil(width / TILE) }, (_, col) => StringUtil.substitute(path, res, row, col)),
    );
  }

  /** All nodes, row by row; made when somebody first asks. */
  get nodes(): readonly MapNode[] {
    const { cols, rows } = this;
    const { walk } = this.row;
    return (this.grid ??= Array.from({ length: cols * rows }, (_, i) => {
      const [col, row] = [i % cols, Math.floor(i / cols)];
      return new MapNode(col, row, !walk || walk[row]![col] === OPEN);
    }));
  }

  nodeAt(col: number, row: number): MapNode | undefined {
    const inside = col >= 0 && row >= 0 && col < this.cols && row < this.rows;
    return inside ? this.nodes[row * this.cols + col] : undefined;
  }
  /** The node under a point of the map. */
  nodeUnder(x: number, y: number): MapNode | undefined {
    return this.nodeAt(Math.floor(x / NODE), Math.floor(y / NODE));
  }

  /** Opens or blocks nodes by their names, until the player leaves the map. */
  setNodeWalkable(coordinates: string | readonly string[], walkAble: boolean): void {
    for (const name of typeof coordinates === 'string' ? [coordinates] : coordinates) {
      const [col = NaN, row = NaN] = name.split('_').map(Number);
      const node = this.nodeAt(col, row);
      if (node) node.walkAble = walkAble;
    }
  }

  /** Forgets the nodes, with all that was changed about them. */
  destroyNode(): void {
    this.grid = null;
  }

  /** The node of the present map under a point; nothing outside of it. */
  static getNodeByPoint(x: number, y: number): MapNode | undefined {
    return this.current?.nodeUnder(x, y);
  }
  /** The middle of a node, in pixels. */
  static transMapNode(col: number, row: number): Point {
    return { x: (col + 0.5) * NODE, y: (row + 0.5) * NODE };
  }
}
