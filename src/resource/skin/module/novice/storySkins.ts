/*
 * Lays out the scenes and small signs of the story: a boss warning, a new skill, the purifying and
 * healing rings, a blessing, and the novice goddess with her banner. Two skins show the same ring,
 * and one borrows the goddess text shared with the selection window. Kids are drawn in order, so
 * backgrounds and effects that belong behind come first.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well, whole } from '#skin/common/pieces';
import { aboutGoddess } from './parts.ts';

/**
 * The line lies on the track with an inset of 6, for 6 + 116 + 6 = 128 across. Spread it into a
 * group of 128 by 128, as both users do.
 */
const ring = [
  { is: 'image', src: 'xsyd_zl_bar_02_png', w: 128, h: 128 },
  { is: 'image', id: 'img_line', src: 'xsyd_zl_bar_01_png', x: 6, y: 6, w: 116, h: 117 },
] as const;
const ringWords = { ...onPicture, size: 22, bold: true } as const;
/** A label for a single character. */
const letter = { ...ringWords, y: 0, w: 24, h: 26 } as const;
/**
 * With an anchor of half the size, x and y name the centre of the character, so it can grow or
 * spin in place.
 */
const word = { is: 'image', y: 506, w: 76, h: 76, ax: 38, ay: 38 } as const;

/**
 * Both large pictures are mirrored by scaleX -1. The name lies exactly 175 below the top of the
 * band (415.76 − 240.76), so move the two together.
 */
export const BossAlertSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'grp',
      ...whole,
      through: true,
      kids: [
        { is: 'image', id: 'img_bg', src: 'xsyd_bosscx_panel_01_png', cx: 0, y: 240.76, w: 640, h: 280, scaleX: -1 },
        { is: 'image', id: 'img_icon', right: 0, y: 130, w: 451, h: 451, scaleX: -1 },
        { is: 'image', id: 'img_world', x: 24, y: 415.76 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The grid stays open to touch because the hint asks the player to tap the skill's icon; the
 * figure beside it ignores touch. effTitle comes before the title picture and so plays behind it.
 */
export const NewSkilleSkin = {
  w: 640,
  h: 446,
  kids: [
    { is: 'image', src: 'xsyd_xjn_bg_01_png', w: 640, h: 446 },
    { is: 'group', id: 'effTitle', x: 320, y: 48 },
    { is: 'image', src: 'xsyd_xjn_title_xjn_png', cx: 0, y: 20 },
    { is: 'image', src: 'xsyd_xjn_panel_1_png', cx: 0, y: 270, w: 560, h: 110 },
    { ...value, id: 'txtNowDes', cx: 0, y: 292, w: 500, align: 'center', lineSpacing: 8, wrap: true },
    { ...onPicture, text: '点击技能图标查看演示', cx: 0, y: 394, color: COLOR.caption },
    { is: 'SkillGridBase', id: 'grid', skin: 'SkillGridSkin', cx: -110, y: 110 },
    { is: 'group', id: 'com_role', x: 420, y: 254, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * The ring's group is as large as the skin itself, so the centred words sit in the middle of the
 * ring.
 */
export const GodStatueSkin = {
  w: 128,
  h: 128,
  kids: [{ is: 'group', id: 'grpjinhua', w: 128, h: 128, kids: [...ring, { ...ringWords, text: '净化中', cx: 0, cy: 0 }] }],
} as const satisfies SkinData;

/**
 * The three characters are separate labels so that each can be moved on its own. At x 0, 24 and 48
 * with a width of 24 they span 72, and the group's offset of 29 and 51 puts them about the middle
 * of the 128 ring. grp_eff is last and has no position: its effects are drawn on top, measured
 * from the skin's corner.
 */
export const GodZhiLiaoSkin = {
  w: 640,
  h: 900,
  kids: [
    { is: 'group', id: 'comp_god', x: 320, y: 380, scale: 0.72 },
    {
      is: 'group',
      id: 'grp_zhiliao',
      cx: 0,
      y: 560,
      w: 128,
      h: 128,
      kids: [
        ...ring,
        {
          is: 'group',
          id: 'grp_txt',
          x: 29,
          y: 51,
          kids: [
            { ...letter, id: 'lbl_txt1', text: '治', x: 0 },
            { ...letter, id: 'lbl_txt2', text: '疗', x: 24 },
            { ...letter, id: 'lbl_txt3', text: '中', x: 48 },
          ],
        },
      ],
    },
    { is: 'group', id: 'grp_eff' },
  ],
} as const satisfies SkinData;

/**
 * Everything lines up on y 506 inside the group: the band 450 + 56, the strip 478 + 28, the icon
 * 444 + 62 and the centres of the characters. With the group at −130 that is 376 on the skin. The
 * characters are 70 apart but 76 wide, so their boxes overlap by 6.
 */
export const GodZhuFuSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'grp',
      left: 0,
      y: -130,
      w: 520,
      h: 600,
      through: true,
      kids: [
        { is: 'image', id: 'img_bg', src: 'xsyd_sfjn_bg_01_png', x: 0, y: 450, w: 500, h: 112 },
        { is: 'image', id: 'img_di', src: 'xsyd_sfjn_panel_01_png', left: 119, y: 478, w: 350, h: 56 },
        { is: 'image', id: 'img_icon', src: 'bingshuang_png', x: 8, y: 444, w: 124, h: 124 },
        { ...word, id: 'img_word0', x: 190 },
        { ...word, id: 'img_word1', x: 260 },
        { ...word, id: 'img_word2', x: 330 },
        { ...word, id: 'img_word3', x: 400 },
        { is: 'image', id: 'imgBuff', src: 'la_txt_labf_png', x: 160, y: 548 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The goddess text ends at 620 + 148 = 768, 12 above the well. Track and bar share one rectangle,
 * centred with 75 on either side; change both at once.
 */
export const MainGodActSkin = {
  w: 580,
  h: 920,
  kids: [
    { is: 'group', id: 'com_god', x: 290, y: 411.36, scale: 0.72 },
    ...aboutGoddess(620),
    { ...well, cx: 0, y: 780, w: 520, h: 110 },
    { ...value, id: 'lbl_barDes', cx: 0, y: 792 },
    { is: 'image', src: 'ghrw_bar_ac_png', x: 75, y: 826, w: 430, h: 24, grid: [3, 2, 25, 16] },
    { is: 'image', id: 'img_bar', src: 'ghrw_bar_z_png', x: 75, y: 826, w: 430, h: 24, grid: [5, 6, 17, 5] },
    { ...value, id: 'lbl_time', cx: 0, y: 858 },
  ],
} as const satisfies SkinData;

/** The small banner for the favour of the novice goddess. */
export const MainGodSkin = {
  w: 174,
  h: 167,
  kids: [
    { is: 'image', src: 'main_nsbg_png', w: 174, h: 167 },
    { is: 'group', id: 'grpEff', x: 87, y: 75 },
    { is: 'image', src: 'main_nsbg_01_png', cx: 0, y: 0, w: 150, h: 150 },
    { is: 'image', id: 'img_des', src: 'main_txt_01bsns_png', cx: 0, y: 104 },
    {
      is: 'group',
      id: 'grp_bar',
      cx: 0,
      y: 144,
      w: 140,
      h: 20,
      kids: [
        { is: 'image', src: 'main_nsbg_bar01_png', w: 140, h: 20 },
        { is: 'image', id: 'img_bar', src: 'main_nsbg_bar02_png', w: 140, h: 20 },
        { ...onPicture, id: 'lbl_time', text: '1/2', cx: 0, cy: 0, size: 16 },
      ],
    },
    { is: 'group', id: 'grp' },
  ],
} as const satisfies SkinData;
