import { getTimer } from '#engine';
import { fightLoopMgr, loopMgr, objPool, observer } from '#pub';
import { roleSpeed } from '#core/play/playTypes';
import { Avatar } from '../figure/Avatar.ts';
import type { BuffPart } from '../figure/BuffPart.ts';
import type { HpBar } from '../head/HpBar.ts';
import { Head, type RoleTitlePart } from '../head/RoleTitlePart.ts';
import { ShowNameUtil } from '../head/ShowNameUtil.ts';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { OccupyUtil } from '../move/OccupyUtil.ts';
import { BuffPlugin } from '../plugin/BuffPlugin.ts';
import { DirEffectPlugin } from '../plugin/DirEffectPlugin.ts';
import { OpPlugin } from '../plugin/OpPlugin.ts';
import { ShadowPlugin } from '../plugin/ShadowPlugin.ts';
import { map } from '../world.ts';
import { OnlyID } from './OnlyID.ts';
import { RoleInfo, type RoleRecord, RoleType } from './RoleInfo.ts';
import { Walker } from './Walker.ts';
import { BornAni } from '../plugin/BornAni.ts';
import { HP_CHANGED } from '../events.ts';

const MAX_IDLE = 60;
const MARGIN = 32;
const HIT_COLOR = 0xff8f8f;
const HIT_MS = 120;
const HOP = { height: 14, ms: 70 };
const RAM_MS = 160;

/** A unit on the map: its data, its figure, its life. The kinds of units extend it; their factories make them. */
export class Role extends Walker {
  readonly isGoddess: boolean = false;
  /** Bosses are monsters, too. */
  readonly isMonster: boolean = false;
  readonly avatar = new Avatar(this);
  readonly shadowP = new ShadowPlugin(this);
  readonly opPlugin = new OpPlugin(this);
  readonly buff = new BuffPlugin(this);
  roleInfo!: RoleInfo;
  /**
   * Grows each time the object returns to the pool, so that callers can tell whether it still is the same unit. Ids
   * can't tell: the hero's companions get new ones from the server and on each map.
   */
  life = 0;
  /** Body radius: distances between units are counted from here. */
  margin = MARGIN;
  /** Engine time from which the unit may attack again. */
  nextAtkTm = 0;
  /** Engine time of its last attack. */
  lastAtkTime = 0;
  lastTargetId = 0;
  /** Milliseconds that the dead unit stays. */
  deadRemoveTm = 0;
  /** How long the unit's fall is shown, in milliseconds; 0 for as long as the animation takes. */
  playDieTime = 0;
  /** For companions: an effect or the battle leads them for now. */
  stopfollow = false;
  waitFollow = false;
  isTwoAvatar = false;
  /** The wave of a monster. */
  round = 0;
  private dirEffects: DirEffectPlugin | null = null;
  private kind = 0;
  private size = 1;

  // ---- data ----

  /** Makes a unit from the pool ready for its next life. */
  reset(): void {
    this.onlyId = OnlyID.getOnlyID();
    this.roleInfo = new RoleInfo();
  }

  /** Takes the record; call it again after changing that. */
  updateInfo(record: RoleRecord): void {
    const info = (this.roleInfo = RoleInfo.of(record));
    const { basicInfo, act, dir } = info;
    if (basicInfo.onlyId) this.onlyId = basicInfo.onlyId;
    else basicInfo.onlyId = this.onlyId!;
    this.isMain = info.isMain;
    if (this.kind) info.roleType = this.kind;
    info.act = info.dir = undefined;
    if (act) this.changeAct(act);
    if (dir !== undefined) this.changeDir(dir);
    this.avatar.updateInfo(info);
  }

  getProp(id: number): number {
    return this.roleInfo.props[id] ?? 0;
  }
  /** One of `RoleType`. The unit's record repeats it, for code that gets only the record. */
  get roleType(): number {
    return this.kind;
  }
  set roleType(kind: number) {
    this.kind = kind;
    if (this.roleInfo) this.roleInfo.roleType = kind;
  }
  get isBoss(): boolean {
    return this.roleType === RoleType.boss;
  }

  // ---- figure ----

  get upLayer(): BuffPart {
    return this.avatar.upLayer;
  }
  get downLayer(): BuffPart {
    return this.avatar.downLayer;
  }
  get head(): RoleTitlePart {
    return this.avatar.head;
  }
  /** Made when an effect needs it. */
  get dirMcPlugin(): DirEffectPlugin {
    return (this.dirEffects ??= new DirEffectPlugin(this));
  }
  protected get curAct(): string {
    return this.avatar.curAct;
  }

  protected moved(x: number, y: number): void {
    const { avatar, shadowP } = this;
    const { head } = avatar;
    avatar.x = head.x = shadowP.x = x;
    avatar.y = head.y = shadowP.y = y;
    this.opPlugin.follow(x, y);
  }

  override moveChange(): void {
    super.moveChange();
    map.scene.pass(this.avatar);
  }

  get visible(): boolean {
    return this.avatar.visible;
  }
  set visible(on: boolean) {
    this.avatar.visible = this.head.visible = this.shadowP.shadow.visible = on;
  }

  get scale(): number {
    return this.size;
  }
  set scale(scale: number) {
    this.setScale(scale);
  }
  setScale(scale: number): void {
    this.size = scale;
    this.avatar.setScale(scale);
  }
  changeAct(action: string): void {
    this.avatar.changeAct(action);
  }
  loopAct(action: string, first: number, times: number, last?: number): void {
    this.avatar.loopAct(action, first, times, last);
  }
  pause(on: boolean, frame?: number, ms?: number): void {
    this.avatar.pause(on, frame, ms);
  }
  override changeDir(dir: number, target?: Spot): void {
    super.changeDir(dir, target);
    this.avatar.changeDir(this.shownDir(dir, target));
    this.dirEffects?.changeDir();
  }
  /** The direction that its sheets can show. */
  protected shownDir(dir: number, _target?: Spot): number {
    return dir;
  }

  // ---- over its head ----

  showHead(index: number): void {
    this.head.showHead(index);
  }
  hideHead(index: number): void {
    this.head.hideHead(index);
  }
  showHeads(policy: readonly number[]): void {
    this.head.showHeads(policy);
  }
  hideHeads(): void {
    this.head.hideHeads();
  }
  setHpBarStyle(style: number): void {
    this.head.setHpBarStyle(style);
  }
  setName(name: string): void {
    this.head.setName(name);
  }

  // ---- life ----

  get curHp(): number {
    return this.roleInfo.basicInfo.hp;
  }
  get maxHp(): number {
    return this.roleInfo.basicInfo.maxhp;
  }
  /** The hit points on its bar, which may not show the last hits yet. */
  get barHp(): number {
    return this.head.getHead<HpBar>(Head.hp)?.hp ?? 0;
  }

  /** With `show` false nobody sees it before the next `validateHP`. */
  setHp(hp: number, show = true): void {
    this.roleInfo.basicInfo.hp = hp;
    if (show) this.validateHP();
  }

  /** Shows the present hit points, and falls when there are none. */
  validateHP(): void {
    // A hit may land after the unit is gone.
    const basicInfo = this.roleInfo?.basicInfo;
    if (!basicInfo) return;
    const { hp, maxhp } = basicInfo;
    observer.post(HP_CHANGED, this.onlyId, hp, maxhp);
    fightLoopMgr.clear(this.validateHP, this);
    this.head.getHead<HpBar>(Head.hp)?.setHp(hp, maxhp);
    this.head.getHead(Head.boss)?.setData(this.roleInfo);
    if (hp > 0) return;
    this.setDead(true);
    this.clearBodyEft();
    if (!this.isRepel) this.stopMove();
    if (!this.diesByEffect) this.changeAct(DirUtil.ACTION_TYPE_DIE);
  }
  /** Some monsters have an effect in place of the falling figure. */
  protected get diesByEffect(): boolean {
    return false;
  }

  setDead(dead: boolean): void {
    this.isDead = dead;
  }

  relive(): void {
    this.isDead = this.isRepel = false;
    this.deadRemoveTm = this.playDieTime = 0;
    this.clearBodyEft();
    this.avatar.alpha = 1;
    this.changeAct(DirUtil.ACTION_TYPE_STAND);
    const { basicInfo } = this.roleInfo;
    // With 0 hit points the next `validateHP` would kill the unit again.
    if (basicInfo.hp <= 0) basicInfo.hp = basicInfo.maxhp;
    this.head.getHead<HpBar>(Head.hp)?.setHp(basicInfo.hp, basicInfo.maxhp);
  }

  /** Removes all effects from the body. */
  clearBodyEft(): void {
    const { avatar } = this;
    this.buff.destroy();
    avatar.downLayer.destroy();
    avatar.upLayer.destroy();
    avatar.filters = null;
    this.endHit();
    avatar.updateDUZMc();
  }

  // ---- hits and pushes ----

  get isAttacking(): boolean {
    return getTimer() < this.nextAtkTm;
  }
  get atkGap(): number {
    return getTimer() - this.lastAtkTime;
  }

  /** Flashes, as it was hit. */
  playHitEff(): void {
    this.avatar.setTint(HIT_COLOR);
    fightLoopMgr.once(this.endHit, this, HIT_MS);
  }
  private endHit(): void {
    this.avatar.setTint(0xffffff);
  }
  /** Flinches. */
  playJump(_skill?: unknown, _attacker?: Spot | null): void {
    this.avatar.hop(HOP.height, HOP.ms);
  }

  /** Charges to a point. */
  playRamEffect(point: Spot, ms: number): void {
    this.chargeMove(point, ms);
  }
  /** Is pushed to a point. */
  beRamEffect(point: Spot): void {
    this.pushTo(point, RAM_MS, 'quadOut');
  }
  /** Rushes or is pulled to a point. */
  chargeMove(point: Spot, ms: number): void {
    this.slideTo(point, ms, 'quadOut');
  }

  // ---- end ----

  /** Takes the unit off the map and returns it to the pool, which may reuse the object for another unit at once. */
  destroy(): void {
    // Returned to the pool twice, the object would later be two units at once.
    if (this.onlyId === null) return;
    this.life++;
    ShowNameUtil.ins().updateSubName(this);
    BornAni.ins.stop(this.avatar);
    this.stopMove();
    map.units.removeRole(this);
    for (const plugin of [this.shadowP, this.opPlugin, this.dirEffects, this.buff]) plugin?.destroy();
    this.avatar.destroy();
    loopMgr.clearAll(this);
    fightLoopMgr.clearAll(this);
    this.removeTweens();
    OccupyUtil.release(this);
    this.roleInfo.destroy?.();
    this.roleInfo = null!;
    Object.assign(this, fresh());
    this.visible = true;
    this.xy = { x: 0, y: 0 };
    objPool.push(this, MAX_IDLE);
  }
}

/** The values with which a unit leaves the pool. */
const fresh = () => ({
  onlyId: null,
  isMain: false,
  roleType: 0,
  scale: 1,
  curDir: 4,
  speed: roleSpeed,
  speedScale: 1,
  margin: MARGIN,
  isDead: false,
  isRepel: false,
  hunmi: false,
  keepMove: false,
  nextAtkTm: 0,
  lastAtkTime: 0,
  lastTargetId: 0,
  deadRemoveTm: 0,
  playDieTime: 0,
  stopfollow: false,
  waitFollow: false,
  isTwoAvatar: false,
  round: 0,
});
