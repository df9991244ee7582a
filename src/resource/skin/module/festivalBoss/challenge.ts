/*
 * Lays out the boss challenge panel for three events and the overlay shown during the fight.
 * `challenge` takes the pictures that differ and builds the rest: the damage ranking at the left,
 * two picture buttons at the right, the boss's place and life bar in the middle, and the drops
 * with the sweep and challenge buttons at the bottom. The lower blocks are stacked by their
 * distance from the bottom edge, so a change in the height of one means moving those above it. Ids
 * are the same in all three panels, so code that finds parts by id can serve each of them.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

// A panel's upper 90 lie under the frame's head, its lower 120 under the tabs.

/** A button that is one picture. */
const pictureButton = (src: string) =>
  ({
    kids: [
      { is: 'image', id: 'imgBg', src, ...whole, bottom: 14 },
      { ...onPicture, id: 'labelDisplay', size: 17, bold: true, cx: 0, bottom: 0 },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;

/** The top of the damage ranking, and the player's own damage. */
const hurtRanks = {
  is: 'group',
  id: 'rankGrp',
  x: 12,
  y: 140,
  w: 226,
  h: 170,
  kids: [
    { ...well, ...whole },
    { ...caption, text: '伤害排行', x: 10, y: 9, size: 18 },
    { is: 'ScaleButton', id: 'btnRank', skin: 'Button4Skin', label: '详情', right: 8, y: 5, w: 70, h: 28, fontSize: 16 },
    { is: 'list', id: 'hurtList', x: 10, y: 42, layout: 'column', gap: 10, rowClass: 'ActivityFestivalThreeRender' },
    { ...value, id: 'lblNobody', text: '暂无伤害记录', size: 16, cx: 0, y: 66, color: COLOR.quiet },
    { ...caption, text: '我的伤害：', x: 10, bottom: 12, size: 16 },
    { ...value, id: 'txtMyHurt', text: '0', x: 90, bottom: 12, size: 16 },
    {
      is: 'group',
      right: 6,
      bottom: 6,
      w: 30,
      h: 30,
      kids: [{ is: 'image', id: 'imgArrow', src: 'js_icn_jt_png', x: 15, y: 15, w: 30, h: 30, ax: 15, ay: 15 }],
    },
  ],
} as const;

/** Which boss it is, and its life; `name` is the picture of its name. */
const bossBar = (name: string) =>
  ({
    is: 'group',
    id: 'barGrp',
    cx: 0,
    bottom: 384,
    w: 616,
    h: 78,
    touch: false,
    touchKids: false,
    kids: [
      {
        is: 'group',
        cx: 0,
        y: 0,
        h: 36,
        layout: 'row',
        gap: 8,
        valign: 'middle',
        kids: [
          { is: 'image', id: 'imMonsName', src: name, h: 34 },
          { ...onPicture, text: '第', size: 20 },
          { ...onPicture, id: 'txtIndex', text: '1', size: 24, bold: true, color: COLOR.highlight },
          { ...onPicture, text: '只', size: 20 },
          { ...onPicture, id: 'txtDouble', text: '特权已激活', size: 18, color: COLOR.time },
        ],
      },
      { is: 'image', src: 'sjboss_bar_xt01_png', x: 34, y: 42, w: 548, h: 30, grid: [12, 6, 100, 8] },
      { is: 'image', id: 'progressBar', src: 'sjboss_bar_xt02_png', x: 40, y: 47, w: 536, h: 20, grid: [6, 4, 60, 6] },
      { ...onPicture, id: 'txtPercent', size: 17, cx: 0, y: 47 },
    ],
  }) as const;

/**
 * The pictures that tell one event's panel from another's. The boss itself is not among them: the
 * panel only holds an empty group, boxMonster, for it to be put in.
 */
interface Art {
  readonly ground: string;
  /** The picture of the boss's name. */
  readonly name: string;
  /**
   * Goes to pictureButton for btn1, the button of the challenge privilege.
   */
  readonly card: string;
  /**
   * Goes to pictureButton for btn2, the button of the rules.
   */
  readonly rules: string;
}

/**
 * From the bottom up, the well runs from 126 to 380, the life bar from 384 to 462, and the boss
 * stands at 474. The group over the well has the same box, since 640 less 12 on both sides is 616,
 * so its kids can be placed from the well's corner. The two picture buttons get their skins as
 * data built on the spot. In those, `bottom: 14` has to follow `...whole` to replace its bottom
 * edge, which leaves a strip for the label under the picture.
 */
const challenge = ({ ground, name, card, rules }: Art) =>
  ({
    w: 640,
    h: 1022,
    kids: [
      { is: 'image', src: ground, ...whole },
      { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], y: 92, w: 640, h: 36, touch: false },
      { ...well, left: 12, right: 12, bottom: 126, h: 254 },
      { ...onPicture, id: 'lblTime', text: '活动剩余时间', right: 16, y: 100, size: 18 },
      {
        is: 'group',
        cx: 0,
        bottom: 126,
        w: 616,
        h: 254,
        through: true,
        kids: [
          { ...caption, text: '掉落预览', x: 16, y: 12, size: 18 },
          { is: 'list', id: 'lstRwd', x: 16, y: 38, scale: 0.74, layout: 'row', gap: 14, rowClass: 'GridTipsItemView' },
          { ...value, id: 'txtCount', x: 16, y: 140 },
          { ...value, id: 'txtRcoverTime', x: 250, y: 141, size: 18, color: COLOR.time },
          { is: 'image', id: 'imgCost', x: 488, y: 130, w: 40, h: 40 },
          { ...value, id: 'txtCost', x: 534, y: 140 },
          { is: 'ScaleButton', id: 'btnGo0', skin: 'Button2Skin', label: '扫 荡', cx: -100, y: 182, w: 159, h: 59 },
          { is: 'ScaleButton', id: 'btnGo', skin: 'Button1Skin', label: '挑 战', cx: 100, y: 182, w: 159, h: 59 },
        ],
      },
      hurtRanks,
      { is: 'group', id: 'boxMonster', cx: 30, bottom: 474, w: 2, h: 2, touch: false, touchKids: false },
      bossBar(name),
      { is: 'ScaleButton', id: 'btn1', skin: pictureButton(card), label: '挑战特权', right: 14, y: 140, w: 78, h: 92 },
      { is: 'ScaleButton', id: 'btn2', skin: pictureButton(rules), label: '玩法说明', right: 14, y: 240, w: 78, h: 92 },
    ],
  }) as const;

/**
 * Shared by the three events. It is spread first in each call, so an event could put its own
 * picture after it.
 */
const buttons = { card: 'bstz_btn_tztq_png', rules: 'bstz_btn_wfsm_png' } as const;
export const ActivityFestivalBossShowSkin = challenge({ ...buttons, ground: 'bstz_bg_tz_jpg', name: 'bstz_txt_bsmc_png' }) satisfies SkinData;
export const ActivityChristmasBossChallengeSkin = challenge({ ...buttons, ground: 'xrtz_bg_tz_jpg', name: 'xrtz_txt_bsmc_png' }) satisfies SkinData;
export const ActivitySpringFestivalBossChallengeSkin = challenge({ ...buttons, ground: 'nslx_bg_tz_jpg', name: 'nslx_txt_bsmc_png' }) satisfies SkinData;

// ---- the fight ----

const damage = <const Id extends string>(id: Id, text: string, x: number) =>
  ({
    is: 'group',
    x,
    y: 52,
    h: 28,
    layout: 'row',
    gap: 4,
    valign: 'middle',
    kids: [
      { is: 'image', src: 'bstz_icn_sh_png', w: 26, h: 26 },
      { ...caption, text, size: 18 },
      { ...onPicture, id, text: '0', size: 18 },
    ],
  }) as const;
/**
 * Half as wide as the group of 500 it is used in. The first copy fills 0 to 250; the second is
 * placed at 500 and mirrored by `scaleX: -1`, so it runs back from 500 to 250 and the two meet in
 * the middle. A new width for one has to be matched in the other and in the group.
 */
const plate = { is: 'image', src: 'bstz_bg_zd_png', y: 0, w: 250, h: 95, touch: false } as const;

/**
 * The player's damage starts at x 20 on the left plate and the goddess's at 258, just past the
 * seam at 250. Both lines end at y 80, within the 95 of the plates.
 */
export const ActivityFestivalBossFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      cx: 0,
      bottom: 215,
      w: 500,
      h: 95,
      through: true,
      kids: [
        { ...plate, x: 0 },
        { ...plate, x: 500, scaleX: -1 },
        { ...onPicture, id: 'lblInfo', size: 18, cx: 0, y: 16 },
        damage('lblMyHurt', '我的伤害：', 20),
        damage('lblGodHurt', '女神伤害：', 258),
      ],
    },
  ],
} as const satisfies SkinData;
