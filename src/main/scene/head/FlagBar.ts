/*
 * Shows a picture with a count beside it while the unit's record has a positive `flagNum`, and
 * hides itself otherwise.
 */
import { Img, Label } from '#engine';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';

const MIDDLE = 36;

/** How many flags a player carries. */
export class FlagBar extends BaseHead {
  readonly contentHeight = 60;
  readonly style = 12;
  private readonly flag = this.addChild(new Img());
  private readonly count = this.addChild(new Label());

  constructor() {
    super();
    this.flag.x = -MIDDLE;
    Object.assign(this.count, { size: 20, stroke: 1, x: 40 - MIDDLE, y: 23 });
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    const { flagNum = 0 } = info.basicInfo;
    // A missing or null number counts as no flags. `RoleTitlePart` skips invisible parts when it
    // stacks the column, so a player without flags has no gap of 60 pixels over his head.
    this.visible = flagNum > 0;
    this.flag.source = this.visible ? 'yhzc_icn_sj_png' : null;
    this.count.text = this.visible ? `X${flagNum}` : '';
  }

  override clear(): void {
    super.clear();
    this.flag.source = null;
    this.count.text = '';
  }
}
headParts.add(Head.flags, () => new FlagBar());
