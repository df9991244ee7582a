/*
 * Describes the popup that explains the war, its two pages, the rows of its score table, and a
 * popup for owned flags. The explanation has an empty stackView of 510 by 685, the very size of
 * both pages, and a TabBar with one segment for each of them. The table's headings and its rows
 * stand in separate skins, and the constants GUILD, OWN and WIDTH keep them in line.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

/** Explains how the war is won, and lists the sources of scores. */
export const SgzdBattleExplainSkin = {
  w: 550,
  h: 842,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zlxq_txt_zcsm_png', w: 550, h: 842 },
    { is: 'group', id: 'stackView', cx: 0, y: 80, w: 510, h: 685 },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 768, w: 314, kids: segments('战场目标', '积分获取') },
  ],
} as const satisfies SkinData;

/**
 * Gives no width, yet wrapping needs one, so each use sets w: 450. That is the plate's 482 less 16
 * on both sides.
 */
const words = { ...onPicture, size: 18, lineSpacing: 8, wrap: true } as const;

/**
 * The plates leave y 150 to 330 and 460 to 606 free, where imgBg stays uncovered.
 */
export const SgzdExplain1Skin = {
  w: 510,
  h: 685,
  kids: [
    { is: 'image', id: 'imgBg', src: 'zlxq_bg_sm_png', ...whole, touch: false },
    { ...well, x: 14, y: 20, w: 482, h: 130 },
    { ...words, id: 'txtInfo1', x: 30, y: 34, w: 450 },
    { ...well, x: 14, y: 330, w: 482, h: 130 },
    { ...words, id: 'txtInfo2', x: 30, y: 344, w: 450 },
    { ...well, x: 14, y: 606, w: 482, h: 62 },
    { ...words, id: 'txtInfo', cx: 0, y: 626, w: 450, align: 'center' },
  ],
} as const satisfies SkinData;

/** The columns of scores: where those for the guild and for the player begin, and their width. */
const [GUILD, OWN, WIDTH] = [182, 342, 160];

/**
 * Since cx counts from the page's middle, half of 510 is taken off: the guild heading gets 182 +
 * 80 - 255 = 7, the player's 342 + 80 - 255 = 167.
 */
export const SgzdExplain2Skin = {
  w: 510,
  h: 685,
  kids: [
    { ...well, ...whole },
    { is: 'image', src: 'zlxq_txt_jfhq_png', cx: 0, y: 24 },
    { is: 'image', src: 'zlxq_txt_ghjf_png', cx: GUILD + WIDTH / 2 - 255, y: 84 },
    { is: 'image', src: 'zlxq_txt_grjf_png', cx: OWN + WIDTH / 2 - 255, y: 84 },
    {
      is: 'scroller',
      x: 0,
      y: 130,
      w: 509,
      h: 442,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lst', layout: 'column', gap: 20, rowClass: 'SgzdDetailRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * A score cell without x; each use adds its column's start.
 */
const gain = { ...value, y: 2, w: WIDTH, align: 'center' } as const;

/**
 * The last column ends at 342 + 160 = 502, exactly the row's width, so wider columns need a wider
 * row.
 */
export const SgzdDetailRenderSkin = {
  w: 502,
  h: 34,
  kids: [
    { ...value, id: 'txt1', x: 20, y: 2, color: COLOR.caption },
    { ...gain, id: 'txt2', x: GUILD },
    { ...gain, id: 'txt3', x: OWN },
    { is: 'image', src: 'xsyd_xzzy_xian_png', x: 10, y: 32, w: 482, h: 2, touch: false },
  ],
} as const satisfies SkinData;

/** The flags that the player's guild owns. */
export const SgzdHoldInfoSkin = {
  w: 550,
  h: 824,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zlxq_txt_zlxq_png', w: 550, h: 830 },
    {
      is: 'scroller',
      cx: 0,
      y: 82,
      w: 509,
      h: 657,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'holdLst', layout: 'column', gap: 4, rowClass: 'SgzdFlagRender' }],
    },
    { ...value, id: 'txtNo', text: '暂未占领战旗', cx: 0, cy: -30, color: COLOR.quiet },
    {
      ...value,
      id: 'txtInfo',
      text: '每个公会最多占领（2/3）个战旗提升积分速度\n(长老及以上职位可取消战旗归属)',
      cx: 0,
      y: 746,
      w: 404,
      size: 18,
      lineSpacing: 6,
      align: 'center',
    },
  ],
} as const satisfies SkinData;
