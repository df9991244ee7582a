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

const NEAR = 50;
const MARK = { x: -20, y: -185 } as const;

/** The character who welcomes the couple, and shows them their garden. */
export class GardenGuide {
  private unitId: number | null = null;
  private talks = false;
  private readonly mark = new Img('btn_!_png');

  /** `dialogEnded` runs with the dialog that was heard. */
  constructor(private readonly dialogEnded: (dialogId: number) => void) {}

  /** What he says when he is asked. */
  dialogId = 0;

  private get unit(): Npc | undefined {
    return map.units.getRole<Npc>(this.unitId);
  }

  /** False where there is nobody, or no place for him. */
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
  /** A tap on him: the hero comes first. */
  tap(unit: unknown): void {
    const own = this.unit;
    if (!own || unit !== own || !myPlayer) return;
    const place = MoveUtil.getTargetAroundPoint(myPlayer, own, NEAR);
    const isThere = DirUtil.getDistance(myPlayer, own) <= NEAR + 1;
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
