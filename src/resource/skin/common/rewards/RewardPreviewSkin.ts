/*
 * Lays out a popup that lists sections of rewards, each with a caption and a row of items. The
 * list hangs from the top and the note from the bottom, so a change of height moves only the note.
 */
import type { SkinData } from '#engine';
import { caption, value, well, whole } from '../pieces.ts';

/** The possible rewards of a fight. The view makes the popup as high as its sections. */
export const RewardPreviewSkin = {
  w: 500,
  h: 300,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'sjboss_title_jl_png', ...whole },
    { is: 'list', id: 'sectionList', x: 22, y: 70, layout: 'column', gap: 10, rowClass: 'RewardSectionRender' },
    { ...value, id: 'txtNote', x: 30, bottom: 30, w: 440, size: 18, align: 'center', lineSpacing: 4 },
  ],
} as const satisfies SkinData;

/**
 * Sideways scrolling starts once the items need more than `maxW`, 436, which leaves 10 on either
 * side.
 */
export const RewardSectionSkin = {
  w: 456,
  h: 166,
  kids: [
    { ...well, ...whole },
    { ...caption, id: 'txtCaption', cx: 0, y: 10 },
    {
      is: 'scroller',
      cx: 0,
      y: 42,
      maxW: 436,
      h: 118,
      vertical: 'off',
      kids: [{ is: 'list', id: 'rewardList', layout: 'row', gap: 18, padding: [2, 10, 0, 10], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;
