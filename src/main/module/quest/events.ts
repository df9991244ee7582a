/**
 * `TaskModel` posts this after `QUEST_CHANGED` when the quest turns to ended.
 */
export const QUESTS_ENDED = 117;
