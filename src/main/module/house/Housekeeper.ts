import { FunctionVO, loopMgr } from '#pub';
import { config } from '#core/tables/config';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { MapVO } from '#scene/map/MapVO';
import { PointType } from '#scene/map/mapRow';
import { Monster } from '#scene/unit/Monster';
import { map, myPlayer } from '#scene/world';
import { type HomeRow, KeeperLine } from './tables.ts';
import { WedQiPaoView } from './WedQiPaoView.ts';
import { wedRoom } from './WedRoomModel.ts';

const SPEED = 0.33;
const PACE = 50;
const LIFE = 1000;
/** How near the hero comes to talk. */
const NEAR = 120;
const [STAND, GREETS] = [DirUtil.ACTION_TYPE_STAND, 'stand1'];
/** Milliseconds: a greeting, a rest, what he says on his way, and to the hero. */
const Takes = { greeting: 1100, rest: 3100, line: 5000, answer: 900 } as const;
/** Where his bubble stands above him. */
const BUBBLE = { x: 60, greeting: 122, line: 140 } as const;

/** The housekeeper at work: he goes his round and says something at each of its ends. */
export class Housekeeper {
  private unitId: number | null = null;
  /** Who works here, a row of `marriageHome`; 0 for nobody. */
  rowId = 0;
  private at = 0;
  private isTapped = false;
  private readonly bubble = new WedQiPaoView();

  /** Gone with the map, or never there. */
  private get unit(): Monster | undefined {
    return map.units.getRole<Monster>(this.unitId);
  }
  isUnit(unit: unknown): boolean {
    return !!unit && unit === this.unit;
  }

  /** Puts him where the round begins, or takes him away when nobody works. */
  show(row: HomeRow | undefined, isOther: boolean): void {
    const body = Number(row?.showRes);
    if (!row || !body) return this.remove();
    const { keeperPoint } = wedRoom;
    const unit = this.unit ?? this.make(row, body);
    this.rowId = row.id;
    this.dress(unit, row, body);
    unit.speed = SPEED;
    unit.changeSpeed(PACE);
    unit.setBornPoint(keeperPoint);
    this.at = 0;
    this.isTapped = false;
    if (!this.bubble.parent) map.scene.upEffScene.addChild(this.bubble);
    loopMgr.clearAll(this);
    this.say(isOther ? KeeperLine.welcomeGuest : KeeperLine.welcome, keeperPoint, BUBBLE.greeting);
    unit.changeAct(GREETS);
    loopMgr.once(this.rest, this, Takes.greeting);
  }
  private make(row: HomeRow, bodyResId: number): Monster {
    const basicInfo = { id: 0, hp: LIFE, maxhp: LIFE };
    const unit = Monster.create({ name: row.name, basicInfo, avatarInfo: { bodyResId } });
    this.unitId = unit.onlyId;
    map.units.addMapObj(unit);
    return unit;
  }
  /** Another one has come to work. */
  private dress(unit: Monster, { name }: HomeRow, body: number): void {
    const { roleInfo } = unit;
    if (roleInfo.avatarInfo.bodyResId === body) return;
    roleInfo.avatarInfo.bodyResId = body;
    roleInfo.name = name;
    unit.updateInfo(roleInfo);
  }

  private say(lineId: number, { x, y }: Spot, above: number): void {
    this.bubble.say(config.sysMSG.get(lineId)?.des, x + BUBBLE.x, y - above);
  }

  private rest(): void {
    const { unit } = this;
    if (!unit) return this.bubble.say('');
    unit.changeAct(STAND);
    loopMgr.once(this.walk, this, Takes.rest);
  }
  /** On to the next point that can be reached. */
  private walk(): void {
    this.bubble.say('');
    this.isTapped = false;
    const points = map.data.getPoints(PointType.keeperWalk);
    for (let tries = points.length; tries > 0; tries--) {
      this.at = (this.at + 1) % points.length;
      const point = points[this.at]!;
      const isOpen = MapVO.getNodeByPoint(point.x, point.y)?.walkAble;
      if (isOpen && this.unit?.search(point, new FunctionVO(this.speak, this), true)) return;
    }
    // Furniture stands in all his ways: he looks again later.
    loopMgr.once(this.walk, this, Takes.line);
  }
  private speak(): void {
    const { unit } = this;
    if (!unit) return;
    this.say(wedRoom.getMsgId(), unit, BUBBLE.line);
    loopMgr.once(this.walk, this, Takes.line);
  }

  /** The hero comes to talk to him. */
  tap(): void {
    const { unit } = this;
    if (!unit || !myPlayer || this.isTapped) return;
    this.isTapped = true;
    loopMgr.clearAll(this);
    const place = { x: unit.x, y: unit.y };
    unit.stopMove();
    const talk = (): void => {
      this.say(wedRoom.getMsgId(), place, BUBBLE.line);
      this.unit?.changeAct(GREETS);
      if (myPlayer) {
        myPlayer.faceTo(place);
        this.unit?.faceTo(myPlayer);
      }
      loopMgr.once(this.rest, this, Takes.answer);
    };
    const target = MoveUtil.getTargetAroundPoint(myPlayer, place, NEAR);
    const isNear = DirUtil.getDistance(myPlayer, place) <= NEAR + 1;
    if (isNear || !myPlayer.search(target, new FunctionVO(talk, this), true)) return talk();
    unit.faceTo(myPlayer);
    // The player may lead the hero elsewhere meanwhile.
    loopMgr.once(this.rest, this, Takes.line);
  }

  remove(): void {
    loopMgr.clearAll(this);
    this.bubble.removeSelf();
    this.unit?.destroy();
    this.unitId = null;
    this.rowId = 0;
  }
}
