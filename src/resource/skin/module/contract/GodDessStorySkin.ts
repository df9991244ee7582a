/*
 * Lays out a profile page with a scrolling list of stories, and the row for one story. The profile
 * shows pictures, three facts and a spoken line; each row shows a title with either its text or a
 * strip to unlock it. In that strip the reward is built from separate pieces, and the closing
 * bracket belongs to lbl_rewardNum, so code that sets the number must add it again, as in 50).
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';

/**
 * Gives a caption and its value on one line, to be spread into the parent's kids. The id is
 * generic so that its literal type survives; the text needs no such care. Calls step y by 34: 86,
 * 120, 154.
 */
const fact = <const I extends string>(text: string, id: I, y: number) =>
  [
    { ...caption, text, x: 28, y },
    { ...value, id, x: 92, y },
  ] as const;

/**
 * The facts and the sound button count their places from group_profile, so they move with it. The
 * profile ends at 140 + 300 = 440, and the list starts 10 below that and stretches to the foot.
 * lbl_none sits in the middle of the whole page, which falls inside the list's area.
 */
export const GodDessStorySkin = {
  w: 640,
  h: 947,
  kids: [
    {
      is: 'group',
      id: 'group_profile',
      x: 12,
      y: 140,
      w: 616,
      h: 300,
      kids: [
        { is: 'image', id: 'img_god', w: 616, h: 300 },
        { is: 'image', id: 'img_half', x: 290, y: 12, w: 324, h: 288 },
        { ...well, x: 12, y: 12, w: 270, h: 184 },
        { is: 'image', id: 'img_bigType', x: 24, y: 22, w: 48, h: 48 },
        { is: 'image', id: 'img_name', x: 80, y: 28 },
        ...fact('姓名：', 'lbl_godName', 86),
        ...fact('种族：', 'lbl_zu', 120),
        ...fact('生日：', 'lbl_birthday', 154),
        { ...well, x: 12, y: 236, w: 592, h: 54 },
        { is: 'image', id: 'img_playSound', src: 'ns_gs_btn_yy_png', x: 16, y: 237, w: 52, h: 52 },
        { ...onPicture, id: 'lbl_say', x: 80, y: 253 },
      ],
    },
    { is: 'scroller', x: 12, w: 616, top: 450, bottom: 8, kids: [{ is: 'list', id: 'list_story', layout: 'column', gap: 8, rowClass: 'GodDessStoryRender' }] },
    { ...value, id: 'lbl_none', text: '她的故事还没有被记录', color: COLOR.quiet, cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/** The row is as high as its text. */
export const GodDessStoryRenderSkin = {
  w: 616,
  minH: 136,
  kids: [
    rowGround,
    { is: 'image', id: 'img_title', x: 20, y: 12 },
    { is: 'group', x: 24, layout: 'column', padding: [58, 0, 20, 0], kids: [{ ...value, id: 'lbl_des', w: 568, lineSpacing: 8, wrap: true, multiline: true }] },
    {
      is: 'group',
      id: 'group_lock',
      x: 20,
      y: 54,
      w: 576,
      h: 66,
      kids: [
        { is: 'image', src: 'ns_gs_bq03_png', w: 576, h: 66 },
        { ...well, w: 576, h: 66 },
        {
          is: 'group',
          id: 'group_lockMsg',
          w: 576,
          h: 66,
          layout: 'row',
          gap: 6,
          align: 'center',
          valign: 'middle',
          touchKids: false,
          kids: [
            { ...redDot, id: 'RED_KEY' },
            { is: 'image', src: 'main_btn_suo_png' },
            { ...value, id: 'lbl_lock', text: '点击解锁' },
            { ...value, id: 'lbl_rewardPre', text: '(奖励' },
            { is: 'image', id: 'img_rewardIcon', w: 36, h: 36 },
            { ...value, id: 'lbl_rewardNum', text: '0)' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
