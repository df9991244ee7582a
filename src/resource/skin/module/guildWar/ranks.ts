/*
 * Describes the ranking popup, its guild and player pages, the rows of both, and the result shown
 * after the war. The popup holds an empty stackView and a TabBar with a segment for each page;
 * page builds both pages from one layout. Headings and rows take their places from the same column
 * widths, which add up to 46 + 230 + 128 + 100 = 504, the width of the heading band, the scroller
 * and the row. Change one width and another has to make up for it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

/** The war's rankings of guilds and of players. */
export const SgzdScoreRankSkin = {
  w: 540,
  h: 650,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 540, h: 658 },
    { is: 'group', id: 'stackView', x: 15, y: 80, w: 510, h: 496 },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 580, w: 314, kids: segments('公会排行', '个人排行') },
  ],
} as const satisfies SkinData;

/** Widths of the columns: place, guild, name, score. */
const [PLACE, GUILD, NAME, SCORE] = [46, 230, 128, 100];
/**
 * A table cell without place or width, which each use takes from the column constants. With
 * multiline: false a long name can't break into a second line and spill out of the 43 high row.
 */
const column = { ...value, cy: 0, align: 'center', multiline: false } as const;
/**
 * Centred like column, so that a heading stands over the middle of its cells.
 */
const head = { ...caption, cy: 0, align: 'center' } as const;

/**
 * The const type parameters carry the ids and the row class into the result as literal types,
 * which a plain string parameter would lose. nameHead and scoreHead are mere words to show, so
 * string is enough. Whatever comes in more is added to the heading band after the four fixed
 * headings, and its x counts from that band.
 */
const page = <
  const List extends string,
  const Head extends string,
  const Row extends 'SgzdRankFamilyRender' | 'SgzdRankPersonRender',
  const More extends readonly object[],
>(
  list: List,
  guildHead: Head,
  nameHead: string,
  scoreHead: string,
  rowClass: Row,
  ...more: More
) =>
  ({
    w: 512,
    h: 494,
    kids: [
      { ...well, ...whole },
      { is: 'image', src: 'bb_bg_rl01_png', x: 4, y: 4, w: 504, h: 36, touch: false },
      {
        is: 'group',
        cx: 0,
        y: 8,
        h: 28,
        layout: 'row',
        valign: 'middle',
        kids: [
          { ...caption, text: '神域占领公会：' },
          { ...value, id: 'txt_sggh', color: COLOR.highlight },
        ],
      },
      {
        is: 'group',
        x: 4,
        y: 42,
        w: 504,
        h: 38,
        touch: false,
        touchKids: false,
        kids: [
          { is: 'image', src: 'ph_bg_bt_jpg', ...whole },
          { ...head, text: '排名', x: 0, w: PLACE },
          { ...head, id: guildHead, text: '公会', x: PLACE, w: GUILD },
          { ...head, text: nameHead, x: PLACE + GUILD, w: NAME },
          { ...head, text: scoreHead, x: PLACE + GUILD + NAME, w: SCORE },
          ...more,
        ],
      },
      { is: 'scroller', x: 4, y: 84, w: 504, h: 405, horizontal: 'off', kids: [{ is: 'list', id: list, layout: 'column', gap: 2, virtual: true, rowClass }] },
      { ...value, id: 'txtEmpty', text: '暂无排行', color: COLOR.quiet, size: 22, cx: 0, cy: 30 },
    ],
  }) as const;

/**
 * Adds a fifth heading at 46 + 40 = 86, 60 wide, inside the guild column that runs from 46 to 276.
 * The row has no cell of its own for it.
 */
export const SgzdScoreRank_FamilySkin = page('list_ghph', 'lbl_fami', '会长', '神域积分', 'SgzdRankFamilyRender', {
  ...head,
  id: 'lbl_qu',
  text: '区服',
  x: PLACE + 40,
  w: 60,
}) satisfies SkinData;
/**
 * Passes nothing for more, so the band keeps its four headings.
 */
export const SgzdScoreRank_PersonSkin = page('list_grph', 'lbl_fa', '玩家', '积分', 'SgzdRankPersonRender') satisfies SkinData;

/**
 * rendBg comes first to lie below the rest, and imgRankIndex before txtIndex, whose dark outline
 * keeps the number readable on the picture.
 */
const row = {
  w: 504,
  h: 43,
  kids: [
    { is: 'image', id: 'rendBg', src: 'ph_pm_04_jpg', ...whole },
    { is: 'image', id: 'imgRankIndex', src: 'jw_icn_png', x: 0, cy: 0, w: 45, h: 40 },
    { ...column, id: 'txtIndex', x: 2, w: 40, stroke: 2, strokeColor: COLOR.ink },
    { ...column, id: 'lbl_family', x: PLACE, w: GUILD },
    { ...column, id: 'lbl_name', x: PLACE + GUILD, w: NAME },
    { ...column, id: 'lbl_score', x: PLACE + GUILD + NAME, w: SCORE },
  ],
} as const satisfies SkinData;
/**
 * Both names hold the same object, so a change to row shows in both rankings.
 */
export const SgzdRankFamilyRenderSkin = row;
/**
 * The name is the rowClass of the player page with Skin added, as for the guild row above.
 */
export const SgzdRankPersonRenderSkin = row;

/** The war's result, with the new owner of the domain. */
export const SgzdResultSkin = {
  w: 580,
  h: 688,
  kids: [
    { is: 'image', src: 'sgzdjg_bg_01_png', w: 580, h: 688, touch: false },
    { ...onPicture, text: '神域归属', cx: 0, y: 342, size: 26, color: COLOR.caption },
    { ...onPicture, id: 'txtFamilyName', cx: 0, y: 388, w: 320, align: 'center', size: 46, bold: true, color: COLOR.highlight, multiline: false },
    { ...onPicture, text: '相关奖励已发送邮箱公会仓库', cx: 0, y: 470 },
    {
      is: 'group',
      id: 'btnRank',
      cx: 0,
      y: 506,
      w: 140,
      h: 36,
      kids: [{ ...onPicture, text: '查看排行', cx: 0, cy: 0, size: 18, underline: true, color: COLOR.good }],
    },
    { is: 'ScaleButton', id: 'btnQuiit', skin: 'Button71Skin', icon: 'sgzdjg_tttle_qr_png', cx: 0, y: 560, w: 240, h: 88 },
  ],
} as const satisfies SkinData;
