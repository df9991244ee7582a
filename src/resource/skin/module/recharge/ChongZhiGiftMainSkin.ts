/*
 * Layouts for the shop hub and the pages that are shown in it. The hub and three of its pages each
 * have a group stackView, into which views are put, and a bar that chooses among them, so the
 * stacks nest: a page sits in the hub's stack and has a stack of its own. The hub bar opens
 * modules by id, while the tabs on the pages carry tags or are made by code. Pages take their size
 * and the BOTTOM distance from the shared parts, so a change there moves them together.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hubBar, hubGround } from '#skin/common/hub';
import { whole } from '#skin/common/pieces';
import { BOTTOM, page } from './parts.ts';

/**
 * The id is the same in the hub and in its pages. Look it up on the skin at hand, not across the
 * whole tree.
 */
const stack = { is: 'group', id: 'stackView', through: true } as const;
const hidden = { is: 'image', visible: false } as const;

/** The hub of everything that is sold for money. */
export const ChongZhiGiftMainSkin = {
  w: 640,
  h: 885,
  kids: [
    { ...hidden, src: 'xslb_bg_mzlb_jpg' },
    { ...hidden, src: 'xslb_bg_03_png' },
    { ...hidden, id: 'img_title', src: 'xslb_title_caxg_png' },
    { ...stack, w: 640, top: 37, bottom: 0 },
    hubGround,
    hubBar(
      [
        { label: '热门礼包', moduleId: Module.hotGifts },
        { label: '至尊卡', moduleId: Module.supremeCard },
        { label: '充值', moduleId: Module.recharge },
        { label: 'VIP', moduleId: Module.vip },
      ],
      besideGoddess,
    ),
  ],
} as const satisfies SkinData;

/** The hot gifts. The view creates the tabs. */
export const ChongZhiGiftHotSkin = {
  ...page,
  through: true,
  kids: [
    { ...stack, ...whole },
    { is: 'image', src: 'common_100_png', left: 0, right: 0, bottom: BOTTOM - 2, h: 100, touch: false },
    { is: 'image', src: 'rmlb_txt_d_png', right: 20, bottom: BOTTOM + 34, touch: false },
    { is: 'scroller', x: 14, bottom: BOTTOM + 2, w: 540, h: 94, vertical: 'off', kids: [{ is: 'group', kids: [{ is: 'TabBar', id: 'tabBtn', x: 6, h: 94 }] }] },
    { is: 'image', src: 'mj_3_png', cx: 0, bottom: BOTTOM - 2, w: 618, h: 2, touch: false },
  ],
} as const satisfies SkinData;

const ground = { is: 'image', src: 'xslb_bg_04_png', cx: 0, y: 97 } as const;
/**
 * The bottom must come after whole to override it. The value 193 is 43 + 150, the distance and
 * height of the list in the limit skin, so the content ends where the list begins.
 */
const above = { ...stack, ...whole, bottom: 193 } as const;
/**
 * Carries neither text nor size; a user adds tag and x, here in steps of 116.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn22Skin' } as const;

/** Investments on two tabs. */
export const ChaoZhiTouziSkin = {
  ...page,
  kids: [
    ground,
    above,
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 20,
      bottom: 43,
      kids: [
        { ...tab, tag: 0, x: 0 },
        { ...tab, tag: 1, x: 116 },
      ],
    },
  ],
} as const satisfies SkinData;

/** Limited gifts, with a list instead of a tab bar. */
export const ChongZhiGiftLimitSkin = {
  ...page,
  kids: [ground, above, { is: 'list', id: 'listBtn', x: 20, bottom: 43, h: 150, layout: 'row', gap: 0, row: 'TabBtn22Skin' }],
} as const satisfies SkinData;
