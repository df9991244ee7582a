/*
 * Records which chapters of each goddess's story are unlocked and tells which others could be. One
 * message brings the chapters of many goddesses, another those of a single one, and the events
 * posted afterwards make chapter rows and red checks ask again. A chapter can be unlocked once the
 * goddess has reached its level and its index isn't recorded yet.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, REDS_DUE } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { GODDESS_ADDED, GODDESS_LEVEL, GODDESS_STAR } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { BONDS_CHANGED, STORIES_ARRIVED, STORY_ARRIVED } from './events.ts';
import { numbersIn } from './tables.ts';

export const STORY_RED = 224;
/** Red keys of other features that light the red dot of all stories, too. */
const ALSO_RED = [267, 262];

/** The unlocked chapters of the goddesses' stories. */
export class GodessStroyModel extends BaseModel {
  /**
   * Chapter indexes, counted from 0, by goddess id. A goddess without an entry has no unlocked
   * chapter.
   */
  private readonly _godStroyInfo = new Map<number, readonly number[]>();

  override bindRedCheck(): void {
    const roster = [GODDESS_ADDED, GODDESS_LEVEL, GODDESS_STAR, BONDS_CHANGED];
    const triggers = [...roster, STORY_ARRIVED, STORIES_ARRIVED, REDS_DUE, CURRENCY_CHANGED];
    redMgr.bindCheck(STORY_RED, triggers, this.checkGoddessStoryRed, this);
  }

  n_1431({ storyList }: Msg<1431>): void {
    if (!storyList) return;
    // Goddesses that the message doesn't name keep their entry.
    for (const { configId, storys } of storyList) this._godStroyInfo.set(configId, storys ?? []);
    observer.post(STORIES_ARRIVED);
  }
  n_1433({ storyList: story }: Msg<1433>): void {
    // The list replaces the goddess's old one, so it has to hold all her unlocked chapters.
    if (story) this._godStroyInfo.set(story.configId, story.storys ?? []);
    observer.post(STORY_ARRIVED);
  }

  getGodStoryIsActive(godId: number, index: number): boolean {
    return !!this._godStroyInfo.get(godId)?.includes(index);
  }
  hasReached(godId: number, level: number): boolean {
    // A goddess whom the player lacks counts as level -1, so even a chapter for level 0 stays
    // locked.
    return (goddessModel.getGoddessByID(godId)?.level ?? -1) >= level;
  }
  canUnlock(godId: number, index: number, level: number): boolean {
    return this.hasReached(godId, level) && !this.getGodStoryIsActive(godId, index);
  }

  checkGoddessStoryRed(godId?: number): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.goddessStory)) return false;
    // An id limits the check to that goddess and leaves out the keys of ALSO_RED.
    if (godId) return this.hasChapterToUnlock(godId);
    return (
      ALSO_RED.some((key) => redMgr.getKeyState(key)) ||
      goddessModel.getCfgList().some(({ id }) => this.hasChapterToUnlock(id))
    );
  }
  /** Only levels with a text are chapters: the screen has no rows for the others. */
  private hasChapterToUnlock(godId: number): boolean {
    const row = config.goddessStory?.get(godId);
    // Cutting the end off leaves the other indexes as they are. With levels 10, 20 and 30, two
    // texts and chapters 0 and 1 unlocked, a goddess of level 35 has nothing left to unlock.
    const levels = numbersIn(row?.level).slice(0, numbersIn(row?.story).length);
    return levels.some((level, index) => this.canUnlock(godId, index, level));
  }
}

export const goddessStoryModel = new GodessStroyModel();
