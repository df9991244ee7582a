import { type Group, Img, Tween } from '#engine';

/** Plays before the stars fall. */
export const OPENING = 'mingyunnvshen_zhaohuan';
const FRAME = 60;
/** How long every star is on its way. */
export const STARS_FALL = 48 * FRAME;
const SIZE = 64;

type Step = readonly [frames: number, x: number, y: number];
interface Path {
  readonly scale: number;
  readonly from: readonly [x: number, y: number];
  readonly waits: number;
  readonly steps: readonly Step[];
}

/** The first star announces the best result, the others the next ones. */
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

/** Stars in the colours of what is about to come, the best first. Fewer than five send the first alone. */
export function shootStars(place: Group, qualities: readonly number[]): void {
  const paths = qualities.length >= PATHS.length ? PATHS : PATHS.slice(0, 1);
  paths.forEach(({ scale, from: [x, y], waits, steps }, i) => {
    const star = place.addChild(new Img(`zh_icn_star_${qualities[i]}_png`));
    star.setAnchor(SIZE / 2, SIZE / 2);
    Object.assign(star, { x, y, scale });
    const flight = Tween.get<Img>(star).wait(waits * FRAME);
    for (const [frames, toX, toY] of steps) flight.to({ x: toX, y: toY }, frames * FRAME);
    flight.call(() => star.removeSelf());
  });
}
export function dropStars(place: Group): void {
  for (const star of place.children.slice()) {
    Tween.removeTweens(star);
    star.removeSelf();
  }
}
