/*
 * Puts a button beside a scrolling sheet of emoji tiles. The sheet shows four columns and two rows
 * of 120 without gaps, which fill its 480 by 240 exactly, so the tile size and the sheet size must
 * change together.
 */
import type { SkinData } from '#engine';

/** Emoji to throw into a fight; the button shows and hides them. */
export const SceneEmojiChatSkin = {
  w: 553,
  h: 240,
  through: true,
  kids: [
    { is: 'image', id: 'btnEmoji', src: 'sjboss_btn_dm_png', x: 0, y: 107, w: 64, h: 64 },
    {
      is: 'scroller',
      id: 'emojiScroll',
      x: 73,
      y: 0,
      w: 480,
      h: 240,
      horizontal: 'off',
      kids: [
        {
          is: 'list',
          id: 'emojiList',
          row: 'WorldBossEmojiRenderSkin',
          rowClass: 'WorldBossEmojiRender',
          layout: 'tile',
          columns: 4,
          rows: 2,
          gap: 0,
          align: 'left',
          valign: 'top',
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The picture is not in the skin: `grp_eff` is an empty group over the tile's ground, and it takes
 * no touches, which leaves them to the tile.
 */
export const WorldBossEmojiRenderSkin = {
  w: 120,
  h: 120,
  kids: [
    { is: 'image', src: 'sjboss_dm_bg_png', w: 120, h: 120, grid: [7, 7, 46, 46] },
    { is: 'group', id: 'grp_eff', w: 120, h: 120, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
