import { loopMgr, netSender } from '#pub';
import { msgModel } from './common/notice/MsgModel.ts';
import { config } from './core/config.ts';
import { ui } from './core/UIMgr.ts';
import type { PropDict } from './core/props.ts';
import { ResNameUtil } from './core/ResNameUtil.ts';
import { userModel } from './core/UserModel.ts';
import { answerBattle, type BattleAsks, isAnswered, type Wave } from './battle/asks.ts';
import { answerScene, hasAnswer, type SceneAsks } from './scene/asks.ts';
import { RoleType } from './scene/unit/RoleInfo.ts';
import { map } from './scene/world.ts';

/*
 * A stage to fight in and a team of goddesses, for as long as the features are missing that know them. Whatever a
 * feature answers itself is left to it.
 */

const TEAM = [1, 7, 4];
const BODIES = 200;
const HERO_SKILLS = [1004, 1002, 1001, 1000];
const [ATTACK, GREAT] = [6100, 6200];

/** Milliseconds that the result of a fight is shown. */
const RESULT = 1500;
const LIMIT = 4;
const KILLS = 8;
const WAVES = 3;
const WEAPON_OF_ROBOT = 102;

let [wave, kills] = [0, 0];

const kindOf = (index: number): Wave | null => {
  const kinds = (config.monster?.list ?? []).filter(({ type }) => !type);
  const monsterCfg = kinds[index % kinds.length];
  return monsterCfg ? { isBoss: false, monsterCfg, count: KILLS, limit: LIMIT, refresh: true } : null;
};

/** Monsters grow with the player. */
const propsOf = (strength: number): PropDict => {
  const grown = 1 + userModel.level ** 1.4 / 9;
  return { 1: Math.round(90 * grown * strength), 2: 20 * grown, 3: Math.round(900 * grown * strength) };
};

const battle: Partial<BattleAsks> = {
  waveIndex: () => wave % WAVES,
  wave: () => kindOf(wave),
  // The boss can be challenged at any time.
  waveKills: () => KILLS,
  bossToChallenge: () => config.monster?.list.find(({ type }) => type === 2),
  challenge: (monsterId) => netSender.c_1205(monsterId),
  showResult({ win, rewards }, end) {
    ui.showMsg(win ? '挑战成功' : '挑战失败');
    if (rewards.length) msgModel.showBattleRwdTipsView(rewards.slice());
    loopMgr.once(() => (end ? end() : netSender.c_1053()), null, RESULT, false);
  },
  killMonsters(attacker, hits) {
    if (userModel.playsType !== 2 || attacker?.roleType === RoleType.robot) return;
    for (const { target, hurt } of hits) {
      const unit = map.units.getRole(target);
      if (unit?.isMonster && unit.curHp + hurt <= 0) kills++;
    }
    if (kills < KILLS) return;
    kills = 0;
    wave++;
  },
  heroSkills: () => HERO_SKILLS,
  goddessSkills: (id) => [GREAT + id, ATTACK + id],
  robotLook: () => ({
    resBody: 1 + Math.floor(Math.random() * 6),
    resWeapon: ResNameUtil.getMyAvatarRes().weponId || WEAPON_OF_ROBOT,
    props: propsOf(2),
  }),
};
const scene: Partial<SceneAsks> = {
  fightGoddesses: () => TEAM.map((godId) => ({ godId })),
  goddessBody: (godId) => BODIES + godId,
  monsterProps: ({ type }) => propsOf(type ? 12 : 1),
};

export function fillField(): void {
  const missing = <A extends object>(answers: A, has: (name: never) => boolean): A =>
    Object.fromEntries(Object.entries(answers).filter(([name]) => !has(name as never))) as A;
  answerBattle(missing(battle, isAnswered));
  answerScene(missing(scene, hasAnswer));
}
