/*
 * Lays out the comment button with its counter, the comment wall and the two rows it needs: a
 * comment, and a reply inside a comment. The wall's list area hangs from the bottom, so a greater
 * height moves its top edge up: 544 puts it at 284, just below the header, and 744 at 84, where
 * the header began. The header's anchor is its top middle, so it shrinks towards that point.
 * Comment rows have no fixed height and follow their text.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, whole } from '#skin/common/pieces';

/**
 * The counter covers a corner of the button, so its group is closed to touch and a tap there still
 * reaches the button. It ends at 36 + 48 = 84, a little outside the 80 of the skin.
 */
export const CommentBtnSkin = {
  w: 80,
  h: 82,
  kids: [
    { is: 'ScaleButton', id: 'btnComment', skin: 'Button60Skin', cx: 0, bottom: 0 },
    {
      is: 'group',
      id: 'grpCount',
      x: 36,
      y: 0,
      w: 48,
      h: 24,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'icn_ld_png', w: 48, h: 24 },
        { ...onPicture, id: 'txtCount', cx: 0, cy: 0, size: 18, bold: true, stroke: 1.5 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The pair is centred by its x values: 106 on the left, and 590 - 330 - 154 = 106 on the right.
 */
const button = { is: 'ScaleButton', y: 836, w: 154, h: 60 } as const;

/** A comment wall. The header can be folded away; then the list grows upwards. */
export const CommentarySkin = {
  w: 590,
  h: 926,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 590, h: 926 },
    {
      is: 'group',
      id: 'grpTop',
      x: 295,
      y: 84,
      w: 546,
      h: 192,
      ax: 273,
      kids: [
        { is: 'image', id: 'imgBanner', src: 'pl_banner_01_png', w: 546, h: 192 },
        {
          is: 'group',
          id: 'grpHead',
          x: 32,
          y: 24,
          kids: [
            { is: 'image', id: 'imgHead', x: 4, y: 4, w: 104, h: 104 },
            { is: 'image', src: 'pl_dk_png', grid: [24, 24, 40, 40], w: 112, h: 112 },
          ],
        },
        { ...onPicture, id: 'txtCount', x: 32, y: 148, size: 22, bold: true, color: COLOR.caption },
      ],
    },
    {
      is: 'group',
      id: 'grpContent',
      x: 22,
      bottom: 98,
      w: 546,
      h: 544,
      kids: [
        {
          is: 'scroller',
          id: 'scroller',
          ...whole,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, virtual: true, rowClass: 'CommentRender' }],
        },
        { ...value, id: 'txtNo', text: '还没有评论，快来抢沙发吧', cx: 0, cy: 0, size: 22, color: COLOR.quiet },
      ],
    },
    { ...button, id: 'btnClose', skin: 'Button4Skin', label: '关闭', x: 106 },
    { ...button, id: 'btnComment', skin: 'Button3Skin', label: '写评论', x: 330 },
  ],
} as const satisfies SkinData;

/**
 * Used by comment and reply alike, which gives both the id lbl_content. Only the width is added
 * there; the height stays open so that long text can wrap and grow.
 */
const text = { is: 'RichTextField', id: 'lbl_content', size: 20, lineSpacing: 8, color: COLOR.text } as const;
/**
 * The three actions fill the 424 of their group exactly: 108 to 224, 232 to 324 and 332 to 424,
 * with gaps of 8. A longer label needs the others moved.
 */
const action = { is: 'ScaleButton', skin: 'Button4Skin', w: 92, h: 44, fontSize: 18 } as const;

/**
 * No h is given, because text, replies and the line for more stack in a column of unknown height.
 * New parts of the body belong inside grpBody, where the column pushes the actions down; placed
 * beside it, they would be covered by longer text.
 */
export const CommentRenderSkin = {
  w: 546,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'faceView', x: 16, y: 16, w: 84, h: 84, scale: 0.85 },
    { ...caption, id: 'lblName', x: 104, y: 18, size: 22 },
    { ...value, id: 'lblTime', right: 20, y: 22, size: 18 },
    {
      is: 'group',
      id: 'grpBody',
      x: 104,
      y: 54,
      w: 424,
      layout: 'column',
      gap: 8,
      kids: [
        { ...text, w: 424 },
        { is: 'list', id: 'lstReply', x: 12, layout: 'column', gap: 6, rowClass: 'CommentPlayRender' },
        { ...value, id: 'lblMore', h: 32, size: 18, color: COLOR.highlight, valign: 'middle' },
        {
          is: 'group',
          w: 424,
          h: 44,
          kids: [
            { ...action, id: 'btnLike', skin: 'Button3Skin', x: 108, w: 116 },
            { ...action, id: 'btnReply', label: '回复', x: 232 },
            { ...action, id: 'btnReport', label: '举报', x: 332 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The reply fits the list it is shown in: 12 + 400 = 412 stays within the body width of 424.
 */
export const CommentPlayRenderSkin = { w: 400, kids: [{ ...text, x: 10, w: 390 }] } as const satisfies SkinData;
