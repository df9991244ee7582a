/*
 * Static layouts for looking at another player, plus the hub whose icons lead to his pages. The
 * two skins are plain data: backgrounds stand first in the kids, and a full-size grpInfo group
 * holds what is known about the player. Beside that group stands a centred note for the case that
 * there is nothing to show, so a view can swap the group and the note by their ids. The four
 * constants below keep the group, the note and the lists alike in both skins.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { cardMark, nameLine, playerMarks } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, well, whole } from '#skin/common/pieces';

/**
 * Three icons in display order. Only the last one carries a moduleId, so it names the module that
 * it opens; the first two have just a label and an icon, and their position in the array is what
 * tells them apart.
 */
export const OtherInfoSkin = hub(
  [
    { label: '装  备', icon: 'btn_fun_1_png' },
    { label: '女  神', icon: 'btn_fun_20_1_png' },
    { label: '对  比', icon: 'btn_fun_67_2_png', moduleId: Module.playerDetails },
  ],
  besideGoddess,
);

/**
 * Spread first and then given its kids, so both skins keep the same id and size for the part with
 * the player's data. The background and the note stay outside it and are not affected when this
 * group is hidden.
 */
const content = { is: 'group', id: 'grpInfo', ...whole, through: true } as const;
/**
 * Has no id or text of its own: each skin adds them after the spread, lblUnknown for the equipment
 * and lblNone for the goddesses.
 */
const note = { ...onPicture, cx: 0, y: 480, size: 24 } as const;
/**
 * One column of equipment; the id and x come from the place of use. With cells 90 wide the left
 * column covers 24 to 114 and the right one 526 to 616, which leaves 24 at both edges of the 640
 * page and 16 on either side of the figure at 130 to 510.
 */
const cells = { is: 'list', y: 196, layout: 'column', gap: 8, rowClass: 'GridTipsItemView' } as const;
/**
 * The same two-column list serves both skins under one id, which is no clash because they are
 * separate skins. The scroller around it sets the room: 580 wide and stretched to the foot for
 * equipment, but 564 by 84 for a goddess, where more rows must be scrolled.
 */
const props = { is: 'list', id: 'lstProps', layout: 'tile', columns: 2, gap: [0, 8], rowClass: 'PropRender' } as const;

/** Another player's figure, between his equipment. */
export const OtherEquipInfoSkin = {
  w: 640,
  h: 1080,
  kids: [
    { is: 'image', src: 'ckwj_bg_jpg', ...whole },
    { ...note, id: 'lblUnknown', text: '暂时没有这位玩家的信息' },
    {
      ...content,
      kids: [
        {
          ...nameLine,
          id: 'grpName',
          cx: 0,
          y: 138,
          kids: [{ ...onPicture, id: 'lblName', size: 26, bold: true, color: COLOR.caption }, ...playerMarks, { ...cardMark, id: 'imgZun' }],
        },
        { ...onPicture, id: 'lblFacts', cx: 0, y: 174 },
        { is: 'RewardFigure', id: 'figure', x: 130, y: 230, w: 380, h: 370 },
        { ...cells, id: 'lstLeft', x: 24 },
        { ...cells, id: 'lstRight', x: 526 },
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 612 },
        { ...well, x: 16, w: 608, top: 684, bottom: 10 },
        { is: 'scroller', x: 40, w: 580, top: 698, bottom: 20, horizontal: 'off', kids: [props] },
      ],
    },
  ],
} as const satisfies SkinData;

/** One of another player's goddesses. */
export const OtherGoddessInfoSkin = {
  w: 640,
  h: 1080,
  kids: [
    { is: 'image', id: 'img_bg_top', src: 'ckwj_bg_ns_1_jpg', w: 640, h: 256 },
    { is: 'image', id: 'img_bg', src: 'ckwj_bg_ns_2_jpg', w: 640, top: 256, bottom: 0 },
    { is: 'rect', id: 'boxMask', color: COLOR.white, ...whole },
    { is: 'group', id: 'boxGod', x: 320, y: 430, scale: 0.6, touch: false, touchKids: false },
    { ...note, id: 'lblNone', text: '对方还没有女神' },
    {
      ...content,
      kids: [
        {
          is: 'group',
          id: 'group_top',
          x: 24,
          y: 140,
          kids: [
            {
              ...nameLine,
              id: 'group_name',
              h: 44,
              kids: [
                { is: 'image', id: 'img_quality' },
                { is: 'image', id: 'img_name' },
              ],
            },
            {
              ...nameLine,
              id: 'boxTypeView',
              y: 52,
              h: 36,
              kids: [
                { is: 'image', id: 'imgType', w: 36, h: 36 },
                { ...onPicture, id: 'lbl_godType' },
              ],
            },
            { ...onPicture, id: 'lblLvl', y: 98 },
            { ...onPicture, id: 'lblStar', y: 128 },
          ],
        },
        { ...onPicture, id: 'lblFightTips', text: '出战中', right: 28, y: 150, size: 22, bold: true, color: COLOR.time },
        { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 16, y: 400 },
        { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight4Skin', x: 573, y: 400 },
        { is: 'CombatModuleView', id: 'combatView', cx: 0, bottom: 300 },
        { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], x: 16, w: 608, bottom: 10, h: 284 },
        {
          is: 'scroller',
          id: 'scrolSkill',
          x: 28,
          w: 584,
          bottom: 160,
          h: 122,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstSkill', layout: 'row', gap: 0, align: 'center', rowClass: 'GodDessGetTipRender' }],
        },
        { ...well, x: 28, w: 584, bottom: 22, h: 134 },
        { ...caption, id: 'lblprop', text: '角色加成', x: 44, bottom: 122, bold: true },
        { ...caption, id: 'lblAddProp', right: 44, bottom: 122, color: COLOR.good },
        { is: 'scroller', x: 44, w: 564, bottom: 28, h: 84, horizontal: 'off', kids: [props] },
      ],
    },
  ],
} as const satisfies SkinData;
