/*
 * Describes the way into the house: a panel that holds the pages, the page with the opening tasks
 * or the entrance, and a popup that lists friends to visit. The skins hold layout and fixed words;
 * names, counts and progress have ids and no text, so they stay empty until set.
 */
import type { SkinData } from '#engine';
import { nameLine, vipMark, vipNumber } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The tab bar starts hidden, and the pages are given `bottom: 0`, so they don't leave room for it.
 * It comes last and would lie over the pages when shown.
 */
export const wedRoomPanelSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'xw_bg_jpg', ...whole },
    { ...hubPages, bottom: 0 },
    {
      is: 'BottomBar',
      id: 'tabBtn',
      right: 5,
      bottom: 6,
      h: 100,
      visible: false,
      kids: [{ is: 'TabBtn', skin: 'TabBtn5Skin', w: 102, h: 100, tag: 0, label: '小 屋' }],
    },
  ],
} as const satisfies SkinData;

/**
 * A default size that the uses override after the spread: 180 wide on the page, 112 by 50 in a
 * friend's row.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;

/** A task that opens the house. */
const task = <const N extends 0 | 1>(n: N, y: number) =>
  ({
    is: 'group',
    x: 20,
    y,
    w: 560,
    h: 110,
    kids: [
      rowGround,
      { ...caption, id: `lblTitle${n}`, x: 24, y: 14, size: 22, bold: true },
      { ...value, id: `lblTask${n}`, x: 24, y: 48 },
      { ...value, id: `lblProgress${n}`, x: 24, y: 76, size: 18 },
      { is: 'ScaleButton', id: `btnGo${n}`, skin: 'Button4Skin', right: 20, cy: 0, w: 120, h: 52 },
      { is: 'image', id: `imgDone${n}`, src: 'unlock_bq_ywc_png', right: 28, cy: 0, touch: false },
    ],
  }) as const;

/**
 * `grpLock` covers 428 to 878 and `grpOpen` 668 to 848, so they overlap, and neither starts
 * hidden: whoever uses the page has to show one. `imgRed` belongs to `grpLock`, not to a task, and
 * its place falls on the upper right corner of the first task's button. Moving `task(0, 60)` means
 * moving the dot as well.
 */
export const WedRoomSkin = {
  w: 640,
  h: 1028,
  kids: [
    {
      is: 'group',
      id: 'grpLock',
      cx: 0,
      bottom: 150,
      w: 600,
      h: 450,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '完成以下任务即可开启小屋', cx: 0, y: 18, size: 22, bold: true },
        { ...value, id: 'lblSum', right: 28, y: 20 },
        task(0, 60),
        task(1, 178),
        { is: 'image', id: 'imgRed', src: 'icn_yd_png', x: 544, y: 82, w: 20, h: 20, touch: false },
        { ...caption, text: '开启奖励', x: 32, y: 356 },
        { is: 'GridTipsItemView', id: 'itemReward', x: 128, y: 314, scale: 0.9 },
        { ...button, id: 'btnOpen', label: '开启小屋', right: 60, y: 342, w: 180 },
      ],
    },
    {
      is: 'group',
      id: 'grpOpen',
      cx: 0,
      bottom: 180,
      w: 560,
      h: 180,
      kids: [
        { ...well, ...whole },
        { ...onPicture, text: '你的小屋已经准备好了', cx: 0, y: 34, size: 24, color: COLOR.caption },
        { ...button, id: 'btnEnter', label: '进入小屋', cx: 0, y: 88, w: 180 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `grpNo` lies over the middle of the list and isn't hidden at first, so it must be hidden when
 * there are friends to show.
 */
export const WroomFriendSkin = {
  w: 560,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 560, h: 780 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 22,
      y: 84,
      w: 516,
      h: 620,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, virtual: true, rowClass: 'WRoomFriendRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, cy: 0, touch: false, kids: [{ ...value, text: '暂无好友', color: COLOR.quiet, size: 24 }] },
    { ...caption, id: 'lblCount', cx: 0, y: 722 },
  ],
} as const satisfies SkinData;

/**
 * The same size as the values beside it, so that a word and its number look like one line.
 */
const fact = { ...caption, size: 18 } as const;
/**
 * The parts of the name line have no x, because `nameLine` places them one after another. The
 * facts stand in two columns, with a value 44 to the right of its word. `lblFight` starts at 284
 * and the button at 390, so a number wider than 106 would run under it.
 */
export const WRoomFriendRenderSkin = {
  w: 516,
  h: 126,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'boxFace', x: 14, y: 20 },
    {
      ...nameLine,
      x: 124,
      y: 12,
      kids: [
        { is: 'BlueInfoItemView', id: 'boxBlue' },
        { ...caption, id: 'lblName', size: 22 },
        { ...vipMark, id: 'vip_bg' },
        { ...vipNumber, id: 'fntVip' },
        { is: 'image', id: 'imgWed', src: 'gz_icn_jh_png', w: 26, h: 26 },
      ],
    },
    { ...value, id: 'lblLvl', x: 124, y: 46, size: 18 },
    { ...fact, text: '战力', x: 240, y: 46 },
    { ...value, id: 'lblFight', x: 284, y: 46, size: 18, color: COLOR.highlight },
    { ...fact, text: '花园', x: 124, y: 82 },
    { ...value, id: 'lblFlower', x: 168, y: 82, size: 18 },
    { ...fact, text: '首领', x: 240, y: 82 },
    { ...value, id: 'lblBoss', x: 284, y: 82, size: 18 },
    { ...button, id: 'btnVisit', label: '拜访', right: 14, cy: 0, w: 112, h: 50 },
  ],
} as const satisfies SkinData;
