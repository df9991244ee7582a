import type { GmGoddess, GmReport } from '#protocol/gm';
import type { Msg } from '#protocol/wire';
import { getTimer } from '#engine';
import { observer, request } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ui } from '#core/views/UIMgr';
import { BATTLEFIELD_CHANGED, CONFIGS_LISTED, FIGHTER_CHANGED, FIGHTER_KNOWN } from './events.ts';
import { saveText } from './saveText.ts';

export interface Battlefield {
  readonly value: string;
  anger: number;
  /** The anger as it was loaded or saved last. */
  savedAnger: number;
  /** Seconds of the fight from which on damage is multiplied by the value in `hurt` with the same index. */
  second: number[];
  hurt: number[];
}
export interface Fighter {
  readonly value: string;
  /** 0 for a configuration that was made on the client. */
  playerId: number;
  /** The goddesses by slot. */
  gods: (GmGoddess | undefined)[];
  /** By slot and goddess id, so that a goddess who is put back into a slot keeps her values. */
  godsMap: Record<number, GmGoddess>[];
}

const SLOTS = 3;
const Kind = { battlefield: 1, fighter: 2 } as const;

export const newGoddess = (config: number): GmGoddess => ({
  config,
  level: 0,
  star: 0,
  skillLevel: [0, 0, 0, 0],
  tlType: 1,
  tlQuality: 2,
  tlLevel: 0,
  ssSuit: 1,
  ssLevel: 1,
});
/** The goddesses in the form that the server expects: an empty slot becomes a goddess with the id 0. */
export const godsOf = ({ gods }: Fighter): GmGoddess[] => Array.from(gods, (god) => god ?? newGoddess(0));

const report = ({ fightTime, winSide, overHp, detail }: GmReport, number: number): string =>
  [
    `---------------第 ${number}场---------------`,
    `战斗耗时：${fightTime}秒`,
    `胜利方：${winSide === 0 ? '攻击方' : '防守方'}`,
    `胜利玩家剩余血量：${overHp}`,
    ...(detail ?? []).map(({ side, type, name, hurt, cure }) => {
      const who = `${side === 0 ? '攻击方' : '防守方'}${type === 0 ? ' 玩家 ' : '女神'}${name}`;
      return `${who} 伤害值（${hurt}） 治疗值（${cure}）`;
    }),
  ]
    .map((line) => `${line}\n`)
    .join('');

export function summaryOf(result: Omit<Msg<10411>, 'command'>): string {
  const { count, attWinRate, defWinRate, fightTime, longestTime, shortestTime, reports } = result;
  const head = [
    `战报次数：${count}`,
    `攻击方胜率：${attWinRate / 100}%`,
    `防守方胜率：${defWinRate / 100}%`,
    `平均战斗耗时：${fightTime}秒`,
    `最长战斗耗时：${longestTime}秒`,
    `最短战斗耗时：${shortestTime}秒`,
  ];
  const fights = (reports ?? []).map((one, i) => `${report(one, i + 1)}\t\t`);
  return `${head.join('\n')}\n\t\t\t\t${fights.join('')}`;
}

/** Players and battlefields for simulated fights. */
export class GMModel extends BaseModel {
  /** The names of the battlefields; `null` until the server has sent them. */
  battles: string[] | null = null;
  players: string[] = [];
  /** The battlefields as the server sent them. */
  svrbattles: readonly string[] = [];
  svrplayers: readonly string[] = [];
  readonly showInfo = { type: 0, name: '', god: 0 };
  readonly roleInfoMap = new Map<number, Msg<10410>>();
  private readonly fields = new Map<string, Battlefield>();
  private readonly fighters = new Map<string, Fighter>();

  getPKZCInfo(name: string): Battlefield | undefined {
    if (name && !this.fields.has(name)) this.ask(Kind.battlefield, name);
    return this.fields.get(name);
  }
  getPKRoleInfo(name: string): Fighter | undefined {
    const known = this.fighters.get(name);
    if (known || !name) return known;
    if (!this.svrplayers.includes(name)) return this.newFighter(name);
    this.ask(Kind.fighter, name);
    return this.fighters.get(name);
  }
  /** Requests run one after the other: each response lets the screens request what they still lack. */
  private ask(kind: number, name: string): void {
    request(10404, 10405).c_10403(kind, name);
  }

  private newFighter(value: string, playerId = 0): Fighter {
    const fighter = { value, playerId, gods: [], godsMap: Array.from({ length: SLOTS }, () => ({})) };
    this.fighters.set(value, fighter);
    return fighter;
  }
  /** Lists a new player; one that exists keeps his id and goddesses. */
  addFighter(name: string, playerId: number): void {
    if (this.players.includes(name)) return;
    this.players.push(name);
    // A name that was typed into the list of players is known already, without an id.
    const typed = this.fighters.get(name);
    if (typed) typed.playerId ||= playerId;
    else this.newFighter(name, playerId);
  }
  /** Lists a new battlefield; one that exists keeps its values. */
  addBattlefield(name: string): void {
    const battles = (this.battles ??= []);
    if (battles.includes(name)) return;
    battles.push(name);
    this.fields.set(name, { value: name, anger: 0, savedAnger: 0, second: [0], hurt: [1] });
  }

  n_10402({ battles, players }: Msg<10402>): void {
    this.svrbattles = [...battles];
    this.svrplayers = [...players];
    this.battles = [...battles];
    this.players = [...players];
    observer.post(CONFIGS_LISTED);
  }
  n_10404({ value, anger, second, hurt }: Msg<10404>): void {
    this.fields.set(value, { value, anger, savedAnger: anger, second: [...second], hurt: [...hurt] });
    observer.post(BATTLEFIELD_CHANGED);
  }
  n_10405({ value, playerId, gods }: Msg<10405>): void {
    const fighter = this.newFighter(value, playerId);
    fighter.gods = [...(gods ?? [])];
    for (const [slot, god] of (gods ?? []).entries()) (fighter.godsMap[slot] ??= {})[god.config] = god;
    observer.post(FIGHTER_CHANGED);
  }
  n_10410(info: Msg<10410>): void {
    const { playerId, level } = info;
    if (level) {
      this.roleInfoMap.set(playerId, info);
      observer.post(FIGHTER_KNOWN);
      return;
    }
    for (const [name, fighter] of this.fighters) {
      if (fighter.playerId !== playerId) continue;
      this.fighters.delete(name);
      if (this.players.includes(name)) {
        this.players = this.players.filter((one) => one !== name);
        ui.showMsg(`玩家 playerId = ${playerId}不存在!`);
      }
      observer.post(CONFIGS_LISTED);
    }
  }
  n_10411(result: Msg<10411>): void {
    saveText(`战报模拟数据-${getTimer()}.txt`, summaryOf(result));
  }
}

export const gmModel = new GMModel();
