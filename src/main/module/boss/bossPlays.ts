/*
 * Registers at load what the battle code needs for personal, team and world bosses: displays,
 * result pages and the requests that report a finished fight. The world boss display is opened by
 * an event instead of its record, because the story's boss shares it.
 */
import { netSender, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { WinBossView } from '#battle/result/WinBossView';
import { SceneEnterEffectView } from '#common/battle/SceneEnterEffectView';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { BOSS_FIGHT_BEGUN } from './BossModel.ts';
import { PersonBossFightView } from './PersonBossFightView.ts';
import { FailBossView, WinPerBossView } from './resultPages.ts';
import { teamBossModel } from './TeamBossModel.ts';
import { TeamBossFightView } from './team/TeamBossFightView.ts';
import { WorldBossFightView } from './WorldBossFightView.ts';

const REWARDS_PLACE = { horizontalCenter: 0, bottom: 200 };

function showRewards(): void {
  runningPlay.show(PersonBossFightView, { layoutOffset: REWARDS_PLACE });
}
playRecords.add(Play.personalBoss, {
  // The rewards page is handed to the entrance effect as a callback, so the effect settles when it
  // appears.
  enter: () => void ui.popup(SceneEnterEffectView, { params: [showRewards] }),
  reportEnd: (_, reportId) => netSender.c_3004(reportId),
  winPage: WinPerBossView,
});

playRecords.add(Play.teamBoss, {
  display: TeamBossFightView,
  reportEnd: (_, reportId) => netSender.c_3056(reportId),
});
// Read anew at each question; null stands for no team data or no partner yet.
answerBattle({ teamPartner: () => teamBossModel.data?.surface?.surfaceInfo ?? null });

for (const play of [Play.worldBoss, Play.crossWorldBoss])
  playRecords.add(play, { winPage: WinBossView, failPage: FailBossView });

// The story's boss has this display, too.
observer.on(
  BOSS_FIGHT_BEGUN,
  (start: Answers['n_2406']) => runningPlay.show(WorldBossFightView, { params: [start] }),
  null,
);
