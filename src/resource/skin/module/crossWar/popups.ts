/*
 * Describes two popups of the cross-server war as plain data: an introduction in four steps and a
 * podium for the best three guilds. Two helper functions build the repeated pieces from a
 * position, and the skins place the results among their kids, so the offsets inside a piece are
 * kept in one spot.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { bannerName } from './hub.ts';

/**
 * The cards are 104 high and placed 112 apart, from 130 to 466, so gaps of 8 remain and the last
 * one ends at 570 of the popup's 640. Longer words wrap at 460, but the card does not grow with
 * them.
 */
const step = (title: string, words: string, y: number) =>
  ({
    is: 'group',
    x: 30,
    y,
    w: 500,
    h: 104,
    kids: [
      { ...well, ...whole },
      { ...caption, text: title, x: 20, y: 14, size: 24, bold: true },
      { ...value, text: words, x: 20, y: 50, w: 460, size: 18, wrap: true, lineSpacing: 4 },
    ],
  }) as const;

/** Introduces the cross-server war, once. */
export const CrossSgzdFirstEnterSkin = {
  w: 560,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'yhzc_txt_kfsyzd_png', ...whole },
    { ...caption, text: '公会战现在与其他服务器的公会一同进行！', cx: 0, y: 92 },
    step('一、活跃竞赛', '完成公会任务提升公会活跃度，活跃榜靠前的公会获得参赛资格。', 130),
    step('二、竞猜', '参赛名单公布后，每位玩家可以押注一个公会，名次越高奖励越好。', 242),
    step('三、决赛', '参赛公会的成员前往战场，夺取战旗，率先达到目标积分的公会获胜。', 354),
    step('四、荣耀', '冠军公会统治神域，获得专属称号与丰厚奖励。', 466),
  ],
} as const satisfies SkinData;

/**
 * The const type parameter keeps ids such as img1 literal in the skin's type. Everything is offset
 * from the picture's corner: place 1 at (235, 190) gets its texts at y 256 and 290.
 */
const banner = <const N extends 1 | 2 | 3>(place: N, x: number, y: number) =>
  [
    { is: 'image', id: `img${place}`, src: `syzd_bg_qz_${place}_png`, x, y, w: 170, h: 300 },
    { ...onPicture, id: `txt_sq${place}`, x: x + 10, y: y + 66, w: 150, align: 'center', size: 18 },
    { ...bannerName, id: `txt_fa${place}`, x: x + 70, y: y + 100 },
    { is: 'image', id: `img_no${place}`, x: x + 35, y: y + 140, w: 100 },
  ] as const;

/** The season's result: its best three guilds. */
export const CrossSgzdResultSkin = {
  w: 640,
  h: 860,
  kids: [
    { is: 'image', src: 'yhzc_txt_kfsyzd_png', cx: 0, y: 60 },
    { is: 'group', id: 'eftGrp', cx: 0, y: 300, w: 0, h: 0 },
    ...banner(2, 30, 270),
    ...banner(1, 235, 190),
    ...banner(3, 440, 270),
    { ...onPicture, text: '奖励已通过邮件发放', cx: 0, y: 680 },
    {
      is: 'group',
      id: 'btnRank',
      cx: 0,
      y: 716,
      w: 160,
      h: 44,
      kids: [{ ...onPicture, text: '查看排行', cx: 0, cy: 0, size: 22, underline: true, color: COLOR.good }],
    },
  ],
} as const satisfies SkinData;
