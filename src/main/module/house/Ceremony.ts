import { Img, type Point, Shape, Tween } from '#engine';
import { app, loopMgr } from '#pub';
import { common, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { openNamed } from '#core/views/openNamed';
import { map, myPlayer } from '#scene/world';
import { CameraPoint } from './CameraPoint.ts';
import { houseAsks } from './houseAsks.ts';
import { HouseConst, type HomeRow } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';

const SHOW = 'WedShowEffView';
const SHOWS_FOR = 2000;
const WIDTH = 640;
const SMALL = 0.3;
const RISE = 800;
const PAUSE = 1000;
const BACK = { wait: 800, ms: 1000 } as const;
/** Where each piece stops on its way: beside the hero, then beside the one before. */
const STOPS = [
  { x: -200, y: -300 },
  { x: 120, y: -90 },
  { x: -150, y: 50 },
] as const;

/** Three pieces of furniture fly into the new house, one after the other. */
export class Ceremony {
  isRunning = false;
  private readonly picture = new Img();
  private readonly dimming = new Shape();
  private readonly camera = new CameraPoint();
  private pieces: readonly HomeRow[] = [];

  /** The pieces come from the placement button, which is at `from` on the map. */
  constructor(
    private readonly from: () => Point,
    private readonly ended: () => void,
  ) {
    this.dimming.touchEnabled = this.picture.touchEnabled = false;
  }

  play(): void {
    this.isRunning = true;
    ui.closeByName('AlertRwdGetView');
    openNamed(SHOW, { closeOnClick: false, closeOnStage: false, hideCloseImg: true });
    loopMgr.once(this.fadeShow, this, SHOWS_FOR);
  }
  private fadeShow(): void {
    wedRoom.isFirstOpenRoom = false;
    const view = ui.getViewByName(SHOW);
    if (!view?.stage) return this.begin();
    Tween.get(view).to({ alpha: 0.5 }, 400).to({ alpha: 0.1 }, 400).call(this.begin, this);
  }
  private begin(): void {
    this.closeShow();
    const ids = common(HouseConst.ceremony).split(',');
    this.pieces = ids.flatMap((id) => config.marriageHome.get(id) ?? []);
    map.scene.touchEnabled = false;
    map.scene.upEffScene.addChild(this.dimming);
    map.scene.upEffScene.addChild(this.picture);
    this.fly(0);
  }

  /** The player can't close it himself. */
  private closeShow(): void {
    const view = ui.getViewByName(SHOW);
    if (!view) return;
    Tween.removeTweens(view);
    view.alpha = 1;
    ui.closeByName(SHOW);
  }

  private placeOf({ offsetpos }: HomeRow): Point {
    const [x = 0, y = 0] = offsetpos.split(';')[0]!.split(',').map(Number);
    return { x, y };
  }
  private fly(at: number): void {
    const row = this.pieces[at];
    if (!row) return this.comeBack();
    const { picture, camera } = this;
    const place = this.placeOf(row);
    const size = wedRoom.initPoint[at] ?? { w: 0, y: 0 };
    const before = at ? this.placeOf(this.pieces[at - 1]!) : (myPlayer ?? wedRoom.myRolePoint);
    const stop = STOPS[at] ?? STOPS[1];
    const moveMs = at ? RISE : PAUSE;

    picture.source = `${row.showRes}_png`;
    Object.assign(picture, this.from(), { scale: SMALL, visible: true });
    Tween.get(picture)
      .to({ x: before.x + stop.x, y: before.y + stop.y, scale: 1 }, RISE, 'sineIn')
      .wait(PAUSE)
      .to(place, moveMs)
      .call(this.land, this, [at]);
    if (!at) {
      camera.start();
      loopMgr.once(camera.follow, camera, RISE + PAUSE);
    }
    Tween.get<CameraPoint>(camera)
      .wait(RISE + PAUSE)
      .to({ x: place.x + size.w / 2, y: place.y + size.y / 2 }, moveMs);
    loopMgr.once(this.dim, this, at ? 600 : 800);
    loopMgr.once(this.undim, this, RISE + PAUSE);
  }
  private dim(): void {
    const { x, y } = map.scene.screenRect;
    const left = x + Math.max(0, (app.stageWidth - WIDTH) / 2);
    this.dimming.clear().fillRect(left, y, WIDTH, app.stageHeight, 0, 0.6);
  }
  private undim(): void {
    this.dimming.clear();
  }

  private land(at: number): void {
    this.picture.visible = false;
    houseAsks.furniture()?.land(this.pieces[at]!.id);
    if (wedRoom.isVisitOther) this.end();
    else this.fly(at + 1);
  }
  private comeBack(): void {
    const { x, y } = myPlayer ?? wedRoom.myRolePoint;
    Tween.get<CameraPoint>(this.camera).wait(BACK.wait).to({ x, y }, BACK.ms).call(this.end, this);
  }
  private end(): void {
    this.stop();
    this.ended();
  }

  stop(): void {
    if (!this.isRunning) return;
    this.isRunning = wedRoom.isFirstOpenRoom = false;
    loopMgr.clearAll(this);
    this.camera.stop();
    Tween.removeTweens(this.picture);
    this.closeShow();
    this.picture.removeSelf();
    this.undim();
    this.dimming.removeSelf();
    map.scene.touchEnabled = true;
  }
}
