/*
 * Describes, as plain data, the notice that sends a player to a war and the view from which he
 * enters it. Kids are drawn in their order, so a plate such as well stands before the texts that
 * lie on it. Images with an id but no src, such as imgInfo and img_title, have no picture until
 * one is set. In the main view grpBz shows an owner while grpNo says that there is none; neither
 * starts hidden, so code that shows one has to hide the other. With as const the ids stay literal
 * types, and satisfies still checks the shape.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, well, whole } from '#skin/common/pieces';

/** The notice that a war has begun. */
export const SgzdEnterSkin = {
  w: 640,
  h: 573,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sgzd_bg_db01_png' },
    { is: 'image', src: 'sgzd_bg_ns_png', x: -34, y: -40, w: 330, h: 600, touch: false },
    { is: 'group', x: 302, y: 74, w: 294, h: 55, kids: [{ is: 'image', id: 'imgTitle', src: 'yhzc_txt_kfsyzd_png', cx: 0, bottom: 0 }] },
    { is: 'group', x: 299, y: 138, w: 301, h: 42, kids: [{ is: 'image', id: 'imgInfo', cx: 0, cy: 0 }] },
    { ...well, x: 294, y: 204, w: 312, h: 214 },
    {
      is: 'scroller',
      x: 306,
      y: 216,
      w: 288,
      h: 190,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'lblMsg', w: 260, size: 20, lineSpacing: 12, color: COLOR.text }] }],
    },
    { is: 'ScaleButton', id: 'btnEnter', skin: 'Button3Skin', label: '立即前往', fontSize: 24, x: 373, y: 440, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button94Skin', right: 20, y: 20 },
  ],
} as const satisfies SkinData;

/**
 * Shared by btnLastWs and btnRwd, which add their own id and y. The right-hand column runs in
 * steps of 100: y 146, 246 and then 346 for btnWship. That last button is a ScaleButton and
 * repeats right: 20 by hand, so a new margin has to be set there as well, or the column loses its
 * common edge.
 */
const link = { is: 'BtnGetWayRender', right: 20 } as const;

/** The domain's owner and his rewards, and the button that enters the war. */
export const SgzdMainSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'sgzd_bg_zy_jpg', ...whole, touch: false },
    {
      is: 'group',
      id: 'grpBz',
      x: 0,
      w: 640,
      top: 134,
      bottom: 380,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'RewardFigure', id: 'roleGroup', x: 130, w: 380, top: 96, bottom: 66 },
        { is: 'image', id: 'img_title', cx: 0, y: 30 },
        {
          is: 'group',
          cx: 0,
          bottom: 0,
          w: 380,
          h: 70,
          kids: [
            { ...well, ...whole },
            { ...caption, id: 'txtFaminm', cx: 0, y: 10, size: 24, bold: true },
            { ...onPicture, id: 'txtPlaynm', cx: 0, y: 42 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpNo',
      cx: 0,
      w: 380,
      h: 90,
      bottom: 460,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '神域尚无归属', cx: 0, y: 18, size: 24, bold: true },
        { ...onPicture, text: '赢得公会战，统治神域', cx: 0, y: 52 },
      ],
    },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 140 },
    { is: 'CommentBtnView', id: 'btnComment', x: 16, y: 226 },
    { ...link, id: 'btnLastWs', y: 146 },
    { ...link, id: 'btnRwd', y: 246 },
    { is: 'ScaleButton', id: 'btnWship', skin: 'Button19Skin', label: '膜拜', right: 20, y: 346, visible: false },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 334,
      bottom: 30,
      kids: [
        rowGround,
        { is: 'PropTitleView', title: '占领奖励', w: 616, y: 14 },
        { ...well, x: 14, y: 48, w: 588, h: 138 },
        { is: 'list', id: 'list', cx: 0, y: 60, layout: 'row', gap: 24, rowClass: 'GridTipsItemView' },
        {
          is: 'group',
          cx: 0,
          y: 200,
          h: 30,
          layout: 'row',
          valign: 'middle',
          gap: 6,
          kids: [
            { ...caption, text: '开启时间：' },
            { ...caption, id: 'txtOpen', color: COLOR.time },
          ],
        },
        { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '前往挑战', cx: 0, y: 250, w: 159, h: 59 },
      ],
    },
  ],
} as const satisfies SkinData;
