/*
 * Lays out what is shown during and after boss fights: a shield bar, the screen of the world boss,
 * the reward panel of a personal boss and its result. The world boss screen is put together from
 * the common battle pieces, with the items for the boss's area handed to bossArea and the rest
 * placed beside it. Its shield bar is placed as HudunBarView.
 */
import type { SkinData } from '#engine';
import { bossArea, damageTexts, damageList, displaySize, fieldButton, option, optionsDrawer } from '#skin/common/battle/displays';
import { caption, onPicture, whole } from '#skin/common/pieces';

/**
 * bar1 sits 3 inside its frame, from 30 to 181. The icon comes later and covers the frame's first
 * 3. The percentage is centred on the bar and not on the whole: 92 + 13 = 105, close to the bar's
 * middle at 105.5.
 */
export const HudunBarSkin = {
  w: 184,
  h: 30,
  kids: [
    { is: 'image', src: 'sjboss_bar_dundi_png', x: 27, y: 6 },
    { is: 'image', id: 'bar1', src: 'sjboss_bar_dun_png', x: 30, y: 9, w: 151, h: 12 },
    { is: 'image', src: 'zd_icn_hd_png', x: 0, y: 0, w: 30, h: 30 },
    { ...onPicture, id: 'txtPercent', size: 14, cx: 13, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * userGroup comes after bossView and reaches over the same right edge, but its list starts 116
 * down, at 240 + 116 = 356. The part above is empty, and through: true keeps it from taking taps
 * meant for what lies behind. The die view is last, so it covers the rest of the screen's items.
 * The ids passed to option are how code finds the three check boxes.
 */
export const WorldBossFightSkin = {
  ...displaySize,
  kids: [
    bossArea([
      { is: 'HudunBarView', id: 'hudun', x: 306, y: 220, touch: false, touchKids: false },
      ...damageTexts(232),
      { ...damageList, x: 6, y: 282 },
      { ...fieldButton('btnHurt', 'sjboss_btn_shph_png', '伤害排行'), x: 494, y: 136 },
      { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
    ]),
    { is: 'DieInfoContent', x: 218, y: 278 },
    { is: 'image', id: 'imgTips', src: 'hllx_txt_gjbossz_png', cx: 0, bottom: 352, touch: false },
    { is: 'BossTargetView', id: 'bossView', right: 2, y: 226 },
    {
      is: 'group',
      id: 'userGroup',
      right: 2,
      w: 104,
      top: 240,
      bottom: 346,
      through: true,
      kids: [{ is: 'SceneTargetsListView', id: 'userList', x: 0, top: 116, bottom: 0 }],
    },
    { ...fieldButton('btnBossAct', 'activity_btn_sjbs_png', 'BOSS活动'), x: 8, y: 430 },
    { ...optionsDrawer([option('reliveCheck', '自动复活'), option('hideCheck', '屏蔽他人'), option('autoCounterattack', '自动反击')]), right: 18, bottom: 290 },
    { is: 'SceneEmojiChatView', id: 'emojiGroup', x: 10, bottom: 230 },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/**
 * maskGrp and opGrp have the same size, so the inner group can be moved while the outer one holds
 * its place. The rewards hang 20 below the panel, which ends at 154 of the 174. The list is
 * centred and grows to both sides.
 */
export const PersonBossFightSkin = {
  w: 313,
  h: 174,
  kids: [
    {
      is: 'group',
      id: 'maskGrp',
      w: 313,
      h: 174,
      kids: [
        {
          is: 'group',
          id: 'opGrp',
          w: 313,
          h: 174,
          kids: [
            { is: 'image', src: 'yzsl_panel_01_png', x: 0, y: 0, w: 313, h: 154 },
            { ...caption, text: '击败BOSS可获得', cx: 0, y: 8 },
            {
              is: 'group',
              cx: 0,
              y: 43,
              w: 212,
              h: 131,
              kids: [{ is: 'list', id: 'list_reward', cx: 0, y: 2, layout: 'row', gap: 24, rowClass: 'GridTipsItemView' }],
            },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The frame comes after iconBoss, so it covers the edges of the picture, which has no size set and
 * is only centred. The badge starts at 316 and overlaps the frame, which spans 222 to 338.
 */
export const WinPerBossSkin = {
  w: 560,
  h: 150,
  kids: [
    {
      is: 'group',
      cx: 0,
      w: 116,
      h: 116,
      kids: [
        { is: 'image', id: 'iconBoss', cx: 0, cy: 0 },
        { is: 'image', src: 'grbs_icn_txk_png', ...whole },
      ],
    },
    { is: 'image', src: 'gwgc_bq_yjs_png', x: 316, y: 44 },
    { ...caption, id: 'txtBossName', size: 22, cx: 0, y: 124 },
  ],
} as const satisfies SkinData;
