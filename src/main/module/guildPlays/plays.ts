/*
 * Registers the guild fights with the shared play records and gives the assistant its two guild
 * trial hooks. It exports nothing: importing it does the work, so that must happen before these
 * entries are needed. The callbacks run later and read the models at that moment.
 */
import { Module } from '#core/jumps/modules';
import { ui } from '#core/views/UIMgr';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { playRecords } from '#battle/play/playRecords';
import { TreasureView } from '#battle/result/TreasureView';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { assistantModel } from '#module/assistant/AssistantModel';
import { familySLModel } from '#module/guild/FamilySLModel';
import { request } from '#pub';
import { FamilyBossFight1View, GuildBossFightView } from './FamilyBossFight1View.ts';
import { FamilyBossInvadeFightView } from './FamilyBossInvadeFightView.ts';
import { FamilySLFightView } from './FamilySLFightView.ts';
import { GuildBossRwdView } from './GuildBossRwdView.ts';

/** The tab of `GuildBossRwdView` with the goals for the player's damage. */
const GOALS_TAB = 1;

playRecords.add(Play.calledBoss, { display: FamilyBossFight1View, backTo: () => Module.guildBoss });
playRecords.add(Play.settledScene, {
  display: FamilyBossInvadeFightView,
  // Gives no module to go back to while the assistant is handling the invasion; otherwise the
  // player returns to the guild activities.
  backTo: () =>
    assistantModel.getAssistantingByModuleId(Module.guildInvasion) ? undefined : Module.guildActivities,
});
playRecords.add(Play.guildTrial, {
  display: FamilySLFightView,
  winPage: TreasureView,
  backTo: () => (assistantModel.getAssistantingByModuleId(Module.guildTrial) ? undefined : Module.guildTrial),
});
playRecords.add(Play.guildBoss, {
  display: GuildBossFightView,
  end() {
    // After a lost connection the player returns into the same fight: then it isn't over.
    if (userModel.playsType !== Play.guildBoss) ui.popup(GuildBossRwdView, { tab: GOALS_TAB });
  },
});

answerAssistant({
  // Missing base info counts as 0 times, so the trial isn't ready until that info exists, even
  // when it is open.
  guildTrialIsReady: () =>
    familySLModel.checkIsOpen() && (familySLModel.getBaseInfo()?.familyExerciseTimes ?? 0) > 0,
  enterGuildTrial: () => void request(5907).c_5900(),
});
