/*
 * Layouts for the pages inside the friends popup: friends, blocked players, recommendations with a
 * search, and friends from the channel. They share one page size, one scroller and one virtual
 * list style, and each adds its own row type and empty notice.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value } from '#skin/common/pieces';

/**
 * The scroller below is 501 wide at x 9, which leaves 9 on both sides of this width.
 */
const page = { w: 519, h: 656 } as const;
const rows = { is: 'scroller', x: 9, y: 8, w: 501, h: 604, horizontal: 'off' } as const;
const column = { is: 'list', layout: 'column', gap: 4, virtual: true } as const;
/**
 * Sits at 622, below the scroller's end at 612; two pages use it under the same id.
 */
const count = { ...caption, id: 'lblCount', text: '当前好友数量:10/20', cx: 0, y: 622 } as const;
const middle = { is: 'group', cx: 0, y: 260, w: 400, h: 60, touch: false, touchKids: false } as const;
/**
 * Despite its id this is a group holding a picture, not a label, so it has no text to set.
 */
const nobody = (src: string) => ({ ...middle, id: 'lbl_noThing', kids: [{ is: 'image', src, cx: 0, cy: 0 }] }) as const;
/**
 * Yields a whole `kids` array, so it is assigned and not spread.
 */
const note = (text: string) => [{ ...value, text, cx: 0, cy: 0, size: 22, color: COLOR.quiet }] as const;

/**
 * A row is 110 high with a gap of 4, so five fit in the 604 high view and a sixth is cut.
 */
export const GoodFriendSkin = {
  ...page,
  kids: [{ ...rows, kids: [{ ...column, id: 'listGood', rowClass: 'GoodFriendRender' }] }, count, nobody('gz_txt_ao_png')],
} as const satisfies SkinData;

export const GoodPbSkin = {
  ...page,
  kids: [{ ...rows, kids: [{ ...column, id: 'listPb', rowClass: 'GoodPbFriendRender' }] }, count, nobody('hmd_title_thl_png')],
} as const satisfies SkinData;

/**
 * Buttons at 74 and 291 leave 74 free on either side of the 519 wide page. Where they are used,
 * the scroller is shortened to end at 580, 8 above them.
 */
const button = { is: 'ScaleButton', y: 588, w: 154, h: 60 } as const;

/** Recommended players, and a search by name. */
export const GoodAddFriendSkin = {
  ...page,
  kids: [
    { is: 'input', id: 'input_chat', prompt: '请输入玩家名字', maxChars: 12, x: 12, y: 12, w: 362, h: 50 },
    { is: 'ScaleButton', id: 'btnSearch', skin: 'Button3Skin', label: '查找', x: 382, y: 11, w: 126, h: 52 },
    { ...rows, y: 72, h: 508, kids: [{ ...column, id: 'addGod', rowClass: 'GoodAddRender' }] },
    { ...middle, id: 'grpFocus', kids: note('暂时没有可以推荐的玩家') },
    { ...middle, id: 'lbl_noThing', kids: note('没有找到这位玩家') },
    { ...button, id: 'btnChange', skin: 'Button4Skin', label: '换一批', x: 74 },
    { ...button, id: 'btnOneAdd', skin: 'Button3Skin', label: '一键关注', x: 291 },
  ],
} as const satisfies SkinData;

/** The player's friends on the channel, for channels that tell them to the game. */
export const GoodWxFriendSkin = {
  ...page,
  kids: [{ ...rows, h: 640, kids: [{ ...column, id: 'listWx', row: 'GoodFriend1RenderSkin' }] }, nobody('gz_txt_ao_png')],
} as const satisfies SkinData;
