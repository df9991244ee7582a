import type { ComponentProps, KindOf } from '#engine';
import { observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CommentaryView } from './CommentaryView.ts';
import { commentModel } from './CommentModel.ts';
import { COMMENTS_COUNTED, THEME_COUNTED } from './events.ts';

declare module '#engine' {
  interface Kinds {
    CommentBtnView: KindOf<CommentBtnView, ComponentProps>;
  }
}

interface CommentLink {
  readonly menuId: number;
  /** The id of one thing of the module, such as a goddess. */
  readonly param?: number;
  /** The scale of the badge with the count. */
  readonly scale?: number;
}
/** Counts above this are shown with a plus. */
const PLUS_FROM = 100;

/**
 * The button for the comments on a feature: `this.btnComment.linkId = { menuId: Module.guildWar }`. It hides if the
 * table has no wall.
 */
export class CommentBtnView extends View('CommentBtnSkin') {
  private link: CommentLink | null = null;

  override onOpen(): void {
    for (const event of [COMMENTS_COUNTED, THEME_COUNTED]) observer.on(event, this.refresh, this);
    this.btnComment.clk(this.openWall, this);
    this.refresh();
  }

  get linkId(): CommentLink | null {
    return this.link;
  }
  set linkId(link: CommentLink) {
    this.link = link;
    this.grpCount.scale = link.scale ?? 1;
    this.refresh();
  }

  private refresh(): void {
    const { link } = this;
    const row = link && commentModel.getComCfg(link.menuId, link.param);
    this.visible = !!row;
    if (link && !row) console.log(`comment 表  moduleId ${link.menuId}没有配`);
    if (!row) return;
    const count = commentModel.getComCount(row.id) ?? 0;
    this.txtCount.text = count > PLUS_FROM ? `${count}+` : count;
    commentModel.countOnce(row.theme);
  }
  private openWall(): void {
    if (this.link) ui.popup(CommentaryView, { params: [this.link.menuId, this.link.param] });
  }
}
