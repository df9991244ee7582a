import { MonsterFaceView } from '#common/battle/MonsterFaceView';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';

const RING = 1;
const SCALE = 0.55;

/** Tells a boss from the crowd that attacks the guarded goddess: its face over its bar. */
export class GuardBossBar extends BaseHead {
  readonly contentHeight = 64;
  readonly style = 4;
  private readonly face = this.addChild(new MonsterFaceView());

  constructor() {
    super();
    this.face.scale = SCALE;
    this.face.x = (-this.face.width * SCALE) / 2;
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    this.face.setMonsterInfo(info.basicInfo.id, RING);
  }
}
headParts.add(Head.guardBoss, () => new GuardBossBar());
