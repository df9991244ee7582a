import { FrameBitMap, objPool } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { DirUtil } from '../move/DirUtil.ts';
import type { AvatarInfo } from '../unit/RoleInfo.ts';

/** The parts of a figure, as bits. */
export const PartType = { body: 1, weapon: 2, wing: 4, baby: 8, relic: 16 } as const;

/** Something that a figure is put together from. */
export interface IPart {
  readonly maxFrame: number;
  updateInfo(info: AvatarInfo, sex?: number, url?: string | null): void;
  changeAct(action: string): void;
  changeDir(dir: number): void;
  setFrame(frame: number): void;
  destroy(): void;
}

const FRONT = 4;
const MAX_IDLE = 100;

/** One frame sheet of a figure: its body, its weapon or its wings, for one action and direction at a time. */
export class AvatarPart extends FrameBitMap implements IPart {
  type = 0;
  private template = '';
  private action = DirUtil.ACTION_TYPE_STAND as string;
  private dir = FRONT;
  private sourceUrl = '';

  static createAvatarPart(type: number): AvatarPart {
    const part = objPool.pop<AvatarPart>(AvatarPart);
    part.type = type;
    part.pixelHit = part.touchEnabled = true;
    return part;
  }

  /** `url` replaces the key that follows from the resource. {0} stands for the action and {1} for the sheet. */
  updateInfo(info: AvatarInfo, sex = 0, url?: string | null): void {
    const resource = this.resourceOf(info);
    this.template = url ?? (resource ? ResNameUtil.getResPath(resource, sex) : '');
    this.choose();
  }
  private resourceOf({ bodyResId, weaponResId, wingResId }: AvatarInfo): number | undefined {
    if (this.type === PartType.weapon) return weaponResId;
    return this.type === PartType.wing ? wingResId : bodyResId;
  }

  changeAct(action: string): void {
    if (!action || action === this.action) return;
    this.action = action;
    this.choose();
  }
  changeDir(dir: number): void {
    if (dir === this.dir) return;
    this.dir = dir;
    this.choose();
  }

  getSourceUrl(): string {
    return this.sourceUrl;
  }
  private choose(): void {
    const { template, action, dir } = this;
    this.sourceUrl = template.replace('{0}', action).replace('{1}', String(DirUtil.getFiveDir(dir)));
    this.setSouce(this.sourceUrl);
  }

  /** Accepts any number: after the last frame the first one follows again. */
  override setFrame(frame: number): void {
    if (!this.template) return;
    super.setFrame(this.maxFrame > 0 ? frame % this.maxFrame || this.maxFrame : 1);
  }

  override destroy(): void {
    this.template = this.sourceUrl = '';
    this.action = DirUtil.ACTION_TYPE_STAND;
    this.dir = FRONT;
    this.tint = 0xffffff;
    this.visible = true;
    this.priority = undefined;
    this.removeSelf();
    super.destroy();
    objPool.push(this, MAX_IDLE);
  }
}
