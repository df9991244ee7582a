import type { Content } from '../Content.ts';

/**
 * Parts of random names: "nan" groups make men's names, "nv" groups women's, in the order of their numbers. All names
 * fit the longest that the server takes.
 */
const randName = {
  nan_1: '星野,苍岚,白夜,凌风,云起,晨曦,北辰,青锋,流光,长歌,疾风,逐日,墨羽,惊鸿,破晓,天狼',
  nv_1: '星语,月见,花铃,初雪,晓梦,落樱,琉璃,紫苏,青黛,暖阳,浅浅,霜华,云裳,柠夏,晨露,绯月',
  'nan_2,nv_2': '之歌,旅人,物语,微光,小筑,如风,未央,听雨,寻梦,拾光',
};

export const loginFiles: Content['loginFiles'] = { randName };
