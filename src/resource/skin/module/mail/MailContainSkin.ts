/*
 * Lays out the window for one mail, in two states. With gifts, the text ends at 84 + 12 + 213 =
 * 309 and the attachments follow at 330. In plain, the attachments and the claim button go, the
 * text grows to 378 and ends at 474, just above the note at 478. The note and the buttons at 502
 * don't move down, so a taller text would run into them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, well, whole } from '#skin/common/pieces';

/**
 * At x 86 and 304 the pair leaves 86 free on both sides of the 544. Alone in plain, the delete
 * button moves to 195, which is (544 - 154) / 2.
 */
const button = { is: 'ScaleButton', y: 502, w: 154, h: 60, fontSize: 24 } as const;

/** One mail. Its text is shorter if there are attachments below. */
export const MailContainSkin = {
  w: 544,
  h: 592,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: 'yj_title_yjxq_png', w: 544, h: 592 },
    {
      is: 'group',
      x: 22,
      y: 84,
      w: 500,
      kids: [
        { ...well, ...whole },
        {
          is: 'scroller',
          id: 'scroll_content',
          x: 20,
          y: 12,
          w: 460,
          h: 213,
          horizontal: 'off',
          kids: [
            {
              is: 'group',
              id: 'grp_txtContent',
              kids: [{ is: 'RichTextField', id: 'lbl_contain', w: 460, size: 20, lineSpacing: 10, color: COLOR.text, wrap: true }],
            },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'group_fuJian',
      x: 22,
      y: 330,
      w: 500,
      h: 160,
      kids: [
        { ...caption, text: '附件', x: 20, y: 4 },
        {
          is: 'scroller',
          x: 20,
          y: 38,
          w: 460,
          h: 116,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list', layout: 'row', gap: 18, rowClass: 'GridTipsItemView' }],
        },
      ],
    },
    { is: 'label', id: 'grp_noneItems', text: '此邮件没有附件', cx: 0, y: 478, size: 18, color: COLOR.quiet, visible: false },
    { ...button, id: 'btn_delMail', skin: 'Button4Skin', label: '删除', x: 86 },
    { ...button, id: 'btn_getReward', skin: 'Button3Skin', label: '领取', x: 304 },
  ],
  states: {
    gifts: {},
    plain: {
      scroll_content: { h: 378 },
      group_fuJian: { visible: false },
      grp_noneItems: { visible: true },
      btn_delMail: { x: 195 },
      btn_getReward: { visible: false },
    },
  },
} as const satisfies SkinData;
