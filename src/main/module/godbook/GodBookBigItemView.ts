/*
 * Draws one skill cell of a god book. The holder passes the ids through `setBigItemInfo`, and the
 * cell reads everything else from `godBookModel` at each redraw. It redraws by itself when a skill
 * of its book is claimed, but it doesn't listen to `BOOK_CHANGED`, so after a stage rise the
 * holder has to call `setBigItemInfo` again.
 */
import type { ComponentProps, KindOf } from '#engine';
import { callPlt, ColorUtil, fill, lanTxt, MovieClip, observer } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BOOK_SKILL_CHANGED } from './events.ts';
import { godBookModel } from './GodBookModel.ts';
import { GodBookSkillView } from './GodBookSkillView.ts';

declare module '#engine' {
  interface Kinds {
    GodBookBigItemView: KindOf<GodBookBigItemView, ComponentProps>;
  }
}

/** Channels with another text for the lock. */
const OTHER_LOCK_TEXT: readonly number[] = [11, 23];
const READY_CLIP = { url: 'ky_bg1', pos: { x: 41, y: 39 }, scale: 0.8 };
const READY = { textColor: 0x00ff00, stroke: 0 };
const LOCKED = { textColor: 0xfef3d3, stroke: 2 };

/** A skill of a book. Until the skill is active, the cell names the stage that activates it. */
export class GodBookBigItemView extends View('GodBookBigItemSkin') {
  private bookId = 0;
  private skillId = 0;

  override onOpen(): void {
    observer.on(BOOK_SKILL_CHANGED, (bookId: number) => bookId === this.bookId && this.showSkill(), this);
    // The ids are read at the tap, so a cell that is reused for another skill opens the right
    // popup.
    this.clk(() => ui.popup(GodBookSkillView, { params: [this.bookId, this.skillId] }), this);
  }

  setBigItemInfo(bookId: number, skillId: number): void {
    this.bookId = bookId;
    this.skillId = skillId;
    this.showSkill();
  }

  private showSkill(): void {
    const { skillId, imgIcon, lblLock } = this;
    const { level, nextStage = 0, canRise } = godBookModel.getSkill(this.bookId, skillId);
    const lockText = OTHER_LOCK_TEXT.includes(Number(callPlt('pid'))) ? lanTxt.k_2730 : lanTxt.k_999;
    // An inactive skill has level 0 and borrows the icon of level 1; without a row the skill id
    // itself names the icon.
    imgIcon.source = ResNameUtil.getSkilIcon(skillFacts.row(skillId, level || 1)?.icon ?? skillId);
    imgIcon.filters = level ? null : ColorUtil.FILTER_GRAY;
    this.imgRed.visible = canRise;
    this.boxLock.visible = !level;
    // At the top level `nextStage` falls back to 0, but that text stays unseen because the lock
    // box shows at level 0 alone.
    lblLock.textFlow = canRise ? lanTxt.k_998 : fill(lockText, nextStage);
    Object.assign(lblLock, canRise ? READY : LOCKED);
    // An active skill that can rise gets the red dot without the clip.
    MovieClip.addDisplayMc(this, READY_CLIP, !level && canRise);
  }
}
