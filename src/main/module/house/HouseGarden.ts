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
/** The point between the beds that the camera shows to newcomers. */
const GARDEN_MIDDLE = { x: 1804, y: 1468 } as const;
const PAN_MS = 500;
const STAY_MS = 1000;
/** The guide begins to talk after this time. */
const GUIDE_DELAY_MS = 2000;

/** The two flower beds of the house, and the tour that shows them to newcomers. */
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

  /** Updates the beds. If the garden is unlocked but not open yet, the guide comes to show it. */
  update(): void {
    const { guide } = this;
    const { isFlowerOpen } = wedFlowerModel;
    guide.dialogId = commonNum(HouseConst.gardenDialog);
    const isNew = !wedRoom.isVisitOther && !isFlowerOpen && ModuleOpenUtil.checkModuleOpenById(Module.garden);
    this.lay(isFlowerOpen);
    if (!isNew || !this.beds.length) return;
    guide.show();
    guide.talkAfter(GUIDE_DELAY_MS);
  }

  /** The camera moves to the garden and back, while the beds play their effects. */
  showAround(): void {
    const { camera } = this;
    const move = camera.start();
    const { x, y } = camera;
    move.to(GARDEN_MIDDLE, PAN_MS).wait(STAY_MS).to({ x, y }, PAN_MS).call(camera.stop, camera);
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
