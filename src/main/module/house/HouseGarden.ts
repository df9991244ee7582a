import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { commonNum } from '#core/tables/config';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { CameraPoint } from './CameraPoint.ts';
import type { GardenGuide } from './GardenGuide.ts';
import { type FlowerBed, houseAsks } from './houseAsks.ts';
import { standOnMap } from './standOnMap.ts';
import { HouseConst } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';

const BEDS = [
  { x: 1370, y: 1530 },
  { x: 2017, y: 1205 },
] as const;
/** Where the camera looks when the garden is shown. */
const VIEW = { x: 1804, y: 1468 } as const;
const [PAN, STAY, INVITES_AFTER] = [500, 1000, 2000];

/** The two flower beds, and the first look at them. */
export class HouseGarden {
  private beds: FlowerBed[] = [];
  private readonly camera = new CameraPoint();

  constructor(private readonly guide: GardenGuide) {}

  lay(isOpen: boolean): void {
    this.clearBeds();
    BEDS.forEach((place, i) => {
      const bed = houseAsks.flowerBed();
      if (!bed) return;
      this.beds.push(bed);
      standOnMap(bed, place);
      bed.setDataInfo(i, isOpen);
    });
  }

  /** Brings the beds up to date. A garden that could be open, but isn't yet, is shown by the guide. */
  update(): void {
    const { guide } = this;
    const { isFlowerOpen } = wedFlowerModel;
    guide.dialogId = commonNum(HouseConst.gardenDialog);
    const isNew = !wedRoom.isVisitOther && !isFlowerOpen && ModuleOpenUtil.checkModuleOpenById(Module.garden);
    this.lay(isFlowerOpen);
    if (!isNew || !this.beds.length) return;
    guide.show();
    guide.talkAfter(INVITES_AFTER);
  }

  /** The camera goes there and back, while the beds show themselves. */
  showAround(): void {
    const { camera } = this;
    const move = camera.start();
    const { x, y } = camera;
    move.to(VIEW, PAN).wait(STAY).to({ x, y }, PAN).call(camera.stop, camera);
    camera.follow();
    this.beds.forEach((bed, i) => bed.showNpcEff(i));
    this.guide.remove();
  }

  private clearBeds(): void {
    for (const bed of this.beds.splice(0)) bed.destroy();
  }
  clear(): void {
    this.camera.stop();
    this.clearBeds();
  }
}
