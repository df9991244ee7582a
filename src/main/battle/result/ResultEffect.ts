import { Container } from '#engine';
import { loopMgr, MovieClip } from '#pub';

export interface ResultClip {
  readonly url: string;
  /** Milliseconds until it begins. */
  readonly at?: number;
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number;
  readonly mirrored?: boolean;
}

const FRAME = 85;
const STARS = [
  [138, -96],
  [-235, 15],
  [240, -44],
  [-111, -98],
  [-263, -77],
  [282, 28],
  [163, -80],
] as const;

export const WIN_CLIPS: readonly ResultClip[] = [
  ...STARS.map(([x, y], i) => ({ url: 'win_star', at: (4 + 3 * i) * FRAME, x, y })),
  { url: 'win_piaodai', at: 6 * FRAME, y: 90, scale: 2 },
];

/** The animations around a result, in a layer of its screen. */
export class ResultEffect {
  constructor(private readonly layer: Container) {}

  play(clips: readonly ResultClip[]): void {
    this.dispose();
    for (const clip of clips) loopMgr.once(this.add, this, clip.at ?? 0, false, clip);
  }
  private add({ url, x = 0, y = 0, scale = 1, mirrored }: ResultClip): void {
    const place = new Container();
    if (mirrored) place.scaleX = -1;
    this.layer.addChild(place);
    MovieClip.addDisplayMc(place, { url, pos: { x, y }, scale }, true);
  }
  dispose(): void {
    loopMgr.clearAll(this);
    this.layer.removeChildren();
  }
}
