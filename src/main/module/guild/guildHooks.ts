/*
 * Connects the guild's model with the rest of the game when it is imported. It hands chat, scene,
 * activities, tips and gifts small functions that read `familyModel` at the moment of the
 * question, so nothing has to be copied when the guild changes. Below, it turns the guild's events
 * into what others listen for.
 */
import { observer } from '#pub';
import { answerActivity } from '#activity/asks';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { conditionValues } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { answerChat } from '#module/chat/chatAsks';
import { chatModel } from '#module/chat/ChatModel';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { answerSharedGift } from '#module/sharedGift/sharedGiftAsks';
import { answerScene } from '#scene/asks';
import { redrawHero } from '#scene/world';
import { GUILD_BADGE_CHANGED, GUILD_INFO_CHANGED, GUILD_JOINED, GUILD_LEFT } from './events.ts';
import { familyModel } from './FamilyModel.ts';
import { GuildItem } from './tables.ts';

const guildLevel = (): number => familyModel.familyInfo?.level ?? 0;
/**
 * Wrapped in a function because `postNameOf` needs its model as `this`.
 */
const postName = (offer: number): string => familyModel.postNameOf(offer);

answerChat({
  inGuild: () => !!familyModel.familyInfo,
  guildPost: () => familyModel.familyInfo?.offer ?? 0,
  guildPostName: postName,
});
answerScene({
  heroGuild: () => familyModel.familyInfo,
  familyId: () => familyModel.familyId,
  familyPost: postName,
  guildBoss: () => familyModel.boss.bossOnlyID,
});
answerActivity({
  // Undefined without a guild, not zeros. The count stays 0 until the list of members has arrived,
  // which comes in a message of its own.
  guild: () =>
    familyModel.familyInfo
      ? { level: guildLevel(), memberCount: familyModel.famMemberInfo.length }
      : undefined,
});
answerSkillTips({ guildLevel: (skillId) => familyModel.skills.guild.levelOf(skillId) });
answerSkillFamilies({ guildLevel });
answerSharedGift({ guildId: () => familyModel.familyId });

conditionValues.add('FLEVEL', guildLevel);
conditionValues.add('FDAY', () => familyModel.getFDay());
itemModel.currencies.add(GuildItem.fund, () => familyModel.familyInfo?.fund ?? 0);
userModel.hostRecord.add('familyId', () => familyModel.familyId);
userModel.hostRecord.add('familyName', () => familyModel.familyInfo?.name ?? '');

/**
 * The fund is read from the guild's record on demand, so its readers have to be told of a change.
 */
function guildChanged(): void {
  itemModel.tellChanged([GuildItem.fund, GuildItem.contribution]);
  observer.post(CONDITIONS_CHANGED);
}
/**
 * Leaving posts no GUILD_INFO_CHANGED, hence the call here. The guild is already null by then.
 */
function left(): void {
  guildChanged();
  userModel.flushPltData();
  chatModel.removeFmChatByRoleId(userModel.playerid);
}
observer.on(GUILD_BADGE_CHANGED, redrawHero, familyModel);
observer.on(GUILD_INFO_CHANGED, guildChanged, familyModel);
// Posted after GUILD_INFO_CHANGED, so `guildChanged` has already run.
observer.on(GUILD_JOINED, userModel.flushPltData, userModel);
observer.on(GUILD_LEFT, left, familyModel);
