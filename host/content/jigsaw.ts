/*
 * Defines the wild jigsaw piece as an item and adds the texts, pictures, limit and ready-made
 * views of the jigsaw activity. The row comes from `item`, which also puts the icon's picture into
 * the object that `item.ts` exports, not into `pictures` here.
 */
import { Module } from '#core/jumps/modules';
import { FILL_LIMIT } from '#module/jigsaw/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

export const JigsawItem = { wild: 14_263 } as const;
export const JIGSAW = 3604;
/** The modules whose plays bring chips: arena, treasure hunt and summon. */
export const JIGSAW_WAYS = [Module.arena, Module.treasureHunt, Module.summon] as const;
/**
 * Each chip gets a picture of its number, from pt_numb_1_png to pt_numb_9_png.
 */
const CHIPS = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/**
 * `access` gets the modules as one text with commas, the form that other items write by hand, so a
 * play added to `JIGSAW_WAYS` reaches this row too.
 */
export const tables: Content['tables'] = {
  item: [
    item(JigsawItem.wild, '万能拼图', 'gem', 5, '可点亮拼图中任意一块未激活的碎片', {
      price: [{ key: 1, value: 100 }],
      access: JIGSAW_WAYS.join(','),
      useMenu: Module.activities,
    }),
  ],
  common: [{ id: FILL_LIMIT, value: '9' }],
};

export const texts = {
  jigsawChip: '{0}号拼图，可在“限时拼图”中点亮',
  jigsawSure: '确定',
  jigsawProgress: '拼图进度：{0}',
  jigsawWays: '参与以下玩法，每日可获得拼图碎片',
  jigsawGot: '获得{0}号拼图',
  jigsawFilled: '点亮了{0}号拼图',
  jigsawGave: "将{0}号拼图赠送给<font color='#ffd266'>{1}</font>",
} as const;

export const pictures: Content['pictures'] = {
  activity_btn_xrpt_png: { shows: ['gem', 'green', 'azure'] },
  pt_bg_jpg: { place: 'stars', veil: 0.5, w: 640, h: 1280 },
  pt_txt_wn_png: { text: '万能' },
  pt_title_wcjl_png: { text: '完成奖励' },
  pt_title_ptjl_png: { text: '拼图记录' },
  ...Object.fromEntries(CHIPS.map((chip) => [`pt_numb_${chip}_png`, { text: String(chip) }])),
};

export const openings: Content['openings'] = {
  ActivityJigsawView: [],
  'ActivityJigsawView chip': { steps: ['lstChip.3'] },
  'ActivityJigsawView friends': { steps: ['lstChip.3', 'btnGive'] },
  'ActivityJigsawView item': { steps: ['itemWild', 'btnUseItem', 'jigsaw5'] },
  'ActivityJigsawView filled': { steps: ['lstChip.3', 'btnUseChip', 150] },
  'ActivityJigsawView reward': { steps: ['btnRwd'] },
  'ActivityJigsawView record': { steps: ['btnLog'] },
  ActivityJigsawRoadView: [JigsawItem.wild],
};
