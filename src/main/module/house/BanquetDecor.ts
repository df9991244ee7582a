import { type Container, Ev } from '#engine';
import { MovieClip } from '#pub';
import { map } from '#scene/world';

/** An animation at a point of the map. */
type Place = readonly [clip: string, x: number, y: number, rotation?: number];

const ON_GROUND: Place = ['home_partypsg', 1347, 1497];
const ABOVE_GROUND: readonly Place[] = [
  ['home_partypsg', 1592, 1597],
  ['home_partypsg', 1387, 1703],
  ['home_partypsg', 1155, 1556],
  ['home_partyssg', 1189, 1284, -30],
  ['home_partyssg', 1573, 1389, 60],
  ['home_partygb', 1374, 1578],
];
const RIBBON = { clip: 'gift_mrhlbg', x: 320, y: 400, scale: 2.3 } as const;

/** Decorates the house during a banquet: lights on the map, and a ribbon on the screen. */
export class BanquetDecor {
  private clips: MovieClip[] = [];

  constructor(private readonly screen: Container) {
    // Without this, the ribbon would take the taps on half of the map.
    screen.hitArea = { x: 0, y: 0, width: 0, height: 0 };
  }

  show(isOn: boolean): void {
    if (isOn === this.clips.length > 0) return;
    if (!isOn) return this.clear();
    const { bgScene, downEffScene } = map.scene;
    this.add(ON_GROUND, bgScene);
    // A change of the map returns these clips to the pool, where others take them. So this must let go of them.
    for (const place of ABOVE_GROUND) this.add(place, downEffScene).once(Ev.REMOVED, this.clear, this);
    const { clip, x, y, scale } = RIBBON;
    this.add([clip, x, y], this.screen).scale = scale;
  }
  private add([name, x, y, rotation = 0]: Place, layer: Container): MovieClip {
    const clip = MovieClip.get(true).playAndAdd(name, 0, null, layer, [x, y]);
    clip.rotation = rotation;
    clip.touchEnabled = clip.touchChildren = false;
    this.clips.push(clip);
    return clip;
  }
  clear(): void {
    for (const clip of this.clips.splice(0)) clip.recoverMc();
  }
}
