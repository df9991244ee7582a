/*
 * Animates the harbour's background with two ships, a dragon and a walker, each on its own clip.
 * Each clip draws a random route, fades in, moves and fades out, then waits a random time before a
 * timer starts its next journey. The chain runs until `stop`, which has to cancel the timers as
 * well as the tweens.
 */
import { type Container, type DisplayObject, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { MathUtil } from '#core/util/MathUtil';

type Spot = readonly [x: number, y: number];
/** `facing` -1 mirrors the traveller. */
type Route = readonly [from: Spot, to: Spot, time: number, facing: number];
/**
 * `firstDir` and `secondDir` pick the animation before and after the pause at `middle`.
 */
type Walk = readonly [from: Spot, middle: Spot, to: Spot, time: number, firstDir: number, secondDir: number];

// oxfmt-ignore
const SHIPS: readonly Route[] = [
  [[249, 729], [22, 741], 12_000, 1],
  [[300, 736], [12, 740], 18_000, 1],
  [[620, 1066], [254, 1058], 25_000, 1],
  [[620, 1129], [180, 1190], 30_000, 1],
  [[310, 1125], [630, 1079], 25_000, -1],
  [[32, 759], [289, 710], 18_000, -1],
  [[12, 722], [257, 752], 16_000, -1],
];
// oxfmt-ignore
const DRAGON: readonly Route[] = [
  [[606, 250], [20, 255], 30_000, 1],
  [[590, 433], [22, 398], 20_000, 1],
  [[12, 325], [609, 295], 35_000, -1],
  [[12, 194], [620, 275], 25_000, -1],
  [[592, 444], [22, 426], 18_000, 1],
  [[12, 534], [602, 475], 23_000, -1],
  [[596, 568], [12, 497], 25_000, 1],
];
// oxfmt-ignore
const WALKS: readonly Walk[] = [
  [[428, 704], [475, 672], [548, 620], 15_000, 1, 1],
  [[369, 640], [437, 674], [604, 703], 18_000, 3, 3],
];
const WALKERS = ['szgd_boss', 'szgd_mache'];

const FADE = 1200;
/** The longest times between two journeys, between two walks, and of a pause on the way, in milliseconds. */
const WAIT = { journey: 15_000, walk: 8000, pause: 5000 } as const;
/**
 * A shorter pause is dropped, as the walker would hardly seem to stop.
 */
const SHORTEST_PAUSE = 1000;

const anyOf = <T>(list: readonly T[]): T => list[MathUtil.random(0, list.length - 1)]!;
const at = ([x, y]: Spot) => ({ x, y });

/** Ships, a dragon and wanderers that cross the harbour now and then. */
export class HarbourTraffic {
  private readonly clips: MovieClip[] = [];

  constructor(private readonly layer: Container) {}

  start(): void {
    // Clears an earlier run, so that starting twice doesn't double the traffic.
    this.stop();
    this.travel(this.newClip().play('szgd_ship1', 0), SHIPS);
    this.travel(this.newClip().play('szgd_ship2', 0), SHIPS);
    this.travel(this.newClip().play('szgd_feilong', 0), DRAGON);
    this.walk(this.newClip());
  }
  stop(): void {
    // The timers were set with `this` as their owner. Left running, they would send clips on new
    // journeys after they are handed back.
    loopMgr.clearAll(this);
    // `splice(0)` empties the list while its clips are handed back, so a second call finds none.
    for (const clip of this.clips.splice(0)) {
      Tween.removeTweens(clip);
      clip.recoverMc();
    }
  }

  private newClip(): MovieClip {
    const clip = this.layer.addChild(MovieClip.get(true));
    this.clips.push(clip);
    return clip;
  }

  private travel(clip: MovieClip, routes: readonly Route[]): void {
    const [from, to, time, facing] = anyOf(routes);
    clip.scaleX = facing;
    appear(clip, from, time).to(at(to), time);
    // The delay includes the journey's own time, so a clip has arrived and faded out before its
    // next route is drawn.
    loopMgr.once(() => this.travel(clip, routes), this, time + MathUtil.random(1, WAIT.journey));
  }

  private walk(clip: MovieClip): void {
    const name = anyOf(WALKERS);
    const [from, middle, to, time, firstDir, secondDir] = anyOf(WALKS);
    const drawn = MathUtil.random(1, WAIT.pause);
    // A draw of 700 gives no pause, a draw of 3000 gives one of three seconds.
    const pause = drawn < SHORTEST_PAUSE ? 0 : drawn;
    const act = (action: string, dir: number): void => void clip.play(`${name}_${action}_${dir}`, 0);
    act('move', firstDir);
    // The fade has to cover the pause too. With a 15,000 ms walk and a 3000 ms pause it lasts
    // 18,000 ms, as does the way: 7500 to the middle, 3000 standing, 7500 to the end.
    const way = appear(clip, from, time + pause);
    if (pause) {
      way
        .to(at(middle), time / 2)
        .call(() => act('stand', firstDir))
        .wait(pause)
        .call(() => act('move', secondDir));
    }
    // Without a pause the walker goes straight from start to end and skips `middle`.
    way.to(at(to), pause ? time / 2 : time);
    loopMgr.once(() => this.walk(clip), this, time + pause + MathUtil.random(1, WAIT.walk));
  }
}

/** Fades a traveller in at its start and out again after `time`; gives the tween for its way. */
function appear(clip: DisplayObject, from: Spot, time: number): Tween<DisplayObject> {
  Tween.removeTweens(clip);
  Object.assign(clip, at(from), { alpha: 0 });
  // The fades are part of `time`: a 12,000 ms journey leaves 9600 ms fully visible. `time`
  // therefore has to be at least twice `FADE`.
  Tween.get(clip)
    .to({ alpha: 1 }, FADE)
    .wait(time - 2 * FADE)
    .to({ alpha: 0 }, FADE);
  // A second tween on the same clip, so that the movement runs alongside the fading instead of
  // after it.
  return Tween.get(clip);
}
