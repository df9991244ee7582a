import { type DisplayObject, Shape, Tween } from '#engine';

export const RING_STEP = 5;
const STEPS = 360 / RING_STEP;
const TOP = -90;
const RADIUS = 200;

/** Reveals the picture of a ring clockwise from its top, some degrees in each step. */
export class Ring {
  /** Steps since the first one, counted by the clock, so that slow frames don't slow the ring. */
  steps = 0;
  private readonly sector = new Shape();

  constructor(private readonly picture: DisplayObject) {}

  start(stepTime: number, end: () => void): void {
    const { picture, sector } = this;
    this.stop();
    Object.assign(sector, { x: picture.x + picture.width / 2, y: picture.y + picture.height / 2 });
    picture.mask = picture.parent!.addChild(sector);
    this.steps = 0;
    this.draw();
    Tween.get<Ring>(this, { onChange: this.draw, onChangeObj: this })
      .to({ steps: STEPS }, STEPS * stepTime)
      .call(end);
  }
  stop(): void {
    Tween.removeTweens(this);
  }

  private draw(): void {
    const angle = Math.min(STEPS, Math.floor(this.steps) + 1) * RING_STEP;
    this.sector.clear().fillPie(0, 0, RADIUS, TOP, TOP + angle);
  }
}
