/*
 * Builds the tips for a goddess's ability and for her skill from one common list of parts. The
 * ability tip uses that list as it is, while the skill tip spreads it and adds its own entries on
 * top. A change to the common list therefore shows in both.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture } from '#skin/common/pieces';
import { band, BELOW, bodyText, column, heading, holder, inner, tipWidth } from '#skin/common/tips/parts';

const line = { ...caption, x: 150 } as const;

/**
 * The ground is tied to top and bottom, so it grows with the text; `minH` sets the least height.
 * The icon lies 6 inside its 100-wide frame on each side. `nextGrp` holds the next level's heading
 * and texts, so hiding it removes them together.
 */
const tip = (title: string) =>
  [
    { is: 'image', src: 'tips_bg_pz_4_png', w: tipWidth, top: 0, bottom: 0, grid: [58, 283, 351, 24] },
    band(title),
    { is: 'image', id: 'imgIcon', x: 40, y: 88, w: 88, h: 88 },
    { is: 'image', src: 'nv_jnicon_jnbk_png', x: 34, y: 82, w: 100, h: 100 },
    { ...onPicture, id: 'lblName', x: 150, y: 80, size: 22, bold: true, color: COLOR.highlight },
    { ...line, id: 'lblLvl', y: 112 },
    { ...line, id: 'lblType', y: 140 },
    { is: 'group', id: 'grpStatus', x: 340, y: 78, w: 104, h: 50, kids: [{ is: 'image', id: 'img_states', src: 'ns_txt_wjh_png', cx: 0, cy: 0 }] },
    {
      ...column,
      kids: [
        { is: 'group', w: inner.w, kids: [heading('技能效果'), { ...bodyText, id: 'lblCurDesc', y: BELOW }] },
        {
          is: 'group',
          id: 'nextGrp',
          w: inner.w,
          layout: 'column',
          gap: 8,
          kids: [
            heading('下级效果'),
            { is: 'group', id: 'grpNxt', w: inner.w, kids: [{ ...bodyText, id: 'lbl_nxtStar' }] },
            { is: 'group', w: inner.w, kids: [{ ...bodyText, id: 'lblNextDesc' }] },
          ],
        },
        { ...bodyText, id: 'lbl_actDes', w: inner.w },
      ],
    },
    holder,
  ] as const;

export const GodAbiliitySkillTipSkin = { w: tipWidth, minH: 346, kids: tip('女神异能') } as const satisfies SkinData;

/**
 * `lblCd` continues the 28 step of the lines above it: 112, 140, 168.
 */
export const GodDessSkillTipSkin = {
  w: tipWidth,
  minH: 346,
  kids: [...tip('技能'), { ...line, id: 'lblCd', y: 168 }, { is: 'image', id: 'img_exit', x: 28, y: 76 }, { ...bodyText, id: 'lbl_noDes', visible: false }],
} as const satisfies SkinData;
