import { type ComponentProps, Container, Img, type KindOf } from '#engine';
import { DbCreateItem, MovieClip } from '#pub';
import { gridModel, GridType } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import type { Look } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { Component } from '#core/views/Component';
import { appearances } from '../tips/appearance/appearances.ts';
import { goddessOf } from '../tips/appearance/tables.ts';
import { figures } from '../tips/figures.ts';

declare module '#engine' {
  interface Kinds {
    RewardFigure: KindOf<RewardFigure, ComponentProps>;
  }
}

/** The height that each kind needs at scale 1. */
const ROOM = { goddess: 1000, figure: 280, clip: 300, picture: 200 };

/**
 * A reward shown large, in the box that the layout gives it: `{ is: 'RewardFigure', id: 'figure', w: 300, h: 360 }`.
 * It is empty again when it leaves the stage.
 */
export class RewardFigure extends Component {
  private readonly holder = this.addChild(new Container());
  private readonly picture = this.addChild(new Img());
  private goddess: DbCreateItem | null = null;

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

  /** By the `skeletonRes` of her row or attire. */
  showGoddess(skeletonRes: string): void {
    const holder = this.begin('goddess', 0.5);
    this.goddess = holder.addChild(DbCreateItem.get(skeletonRes, { notSupportUseImg: true }));
  }

  /** A player or a monster: `showLook(looks.of(info, false, true), info.sex)`. */
  showLook(look: Partial<Look>, sex = userModel.sex): void {
    figures.painter?.show({ ...look }, this.begin('figure', 0.94), false, sex);
  }

  private showClip(url: string): void {
    MovieClip.addDisplayMc(this.begin('clip', 0.5), { url, loopCnt: 0, pos: { x: 0, y: 0 } }, true);
  }

  private showPicture(source: string | undefined): void {
    this.clear();
    this.picture.source = source ?? null;
    this.picture.scale = Math.min(this.width, this.height) / ROOM.picture;
  }

  /** Empties the holder and puts its origin at this share of the height. */
  private begin(kind: keyof typeof ROOM, origin: number): Container {
    const { holder, width, height } = this;
    this.clear();
    holder.x = width / 2;
    holder.y = height * origin;
    holder.scale = height / ROOM[kind];
    return holder;
  }

  private clear(): void {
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
