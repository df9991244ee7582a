import type { SkinData } from '#engine';

const middle = { cx: 0, cy: 0 } as const;

/** A player's head in its frame. Without a size in the layout around it, it is as large as its pictures. */
export const DressfaceSkin = {
  kids: [
    { is: 'image', id: 'img_role', src: 'main_tx_1_png', cx: 0, cy: 1 },
    { is: 'image', id: 'img_kuang', src: 'main_icn_tx_png', ...middle, touch: false },
  ],
} as const satisfies SkinData;

export const PlayerFaceSkin = {
  kids: [
    { is: 'image', id: 'imgFace', src: 'main_tx_1_png', ...middle, scale: 0.8 },
    { is: 'image', id: 'imgBg', src: 'main_icn_tx_png', ...middle, scale: 0.8 },
  ],
} as const satisfies SkinData;

const ground = { is: 'image', cx: 0, visible: false } as const;

/** A monster's head on one of four grounds. */
export const MonsterFaceSkin = {
  w: 120,
  h: 116,
  kids: [
    { ...ground, id: 'imgBg1', src: 'sjboss_bstx02_png', cy: 0, scale: 1.32 },
    { ...ground, id: 'imgBg2', src: 'sjboss_bstx_png', cy: 0 },
    { ...ground, id: 'imgBg3', src: 'ns_icn_txk_png', y: -7, scale: 0.88 },
    { ...ground, id: 'imgBg4', src: 'tlxj_db_02_png', cy: 0, visible: true },
    // Rises over the edge of its ground.
    { is: 'image', id: 'imgBoss', src: 'body_head_500_png', cx: 0, bottom: 24 },
  ],
} as const satisfies SkinData;

/** A channel's membership beside a name: its level, then its kind. */
export const BlueInfoItemSkin = {
  kids: [
    {
      is: 'group',
      layout: 'row',
      gap: 0,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgLvl' },
        { is: 'image', id: 'imgType' },
      ],
    },
  ],
} as const satisfies SkinData;
