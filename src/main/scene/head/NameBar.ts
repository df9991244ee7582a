import { Label } from '#engine';
import { HtmlUtil } from '#pub';
import { BlueInfoItemView } from '../../common/badge/BlueInfoItemView.ts';
import type { RoleInfo } from '../unit/RoleInfo.ts';
import { BaseHead } from './BaseHead.ts';
import { Head, headParts } from './RoleTitlePart.ts';

const WHITE = 0xfefffe;

/** A unit's name, with the player's membership beside it. */
export class NameBar extends BaseHead {
  readonly contentHeight = 20;
  readonly style = 1;
  private readonly label = this.addChild(new Label());
  private blue: BlueInfoItemView | null = null;
  private shown = '';

  constructor() {
    super();
    Object.assign(this.label, { size: 18, lineSpacing: 4, stroke: 1, strokeColor: 0, textColor: WHITE });
  }

  override setData(info: RoleInfo): void {
    super.setData(info);
    this.setName(info.name);
    this.showBlue(info);
  }

  setName(name: string): void {
    this.visible = !!name;
    // Records change far more often than names.
    if (name === this.shown) return;
    this.shown = name;
    this.label.textFlow = HtmlUtil.getHtmlStr(name);
    this.label.x = -this.label.width / 2;
  }
  setNameColor(color: number): void {
    this.label.textColor = color;
  }

  private showBlue({ basicInfo: { blueinfo } }: RoleInfo): void {
    if (!blueinfo?.level) {
      this.blue?.removeSelf();
      return;
    }
    const view = (this.blue ??= new BlueInfoItemView());
    this.addChild(view).setData(blueinfo);
    view.x = this.label.x - view.width;
    view.y = -2;
  }

  override clear(): void {
    super.clear();
    this.label.textColor = WHITE;
    this.label.text = this.shown = '';
    this.blue?.removeSelf();
  }
}
headParts.add(Head.name, () => new NameBar());
