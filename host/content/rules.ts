/*
 * Supplies content that several features share: rule texts for the role and VIP modules, one
 * picture size and the opening parameters of four general views. Each rule row carries its module
 * id as both `id` and `moduleId`. `satisfies` checks the shapes against `Content` yet keeps the
 * exact keys.
 */
import { Module } from '#core/jumps/modules';
import type { Content } from '../Content.ts';

/** Rules that several features share. Every other one stands with its feature. */
export const tables = {
  rule: [
    {
      id: Module.role,
      moduleId: Module.role,
      desc: `1、角色属性由等级、装备、技能、女神等共同提升，属性越高，战力越强。
2、<font color='#fce09d'>攻击</font>决定造成的伤害，<font color='#fce09d'>防御</font>减少受到的伤害，<font color='#fce09d'>生命</font>归零时角色倒下。
3、<font color='#fce09d'>暴击</font>触发时造成更高的伤害，可被对方的<font color='#fce09d'>韧性</font>抵抗。
4、<font color='#fce09d'>命中</font>与<font color='#fce09d'>闪避</font>决定攻击是否落空。
5、职业进阶、爵位、称号、时装等可以获得额外的属性加成。`,
    },
    {
      id: Module.vip,
      moduleId: Module.vip,
      desc: `1、充值钻石可以获得VIP经验，VIP等级越高，特权越多。
2、每个VIP等级都有一份专属礼包，只能领取一次。
3、VIP特权在达到对应等级后立即生效，永久有效。`,
    },
  ],
} satisfies Content['tables'];

export const pictures = {
  // Stands on a line.
  wfsm_title_wfsm_png: { w: 134, h: 32 },
} satisfies Content['pictures'];

/**
 * `AlertRwdGetView` takes one parameter, a list of `id:count` strings, hence the double brackets.
 */
export const openings = {
  ExplainPlayView: [1],
  AlertRwdGetView: [['1:200', '2:50000', '1001:5', '1002:3', '1003:1', '1004:10']],
  MsgBoxView: [
    '确定花费<font color="#ffb739">200钻石</font>立即复活吗？\n复活后可以继续挑战首领。',
    { buttons: 3 },
    1,
  ],
  NoticeTipMsg: ['女神的祝福已经降临，战力提升！'],
} satisfies Content['openings'];
