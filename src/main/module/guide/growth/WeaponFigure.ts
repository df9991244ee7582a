import type { Group } from '#engine';
import { DbCreateItem, MovieClip } from '#pub';
import type { GrowUpRow } from '../tables.ts';

const SKELETON = 1;

export const weaponTitle = (level: number): string => `lilian_shenbing_txt_0${level}_png`;

/** A level's weapon, in the middle of the box for its kind. Its owner clears it when he leaves the stage. */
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
    // The next one who takes it from the pool must not find it moved.
    Object.assign(skeleton, { x: 0, y: 0, scale: 1 });
    skeleton.removeSelf();
    skeleton.dispose();
  }
}
