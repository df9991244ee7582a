/*
 * Registers the same fight display and the same page for a defeat for both guild war plays.
 */
import { playRecords } from '#battle/play/playRecords';
import { Play } from '#core/play/playTypes';
import { FailSgzdView } from './FailSgzdView.ts';
import { SgzdFightView } from './SgzdFightView.ts';

for (const play of [Play.guildWar, Play.crossGuildWar])
  playRecords.add(play, { display: SgzdFightView, failPage: FailSgzdView });
