import { caption, rowGround, value } from '../pieces.ts';
import { cardMark, nameLine, vipMark, vipNumber } from './marks.ts';

/** A friend with a button for him. `showFriend` fills it. */
export const friendRow = <const B extends string>(button: B) =>
  ({
    w: 511,
    h: 109.58,
    kids: [
      rowGround,
      { is: 'DressfaceView', id: 'boxFace', x: 12, y: 12, touch: false, touchKids: false },
      {
        ...nameLine,
        x: 118,
        y: 14,
        kids: [
          {
            ...nameLine,
            id: 'grpVip',
            kids: [
              { ...cardMark, id: 'imgCard', visible: false, inLayout: false },
              { ...cardMark, id: 'imgyue', visible: false, inLayout: false },
              { ...vipMark, id: 'vip_bg' },
              { ...vipNumber, id: 'fntVip' },
            ],
          },
          { ...caption, id: 'lblName', size: 22 },
          { is: 'image', id: 'imgWed', src: 'gz_icon_ql_png', w: 26, h: 26 },
        ],
      },
      { ...caption, text: '勇者等级:', x: 118, y: 46, size: 18 },
      { ...value, id: 'lblLvl', x: 204, y: 46, size: 18 },
      { ...caption, text: '战斗力:', x: 118, y: 74, size: 18 },
      { ...value, id: 'lblFight', x: 184, y: 74, size: 18 },
      { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: button, right: 14, cy: 0, w: 118, h: 52 },
    ],
  }) as const;
