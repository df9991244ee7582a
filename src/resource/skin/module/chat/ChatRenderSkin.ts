/*
 * Holds two forms of chat row in one layout: `group_l` with a face, a name line and a message
 * bubble, and `group_x` with a plain strip for notices. Both start at the same place and neither
 * is hidden here, so the row's class has to show one and hide the other. The row has no height of
 * its own because messages differ in length.
 */
import type { SkinData } from '#engine';
import { playerMarks } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';

/**
 * Base for the text of both forms. It is spread first, so the notice can replace size 20 with 18.
 * It sets no width, so neither text has a wrapping limit in this layout.
 */
const text = { is: 'RichTextField', size: 20, lineSpacing: 6 } as const;

/** A chat message. The row's class places the parts: the player's own messages are on the right. */
export const ChatRenderSkin = {
  w: 592,
  kids: [
    {
      is: 'group',
      id: 'group_l',
      w: 592,
      kids: [
        { is: 'group', id: 'group_role', left: 15, y: 0, w: 76, h: 76, kids: [{ is: 'DressfaceView', id: 'faceView', cx: 0, cy: 0, scale: 0.8 }] },
        {
          is: 'group',
          id: 'group_name',
          left: 105,
          y: 2,
          h: 24,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            {
              is: 'group',
              id: 'grpFam',
              w: 62,
              h: 24,
              kids: [
                { is: 'image', id: 'imgFamBg', src: 'gh_bq_01_png', w: 62, h: 24 },
                { is: 'label', id: 'lblFamOrder', cx: 0, cy: 0, size: 14, color: COLOR.white, visible: false },
              ],
            },
            { is: 'label', id: 'lbl_name', size: 18, color: COLOR.caption },
            ...playerMarks,
            { is: 'BlueInfoItemView', id: 'blueitem' },
          ],
        },
        {
          is: 'group',
          id: 'group_msg',
          left: 97,
          y: 24,
          kids: [
            { is: 'image', id: 'img_bg', src: 'lt_bg_kuang_0_png', x: 0, y: 0 },
            { ...text, id: 'lbl_content', color: COLOR.text },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'group_x',
      w: 592,
      kids: [
        { is: 'image', id: 'img_sys_bg', src: '3ji_bg_9g_01_png', x: 66, y: 0, grid: [26, 20, 52, 45] },
        { is: 'image', id: 'imgbg', src: 'lt_xt_png', x: 12, y: 7, w: 46, h: 24 },
        { ...text, id: 'lbl_msg', x: 74, y: 8, size: 18, color: COLOR.text },
      ],
    },
  ],
} as const satisfies SkinData;
