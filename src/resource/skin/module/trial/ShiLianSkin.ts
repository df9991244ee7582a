/*
 * Builds two hub pages from lists of entries, where an entry has a label and may have an icon and
 * a Module id.
 */
import { Module } from '#core/jumps/modules';
import { besideGoddess, hub, innerHub } from '#skin/common/hub';

export const ShiLianSkin = hub(
  [
    { label: '每日试炼', moduleId: Module.trial },
    { label: '女神圣境', moduleId: Module.holyLand },
    { label: '飞龙大赛', moduleId: Module.escort },
    { label: '塔罗星界', moduleId: Module.tarotRealm },
  ],
  besideGoddess,
);

/**
 * The first entry has no moduleId, so whatever reads these entries must cope without one.
 */
export const TryToPlaySkin = innerHub([
  { label: '材料副本', icon: 'clfb_btn_clfb_png' },
  { label: '勇者试炼', icon: 'yzsl_btn_yzsl_png', moduleId: Module.goddessTrial },
  { label: '符文之塔', icon: 'wjzt_btn_wjzt_png', moduleId: Module.runeTower },
  { label: '组队副本', icon: 'zdfb_btn_zdfb_png', moduleId: Module.teamDungeon },
]);
