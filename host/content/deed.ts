/*
 * Crosses five books with five kinds of tasks to get 25 task rows, and gives each book one passive
 * skill and its pictures. Position in `books` links it all: it sets the book's id, its skill id
 * counted from `FIRST_SKILL`, and the number in its picture names.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { DeedBookRow } from '#module/deed/DeedBookModel';
import type { Content } from '../Content.ts';

/** Kinds of tasks; the last counts what the player did in the task's module. */
export const DeedTask = { stage: 1, power: 2, level: 3, goddesses: 4, doing: 5 } as const;
const FIRST_SKILL = 7401;

/** Name, hue and tint of the picture, what it gives, and the targets of its tasks in the order of `kinds`. */
const books = [
  ['勇气之书', 'red', 'ruby', '攻击加成', 'ATTPER', [30, 3, 10_000, 1, 5]],
  ['守护之书', 'blue', 'azure', '防御加成', 'DEFPER', [70, 10, 60_000, 3, 20]],
  ['生命之书', 'green', 'green', '生命加成', 'HPPER', [2000, 30, 300_000, 5, 60]],
  ['裁决之书', 'amber', 'amber', '暴击伤害', 'CRITDMG', [4000, 60, 1_000_000, 8, 150]],
  ['女神之书', 'violet', 'violet', '女神增伤', 'GODDMG', [7000, 100, 3_000_000, 12, 300]],
] as const;
/**
 * The order must match the targets in `books`, which are looked up by index; it differs from the
 * numbering in `DeedTask`. Moving a row here alone would give levels the targets of stages.
 */
const kinds = [
  [DeedTask.level, '角色等级达到', String(Module.stage), 1002],
  [DeedTask.stage, '通过主线关卡', String(Module.stage), 1006],
  [DeedTask.power, '战斗力达到', String(Module.strengthen), 1003],
  [DeedTask.goddesses, '拥有女神', String(Module.goddesses), 1008],
  [DeedTask.doing, '强化装备次数', String(Module.strengthen), 1003],
] as const;

/**
 * Only a book's first row carries the name, skill and picture of the book. The third task of book
 * 2 gets id 203, target 60,000 and the rewards 1:40 and 1003:10.
 */
const deedBook = books.flatMap(([bookName, , , , , targets], at) =>
  kinds.map(([taskType, taskTxt, moduleID, gift], i): DeedBookRow => ({
    id: (at + 1) * 100 + i + 1,
    bookId: at + 1,
    ...(i === 0 && {
      bookName,
      bookOpen: at,
      bookSkill: FIRST_SKILL + at,
      bookRes: `qyzs_icn_book${at + 1}`,
    }),
    taskType,
    taskTxt,
    param: targets[i]!,
    reward: [
      { key: 1, value: 20 * (at + 1) },
      { key: gift, value: 5 * (at + 1) },
    ],
    moduleID,
  })),
);

/**
 * The text and the attribute must both use `3 + at`, with 100 units to one percent: the first book
 * says 3% and gives ATTPER:300, the last says 7% and gives GODDMG:700.
 */
const passiveskill = books.map(([name, , , what, key], at): PassiveRow => ({
  id: (FIRST_SKILL + at) * 100 + 1,
  skillId: FIRST_SKILL + at,
  skillLevel: 1,
  name,
  icon: `skilIcon_${FIRST_SKILL + at}`,
  desc: `${what}永久提高<font color='#9cf05a'>${3 + at}%</font>`,
  attribute: `${key}:${100 * (3 + at)}`,
}));

export const tables = { deedBook, passiveskill } satisfies Content['tables'];

export const pictures: Content['pictures'] = {
  qyzs_bg_place_jpg: { place: 'library', veil: 0.7 },
  qyzs_bq_yjh_png: { text: '已激活' },
  qyzs_bq_ylq_png: { text: '已领取' },
  ...Object.fromEntries(
    books.flatMap(([text, hue, tint], at) => [
      [`qyzs_icn_book${at + 1}_png`, { shows: ['book', hue, tint], w: 180, h: 180 }],
      [`txt_a_qyzs_icn_book${at + 1}_png`, { text }],
    ]),
  ),
};

export const openings: Content['openings'] = {
  DeedBookSucView: [1],
  'DeedBookView activated': { steps: ['list_btn.0'] },
};
