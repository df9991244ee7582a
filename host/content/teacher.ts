/*
 * Holds the rules of the bond between master and pupil as data: limits, waiting times, daily
 * tasks, chests and notices, plus sample relations for the screens. The exported constants are
 * written into the tables and partly into the texts, so the numbers a player reads follow the
 * numbers in the rows. The sample relations are built from robots, and one empty state serves as
 * the base for the openings.
 */
import { Module } from '#core/jumps/modules';
import type { TeacherRateRewardRow, TeacherTaskRow } from '#module/teacher/tables';
import type { TeacherRelation } from '#protocol/teacher';
import type { Content, Messages } from '../Content.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import { idOn } from '../world/Person.ts';
import { robotsOn, LONGEST_NAME } from '../world/robots.ts';

/** Rows of `sysMSG`. */
export const TeacherNotice = {
  noMaster: 109_001,
  applied: 109_002,
  full: 109_003,
  call: 109_004,
  unrelated: 109_005,
  called: 109_006,
  taken: 109_007,
  declined: 109_008,
} as const;
/**
 * In seconds, two hours. It fills row 6503 and, divided by 3600, the question in `k_2153`, so a
 * value that isn't a whole number of hours would show a fraction there.
 */
export const PARTING_WAIT_S = 7200;
export const CALL_WAIT_S = 300;
/**
 * Feeds both row 6505 and the second rule, which keeps the limit and its description equal.
 */
export const MOST_PUPILS = 3;

/**
 * The rewards grow with the position, not with `need`: the third chest needs 15 and gives 6 of
 * item 1007 and 90 of item 1.
 */
export const milestones: readonly TeacherRateRewardRow[] = [3, 8, 15, 30].map((need, i) => ({
  id: i + 1,
  need,
  reward: [
    { key: 1007, value: 2 * (i + 1) },
    { key: 1, value: 30 * (i + 1) },
  ],
}));
/**
 * `type` is a number of its own and departs from the id from the fourth task on. By the rules a
 * claimed task adds 1 to the progress, so these five make at most 5 a day, and the chest at 30
 * takes six full days.
 */
export const pairTasks: readonly TeacherTaskRow[] = [
  { id: 1, type: 1, need: 2, name: '参加竞技场', reward: '5:50,2:20000', moduleId: Module.arena },
  { id: 2, type: 2, need: 3, name: '野外挑战', reward: '1025:1,2:20000', moduleId: Module.encounter },
  { id: 3, type: 3, need: 1, name: '完成复仇', reward: '1:20', moduleId: Module.revenge },
  { id: 4, type: 8, need: 2, name: '世界Boss', reward: '1003:20,1:10', moduleId: Module.worldBoss },
  { id: 5, type: 9, need: 1, name: '个人Boss', reward: '1006:5', moduleId: Module.personalBoss },
];

/**
 * Values in `common` are text, hence the conversions. Each number in `TeacherNotice` has its row
 * here; the call for pupils is the one with type 1 and a link.
 */
export const tables: Content['tables'] = {
  teacherRateReward: milestones,
  teacherTask: pairTasks,
  common: [
    { id: 6502, value: '10' },
    { id: 6503, value: String(PARTING_WAIT_S) },
    { id: 6505, value: String(MOST_PUPILS) },
    { id: 6507, value: String(CALL_WAIT_S) },
  ],
  sysMSG: [
    { id: TeacherNotice.noMaster, type: 6, des: '找不到这位师父' },
    { id: TeacherNotice.applied, type: 6, des: '申请已发出，请等待师父回应' },
    { id: TeacherNotice.full, type: 6, des: '徒弟数量已达上限' },
    { id: TeacherNotice.unrelated, type: 6, des: '建立师徒关系后才能领取' },
    { id: TeacherNotice.called, type: 6, des: '刚刚发布过收徒信息，请稍后再试' },
    { id: TeacherNotice.taken, type: 6, des: '对方现在不能拜师' },
    { id: TeacherNotice.declined, type: 6, des: '{0}婉拒了你的拜师申请' },
    {
      id: TeacherNotice.call,
      type: 1,
      des: "诚心收徒，一起修行领奖励！<u><a href='event:157'>前往拜师</a></u>",
    },
  ],
  rule: [
    {
      id: Module.teacher,
      moduleId: Module.teacher,
      desc: `1、3转及以上的勇者可以收徒，其余勇者可以拜师。
2、每位师父最多收${MOST_PUPILS}名徒弟，每位徒弟只能有一位师父。
3、每领取一个师徒日常任务，自己的修行进度加1。
4、师徒双方的进度都达到要求时，可以领取宝箱。
5、解除师徒关系后，需要等待一段时间才能再次拜师或收徒。`,
    },
  ],
};

/**
 * Placeholders are numbered by argument, not by their place in the sentence: in `k_2127` the
 * colour is the third argument although it stands first.
 */
export const texts = {
  k_2123: '{0}后可再次发布',
  k_2124: '收徒后与徒弟一起完成日常任务，可领取丰厚奖励',
  k_2125: "师徒双方<font color='#6eb84a'>都完成</font>对应数量的日常任务即可领取宝箱",
  k_2127: "<font color='{2}'>{0}/{1}</font>",
  k_2129: '是否在世界频道发布收徒信息？',
  k_2130: '确定要将{0}逐出师门吗？',
  k_2131: '之后{0}小时内不能再次收徒。',
  k_2132: '请先选择一位徒弟',
  k_2133: "<font color='{2}'>{0}/{1}</font>",
  k_2144: '自己',
  k_2145: '击败{0}个{1}',
  k_2150: '请输入正确的游戏ID',
  k_2152: '{0}次',
  k_2153: `确定要离开师父{0}吗？之后${PARTING_WAIT_S / 3600}小时内不能再次拜师。`,
  k_2165: '徒弟数量已达上限',
  k_2166: '{0}秒后才能再次刷新',
  k_2170: '你的收徒信息已经在师父墙上了',
  k_2173: '{0}后才能再次招徒',
  k_2174: '刷新成功',
  k_2642: '聊天招徒',
  k_2643: '日常任务',
  k_2644: '开除徒弟',
  k_2645: '离开师父',
  teacherMasterWaits: '{0}后才能再次收徒',
  teacherPupilWaits: '{0}后才能再次拜师',
} as const;

export const pictures: Content['pictures'] = {
  module_title_157_png: { text: '师 徒' },
  btn_fun_157_png: { shows: ['scroll', 'blue', 'amber'] },
  st_bg_jpg: { place: 'temple', veil: 0.35, w: 640, h: 1000 },
  st_tab_st_png: { shows: ['heart', 'amber', 'amber'], w: 72, h: 72 },
  st_tab_sfq_png: { shows: ['scroll', 'violet', 'amber'], w: 72, h: 72 },
  st_btn_ltzl_png: { shows: ['book', 'blue', 'amber'] },
  st_btn_rcrw_png: { shows: ['scroll', 'amber', 'amber'] },
  st_btn_kctd_png: { shows: ['swords', 'red', 'steel'] },
  st_btn_lksf_png: { shows: ['swords', 'red', 'steel'] },
  st_btn_bssq_png: { shows: ['scroll', 'blue', 'amber'] },
  st_btn_gz_png: { shows: ['book', 'violet', 'amber'] },
  st_title_rcrw_png: { text: '日常任务' },
};

/** A master and pupil relation with the robot of this index. */
function pairWith(index: number, masterTaskNum: number, pupilTaskNum: number): TeacherRelation {
  // The index has to lie within the list of robots. Nothing checks it here, and a larger one would
  // fail on reading the id.
  const other = robotsOn(1)[index]!;
  return {
    playerId: other.id,
    masterTaskNum,
    pupilTaskNum,
    recList: [1],
    over: 0,
    headInfo: other,
    surface: scenePlayerOf(other),
  };
}
/**
 * The state without any relation. Where it is spread together with real relations it has to come
 * first, or its nulls would replace them.
 */
const alone = { master: null, pupils: null, otherPupils: null, waitUntil: 0 };
const seeking: Messages = { n_10900: { stateKey: 1, ...alone } };

/**
 * The apprentice's master has done 9 tasks and the pupil 29. As both sides must reach a number,
 * this pair has passed 3 and 8 but not 15, while the other pupil's pair, with 30 each, has passed
 * them all.
 */
export const openings: Content['openings'] = {
  TeacherApplayAlertView: [
    { id: idOn(1, 800_002), name: LONGEST_NAME, power: 118_713, vip: 3, head: 2, headFrame: 0 },
  ],
  'TeacherMainView seeking': { before: seeking },
  'TeacherMainView apprentice': {
    before: {
      n_10900: { ...alone, stateKey: 1, master: pairWith(0, 9, 29), otherPupils: [pairWith(40, 30, 30)] },
    },
  },
  'TeacherMainView no pupils': { before: { n_10900: { stateKey: 2, ...alone } } },
};
