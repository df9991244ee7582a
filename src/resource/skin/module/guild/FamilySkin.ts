/*
 * Lays out the guild's grounds as plain data: a tall ground picture, six square sites with a
 * button each, and a strip with the guild's name and entries. The constants hold the geometry the
 * elements share and are spread into each one, so a key written after the spread adds to it or
 * replaces it. A locked building's text lies inside its site's group and moves with it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well } from '#skin/common/pieces';
import { smallAction } from './pieces.ts';

/**
 * Sets the site, the button and the height at which the marker starts, but not the sites' hand-set
 * positions: grp1 ends at 16 + 200 = 216, just 4 before grp3 at 220.
 */
const SIDE = 200;

/**
 * The three states are named but change nothing, so this skin looks the same in each.
 */
const buildingSkin = (src: string) =>
  ({
    w: SIDE,
    h: SIDE,
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { ...onPicture, id: 'labelDisplay', cx: 0, cy: 0, size: 24 },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;

/**
 * Each use adds id, x, y and kids.
 */
const site = { is: 'group', w: SIDE, h: SIDE } as const;
/**
 * Hands the button a skin object of its own instead of a skin's name.
 */
const building = (src: string) => ({ is: 'ScaleButton', skin: buildingSkin(src), label: '' }) as const;
/** The text on a building that is still locked. */
const marker = { ...onPicture, cx: 0, y: SIDE, size: 18, color: COLOR.highlight, touch: false } as const;
/**
 * These lie over the buildings: eff4 at 524, 690 is the middle of grp2. Both touch flags are off
 * so that taps still reach the button.
 */
const effect = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Placed at x 20 and 536, the two boxes each leave 20 to the edge of the 640 width.
 */
const entry = { is: 'group', y: 256, w: 84, h: 84 } as const;

/** The guild's grounds with their six buildings. */
export const FamilySkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      w: 640,
      h: 1280,
      cx: 0,
      cy: -50,
      kids: [
        { is: 'image', src: 'gh_bg_gh_jpg', w: 640, h: 1280 },
        // On high stages the meadow goes on in its mirror image.
        { is: 'image', src: 'gh_bg_gh_jpg', y: 2559, w: 640, h: 1280, scaleY: -1, touch: false },
        { ...site, id: 'grp3', x: 220, y: 420, kids: [{ ...building('gh_panel_yzt_png'), id: 'btn3' }] },
        {
          ...site,
          id: 'grp1',
          x: 16,
          y: 590,
          kids: [
            { ...building('gh_panel_hddt_png'), id: 'btn1' },
            { ...marker, id: 'shenGuoOpen1' },
          ],
        },
        { ...site, id: 'grp2', x: 424, y: 590, kids: [{ ...building('gh_panel_ghbk_png'), id: 'btn2' }] },
        {
          ...site,
          id: 'grp6',
          x: 220,
          y: 740,
          kids: [
            { ...building('gh_panel_ghsl_png'), id: 'btn6' },
            { ...marker, id: 'shenGuoOpen3' },
          ],
        },
        {
          ...site,
          id: 'grp4',
          x: 16,
          y: 910,
          kids: [
            { ...building('gh_panel_ftsd_png'), id: 'btn4' },
            { is: 'image', id: 'img_shop', src: 'itemIcon_17_png', x: 146, y: 104, w: 48, h: 48, touch: false },
            { ...marker, id: 'shenGuoOpen4' },
          ],
        },
        {
          ...site,
          id: 'grp5',
          x: 424,
          y: 910,
          kids: [
            { ...building('gh_panel_jnsx_png'), id: 'btn5' },
            { ...marker, id: 'shenGuoOpen5' },
          ],
        },
        { ...effect, id: 'eff0', x: 232, y: 570 },
        { ...effect, id: 'eff1', x: 408, y: 570 },
        { ...effect, id: 'eff2', x: 232, y: 890 },
        { ...effect, id: 'eff3', x: 408, y: 890 },
        { ...effect, id: 'eff4', x: 524, y: 690 },
      ],
    },
    { ...well, x: 12, y: 138, w: 616, h: 104 },
    { ...onPicture, id: 'lblName', x: 32, y: 152, size: 26, bold: true, color: COLOR.caption },
    { ...onPicture, id: 'lblFigures', x: 32, y: 198 },
    { ...smallAction, id: 'btnMembers', label: '成员', x: 508, y: 168 },
    { ...entry, id: 'actGrp', x: 20, kids: [{ is: 'BtnGetWayRender', id: 'actItem' }] },
    { ...entry, id: 'sgGrp', x: 536, kids: [{ is: 'BtnGetWayRender', id: 'sgItem' }] },
  ],
} as const satisfies SkinData;
