import { type DisplayObject, type Group, Tween } from '#engine';
import { McGroup, starClip } from './McGroup.ts';

const FRAME = 60;
/** The time in which the light along the edges passes once. */
const EDGE_MS = 700;

type Step = readonly [frames: number, x: number, y: number];
interface Path {
  readonly scale: number;
  readonly from: readonly [x: number, y: number];
  readonly waits: number;
  readonly steps: readonly Step[];
}

/** The paths of the stars. The first star has the colour of the best result, the others follow. */
const PATHS: readonly Path[] = [
  {
    scale: 2.4,
    from: [0, -800],
    waits: 4,
    steps: [
      [6, -19, -377],
      [6, -8, -15],
      [4, 9, 16],
      [5, 0, 54],
      [9, -8, -15],
      [14, 0, 667],
    ],
  },
  {
    scale: 1.3,
    from: [-102, -749],
    waits: 10,
    steps: [
      [10, -102, -363],
      [19, 193, -93],
      [9, 150, 343],
    ],
  },
  {
    scale: 1.3,
    from: [110, -883],
    waits: 10,
    steps: [
      [5, 110, -607],
      [33, -210, 182],
    ],
  },
  {
    scale: 0.8,
    from: [-256, -1070],
    waits: 10,
    steps: [
      [10, -256, -550],
      [22, -112, -69],
      [6, -129, 18],
    ],
  },
  {
    scale: 0.9,
    from: [180, -1045],
    waits: 10,
    steps: [
      [10, 180, -560],
      [16, 79, -253],
      [12, 180, 51],
    ],
  },
];

/**
 * Lets stars fall in the colours of the results; with fewer than five results, only the first one. Before and after
 * that the whole screen is white (`flash`).
 */
export function shootStars(
  place: Group,
  flash: DisplayObject,
  qualities: readonly number[],
  fallen: () => void,
): void {
  const paths = qualities.length >= PATHS.length ? PATHS : PATHS.slice(0, 1);
  Tween.get(Object.assign(flash, { visible: true, alpha: 1 }))
    .to({ alpha: 0 }, 20 * FRAME)
    .wait(24 * FRAME)
    .to({ alpha: 1 }, 4 * FRAME);
  paths.forEach(({ scale, from: [x, y], waits, steps }, i) => {
    const star = place.addChild(McGroup.get().play(starClip(qualities[i])));
    const flight = Tween.get<McGroup>(Object.assign(star, { x, y, scale })).wait(waits * FRAME);
    for (const [frames, toX, toY] of steps) flight.to({ x: toX, y: toY }, frames * FRAME);
    flight.call(i ? () => star.destroy() : fallen);
  });
}

export function dropStars(place: Group): void {
  for (const star of place.children.slice()) if (star instanceof McGroup) star.destroy();
}

/** Lets light rush up along an edge of the screen. Two copies of the picture follow each other without a gap. */
export function rushUp(...pictures: [DisplayObject, DisplayObject]): void {
  pictures.forEach((picture, i) => {
    const { height } = picture;
    picture.y = i * height;
    Tween.get(picture, { loop: true }).to({ y: (i - 1) * height }, EDGE_MS);
  });
}
