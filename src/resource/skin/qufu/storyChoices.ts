/*
 * Lays out the steps in which the player picks a character and a name, chooses between two
 * goddesses, sees the one who came, and is shown where the journey begins. Each screen is 640 x
 * 1100, yet some pictures run past that: the shades end at 1330, for example 690 + 640, so that a
 * taller stage has no bare strip below. Groups without kids, such as `group_role` and
 * `group_godDB`, only mark a place for figures that are added later. As later kids lie on top, the
 * shades come after the figures and before the words and buttons.
 */
import type { SkinData } from '#engine';

/**
 * Shared by the headings of three screens, which add the text and the y: 60, 74 and 110. It has
 * neither an id nor a width. The words are therefore fixed where it is used, and `cx` centres them
 * whatever their length. The longest, with nine characters, takes about 9 * (34 + 3) = 333 of the
 * 640, so there is room for a longer one before the size has to go down. The dark outline keeps
 * the pale letters readable over bright pictures.
 */
const heading = { is: 'label', cx: 0, size: 34, bold: true, color: 0xfff3c0, stroke: 2.4, strokeColor: 0x3a1b33, letterSpacing: 3 } as const;

/** The player's first choice: who he is. */
export const JQCreateRoleSkin = {
  w: 640,
  h: 1100,
  kids: [
    { ...heading, text: '你是谁？', y: 60 },
    { is: 'group', id: 'group_role', x: 320, y: 470, touch: false, touchKids: false },
    { is: 'image', src: 'qufudl_shade_png', x: 0, y: 690, w: 640, h: 640, touch: false },
    { is: 'button', id: 'btnMan', x: 40, y: 600, w: 72, h: 92, skin: 'QIconButtonSkin', icon: 'qufu_btn_man_png', label: '勇者' },
    { is: 'button', id: 'btnWoman', x: 528, y: 600, w: 72, h: 92, skin: 'QIconButtonSkin', icon: 'qufu_btn_woman_png', label: '圣女' },
    {
      is: 'group',
      cx: 0,
      y: 806,
      w: 440,
      h: 56,
      kids: [
        { is: 'input', id: 'inputName', skin: 'TextInputQufuSkin', x: 40, y: 0, w: 300, h: 56, prompt: '请输入名字', maxChars: 6 },
        {
          is: 'button',
          id: 'btnDice',
          x: 352,
          y: -4,
          w: 64,
          h: 64,
          skin: { w: 64, h: 64, kids: [{ is: 'image', src: 'qufu_btn_sx_png', cx: 0, cy: 0, w: 64, h: 66 }], states: { up: {}, down: {}, disabled: {} } },
        },
      ],
    },
    { is: 'button', id: 'btnOk', cx: 0, y: 900, w: 240, h: 72, fontSize: 28, skin: 'QButton3Skin', label: '踏上旅程' },
  ],
} as const satisfies SkinData;

/**
 * Makes one half of the choice. `element` goes into the ids, so 'fire' gives `group_fireQiYue` and
 * `group_fireBtnDB`, and code that looks them up depends on this pattern. The anchor is the middle
 * of the card, so `x` is a centre: 160 covers 0 to 320 and 480 covers 320 to 640, side by side
 * without overlap, and a change of scale keeps the card in place. From top to bottom it covers 250
 * to 1000, just above `lbl_time` at 1014. What looks like a button is a picture and a label; the
 * picture takes no touch, so the tap belongs to the card.
 */
const card = (element: 'fire' | 'ice', name: string, about: string, x: number, title: number, button: string) =>
  ({
    is: 'group',
    id: `group_${element}QiYue`,
    x,
    y: 625,
    w: 320,
    h: 750,
    ax: 160,
    ay: 375,
    kids: [
      { is: 'group', id: `group_${element}BtnDB`, x: 160, y: 700, touch: false, touchKids: false },
      { is: 'image', src: 'qufu3ji_bg_9g_01_png', grid: [26, 20, 52, 45], x: 29, y: 546, w: 262, h: 114, alpha: 0.86, touch: false },
      { is: 'label', text: name, cx: 0, y: 554, size: 30, bold: true, color: title, stroke: 2.2, strokeColor: 0x1c1440 },
      { is: 'label', text: about, cx: 0, y: 597, w: 250, size: 20, align: 'center', lineSpacing: 5, stroke: 1.4, strokeColor: 0x1c1440 },
      { is: 'image', src: button, cx: 0, y: 668, w: 190, h: 60, touch: false },
      { is: 'label', text: '缔结契约', cx: 0, y: 682, size: 24, bold: true, color: 0xf8f2d4, stroke: 1.6, strokeColor: 0x3a1430 },
    ],
  }) as const;

/** The first goddess: fire or ice. */
export const JQCreateGodSkin = {
  w: 640,
  h: 1100,
  kids: [
    { ...heading, text: '选择与你同行的女神', y: 74 },
    { is: 'group', id: 'group_godDB', x: 320, y: 530, touch: false, touchKids: false },
    { is: 'image', src: 'qufudl_shade_png', x: 0, y: 700, w: 640, h: 630, touch: false },
    card('fire', '烈焰女神', '热烈而直率\n以不灭之火灼烧敌人', 160, 0xffb08a, 'qufu_btn_red01_png'),
    card('ice', '冰霜女神', '沉静而温柔\n以极北寒冰冻结敌人', 480, 0xb8e6ff, 'qufu_btn_red02_png'),
    { is: 'label', id: 'lbl_time', cx: 0, y: 1014, size: 20, color: 0x9cf05a, stroke: 1.4, strokeColor: 0x1c1440 },
  ],
} as const satisfies SkinData;

/** A goddess in small: her head, name and quality. */
export const JQGodActItemSkin = {
  w: 132,
  h: 114,
  kids: [
    { is: 'image', id: 'imgBg', src: 'jq_ns_nsbg_4_png', x: 0, y: 0, w: 132, h: 114 },
    { is: 'image', id: 'imgHead', src: 'jq_godHead_1_png', cx: 0, y: 8, w: 92, h: 92 },
    { is: 'image', src: 'jq_ns_nsbg_namedb_png', cx: 0, y: 82, w: 128, h: 30 },
    { is: 'label', id: 'lblName', cx: 0, y: 87, size: 18, color: 0xf65c20, stroke: 1.4 },
    { is: 'label', id: 'lblInfo', text: '全章节3星可获得', cx: 0, y: 118, size: 18, color: 0xfce09d, stroke: 1.4 },
    { is: 'image', id: 'img_quality', src: 'jq_ns_bq_3_png', x: 2, y: -6, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/** The goddess who came shows herself. */
export const JQGodActSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', id: 'imgLine0', src: 'jq_srsj_panel_lxa_4_1_png', x: 0, y: 0, w: 640, h: 1100, touch: false },
    { is: 'rect', x: 0, y: -300, w: 640, h: 1700, color: 0x130c30, alpha: 0.5, touch: false },
    {
      is: 'group',
      id: 'grpBg',
      x: 320,
      y: 520,
      w: 558,
      h: 558,
      ax: 279,
      ay: 279,
      touch: false,
      touchKids: false,
      kids: [{ is: 'image', id: 'imgBg', src: 'jq_srsj_panel_fz04_png', x: 0, y: 0, w: 558, h: 558 }],
    },
    { is: 'group', id: 'grpGoddess', x: 70, y: 180, w: 500, h: 680, touch: false, through: true },
    { is: 'group', id: 'hotspot', x: 26, y: 90, w: 588, h: 890 },
    {
      is: 'group',
      id: 'grpTop',
      x: 0,
      y: 0,
      w: 640,
      h: 180,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'JQGodActItemView', id: 'goddessItem', skin: 'JQGodActItemSkin', x: 30, y: 66, scale: 0.8 },
        { is: 'image', id: 'img_active', src: 'jq_ns_bg_jhxns_png', cx: 0, y: 54, w: 360, h: 84 },
      ],
    },
    { is: 'image', src: 'qufudl_shade_png', x: 0, y: 820, w: 640, h: 510, touch: false },
    { is: 'label', id: 'lbl_about', cx: 0, y: 940, w: 610, size: 20, align: 'center', lineSpacing: 8, stroke: 1.6, strokeColor: 0x1c1440 },
    {
      is: 'group',
      cx: 0,
      y: 1030,
      layout: 'row',
      gap: 10,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'label', id: 'lbl_des', text: '点击任意位置关闭', size: 20, color: 0xfce09d, stroke: 1.4 },
        { is: 'label', id: 'lbl_time', text: '(0s)', size: 20, color: 0x9cf05a, stroke: 1.4 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The world that lies ahead, and the place where it begins. */
export const JQWorldMapSkin = {
  w: 640,
  h: 1100,
  kids: [
    {
      is: 'group',
      id: 'grpCont',
      left: 0,
      right: 0,
      cy: 0,
      h: 1280,
      kids: [
        { is: 'image', src: 'jq_worldmap_jpg', x: 0, y: 0, w: 1240, h: 1280 },
        {
          is: 'group',
          id: 'grpClk',
          x: 800,
          y: 560,
          w: 240,
          h: 260,
          kids: [
            { is: 'image', id: 'img_circle', src: 'qufu_xz_png', x: 120, y: 150, w: 90, h: 90, ax: 45, ay: 45 },
            { is: 'group', id: 'grpEff', x: 120, y: 120, kids: [{ is: 'group' }, { is: 'group' }] },
            { is: 'group', id: 'grp_arrow', x: 0, y: 135, kids: [{ is: 'image', src: 'jq_pointer_png', x: 85, y: -122, w: 70, h: 54 }] },
            { is: 'label', text: '晨曦草原', cx: 0, y: 214, size: 24, bold: true, color: 0xfff4d6, stroke: 2.2, strokeColor: 0x22143a },
          ],
        },
      ],
    },
    { ...heading, text: '冒险，从这里开始', y: 110 },
  ],
} as const satisfies SkinData;
