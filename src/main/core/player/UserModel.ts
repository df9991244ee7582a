import { WHOLE } from '../tables/rates.ts';
import { Currency } from '../items/currencies.ts';
import { callPlt, loopMgr, observer } from '#pub';
import type { CurrencyInfo } from '#protocol/player';
import type { Msg } from '#protocol/wire';
import type { LoginData } from '../../../qufu/net/loginData.ts';
import { BaseModel } from '../BaseModel.ts';
import { conditionValue } from '../conditions/conditionValues.ts';
import { config } from '../tables/config.ts';
import {
  COMBAT_CHANGED,
  CURRENCY_CHANGED,
  LEVEL_CHANGED,
  LOGIN_TAKEN,
  MAP_READY,
  PET_STAMINA_CHANGED,
  PLAY_CHANGED,
  STAMINA_CHANGED,
  STATE_AGAIN,
} from '../events.ts';
import { openNamed } from '../views/openNamed.ts';
import { playHooks } from '../play/playHooks.ts';
import { ArpgTypes, Play } from '../play/playTypes.ts';
import { redMgr } from '../red/RedMgr.ts';
import { Registry } from '../Registry.ts';
import { serverIdOf, serverNameOf } from './serverNames.ts';
import { svrTmModel } from '../time/SvrTmModel.ts';
import { LAYER } from '../views/UIMgr.ts';

/** Posted on the model itself with the old and the new combat power, when its rise may be shown. */
export const COMBAT_ROSE = 'combatRose';

/** Kinds of battle by play type. */
const battleKinds: Readonly<Record<number, number>> = {
  [Play.novice]: 0,
  [Play.stage]: 1,
  [Play.dailyTrial]: 4,
  [Play.warPreview]: 5,
  [Play.teamDungeon]: 6,
};
const ARPG_BATTLE = 3;

const SHOW_DELAY = 100;
const RATING_LEVEL = 35;
const RATING_WAVE = 9;

/** What features add to the record that the channel gets of the hero. */
export interface HostRecord {
  familyId: number;
  familyName: string;
  /** The newcomer's quests are done. */
  newComerEnd: boolean;
}

/** A player's paid membership on one channel: its level (0 for none), and whether it is yearly or of the luxury kind. */
export interface BlueInfo {
  level: number;
  yearly: number;
  luxury: number;
}

/** The player's account and character, his currencies, and the play that he is in. */
export class UserModel extends BaseModel {
  playerid = 0;
  username = '';
  name = '';
  /** 1 for a woman. */
  sex = -1;
  level = 0;
  oldLevel = 0;
  vipLv = 0;
  combat = 0;
  baseCombat = 0;
  /** Factor on all combat power. */
  baseSkillCombat = 0;
  /** The hero's job stage, written by the model of his life tree. */
  reinStage = 0;
  isFirstLogin = false;
  oldPlaysType = 0;
  portGroupId = 0;
  pId = 0;
  /** The start is over and the server has sent everything. */
  clientIsReady = false;
  blueInfo: BlueInfo = { level: 0, yearly: 0, luxury: 0 };
  pltAvatarUrl = '';
  /** The present map has brought other music than the one before. */
  portSoundChange = false;
  /** The music of the map. */
  lastSound = '';
  readonly hostRecord = new Registry<keyof HostRecord, () => number | string | boolean>('Host record field');
  private readonly currencies = new Map<number, number>();
  private readonly watchers = new Registry<number, (count: number, id: number) => void>('Currency handler');
  /** Currencies that have changed while the connection was lost. */
  private readonly missed = new Set<number>();
  private _playsType = 0;
  private shownCombat = 0;
  private showDelay = SHOW_DELAY;

  constructor() {
    super();
    observer.on(STATE_AGAIN, this.postMissed, this);
  }

  /** Stage and level in one number: 3050 is stage 3, level 50. */
  get totalLvl(): number {
    return this.level + 1000 * this.reinStage;
  }
  get createTime(): number {
    return svrTmModel.createTime;
  }
  get loginTime(): number {
    return Number(js_gameVars.time ?? 0) * 1000;
  }

  initLoginData(data: LoginData | undefined): void {
    if (!data?.name) {
      this.isFirstLogin = true;
      return;
    }
    const { playerid, username, name, sex, level, exp, isFirstLogin, battleType } = data;
    Object.assign(this, { playerid, username, name, sex, level, isFirstLogin });
    this.setCurrencyInfo(Currency.exp, exp);
    this._playsType = battleType;
    this.pId = 0;
    const records = { serverId: serverIdOf(playerid), playerId: playerid, name };
    callPlt(
      'setUserCloudStorage',
      Object.entries(records).map(([key, value]) => ({ key, value })),
    );
    observer.post(LOGIN_TAKEN, data);
  }

  /** The login of a reconnection: the message of a new level may have been lost. */
  n_1004(reply: Msg<1004>): void {
    if (this.level && reply.level !== this.level) this.n_1021(reply);
  }

  setBlueInfo(level: number, yearly: number, luxury: number): void {
    this.blueInfo = { level, yearly, luxury };
  }
  setPltInfo(avatarUrl: string, _nickname?: string): void {
    this.pltAvatarUrl = avatarUrl;
  }

  /** Sends the player's data to the channel. */
  flushPltData(): void {
    const { playerid, name, level, vipLv, createTime, combat, reinStage } = this;
    const added = (key: keyof HostRecord) => this.hostRecord.get(key)?.();
    callPlt('flushData', {
      playerid,
      name,
      level,
      vipLv,
      createTime,
      uname: js_gameVars.uname,
      combat,
      turn: reinStage,
      serverName: serverNameOf(js_gameVars.zoneid ?? 0),
      familyId: added('familyId') ?? 0,
      familyName: added('familyName') ?? '',
      newComerEnd: added('newComerEnd') ?? false,
      money: this.getCurrencyCountId(Currency.diamond),
    });
  }

  // ---- combat power and level ----

  n_1020({ power, basePower, skillPer }: Msg<1020>): void {
    const combat = power || 0;
    const rises = this.shownCombat > 0 && combat > this.shownCombat;
    this.combat = combat;
    this.baseCombat = basePower || 0;
    this.baseSkillCombat = (skillPer || 0) / WHOLE + 1;
    if (rises) loopMgr.once(this.showRise, this, this.showDelay);
    else this.shownCombat = combat;
    this.flushPltData();
    observer.post(COMBAT_CHANGED);
  }

  private showRise(): void {
    const { shownCombat, combat } = this;
    this.shownCombat = combat;
    if (combat > shownCombat) this.post(COMBAT_ROSE, shownCombat, combat);
  }
  /** Delays the display of the next rise while something else is celebrated. */
  lockPowerChange(ms: number): void {
    this.showDelay = ms;
  }
  unlockPowerChange(): void {
    this.showDelay = SHOW_DELAY;
  }

  n_1021({ level }: Msg<1021>): void {
    if (!level) return;
    this.oldLevel = this.level;
    this.level = level;
    observer.post(LEVEL_CHANGED);
    const hero = playHooks.scene?.hero;
    if (!hero || level === this.oldLevel) return;
    this.flushPltData();
    if (level > this.oldLevel) loopMgr.doNextFrame(hero.playUpLvlEffect, hero);
    this.oldLevel = level;
    callPlt('roleLvlUp', Math.floor(svrTmModel.serverTime / 1000), level);
    // The condition counts the stage that the player is at, one more than he has passed.
    const passed = conditionValue('PASS') - 1;
    if (level === RATING_LEVEL && passed >= RATING_WAVE) callPlt('showShopComment', 'level');
  }

  // ---- currencies ----

  setCurrencyInfo(id: number, count: number): void {
    this.currencies.set(id, count);
  }
  getCurrencyCountId(id: number): number {
    return this.currencies.get(id) ?? 0;
  }

  /** Lets one feature follow the count of a currency. */
  onCurrency(id: number, fn: (count: number, id: number) => void): void {
    this.watchers.add(id, fn);
  }

  n_1026({ infos, notify }: Msg<1026>): void {
    for (const info of infos ?? []) this.currencyChange(info, !!notify);
  }

  currencyChange(info: CurrencyInfo | null | undefined, notify: boolean): void {
    if (!info) return;
    const { id, num, changeNum, operate } = info;
    if (!notify && this.clientIsReady && num !== this.getCurrencyCountId(id)) this.missed.add(id);
    this.setCurrencyInfo(id, num);
    if (id === Currency.diamond) this.flushPltData();
    if (id === Currency.stamina) observer.post(STAMINA_CHANGED);
    if (id === Currency.petStamina) observer.post(PET_STAMINA_CHANGED);
    this.watchers.get(id)?.(num, id);
    if (!notify) return;
    observer.post(CURRENCY_CHANGED, id, changeNum, num, operate);
    if (id === Currency.diamond) callPlt('currencyChange', { change_num: changeNum, action_type: operate });
  }

  private postMissed(): void {
    const ids = [...this.missed];
    this.missed.clear();
    for (const id of ids) observer.post(CURRENCY_CHANGED, id, 0, this.getCurrencyCountId(id), 0);
  }

  // ---- plays ----

  n_1052({ portId, battleType }: Msg<1052>): void {
    // The preview of the war is only a visit: the player then returns to his stage.
    if (battleType !== Play.warPreview) {
      const group = config.portGroup?.get(portId) ?? config.portGroup?.getCfgByProp('mapType', battleType);
      this.portGroupId = portId;
      this.pId = group?.mapId[0]?.value ?? 0;
    }
    const old = this._playsType;
    this.playsType = battleType;
    console.log(`切换玩法n_1052,oldPlay = ${old},curPlay = ${battleType}`);
  }

  get playsType(): number {
    return this._playsType;
  }
  /**
   * Enters a play: changes the map, the battle, and all screens that depend on it. Setting the current play starts it
   * again.
   */
  set playsType(play: number) {
    const { scene, battle } = playHooks;
    const old = this._playsType;
    scene?.leave();
    this.oldPlaysType = old;
    this._playsType = play;
    if (!ArpgTypes.includes(play) && play !== Play.teamDungeon) {
      scene?.changeMap(play);
      observer.post(MAP_READY);
      battle?.resetAnger();
    }
    this.changePlays();
    battle?.clearSkills();
    observer.post(PLAY_CHANGED, old, play);
  }

  /** Enters the battle of the present play, or leaves the last one. */
  changePlays(): void {
    const { battle } = playHooks;
    const play = this._playsType;
    if (play === Play.stageBoss) {
      openNamed('PortBossShowView', { closeOnClick: false, hideMask: true }, LAYER.main);
      return;
    }
    const kind = ArpgTypes.includes(play) ? ARPG_BATTLE : battleKinds[play];
    if (kind !== undefined) battle?.enter(kind);
    else if (play !== this.oldPlaysType) battle?.exit();
  }
}

export const userModel = new UserModel();
redMgr.clientIsReady = () => userModel.clientIsReady;
redMgr.playerLevel = () => userModel.level;
