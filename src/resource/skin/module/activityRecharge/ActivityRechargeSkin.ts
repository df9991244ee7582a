import type { SkinData } from '#engine';
import { fixedArea } from '#skin/common/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';

const line = { ...onPicture, size: 20 } as const;
const cells = { is: 'list', layout: 'row', gap: 10, rowClass: 'GridTipsItemView' } as const;
const claim = { is: 'ScaleButton', skin: 'Button1Skin', label: '领取', w: 159, h: 59 } as const;
const stamp = { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', touch: false, visible: false } as const;
/** For builds that count recharges in diamonds. */
const hint = { ...line, id: 'txt_TipHw', text: '赠送钻石不计入充值活动', size: 17, visible: false } as const;
const ground = (src: string) => ({ is: 'image', src, w: 640, cx: 0, top: 0, bottom: 0 }) as const;

// ---- days in a row ----

export const ActivityRewardRenderSkin = {
  w: 115,
  h: 134,
  kids: [
    { is: 'image', src: 'sw_bg_ewtj_png', ...whole },
    { is: 'image', id: 'imgIcon', scale: 0.85, cx: 0, cy: 2 },
    { ...value, id: 'lblName', size: 17, w: 150, align: 'center', cx: 0, y: 8 },
    {
      is: 'group',
      cx: 0,
      y: 106,
      layout: 'row',
      gap: 0,
      kids: [
        { ...value, text: '数量:', size: 17 },
        { ...value, id: 'lblNum', text: '1', size: 17, color: COLOR.highlight },
      ],
    },
  ],
} as const satisfies SkinData;

/** Today's progress, its rewards, and the two ways on. */
const foot = <const M extends readonly object[]>(more: M) =>
  ({
    is: 'group',
    cx: 0,
    bottom: 8,
    w: 620,
    h: 310,
    kids: [
      { ...well, ...whole },
      { ...line, id: 'lblProgress', x: 16, y: 12 },
      { ...line, id: 'lblTime', right: 16, y: 12 },
      { is: 'list', id: 'listRwd', cx: 0, y: 46, layout: 'row', gap: 8 },
      { ...line, id: 'lblInfo', cx: 0, y: 190 },
      { is: 'ScaleButton', id: 'btnRecharge', skin: 'Button2Skin', label: '前往充值', w: 159, h: 59, cx: -120, y: 232 },
      { is: 'group', id: 'grpBtn', cx: 120, y: 232, w: 159, h: 59, through: true, kids: [{ ...claim, id: 'btnGet' }] },
      { ...stamp, cx: 120, y: 240 },
      ...more,
    ],
  }) as const;

const goddess = <const I extends 0 | 1>(i: I, cx: number) =>
  [
    { is: 'RewardFigure', id: `figure${i}`, cx, top: 130, w: 300, h: 400 },
    { is: 'ScaleButton', id: `btnGod${i}`, skin: 'Button3Skin', label: '女神预览', w: 128, h: 50, cx, bottom: 330, visible: false },
  ] as const;

export const ActivityLianChongSkin = {
  w: 640,
  h: 902,
  kids: [
    ground('lcfl_bg_ns_jpg'),
    { is: 'image', src: 'lcfl_txt_lxcz_png', cx: 0, y: 94, touch: false },
    ...goddess(0, -155),
    ...goddess(1, 155),
    foot([{ ...line, id: 'boxTips', text: '今日充值达标即可领取', size: 17, color: COLOR.quiet, cx: 0, y: 292 }]),
  ],
} as const satisfies SkinData;

export const ActivityContinueRechargeSkin = {
  w: 640,
  h: 902,
  kids: [
    ground('lcfl_bg_jn_jpg'),
    { is: 'image', src: 'lcfl_txt_lcjn_png', cx: 0, y: 94, touch: false },
    {
      is: 'group',
      cx: 0,
      top: 150,
      bottom: 330,
      w: 560,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          w: 560,
          h: 260,
          kids: [
            { ...well, ...whole },
            { is: 'ActivityGoddessSkillRender', id: 'skillItem', cx: 0, y: 20 },
            {
              is: 'group',
              cx: 0,
              y: 126,
              layout: 'row',
              gap: 0,
              kids: [
                { ...caption, id: 'lblSkillType', text: '主动技能：', size: 22 },
                { ...value, id: 'lblSkillName', size: 22, color: COLOR.highlight },
              ],
            },
            { ...value, id: 'lblSkillDes', x: 30, y: 166, w: 500, lineSpacing: 6, align: 'center' },
          ],
        },
      ],
    },
    foot([]),
  ],
} as const satisfies SkinData;

export const RmbContinueChargeSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'ActivityContentListView', id: 'listView', skin: 'ActivityContentListSkin', bgSource: 'lcfl_bg_01_jpg', scrollerTop: 255, cx: 0, top: 0, bottom: 0 },
    {
      is: 'group',
      w: 306,
      h: 255,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgShow', cx: -38, y: 92 },
        { is: 'image', id: 'imgSlogan', cx: -38, y: 192 },
      ],
    },
    {
      is: 'group',
      right: 16,
      y: 202,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgValue' },
        { is: 'image', src: 'lcfl_txt_02_png' },
      ],
    },
    { is: 'ActivityDes8View', id: 'desView', skin: 'ActivityDes8Skin', right: 4, y: 88 },
    { is: 'image', id: 'imgWear', src: 'lcfl_btn_sc_png', x: 178, y: 92, w: 52, h: 52, touch: true },
    { ...line, id: 'lblDay', text: '已充值：0天', size: 18, x: 12, y: 232 },
    { ...line, id: 'lblCharge', text: '今日已累计充值：0元', size: 18, right: 12, y: 232 },
    { ...hint, right: 12, y: 76 },
  ],
} as const satisfies SkinData;

// ---- sums ----

export const ActivityLeiChongSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgPicture', src: 'lcdj_bg_01_jpg', w: 640, h: 1100 }]),
    { is: 'image', src: 'lcdj_txt_01_png', cx: 0, y: 96, touch: false },
    { is: 'RewardFigure', id: 'figure', cx: 0, bottom: 300, w: 480, h: 420 },
    { ...hint, cx: 0, y: 134 },
    { is: 'ScaleButton', id: 'btnWear', skin: 'Button3Skin', label: '试穿', w: 128, h: 50, right: 20, bottom: 300 },
    {
      is: 'group',
      cx: 0,
      bottom: 8,
      w: 620,
      h: 270,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', cx: 0, y: 14 },
        { ...cells, id: 'rewardList', cx: 0, y: 48 },
        { ...line, id: 'lblCharge', cx: 0, y: 170 },
        { ...claim, id: 'btnGet', cx: 0, y: 200 },
        { ...stamp, cx: 0, y: 206 },
      ],
    },
  ],
} as const satisfies SkinData;

export const ActivityDayFanliSkin = {
  w: 620,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'ttfl_bg_banner10_jpg', w: 620, h: 330 }]),
    { is: 'ActivityDes7View', id: 'desView', skin: 'ActivityDes7Skin', x: 8, y: 92 },
    { ...hint, right: 12, y: 96 },
    {
      is: 'scroller',
      x: 12,
      y: 188,
      w: 596,
      h: 138,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'listRwd', scale: 0.8, layout: 'tile', columns: 5, gap: [45, 25], rowClass: 'GridTipsItemView' }] }],
    },
    { is: 'scroller', cx: 0, w: 618, top: 330, bottom: 7, horizontal: 'off', kids: [{ is: 'list', id: 'list', layout: 'column', gap: 5 }] },
  ],
} as const satisfies SkinData;

const BAR = 600;
export const ActivityConsumeRebateSkin = {
  w: 640,
  h: 902,
  kids: [
    ground('jbp_bg_01_jpg'),
    { is: 'image', src: 'jbp_txt_01_png', cx: 0, y: 96, touch: false },
    { ...line, id: 'lblTime', cx: 0, y: 150 },
    {
      is: 'group',
      cx: 0,
      y: 190,
      w: 560,
      h: 110,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '已消费钻石', cx: -140, y: 18 },
        { is: 'bitmapLabel', id: 'lblNum', font: 'js_numb_fnt', letterSpacing: -4, text: '0', cx: -140, y: 54 },
        { ...caption, text: '活动结束返还', cx: 140, y: 18 },
        { is: 'bitmapLabel', id: 'lblReturn', font: 'js_numb_fnt', letterSpacing: -4, text: '0', cx: 140, y: 54 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      top: 300,
      bottom: 300,
      w: BAR,
      through: true,
      kids: [
        {
          is: 'group',
          cy: 0,
          w: BAR,
          h: 120,
          through: true,
          kids: [
            {
              is: 'group',
              id: 'grpBar',
              y: 72,
              w: BAR,
              h: 20,
              touch: false,
              touchKids: false,
              kids: [
                { is: 'image', id: 'img_di', src: 'dlhl_bar01_png', y: 3, grid: [8, 7, 50, 6] },
                { is: 'image', id: 'imgBar', src: 'dlhl_bar02_png', y: 3, grid: [8, 4, 48, 12] },
                { is: 'rect', id: 'spMask', h: 22 },
              ],
            },
            { is: 'group', id: 'grpItem' },
          ],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 8,
      w: 620,
      h: 280,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblInfo', cx: 0, y: 14 },
        { ...cells, id: 'list', cx: 0, y: 50 },
        { ...line, id: 'lblProgress', cx: 0, y: 172 },
        { ...claim, id: 'btnGet', cx: 0, y: 206 },
        { ...stamp, cx: 0, y: 206 },
      ],
    },
  ],
} as const satisfies SkinData;

const effect = { is: 'group', id: 'grpEff', scale: 0.6, touch: false, touchKids: false } as const;
const small = { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, touch: false, visible: false } as const;

export const ActivityConsumeRebateRenderSkin = {
  w: 76,
  h: 96,
  kids: [
    { ...effect, x: 38, y: 32 },
    { is: 'image', id: 'imgBox', src: 'jbp_icn_bx_png', cx: 0, y: 2, w: 60, h: 60 },
    { is: 'image', src: 'jbp_bar01_a_png', cx: 0, y: 68 },
    { ...onPicture, id: 'lblNum', text: '00', size: 18, cx: 0, y: 100 },
    { ...small, y: 16 },
    { ...unlitDot, id: 'red', right: 0, top: 0 },
    { ...onPicture, id: 'lblMax', text: '返还封顶', size: 18, color: COLOR.highlight, cx: 0, y: -24, visible: false },
  ],
} as const satisfies SkinData;

export const ActivityRichGiftRenderSkin = {
  w: 81,
  h: 150,
  kids: [
    { ...effect, x: 40, y: 40 },
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.9, cx: 0 },
    { is: 'image', id: 'img_tab', src: 'jbp_bar01_a_png', cx: 0, y: 86 },
    {
      is: 'group',
      cx: 0,
      y: 118,
      w: 81,
      h: 28,
      kids: [
        { is: 'image', src: 'xs_bg_mzdk_png', ...whole },
        { ...value, id: 'lblNum', size: 16, cx: 0, cy: 0 },
      ],
    },
    { ...small, y: 26 },
    { ...unlitDot, id: 'red', right: 0, top: 0 },
  ],
} as const satisfies SkinData;

// ---- diamonds that come back ----

const number = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4, text: '0' } as const;
const row = { is: 'group', cx: 0, layout: 'row', gap: 6, valign: 'middle' } as const;

export const ActivityReturnDiamondsSkin = {
  w: 600,
  h: 860,
  kids: [
    { is: 'image', src: 'zsfh_bg_01_jpg', x: 10, y: 10, w: 580, h: 840 },
    { is: 'image', src: 'zsfh_txt_01_png', cx: 0, y: 24, touch: false },
    {
      is: 'group',
      id: 'grpTop',
      cx: 0,
      y: 84,
      w: 540,
      h: 50,
      kids: [
        {
          ...row,
          h: 50,
          kids: [
            { ...number, id: 'fntDay' },
            { ...onPicture, text: '天内共返还', size: 24, bold: true },
            { is: 'image', src: 'itemIcon_1_png', w: 40, h: 40 },
            { ...number, id: 'fntCost' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpContent',
      cx: 0,
      y: 150,
      w: 540,
      h: 326,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '立即获得', cx: 0, y: 12 },
        { ...cells, id: 'listRwd', cx: 0, y: 42 },
        { ...caption, text: '每日返还', cx: 0, y: 166 },
        {
          is: 'scroller',
          cx: 0,
          y: 198,
          w: 400,
          h: 118,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'listDiamonds', layout: 'tile', columns: 2, gap: [30, 4], rowClass: 'ReturnDiamondsInfoRender' }],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpCombat',
      cx: 0,
      y: 486,
      w: 540,
      h: 44,
      kids: [
        {
          ...row,
          h: 44,
          kids: [
            { ...onPicture, text: '战力提升', size: 24, bold: true, color: COLOR.caption },
            { ...number, id: 'fntPower' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpBtn',
      cx: 0,
      y: 540,
      w: 220,
      h: 66,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '', ...whole },
        {
          is: 'group',
          id: 'boxPrice',
          ...whole,
          touch: false,
          touchKids: false,
          kids: [{ ...onPicture, id: 'fntPrice', text: '6元', size: 26, bold: true, cx: 0, cy: 0 }],
        },
      ],
    },
    { is: 'group', id: 'grpBuyTime', cx: 0, y: 614, w: 540, h: 26, kids: [{ ...line, id: 'lblBuyTime', cx: 0, y: 0 }] },
    {
      is: 'group',
      id: 'grpHas',
      cx: 0,
      y: 546,
      w: 540,
      h: 84,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', cx: 0, y: 14 },
        { ...line, id: 'lblNext', cx: 0, y: 46, color: COLOR.highlight },
      ],
    },
    { ...caption, id: 'lblNone', text: '当前没有可购买的返还礼包', cx: 0, cy: 0, visible: false },
    { is: 'list', id: 'listBtn', cx: 0, y: 670, layout: 'row', gap: 20, rowClass: 'ActivityRechargeBtnRender' },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonCloseRedSkin', right: 0, y: 0 },
  ],
} as const satisfies SkinData;

export const ReturnDiamondsInfoRenderSkin = {
  w: 180,
  h: 34,
  kids: [
    { is: 'image', src: 'jw_icn_jt2_png', x: 0, cy: 0, w: 18, h: 18 },
    { ...value, id: 'lblInfo', text: '1日后返还', size: 18, x: 22, cy: 0 },
    { is: 'image', src: 'item_1_png', scale: 0.9, x: 106, cy: 0 },
    { ...value, id: 'lblNum', text: '0000', size: 18, x: 134, cy: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

export const ActivityRechargeBtnRenderSkin = {
  w: 110,
  h: 152,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'czxg_btn_czjj_png', cx: 0, cy: 0, w: 100, h: 140 },
    { is: 'image', id: 'imgSelect', src: 'xslb_btn_xz_png', ...whole, touch: false, visible: false },
    { ...unlitDot, id: 'imgRed', right: 2, top: 2 },
  ],
} as const satisfies SkinData;

// ---- the first purchases once more ----

export const ActivityRechargeResetSkin = {
  w: 620,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'hfczl_bg01_jpg', w: 620, h: 1100 }]),
    { is: 'image', src: 'hfczl_txt_01_png', cx: 0, y: 110, touch: false },
    {
      is: 'group',
      right: 20,
      bottom: 40,
      w: 300,
      h: 110,
      kids: [
        { is: 'image', src: 'hfdl_bg02_png', ...whole },
        { is: 'ScaleButton', id: 'btnCharge', skin: 'Button21Skin', label: '前往充值', cx: 0, cy: 0, w: 248, h: 78 },
      ],
    },
  ],
} as const satisfies SkinData;

const gold = <const I extends 1 | 2 | 3 | 4>(i: I, x: number, y: number) =>
  [
    { is: 'image', src: 'itemIcon_1_png', scale: 0.35, x, y: y + 10 },
    { ...onPicture, id: `txtGold${i}`, text: '0000\n0000', size: 17, x: x + 34, y, lineSpacing: 2, color: COLOR.highlight },
  ] as const;

export const ActivityResetFirstAlertSkin = {
  w: 547,
  h: 510,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', skin: 'PopupBackPlaneSkin', title: 'title_czsc_png', w: 547, h: 510 },
    { ...well, x: 22, y: 84, w: 503, h: 310 },
    { is: 'image', src: 'czsc_bg01_jpg', x: 30, y: 92, w: 240, h: 294 },
    { is: 'image', src: 'czsc_bg02_jpg', x: 277, y: 92, w: 240, h: 294 },
    { ...onPicture, text: '首充双倍', size: 22, bold: true, cx: -123, y: 104, color: COLOR.caption },
    { ...onPicture, text: '双倍返利', size: 22, bold: true, cx: 123, y: 104, color: COLOR.caption },
    ...gold(1, 42, 190),
    ...gold(2, 156, 190),
    ...gold(3, 42, 290),
    ...gold(4, 156, 290),
    { is: 'ScaleButton', id: 'btnReset', skin: 'Button3Skin', label: '确认重置', w: 170, h: 60, cx: -123, y: 414 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往查看\n双倍返利', fontSize: 18, w: 170, h: 60, cx: 123, y: 414 },
  ],
} as const satisfies SkinData;

// ---- a daily amount ----

export const ActivityLianChongRebateSkin = {
  w: 620,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', src: 'lxfl_bg_01_jpg', w: 620, h: 240 }]),
    {
      is: 'group',
      cx: 0,
      y: 94,
      w: 604,
      h: 138,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblDes', x: 12, y: 10, w: 580, size: 18, lineSpacing: 4 },
        { ...line, id: 'lblTime', x: 12, y: 76, size: 18 },
        {
          is: 'group',
          x: 12,
          y: 102,
          h: 28,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...line, text: '累计充值：', size: 18 },
            { is: 'ActivityCurrencyTypeView', id: 'currencyView' },
          ],
        },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '前往充值', w: 128, h: 50, right: 12, y: 78 },
      ],
    },
    { is: 'list', id: 'listBtn', cx: 0, y: 240, w: 600, h: 44, layout: 'row', gap: 10, rowClass: 'ActivityLcRebateTypeRender' },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: 292,
      bottom: 200,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivityLcRebateRender' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 6,
      w: 618,
      h: 186,
      kids: [
        { ...rowGround, src: 'hddt_bg_czfl03_png' },
        { ...caption, id: 'lblTitle', x: 20, y: 14, size: 22 },
        { ...line, id: 'lblDay', x: 20, y: 44, size: 18 },
        { ...cells, id: 'listOne', x: 20, y: 74, scale: 0.9 },
        { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 20, cy: 20, w: 128, h: 50 },
        { ...stamp, cx: 225, cy: 10 },
      ],
    },
  ],
} as const satisfies SkinData;

export const ActivityLcRebateRenderSkin = {
  w: 618,
  h: 150,
  kids: [
    { ...rowGround, src: 'hddt_bg_czfl01_png' },
    { is: 'image', src: 'hddt_bg_czfl02_png', x: 8, y: 8, w: 602, h: 32, touch: false },
    { ...caption, id: 'lblTitle', x: 20, y: 12 },
    { ...value, id: 'lblMakeUp', text: '再充1000/2000钻石', size: 18, right: 20, y: 13, visible: false },
    { ...cells, id: 'list', x: 20, y: 46, scale: 0.9 },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 20, cy: 16, w: 128, h: 50 },
    { ...stamp, cx: 225, cy: 16 },
  ],
} as const satisfies SkinData;

export const ActivityLcRebateTypeRenderSkin = {
  w: 117,
  h: 44,
  kids: [
    { is: 'TabBtn', id: 'btn', skin: 'TabBtn39Skin', label: '主线', left: 0, right: 0, h: 44, touch: false },
    { ...unlitDot, id: 'imgRed', right: 0, top: 0 },
  ],
} as const satisfies SkinData;
