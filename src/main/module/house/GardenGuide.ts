import { Img } from '#engine';
import { FunctionVO, loopMgr } from '#pub';
import { config } from '#core/tables/config';
import { asks } from '#scene/asks';
import { PointType } from '#scene/map/mapRow';
import { DirUtil } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { Npc } from '#scene/unit/Npc';
import { map, myPlayer } from '#scene/world';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';

/** The hero talks to the guide from this distance. */
const TALK_DISTANCE = 50;
/** The place of the "!" above the guide. */
const MARK = { x: -20, y: -185 } as const;

/** The character who welcomes the player in his new house, and later shows him the garden. */
export class GardenGuide {
  private unitId: number | null = null;
  private talks = false;
  private readonly mark = new Img('btn_!_png');

  /** `dialogEnded` gets the id of the dialog. */
  constructor(private readonly dialogEnded: (dialogId: number) => void) {}

  /** The dialog that begins when the player talks to the guide. */
  dialogId = 0;

  private get unit(): Npc | undefined {
    return map.units.getRole<Npc>(this.unitId);
  }

  /** Puts the guide on the map. Returns false if the tables have no row or place for him. */
  show(): boolean {
    const row = config.npc.get(wedFlowerModel.wedRoomNpcId);
    const [place] = map.data.getPoints(PointType.houseNpcs);
    if (this.unit) return true;
    if (!row || !place) return false;
    const { id, name, res } = row;
    const unit = Npc.create({ name, basicInfo: { id, onlyId: id }, avatarInfo: { bodyResId: res } }, row);
    this.unitId = unit.onlyId;
    unit.setBornPoint(place);
    Object.assign(this.mark, MARK);
    unit.avatar.addChild(this.mark);
    map.units.addMapObj(unit);
    return true;
  }

  talkAfter(ms: number): void {
    loopMgr.once(this.talk, this, ms);
  }
  talk(): void {
    const { dialogId } = this;
    if (this.talks || !this.unit) return;
    this.talks = true;
    asks.npcDialog(dialogId, () => this.dialogEnded(dialogId));
  }
  /** If the unit is the guide, the hero walks to him and talks. */
  tap(unit: unknown): void {
    const own = this.unit;
    if (!own || unit !== own || !myPlayer) return;
    const place = MoveUtil.getTargetAroundPoint(myPlayer, own, TALK_DISTANCE);
    const isThere = DirUtil.getDistance(myPlayer, own) <= TALK_DISTANCE + 1;
    if (isThere || !myPlayer.search(place, new FunctionVO(this.talk, this), true)) this.talk();
  }

  remove(): void {
    loopMgr.clearAll(this);
    this.talks = false;
    this.mark.removeSelf();
    this.unit?.destroy();
    this.unitId = null;
  }
}
