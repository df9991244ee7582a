/*
 * Lays out the popups in which a player performs an action for the channel, such as following,
 * sharing or binding an account, and usually collects a reward. Most share one column of frame,
 * banner, description, reward list and button, built by one helper; popups that differ in a part
 * assemble the same pieces themselves. Two further skins are posters that fill the screen and
 * close on a tap. The ids are given for each popup, since they aren't the same throughout.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

/**
 * Size of the standard popup. The y values further down are fixed numbers chosen for this height:
 * the button ends at 526 + 60 = 586, leaving 34 below. Changing H alone moves none of them.
 */
const [W, H] = [560, 620];
/**
 * Holds no id, label or y; each popup adds its own.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', cx: 0, w: 172, h: 60, fontSize: 24 } as const;

/**
 * Centred in the popup, 42 + 476 + 42 = 560. It scrolls sideways only, so extra rewards never push
 * the button down.
 */
const goods = <const I extends string>(id: I, y: number) =>
  ({ is: 'scroller', x: 42, y, w: 476, h: 108, vertical: 'off', kids: [{ is: 'list', id, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' }] }) as const;

/**
 * The banner ends at y 84 + 150 = 234, and the content below starts from there.
 */
const picture = (src: string) => ({ is: 'image', src, x: 30, y: 84, w: 500, h: 150 }) as const;
/**
 * Fits the well at x 30 to 530 with a margin of 20 on each side. The well ends at 354, so wrapped
 * text has 94 of height from y 260.
 */
const words = { ...value, x: 50, y: 260, w: 460, lineSpacing: 8, wrap: true } as const;

/**
 * A popup with a banner, the description of an action, its rewards and a button. `text` and `id` name text and button.
 */
const rewarded = <const T extends string, const B extends string>(title: string, src: string, text: T, id: B, label: string) =>
  [
    ...openFrame(title, W, H),
    picture(src),
    { ...well, x: 30, y: 244, w: 500, h: 110 },
    { ...words, id: text },
    { ...caption, text: '奖励', x: 34, y: 368 },
    goods('rwdList', 402),
    { ...button, y: 526, id, label },
  ] as const;
/**
 * Sits on the line of the reward heading, at the right edge. It is added after the shared kids, so
 * the helper needs no variant with a counter.
 */
const count = { ...onPicture, id: 'txtCount', right: 44, y: 366, color: COLOR.good } as const;

/**
 * This popup uses txtTitle and btnOperate, while the three after it use txtInfo and btnGet. Code
 * that looks up elements depends on these ids, so they can't be unified here alone.
 */
export const GuanzhuSkin = { w: W, h: H, kids: rewarded('关注有礼', 'plt_banner_gz_png', 'txtTitle', 'btnOperate', '关注') } as const satisfies SkinData;
export const BindAccountSkin = { w: W, h: H, kids: rewarded('绑定账号', 'plt_banner_zh_png', 'txtInfo', 'btnGet', '领取') } as const satisfies SkinData;
export const NameRegistSkin = { w: W, h: H, kids: rewarded('实名认证', 'plt_banner_rz_png', 'txtInfo', 'btnGet', '领取') } as const satisfies SkinData;
export const ShoucangSkin = { w: W, h: H, kids: rewarded('收藏有礼', 'plt_banner_sc_png', 'txtInfo', 'btnGet', '领取') } as const satisfies SkinData;
export const ShareInviteSkin = {
  w: W,
  h: H,
  kids: [...rewarded('分享有礼', 'plt_banner_fx_png', 'txtTitle', 'btnOperate', '分享'), count],
} as const satisfies SkinData;
export const InviteFriendSkin = {
  w: W,
  h: H,
  kids: [...rewarded('邀请好友', 'plt_banner_yq_png', 'txtTitle', 'btnOperate', '邀请'), count],
} as const satisfies SkinData;

/**
 * There is no description, so everything below the banner moves up by 120 against the standard
 * popup: heading 368 to 248, goods 402 to 282, button 526 to 406, and the height 620 to 500.
 */
export const Wxh5_DownloadWdSkin = {
  w: W,
  h: 500,
  kids: [
    ...openFrame('微端下载', W, 500),
    picture('plt_banner_wd_png'),
    { ...caption, text: '奖励', x: 34, y: 248 },
    goods('rwdList', 282),
    { ...button, y: 406, id: 'btnGet', label: '领取' },
  ],
} as const satisfies SkinData;

/**
 * txtPlace lies on top of the input as its hint, 16 in from the left edge. It must keep touch off,
 * or a tap on the hint wouldn't reach the field. The list is called lstRwd here, not rwdList.
 */
export const PhoneRwdSkin = {
  w: W,
  h: H,
  kids: [
    ...openFrame('手机有礼', W, H),
    picture('plt_banner_sj_png'),
    { ...caption, text: '手机号码', x: 50, y: 290 },
    { is: 'input', id: 'txtPhone', x: 150, y: 274, w: 350, h: 54 },
    { ...value, id: 'txtPlace', x: 166, y: 291, color: COLOR.quiet, touch: false },
    { ...caption, text: '奖励', x: 34, y: 368 },
    goods('lstRwd', 402),
    { ...button, y: 526, id: 'btnGet', label: '领取' },
  ],
} as const satisfies SkinData;

/**
 * Same positions as the shared column, but written out because the list is called lstItem and the
 * helper fixes that id as rwdList.
 */
export const UserMoveSkin = {
  w: W,
  h: H,
  kids: [
    ...openFrame('账号迁移', W, H),
    picture('plt_banner_qy_png'),
    { ...well, x: 30, y: 244, w: 500, h: 110 },
    { ...words, id: 'txtInfo' },
    { ...caption, text: '奖励', x: 34, y: 368 },
    goods('lstItem', 402),
    { ...button, y: 526, id: 'btnSure', label: '同意' },
  ],
} as const satisfies SkinData;

/**
 * The picture carries the id and takes the tap; the text under it ignores taps. Returns two kids
 * to be spread, not a group.
 */
const way = <const I extends string>(id: I, src: string, text: string, x: number) =>
  [
    { is: 'image', id, src, x, y: 262, w: 112, h: 112 },
    { ...onPicture, text, x: x + 16, y: 382, touch: false },
  ] as const;

/**
 * The two pictures are placed symmetrically: 110 at the left, and 560 - 338 - 112 = 110 at the
 * right.
 */
export const ShareSkin = {
  w: W,
  h: 440,
  kids: [
    ...openFrame('分享', W, 440),
    picture('plt_banner_fx_png'),
    ...way('btnFrid', 'plt_btn_hy_png', '分享好友', 110),
    ...way('btnPyq', 'plt_btn_pyq_png', '分享动态', 338),
  ],
} as const satisfies SkinData;

/** Asks the player for a rating of the game. */
export const GradeSkin = {
  w: 480,
  h: 320,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '评价', w: 480, h: 320 },
    { ...value, id: 'txtInfo', text: '您喜欢这段旅程吗？', cx: 0, y: 126, w: 400, align: 'center', wrap: true },
    { is: 'ScaleButton', id: 'btnHate', skin: 'Button47Skin', label: '我要吐槽', cx: -104, y: 226 },
    { is: 'ScaleButton', id: 'btnLike', skin: 'Button48Skin', label: '非常喜欢', cx: 104, y: 226 },
  ],
} as const satisfies SkinData;

/** A picture that fills the screen, also a tall one. A tap closes it, except on the button. */
const poster = (src: string) =>
  [
    { is: 'image', src, cx: 0, cy: 0, w: 750, h: 1500 },
    { is: 'group', id: 'btnClose', ...whole },
  ] as const;
/** Dark ground that makes text on a picture readable. */
const shade = (y: number, h: number) => ({ is: 'rect', color: COLOR.ink, alpha: 0.6, left: 0, right: 0, y, h, touch: false }) as const;

/**
 * The picture is larger than the skin and centred, so it hangs over by 55 at each side and 182 at
 * top and bottom, which covers screens of other proportions. btnOperate must stay after the
 * poster, since btnClose fills the whole area and would otherwise take its taps. The shade covers
 * y 232 to 364, behind both lines of text.
 */
export const TavroFocusOnSkin = {
  w: 640,
  h: 1136,
  kids: [
    ...poster('plt_bg_gz_jpg'),
    shade(232, 132),
    { ...onPicture, text: '关注我们的主页', cx: 0, y: 250, size: 40, bold: true, stroke: 3, color: COLOR.caption, touch: false },
    { ...onPicture, text: '最新活动与福利，第一时间知道', cx: 0, y: 316, size: 24, touch: false },
    { is: 'ScaleButton', id: 'btnOperate', skin: pictureOnly('plt_btn_gz_png'), cx: 0, y: 780, w: 150, h: 150 },
  ],
} as const satisfies SkinData;

/**
 * imgName0 and imgName1 share one position and both start hidden, so one has to be shown at run
 * time. As on the other poster, the button has to come after btnClose to be tappable.
 */
export const TavroSVipSkin = {
  w: 640,
  h: 1136,
  kids: [
    ...poster('plt_bg_svip_jpg'),
    { is: 'image', id: 'imgName0', src: 'plt_txt_vip0_png', cx: 0, y: 230, visible: false, touch: false },
    { is: 'image', id: 'imgName1', src: 'plt_txt_vip1_png', cx: 0, y: 230, visible: false, touch: false },
    shade(316, 58),
    { ...onPicture, id: 'lblTips', text: '你已成为尊贵的超级会员', cx: 0, y: 330, size: 28, color: COLOR.caption, touch: false },
    { is: 'ScaleButton', id: 'btnVip', skin: pictureOnly('plt_btn_cz_png'), cx: 0, y: 800, w: 150, h: 150 },
  ],
} as const satisfies SkinData;
