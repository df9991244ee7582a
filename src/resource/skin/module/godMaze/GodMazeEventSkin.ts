/*
 * Lays out the windows that a place in the maze can open: healing, revival, invitations, a
 * merchant and a choice of talents. The first ones are ordinary popups, while the later screens
 * share one pattern of a heading, three cards and a button row, built by helpers from the parts
 * module. Those screens pass the name of a row class to threeCards(), and the matching card skin
 * sets how one offer looks. Several skins hold parts for more than one state, and code chooses
 * what is visible.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, whole } from '#skin/common/pieces';
import { cardGround, choice, heading, threeCards } from './parts.ts';

// ---- healing and revival ----

const message = { ...value, x: 25, w: 430, align: 'center', wrap: true, multiline: true } as const;

/**
 * Both messages wrap within 430, which leaves margins of 25 and 26 in the width of 481. The second
 * starts at y 214, so the first has 122 for its lines, and its wide line spacing of 16 uses that
 * up quickly.
 */
export const GodMazeSpringWaterSkin = {
  w: 481,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '生命之泉', w: 481, h: 354 },
    { ...message, id: 'LblMsg', y: 92, lineSpacing: 16 },
    { ...message, id: 'LblMsg0', y: 214 },
    { is: 'ScaleButton', id: 'btnCancel', skin: 'Button4Skin', label: '放弃', x: 62, y: 266, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '选择', x: 266, y: 266, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Starts in its empty state: 'boxEmpty' is visible, while the cost and the revive button are
 * hidden. Code has to turn all three round once there is a goddess to revive. Three columns need 3
 * * 88 + 2 * 35 + 2 * 70 = 474, which fits the scroller's 480.
 */
export const GodMazeReviveSkin = {
  w: 550,
  h: 763,
  kids: [
    { is: 'PopupBackPlaneView', title: '复活女神', w: 550, h: 763 },
    { ...caption, id: 'lblCount', cx: 0, y: 84 },
    {
      is: 'scroller',
      cx: 0,
      y: 114,
      w: 480,
      h: 495,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstGod', layout: 'tile', columns: 3, gap: [35, 23], padding: [8, 70, 8, 70], rowClass: 'GodMazeOutRender' }],
    },
    { is: 'CostItemView', id: 'costItem', x: 110, y: 622, visible: false },
    { is: 'ScaleButton', id: 'btnRevive', skin: 'Button3Skin', label: '复活', x: 300, y: 662, w: 154, h: 60, visible: false },
    {
      is: 'group',
      id: 'boxEmpty',
      cx: 0,
      y: 270,
      w: 300,
      h: 200,
      kids: [
        { is: 'image', src: 'ns_bg_ns_png', cx: 0, y: 0, w: 120, h: 140 },
        { ...value, text: '没有可复活的女神', size: 22, color: COLOR.quiet, cx: 0, y: 156 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- invitations ----

const guest = { is: 'GodMazeNewGetGodRender', y: 124, w: 166, h: 308 } as const;

/**
 * The three guests are fixed views and not a list, so code fills 'god0' to 'god2' one by one. They
 * start 170 apart at a width of 166, which leaves gaps of 4 and a margin of 22 on both sides.
 */
export const GodMazeNewGetGodSkin = {
  w: 550,
  h: 542,
  kids: [
    { is: 'PopupBackPlaneView', title: '邀请女神', w: 550, h: 542 },
    { ...caption, text: '邀请女神，协助你完成迷宫探索', cx: 0, y: 88 },
    { ...guest, id: 'god0', x: 22 },
    { ...guest, id: 'god1', x: 192 },
    { ...guest, id: 'god2', x: 362 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button1Skin', label: '确定', cx: 0, y: 450, w: 160, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * 'boxAvatar' has no size. It marks a point at half the width (83 of 166), and whatever is added
 * to it is placed from there at a scale of 0.68. It ignores touch, so a figure that reaches over
 * the info button doesn't block it.
 */
export const GodMazeNewGetGodRenderSkin = {
  w: 166,
  h: 308,
  kids: [
    { is: 'image', src: 'nsmg_panel_yq_png', w: 166, h: 308 },
    { is: 'group', id: 'boxAvatar', x: 83, y: 222, scale: 0.68, touch: false, touchKids: false },
    { is: 'image', id: 'imgType', x: 8, y: 10, scale: 0.45 },
    { is: 'image', id: 'imgInfo', src: 'gh_ghhd_btn_bz_png', x: 124, y: 8, w: 34, h: 35 },
    { is: 'image', id: 'imgName', cx: 0, y: 236, scale: 0.7, touch: false },
    { ...onPicture, id: 'lblValue', size: 18, cx: 0, y: 276 },
  ],
} as const satisfies SkinData;

/**
 * threeCards() returns a single kid, while choice() returns several and must be spread. The last
 * argument of choice() is its y: 620 here, below the hint at 576, against 590 in the shop, which
 * has no hint. The confirming button has the id 'btnBuy', although its label offers a selection.
 */
export const GodMazeGetGodSkin = {
  w: 640,
  h: 700,
  kids: [
    heading('nsmg_title_yqns_png'),
    threeCards('GodMazeGetGodRender'),
    { ...onPicture, text: '选择女神加入队伍，可以和已拥有女神一样进行出战战斗', cx: 0, y: 576 },
    ...choice('btnBuy', '选择', 620),
  ],
} as const satisfies SkinData;

/**
 * 'boxGod' is drawn at full size and scaled as one: 222 * 0.6 is about 133, so from x 52 it ends
 * near 185 and stands in the middle of the 237 wide card. Two skills below it take 79 + 25 + 79 =
 * 183.
 */
export const GodMazeGetGodRenderSkin = {
  w: 237,
  h: 470,
  kids: [
    ...cardGround,
    { ...onPicture, id: 'lblName', size: 24, x: 4, y: 66, w: 230, align: 'center' },
    {
      is: 'group',
      id: 'boxGod',
      x: 52,
      y: 110,
      scale: 0.6,
      kids: [
        { is: 'image', src: 'color_5_png', w: 222, h: 222 },
        { is: 'image', id: 'imgGod', x: 11, y: 11, w: 200, h: 200 },
      ],
    },
    { is: 'textLink', id: 'lblInfo', text: '查看详情', size: 20, color: 0x43a4f6, underline: true, cx: 0, y: 264 },
    { is: 'list', id: 'lstSkill', cx: 0, y: 320, layout: 'row', gap: 25, rowClass: 'GodMazeGodSkillRender' },
  ],
} as const satisfies SkinData;

/**
 * The frame 'imgBg' follows the icon so that its border covers the icon's edge. The level badge
 * comes after both and starts hidden, so a skill without a level needs no extra step.
 */
export const GodMazeGodSkillRenderSkin = {
  w: 79,
  h: 94,
  kids: [
    { is: 'image', id: 'imgIcon', x: 8, y: 4, w: 62, h: 62 },
    { is: 'image', id: 'imgBg', src: 'nv_jnicon_jnbk_png', x: 3, y: 0, w: 72, h: 72 },
    { ...onPicture, id: 'lblName', size: 16, cx: 0, y: 74 },
    {
      is: 'group',
      id: 'boxSkill',
      x: 24,
      y: 48,
      visible: false,
      kids: [
        { is: 'image', id: 'img_lvlTip', src: 'icn_djk_sld_png', grid: [31, 6, 11, 7], w: 50, h: 22 },
        { ...onPicture, id: 'lbl_lvl', size: 16, x: 0, y: 2, w: 50, align: 'center' },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- merchants and chests ----

export const GodMazeBuyShopSkin = {
  w: 640,
  h: 660,
  kids: [heading('nsmg_title_lxsr_png'), threeCards('GodMazeBuyShopRender'), ...choice('btnBuy', '购买', 590)],
} as const satisfies SkinData;

/**
 * 'boxZK' holds the whole discount ribbon, so one switch hides the picture, the number and the '折'
 * together. The inner group carries the rotation, which keeps the three aligned with each other.
 * 'fntZK' starts empty and 'lblTips' starts hidden, so both wait for code. Icon and price stand in
 * a centred row, so the pair stays in the middle whatever the length of the price.
 */
export const GodMazeBuyShopRenderSkin = {
  w: 237,
  h: 470,
  kids: [
    ...cardGround,
    {
      is: 'group',
      id: 'boxZK',
      x: 160,
      y: 8,
      w: 70,
      h: 64,
      kids: [
        {
          is: 'group',
          y: 42,
          rotation: -40,
          kids: [
            { is: 'image', src: 'sd_bg_zk01_png', w: 64, h: 28 },
            { is: 'bitmapLabel', id: 'fntZK', font: 'mrlb_numb_fnt', text: '', x: 11, y: 2, scale: 0.65 },
            { ...onPicture, text: '折', size: 18, x: 32, y: 4 },
          ],
        },
      ],
    },
    { is: 'GridTipsItemView', id: 'itemView', x: 80, y: 130, scale: 0.8 },
    { ...onPicture, id: 'lblName', size: 24, x: 4, y: 240, w: 230, align: 'center' },
    { ...value, id: 'lblTips', text: '所有女神生效，可升级', size: 16, cx: 0, y: 280, visible: false },
    { ...caption, text: '购买消耗', cx: 0, y: 340 },
    {
      is: 'group',
      cx: 0,
      y: 374,
      h: 32,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgIcon', w: 30, h: 30 },
        { ...value, id: 'lblCost', size: 22, align: 'center' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The heading gets an id by spreading its result, so code can reach the title picture here. The
 * other card screens use heading() as it comes.
 */
export const GodMazeTalentSkin = {
  w: 640,
  h: 700,
  kids: [
    { ...heading('nsmg_title_xztf_png'), id: 'imgTitle' },
    threeCards('GodMazeTalentRender'),
    { ...onPicture, text: '点击天赋卡进行选择，只可以选择1个哦', cx: 0, y: 576 },
    ...choice('btnSure', '选择', 620),
  ],
} as const satisfies SkinData;

/**
 * 'boxSkill', 'boxArm' and 'itemView' are three ways to picture a talent at the same place. The
 * first two share the centre (118, 142): 68 + 100 / 2 and 58 + 120 / 2 both give 118. None starts
 * hidden, so code has to leave just the fitting one visible. The description wraps at 194 and has
 * no height limit, so a long text grows downwards from y 268.
 */
export const GodMazeTalentRenderSkin = {
  w: 237,
  h: 470,
  kids: [
    ...cardGround,
    {
      is: 'group',
      id: 'boxSkill',
      x: 68,
      y: 92,
      w: 100,
      h: 100,
      kids: [
        { is: 'image', src: 'nv_jnicon_jnbk_png', ...whole },
        { is: 'image', id: 'imgIcon', x: 8, y: 8, w: 84, h: 84 },
        { is: 'image', id: 'imgChip', x: 68, y: 66, w: 32, h: 32 },
      ],
    },
    { is: 'group', id: 'boxArm', x: 58, y: 82, w: 120, h: 120, kids: [{ is: 'image', id: 'imgArm', ...whole }] },
    { is: 'GridItemView', id: 'itemView', x: 74, y: 98 },
    { ...onPicture, id: 'lblName', size: 24, cx: 0, y: 222 },
    { ...value, id: 'lblDesc', x: 22, y: 268, w: 194, lineSpacing: 8, wrap: true, multiline: true },
  ],
} as const satisfies SkinData;
