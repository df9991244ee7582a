import { COLOR } from '#skin/common/colors';
import { value } from '#skin/common/pieces';

/** Tells that a list is empty. */
export const emptyNote = (text: string) =>
  ({
    is: 'group',
    id: 'grpNo',
    cx: 0,
    cy: 20,
    w: 320,
    h: 200,
    touch: false,
    touchKids: false,
    kids: [
      { is: 'image', src: 'gh_ghboss_panel_wjl_png', cx: 0, y: 10, w: 120, h: 120 },
      { ...value, text, color: COLOR.quiet, cx: 0, y: 146 },
    ],
  }) as const;

/** The points that the realms give. */
export const realmPoint = { is: 'image', src: 'xicn_mjds_01_png', w: 36, h: 36, touch: false } as const;
export const TITLE = 'nscz_title_nscz_png';
