/*
 * Describes two life popups as plain, read-only data: the preview that sets the present stage
 * beside the next, and the success popup for a stage just reached. Entries with an id are the
 * handles a view can fill, while the rest is fixed decoration. The success popup spreads its stage
 * and info area from the shared success frame and adds only its own rows. In that popup the label
 * lblAct at y 176 lies inside the band of the skill scroller, y 140 to 252, so both showing at
 * once would overlap.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { successClose, successGround, successInfo, successSize, successStage } from '#skin/common/frame/success';

/**
 * Spread first in each row, so that keys written after it win. The row sets the x of its kids,
 * which is why they carry none.
 */
const line = { is: 'group', layout: 'row', gap: 8, valign: 'middle' } as const;
/**
 * The keys after the spread replace those of caption, so their order matters.
 */
const number = { ...caption, size: 32, bold: true, color: COLOR.highlight } as const;

/**
 * The type parameters keep each id as a literal type, which plain string parameters would lose.
 * The 80 px icon starts at y 4 and the 88 px picture at y 0, both centred, which leaves a rim of 4
 * px on each side.
 */
const skill = <G extends string, I extends string, N extends string, L extends string>(id: G, icon: I, name: N, level: L) =>
  ({
    is: 'group',
    id,
    w: 140,
    h: 146,
    kids: [
      { is: 'image', id: icon, cx: 0, y: 4, w: 80, h: 80 },
      { is: 'image', src: 'nv_jnicon_jnbk_png', cx: 0, y: 0, w: 88, h: 88 },
      { ...caption, id: name, cx: 0, y: 94 },
      { ...value, id: level, cx: 0, y: 120 },
    ],
  }) as const;

/** The preview of the next job stage beside the present one. */
export const LifeSkillLevelUpSkin = {
  w: 544,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '进阶预览', w: 544, h: 520 },
    {
      ...line,
      cx: 0,
      y: 84,
      h: 48,
      kids: [
        { ...number, id: 'curStage' },
        { is: 'image', id: 'curName', src: 'kftt_numb_0010_png' },
        { is: 'image', id: 'imgJiantou', src: 'jw_icn_jt02_png' },
        { ...number, id: 'nxtStage' },
        { is: 'image', src: 'kftt_numb_0010_png' },
      ],
    },
    { ...well, x: 22, y: 140, w: 500, h: 178 },
    {
      is: 'group',
      x: 94,
      y: 158,
      w: 356,
      h: 146,
      kids: [skill('grpcur', 'imgCurSkill', 'txtCur', 'lblCurLvl'), skill('grpnxt', 'imgNextSkill', 'txtNext', 'lblNxtLvl')],
    },
    { ...well, x: 22, y: 328, w: 500, h: 160 },
    { is: 'list', id: 'listProp', x: 56, y: 344, w: 460, layout: 'column', gap: 9, rowClass: 'Prop2Render' },
  ],
} as const satisfies SkinData;

/** Celebrates a new job stage. */
export const LifeItemAlertSkin = {
  ...successSize,
  kids: [
    ...successStage('zs_bg_1zcg_png'),
    {
      ...successInfo,
      kids: [
        successGround,
        {
          ...line,
          cx: 0,
          y: 14,
          h: 40,
          kids: [
            { ...caption, text: '战力提升', size: 22 },
            { is: 'bitmapLabel', id: 'fntCombat', font: 'main_numb_1_fnt', text: '0' },
          ],
        },
        { is: 'list', id: 'listProp', x: 30, y: 64, layout: 'tile', columns: 2, cellW: 180, gap: [8, 2], rowClass: 'Prop3Render' },
        { ...onPicture, id: 'lblAct', text: '职业技能的效果已提升', cx: 0, y: 176, color: COLOR.good },
        {
          is: 'scroller',
          id: 'scrol',
          cx: 0,
          y: 140,
          maxW: 388,
          h: 112,
          vertical: 'off',
          kids: [{ is: 'list', id: 'skillList', layout: 'row', gap: 10, rowClass: 'LifeSkillRender' }],
        },
        successClose,
      ],
    },
  ],
} as const satisfies SkinData;
