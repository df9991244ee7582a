import { besideGoddess, hub, innerHub } from '#skin/common/hub';

export const ShiLianSkin = hub(
  [
    { label: '每日试炼', moduleId: 60 },
    { label: '女神圣境', moduleId: 123 },
    { label: '飞龙大赛', moduleId: 109 },
    { label: '塔罗星界', moduleId: 260 },
  ],
  besideGoddess,
);

export const TryToPlaySkin = innerHub([
  { label: '材料副本', icon: 'clfb_btn_clfb_png' },
  { label: '勇者试炼', icon: 'yzsl_btn_yzsl_png', moduleId: 107 },
  { label: '符文之塔', icon: 'wjzt_btn_wjzt_png', moduleId: 108 },
  { label: '组队副本', icon: 'zdfb_btn_zdfb_png', moduleId: 658 },
]);
