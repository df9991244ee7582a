/*
 * Connects arena, encounters and revenges to the rest of the game when it is imported; it exports
 * nothing. The play records tell the battle code how to report an end, which pages to show and
 * where to return. The other calls answer questions of the battle and the assistant from
 * `ladderModel` and `xsModel`, and add a text link and a city building.
 */
import { Module } from '#core/jumps/modules';
import { netSender } from '#pub';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { FailLadderView, WinLadderView } from '#battle/result/ladderPages';
import { textLinks } from '#core/jumps/textLinks';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { Play } from '#core/play/playTypes';
import { looks } from '#core/player/looks';
import { answerAssistant } from '#module/assistant/assistantAsks';
import { assistantModel } from '#module/assistant/AssistantModel';
import { FailXsView, WinWildView } from './encounter/encounterPages.ts';
import { ladderModel } from './LadderModel.ts';
import { WinRevergeView } from './revenge/WinRevergeView.ts';
import { xsModel } from './XsModel.ts';

playRecords.add(Play.arena, {
  reportEnd: (_, reportId) => netSender.c_3310(reportId),
  winPage: WinLadderView,
  failPage: FailLadderView,
  backTo: assistantModel.backTo(Module.arena),
  exit: {
    leave() {
      // Set before the message goes out, so the flag already stands when the result of the
      // abandoned fight arrives.
      ladderModel.isHalfWay = true;
      netSender.c_1053();
    },
  },
});
playRecords.add(Play.encounter, {
  reportEnd: (_, reportId) => netSender.c_3404(reportId),
  winPage: WinWildView,
  failPage: FailXsView,
  backTo: assistantModel.backTo(Module.encounter),
});
playRecords.add(Play.revenge, {
  reportEnd: (_, reportId) => netSender.c_3455(reportId),
  winPage: WinRevergeView,
});

answerBattle({
  arenaClosed: () => ladderModel.checkLadderCloseState(),
  // A player without `baseInfo` is passed on with his name alone, since his look can't be worked
  // out.
  encounters: () =>
    xsModel.meetPlayers.map(({ id, name, baseInfo }) => ({
      id,
      record: baseInfo ? { name, sex: baseInfo.sex, avatarInfo: looks.of(baseInfo, false, false) } : { name },
    })),
});

answerAssistant({
  arenaIsReady: () => ladderModel.isReady,
  enterArena: () => ladderModel.startFight(),
  encounterIsReady: () => xsModel.isReady,
  enterEncounter() {
    // Sorts a copy, so the cards keep their order: of the powers 300, 100 and 200 the one with 100
    // is fought. With nobody met, `weakest` is undefined and nothing starts.
    const [weakest] = xsModel.meetPlayers.toSorted((a, b) => a.power - b.power);
    if (weakest) xsModel.startFight(weakest);
  },
});

textLinks.add('revengeCall', (invitationId = 0) => netSender.c_3457(invitationId));
cityBuildings.add('upperRight', { moduleId: Module.pvp, picture: 'zc_panel_jj_png' });
