/*
 * Lays out the team dungeon page, the pages leading to the boss across servers, and the panels
 * that show how a fight ended. Small helpers build the repeated parts: `cells` for reward rows,
 * `heading` for title pictures, `rewards` and `side` for whole groups. Results often place rewards
 * and a `txtUnpaid` text in the same area, and neither starts hidden, so code has to decide which
 * one is seen. Order in `kids` is also drawing order, which matters most for the effect layers of
 * `KstzResultSkin`.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { playEntry } from '#skin/common/frame/playEntry';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { fieldButton } from '#skin/common/battle/displays';

/**
 * The scale applies to the whole list, so the gap of 12 is seen as 9.6. Spread it first and
 * override after it, as `rwdTeamList` does with its own gap and scale; an `id` and a position have
 * to be added each time.
 */
const cells = { is: 'list', layout: 'row', gap: 12, scale: 0.8, rowClass: 'GridTipsItemView' } as const;

/** The team dungeon among the trials. */
export const TeamFbSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'zdfb_bg_jpg', ...whole, touch: false },
    { ...well, x: 12, y: 138, w: 616, h: 92 },
    { ...onPicture, id: 'txtBest', x: 34, y: 154, size: 22, color: COLOR.caption },
    { ...onPicture, id: 'txtLeft', x: 34, y: 190, size: 18 },
    { ...fieldButton('btnRank', 'sjboss_btn_shph_png', '排行'), x: 456, y: 144 },
    { ...fieldButton('btnWen', 'kfboss_btn_wen_png', '规则'), x: 540, y: 144 },
    {
      is: 'scroller',
      x: 12,
      w: 616,
      top: 240,
      bottom: 122,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstLayer', layout: 'column', gap: 8, rowClass: 'TeamLayerRender', virtual: true }],
    },
    { is: 'ScaleButton', id: 'btnTeam', skin: 'Button1Skin', label: '组队挑战', cx: 0, bottom: 40, w: 200, h: 64 },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller that holds it, 616. The scroller is 738 high (1100 - 240 - 122) and a
 * row with its gap takes 112, so about six and a half layers are in view. `imgDone` is not hidden
 * here, so code must set its visibility for cleared and uncleared layers alike.
 */
export const TeamLayerRenderSkin = {
  w: 616,
  h: 104,
  kids: [
    rowGround,
    { ...caption, id: 'txtLayer', x: 24, cy: 0, size: 24 },
    { is: 'image', id: 'imgBoss', src: 'yzsl_icn_sxjl_png', x: 112, cy: 0 },
    { ...cells, id: 'rewardList', x: 200, y: 8 },
    { is: 'image', id: 'imgDone', src: 'zd_icn_ytg_png', right: 20, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The whole layout comes from `playEntry`; this line just picks the pictures, so a change of
 * position there reaches the other pages built with it.
 */
export const KFTeamLimitEnterSkin = playEntry('kfzd_bg_db_png', 'kfzd_txt_kfzd_png', 'kfzd_txt_xstz_png');

/**
 * Two of these fill the page width: 12 + 304 = 316, a gap of 8, then 324 + 304 = 628, which leaves
 * 12 at the right. The top edge is 276 above the bottom, so `txtLeft` at 286 clears it by 10; a
 * taller box would run into that text. The `const` type parameter keeps the exact `id` in the
 * type, where a plain `string` would lose it.
 */
const rewards = <const Id extends string>(id: Id, title: string, x: number) =>
  ({
    is: 'group',
    x,
    bottom: 136,
    w: 304,
    h: 140,
    kids: [
      { ...well, ...whole },
      { ...caption, text: title, cx: 0, y: 10 },
      { ...cells, id, cx: 0, y: 42 },
    ],
  }) as const;

/** The grades of the boss across servers. */
export const KFTeamGradeSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'kfzd_bg_jpg', ...whole, touch: false },
    {
      is: 'scroller',
      x: 12,
      y: 140,
      w: 616,
      h: 104,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstGrade', layout: 'row', gap: 10, rowClass: 'KTTeamGradeRender' }],
    },
    { ...well, cx: 0, y: 256, w: 340, h: 94 },
    { ...onPicture, id: 'txtGrade', cx: 0, y: 270, size: 30, bold: true, color: COLOR.caption },
    { ...onPicture, id: 'txtPower', cx: 0, y: 316 },
    { is: 'RewardFigure', id: 'figure', cx: 0, top: 330, bottom: 300, w: 420 },
    { ...onPicture, id: 'txtLeft', cx: 0, bottom: 286, size: 18 },
    rewards('lstReward', '挑战奖励', 12),
    rewards('lstKillReward', '击杀奖励', 324),
    { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), right: 20, y: 270 },
    { ...fieldButton('btnWen', 'kfboss_btn_wen_png', '规则'), right: 20, y: 360 },
    { is: 'ScaleButton', id: 'btnTeam', skin: 'Button3Skin', label: '组建队伍', cx: 0, bottom: 60, w: 200, h: 64 },
  ],
} as const satisfies SkinData;

// ---- results ----

const heading = (src: string) => ({ is: 'image', src, cx: 0 }) as const;

/**
 * The floor number stands between two fixed pictures, at -70 between -130 and -20, so it does not
 * push them apart when it gets longer. `rwdTeamList` and `txtUnpaid` start at the same x and
 * overlap in height, so they are alternatives. The MVP picture follows the head so that it covers
 * its upper left corner.
 */
export const WinTeamSkin = {
  w: 560,
  h: 196,
  kids: [
    { is: 'image', src: 'js_txt_di_png', cx: -130, y: 0 },
    { is: 'bitmapLabel', id: 'lbl_Tport', font: 'combat_fnt', letterSpacing: -8, cx: -70, y: -4 },
    { is: 'image', src: 'zd_txt_ceng_png', cx: -20, y: 0 },
    { is: 'label', id: 'lbl_Tprofit', x: 310, y: 10, size: 20, color: COLOR.text, stroke: 1.2 },
    {
      is: 'group',
      id: 'grp_Mvp',
      cx: -175,
      y: 48,
      w: 230,
      h: 140,
      kids: [
        { is: 'DressfaceView', id: 'myTeamHead', cx: 0, y: 14, w: 84, h: 84 },
        { is: 'image', src: 'zd_icn_mvp_png', cx: -52, y: 0, w: 64, h: 34 },
        { is: 'label', id: 'lbl_TeamName', cx: 0, y: 108, size: 20, stroke: 1.2 },
      ],
    },
    { ...cells, id: 'rwdTeamList', x: 240, y: 66, gap: 4, scale: 0.75 },
    { ...value, id: 'txtUnpaid', x: 240, y: 100 },
  ],
} as const satisfies SkinData;

/**
 * `grpRewards` gathers both headings and both lists, so code can hide them in one step and leave
 * `txtUnpaid` alone in the middle. The top heading lies outside the group and stays in either
 * case. The two blocks have the same shape, with the list 36 below its heading and the second
 * block 150 lower.
 */
export const WinKFTeamSkin = {
  w: 560,
  h: 350,
  kids: [
    { ...heading('sb_txt_hdjl_png'), y: 0 },
    {
      is: 'group',
      id: 'grpRewards',
      ...whole,
      kids: [
        { ...heading('kfzd_txt_tzjl_png'), y: 50 },
        { ...cells, id: 'list_kfTeamReward', cx: 0, y: 86 },
        { ...heading('kfzd_txt_jsjl_png'), y: 200 },
        { ...cells, id: 'list_kfTeamKillReward', cx: 0, y: 236 },
      ],
    },
    { ...value, id: 'txtUnpaid', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/** The rewards of a lost fight against the boss across servers. They replace those of `FailSameSkin`. */
export const FailKFTeamSkin = {
  w: 572,
  h: 860,
  through: true,
  kids: [
    { is: 'image', src: 'jhcg_icn_hw_png', cx: -110, y: 238 },
    { ...heading('sb_txt_hdjl_png'), y: 234 },
    { is: 'image', src: 'jhcg_icn_hw_png', cx: 110, y: 238, scaleX: -1 },
    { ...heading('kfzd_txt_tzjl_png'), cx: -186, y: 304 },
    { ...cells, id: 'list_kfTeamReward', x: 172, y: 276 },
    { ...value, id: 'txtUnpaid', x: 172, y: 309, size: 18 },
    { ...heading('kfzd_txt_jsjl_png'), cx: -186, y: 374 },
    { ...value, text: '尚未击败BOSS, 无法获得击杀奖励', x: 172, y: 379, size: 18, color: COLOR.bad },
  ],
} as const satisfies SkinData;

/**
 * The name goes into each `id`, so 'Left' gives `grpLeft`, `imgHeadLeft`, `lblNameLeft`,
 * `lblPowLeft` and `hpBarLeft`. Two sides of 220 at x 0 and 280 fill the 500 of `grpPK` and leave
 * 60 in the middle for the picture between them.
 */
const side = <const S extends 'Left' | 'Right'>(name: S, x: number) =>
  ({
    is: 'group',
    id: `grp${name}`,
    x,
    y: 0,
    w: 220,
    h: 190,
    kids: [
      { is: 'image', id: `imgHead${name}`, src: 'head_1_png', cx: 0, y: 0, w: 90, h: 90 },
      { ...value, id: `lblName${name}`, cx: 0, y: 98 },
      { ...value, id: `lblPow${name}`, cx: 0, y: 126, color: COLOR.highlight },
      { is: 'ProgBar', id: `hpBar${name}`, skin: 'PlayerHpBarSkin', cx: 0, y: 158 },
    ],
  }) as const;
/**
 * Empty layers for effects, placed by their order among the kids: A lies behind the two sides, B
 * over them but behind the results, C and D over the results. Touch must stay off, since D covers
 * y 620 to 920 and the two buttons start at 886 (320 + 566); otherwise it could take their taps. C
 * likewise lies over the reward scroller, which starts at 436.
 */
const effects = { is: 'group', w: 606, h: 300, touch: false, touchKids: false } as const;

/** A quick fight: the two sides, then what it has given. */
export const KstzResultSkin = {
  w: 606,
  h: 1023,
  kids: [
    { ...effects, id: 'grpEffA', y: 60 },
    {
      is: 'group',
      id: 'grpPK',
      x: 53,
      y: 100,
      w: 500,
      h: 190,
      kids: [side('Left', 0), { is: 'image', src: 'zd_icn_js_png', cx: 0, cy: 0 }, side('Right', 280)],
    },
    { ...effects, id: 'grpEffB', y: 300 },
    {
      is: 'group',
      id: 'grpResult',
      y: 320,
      w: 606,
      h: 640,
      kids: [
        { ...well, x: 23, y: 0, w: 560, h: 540 },
        {
          is: 'group',
          id: 'grpLv',
          cx: 0,
          y: 24,
          h: 30,
          layout: 'row',
          gap: 16,
          valign: 'middle',
          kids: [
            { ...value, id: 'lblLastLvl', text: '1级' },
            { is: 'image', id: 'imgUp', src: 'js_icn_jt_png', w: 24, h: 26 },
            { ...value, id: 'lblCurLvl', text: '2级', color: COLOR.good },
          ],
        },
        { is: 'group', id: 'grpExp', cx: 0, y: 70, w: 400, h: 20, kids: [{ is: 'ProgBar', id: 'barExp', skin: 'ProgressBar1Skin', w: 400 }] },
        {
          is: 'scroller',
          id: 'scroller',
          cx: 0,
          y: 116,
          w: 500,
          h: 400,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: [20, 12], rowClass: 'GridTipsItemView' }],
        },
        { is: 'ScaleButton', id: 'btnQX', skin: 'Button2Skin', label: '取消', cx: -110, y: 566, w: 160, h: 60 },
        { is: 'ScaleButton', id: 'btnKS', skin: 'Button1Skin', label: '快速挑战', cx: 110, y: 566, w: 160, h: 60 },
      ],
    },
    { ...effects, id: 'grpEffC', y: 420 },
    { ...effects, id: 'grpEffD', y: 620 },
  ],
} as const satisfies SkinData;
