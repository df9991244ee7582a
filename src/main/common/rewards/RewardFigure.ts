import { type ComponentProps, Container, Img, type KindOf } from '#engine';
import { DbCreateItem, MovieClip } from '#pub';
import { gridModel, GridType } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import type { Look } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { appearances } from '../appearance/appearances.ts';
import { goddessOf } from '../appearance/tables.ts';
import { figures } from '../appearance/figures.ts';
import { GODDESS_STILL } from '../goddess/portraits.ts';

declare module '#engine' {
  interface Kinds {
    RewardFigure: KindOf<RewardFigure, ComponentProps>;
  }
}

/** The size of each kind at scale 1, and the distance from its top to its origin. */
const ROOM = {
  goddess: { w: 740, h: 1000, origin: 470 },
  figure: { w: 300, h: 280, origin: 264 },
  clip: { w: 300, h: 300, origin: 150 },
};
/** In a box with this side, pictures aren't scaled. */
const PICTURE_ROOM = 200;

/**
 * A reward shown large, in the box that the layout gives it: `{ is: 'RewardFigure', id: 'figure', w: 300, h: 360 }`.
 * It is empty again when it leaves the stage.
 */
export class RewardFigure extends Component {
  private readonly holder = this.addChild(new Container());
  private readonly picture = this.addChild(new Img());
  private goddess: DbCreateItem | null = null;
  /** The look that the holder shows, with its size. */
  private shownLook = '';

  constructor() {
    super();
    this.holder.inLayout = false;
    this.picture.horizontalCenter = this.picture.verticalCenter = 0;
    this.touchEnabled = this.touchChildren = false;
  }

  /** What an item activates: a goddess, a wing, a fashion, a pet, a title. Any other item shows its icon. */
  show(item: GridKey): void {
    const vo = item ? gridModel.getGridVo(item) : undefined;
    if (!vo) return this.clear();
    const skeleton = vo.type === GridType.goddess && goddessOf(vo.id)?.skeletonRes;
    const preview = appearances.get(vo.type)?.(vo)?.preview;
    if (skeleton) this.showGoddess(skeleton);
    else if (preview?.is === 'figure') this.showLook(preview.look);
    else if (preview?.is === 'clip') this.showClip(preview.url);
    else this.showPicture(preview?.is === 'picture' ? preview.src : gridModel.getGridSourceById(vo)?.icon);
  }

  /** Shows the goddess with the `skeletonRes` of a row or attire. */
  showGoddess(skeletonRes: string): void {
    const holder = this.begin('goddess');
    this.goddess = holder.addChild(
      DbCreateItem.get(skeletonRes, { notSupportUseImg: true, imgPos: GODDESS_STILL }),
    );
  }

  /**
   * A player or a monster: `showLook(looks.of(info, false, true), info.sex)`. When a page is drawn again with the same
   * look, the figure goes on moving.
   */
  showLook(look: Partial<Look>, sex = userModel.sex): void {
    const wanted = JSON.stringify([look, sex, this.width, this.height]);
    if (wanted === this.shownLook) return;
    figures.painter?.show({ ...look }, this.begin('figure'), false, sex);
    this.shownLook = wanted;
  }

  private showClip(url: string): void {
    MovieClip.addDisplayMc(this.begin('clip'), { url, loopCnt: 0, pos: { x: 0, y: 0 } }, true);
  }

  private showPicture(source: string | undefined): void {
    this.clear();
    this.picture.source = source ?? null;
    this.picture.scale = Math.min(this.width, this.height) / PICTURE_ROOM;
  }

  /** Empties the holder and fits the room of this kind into the middle of the box. */
  private begin(kind: keyof typeof ROOM): Container {
    const { holder, width, height } = this;
    this.clear();
    const { w, h, origin } = ROOM[kind];
    const scale = Math.min(width / w, height / h);
    holder.scale = scale;
    holder.x = width / 2;
    holder.y = height / 2 + (origin - h / 2) * scale;
    return holder;
  }

  private clear(): void {
    this.shownLook = '';
    this.goddess?.removeSelf();
    this.goddess?.dispose();
    this.goddess = null;
    this.picture.source = null;
    figures.painter?.rmv(this.holder);
    MovieClip.addDisplayMc(this.holder, null, false);
  }
  override destroy(): void {
    this.clear();
  }
}
