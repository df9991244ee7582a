/*
 * Describes the display over the island's battle scene and the result shown after it. The battle
 * display is a set of separate groups pinned to the screen's edges, so that each can be shown,
 * hidden or filled by its id while the field between them stays free. The result pairs each list
 * of rewards with a text for the case that there are none.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton, option, optionsDrawer, ownDamageText } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * For the small texts on the battle display. touch is set after the spread, so it holds whatever
 * onPicture brings.
 */
const small = { ...onPicture, size: 18, touch: false } as const;

/**
 * bossGrp starts hidden, and its hurtGroup from y 256 crosses the radar, which spans 132 to 330,
 * so the two are not made to be visible together. imgMap and grpMarks have the same box, which
 * lets a position on the map be used unchanged for a mark; resize them as a pair. The radar and
 * the NPC group turn off touches for their kids. hurtGroup has a minimum height of 40 instead of a
 * fixed one, so its well can grow with the list while lblNoHurt still has room when it is empty.
 */
export const PetislandFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'bossGrp',
      w: 640,
      through: true,
      visible: false,
      kids: [
        { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 },
        ...ownDamageText(228),
        { ...fieldButton('btnHurt', 'sjboss_btn_shph_png', '伤害排行'), x: 494, y: 136 },
        { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
        {
          is: 'group',
          id: 'hurtGroup',
          x: 6,
          y: 256,
          w: 208,
          minH: 40,
          touch: false,
          touchKids: false,
          kids: [
            { ...well, ...whole },
            { is: 'list', id: 'hurtList', rowClass: 'PetislandHurtRender', layout: 'column', gap: 5, padding: 10 },
            { ...small, id: 'lblNoHurt', text: '还没有人造成伤害', cx: 0, y: 11 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'radarGrp',
      x: 8,
      y: 132,
      w: 229,
      h: 198,
      touchKids: false,
      kids: [
        { ...well, ...whole, touch: true },
        { is: 'image', id: 'imgMap', x: 4, y: 4, w: 221, h: 190, alpha: 0.75 },
        { is: 'group', id: 'grpMarks', x: 4, y: 4, w: 221, h: 190 },
      ],
    },
    {
      is: 'group',
      x: 8,
      y: 394,
      w: 229,
      h: 92,
      through: true,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'txtRemainTime', x: 10, y: 10 },
        { ...small, id: 'txtCf', x: 10, y: 37 },
        { ...small, id: 'txtTili', x: 10, y: 64 },
        { is: 'group', id: 'linkBuy', right: 0, y: 24, w: 76, h: 44, kids: [{ ...small, text: '购买', underline: true, color: COLOR.good, cx: 0, cy: 0 }] },
      ],
    },
    {
      is: 'group',
      id: 'grpNpc',
      x: 8,
      y: 494,
      w: 180,
      h: 68,
      touchKids: false,
      kids: [
        { ...well, ...whole, touch: true },
        { is: 'image', id: 'imgHead', x: 6, y: 4, w: 60, h: 60 },
        { ...small, id: 'txtNpcName', x: 72, y: 12, color: COLOR.highlight },
        { ...small, id: 'txtNpcTime', x: 72, y: 38, color: COLOR.time },
      ],
    },
    { is: 'DieInfoContent', id: 'dieContent', x: 240, y: 278 },
    { is: 'SceneTargetsListView', id: 'userList', right: 2, top: 230, bottom: 346 },
    { ...optionsDrawer([option('hideFamily', '屏蔽公会'), option('autoCounterattack', '自动反击')], 280), right: 18, bottom: 290 },
    { is: 'ExitCountdownView', id: 'exitGrp', cx: 0, bottom: 360 },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/**
 * Starts at x 150, the same as the texts that replace an empty list.
 */
const gains = { is: 'list', x: 150, layout: 'row', gap: 20, rowClass: 'GridTipsItemView' } as const;
/**
 * Both reward blocks are built alike, 140 apart: the wells start at 108 and 248, the lists 10
 * below that and the texts 56 below. A list and its text share the space, so lblCall belongs with
 * an empty lstCallRwd and lblKill with an empty lstKillRwd. Both texts are filled in from the
 * start, so the one that does not apply has to be hidden.
 */
export const WinPetislandSkin = {
  w: 560,
  h: 384,
  kids: [
    { ...caption, text: '我的排名：', x: 50, y: 6 },
    { ...value, id: 'lblRank', x: 150, y: 6 },
    { ...caption, text: '我的伤害：', x: 290, y: 6 },
    { ...value, id: 'lblHurt', x: 390, y: 6 },
    { is: 'DressfaceView', id: 'headCall', x: 46, y: 38, scale: 0.6, touch: false, touchKids: false },
    { ...value, id: 'lbl_callName', x: 150, y: 60 },
    { ...well, x: 20, y: 108, w: 520, h: 132 },
    { ...caption, text: '召唤奖励', x: 40, y: 164 },
    { ...gains, id: 'lstCallRwd', y: 118 },
    { ...value, id: 'lblCall', text: '只有召唤者可以获得', color: COLOR.quiet, x: 150, y: 164 },
    { ...well, x: 20, y: 248, w: 520, h: 132 },
    { ...caption, text: '击杀奖励', x: 40, y: 304 },
    { ...gains, id: 'lstKillRwd', y: 258 },
    { ...value, id: 'lblKill', text: '没有造成伤害，或体力不足', color: COLOR.quiet, x: 150, y: 304 },
  ],
} as const satisfies SkinData;
