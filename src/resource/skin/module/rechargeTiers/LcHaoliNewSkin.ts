/*
 * Builds three limited-time offer dialogs from one template and gives their rows one shared
 * design. The dialogs differ in the class of their rows and in where and how large the best reward
 * stands in the banner.
 */
import type { SkinData } from '#engine';
import { well } from '#skin/common/pieces';
import { closeButton, tierRow, timeLeft, total } from './parts.ts';

/** The best reward's place in the banner. */
const prize = { x: 380, y: 230, scale: 1 };
/** A figure of the field is smaller than other rewards, and its feet are 100 below its place. */
const figure = { x: 380, y: 190, scale: 1.6 };

/**
 * `place` is spread into a group of zero size, so it sets a point and a scale, not a box. `prize`
 * is left without `as const` on purpose of its type: its fields stay plain numbers, and another
 * place such as `figure` can be passed.
 */
const offerList = <const R extends string>(rowClass: R, place = prize) =>
  ({
    w: 526,
    h: 852,
    kids: [
      { is: 'image', src: '2ji_bg01_png', x: -16, w: 558, h: 852, grid: [92, 80, 370, 350] },
      { is: 'image', src: 'xshl_bg_png', x: 10, y: 80, w: 506, h: 290, touch: false },
      { is: 'image', src: 'xshl_title_xshl_png', cx: 0, y: 21 },
      { is: 'group', id: 'grpEff', ...place, w: 0, h: 0, touch: false, touchKids: false },
      { is: 'image', id: 'imghg', src: 'xshl_txt_01_png', x: 30, y: 150 },
      closeButton,
      { ...well, x: 10, y: 374, w: 506, h: 48 },
      { ...total('已累充金额:'), x: 22, y: 378 },
      { ...timeLeft, right: 22, y: 388, size: 18 },
      { is: 'scroller', x: 10, y: 427, w: 506, h: 395, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass }] },
    ],
  }) as const;
/**
 * One object serves all three row skins, so a change here shows in each of them. Its 506 is the
 * scroller's width.
 */
const row = tierRow('dbfl_bg_lbd02_png', 506, 140);

export const LcHaoliNewSkin = offerList('LchaolilNewRender', figure) satisfies SkinData;
export const LchaolilNewRenderSkin = row satisfies SkinData;

export const LtCircularSkin = offerList('LtCircularRender') satisfies SkinData;
export const LtCircularRenderSkin = row satisfies SkinData;

export const LimitTimeHaoLiSkin = offerList('LtCircularRender') satisfies SkinData;
export const LimitTimeHaoLiRenderSkin = row satisfies SkinData;
