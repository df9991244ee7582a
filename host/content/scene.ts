/*
 * Supplies fixed texts by key; `{0}` and `{1}` mark places for values, and some entries are only
 * sentence fragments.
 */
import type { Content } from '../Content.ts';

export const texts = {
  k_658: '当前等级不足',
  k_659: '级，处于新手保护期，无法切磋！',
  k_660: '目标等级不足',
  k_688: '警告：删除未知对象类型',
  k_692: '方向错误',
  k_769: "<font color='#00ff00'>进入安全区</font>",
  k_770: "<font color='#ff0000'>离开安全区</font>",
  k_1084: '切磋',
  k_1152: '形象资源表中没有该资源：{0}',
  k_1153: '形象资源{0}的子形象动画配置错误：{1}',
  k_1300: '加为好友',
  k_1342: '好友数量已达上限',
} as const satisfies Content['texts'];
