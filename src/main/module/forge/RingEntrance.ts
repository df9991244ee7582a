import { type DisplayObject, type PartsOf, type Point, Tween } from '#engine';
import { Bezier } from '#core/effect/Bezier';

const TURN_MS = 7000;
const CELL_MS = 300;
/** When the cells of one side start to move, in milliseconds. The first one has the longest way. */
const STEPS = [0, 210, 420, 420];
const FANS = [
  { from: 150, ms: 300 },
  { from: -150, ms: 300 },
  { from: 120, ms: 500, ease: 'backOut' },
  { from: -120, ms: 500, ease: 'backOut' },
] as const;
/** When the fans open, the circles turn and the lights come on. */
const At = { fans: 200, turn: 400, lights: 600 };

/** How the ring of the forge comes on the stage: the parts swing out, fans open, and circles begin to turn. */
export class RingEntrance {
  private readonly moving = new Set<DisplayObject>();
  private readonly curves: Bezier[] = [];
  private readonly sides: { cell: DisplayObject; place: Point }[][];

  constructor(private readonly view: PartsOf<'StrengEquipSkin'>) {
    this.sides = [
      [view.equip5, view.equip4, view.equip3, view.equip2],
      [view.equip6, view.equip7, view.equip8, view.equip1],
    ].map((side) => side.map((cell) => ({ cell, place: { x: cell.x, y: cell.y } })));
    this.initZheZhao();
  }

  /** Masks the fans. Each is a half circle, and its group only shows that half: a fan that is turned away is hidden. */
  private initZheZhao(): void {
    for (const n of [0, 1, 2, 3] as const) {
      const box = this.view[`boxZ${n}`];
      const half = { x: n % 2 ? 0 : box.width / 2, y: 0, width: box.width / 2, height: box.height };
      box.mask = half;
      this.view[`imgZ${n}`].mask = { ...half };
    }
  }

  playViewAni(): void {
    const { view } = this;
    this.remAllTween();
    this.tween(view.imgD4, { scale: 4 }).to({ scale: 1 }, 250);
    this.tween(view.item_center, { scale: 0.1 }).to({ scale: 1.25 }, 300);
    for (const side of this.sides) this.swingOut(side);
    for (const n of [0, 1, 2, 3] as const) {
      const fan: { from: number; ms: number; ease?: 'backOut' } = FANS[n];
      this.tween(view[`imgZ${n}`], { rotation: fan.from })
        .wait(At.fans)
        .to({ rotation: 0 }, fan.ms, fan.ease);
    }
    for (const box of [view.box0, view.box2])
      this.tween(box, { alpha: 0 }).wait(At.fans).to({ alpha: 1 }, 300);
    for (const disc of [view.imgD0, view.imgD1, view.imgD3]) disc.rotation = 0;
    this.tween(view.box7, { alpha: 0 }).wait(At.turn).set({ alpha: 1 }).call(this.turn, this);
    [...view.box4.children, view.imgS0, view.imgS1].forEach((light, i) => {
      this.tween(light, { alpha: 0 })
        .wait(At.lights + 30 * i)
        .to({ alpha: 1 }, 150);
    });
  }

  remAllTween(): void {
    for (const part of this.moving) Tween.removeTweens(part);
    this.moving.clear();
    for (const curve of this.curves.splice(0)) Bezier.removeBezier(curve);
  }

  /** Moves a side's cells to their places, on curves that start at the uppermost cell and lead outwards and down. */
  private swingOut(side: readonly { cell: DisplayObject; place: Point }[]): void {
    const start = side.at(-1)!.place;
    side.forEach(({ cell, place }, i) => {
      const curve = Bezier.createBezier(start, place);
      curve.centerPoint = { x: place.x + (place.x - start.x) / 2, y: start.y };
      curve.display = cell;
      this.curves.push(curve);
      this.tween(cell, { ...start, alpha: 0 })
        .wait(STEPS[i]!)
        .call(() => void curve.start(CELL_MS))
        .to({ alpha: 1 }, CELL_MS / 2);
    });
  }

  private turn(): void {
    const { imgD0, imgD1, imgD3 } = this.view;
    for (const disc of [imgD0, imgD1, imgD3]) {
      this.moving.add(disc);
      Tween.get(disc, { loop: true }).to({ rotation: disc === imgD1 ? -360 : 360 }, TURN_MS);
    }
  }

  private tween(part: DisplayObject, from: Partial<DisplayObject>): Tween<DisplayObject> {
    this.moving.add(part);
    return Tween.get(Object.assign(part, from) as DisplayObject);
  }
}
