/*
 * Lays out the popups for the voyage log, the rankings of guilds and players, and the points of
 * the guild's own members, together with the rows of their lists. Small constants and one function
 * hold what several popups share, and each use spreads them and then adds or replaces keys. The
 * log has one list under its two tabs, while the rankings have two groups, `boxGuild` and
 * `boxPersonal`, on the same rectangle, so just one of them may be visible at a time. The lists
 * name their row classes as strings, which the compiler does not tie to the row skins here.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { cellText, column } from './parts.ts';

/**
 * Builds the pair of tabs used by the log and by the rankings. Both get the id `tabBtn` and the y
 * of 78, so a change here moves the tabs in both popups, whose content begins at y 140.
 */
const tabs = (first: string, second: string) => ({ is: 'TabBar', id: 'tabBtn', cx: 0, y: 78, kids: segments(first, second) }) as const;
/**
 * Base of the scrollers that move up and down. The reward strips inside the ranking rows are
 * written out apart from it, because they turn off the vertical direction instead.
 */
const scroller = { is: 'scroller', horizontal: 'off' } as const;

/**
 * Both tabs share `lstLog`, so changing the tab means giving the list other data. `lblEmpty` is
 * centred over the list area and has to be hidden once there are entries.
 */
export const TreasureBayLogSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'cbw_title_sczb_png', ...whole },
    tabs('公会记录', '个人记录'),
    { ...scroller, x: 23, y: 140, w: 503, h: 500, kids: [{ is: 'list', id: 'lstLog', layout: 'column', gap: 2, rowClass: 'TreaSureLogRender' }] },
    { ...value, id: 'lblEmpty', text: '暂无记录', color: COLOR.quiet, cx: 0, cy: 40 },
  ],
} as const satisfies SkinData;

/**
 * There is a `minH` and no fixed height, because `lblDesc` wraps at 388 and may need several
 * lines. The dividing line is tied to `bottom: 0`, so it stays at the lower edge when the row
 * grows.
 */
export const TreaSureLogRenderSkin = {
  w: 503,
  minH: 46,
  kids: [
    { ...caption, id: 'lblTm', size: 18, x: 10, y: 12 },
    { is: 'RichTextField', id: 'lblDesc', size: 18, x: 106, y: 12, w: 388, wrap: true, lineSpacing: 5 },
    { is: 'rect', x: 8, bottom: 0, w: 487, h: 1, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;

/**
 * Base of the reward strips. Each use writes its own `scale` and `gap` after the spread, and the
 * strip of the first place also replaces the id by `lstFirst`, which keeps it apart from the
 * `lstRwd` inside the rows.
 */
const rewards = { is: 'list', id: 'lstRwd', layout: 'row', rowClass: 'GridTipsItemView', row: 'GridItemSkin', scale: 0.8 } as const;

/** The rankings of guilds and players, with what each place gives. */
export const TreasureBayRankSkin = {
  w: 550,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '藏宝湾排行', ...whole },
    tabs('公会排行', '个人排行'),
    {
      is: 'group',
      id: 'boxGuild',
      x: 23,
      y: 140,
      w: 504,
      h: 620,
      kids: [{ ...scroller, ...whole, kids: [{ is: 'list', id: 'lstGuild', layout: 'column', gap: 6, rowClass: 'TreasureIntegralRender', virtual: true }] }],
    },
    {
      is: 'group',
      id: 'boxPersonal',
      x: 23,
      y: 140,
      w: 504,
      h: 620,
      kids: [
        { is: 'image', src: 'cbw_bg_first_png', w: 504, h: 176 },
        { is: 'DressfaceView', id: 'faceFirst', x: 26, y: 34 },
        { is: 'image', src: 'jw_icn_mc1_png', x: 4, y: 4, w: 52, h: 56 },
        { ...caption, id: 'lblFirst', size: 24, bold: true, x: 150, y: 16, w: 340, multiline: false },
        { ...value, id: 'lblFirstGuild', size: 18, x: 150, y: 50 },
        { is: 'RichTextField', id: 'lblFirstPoint', size: 18, x: 150, y: 76 },
        { ...rewards, id: 'lstFirst', x: 150, y: 102, gap: 12, scale: 0.68 },
        {
          ...scroller,
          left: 0,
          right: 0,
          top: 184,
          bottom: 0,
          kids: [{ is: 'list', id: 'lstPersonal', layout: 'column', gap: 6, rowClass: 'TreasurePersonalRender', virtual: true }],
        },
      ],
    },
    { ...caption, text: '每日零点通过邮件发放奖励', size: 18, x: 40, bottom: 48 },
    { is: 'ScaleButton', id: 'btnMembers', skin: 'Button4Skin', label: '本公会成员', fontSize: 20, right: 30, bottom: 30, w: 154, h: 54 },
  ],
} as const satisfies SkinData;

/**
 * Texts take x 88 to 282 and the rewards 286 to 498, so a long server name wraps within its 194
 * and does not run under the rewards. The strip scrolls sideways only, which keeps it from
 * competing with the vertical scroller around the rows.
 */
export const TreasureIntegralRenderSkin = {
  w: 504,
  h: 103,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'rankView', x: 12, cy: 0 },
    { ...caption, id: 'lblServer', size: 18, x: 88, y: 14, w: 194, lineSpacing: 2 },
    { is: 'RichTextField', id: 'lblIntegral', size: 18, x: 88, y: 70 },
    {
      is: 'scroller',
      x: 286,
      y: 8,
      w: 212,
      h: 90,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ ...rewards, gap: 8, padding: [4, 4, 0, 2], scale: 0.72 }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * The row starts out as a place nobody holds: `faceView` is hidden and the `boxEmpty` picture
 * stands in its area. Code that fills the row has to switch both, and switch them back if the row
 * is used again for an empty place. It is 10 higher than a guild row, as a caption at y 6 stands
 * above the rewards, which begin at y 26.
 */
export const TreasurePersonalRenderSkin = {
  w: 504,
  h: 113,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'faceView', x: 10, y: 24, scale: 0.76, visible: false },
    { is: 'image', id: 'boxEmpty', src: 'phb_txt_xwyd02_png', x: 8, cy: 0, w: 84, h: 28 },
    { ...caption, id: 'lblRank', size: 18, x: 100, y: 8 },
    { ...value, id: 'lblName', x: 164, y: 7, w: 116, multiline: false },
    { ...value, id: 'lblServer', size: 16, x: 100, y: 36, w: 184, lineSpacing: 2 },
    { is: 'RichTextField', id: 'lblIntegral', size: 16, x: 100, y: 84 },
    { ...caption, text: '排名奖励', size: 16, x: 290, y: 6 },
    {
      is: 'scroller',
      x: 286,
      y: 26,
      w: 212,
      h: 84,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ ...rewards, gap: 8, padding: [0, 4, 0, 2], scale: 0.74 }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * Pairs of x and width that fill the row exactly: 90 + 180 = 270, 270 + 130 = 400, 400 + 104 =
 * 504. A wider column must take its space from another one.
 */
const columns = { rank: [0, 90], name: [90, 180], power: [270, 130], point: [400, 104] } as const;
/**
 * Sets the titles inside the strip drawn from y 82 to 122.
 */
const head = { ...caption, y: 92 } as const;

/** The members of the player's guild by their points. */
export const TreasureGuildListSkin = {
  w: 550,
  h: 670,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'cbw_title_ghcyph_png', ...whole },
    { ...well, x: 22, y: 82, w: 506, h: 40 },
    {
      is: 'group',
      x: 23,
      touch: false,
      kids: [
        { ...head, text: '名次', ...column(...columns.rank) },
        { ...head, text: '名称', ...column(...columns.name) },
        { ...head, text: '战力', ...column(...columns.power) },
        { ...head, text: '积分', ...column(...columns.point) },
      ],
    },
    {
      ...scroller,
      x: 23,
      y: 128,
      w: 504,
      h: 450,
      kids: [{ is: 'list', id: 'lstPlayer', layout: 'column', gap: 4, rowClass: 'TreasureGuildRender', virtual: true }],
    },
    { ...value, id: 'lblEmpty', text: '暂无排行', color: COLOR.quiet, cx: 0, cy: 0 },
    { is: 'image', src: 'cbw_txt_wdjf_png', x: 50, bottom: 44 },
    { ...value, id: 'lblMyValue', size: 22, x: 164, bottom: 46 },
    { is: 'image', src: 'cbw_txt_wdpm_png', x: 310, bottom: 44 },
    { ...value, id: 'lblMyRank', size: 22, x: 424, bottom: 46 },
  ],
} as const satisfies SkinData;

/**
 * Three cells follow `columns`, but `rankItem` has its own x of 24 within the first 90. Changing
 * `columns.rank` therefore moves just the title, and the badge must be moved by hand.
 */
export const TreasureGuildRenderSkin = {
  w: 504,
  h: 43,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole },
    { is: 'RankItemView', id: 'rankItem', x: 24, cy: 0, scale: 0.7 },
    { ...cellText(...columns.name), id: 'lblName' },
    { ...cellText(...columns.power), id: 'lblCombat' },
    { ...cellText(...columns.point), id: 'lblIntegral' },
  ],
} as const satisfies SkinData;
