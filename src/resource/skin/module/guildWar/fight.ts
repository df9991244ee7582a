/*
 * Lays out what lies over the battlefield during the war: remaining time and score, small map,
 * best guilds, progress, score box, buffs, messages and the views for a dead player. Positions
 * within a group count from that group, so moving a group takes its contents along. The groups
 * bossBar, tipFirstGrp, msgGrp and openGrp start hidden and wait for code to show them. The
 * constants at the top hold shared text and icon styles; later keys win, so a use can replace a
 * size or place after the spread. The button's own skin, explain, has empty states and so looks
 * the same in all three.
 */
import type { SkinData } from '#engine';
import { displaySize, option, optionsDrawer } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';

/**
 * With touch: false these texts take no touches themselves, so they can lie over the field or on a
 * touchable group without getting in the way.
 */
const small = { ...onPicture, size: 18, touch: false } as const;
/**
 * Replaces the size 18 of small by 16 and sets the left margin of the information plate. The
 * spread comes first, since in the other order 18 would win. btnHoldNum in turn replaces x by 80
 * to stand behind the link in btnHold.
 */
const line = { ...small, size: 16, x: 8 } as const;
/**
 * Built on onPicture and not on small, so it doesn't take over the touch: false found there. The
 * id sits on the group around the text, whose area, such as 120 by 34 for btnRule, is larger than
 * the words and easier to hit.
 */
const link = { ...onPicture, size: 16, underline: true, color: COLOR.good } as const;
/**
 * Needs both keys: cx places the label in the middle of its parent, while align centres the lines
 * within the label.
 */
const centre = { cx: 0, align: 'center' } as const;
/**
 * Both skill icons share the scale and bottom: 366. The first keeps x: 8 and the second replaces
 * it by 84, so they stand side by side below the two buff grids at bottom: 470.
 */
const skill = { is: 'SkillGridRender', x: 8, scale: 0.7 } as const;

/** The button of the battle's explanation has its own face. */
const explain = {
  kids: [
    { is: 'image', src: 'zlxq_icn_zcsm_png', pw: 100, ph: 100 },
    { ...small, id: 'labelDisplay', size: 16, cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The group maps reaches from y 130 to 546 and is drawn after the information plate at y 346 to
 * 466, so its empty middle lies over btnHold and btnRule. Its through flag matters there: a group
 * that caught touches in its empty part would block both links. On the right, ranks ends at 130 +
 * 132 = 262 and grpProgress begins at 266, so a taller ranking has to push the progress down.
 */
export const SgzdFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      x: 6,
      y: 346,
      w: 178,
      h: 120,
      through: true,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'txtRemainTime', y: 8 },
        { ...line, id: 'txtMyFamilyScore', y: 33 },
        { is: 'group', id: 'btnHold', x: 0, y: 52, w: 120, h: 32, kids: [{ ...link, text: '占领战旗', x: 8, cy: 0 }] },
        { ...line, id: 'btnHoldNum', x: 80, y: 58 },
        { is: 'group', id: 'btnRule', x: 0, y: 84, w: 120, h: 34, kids: [{ ...link, text: '规则说明', x: 8, cy: 0 }] },
      ],
    },
    {
      is: 'group',
      id: 'ranks',
      x: 302,
      y: 130,
      w: 200,
      h: 132,
      through: true,
      kids: [
        { ...well, id: 'mapBg', ...whole },
        { is: 'list', id: 'topThreeLst', x: 8, y: 6, layout: 'column', rowClass: 'SgzdTopThreeRender', touch: false },
        { is: 'group', id: 'btnRank', cx: 0, y: 98, w: 120, h: 34, kids: [{ ...link, text: '查看排行', cx: 0, cy: 0 }] },
      ],
    },
    {
      is: 'group',
      id: 'maps',
      x: 6,
      y: 130,
      w: 290,
      h: 416,
      through: true,
      kids: [
        { ...well, w: 290, h: 210 },
        { is: 'image', id: 'imgMap', x: 4, y: 4, w: 282, h: 202, alpha: 0.85, touch: false },
        { is: 'group', id: 'mapGrp', x: 4, y: 4, w: 282, h: 202 },
        { is: 'group', id: 'mapEff', x: 4, y: 4, w: 282, h: 202, touch: false, touchKids: false },
        { is: 'ScaleButton', id: 'btnExplain', skin: explain, label: '战场说明', x: 0, y: 346, w: 104, h: 44 },
        { is: 'ScaleButton', id: 'btnCap', skin: 'Button64Skin', icon: 'zlxq_icn_zhms_1_png', x: 110, y: 342, w: 72, h: 72 },
      ],
    },
    { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124, visible: false },
    {
      is: 'group',
      id: 'grpProgress',
      x: 302,
      y: 266,
      w: 200,
      h: 42,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'zlxq_bar_di_png', cx: 0, y: 28, w: 134, h: 7 },
        { is: 'image', id: 'imgProgress', src: 'zlxq_bar_jd_png', cx: 0, y: 28, w: 134, h: 7 },
        { ...small, id: 'txtVecProgress', size: 15, ...centre, y: 7 },
        {
          is: 'group',
          id: 'tipFirstGrp',
          x: -80,
          y: 48,
          w: 300,
          h: 84,
          visible: false,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
            { ...small, id: 'txtFirstName', x: 14, y: 14 },
            { ...small, id: 'txtFirstValue', x: 14, y: 46, size: 16 },
          ],
        },
      ],
    },
    { is: 'DieInfoContent', id: 'dieContent', cx: 0, y: 446 },
    { is: 'SceneTargetsListView', id: 'userList', right: 2, top: 240, bottom: 346 },
    {
      is: 'group',
      id: 'boxGrp',
      right: 14,
      y: 130,
      w: 116,
      h: 108,
      touchKids: false,
      kids: [
        { is: 'image', src: 'yzbx_icn_bx_png', cx: 0, y: -4, w: 52, h: 48 },
        { is: 'image', id: 'boxRedImg', src: 'icn_yd_png', x: 84, y: 0, w: 20, h: 20 },
        { ...small, id: 'txt_name', text: '积分宝箱', size: 16, ...centre, y: 44, color: COLOR.caption },
        { ...small, id: 'txt_score', size: 16, ...centre, y: 64 },
        { ...small, id: 'txtMyScore', size: 14, ...centre, y: 86 },
      ],
    },
    {
      is: 'group',
      id: 'msgGrp',
      cx: 0,
      y: 640,
      w: 380,
      h: 48,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'txt_msg', size: 22, bold: true, stroke: 3, strokeColor: 0xd12c00, ...centre, cy: 0 },
      ],
    },
    { ...optionsDrawer([option('autoCounterattack', '自动反击'), option('hideOthers', '屏蔽他人'), option('hideFamily', '屏蔽公会')]), right: 18, bottom: 290 },
    {
      is: 'group',
      id: 'openGrp',
      cx: 0,
      cy: -10,
      w: 400,
      h: 190,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgOpen', cx: 0, y: 0 },
        { is: 'label', id: 'txtTimeCount', ...centre, y: 76, size: 64, bold: true, color: COLOR.highlight, stroke: 4, strokeColor: COLOR.ink },
      ],
    },
    { is: 'CrossSgzdBuffGridView', id: 'buffGrid1', x: 8, bottom: 470 },
    { is: 'CrossSgzdBuffGridView', id: 'buffGrid2', x: 88, bottom: 470 },
    { ...skill, id: 'buffFamily1', bottom: 366 },
    { ...skill, id: 'buffFamily2', x: 84, bottom: 366 },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;
