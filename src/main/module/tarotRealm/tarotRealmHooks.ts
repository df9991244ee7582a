/*
 * Connects the realm to the shared battle and line-up code when it is loaded. For its kind of play
 * it says how a fight's end is reported, which pages follow and where the player returns, and it
 * opens the fight display when a fight begins.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { Play } from '#core/play/playTypes';
import { answerLineUp } from '#module/lineUp/lineUpAsks';
import { TAROT_FIGHT_BEGUN } from './events.ts';
import { TarotType } from './tables.ts';
import { TarotRealmFightView } from './TarotRealmFightView.ts';
import { tarotRealm } from './TarotRealmModel.ts';
import { FailTarotView, WinTarotView } from './tarotPages.ts';

playRecords.add(Play.tarot, {
  // The id is read when the fight ends, not when this record is added.
  reportEnd: () => netSender.c_11357(tarotRealm.curTarotCopyId),
  winPage: WinTarotView,
  failPage: FailTarotView,
  backTo: () => Module.tarotRealm,
});
observer.on(TAROT_FIGHT_BEGUN, () => runningPlay.show(TarotRealmFightView), null);

// Effects of a line-up only count for goddesses who fight together.
answerLineUp({ tarotRealmTeam: () => tarotRealm.getOutGodIdList(TarotType.group) });
