/*
 * Builds the overlays for two boss battles from the same four pieces: life bar, boss portrait,
 * list of deaths and target hint. The battles differ in their third button, and the dragon battle
 * adds a damage list, an owner line, and the hate and wound boxes. A third skin holds the arrow:
 * its anchor lies 52 left of the picture and sits at the centre (100, 100), so a rotation carries
 * the arrow around the head, which reaches 42 from that centre. Parts that merely show something
 * are closed to touch, so that they do not take taps meant for the field.
 */
import type { SkinData } from '#engine';
import { damageList, displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';

// The left side stays free for the list of other players.

const still = { touch: false, touchKids: false } as const;

/**
 * Both battles use this same object, so a move here shifts the bar in both. It ends at y 254, and
 * the dragon battle puts its owner line at 258 and its damage list at 286 right below it.
 */
const life = {
  is: 'group',
  id: 'hpGrp',
  x: 148,
  y: 124,
  w: 484,
  h: 130,
  ...still,
  kids: [
    { is: 'BossHpBarView', id: 'bossBar', x: 0, y: 0 },
    { ...onPicture, id: 'lblMyHurt', text: '自己伤害：', x: 116, y: 101, size: 18, color: COLOR.time },
  ],
} as const;

/** A tap on the boss's head switches the automatic mode. */
const portrait = {
  is: 'group',
  id: 'boxBoss',
  right: 4,
  y: 262,
  w: 104,
  h: 116,
  kids: [
    { is: 'image', src: 'sjboss_bstx02_png', x: 10, y: 0 },
    { is: 'group', id: 'boxMc', x: 52, y: 42, ...still },
    { is: 'group', x: 10, y: 0, w: 84, h: 84, kids: [{ is: 'image', id: 'imgBoss', cx: 0, cy: 0, scale: 0.74 }] },
    { is: 'image', id: 'imgAuto', src: 'hllx_txt_zdtz_png', cx: 0, y: 86, touch: false },
  ],
} as const;

/**
 * Starts 8 below the portrait, which ends at 262 + 116 = 378. The first round button follows at
 * 440, so the space between is 54 high.
 */
const deaths = { is: 'DieInfoContent', id: 'dieInfoGrp', right: 0, y: 386 } as const;
/** Above the small tips and buttons of the main screen. */
const target = {
  is: 'group',
  id: 'boxTips',
  cx: 0,
  bottom: 470,
  ...still,
  kids: [{ is: 'image', id: 'imgTips', src: 'hllx_txt_gjbossz_png', visible: false }],
} as const;

/**
 * The three buttons stand 88 apart, at 440, 528 and 616. A further one would continue at 704 and
 * must be checked against the target hint, which hangs from the bottom edge at 470.
 */
export const AtkCityFightSkin = {
  ...displaySize,
  kids: [
    life,
    portrait,
    deaths,
    target,
    { ...fieldButton('btnRank', 'sjboss_btn_shph_png', '伤害排行'), right: 20, y: 440 },
    { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), right: 20, y: 528 },
    { ...fieldButton('btnBosses', 'btn_fun_116_png', '攻城首领'), right: 20, y: 616 },
  ],
} as const satisfies SkinData;

/**
 * The hate box ends 120 from the right edge, which leaves 12 beside the portrait (4 + 104 = 108).
 * The wound box starts hidden and has to be shown by code, while the hate box is visible from the
 * start. Both are laid over the field without taking touches.
 */
export const DragonFightSkin = {
  ...displaySize,
  kids: [
    life,
    { ...damageList, x: 150, y: 286 },
    { ...onPicture, id: 'lblOwner', x: 156, y: 258, size: 18, color: COLOR.highlight, touch: false },
    portrait,
    deaths,
    target,
    {
      is: 'group',
      id: 'boxHate',
      right: 120,
      y: 286,
      w: 150,
      h: 62,
      ...still,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblHate', cx: 0, y: 8, size: 18, color: COLOR.caption },
        { ...onPicture, id: 'lblFury', cx: 0, y: 34, size: 16, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'boxWound',
      cx: 0,
      cy: -60,
      w: 420,
      h: 46,
      ...still,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblWound', cx: 0, cy: 0 },
      ],
    },
    { ...fieldButton('btnRank', 'sjboss_btn_shph_png', '伤害排行'), right: 20, y: 440 },
    { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), right: 20, y: 528 },
    { ...fieldButton('btnSoldier', 'hllx_btn_sb_png', '至高城士兵'), right: 20, y: 616 },
  ],
} as const satisfies SkinData;

/** An arrow that turns around the boss's head and points to the boss. */
export const AtkCityArrowSkin = {
  w: 200,
  h: 200,
  kids: [
    { is: 'image', src: 'sjboss_bstx02_png', x: 58, y: 58 },
    { is: 'group', x: 58, y: 58, w: 84, h: 84, touch: false, touchKids: false, kids: [{ is: 'image', id: 'imgBoss', cx: 0, cy: 0, scale: 0.74 }] },
    { is: 'image', id: 'imgArrow', src: 'timeboss_jiantou_png', x: 100, y: 100, w: 42, h: 30, ax: -52, ay: 15, touch: false },
  ],
} as const satisfies SkinData;
