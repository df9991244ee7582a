/*
 * Lays out the mail window and the row of its list. The list is virtual, so rows are made for the
 * visible part and used again while scrolling; a row therefore has to set its pictures and texts
 * anew for the mail it gets.
 */
import type { SkinData } from '#engine';
import { caption, value } from '#skin/common/pieces';

/**
 * The buttons start 14 below the scroller, which ends at 84 + 606 = 690.
 */
const button = { is: 'ScaleButton', y: 704, w: 154, h: 60, fontSize: 24 } as const;

/** The list of mails, with buttons that claim or delete all of them. */
export const MailSkin = {
  w: 544,
  h: 796,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'yj_title_yj_png', w: 544, h: 796 },
    {
      is: 'scroller',
      id: 'scroll_mail',
      x: 18,
      y: 84,
      w: 508,
      h: 606,
      kids: [{ is: 'list', id: 'list_mail', layout: 'column', gap: -1, rowClass: 'MailRender', virtual: true }],
    },
    { is: 'image', id: 'img_noneMail', src: 'yj_txt_dqmyyj_png', cx: 0, y: 360 },
    { ...button, id: 'btn_oneKeyDel', skin: 'Button4Skin', label: '删除已读', x: 86 },
    { ...button, id: 'btn_oneKeyGet', skin: 'Button3Skin', label: '一键领取', x: 304 },
  ],
} as const satisfies SkinData;

/**
 * The list's gap of -1 puts rows 112 apart although they are 113 high, so neighbouring edges share
 * a pixel. imgAct comes last to lie over the corner of the row.
 */
export const MailRenderSkin = {
  w: 508,
  h: 113,
  kids: [
    { is: 'image', id: 'imgBg', src: 'yj_bg_02_png' },
    { is: 'image', id: 'img_mail', src: 'yj_icn_wd_png', x: 22, y: 22, w: 68, h: 68 },
    { ...caption, id: 'lbl_title', x: 110, y: 28, size: 22 },
    { ...value, id: 'lbl_time', x: 110, y: 64 },
    { is: 'image', id: 'img_reward', src: 'yj_icn_lwd_png', x: 422, y: 24, w: 62, h: 62 },
    { is: 'image', id: 'imgAct', src: 'yj_bq_jchd_png', x: 0, y: 0 },
  ],
} as const satisfies SkinData;
