import { resMgr } from '#pub';

const PICTURES = [
  'qufudl_loading_5_jpg',
  'xsjq_bg_cj_jpg',
  'createrole_pre_jpg',
  'xsjq_bg_hd_png',
  'xsjq_bg_npc_png',
  'xsjq_bg_dhk_png',
  'xsjq_bg_nsd_jpg',
  'xsjq_bg_nsd1_jpg',
];
const ANIMATIONS = [
  'loading_duihua',
  'loading_woman',
  'loading_man',
  'loading_nvshendian',
  'loading_op_xuannvshen',
  'loading_op_anniu',
];
const LATER_PICTURES = [
  'xsjq_bg_dhd_jpg',
  'xsjq_bg_dhd1_jpg',
  'xsjq_bg_xns_jpg',
  'xsjq_bg_xns1_jpg',
  'jq_srsj_panel_fz04_png',
  'jq_ns_nsbg_4_png',
];
const LATER_ANIMATIONS = ['loading_bingshuangnvshen', 'loading_lieyannvshen', 'loading_us_guochangdh'];

/** What the preloads hold, until the story has ended. */
const held: number[] = [];

/** Loads the story's pictures and animations ahead, in the order in which it shows them. */
export function loadQufuRes(_plotId: number): void {
  for (const name of PICTURES) resMgr.getRes(name);
  for (const name of ANIMATIONS) held.push(resMgr.loadDB(name));
  for (const name of LATER_PICTURES) resMgr.getRes(name);
  for (const name of LATER_ANIMATIONS) held.push(resMgr.loadDB(name));
  resMgr.getRes('qufudl_loading1_jpg');
}

export function releaseQufuRes(): void {
  for (const id of held.splice(0)) resMgr.destroyLoad(id);
}
