/*
 * Hands the setting model's getters and setters to the scene, the guide, the combat change view
 * and the message model as small functions, so each value is read at the moment of the call and
 * not copied at start.
 */
import { CombatChangeView } from '#common/attributes/CombatChangeView';
import { msgModel } from '#common/notices/MsgModel';
import { answerScene } from '#scene/asks';
import { answerGuide } from '#module/guide/guideAsks';
import { Switch } from '#core/player/switches';
import { settingModel } from './SettingModel.ts';

// Gives the player's settings to code that can't import this folder.

answerScene({ setting: (id) => settingModel.getSetting(id) });
answerGuide({
  keepFlag: (key) => settingModel.setSvrStorage(key),
  hasFlag: (key) => settingModel.getSvrStorage(key),
});
CombatChangeView.backShow = () => settingModel.backShow;
msgModel.hides = {
  marquee: () => settingModel.getSetting(Switch.marquee),
  drops: () => settingModel.getSetting(Switch.drops),
};
