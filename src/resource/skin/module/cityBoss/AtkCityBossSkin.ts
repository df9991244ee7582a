/*
 * Lays out the window with the day's bosses: a large figure on top, its kill rewards in the
 * middle, and at the bottom a progress bar with five thresholds over five boss views. The two
 * small builders place threshold and boss by the same index, so number n stands above boss n.
 * Spreads come first in an entry and the position after them, because a later key replaces an
 * earlier one. The ids are the handles for the code that fills the window.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Shared by both rows so that they stay aligned. At index 2 the threshold box starts at 20 + 240 =
 * 260 and is 120 wide, so its middle is 320; a boss view starts at 240 and, at the 160 width of
 * AtkCityBossItemSkin, has its middle at 320 too.
 */
const STEP = 120;

/** The number of world bosses that bring a boss, above the bar. */
const need = <const Box extends string, const Text extends string>(box: Box, text: Text, at: number) =>
  ({ is: 'group', id: box, x: 20 + at * STEP, y: 40, w: 120, h: 22, kids: [{ ...onPicture, id: text, cx: 0, size: 16 }] }) as const;
/**
 * Neighbouring views overlap by 40, as they are 160 wide but stand 120 apart. The fifth one ends
 * at 480 + 160 = 640, exactly the width of the group, so a sixth would not fit.
 */
const boss = <const Id extends string>(id: Id, at: number) => ({ is: 'AtkCityBossItemView', id, x: at * STEP, y: 90 }) as const;

/** The bosses that attack the city today, and what brings them. */
export const AtkCityBossSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'gwgc_bg_jpg', ...whole, touch: false },
    { is: 'image', src: 'sjboss_panel_bsmc_png', cx: 0, y: 146 },
    { ...onPicture, id: 'lblName', cx: 0, y: 156, size: 24, bold: true, color: COLOR.caption },
    { is: 'RewardFigure', id: 'bossGrp', cx: 0, top: 200, bottom: 560, w: 420 },
    { ...fieldButton('btnRecord', 'gwgc_btn_dljl_png', '掉落记录'), right: 16, y: 150 },
    { ...fieldButton('btnInfo', 'sjboss_btn_jlyl_png', '奖励'), right: 16, y: 244 },
    { ...onPicture, id: 'lblTipsTm', cx: 0, bottom: 520 },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 140,
      bottom: 364,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '击杀奖励', cx: 0, y: 8 },
        { is: 'list', id: 'lstRwd', cx: 0, y: 38, layout: 'row', gap: 20, scale: 0.9, rowClass: 'GridTipsItemView' },
      ],
    },
    {
      is: 'group',
      x: 0,
      w: 640,
      h: 240,
      bottom: 112,
      kids: [
        { ...rowGround, left: 6, right: 6 },
        { ...value, id: 'lblLeft', x: 24, y: 12, size: 18 },
        { ...value, id: 'lblKill', right: 24, y: 12, size: 18 },
        { is: 'image', src: 'sjboss_bar_xt01_png', x: 40, y: 66, w: 560, h: 18 },
        { is: 'image', id: 'img_bar', src: 'sjboss_bar_xt02_png', x: 43, y: 69, w: 554, h: 12 },
        need('boxValue0', 'lblNeed0', 0),
        need('boxValue1', 'lblNeed1', 1),
        need('boxValue2', 'lblNeed2', 2),
        need('boxValue3', 'lblNeed3', 3),
        need('boxValue4', 'lblNeed4', 4),
        boss('bossView0', 0),
        boss('bossView1', 1),
        boss('bossView2', 2),
        boss('bossView3', 3),
        boss('bossView4', 4),
      ],
    },
    {
      is: 'group',
      id: 'boxTips',
      x: 12,
      w: 616,
      h: 76,
      bottom: 24,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblTips', x: 20, w: 430, cy: 0, lineSpacing: 6, wrap: true },
        { is: 'ScaleButton', id: 'btnLink', skin: 'Button3Skin', label: '前往', right: 12, cy: 0, w: 140, h: 56 },
      ],
    },
  ],
} as const satisfies SkinData;
