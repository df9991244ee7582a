import { Module } from '#core/jumps/modules';
import { answerBattle } from '#battle/asks';
import { linkModel } from '#core/jumps/LinkModel';
import type { ShowOpt, ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { GodSelectView } from './choice/GodSelectView.ts';
import { QiYueView } from './choice/QiYueView.ts';
import { SelectEquipView } from './choice/SelectEquipView.ts';
import { WingActPalView } from './choice/WingActPalView.ts';
import './fly/UnlockCardModel.ts';
import { NewGodView } from './gift/NewGodView.ts';
import { BossAlertView, GodZhuFuView } from './story/banners.ts';
import { GodZhiLiaoView } from './story/GodZhiLiaoView.ts';
import { MainGodActView } from './story/MainGodActView.ts';

/** The story needs the player's choice, so a tap beside the popup doesn't close it. */
const STAYS: ShowOpt = { closeOnClick: false };
/** Over the field and under all windows, without a dimming. */
const BANNER: ShowOpt = { container: ui.mainTipLayer };

const popups: readonly (readonly [moduleId: number, view: ViewClass, showOpt?: ShowOpt])[] = [
  [Module.chooseGoddess, GodSelectView, STAYS],
  [Module.firstContract, QiYueView, STAYS],
  [Module.chooseEquipment, SelectEquipView, STAYS],
  [Module.firstWing, WingActPalView],
  [Module.goddessHealing, GodZhiLiaoView, { ...STAYS, bgAlpha: 0.4 }],
  [Module.goddessFavour, MainGodActView],
  [Module.newGoddessGift, NewGodView],
  [Module.goddessSkill, GodZhuFuView, BANNER],
  // On the tip layer, because cut-scenes hide the main screen's layers.
  [Module.questBoss, BossAlertView, { container: ui.tipLayer }],
];
for (const [moduleId, openView, showOpt] of popups)
  linkModel.register(moduleId, { openView, openType: 1, showOpt });

answerBattle({
  skillBanner(rowId) {
    ui.closeByName(GodZhuFuView);
    linkModel.doLinkTo(Module.goddessSkill, false, [rowId]);
  },
});
