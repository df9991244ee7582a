/*
 * Shows the profile of a goddess and her story as chapters that unlock by level. Opening picks the
 * goddess, fills the profile, turns her story row into chapter records and later scrolls to the
 * first chapter that can be unlocked. From then on each list row looks after itself: it listens
 * for story and goddess events, redraws from the story model and sends the unlock request. The
 * records hold table data only, so whether a chapter is unlocked is always asked of the model.
 */
import { fill, lanTxt, loopMgr, markup, observer, request } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { picture } from '#core/items/icons';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { STORIES_ARRIVED, STORY_ARRIVED } from './events.ts';
import { goddessStoryModel } from './GodessStroyModel.ts';
import { numbersIn, type StoryRow } from './tables.ts';

const [READY, LOCKED] = [0x00ff00, 0xff0000];
const SCROLL = { after: 300, ms: 100 };

interface Chapter {
  readonly godId: number;
  /** The row of `goddessTxt` with the text. */
  readonly godStory: number;
  /**
   * Counted from 0, as in the unlock request and in the story model's lists. Only the title
   * picture counts from 1.
   */
  readonly index: number;
  readonly needLv: number;
}

const canUnlock = ({ godId, index, needLv }: Chapter): boolean =>
  goddessStoryModel.canUnlock(godId, index, needLv);

function chaptersOf(row: StoryRow | undefined): Chapter[] {
  if (!row) return [];
  const [levels, texts] = [numbersIn(row.level), numbersIn(row.story)];
  if (levels.length !== texts.length)
    console.warn(`The story of ${row.name} has not as many levels as texts`);
  // Levels and texts belong together by position, and the shorter list decides. Levels 10, 20 and
  // 30 with two texts give two chapters; the slice is what makes `texts[index]!` valid.
  return levels
    .slice(0, texts.length)
    .map((needLv, index) => ({ godId: row.id, godStory: texts[index]!, index, needLv }));
}

/** A chapter: its text, or the level that unlocks it. */
export class GodDessStoryRender extends Row('GodDessStoryRenderSkin')<Chapter> {
  override onToStage(): void {
    // An unlocked chapter doesn't change the row's data, so the row has to redraw on these events
    // itself.
    for (const event of [STORY_ARRIVED, STORIES_ARRIVED, GODDESS_CHANGED])
      observer.on(event, this.dataChanged, this);
    this.group_lockMsg.clk(this.unlock, this);
  }

  protected override dataChanged(): void {
    const { godId, godStory, index, needLv } = this.data;
    const isUnlocked = goddessStoryModel.getGodStoryIsActive(godId, index);
    const isReady = canUnlock(this.data);
    // Rewards are matched to chapters by position. A chapter without one gets undefined, and the
    // icon and both labels are emptied below, so that nothing stays from the row's previous data.
    const reward = config.goddessStory.get(godId)?.reward?.[index];
    this.img_title.source = `ns_gs_txt_nsll${index + 1}_png`;
    this.lbl_des.textFlow = markup(isUnlocked ? config.goddessTxt.get(godStory)?.desc : '');
    this.group_lock.visible = !isUnlocked;
    this.RED_KEY.visible = isReady;
    this.lbl_lock.text = isReady
      ? lanTxt.k_1755
      : `${config.goddess.get(godId)?.name}${needLv}${lanTxt.k_1756}`;
    this.img_rewardIcon.source = reward ? ResNameUtil.getItemIconById(reward.key) : null;
    this.img_rewardIcon.visible = !!reward;
    this.lbl_rewardPre.text = reward ? lanTxt.k_1754 : '';
    this.lbl_rewardNum.text = reward ? `${reward.value})` : '';
    for (const label of [this.lbl_lock, this.lbl_rewardPre, this.lbl_rewardNum])
      label.textColor = isReady ? READY : LOCKED;
  }

  private unlock(): void {
    const { godId, index, needLv } = this.data;
    // The first check that fails decides the message: a level that is too low, then a chapter that
    // is already unlocked. Only a chapter that passes both is requested.
    if (!goddessStoryModel.hasReached(godId, needLv)) ui.showMsg(lanTxt.k_1758);
    else if (goddessStoryModel.getGodStoryIsActive(godId, index)) ui.showMsg(lanTxt.k_1757);
    else request(1433).c_1432(godId, index);
  }
}

/** The profile of a goddess, and her story in chapters. */
export class GodDessStoryView extends View('GodDessStorySkin') {
  /** Only used for the goddess's voice: the figure isn't shown. */
  private readonly speaker = new GodFigure(this.group_profile);

  override onOpen(godId?: number): void {
    // This replaces the list in the shared goddess model at each opening, whichever goddess is
    // shown.
    goddessModel.godList = goddessModel.getSortGodCfgs(1);
    // With `||` an id of 0 falls back to the selected goddess too, not just a missing one.
    const goddess = config.goddess.get(godId || goddessModel.godSelectId);
    const story = config.goddessStory?.get(goddess?.id);
    this.group_profile.visible = !!story;
    this.lbl_none.visible = !story;
    if (goddess && story) this.showProfile(goddess, story);
    const chapters = chaptersOf(story);
    this.list_story.setDataArr(chapters);
    this.list_story.scrollV = 0;
    const scroll = () => this.list_story.scrollToIndex(chapters.findIndex(canUnlock), SCROLL.ms, true);
    // The chapter to scroll to is looked up when the timer fires, not at the opening, so one that
    // was unlocked in between is passed over.
    loopMgr.once(scroll, this, SCROLL.after);
  }
  override destroy(): void {
    this.speaker.close();
  }

  private showProfile(goddess: GoddessRow, { race, born, name, motto }: StoryRow): void {
    const { id, godType, halfPng } = goddess;
    this.img_name.source = `ns_gs_name_h_${id}_png`;
    this.img_bigType.source = `ns_gs_zy0${godType}_png`;
    this.img_god.source = `ns_gs_${id}_jpg`;
    this.img_half.source = picture(halfPng, 'goddess_halfBody');
    this.lbl_zu.text = race;
    this.lbl_birthday.text = born;
    this.lbl_godName.text = name;
    this.lbl_say.textFlow = fill('“{0}”', motto);
    this.img_playSound.clk(() => this.speaker.speak(goddess, false, goddess), this);
  }
}
