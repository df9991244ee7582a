import type { Group } from '#engine';
import { DbCreateItem, MovieClip } from '#pub';
import type { GrowUpRow } from '../tables.ts';

const SKELETON = 1;

export const weaponTitle = (level: number): string => `lilian_shenbing_txt_0${level}_png`;

/** A level's weapon, in the middle of the box for its kind. The view that shows it calls `clear` when it closes. */
export class WeaponFigure {
  private skeleton: DbCreateItem | null = null;

  constructor(
    private readonly skeletonBox: Group,
    private readonly clipBox: Group,
  ) {}

  show({ resType, res, scale, offset = '' }: GrowUpRow, size = 1): void {
    const { skeletonBox, clipBox } = this;
    const isSkeleton = resType === SKELETON;
    this.dropSkeleton();
    skeletonBox.visible = clipBox.visible = false;
    (isSkeleton ? skeletonBox : clipBox).visible = true;
    const [x = 0, y = 0] = offset.split(',').map(Number);
    const pos = { x: clipBox.width / 2 + x, y: clipBox.height / 2 + y };
    MovieClip.addDisplayMc(clipBox, { url: res, pos, scale: scale * size }, !isSkeleton);
    if (!isSkeleton) return;
    this.skeleton = skeletonBox.addChild(DbCreateItem.get(res));
    Object.assign(this.skeleton, {
      x: skeletonBox.width / 2,
      y: skeletonBox.height / 2,
      scale: scale * size,
    });
  }

  clear(): void {
    this.dropSkeleton();
    MovieClip.addDisplayMc(this.clipBox, null, false);
  }

  private dropSkeleton(): void {
    const { skeleton } = this;
    if (!skeleton) return;
    this.skeleton = null;
    // The skeleton returns to the pool, where the next user expects it at the origin.
    Object.assign(skeleton, { x: 0, y: 0, scale: 1 });
    skeleton.removeSelf();
    skeleton.dispose();
  }
}
