/*
 * Holds layout data for the guild-war notices, their reward popups, the world boss panel and a
 * small button on the main screen. There is no logic: each exported constant is a tree of nodes
 * whose ids, positions and default texts are read elsewhere. Shared pieces are spread into a node
 * first and its own keys follow, so the later keys win. `foot` and `ground` build the parts that
 * the two notice skins have in common. `satisfies SkinData` checks each tree without losing its
 * literal types.
 */
import type { SkinData } from '#engine';
import { panelRows } from '#skin/activity/panels';
import { claimedStamp } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * The id is fixed here, so a skin may spread this once; a second list in the same skin needs an id
 * of its own.
 */
const cells = { is: 'list', id: 'list', layout: 'row', rowClass: 'GridTipsItemView' } as const;
/**
 * The size is only a default. `btnTip` sets 48 by 48 after the spread, and moving the spread
 * behind those keys would bring back 88 by 94.
 */
const round = { is: 'ScaleButton', w: 88, h: 94 } as const;

/** The war's rewards at the bottom, below the button that enters the war. */
const foot = (label: string) =>
  [
    { is: 'ScaleButton', id: 'btnPreview', skin: 'Button1Skin', label: '进入战场', cx: 0, bottom: 186, w: 159, h: 59 },
    {
      is: 'group',
      cx: 0,
      bottom: 12,
      w: 600,
      h: 160,
      through: true,
      kids: [
        { ...well, ...whole },
        { ...caption, text: label, size: 22, cx: 0, y: 12 },
        { ...cells, cx: 0, y: 46, gap: 14, scale: 0.9 },
      ],
    },
  ] as const;
/**
 * `src` is typed as a plain string, so the picture name is not kept as a literal type, unlike the
 * names written directly into a skin.
 */
const ground = (src: string) => ({ is: 'image', src, ...whole }) as const;

/**
 * The labels under the right-hand buttons are centred by hand. `btnReward` is 88 wide and 24 from
 * the right, so its centre is 640 - 24 - 44 = 572, and `lblReward` with cx 252 also lands on 320 +
 * 252 = 572. The daily set repeats the same button, dot and label 120 lower: 230, 232 and 320
 * become 350, 352 and 440. Move the three nodes of a set together.
 */
export const ActivityNoticeKingFightSkin = {
  w: 640,
  h: 902,
  kids: [
    ground('sgzd_bg_yr_jpg'),
    { is: 'image', src: 'sgzd_txt_yr_png', cx: 0, y: 100, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 160,
      h: 34,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '公会战', size: 22 },
        { ...onPicture, id: 'lblTime', size: 22, color: COLOR.time },
        { ...onPicture, id: 'lblAhead', text: '后开启', size: 22 },
      ],
    },
    { ...round, id: 'btnTip', skin: 'Button18Skin', label: '', x: 20, y: 100, w: 48, h: 48 },
    { ...round, id: 'btnReward', skin: 'Button17Skin', label: '', right: 24, y: 230 },
    { ...unlitDot, id: 'imgRed', right: 24, y: 232 },
    { ...onPicture, id: 'lblReward', text: '公会备战', size: 18, cx: 252, y: 320 },
    { ...round, id: 'btnDayReward', skin: 'Button15Skin', label: '', right: 24, y: 350 },
    { ...unlitDot, id: 'imgDayRed', right: 24, y: 352 },
    { ...onPicture, id: 'lblDayReward', text: '每日奖励', size: 18, cx: 252, y: 440 },
    { is: 'FamilyBtnMasterGiftView', id: 'btnGift', x: 24, y: 230 },
    ...foot('占领神域的公会可获得'),
  ],
} as const satisfies SkinData;

/**
 * Shares the ids `lblTime`, `btnTip`, `btnPreview` and `list` with the notice above, but has no
 * `lblAhead`, reward buttons, red dots or gift button. Code that drives both skins must not count
 * on those. `imgOrder` starts with a default picture and has an id of its own.
 */
export const MergeNoticeKingFightSkin = {
  w: 640,
  h: 902,
  kids: [
    ground('hfsg_bg_01_jpg'),
    { is: 'image', src: 'hfsg_txt_01_png', cx: 0, y: 100, touch: false },
    {
      is: 'group',
      cx: 0,
      y: 158,
      h: 40,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgOrder', src: 'hfsg_txt_d1c_png' },
        { ...onPicture, id: 'lblTime', size: 22, color: COLOR.time },
      ],
    },
    { ...round, id: 'btnTip', skin: 'Button18Skin', label: '', x: 20, y: 100, w: 48, h: 48 },
    ...foot('合服公会战大奖'),
  ],
} as const satisfies SkinData;

/**
 * The claimed stamp takes the place of the claim button. `grpBtn` has its centre at 508 - 6 - 81 =
 * 421 and the stamp at 254 + 166 = 420, both with cy 6, so showing the two at once makes them
 * overlap. When the button group moves, the stamp's cx has to follow, because it is measured from
 * the middle of the row and not from the group.
 */
export const ActivityKingFightRwdRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    { ...rowGround, src: 'yj_bg_02_png' },
    { is: 'image', src: 'qrhd_bg_02_png', x: 6, y: 6, w: 340, h: 28, touch: false },
    { ...value, id: 'lblTitle', size: 18, x: 14, y: 10 },
    { ...cells, x: 12, y: 34, scale: 0.8, gap: 5 },
    {
      is: 'group',
      id: 'grpBtn',
      right: 6,
      cy: 6,
      w: 162,
      h: 56,
      through: true,
      kids: [
        {
          is: 'group',
          cx: 0,
          y: -22,
          layout: 'row',
          gap: 2,
          visible: false,
          kids: [
            { ...caption, text: '剩余领取数量:', size: 16 },
            { ...value, id: 'lblNum', text: '0', size: 16 },
          ],
        },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, cy: 0, w: 128, h: 50 },
      ],
    },
    { ...claimedStamp, cx: 166, cy: 6 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is 510 wide to take rows of 508. Three rows of 110 with two gaps of 5 need 340 of
 * its 343 height, so a change to the row height also changes how many rows show without scrolling.
 * The framed picture behind it starts a little further out, at 16 and 188 against 18 and 192.
 */
export const ActivityKingFightRwdSkin = {
  w: 546,
  h: 594,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'sgzd_title_ghby_png', w: 546, h: 594 },
    {
      is: 'group',
      x: 16,
      y: 84,
      w: 514,
      h: 94,
      kids: [
        { is: 'image', src: 'sgzd_bg_02_jpg', ...whole },
        { ...well, ...whole },
        { ...onPicture, id: 'lblDes', size: 18, x: 16, y: 14, w: 482, lineSpacing: 4 },
        { ...onPicture, id: 'lblTime', size: 18, x: 16, y: 62 },
      ],
    },
    { is: 'image', src: 'yj_bg_dk_png', x: 16, y: 188, w: 514, h: 354, grid: [20, 20, 60, 60] },
    {
      is: 'scroller',
      x: 18,
      y: 192,
      w: 510,
      h: 343,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 5, padding: [2, 0, 0, 0], rowClass: 'ActivityKingFightRwdRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The button covers y 260 to 320 and the stamp starts at 264 on the same centre, so they are
 * alternatives for one place. The reward list lies inside the panel that runs from y 70 to 240.
 */
export const ActivityKingFightDayRwdSkin = {
  w: 482,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'sgzd_title_mrjl_png', w: 482, h: 354 },
    { ...well, x: 22, y: 70, w: 438, h: 170 },
    { ...cells, cx: 0, y: 98, gap: 20 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 260, w: 154, h: 60, fontSize: 24 },
    { ...claimedStamp, cx: 0, y: 264 },
  ],
} as const satisfies SkinData;

// ---- world bosses ----

export const ActivityOpenBossSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'image', src: 'sjboss_bg_hd_jpg', w: 640, cx: 0, top: 229, bottom: 0 },
    { is: 'ActivityDes1View', id: 'desView', banner: 'sjboss_banner_hd_jpg' },
    {
      ...panelRows(244, {}),
      id: 'scrollerBoss',
      bottom: 240,
      kids: [{ is: 'list', id: 'listBoss', layout: 'tile', columns: 4, gap: [14, 14], rowClass: 'ActivityBossRender' }],
    },
    {
      is: 'group',
      id: 'grpReward',
      cx: 0,
      bottom: 8,
      w: 616,
      h: 222,
      through: true,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblGoal', cx: 0, y: 12 },
        { is: 'list', id: 'listRwd', cx: 0, y: 42, layout: 'row', gap: 14, scale: 0.9, rowClass: 'GridTipsItemView' },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 160, w: 128, h: 50 },
        { ...claimedStamp, cx: 0, y: 158 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The button on the main screen. It is small because a banner follows below it. */
export const ActivityRankMainInfoSkin = {
  w: 112,
  h: 66,
  kids: [
    { is: 'group', id: 'btn', x: 36, y: 0, w: 76, h: 66, kids: [{ is: 'image', id: 'imgIcon', cx: 0, y: 0, w: 50, h: 50 }] },
    { ...onPicture, id: 'lblName', size: 15, bold: true, cx: 18, y: 34, touch: false },
    { ...onPicture, id: 'lblTime', size: 13, cx: 18, y: 51, color: COLOR.time, touch: false },
  ],
} as const satisfies SkinData;
