/*
 * Lists the chapters with their progress and lets the player claim the reward of each finished
 * one. A row takes its state from `chapterModel` and its position from `portModel`, and from these
 * decides which button it offers. The claim itself happens in the reward popup: it sends the
 * request, and the model's event then refreshes both the popup and the list behind it.
 */
import { RewardState } from '#core/items/rewardState';
import { type DisplayObject, greyFilter } from '#engine';
import { fill, lanTxt, MovieClip, observer, request, StringUtil } from '#pub';
import { STAGE_PROGRESS } from '#core/events';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { chapterModel, STAGE_REWARDS_CHANGED } from './ChapterModel.ts';
import { hasChronicle, isActivated, openChronicle } from './chronicleLink.ts';
import { CHAPTER_OPENED } from './events.ts';
import { portModel } from './PortModel.ts';
import type { ChapterRow } from './tables.ts';

/** All chapters, with the player's own in sight. */
export class ChapterView extends View('ChapterSkin') {
  /**
   * The number of passed stages at the last drawing. Progress events that leave it unchanged do
   * not rebuild the list.
   */
  private passed = 0;

  override onOpen(): void {
    observer.on(STAGE_REWARDS_CHANGED, this.showChapters, this);
    observer.on(STAGE_PROGRESS, () => this.passed === portModel.wavePass || this.showChapters(), this);
    observer.on(CHAPTER_OPENED, () => this.close(), this);
    this.showChapters();
    // Leaves two earlier chapters above the present one: chapter 8 sits at index 7, and the list
    // scrolls to index 5. The first three chapters scroll to the top.
    this.list.scrollToIndex(Math.max(0, portModel.chapterId - 3), 0, true);
  }

  private showChapters(): void {
    this.passed = portModel.wavePass;
    this.list.setDataArr(config.chapter?.list ?? []);
  }

  /** The button that opens the next chapter; guides find it by this name. */
  get btnOpen(): DisplayObject | undefined {
    // Rows count from 0 and chapters from 1, so the table must list the chapters without gaps. The
    // result is `undefined` while there is no such row.
    return (this.list.rowAt(portModel.chapterId - 1) as ChapterRender | undefined)?.btnOpen;
  }
}

export class ChapterRender extends Row('ChapterRendertSkin')<ChapterRow> {
  /**
   * The handlers read `this.data` when tapped, not when bound, so they stay right after the row is
   * given another chapter.
   */
  override onToStage(): void {
    for (const button of [this.btnRwd, this.btnOpen])
      button.clk(() => ui.popup(ChapterRwdView, { params: [this.data.id] }), this);
    this.btnActive.clk(() => openChronicle(this.data.groupId), this);
  }

  protected override dataChanged(): void {
    const { id, name, chapter, mapShow, groupId } = this.data;
    const state = chapterModel.chapterState(this.data);
    const isReached = id <= portModel.chapterId;
    const isPresent = id === portModel.chapterId;
    this.img_map.source = `${mapShow}_jpg`;
    this.img_map.filters = isReached ? null : [greyFilter()];
    this.imgSelect.visible = isPresent;
    this.imgUnOpen.visible = this.txtUnlock.visible = !isReached;
    this.grp_head.visible = isReached;
    this.grp_head.show(this.data);
    MovieClip.addDisplayMc(this.grpEff, { url: 'world_fighting' }, isPresent);
    this.txtName.text = `${id}.${name}`;
    this.txtMinMax.text = StringUtil.substitute(lanTxt.k_1679, ...chapter);
    // The stage before the chapter's first: a chapter that begins at stage 21 names stage 20 as
    // the one to pass.
    this.txtUnlock.text = StringUtil.substitute(lanTxt.stageUnlocksAt, chapter[0] - 1);
    const isPlayed = isPresent && state === RewardState.unmet;
    this.txtPass.text = isPlayed ? StringUtil.substitute(lanTxt.k_1681, portModel.curWavePass) : '';

    const isDone = state === RewardState.claimed;
    // The three states exclude each other, so a row shows `btnRwd` or `btnOpen`, or, once claimed,
    // either `btnActive` or `imgOpen`.
    this.btnRwd.visible = state === RewardState.unmet;
    this.btnOpen.visible = state === RewardState.ready;
    this.btnOpen.label = isPresent && portModel.nextChapterWaits ? lanTxt.stageOpenChapter : lanTxt.k_787;
    // Needs a claimed reward, a chronicle group (0 stands for none), access to the chronicle and a
    // group that is not yet activated. If one of these fails, a claimed chapter shows `imgOpen`.
    this.btnActive.visible = isDone && groupId > 0 && hasChronicle() && !isActivated(groupId);
    this.imgOpen.visible = isDone && !this.btnActive.visible;
  }
}

/** How many of a chapter's stages were passed. */
export class ChapterHeadView extends View('ChapterHeadSkin') {
  show({ id, chapter: [first, last] }: ChapterRow): void {
    const { imgBar } = this;
    const total = last - first + 1;
    // For stages 11 to 20 with 14 passed, 14 - 11 + 1 gives 4 of 10. The limits keep a later
    // chapter at 0 and an earlier one at its total.
    const passed = Math.max(0, Math.min(total, portModel.wavePass - first + 1));
    this.txtChapter.text = StringUtil.substitute(lanTxt.stageChapter, id);
    this.txtProgress.text = `${passed}/${total}`;
    imgBar.mask = { x: 0, y: 0, width: (imgBar.width * passed) / total, height: imgBar.height };
  }
}

/** The reward for finishing a chapter. Without an id: the chapter whose reward can be claimed, else the present one. */
export class ChapterRwdView extends View('ChapterRwdSkin') {
  /**
   * The default is worked out at opening, so the popup keeps to its chapter even if another
   * becomes ready meanwhile.
   */
  override onOpen(id: number = chapterModel.readyChapter?.id ?? portModel.chapterId): void {
    const row = config.chapter?.get(id);
    // An unknown chapter closes the popup before a button or listener is bound.
    if (!row) return this.close();
    this.list_rwd.setDataArr(costs(row.reward));
    this.txtInfo.textFlow = fill(lanTxt.stageChapterReward, row.name, row.chapter[1]);
    this.btnGet.clk(() => request(1214).c_1213(id), this);
    // Progress can turn an unmet reward into a ready one, which only needs a redraw. The check for
    // closing belongs to the reward event.
    observer.on(STAGE_PROGRESS, () => this.showState(row), this);
    observer.on(STAGE_REWARDS_CHANGED, () => this.rewardsChanged(row), this);
    this.showState(row);
  }

  /** Runs after changes of all stage rewards, and after a reconnect. Only the claim of this reward closes the popup. */
  private rewardsChanged(row: ChapterRow): void {
    // Must be read before `showState` overwrites it: the button still tells the state that was
    // last drawn. Going from ready to claimed closes the popup, while one opened on a claimed
    // reward stays open.
    const wasReady = this.btnGet.visible;
    this.showState(row);
    if (wasReady && this.imgGot.visible) this.close();
  }
  private showState(row: ChapterRow): void {
    const state = chapterModel.chapterState(row);
    this.imgUnlock.visible = state === RewardState.unmet;
    this.btnGet.visible = state === RewardState.ready;
    this.imgGot.visible = state === RewardState.claimed;
  }
}
