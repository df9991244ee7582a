import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { BossTitleHpBarView } from './BossTitleHpBarView.ts';
import { Head, headParts } from './RoleTitlePart.ts';

/** The plate of a boss in the battle of two camps. */
export class BossHeadBar extends BaseHead {
  readonly contentHeight = 104;
  readonly style = 4;
  private readonly view = this.addChild(new BossTitleHpBarView());
  /** The boss whose name and head are shown. */
  private shown = 0;

  constructor() {
    super();
    this.view.x = -this.view.width / 2;
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const { id } = info.basicInfo;
    this.view.setData(info, id !== this.shown);
    this.shown = id;
  }
}
headParts.add(Head.boss, () => new BossHeadBar());
