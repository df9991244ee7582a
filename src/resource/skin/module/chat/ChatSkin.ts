/*
 * Lays out the chat window, its tabs and the row for ready-made phrases. The content is an 800
 * high group held to the bottom of a 1062 high layout, which leaves 262 free above it. Several
 * parts share a place and must be switched by state: `group_send` and `group_notice` fill the same
 * bar, while `txtEmpty` and `btn_joinFamily` both lie over the message list. The phrase list and
 * the emoji group both rise from 110 above the bottom, which is y 690, just clear of the bar at
 * 696.
 */
import type { SkinData } from '#engine';
import { emojiButton } from '#skin/common/players/emojiPicker';
import { COLOR } from '#skin/common/colors';

/**
 * The `down` state changes kids by their ids, so `bg` and `labelDisplay` must keep the same names
 * in both places. It swaps the picture and makes the label bold, outlined and lighter; `up` is
 * empty because the kids already describe that look. The picture is sized in percent and so
 * follows the tab's size.
 */
const channelTab = {
  w: 98,
  h: 44,
  kids: [
    { is: 'image', id: 'bg', src: 'lt_s1_png', pw: 100, ph: 100, grid: [34, 12, 32, 20] },
    { is: 'image', id: 'iconDisplay', visible: false },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0, size: 20, color: 0x9a96b0 },
  ],
  states: { up: {}, down: { bg: { src: 'lt_s2_png' }, labelDisplay: { color: 0xfce4ba, bold: true, stroke: 1.6 } } },
} as const satisfies SkinData;
/**
 * Each tab sets its own x in steps of 98, the tab width, so the six touch without a gap and end at
 * 588. A change of width here needs new x values in the bar. The tags run from 0 to 5 in the same
 * order as the tabs.
 */
const tab = { is: 'TabBtn', skin: channelTab, w: 98, h: 44, y: 0 } as const;

/** A button with a small picture and a label. */
const named = {
  kids: [
    { is: 'image', id: 'iconDisplay', x: 0, cy: 0, w: 34, h: 34 },
    { is: 'label', id: 'labelDisplay', x: 40, cy: 0, size: 18, color: COLOR.caption },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * Skin for the chat input. The prompt has the same insets as the typed text, so it stands exactly
 * where the typing will appear: in the 390 wide field both get 366. The prompt is drawn on top but
 * has touch off, so that a tap is not caught by it. The typed text has no color here; the input
 * supplies its own.
 */
const typedText = {
  kids: [
    { is: 'label', id: 'textDisplay', left: 12, right: 12, top: 0, bottom: 0, size: 20, valign: 'middle' },
    { is: 'label', id: 'promptDisplay', left: 12, right: 12, top: 0, bottom: 0, size: 20, color: COLOR.quiet, valign: 'middle', touch: false },
  ],
} as const satisfies SkinData;

/** The chat window. It covers the lower part of the screen and leaves the scene visible above. */
export const ChatSkin = {
  w: 640,
  h: 1062,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'group_content',
      w: 640,
      h: 800,
      bottom: 0,
      kids: [
        { is: 'PopupBackPlaneView', id: 'bgView', title: '聊  天', w: 640, h: 800 },
        { is: 'group', id: 'stackView', visible: false },
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 26,
          y: 80,
          h: 44,
          kids: [
            { ...tab, label: '世界', tag: 0, x: 0 },
            { ...tab, label: '公会', tag: 1, x: 98 },
            { ...tab, label: '跨服', tag: 2, x: 196 },
            { ...tab, label: '系统', tag: 3, x: 294 },
            { ...tab, label: '伴侣', tag: 4, x: 392 },
            { ...tab, label: '队伍', tag: 5, x: 490 },
          ],
        },
        { is: 'image', src: '3ji_bg_9g_02_png', x: 22, y: 124, w: 596, h: 520, grid: [24, 7, 26, 46] },
        {
          is: 'scroller',
          id: 'scroll_chat',
          x: 24,
          y: 130,
          w: 592,
          h: 508,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list_chat', layout: 'column', gap: 10, padding: [8, 0, 12, 0], rowClass: 'ChatRender', virtual: true }],
        },
        { is: 'label', id: 'txtEmpty', text: '还没有人说话', cx: 0, y: 368, size: 22, color: COLOR.quiet, visible: false },
        { is: 'ScaleButton', id: 'btn_joinFamily', skin: 'Button3Skin', label: '加入公会', cx: 0, y: 350, w: 180, h: 60 },
        { is: 'checkBox', id: 'btnlock', skin: 'CheckBox1Skin', label: '锁定屏幕', x: 32, y: 652 },
        { is: 'label', id: 'lbl_tipmsg', text: '点头像可查看勇者', x: 186, y: 660, size: 16, color: COLOR.quiet },
        { is: 'ScaleButton', id: 'btn_pingBi', skin: named, icon: 'lt_icn_pb_png', label: '屏蔽名单', x: 340, y: 650, w: 120, h: 36 },
        { is: 'ScaleButton', id: 'btn_DressUp', skin: named, icon: 'lt_ixn_gxh_png', label: '个性化', x: 500, y: 650, w: 110, h: 36 },
        {
          is: 'group',
          id: 'group_send',
          x: 26,
          y: 696,
          w: 588,
          h: 60,
          kids: [
            { is: 'image', src: '3ji_bg_9g_01_png', x: 0, y: 4, w: 390, h: 52, grid: [26, 20, 52, 45] },
            { is: 'input', id: 'input_chat', skin: typedText, prompt: '说点什么吧', maxChars: 80, x: 0, y: 4, w: 390, h: 52, size: 20, color: COLOR.text },
            {
              is: 'label',
              id: 'lbl_notChat',
              text: '点击选择快捷语言',
              x: 0,
              y: 4,
              w: 390,
              h: 30,
              size: 20,
              color: COLOR.highlight,
              align: 'center',
              valign: 'middle',
            },
            { is: 'label', id: 'txtLimitDes', x: 0, y: 32, w: 390, size: 16, color: COLOR.quiet, align: 'center', touch: false },
            { is: 'ScaleButton', id: 'btn_emoji', skin: emojiButton, x: 402, y: 6, w: 48, h: 48 },
            { is: 'ScaleButton', id: 'btn_send', skin: 'Button3Skin', label: '发送', x: 462, y: 2, w: 126, h: 56 },
          ],
        },
        {
          is: 'group',
          id: 'group_notice',
          x: 26,
          y: 696,
          w: 588,
          h: 60,
          kids: [{ is: 'label', id: 'txt_notice', w: 588, cy: 0, size: 20, color: COLOR.caption, align: 'center', wrap: true }],
        },
        {
          is: 'group',
          id: 'group_chatTemp',
          x: 26,
          bottom: 110,
          w: 425,
          visible: false,
          kids: [
            { is: 'rect', color: 0x1d163c, left: 6, right: 6, top: 6, bottom: 6 },
            { is: 'image', src: '3ji_bg_9g_01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [26, 20, 52, 45] },
            { is: 'list', id: 'list_chatTemp', layout: 'column', gap: 6, padding: [12, 10, 12, 10], rowClass: 'ChatSendTempRender' },
          ],
        },
        { is: 'group', id: 'group_emoji', x: 0, bottom: 110, w: 640, h: 305, through: true },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * One phrase in `list_chatTemp`. The width comes from its group: 425 less a padding of 10 on each
 * side leaves 405, so all three values belong together. The background is sized in percent and
 * follows the row if its size changes.
 */
export const ChatSendTempRenderSkin = {
  w: 405,
  h: 32,
  kids: [
    { is: 'image', id: 'img_bg', src: 'lt_panel_kj1_png', pw: 100, ph: 100 },
    { is: 'label', id: 'lbMsg', text: '内容', cx: 0, cy: 0, size: 18, color: COLOR.text },
  ],
} as const satisfies SkinData;
