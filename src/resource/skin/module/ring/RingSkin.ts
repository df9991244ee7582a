/*
 * Lays out the ring popup, its tabs, the page of a ring and the buttons of the wraiths around it.
 * The popup keeps an empty group, stackView, of 534 by 670, the very size of the page skin, so a
 * change to one calls for the other. Tabs switch their look through states, while the page leaves
 * such choices to code: lblSkillAct and lblSkillHint, for example, stand on the same spot and both
 * start visible.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/**
 * Width and height repeat those of RingBtnSkin, which is referred to by its name in a string, so
 * renaming that constant means changing this as well. The tag tells the tabs apart, and their x
 * step of 124 leaves 14 between them.
 */
const tab = { is: 'TabBtn', skin: 'RingBtnSkin', label: '', w: 110, h: 104 } as const;

/**
 * stackView ends at y 736 and so reaches 10 into the well that starts at 726. The well and the
 * tabs come later in the list and cover that strip, so the order matters. btnEye stands in the
 * same row but outside the TabBar: it is a plain button and not a third tab.
 */
export const RingSkin = {
  w: 549,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jzxt_title_phjz_png', w: 549, h: 860 },
    { is: 'group', id: 'stackView', x: 7, y: 66, w: 534, h: 670, through: true },
    { ...well, x: 22, y: 726, w: 505, h: 108 },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 40,
      y: 728,
      kids: [
        { ...tab, tag: 0, x: 0 },
        { ...tab, tag: 1, x: 124 },
      ],
    },
    { is: 'ScaleButton', id: 'btnEye', skin: 'CaptionButtonSkin', icon: 'jzxt_btn_tqzy_png', label: '天启之眼', x: 420, y: 734 },
  ],
} as const satisfies SkinData;

/** A ring's tab. */
export const RingBtnSkin = {
  w: 110,
  h: 104,
  kids: [
    { is: 'image', id: 'imgBg', src: 'js_icn_mfjz_png', cx: 0, y: 4, w: 84, h: 84 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 10 },
    { is: 'group', id: 'grpEff', x: 55, y: 44, touch: false, touchKids: false },
    { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', cx: 0, y: 26 },
    { is: 'image', id: 'img_select', src: 'jzxt_btn_jzxz_png', cx: 0, y: -4, w: 100, h: 100, visible: false },
    { ...well, x: 3, y: 76, w: 104, h: 26 },
    { is: 'image', id: 'imgName', src: 'js_txt_phjz_png', cx: 0, cy: 37, scale: 0.8 },
  ],
  states: { up: {}, down: { img_select: { visible: true } } },
} as const satisfies SkinData;

/**
 * The src of imgIcon is a starting picture, and since the part has an id it can be replaced for
 * each wraith. grpEff comes after the icon, so an effect put there plays over it, and with touch
 * off it leaves taps to the button.
 */
export const RingWraithsBtnSkin = {
  w: 92,
  h: 92,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'jz_btn_2_png', cx: 0, cy: 0 },
    { is: 'group', id: 'grpEff', cx: 0, cy: 0, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * Repeats the 92 by 92 of RingWraithsBtnSkin. The four buttons stand in mirrored pairs beside the
 * ring: the left ones start at 36, and the right ones end at 498, which is 36 short of the page's
 * 534.
 */
const wraith = { is: 'RingWraithsBtnView', w: 92, h: 92 } as const;
/**
 * A point in the middle of the page, as 267 is half of 534. The picture in grp_guange runs from
 * -110 to 110 around it, so turning or scaling that group keeps it centred. Depth comes from the
 * order of the kids: grpEff lies behind the wraith buttons, while grpEff2 and grpEff1 are last and
 * lie over everything, where their switched off touch keeps them from blocking the buttons below.
 */
const onRing = { is: 'group', x: 267, y: 180, touch: false, touchKids: false } as const;

/** The page of one ring. */
export const RingGuardSkin = {
  w: 534,
  h: 670,
  kids: [
    { is: 'image', src: 'jzxt_bg_jz_png', x: 15, y: 16, w: 505, h: 320, touch: false },
    { is: 'image', id: 'img_guang', src: 'panel_fz01_png', x: 147, y: 62, w: 240, h: 240, alpha: 0.6, touch: false },
    { ...onRing, id: 'grp_guange', kids: [{ is: 'image', src: 'fm_bar_02_png', x: -110, y: -110, w: 220, h: 220 }] },
    { ...onRing, id: 'grpEff' },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 20, isShowDatail: false },
    { ...wraith, id: 'ring1', x: 36, y: 78 },
    { ...wraith, id: 'ring2', x: 406, y: 78 },
    { ...wraith, id: 'ring3', x: 36, y: 190 },
    { ...wraith, id: 'ring4', x: 406, y: 190 },
    {
      is: 'group',
      id: 'grp_rname',
      cx: 0,
      y: 288,
      h: 44,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'img_iconRing', src: 'jzxt_icn_phjz01_png', w: 40, h: 40 },
        { is: 'image', id: 'img_ring', src: 'jzxt_title_phjz_png' },
        { ...onPicture, id: 'lbl_lvl', size: 24, bold: true },
      ],
    },
    {
      is: 'group',
      id: 'grp',
      x: 15,
      y: 344,
      w: 505,
      h: 96,
      kids: [
        { ...well, w: 505, h: 96 },
        { is: 'group', id: 'grpIcon', x: 16, y: 10, kids: [{ is: 'image', id: 'imgIcon', w: 76, h: 76 }] },
        { is: 'group', id: 'grpNoAct', x: 37, y: 29, kids: [{ is: 'image', src: 'js_icn_suo_png' }] },
        { is: 'group', id: 'grpLvl', visible: false },
        { is: 'group', id: 'grpMax', visible: false },
        { ...caption, id: 'lblName', x: 108, y: 18, size: 22, bold: true },
        { ...value, id: 'lblStates', right: 20, y: 20, color: COLOR.highlight },
        { ...value, id: 'lblSkillAct', x: 108, y: 56 },
        { ...value, id: 'lblSkillHint', text: '技能已激活，点击查看效果', x: 108, y: 56, color: COLOR.good },
      ],
    },
    { ...well, x: 15, y: 448, w: 505, h: 112 },
    { is: 'list', id: 'lstProps', x: 34, y: 459, layout: 'column', gap: 8, rowClass: 'Prop2Render', touch: false },
    { is: 'CostItemView', id: 'costItem', x: 96, y: 548 },
    { is: 'ScaleButton', id: 'btn_act', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '激活', cx: 0, y: 580 },
    { is: 'ActivityLimitShopLinkView', id: 'limitShopView', x: 420, y: 568 },
    { ...onRing, id: 'grpEff2' },
    { ...onRing, id: 'grpEff1' },
  ],
} as const satisfies SkinData;
