/*
 * Lays out the screens of the team boss: a small panel with two faces and an invite button, the
 * matching display during the fight, a popup to confirm help, and a prize wheel. They hold only
 * positions, pictures and starting visibility; ids are the handles for whatever changes at run
 * time. Later kids are drawn over earlier ones, which the wheel and the small panel depend on.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

const face = { is: 'DressfaceView', scale: 0.8, cx: 0 } as const;

/**
 * grpJia, the plus sign, lies over otherHead and starts hidden, as does imgTouch. Both are centred
 * on y 124 (86 + 38 and 75 + 49), so moving one means moving the other. imgTouch ignores taps, so
 * it doesn't block what it frames.
 */
export const TeamBossSkin = {
  w: 84,
  h: 212,
  kids: [
    { ...face, id: 'myHead', y: 0 },
    { ...face, id: 'otherHead', y: 84 },
    {
      is: 'group',
      id: 'grpJia',
      cx: 0,
      y: 86,
      w: 76,
      h: 76,
      visible: false,
      kids: [
        { is: 'image', src: 'main_icn_tx_png', ...whole },
        { ...onPicture, text: '+', size: 44, bold: true, color: COLOR.highlight, cx: 0, cy: 0 },
      ],
    },
    { is: 'image', id: 'imgTouch', src: 'zdboss_xz_png', cx: 0, y: 75, w: 98, h: 98, visible: false, touch: false },
    { is: 'ScaleButton', id: 'btnJia', skin: 'Button3Skin', label: '邀请好友', fontSize: 17, cx: 0, y: 170, w: 96, h: 42 },
  ],
} as const satisfies SkinData;

/**
 * The h after displaySize wins over any height in it. The panel is centred vertically and takes no
 * taps, neither itself nor through its kids, so it can't block the fight below.
 */
export const TeamBossFightSkin = {
  ...displaySize,
  h: 900,
  kids: [
    {
      is: 'group',
      x: 6,
      cy: 0,
      w: 104,
      h: 222,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'zdboss_txt_dw_png', cx: 0, y: 6 },
        { ...face, id: 'myHead', y: 44 },
        { ...face, id: 'otherHead', y: 130 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The upper part is placed from the top and the rest from the bottom: bossGrp covers y 209 to 439
 * (575 - 136 - 230 = 209), just below the well that ends at 200. In txtCount, is must follow the
 * spread of value to replace the kind of element.
 */
export const ShareHelpSkin = {
  w: 554,
  h: 575,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zdboss_title_xz_png', ...whole },
    { ...well, x: 22, y: 84, w: 510, h: 116 },
    { is: 'DressfaceView', id: 'headItem', x: 34, y: 92 },
    { ...caption, id: 'txtPlayerName', x: 148, y: 98, size: 22, bold: true },
    { ...value, id: 'txtDsc', x: 148, y: 132, w: 370, lineSpacing: 6 },
    { is: 'RewardFigure', id: 'bossGrp', cx: 0, bottom: 136, w: 300, h: 230 },
    { ...value, is: 'RichTextField', id: 'txtCount', cx: 0, bottom: 104 },
    { is: 'ScaleButton', id: 'btnOk', skin: 'Button3Skin', label: '确认', cx: 0, bottom: 32, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

const hubButton = pictureOnly('zdboss_btn_zp_png');

/**
 * The pointer turns about the anchor of arrowGrp, (78, 264), which sits at (280, 283) near the
 * wheel's centre. The picture inside ends at y 114 + 150 = 264, so its foot stays on that pivot;
 * changing its height or y alone would make it swing off centre. btnTurn comes later and covers
 * the foot, with its own centre at (280, 280).
 */
export const ShareTurntableSkin = {
  w: 559,
  h: 700,
  kids: [
    { is: 'image', src: 'zdboss_prizeWheel_png', w: 559, h: 559 },
    { is: 'group', id: 'itemGrp', x: 280, y: 280, through: true },
    {
      is: 'group',
      id: 'arrowGrp',
      x: 280,
      y: 283,
      ax: 78,
      ay: 264,
      w: 155,
      h: 274,
      touch: false,
      touchKids: false,
      kids: [{ is: 'image', src: 'zdboss_prizePointer_png', cx: 0, y: 114, w: 60, h: 150 }],
    },
    { is: 'ScaleButton', id: 'btnTurn', skin: hubButton, x: 225, y: 224, w: 110, h: 112 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonCloseRedSkin', right: 0, y: 0 },
    {
      is: 'group',
      cx: 0,
      y: 580,
      layout: 'row',
      gap: 4,
      kids: [
        { ...onPicture, id: 'txtName', size: 22, color: COLOR.highlight },
        { ...onPicture, text: '送来的谢礼', size: 22 },
      ],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '免费领奖', cx: 0, y: 628, w: 180, h: 62 },
  ],
} as const satisfies SkinData;
