/*
 * Turns the name or skill number of a requested effect into a clip plan. A skill number decides by
 * its last two digits and ignores the name. Otherwise the name is tried against whole-name rules,
 * then against rules for words inside it, and the first match wins, so the order of the rows
 * matters. A rule holds a function instead of a finished effect, so an effect with parameters is
 * built only for the chosen row and can read the captured parts of the name. Names without a match
 * get an effect and an element from their hash.
 */
import { QUALITY, RAMPS } from '#art/kit/style';
import { hashText } from '#art/kit/random';
import { SAILS } from '#art/things/goods';
import type { ClipPlan } from '../clip.ts';
import { ELEMENTS, EFFECT_TONES, type EffectTones, type ElementName } from '../element.ts';
import type { Direction } from '../figure/space.ts';
import type { EffectName } from '../resource.ts';
import * as battle from './battle.ts';
import { BITS, drift, firework } from './drifts.ts';
import { planEffect, type Effect } from './effect.ts';
import { barHead, flow, gleamingButton, litMedallion, runningFrame, startButton } from './frames.ts';
import * as glows from './glows.ts';
import * as signs from './signs.ts';
import { dragon } from './dragon.ts';
import { carriage, ship, wanderer } from './travellers.ts';

/** The colours of skills, by the tens digit of a skill's number. */
const SKILL_TONES = ['steel', ...ELEMENTS] as const;

/** The effects of skills, by the last digit of a skill's number: 9000 is a slash, 2081 a missile, 2082 a hit. */
const SKILLS: readonly ((direction: Direction) => Effect)[] = [
  battle.slash,
  () => battle.missile,
  () => battle.hit(),
  () => battle.circle(),
  () => battle.beam,
  () => battle.burst,
  () => battle.rain,
  () => battle.blessing,
  () => battle.aura,
  () => battle.thunder,
];

/** Round and square glowing frames, by their outer size. */
const round = (size: number) => runningFrame(size, size, size / 2);
/**
 * The third argument grows with the frame: 84 gives 10.08 and 112 gives 13.44. Round frames pass
 * half their size there, and cards a fixed 12.
 */
const cell = (size: number) => runningFrame(size, size, size * 0.12);
const card = (w: number, h: number) => runningFrame(w, h, 12, 3.2);

/**
 * Shared by the home_flower rule and the word rule for flowers, so a change here recolours both.
 */
const PETALS = ['#ffb3cc', '#ffd3e2', '#ffffff'];
const PAPERS = ['#ff7a9a', '#ffd24a', '#7fe0ff', '#b79af0', '#9cf05a'];
const hearts = (w: number, h: number) =>
  drift({ bit: 'heart', colours: ['#ff7a9a', '#ff9fc0', '#ff5a86'], w, h, count: 12, size: 9, way: -1 });

/** The glyphs and colours of the magic rings' spirits. */
const WRAITHS = [
  ['flame', 'ruby'],
  ['crystal', 'azure'],
  ['leaf', 'green'],
  ['bolt', 'violet'],
] as const;

/**
 * The keys are the places that the liansai pattern can capture. The lookup there has no fallback,
 * so a new place must be added to the pattern and to this table together.
 */
const PODIUM: Readonly<Record<string, string>> = { guan: '冠 军', ya: '亚 军', ji: '季 军' };

/** The colours of wedding rings, by quality. */
const WED_RINGS = ['amber', 'amber', 'azure', 'violet', 'rose'] as const;

/** Glyphs of a couple's vows. */
const VOWS = ['leaf', 'shield', 'flame', 'crystal', 'star'] as const;

/** A part of a thunder set, in the set's colour. */
const thunderPart = (set = '1', part = '1', size = 200): Effect =>
  signs.hovering(
    ['sword', 'armour', 'helmet', 'shield', 'boot', 'ring'][Number(part) - 1]!,
    size,
    ['azure', 'ruby', 'violet'][Number(set) - 1],
  );

/** The glyphs and colours of the growth road's weapons, which take turns. */
const WEAPONS = ['sword', 'shield', 'hammer', 'swords', 'book', 'crown'] as const;
/**
 * Six glyphs and five tints are stepped through separately, so a pair repeats only after 30
 * numbers. Number 1 is an azure sword, and number 7 is a sword again but green. Numbers start at
 * 1, which the rule's pattern ensures by refusing a leading zero.
 */
const WEAPON_TINTS = ['azure', 'green', 'amber', 'ruby', 'violet'] as const;
const weapon = (n: number) =>
  signs.hovering(WEAPONS[(n - 1) % WEAPONS.length]!, 220, WEAPON_TINTS[(n - 1) % WEAPON_TINTS.length]);

/** The colours of the dragons in the race, by quality. */
const RACERS = ['#c7d1de', '#6eb84a', '#43a4f6', '#af86e8', '#f0902c'];

/**
 * Gets the match so that a rule can read its captured groups, such as the digit in boat_flare2,
 * which gives a flame of size 14 + 2 * 4 = 22.
 */
type Make = (match: RegExpExecArray) => Effect;
/**
 * The optional third entry fixes the element whatever words the name contains. Without it the
 * name's words decide, and after them the default.
 */
type Rule = readonly [key: RegExp, make: Make, element?: ElementName | 'steel'];

/** Effects that screens request by name. Each fits the control to which it belongs. */
// oxfmt-ignore
const KNOWN: readonly Rule[] = [
  // Effects that play once above a popup after a success
  [/^us_sj1$/, () => signs.caption('升级成功')],
  [/^us_up1$/, () => signs.caption('提升成功')],
  [/^us_hc1$/, () => signs.caption('合成成功')],
  [/^us_jh1$/, () => signs.caption('激活成功')],
  [/^us_qh1$/, () => signs.caption('强化成功')],
  [/^us_jl1$/, () => signs.caption('精炼成功')],
  [/^bag_hclost$/, () => signs.caption('合成失败', { dull: true }), 'moon'],
  [/^us_shangjinup$/, () => signs.caption('晋升成功')],
  [/^us_tp$/, () => signs.caption('突破成功'), 'flame'],
  [/^us_dazao$/, () => signs.caption('打造成功'), 'flame'],
  [/^cs_dltitle$/, () => signs.caption('点亮成功')],
  [/^manor_open2_eff$/, () => signs.caption('解锁成功')],
  [/^relic_txt_fmcg$/, () => signs.caption('附魔成功'), 'moon'],
  [/^win_start$/, () => signs.caption('战斗胜利', { size: 52 })],
  [/^win_title$/, () => signs.caption('战斗胜利', { size: 52, once: false })],
  [/^win_fram$/, () => glows.rays(56)],
  [/^lose_title$/, () => signs.caption('失败', { size: 64, once: false, dull: true }), 'moon'],
  [/^challenge1$/, () => signs.caption('挑战成功', { size: 52 })],
  [/^challenge2$/, () => signs.caption('挑战成功', { size: 52, once: false })],
  [/^role_powervs$/, () => signs.caption('VS', { size: 70, once: false }), 'flame'],
  [/^activity_klq$/, () => signs.caption('可领取', { size: 22, once: false })],
  [/^activity_ksj$/, () => signs.caption('可升级', { size: 22, once: false }), 'leaf'],
  [/^title_(kfsybz|sgbz)$/, () => signs.caption('霸主', { size: 26, once: false })],
  [/^title_yueka$/, () => signs.caption('月华贵宾', { size: 34, once: false })],
  // The best three of the league: a flash, the words, and the light behind them
  [/^liansai(guan|ya|ji)jun1$/, () => glows.flash(150)],
  [/^liansai(guan|ya|ji)jun2$/, ([, place]) => signs.caption(PODIUM[place!]!, { size: 64, once: false })],
  [/^liansai(guan|ya|ji)jun3$/, () => glows.rays(90)],
  // Frames around cells, cards and buttons
  [/^xb_dk_color7$/, () => round(150)],
  [/^(us_item_dk|xb_dk_color)\d$/, () => cell(84)],
  [/^us_item_color\d$/, () => glows.column],
  [/^kuafu_item$/, () => glows.column, 'storm'],
  [/^tujian_(dk|color)\d$/, () => card(228, 318)],
  [/^zh_card_color\d$/, () => card(104, 154)],
  [/^balance_\d$/, () => glows.flash(96)],
  [/^zh_star_color\d$/, () => glows.flame(24)],
  [/^skill_carddk$/, () => card(150, 210)],
  [/^abyssequip_zbk$/, () => cell(112)],
  [/^(us_skill_dk|login|tggift|welfare_dk|welfare_lingqu|fw_kaz)$/, () => cell(80)],
  [/^us_start_btn$/, () => gleamingButton(276, 84)],
  [/^kr_us_start_btn$/, () => startButton('START', -76)],
  [/^(main_btn1|main_changtaig|ky_bg1|main_btn_\w+)$/, () => round(68)],
  // This button has no picture besides the effect.
  [/^sc_btn$/, () => litMedallion('chest', 60)],
  [/^(tower_btn|manor_icon_eff)$/, () => round(92)],
  // A light that circles while the client connects
  [/^port_btn$/, () => round(80)],
  [/^dxAni$/, () => round(58)],
  [/^(bag_hchuan|formation_full)$/, () => round(118), 'frost'],
  [/^formation_liuguang$/, () => round(220), 'frost'],
  [/^main_task_next$/, () => gleamingButton(420, 54)],
  [/^lovegift_btn$/, () => gleamingButton(118, 44)],
  [/^welfare_qfbtn$/, () => gleamingButton(150, 56)],
  [/^play_xsbanner$/, () => card(200, 72)],
  [/^sj_rolekd$/, () => card(100, 116)],
  [/^(xsjq_select)$/, () => glows.target(52)],
  [/^us_bossxz$/, () => glows.target(46, 0.56), 'flame'],
  // Effects along bars and lines
  [/^(us_jdt1?|familyPk_eff_3|DPSeffect)$/, () => barHead(26)],
  [/^active_jdt\d$/, () => barHead(18)],
  [/^bag_hcline(\d)$/, ([, n]) => flow(90 + Number(n) * 70), 'frost'],
  [/^skill_line\d$/, () => flow(96, 12), 'frost'],
  // Small fires and stars
  [/^fire$/, () => glows.flame(10), 'flame'],
  [/^god_fire$/, () => glows.flame(15), 'flame'],
  [/^(god_icn|flyj)$/, () => glows.flame(24), 'flame'],
  [/^boat_flare(\d)$/, ([, n]) => glows.flame(14 + Number(n) * 4), 'flame'],
  // Used on wide and on round buttons
  [/^round_btn1$/, () => glows.twinkle(64, 28, 5)],
  [/^win_star$/, () => glows.twinkle(46, 46, 4)],
  [/^tt_(up|down)star$/, ([, way]) => signs.risingStar(22, way === 'down')],
  [/^recharge_ds$/, () => signs.risingStar(30)],
  [/^fw_bs$/, () => glows.twinkle(50, 50, 4), 'frost'],
  // Effects on the field
  [/^(us_top|protal_eff)$/, () => glows.portal, 'frost'],
  [/^(longzhins|bingshuang|wendi)_foot_eff$/, () => glows.footprint],
  [/^shenxiangtixing_eff$/, () => signs.pointer],
  [/^us_bossdk1$/, () => battle.burst, 'storm'],
  [/^sgylboss_eff_fly$/, () => battle.speedLines(4), 'flame'],
  [/^sgylboss_eff_down$/, () => battle.burst, 'flame'],
  [/^sgylboss_eff_lie$/, () => battle.circle(78), 'flame'],
  [/^sgylboss_eff_act$/, () => battle.slash(2), 'flame'],
  [/^familyPk_eff_6$/, () => battle.circle(70), 'dawn'],
  [/^familyPk_eff_7$/, () => battle.aura, 'dawn'],
  [/^skill_kz$/, () => battle.aura, 'flame'],
  [/^skill_js$/, () => battle.aura, 'frost'],
  [/^xsjq_jinghua$/, () => battle.blessing, 'dawn'],
  [/^gift_mrhlbg$/, () => glows.rays(130)],
  // Signs
  [/^(sj_swordicon|(jq_)?world_fighting|effect_gongji)$/, () => signs.clash(), 'flame'],
  [/^(cs_suo|port_suo|manor_open1_eff)$/, () => signs.unlock()],
  // The harbour shows these far below the place where they should appear, so they are drawn higher.
  [/^shop_(dai)?xiufu$/, () => signs.beside(signs.hovering('hammer', 64), -14, -82)],
  [/^shop_box$/, () => signs.beside(signs.hovering('chest', 70), -14, -82)],
  [/^(play_swnsbx|dailytask_boxbg)$/, () => signs.hovering('chestOpen', 104)],
  [/^welfare_hongbao$/, () => signs.inLight(76, (ctx) => BITS.packet(ctx, 38)), 'flame'],
  [/^luckyplay$/, () => signs.hovering('gift', 72)],
  [/^mjzs_book$/, () => signs.hovering('book', 130)],
  [/^role_jzph$/, () => signs.hovering('ring', 170, 'ruby'), 'flame'],
  [/^role_jzsh$/, () => signs.hovering('ring', 170, 'azure'), 'frost'],
  [/^role_jz(tq|xl)$/, ([, name]) => signs.hovering(name === 'tq' ? 'orb' : 'book', 170, 'violet'), 'storm'],
  [/^role_jzbg([1-4])$/, ([, n]) => signs.hovering(WRAITHS[Number(n) - 1]![0], 140, WRAITHS[Number(n) - 1]![1])],
  [/^lt_equip_([1-3])_([1-6])$/, ([, set, part]) => thunderPart(set, part, 220), 'storm'],
  [/^lt_part_([1-3])_([1-6])_([1-3])$/, ([, set, part, stage]) => thunderPart(set, part, 130 + 20 * Number(stage)), 'storm'],
  [/^kuafu_role_blue$/, () => thunderPart('1', '1', 210)],
  [/^kuafu_role_red$/, () => signs.hovering('swords', 210, 'ruby')],
  [/^kuafu_role_purple$/, () => signs.hovering('moon', 210, 'violet')],
  [/^role_icon_[1-4]$/, () => round(80)],
  [/^role_[1-4]_2$/, () => glows.flash(110)],
  [/^role_[1-4]_1$/, () => battle.burst],
  [/^xw_icon$/, () => signs.hovering('heart', 120, 'rose')],
  [/^xw_icon([1-5])$/, ([, n]) => signs.hovering(VOWS[Number(n) - 1]!, 120)],
  [/^lilian_shenbing_([1-9]\d*)$/, ([, n]) => weapon(Number(n))],
  [/^recharge_zh$/, () => signs.hovering('wings', 170)],
  // Showers, fireworks, and things that cross the screen
  [/^win_piaodai$/, () => drift({ bit: 'paper', colours: PAPERS, w: 300, h: 220, count: 26, size: 5, way: 1 })],
  [/^home_flower$/, () => drift({ bit: 'flower', colours: PETALS, w: 90, h: 90, count: 8, size: 7, way: 1 })],
  [/^home_partypsg$/, () => firework],
  [/^home_party(ssg|gb)$/, () => glows.rays(110)],
  [/^home_party_food$/, () => glows.twinkle(110, 60, 7)],
  [/^love_title$/, () => hearts(320, 80)],
  [/^lovering_(\d)_\d$/, ([, quality]) => signs.hovering('ring', 150, WED_RINGS[Number(quality) - 1])],
  [/^love_bg$/, () => hearts(120, 380)],
  [/^szgd_ship(\d)$/, ([, n]) => ship(n === '1' ? '#f4efe0' : '#d8503f')],
  [/^boat(\d)$/, ([, n]) => ship(SAILS[Number(n) - 1] ?? SAILS[0]!, 1.25 + 0.1 * Number(n))],
  [/^szgd_(boss|mache)(_stand)?/, ([, who, stands]) => (who === 'boss' ? wanderer : carriage)(!stands)],
  [/^(99|10[0-3])$/, ([, n]) => dragon(RACERS[Number(n) - 99]!, 1.25)],
  [/^szgd_feilong$/, () => dragon('#4fa98a')],
  [/^dragon_showstand$/, () => dragon('#d8a03a', 2.2)],
];

/** The effects for all other names, by the words in them. */
// oxfmt-ignore
const WORDS: readonly Rule[] = [
  [/speed/i, () => battle.speedLines(2), 'frost'],
  [/slash|zhan|kan/i, () => battle.slash(2)],
  [/beam|laser|guangshu/i, () => battle.beam],
  [/rain|yu$|luoshi/i, () => battle.rain],
  [/heal|hp|zhiliao/i, () => battle.blessing, 'leaf'],
  [/lei|thunder/i, () => battle.thunder, 'storm'],
  [/foot/i, () => glows.footprint],
  [/daiji|xunh|buff|stand|aura|role_(red|blue|purple)|boss_?eff/i, () => battle.aura],
  [/load|wait|dengdai/i, () => glows.spinner()],
  [/portal|door|gate|chuansong|men$/i, () => glows.portal],
  [/suo|lock|kai(qi)?$/i, () => signs.unlock()],
  [/baodian|bao(zha)?$|boom|burst|fmcg|jihuo|dltx|hit|_bd|light|_cs$|zb1|rl1|fwg|wjsg|skill2|fangzhi/i, () => glows.flash(56)],
  [/liuguang|line|liuxian|xian$/i, () => flow(150)],
  [/jdt|bar|progress/i, () => barHead()],
  [/btn|button|anniu/i, () => gleamingButton(150, 56)],
  [/dipan|ring|quan|zhen|pan$|circle|_cl$|zhuanpan|foot/i, () => battle.circle(80)],
  [/dk|kuang|frame|color|select|kd$|box/i, () => cell(84)],
  [/fire|huo|flame|flare/i, () => glows.flame(16), 'flame'],
  [/title|txt|fram|reminder|pq/i, () => signs.flourish()],
  [/yanhua|firework|end_eff/i, () => firework],
  [/hua|flower|love/i, () => drift({ bit: 'petal', colours: PETALS, w: 260, h: 260, count: 18, size: 6, way: 1 })],
  [/sword|fight|attack|atk|gongji/i, () => signs.clash(), 'flame'],
  [/ship|boat/i, () => ship('#f4efe0')],
  [/long$|dragon/i, () => dragon('#4fa98a')],
  [/gift|lihe|libao/i, () => signs.hovering('gift', 72)],
  [/star|xing/i, () => signs.risingStar()],
  [/bg|guang|glow|icon|icn|open|sg$|xg$|hs$|klq|kq$/i, () => glows.rays(92)],
];
/**
 * The hash of the name is an index into this list, so adding, removing or moving an entry changes
 * the effect of names that match no rule.
 */
const OTHERS = [() => glows.rays(72), () => glows.twinkle(90, 90), () => cell(84)];

/**
 * The first pattern found anywhere in the name wins. It gives the three footprints their elements:
 * longzhins is flame, bingshuang is frost and wendi is leaf. The lookahead keeps yanhua, which the
 * word rules treat as fireworks, from counting as flame through its first three letters.
 */
const ELEMENT_WORDS: readonly (readonly [RegExp, ElementName])[] = [
  [/fire|huo|yan(?!hua)|flame|red|longzhin/i, 'flame'],
  [/ice|bing|frost|blue|shui|bqbh/i, 'frost'],
  [/green|leaf|wendi|mu$/i, 'leaf'],
  [/purple|storm|mgydn/i, 'storm'],
  [/dark|moon|yue|abyss|bzhw/i, 'moon'],
];

/** Names that end in a quality get its colour. */
function qualityTones(key: string): EffectTones | undefined {
  // The quality is a single digit at the very end, directly after one of these parts: us_item_dk3
  // and balance_3 both give 3. A name such as us_item_dk12 has no quality here.
  const quality = /(?:item_dk|_color|_dk|^balance_)(\d)$/.exec(key);
  // Digits above 6 share the last quality, so xb_dk_color7 reads entry 6. Without a match, quality
  // is null and so is ramp, which ends in undefined below.
  const ramp = quality && RAMPS[QUALITY[Math.min(6, Number(quality[1]))]!];
  // The ramp is taken backwards, from step 3 to step 1, and white takes the fourth place instead
  // of step 0. The order matters because the drawing code uses the first tone for outlines and the
  // last for the brightest parts.
  return ramp ? [ramp[3]!, ramp[2]!, ramp[1]!, '#ffffff'] : undefined;
}

/** Every name gives an effect: by its whole name, by its words, or by chance. */
export function planEffectClip({ key, skill, direction = 2 }: EffectName): ClipPlan {
  // The same name has to look the same each time, so what seems random about it comes from this
  // number.
  const seed = hashText(key);
  // The comparison is with undefined because 0 is a usable skill number: it gives a slash in steel
  // tones.
  if (skill !== undefined) {
    // The tens digit picks the entry, and the second remainder folds digits beyond the end of the
    // list back to its start. For 9000 the digit is 0, which is steel. Skill numbers must be whole
    // and not negative, since a negative remainder finds no entry.
    const tones = SKILL_TONES[(Math.floor(skill / 10) % 10) % SKILL_TONES.length]!;
    // Steel has tones but is not an element, so such skills take dawn as their element and keep
    // the steel tones in the next line.
    const element = tones === 'steel' ? 'dawn' : tones;
    // The direction goes to every maker, but only the slash, which stands in the list directly,
    // can use it. The skill number serves as the seed, so the name has no influence.
    return planEffect(SKILLS[skill % 10]!(direction), { element, tones: EFFECT_TONES[tones], seed: skill });
  }
  // Speed lines need the direction of the request, while the makers in the tables get only the
  // match. That is why these names are handled before the tables.
  if (/speed/i.test(key)) return planEffect(battle.speedLines(direction), { element: 'frost', seed });
  // Whole names come before words: title_yueka gets its own caption here, although the word title
  // alone would give a flourish. Within the word rules the order decides as well: gift_box becomes
  // a cell through box, because that row stands above the one for gift.
  for (const [name, make, own] of [...KNOWN, ...WORDS]) {
    // The patterns carry no g flag and must not get one, since exec would then remember a position
    // between calls and miss matches.
    const match = name.exec(key);
    if (!match) continue;
    const said = ELEMENT_WORDS.find(([word]) => word.test(key))?.[1];
    // The rule's own element goes first, then the name's words, then dawn. A name like lei_red is
    // storm through its rule, although red alone would mean flame. A rule marked steel counts as
    // having no element of its own.
    const element = own && own !== 'steel' ? own : (said ?? 'dawn');
    // Tones are passed only for names that end in a quality; for others this is undefined and
    // planEffect has just the element to go by.
    return planEffect(make(match), { element, tones: qualityTones(key), seed });
  }
  // Both choices come from the same seed. As 6 is a multiple of the three entries, an effect meets
  // only two of the elements: rays go with remainders 0 and 3, twinkle with 1 and 4, the cell with
  // 2 and 5.
  return planEffect(OTHERS[seed % OTHERS.length]!(), { element: ELEMENTS[seed % 6]!, seed });
}
