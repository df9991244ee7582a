import { Module } from '#core/jumps/modules';
import { loopMgr, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { PLAY_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { LAYER, ui } from '#core/views/UIMgr';
import { CHAPTER_OPENED } from './events.ts';
import { GKDianView } from './GKDianView.ts';
import { NewGkOpenView } from './NewGkOpenView.ts';
import { portModel } from './PortModel.ts';
import { stageAsks } from './stageAsks.ts';

/** Plays in which a new chapter can be shown, because the player has no fight to watch. */
const CALM: readonly number[] = [Play.stage, Play.city];

const CHECK_MS = 500;
/**
 * Whether the player looks at something that the world map would close. The map may replace the other pages of its hub,
 * but not while a popup over them is in use.
 */
const isElsewhere = (): boolean =>
  ui.popups.length > 0 || (!ui.isAllPnlClose() && !ui.getViewByName(GKDianView)?.stage);

/** Shows a new chapter over the world map, once the player has left his fight and the screens of other features. */
function reveal(): void {
  if (!CALM.includes(userModel.playsType)) return observer.once(PLAY_CHANGED, reveal, null);
  if (isElsewhere()) return loopMgr.once(reveal, null, CHECK_MS);
  if (!stageAsks.puzzleIndex(config.chapter?.get(portModel.chapterId)?.groupId ?? 0)) return;
  if (ModuleOpenUtil.checkModuleOpenById(Module.worldMap)) linkModel.doLinkTo(Module.worldMap);
  const showOpt = { closeDelay: 1000, closeOnClick: false, hideCloseImg: true };
  ui.popup(NewGkOpenView, { params: [null, null, true], ...showOpt }, LAYER.tip);
}

observer.on(CHAPTER_OPENED, reveal, null);
