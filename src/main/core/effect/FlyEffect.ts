import { type Container, type DisplayObject, Ev, Img, type Point } from '#engine';
import { type EndFun, loopMgr, MovieClip, runEnd } from '#pub';
import { ui } from '../views/UIMgr.ts';
import { around, BEND, FlyDisplay } from './FlyDisplay.ts';

/** What flies, and where it is seen. */
export interface FlyOptions {
  /** A picture's or clip's name, or several, of which each flyer takes one. */
  url?: string | readonly string[];
  /** 1 flies clips instead of pictures. */
  type?: number;
  /** The interface's main layer unless given. */
  layer?: Container;
  scale?: number;
  /** For `play1`: the displays that fly. They are removed when they arrive. */
  items?: readonly DisplayObject[];
}
interface Area {
  width: number;
  height: number;
}

const pick = (url: FlyOptions['url']): string =>
  (typeof url === 'object' ? url[Math.floor(Math.random() * url.length)] : url) ?? '';

type Flight = [
  from: Readonly<Point>,
  to: Readonly<Point>,
  count?: number,
  /** Each starts at a random place, up to this many pixels right of and below `from`. */
  spreadX?: number,
  spreadY?: number,
  /** The longest wait before the start, in ms. */
  delay?: number,
  /** How far a curve may bend. */
  bend?: number,
  /** Runs when the last one has arrived. */
  end?: EndFun,
  /** How far from the target displays may land, at random. */
  area?: Area | null,
  scale?: number,
  /** How long each flight takes, in ms; it follows from the distance unless given. */
  time?: number,
];

/**
 * Lets displays fly from one point to another, each on a curve of its own. It shows gains on their way to the place
 * where they are counted.
 */
export class FlyEffect {
  /** Flies `count` pictures or clips. Returns the milliseconds until the last one arrives. */
  static play(options: FlyOptions, ...flight: Flight): number {
    const items = Array.from({ length: flight[2] ?? 1 }, () => newFlyer(options));
    return this.play1({ ...options, items }, ...flight);
  }

  /** Flies the displays of `options.items`; `count` has no effect. */
  static play1(options: FlyOptions, ...flight: Flight): number {
    const [from, to, , spreadX = 0, spreadY = 0, delay = 0, bend = BEND, end, area, scale = 1, time] = flight;
    const layer = options.layer ?? ui.mainLayer;
    let last = 0;
    for (const item of options.items ?? []) {
      item.scale = (options.scale ?? 1) * scale;
      const start = { x: from.x + Math.random() * spreadX, y: from.y + Math.random() * spreadY };
      const target = area ? { x: around(to.x, area.width), y: around(to.y, area.height) } : to;
      last = Math.max(
        last,
        new FlyDisplay(item, layer, start).play(Math.random() * delay, bend, target, time),
      );
    }
    if (end) loopMgr.once(() => runEnd(end), this, last);
    return last;
  }
}

function newFlyer({ url, type }: FlyOptions): DisplayObject {
  const flyer = type === 1 ? MovieClip.get(true).play(pick(url), 0) : centred(new Img(pick(url)));
  flyer.touchEnabled = false;
  return flyer;
}

/** The picture's middle flies along the curve, also when it arrives on the way. */
function centred(picture: Img): Img {
  const centre = () => picture.setAnchor(picture.width / 2, picture.height / 2);
  picture.on(Ev.COMPLETE, centre);
  centre();
  return picture;
}
