import type { SkinData } from '#engine';
import { displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, well, whole } from '#skin/common/pieces';

/** Display over a biography scene. */
export const ZjFbSceneFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      cx: 0,
      y: 130,
      w: 230,
      h: 34,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtTime', size: 20, color: COLOR.time, cx: 0, cy: 0 },
      ],
    },
    { is: 'list', id: 'lstMons', x: 12, y: 176, layout: 'column', gap: 14, rowClass: 'ZjFbSceneMonsRender' },
    { ...fieldButton('btnFind', 'cbw_icn_mz_png', '寻找'), right: 12, y: 130 },
    { ...fieldButton('btnMethod', 'pvp_btn_gz_png', '攻略'), right: 12, y: 222 },
    { ...fieldButton('btnBuff', 'cbw_btn_buff_png', '状态'), right: 12, y: 314 },
    { is: 'ZjFbFightView', id: 'firstReward', x: 0, bottom: 396 },
    { is: 'list', id: 'lstAssist', cx: 0, bottom: 306, layout: 'row', gap: 22, rowClass: 'zjFbAssitBuffGridRender' },
  ],
} as const satisfies SkinData;

/** Panel with the rewards of the first victory, which slides out. */
export const ZjFbFightSkin = {
  w: 313,
  h: 174,
  touch: false,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'maskGrp',
      ...whole,
      kids: [
        {
          is: 'group',
          id: 'opGrp',
          x: 0,
          y: 0,
          w: 313,
          h: 174,
          kids: [
            { ...well, ...whole },
            { ...caption, text: '首次通关可获得', cx: 0, y: 14 },
            { is: 'list', id: 'list_reward', layout: 'row', gap: 12, cx: 0, y: 50, scale: 0.85, rowClass: 'GridTipsItemView' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
