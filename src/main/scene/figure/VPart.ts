import { Container } from '#engine';
import { FrameBitMap, objPool } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { DirUtil } from '../move/DirUtil.ts';
import type { AvatarInfo } from '../unit/RoleInfo.ts';
import type { IPart } from './AvatarPart.ts';

/** Sheets of the pieces that make a pair of wings: one side, the same turned over, and what joins them. */
const SHEETS = [1, 1, 0];
const MIRRORED = 1;
const FRONT = '4';

/** The wings of a figure in a screen, spread out from several sheets. They are only drawn standing. */
export class VPart extends Container implements IPart {
  type = 0;
  private pieces: FrameBitMap[] = [];

  static create(type: number): VPart {
    const part = objPool.pop<VPart>(VPart);
    part.type = type;
    return part;
  }

  /** `url` can give the keys of the sheets, in place of the resource. */
  updateInfo({ wingResId }: AvatarInfo, sex = 0, url?: string | readonly string[] | null): void {
    const template = wingResId ? ResNameUtil.getResPath(wingResId, sex) : '';
    const keys = url ? [url].flat() : SHEETS.map((sheet) => template.replace('{1}', String(sheet)));
    while (this.pieces.length > keys.length) this.drop(this.pieces.pop()!);
    keys.forEach((key, i) => {
      const piece = (this.pieces[i] ??= this.addPiece(i));
      piece.setSouce(key.replace('{0}', DirUtil.ACTION_TYPE_STAND).replace('{1}', FRONT));
    });
  }
  /** Adds a piece in a holder. The holder has the position, because each frame moves the piece itself. */
  private addPiece(index: number): FrameBitMap {
    const holder = this.addChild(new Container());
    if (index === MIRRORED) holder.scaleX = -1;
    return holder.addChild(new FrameBitMap());
  }
  private drop(piece: FrameBitMap): void {
    piece.parent?.removeSelf();
    piece.destroy();
  }

  get maxFrame(): number {
    return this.pieces[0]?.maxFrame ?? 0;
  }
  setFrame(frame: number): void {
    const { maxFrame } = this;
    for (const piece of this.pieces) piece.setFrame(maxFrame > 0 ? frame % maxFrame || maxFrame : 1);
  }

  changeAct(): void {}
  changeDir(): void {}

  destroy(): void {
    for (const piece of this.pieces) this.drop(piece);
    this.pieces = [];
    this.removeSelf();
    objPool.push(this);
  }
}
