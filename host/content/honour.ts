/*
 * Holds the data of the festivals' honour pass: its point item, its rules, captions, pictures and
 * one opening. The pass comes in several festival dresses that differ mainly in pictures and
 * title, while the rules are one shared text.
 */
import { Module } from '#core/jumps/modules';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** Points of a festival's pass, as the rewards of tasks show them. */
export const PASS_POINTS = 14_231;

/**
 * Both rule rows below use this text, so an edit shows in the two modules at once. The line breaks
 * inside the template literal are part of the text.
 */
const rules = `1、完成任务获得荣耀值，荣耀值提升荣耀等级。
2、每个等级都有三档奖励，基础奖励免费领取，进阶与至尊奖励<font color='#fce09d'>解锁</font>后领取。
3、每日任务在零点刷新，请及时领取奖励。`;

export const tables: Content['tables'] = {
  item: [item(PASS_POINTS, '荣耀值', 'star', 5, '提升节日荣耀等级所需的荣耀值')],
  rule: [
    { id: Module.monthHonour, moduleId: Module.monthHonour, desc: rules },
    { id: Module.firstSnow, moduleId: Module.firstSnow, desc: rules },
  ],
};

export const texts = {
  k_2696: '再过{0}天可领取终日大奖',
  k_2713: '荣耀之路',
  k_2738: '解锁后可领取已达成等级的至尊奖励',
  k_2740: '解锁后可领取已达成等级的奖励',
  k_2858: '初雪荣耀',
  k_2936: '春日荣耀',
  k_2964: '夏日荣耀',
  honourLevel: '荣耀等级',
  honourFull: '已满级',
  honourOpen: '已解锁',
  honourLocked: '未解锁',
} as const;

/**
 * The names beginning with `cx_`, `crrr_` and `xrrw_` repeat one pattern: two veiled backgrounds
 * of 640 by 1280 with the same place, and a banner of 640 by 250. A further festival in this
 * manner needs all three.
 */
export const pictures: Content['pictures'] = {
  activity_btn_rydj_png: { shows: ['trophy', 'amber', 'ruby'] },
  activity_btn_ryrw_png: { shows: ['scroll', 'green', 'gold'] },
  rysb_bg_1_jpg: { place: 'throne', veil: 0.6, w: 640, h: 1280 },
  rysb_bg_dj_jpg: { motif: 'rank', w: 640, h: 340 },
  rysb_bg_rw_jpg: { motif: 'rank', w: 640, h: 250 },
  rysb_icn_bx0_png: { shows: ['chest', 'blue', 'azure'] },
  rysb_icn_bx1_png: { shows: ['chest', 'amber', 'ruby'] },
  rysb_icn_dj_png: { shows: ['shield', 'blue', 'azure'] },
  rysb_icn_djl_png: { shows: ['shield', 'amber', 'gold'] },
  cx_dj_bg_jpg: { place: 'snow', veil: 0.5, w: 640, h: 1280 },
  cx_hyt_bg_1_jpg: { place: 'snow', veil: 0.5, w: 640, h: 1280 },
  cx_hyt_bg_1_1_jpg: { motif: 'firstSnow', w: 640, h: 250 },
  crrr_dj_bg_jpg: { place: 'garden', veil: 0.5, w: 640, h: 1280 },
  crrr_crdh_bg_1_jpg: { place: 'garden', veil: 0.5, w: 640, h: 1280 },
  crrr_crdh_bg_jpg: { motif: 'springSun', w: 640, h: 250 },
  xrrw_dj_bg_jpg: { place: 'island', veil: 0.5, w: 640, h: 1280 },
  xrrw_bg_1_jpg: { place: 'island', veil: 0.5, w: 640, h: 1280 },
  xrrw_bg_1_1_jpg: { motif: 'summer', w: 640, h: 250 },
};

export const openings: Content['openings'] = {
  ActivityBusinessBuyView: [Module.monthHonour, null, 3],
};
