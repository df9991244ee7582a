/*
 * Lays out the private chat page, the cells for its players and the rows for its messages.
 * Choosing a head at the top decides which conversation the lower list holds; both lists are
 * virtual, so no row should be relied on to exist while it is out of view. `grpNo1` covers exactly
 * the area of the head list and stands for the case without chats. The emoji group comes last to
 * be drawn over the messages, and it ends at 282 + 305 = 587, just above the input at 592.
 */
import type { SkinData } from '#engine';
import { nameLine, playerMarks } from '#skin/common/players/marks';
import { emojiButton } from '#skin/common/players/emojiPicker';
import { COLOR } from '#skin/common/colors';
import { value, well } from '#skin/common/pieces';

/** Private chats: a row of players at the top, and the messages with the selected one below. */
export const GoodChatSkin = {
  w: 519,
  h: 656,
  kids: [
    {
      is: 'scroller',
      x: 10,
      y: 6,
      w: 499,
      h: 130,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listHead', layout: 'row', gap: 0, rowClass: 'GoodChatHeadRender', virtual: true }],
    },
    { ...well, x: 10, y: 140, w: 499, h: 442 },
    {
      is: 'scroller',
      id: 'scroll_chat',
      x: 14,
      y: 144,
      w: 491,
      h: 434,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_chat', layout: 'column', gap: 8, padding: [8, 0, 8, 0], rowClass: 'GoodChatRender', virtual: true }],
    },
    {
      is: 'group',
      id: 'grpNo1',
      x: 10,
      y: 6,
      w: 499,
      h: 130,
      touch: false,
      kids: [{ ...value, text: '还没有私聊，去找好友说说话吧', cx: 0, cy: 0, size: 22, color: COLOR.quiet }],
    },
    { is: 'input', id: 'input_chat', prompt: '说点什么吧', maxChars: 80, x: 10, y: 592, w: 322, h: 52 },
    { is: 'ScaleButton', id: 'btn_emoji', skin: emojiButton, x: 340, y: 594, w: 48, h: 48 },
    { is: 'ScaleButton', id: 'btnSend', skin: 'Button3Skin', label: '发送', x: 396, y: 591, w: 114, h: 54 },
    { is: 'group', id: 'group_emoji', x: 5, y: 282, w: 509, h: 305, through: true },
  ],
} as const satisfies SkinData;

/**
 * `grid` lets one picture stretch to frames of different sizes without distorting its border.
 */
const selectedFrame = { is: 'image', src: 'sz_kuang_zz_png', grid: [30, 30, 30, 30], touch: false } as const;

/**
 * Has two selection frames: one around the whole 127 by 130 cell and a 64 by 64 one behind the
 * face that starts hidden. Touch is off for the face and its children, so a tap on it goes to the
 * cell. Three cells take 381 of the 499 in the scroller and a fourth is cut by 9.
 */
export const GoodChatHeadRenderSkin = {
  w: 127,
  h: 130,
  kids: [
    { ...selectedFrame, id: 'img_select', x: 0, y: 0, w: 127, h: 130 },
    { ...selectedFrame, id: 'img_select2', cx: 0, y: 20, w: 64, h: 64, visible: false },
    { is: 'DressfaceView', id: 'boxFace', cx: 0, y: 14, w: 84, h: 84, scale: 0.9, touch: false, touchKids: false },
    { ...value, id: 'lblName', cx: 0, y: 98 },
    { is: 'image', id: 'imgIcon', src: 'gz_icon_ql_png', x: 84, y: 10, w: 30, h: 30 },
  ],
} as const satisfies SkinData;

/** A private message. The row's class places the parts: the player's own messages are on the right. */
export const GoodChatRenderSkin = {
  w: 491,
  h: 91,
  kids: [
    {
      is: 'group',
      id: 'group_l',
      w: 491,
      kids: [
        { is: 'group', id: 'group_role', left: 15, y: 0, w: 76, h: 76, kids: [{ is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8 }] },
        { ...nameLine, id: 'group_name', left: 105, y: 0, kids: [{ is: 'label', id: 'lbl_name', size: 22, color: 0xffd266 }, ...playerMarks] },
        {
          is: 'group',
          id: 'group_msg',
          left: 97,
          y: 24,
          w: 399,
          kids: [
            { is: 'image', id: 'img_bg', src: 'sz_ltkuang_3004_png', x: 0, y: 0, w: 418, h: 93, grid: [47, 35, 1, 5] },
            { is: 'RichTextField', id: 'lbl_content', w: 344, size: 20, lineSpacing: 8, color: COLOR.text },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
