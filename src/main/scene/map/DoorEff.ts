import { Play } from '#core/play/playTypes';
import { Container, Img, Label } from '#engine';
import { MovieClip } from '#pub';
import { userModel } from '#core/player/UserModel';
import { classNamed } from '#core/views/classes';
import { asks } from '../asks.ts';
import type { Spot } from '../move/DirUtil.ts';

export interface DoorOptions {
  pos: Spot;
  idx: number;
  /** The portal's animation. */
  eff: string;
  name?: string;
}

const NAME_PLACES: readonly Spot[] = [
  { x: -160, y: -220 },
  { x: -140, y: -240 },
];
const ABYSS: readonly number[] = [Play.abyss, Play.crossAbyss];
const BADGE_Y = 38;
/** Larger than the light between the pillars, which fingers would miss. */
const TOUCH_AREA = { x: -70, y: -130, width: 140, height: 160 };

/** A portal on the map. The whole of it takes taps. */
export class DoorEff extends Container {
  idx: number;
  private readonly portal = this.addChild(MovieClip.get(true));
  private image: Img | null = null;
  private label: Label | null = null;
  /** Says to which layer of the abyss the door leads. */
  private badge: InstanceType<ZevClasses['AbyssDoorView']> | null = null;

  constructor({ pos, idx, eff, name }: DoorOptions) {
    super();
    this.idx = idx;
    this.x = pos.x;
    this.y = pos.y;
    this.touchEnabled = true;
    this.touchChildren = false;
    this.hitArea = TOUCH_AREA;
    this.portal.play(eff, 0);
    if (name) this.showName(name);
    if (ABYSS.includes(userModel.playsType)) this.setAbyssLayer(asks.abyssLayer());
  }

  private showName(name: string): void {
    // The names of these doors are pictures.
    if (userModel.playsType === Play.crossPortals) {
      this.image = this.addChild(new Img(name));
      Object.assign(this.image, NAME_PLACES[this.idx]);
      return;
    }
    const style = { size: 18, width: 150, x: -75, y: -120, textAlign: 'center', textColor: 0xffffff };
    this.label = this.addChild(new Label(name));
    Object.assign(this.label, style, { bold: true, stroke: 1, strokeColor: 0x1a1816 });
  }

  setAbyssLayer(layer: number): void {
    const badge = (this.badge ??= this.addChild(new (classNamed('AbyssDoorView'))()));
    badge.imgLayer.source = `sy_txt_d${layer}c_png`;
    badge.x = -badge.width / 2 - 5;
    badge.y = BADGE_Y;
    this.hitArea = { ...TOUCH_AREA, height: BADGE_Y + badge.height - TOUCH_AREA.y };
  }

  /** Ends the effect. Its owner takes it off the map. */
  destroy(): void {
    this.idx = 0;
    this.portal.recoverMc();
    if (this.image) this.image.source = null;
    this.label?.removeSelf();
    this.badge?.close(null, null, false);
    this.label = this.badge = null;
  }
}
