/*
 * Lays out tabs that are mainly a picture, usually with a frame that marks the chosen one. The
 * frame is present from the start but hidden, and the `down` state makes it visible. The picture
 * is nearly always `iconDisplay`, whose `src` here can be replaced by the icon of the tab. Names
 * come from the shared label parts, and some skins recolour them in `down` too.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../../colors.ts';
import { chosenLabel, nameLabel, tabLabel } from './parts.ts';

const middle = { cx: 0, cy: 0 } as const;
/**
 * Spread first in the skins, which add a sample picture and a position.
 */
const icon = { is: 'image', id: 'iconDisplay' } as const;
/** The frame around the chosen tab: not there on the others. */
const frame = (src: string) => ({ is: 'image', id: 'frame', src, visible: false }) as const;
/**
 * The key `frame` is the id set by the function above. `up` stays empty because the part is
 * already hidden in `kids`.
 */
const framed = { up: {}, down: { frame: { visible: true } } } as const;

/** A module's tab in the bar at the bottom of its screens: medallion, and its name below. */
export const TabBtn5Skin = {
  w: 102,
  h: 100,
  kids: [
    { ...frame('ns_ns_xz_png'), scale: 0.9, cx: 0, y: -7 },
    { ...icon, src: 'btn_fun_11_png', cx: 0, y: 0 },
    { ...nameLabel, w: 122, cx: 0, y: 74, text: 'label' },
  ],
  states: framed,
} as const satisfies SkinData;

/** A smaller medallion tab, for the tabs within a screen. */
export const TabGetWaySkin = {
  w: 84,
  h: 94,
  kids: [frame('hc_btn_xzk_png'), { ...icon, src: 'ns_btn_cc_png', ...middle }, { ...nameLabel, w: 122, cx: 0, y: 63, size: 20, text: 'label' }],
  states: framed,
} as const satisfies SkinData;

/**
 * The icon is centred 10.5 above the middle: 85 / 2 - 10.5 = 32. That leaves the lower part to the
 * name, which begins at y 51.
 */
export const TabBtn8Skin = {
  w: 79,
  h: 85,
  kids: [
    { ...frame('main_btn_xz_png'), x: -5, y: 0 },
    { ...icon, src: 'main_gnbtn_jn02_png', cx: 0, cy: -10.5 },
    { ...nameLabel, w: 80, cx: 0, y: 51, size: 20, color: COLOR.white, text: '技能' },
  ],
  states: framed,
} as const satisfies SkinData;

/**
 * The name gets no position here, so it stands wherever `nameLabel` puts it; only the size is
 * raised from 22 to 24.
 */
export const TabBtn12Skin = {
  w: 123,
  h: 119,
  kids: [frame('btn_xz2_png'), { ...icon, src: 'fw_btn_dzgm_png', x: 9, y: 6 }, { ...nameLabel, size: 24 }],
  states: framed,
} as const satisfies SkinData;

/**
 * Cannot use `framed`, since `down` also has to recolour the label and make it bold. The frame
 * comes after the icon in `kids`, so it lies over the picture.
 */
export const TabBtn22Skin = {
  w: 110,
  h: 150,
  kids: [
    { ...icon, src: 'xslb_btn_smrlb_png', cx: 0, y: 0 },
    { ...frame('xslb_btn_xz_png'), cx: 0, y: 2 },
    { ...tabLabel, ...middle, size: 24, color: 0xbc8b6e },
  ],
  states: { up: {}, down: { frame: { visible: true }, labelDisplay: chosenLabel(0xeedea4) } },
} as const satisfies SkinData;

/** Always shows the same picture. */
export const TabBtn23Skin = {
  kids: [frame('ns_ns_xz_png'), { is: 'image', id: 'img', src: 'ns_icn_01_png' }, { ...tabLabel, x: 61, y: 58, size: 24, color: 0xbc8b6e }],
  states: { up: {}, down: { frame: { visible: true }, labelDisplay: chosenLabel(0xeedea4) } },
} as const satisfies SkinData;

/** A banner. */
export const TabBtn25Skin = {
  w: 208,
  kids: [
    { ...icon, src: 'ns_zp_01zhzp_png', x: 3, y: 11 },
    { ...frame('ns_zp_xz_png'), x: -7, y: 0 },
  ],
  states: framed,
} as const satisfies SkinData;

/** Difficulties: the picture belongs to the layout, whatever icon the tab is given. */
const difficulty = (src: string) =>
  ({
    kids: [frame('sjdt_icn_select_png'), { ...icon, src, cx: 0, cy: -1.5 }],
    states: { up: { iconDisplay: { src } }, down: { iconDisplay: { src }, frame: { visible: true } } },
  }) as const satisfies SkinData;
/**
 * The factory repeats `src` in both states, so a change of state puts this picture back over an
 * icon that was set from outside.
 */
export const TabBtn31Skin = difficulty('sjdt_icn_01ptnd_png');
export const TabBtn32Skin = difficulty('sjdt_icn_02knnd_png');

/**
 * Frame and icon share one centre, so they stay aligned if their pictures differ in size.
 */
export const TabBtn36Skin = {
  w: 124,
  h: 112,
  kids: [{ ...frame('lt_btn_xz_png'), ...middle }, { ...icon, src: 'lt_btn_lmtz_png', ...middle }, { ...nameLabel }],
  states: framed,
} as const satisfies SkinData;

/**
 * Like `TabBtn36Skin`, with another sample icon and the frame reduced to 0.9 around the same
 * centre.
 */
export const TabBtn37Skin = {
  w: 124,
  h: 112,
  kids: [{ ...frame('lt_btn_xz_png'), ...middle, scale: 0.9 }, { ...icon, src: 'lt_btn_jstz_png', ...middle }, { ...nameLabel }],
  states: framed,
} as const satisfies SkinData;

/**
 * Icon and name both start at 7, 7, so the name begins at the upper left corner of the picture.
 */
export const TabBtn38Skin = {
  w: 72,
  h: 80,
  kids: [frame('nshj_btn_xz_png'), { ...icon, src: 'nshj_btn_3_png', x: 7, y: 7 }, { ...nameLabel, x: 7, y: 7 }],
  states: framed,
} as const satisfies SkinData;
