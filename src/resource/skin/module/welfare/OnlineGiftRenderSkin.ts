/*
 * Describes a row of the online gifts: title, rewards, and a button, time or stamp.
 */
import type { SkinData } from '#engine';
import { claimButton, claimedStamp, rewardCells } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround } from '#skin/common/pieces';

/**
 * lblTime covers 352 to 480, so its middle is 416, where the stamp's cx also leads: 250 + 166.
 */
export const OnlineGiftRenderSkin = {
  w: 500,
  h: 158,
  kids: [
    rowGround,
    { ...caption, id: 'lblTitle', x: 20, y: 10 },
    { ...rewardCells, y: 42 },
    { ...claimButton, id: 'btnGet', cy: 10 },
    { ...onPicture, id: 'lblTime', right: 20, cy: 10, w: 128, align: 'center', color: COLOR.time },
    { ...claimedStamp, cx: 166, cy: 10 },
  ],
} as const satisfies SkinData;
