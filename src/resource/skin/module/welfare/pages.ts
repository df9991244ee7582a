/*
 * Describes four kinds of welfare page as plain data: an announcement with a gift to collect, a
 * code entry form, customer service pictures and a reward for something done on the channel. Each
 * skin is 640 by 838 and begins with its full-size ground, because kids are listed from back to
 * front. The service and channel pages come out of two builders that fix the layout and take
 * pictures, texts and column counts as arguments. The ids are the handles by which the view
 * classes reach the parts, so renaming one has to be done on both sides.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { cells } from '#skin/common/costs/parts';

/**
 * The const type parameter keeps the picture name as a literal type instead of widening it to
 * string. A caller that needs a handle spreads the result and adds an id, as the announcement page
 * does with img_bg.
 */
const ground = <const S extends string>(src: S) => ({ is: 'image', src, ...whole }) as const;
/**
 * The spread comes first so that the values here win over those of onPicture. Height, size and
 * text are left to the caller, which can also replace the color, as the second slogan of a channel
 * page does with white.
 */
const slogan = { ...onPicture, cx: 0, bold: true, stroke: 3, color: COLOR.caption } as const;
const button = { is: 'ScaleButton', skin: 'Button3Skin', cx: 0, w: 190, h: 64, fontSize: 26 } as const;

/**
 * The gift group ends at 838 - 280 = 558, and the preview panel starts at 838 - 24 - 196 = 618, so
 * 60 stay free between them. grpEff stands before the gift picture and therefore lies behind it.
 * The list is wrapped in a group inside the scroller, which moves sideways only.
 */
export const WelfareYuGaoSkin = {
  w: 640,
  h: 838,
  kids: [
    { ...ground('fldt_bg_cbwyg_jpg'), id: 'img_bg' },
    { is: 'image', src: 'fldt_txt_jjkq_png', cx: 0, y: 52, w: 300, h: 66, touch: false },
    { ...slogan, id: 'lbl_open', y: 130, size: 30 },
    {
      is: 'group',
      id: 'group_getGift',
      cx: 0,
      bottom: 280,
      w: 130,
      h: 150,
      kids: [
        { is: 'group', id: 'grpEff', cx: 0, y: 0, w: 130, h: 120, touch: false, touchKids: false },
        { is: 'image', src: 'fldt_icn_lb_png', cx: 0, y: 0, w: 120, h: 120 },
        { ...onPicture, text: '点击领取', cx: 0, y: 122, bold: true, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'group_preReward',
      cx: 0,
      bottom: 24,
      w: 616,
      h: 196,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '该功能的道具', cx: 0, y: 18, size: 22 },
        { is: 'scroller', x: 20, y: 60, w: 576, h: 112, vertical: 'off', kids: [{ is: 'group', kids: [{ ...cells, id: 'list_items', cx: 0 }] }] },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The well covers y 300 to 550 and has to hold both the input (340 to 398) and the button (440 to
 * 504). The note at 570 stands just below it.
 */
export const WelfareAutoCodeSkin = {
  w: 640,
  h: 838,
  kids: [
    ground('fldt_bg_jhm_jpg'),
    { ...slogan, text: '激活码兑换', y: 130, size: 52 },
    { ...well, cx: 0, y: 300, w: 560, h: 250 },
    { is: 'input', id: 'text_input', prompt: '请输入要兑换的激活码', cx: 0, y: 340, w: 480, h: 58, maxChars: 40 },
    { ...button, id: 'btn_goto', label: '提交', y: 440 },
    { ...value, text: '注：奖励通过邮件发放', cx: 0, y: 570, stroke: 2, strokeColor: COLOR.ink },
    { is: 'CommentBtnView', id: 'btnComment', right: 24, y: 44 },
  ],
} as const satisfies SkinData;

// ---- customer service ----

const service = <const F extends object, const P extends object>(frame: F, code: P) =>
  ({
    w: 640,
    h: 838,
    kids: [
      ground('kf_bg_01_jpg'),
      { is: 'image', cx: 0, y: 220, w: 340, h: 380, ...frame },
      { is: 'image', id: 'imgEwm', cx: 0, y: 280, w: 260, h: 260, ...code },
      { is: 'image', src: 'kf_bg_zsfw_png', cx: 0, y: 70, w: 560, h: 110, touch: false },
      { is: 'image', src: 'kf_txt_ms_png', cx: 0, y: 640, w: 560, h: 80, touch: false },
    ],
  }) as const;
/**
 * The empty second argument leaves imgEwm without a src, so its picture has to be set by code. The
 * frame gets no id here and stays as it is.
 */
export const SuperKefuSkin = service({ src: 'kf_bg_sbbf_png' }, {}) satisfies SkinData;
export const OppoSuperKefuSkin = service({ id: 'imgKuang', src: 'kf_bg_oppo_sbbf_png' }, { src: 'kf_oppo_xiaowu_png' }) satisfies SkinData;

// ---- rewards for what the player does on the channel's platform ----

const channelPage = <const S extends string>(src: S, title: string, words: string, label: string, columns: number, claimed: string) =>
  ({
    w: 640,
    h: 838,
    kids: [
      ground(src),
      { ...slogan, text: title, y: 120, size: 52 },
      { ...slogan, text: words, y: 200, size: 24, color: COLOR.white },
      { ...well, cx: 0, y: 330, w: 520, h: 290 },
      { ...caption, text: '奖励', cx: 0, y: 350, size: 24 },
      { ...cells, id: 'rwdList', layout: 'tile', columns, gap: 20, cx: 0, y: 392 },
      { ...button, id: 'btnGet', label, y: 640 },
      { ...value, id: 'txtHasGet', text: claimed, cx: 0, y: 724, stroke: 2, strokeColor: COLOR.ink, visible: false },
    ],
  }) as const;
/**
 * Three columns of rewards. The claimed text starts invisible below the button, and code has to
 * show it through txtHasGet.
 */
export const QQSubscribeSkin = channelPage(
  'fldt_bg_dy_jpg',
  '订阅有礼',
  '订阅游戏，活动开启第一时间提醒',
  '订阅',
  3,
  '（奖励已领取，再次“订阅”无奖励。）',
) satisfies SkinData;
export const QQSaveDesktopSkin = channelPage('fldt_bg_tjzm_jpg', '添加桌面', '添加到桌面，下次一键进入游戏', '添加桌面', 4, '') satisfies SkinData;
