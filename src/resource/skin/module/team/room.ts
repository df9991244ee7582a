/*
 * Describes, as constant data, the screens for gathering a team: two rooms, the invitation lists,
 * two small question boxes and a ranking, each with the rows it fills. A skin is an object whose
 * kids carry ids, and shared fragments are spread into it first so that the keys written after
 * them win. Lists name their row skin and row class as strings, so renaming an exported row skin
 * means changing those strings too. Each export ends in "as const satisfies SkinData", which
 * checks the shape yet keeps ids as literal types.
 */
import type { SkinData } from '#engine';
import { cardMark, nameLine, playerMarks, vipMark, vipNumber } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { closeButton, goldTitle, openFrame } from '#skin/common/frame/popups';
import { caption, onPicture, pictureOnly, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup } from '#skin/common/players/rankPopup';

/**
 * Sets the default look and size. A user that needs another skin writes it after the spread, as
 * btnInvite does with Button4Skin; put before the spread, it would be lost to Button3Skin.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 132, h: 52 } as const;
/** The button that invites a player. It is narrow, to leave room for the marks beside his name. */
const invite = { ...button, w: 116, right: 12, cy: 0 } as const;
/**
 * Carries no skin, so every button built on it has to name one as well as its label and place.
 */
const large = { is: 'ScaleButton', w: 180, h: 60 } as const;
/**
 * Touch is off for the portrait and its kids, so it does not take presses meant for the row or
 * card around it.
 */
const face = { is: 'DressfaceView', w: 84, h: 84, touch: false, touchKids: false } as const;
/**
 * Kept to one line, so each user gives a width to bound the name. In the invitation rows that is
 * 132 from x 112, ending at 244, just short of the marks that start at 248.
 */
const name = { ...value, size: 20, multiline: false } as const;
/**
 * Tabs stand 158 apart: 0, 158, 316. The bar widths follow from that, since 304 - 158 and 462 -
 * 316 both leave 146 for the last tab. A new tab therefore adds 158 to the bar.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn1Skin' } as const;
const close = { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44 } as const;

// ---- the room of the team dungeon ----

export const TeamPlayersSkin = {
  w: 550,
  h: 676,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zd_title_zdtz_png', ...whole },
    { is: 'list', id: 'lst', x: 22, y: 84, layout: 'column', gap: 6, row: 'TeamPlayerRenderSkin', rowClass: 'TeamPlayerRender' },
    { ...value, id: 'lbl_match', cx: 0, y: 558, color: COLOR.time },
    { ...value, id: 'lbl_bottomDes', text: '和好友一起挑战，通关奖励大幅度提升', cx: 0, y: 558, visible: false },
    { ...value, id: 'lblWaits', text: '等待队长开始战斗', cx: 0, y: 602, visible: false },
    { ...large, id: 'btnMatch', skin: 'Button2Skin', label: '跨服匹配', cx: -110, y: 584 },
    { ...large, id: 'btnFight', skin: 'Button1Skin', label: '开始战斗', cx: 110, y: 584 },
    { is: 'bitmapLabel', id: 'lbl_Time', font: 'combat_fnt', cx: 0, cy: -40, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Four of these rows fit in the room above the text at y 558: 84 + 4 * 112 + 3 * 6 = 550. headNo
 * and face fill the same square, and btnGun (x 442 to 486) lies within the span of btnInvite (362
 * to 494). The skin hides none of them, so the code that fills the row decides which one shows.
 */
export const TeamPlayerRenderSkin = {
  w: 506,
  h: 112,
  kids: [
    { is: 'image', id: 'imgBg', src: '2ji_bg02_png', w: 506, h: 112 },
    { is: 'image', id: 'headNo', src: 'zd_icn_kw_png', x: 16, y: 14, w: 84, h: 84 },
    { ...face, id: 'face', x: 16, y: 14 },
    { is: 'image', id: 'imgLeader', src: 'zd_icn_dz_png', x: 8, y: 6, w: 34, h: 34 },
    { ...name, id: 'lbl_name', x: 118, y: 26, w: 300 },
    { ...value, id: 'lbl_zdl', x: 118, y: 62, color: COLOR.caption },
    { ...button, id: 'btnChat', label: '发布聊天', x: 222, cy: 0 },
    { ...button, id: 'btnInvite', skin: 'Button4Skin', label: '邀  请', x: 362, cy: 0 },
    { is: 'ScaleButton', id: 'btnGun', skin: pictureOnly('2ji_btn_close_png'), right: 20, cy: 0, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

// ---- whom to invite ----

const candidates = (title: string) =>
  ({
    w: 550,
    h: 672,
    frame: { is: 'PopupBackPlaneView', id: 'bgView', title, ...whole },
    empty: { ...value, id: 'txtEmpty', text: '暂时没有可以邀请的玩家', color: COLOR.quiet, cx: 0, cy: -10, visible: false },
    scroller: { is: 'scroller', x: 21, y: 84, w: 508, h: 482, horizontal: 'off' },
  }) as const;
/**
 * Built once and used by both invitation popups. The frame and the empty text go in as they are,
 * while the scroller is spread, because each popup puts its own list inside it.
 */
const invitation = candidates('zd_title_yqwj_png');

/**
 * The tags identify the tabs, and they differ between the two popups: friends are tag 1 here but
 * tag 2 in KFTeamInviteSkin, so one handler cannot read both alike. The scroller ends at 84 + 482
 * = 566, which leaves 12 above the tabs.
 */
export const TeamInviteSkin = {
  w: 550,
  h: 672,
  kids: [
    invitation.frame,
    {
      ...invitation.scroller,
      kids: [{ is: 'list', id: 'lst', layout: 'column', gap: 6, row: 'TeamMyFriendRenderSkin', rowClass: 'TeamMyFriendRender', virtual: true }],
    },
    invitation.empty,
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      y: 578,
      w: 304,
      kids: [
        { ...tab, tag: 0, label: '公 会' },
        { ...tab, tag: 1, label: '好 友', x: 158 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button is 116 wide and 12 from the right edge, so it begins at 508 - 12 - 116 = 380. That
 * leaves 132 for the marks from x 248. imgyue has no picture here and follows the shared marks in
 * the same line.
 */
export const TeamMyFriendRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    rowGround,
    { ...face, id: 'boxFace', x: 14, y: 13 },
    { is: 'image', id: 'imgBl', src: 'hy_icn_bl_png', x: 8, y: 4, w: 32, h: 32 },
    { ...name, id: 'lblName', x: 112, y: 16, w: 132 },
    { ...nameLine, x: 248, y: 14, kids: [...playerMarks, { is: 'image', id: 'imgyue' }] },
    { ...caption, text: '战斗力:', x: 112, y: 46, size: 18 },
    { ...value, id: 'lblFight', x: 182, y: 46, size: 18, color: COLOR.highlight },
    { ...caption, id: 'txtLvl', text: '等级:', x: 112, y: 74, size: 18 },
    { ...value, id: 'lblLvl', x: 162, y: 74, size: 18 },
    { ...invite, id: 'btnInvite', label: '邀  请' },
  ],
} as const satisfies SkinData;

/**
 * The list gives a row class but no row skin, unlike the one in TeamInviteSkin. The two row skins
 * that follow are both 508 by 110, so the rows keep one height whichever of them is used.
 */
export const KFTeamInviteSkin = {
  w: 550,
  h: 672,
  kids: [
    invitation.frame,
    { ...invitation.scroller, kids: [{ is: 'list', id: 'list_items', layout: 'column', gap: 6, rowClass: 'KFTeamInviteRender', virtual: true }] },
    invitation.empty,
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      y: 578,
      w: 462,
      kids: [
        { ...tab, tag: 0, label: '公 会' },
        { ...tab, tag: 1, label: '召 集', x: 158 },
        { ...tab, tag: 2, label: '好 友', x: 316 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The marks are listed one by one, not taken from playerMarks, so that each gets the id written
 * after its spread. lbl_fighting ends at 508 - 46 = 462, inside the span of btn_invite (380 to
 * 496); both start visible, so showing one means hiding the other in code.
 */
export const KFTeamInviteRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    rowGround,
    { ...face, id: 'faceView', x: 14, y: 13 },
    { is: 'image', id: 'img_banlv', src: 'hy_icn_bl_png', x: 8, y: 4, w: 32, h: 32 },
    { ...name, id: 'lbl_name', x: 112, y: 24, w: 132 },
    {
      ...nameLine,
      id: 'group_vip',
      x: 248,
      y: 22,
      kids: [
        { ...vipMark, id: 'vip_bg' },
        { ...vipNumber, id: 'fntVip' },
        { ...cardMark, id: 'img_card' },
        { is: 'image', id: 'img_yue' },
      ],
    },
    { ...caption, text: '战斗力:', x: 112, y: 62, size: 18 },
    { ...value, id: 'lbl_combat', x: 182, y: 62, size: 18, color: COLOR.highlight },
    { ...invite, id: 'btn_invite', label: '邀  请' },
    { ...value, id: 'lbl_fighting', text: '对战中', right: 46, cy: 0, color: COLOR.bad },
  ],
} as const satisfies SkinData;

/**
 * Stands for a chat channel and not a player, so it has an icon and a channel name in place of
 * face, marks and power. The button keeps the id btn_invite, the same as in the player row.
 */
export const KFTeamInviteChatRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    rowGround,
    { is: 'image', id: 'img_chatIcon', src: 'kfzd_icn_1_png', x: 20, cy: 0, w: 76, h: 76 },
    { ...caption, id: 'lbl_channel', x: 116, cy: 0, size: 24 },
    { ...invite, id: 'btn_invite', label: '召  集' },
  ],
} as const satisfies SkinData;

// ---- small boxes ----

const box = { w: 470, h: 290 } as const;
/**
 * Gives both boxes the same three ids, so code finds btnChanel, btnOk and btnClose in either. In a
 * box 470 wide the buttons span 79 to 211 and 259 to 391, and they begin at 290 - 28 - 52 = 210,
 * the lower limit for any text above.
 */
const answers = (refuse: string, agree: string) =>
  [
    { ...button, id: 'btnChanel', skin: 'Button4Skin', label: refuse, cx: -90, bottom: 28 },
    { ...button, id: 'btnOk', label: agree, cx: 90, bottom: 28 },
    { ...close, right: 6, top: 5 },
  ] as const;
/**
 * Fills the box whole, so it has to stay first among the kids; later ones are drawn over it.
 */
const boxGround = { is: 'image', src: '3ji_bg_01_png', ...whole, grid: [80, 80, 330, 160] } as const;
const boxTitle = { ...goldTitle({ text: '提示' }), y: 12 } as const;

export const SendInviteAlertSkin = {
  ...box,
  kids: [
    boxGround,
    boxTitle,
    { ...value, text: '是否发布消息到世界聊天邀请他人组队呢？', x: 40, y: 84, w: 390, align: 'center', lineSpacing: 8 },
    { is: 'group', id: 'grpGh', cx: 0, y: 150, h: 40, kids: [{ is: 'checkBox', id: 'checkGou', skin: 'CheckBox1Skin', label: '同步发送消息到公会聊天' }] },
    ...answers('取消', '确定'),
  ],
} as const satisfies SkinData;

/**
 * txtInfo has no text of its own and is filled by id. With no check box below it, it has the 110
 * from y 100 down to the buttons at 210.
 */
export const TeamFbReceiveSkin = {
  ...box,
  kids: [boxGround, boxTitle, { ...value, id: 'txtInfo', x: 40, y: 100, w: 390, align: 'center', lineSpacing: 8 }, ...answers('拒绝', '同意')],
} as const satisfies SkinData;

// ---- ranking ----

const ranks = rankPopup({
  id: 'lstRank',
  title: '排行榜',
  columns: [
    ['排名', 90],
    ['名称', 180],
    ['战力', 140],
    ['层数', 96],
  ],
  row: 'TeamRecordRenderSkin',
  rowClass: 'TeamRecordRender',
  h: 680,
  own: true,
});

/**
 * The kids key replaces the one spread from ranks, so the frame and list survive because
 * ranks.kids is spread again inside it. The two additions come last and stand at the bottom, over
 * the popup.
 */
export const TeamRankSkin = {
  ...ranks,
  kids: [
    ...ranks.kids,
    { is: 'image', src: 'ph_txt_wdpm_png', x: 60, bottom: 34 },
    { ...value, id: 'lblRank', x: 190, bottom: 36, size: 22, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

const column = { ...value, cy: 0, align: 'center', multiline: false } as const;

/**
 * The cells line up with the headings given to rankPopup, whose widths add up to the row: 90 + 180
 * + 140 + 96 = 506. The name column runs from 90 to 270 and its text is inset by 4 on each side;
 * the next two start at exactly 270 and 410. Change a heading width and these must follow.
 */
export const TeamRecordRenderSkin = {
  w: 506,
  h: 56,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'randItem', x: 18, cy: 0, scale: 0.85 },
    { ...column, id: 'txtName', x: 94, w: 172 },
    { ...column, id: 'txtZl', x: 270, w: 140 },
    { ...column, id: 'txtValue', x: 410, w: 96, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

// ---- the room of the team across servers ----

const [matchGround, , matchClose] = openFrame('', 520, 400);

/**
 * Takes the ground and the close button from openFrame, skips the second piece and puts a picture
 * in the title's place. lbl_cancleMatch is centred on btn_match and has touch off, so a press on
 * the words still reaches the button.
 */
export const KFTeamMatchSkin = {
  w: 520,
  h: 400,
  kids: [
    matchGround,
    { is: 'image', src: 'kfzd_txt_zdtz_png', cx: 0, y: 21 },
    matchClose,
    { is: 'list', id: 'list_teamer', cx: 0, y: 92, layout: 'row', gap: 6, row: 'KFTeamMatchRenderSkin', rowClass: 'KFTeamMatchRender' },
    { ...value, id: 'lbl_matchTime', cx: 0, y: 282, color: COLOR.time },
    { ...large, id: 'btn_match', skin: 'Button1Skin', label: '跨服匹配', cx: -100, y: 312 },
    { ...onPicture, id: 'lbl_cancleMatch', text: '取消匹配', cx: -100, y: 330, size: 24, bold: true, touch: false },
    { ...large, id: 'btn_fight', skin: 'Button2Skin', label: '开始挑战', cx: 100, y: 312 },
    { ...value, id: 'lblWaits', text: '等待队长开始挑战', cx: 0, y: 328, visible: false },
  ],
} as const satisfies SkinData;

/**
 * img_add is centred on the portrait: 38 + 24 and 20 + 42 both give 62. With touchKids off, the
 * card answers a press as a whole.
 */
export const KFTeamMatchRenderSkin = {
  w: 112,
  h: 180,
  touchKids: false,
  kids: [
    rowGround,
    { ...face, id: 'faceView', cx: 0, y: 20 },
    { is: 'image', id: 'img_add', src: 'zd_icn_jia_png', cx: 0, y: 38, w: 48, h: 48 },
    { is: 'image', id: 'img_leader', src: 'zd_icn_dz_png', x: 4, y: 4, w: 32, h: 32 },
    { ...name, id: 'lbl_name', x: 4, y: 118, w: 104, size: 18, align: 'center' },
    { ...value, id: 'lbl_power', cx: 0, y: 146, size: 16, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * The order of the kids matters: the dark mask lies over the head picture but under the lock, so
 * the lock stays bright on a dimmed cell. The selection frame comes last, above them all.
 */
export const KTTeamGradeRenderSkin = {
  w: 161,
  h: 98,
  touchKids: false,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'img_head', cx: 0, cy: 0 },
    { is: 'rect', id: 'img_mask', ...whole, color: 0x080416, alpha: 0.6 },
    { is: 'image', id: 'img_lock', src: 'common_icn_lock_png', cx: 0, cy: 0, w: 36, h: 42 },
    { is: 'image', id: 'img_select', src: 'sz_kuang_zz_png', grid: [30, 30, 30, 30], ...whole },
  ],
} as const satisfies SkinData;
