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
const WALK_SPEED = 50;
const HIT_POINTS = 1000;
/** The hero talks to the housekeeper from this distance. */
const TALK_DISTANCE = 120;
const [STANDING, GREETING] = [DirUtil.ACTION_TYPE_STAND, 'stand1'];
/** Durations in milliseconds. */
const Duration = { greeting: 1100, rest: 3100, line: 5000, answer: 900 } as const;
/** The place of the speech bubble: to the side of the housekeeper, and above him. */
const BUBBLE = { x: 60, greeting: 122, line: 140 } as const;

/** The housekeeper at work: he walks from point to point and says something at each. */
export class Housekeeper {
  private unitId: number | null = null;
  /** The row of `marriageHome` of the housekeeper at work; 0 if there is none. */
  rowId = 0;
  private at = 0;
  private isTapped = false;
  private readonly bubble = new WedQiPaoView();

  /** `undefined` if nobody works here, or if the map has changed. */
  private get unit(): Monster | undefined {
    return map.units.getRole<Monster>(this.unitId);
  }
  isUnit(unit: unknown): boolean {
    return !!unit && unit === this.unit;
  }

  /** Puts a housekeeper at the start of his way, or removes him if `row` is missing. */
  show(row: HomeRow | undefined, isOther: boolean): void {
    const body = Number(row?.showRes);
    if (!row || !body) return this.remove();
    const { keeperPoint } = wedRoom;
    const unit = this.unit ?? this.make(row, body);
    this.rowId = row.id;
    this.dress(unit, row, body);
    unit.speed = SPEED;
    unit.changeSpeed(WALK_SPEED);
    unit.setBornPoint(keeperPoint);
    this.at = 0;
    this.isTapped = false;
    if (!this.bubble.parent) map.scene.upEffScene.addChild(this.bubble);
    loopMgr.clearAll(this);
    this.say(isOther ? KeeperLine.welcomeGuest : KeeperLine.welcome, keeperPoint, BUBBLE.greeting);
    unit.changeAct(GREETING);
    loopMgr.once(this.rest, this, Duration.greeting);
  }
  private make(row: HomeRow, bodyResId: number): Monster {
    const basicInfo = { id: 0, hp: HIT_POINTS, maxhp: HIT_POINTS };
    const unit = Monster.create({ name: row.name, basicInfo, avatarInfo: { bodyResId } });
    this.unitId = unit.onlyId;
    map.units.addMapObj(unit);
    return unit;
  }
  /** Changes figure and name if another housekeeper works now. */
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
    unit.changeAct(STANDING);
    loopMgr.once(this.walk, this, Duration.rest);
  }
  /** Walks to the next point that can be reached. */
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
    // Furniture blocks all ways: the housekeeper tries again later.
    loopMgr.once(this.walk, this, Duration.line);
  }
  private speak(): void {
    const { unit } = this;
    if (!unit) return;
    this.say(wedRoom.getMsgId(), unit, BUBBLE.line);
    loopMgr.once(this.walk, this, Duration.line);
  }

  /** Lets the hero walk to the housekeeper and talk to him. */
  tap(): void {
    const { unit } = this;
    if (!unit || !myPlayer || this.isTapped) return;
    this.isTapped = true;
    loopMgr.clearAll(this);
    const place = { x: unit.x, y: unit.y };
    unit.stopMove();
    const talk = (): void => {
      this.say(wedRoom.getMsgId(), place, BUBBLE.line);
      this.unit?.changeAct(GREETING);
      if (myPlayer) {
        myPlayer.faceTo(place);
        this.unit?.faceTo(myPlayer);
      }
      loopMgr.once(this.rest, this, Duration.answer);
    };
    const target = MoveUtil.getTargetAroundPoint(myPlayer, place, TALK_DISTANCE);
    const isNear = DirUtil.getDistance(myPlayer, place) <= TALK_DISTANCE + 1;
    if (isNear || !myPlayer.search(target, new FunctionVO(talk, this), true)) return talk();
    unit.faceTo(myPlayer);
    // The player may send the hero elsewhere, so the housekeeper doesn't wait for him forever.
    loopMgr.once(this.rest, this, Duration.line);
  }

  remove(): void {
    loopMgr.clearAll(this);
    this.bubble.removeSelf();
    this.unit?.destroy();
    this.unitId = null;
    this.rowId = 0;
  }
}
