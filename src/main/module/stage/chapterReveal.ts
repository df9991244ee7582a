import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PLAY_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { LAYER, ui } from '#core/views/UIMgr';
import { CHAPTER_OPENED } from './events.ts';
import { NewGkOpenView } from './NewGkOpenView.ts';
import { portModel } from './PortModel.ts';
import { stageAsks } from './stageAsks.ts';

/** Plays in which a new chapter can be shown, because the player has no fight to watch. */
const CALM: readonly number[] = [Play.stage, Play.city];

/** Shows a new chapter over the world map. During a fight, it waits until the player has left it. */
function reveal(): void {
  if (!CALM.includes(userModel.playsType)) return observer.once(PLAY_CHANGED, reveal, null);
  if (!stageAsks.puzzleIndex(config.chapter?.get(portModel.chapterId)?.groupId ?? 0)) return;
  if (ModuleOpenUtil.checkModuleOpenById(Module.worldMap)) linkModel.doLinkTo(Module.worldMap);
  const showOpt = { closeDelay: 1000, closeOnClick: false, hideCloseImg: true };
  ui.popup(NewGkOpenView, { params: [null, null, true], ...showOpt }, LAYER.tip);
}

observer.on(CHAPTER_OPENED, reveal, null);
