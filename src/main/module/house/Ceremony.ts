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

const WELCOME_VIEW = 'WedShowEffView';
const WELCOME_MS = 2000;
/** Each of the two steps in which the welcome view fades. */
const WELCOME_FADE_MS = 400;
const COLUMN_WIDTH = 640;
const START_SCALE = 0.3;
const RISE_MS = 800;
const PAUSE_MS = 1000;
/** The camera's way back to the hero. */
const CAMERA_BACK = { waitMs: 800, ms: 1000 } as const;
/** The point where each piece pauses on its way: relative to the hero, later to the piece before. */
const STOPS = [
  { x: -200, y: -300 },
  { x: 120, y: -90 },
  { x: -150, y: 50 },
] as const;

/** The ceremony of the first visit: three pieces of furniture fly to their places, one after the other. */
export class Ceremony {
  isRunning = false;
  private readonly picture = new Img();
  private readonly dimming = new Shape();
  private readonly camera = new CameraPoint();
  private pieces: readonly HomeRow[] = [];

  /** `from` gives the point on the map below the placement button, where the pieces start. */
  constructor(
    private readonly from: () => Point,
    private readonly ended: () => void,
  ) {
    this.dimming.touchEnabled = this.picture.touchEnabled = false;
  }

  play(): void {
    this.isRunning = true;
    ui.closeByName('AlertRwdGetView');
    openNamed(WELCOME_VIEW, { closeOnClick: false, closeOnStage: false, hideCloseImg: true });
    loopMgr.once(this.fadeWelcome, this, WELCOME_MS);
  }
  private fadeWelcome(): void {
    wedRoom.isFirstOpenRoom = false;
    const view = ui.getViewByName(WELCOME_VIEW);
    if (!view?.stage) return this.begin();
    Tween.get(view).to({ alpha: 0.5 }, WELCOME_FADE_MS).to({ alpha: 0.1 }, WELCOME_FADE_MS);
    // Not by the tween, which ends without a call if the player closes the view.
    loopMgr.once(this.begin, this, 2 * WELCOME_FADE_MS);
  }
  private begin(): void {
    this.closeWelcome();
    const ids = common(HouseConst.ceremony).split(',');
    this.pieces = ids.flatMap((id) => config.marriageHome.get(id) ?? []);
    map.scene.touchEnabled = false;
    map.scene.upEffScene.addChild(this.dimming);
    map.scene.upEffScene.addChild(this.picture);
    this.fly(0);
  }

  /** Closes the welcome view, since the player can't do it himself. */
  private closeWelcome(): void {
    const view = ui.getViewByName(WELCOME_VIEW);
    if (!view) return;
    Tween.removeTweens(view);
    view.alpha = 1;
    ui.closeByName(WELCOME_VIEW);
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
    const moveMs = at ? RISE_MS : PAUSE_MS;

    picture.source = `${row.showRes}_png`;
    Object.assign(picture, this.from(), { scale: START_SCALE, visible: true });
    Tween.get(picture)
      .to({ x: before.x + stop.x, y: before.y + stop.y, scale: 1 }, RISE_MS, 'sineIn')
      .wait(PAUSE_MS)
      .to(place, moveMs)
      .call(this.land, this, [at]);
    if (!at) {
      camera.start();
      loopMgr.once(camera.follow, camera, RISE_MS + PAUSE_MS);
    }
    Tween.get<CameraPoint>(camera)
      .wait(RISE_MS + PAUSE_MS)
      .to({ x: place.x + size.w / 2, y: place.y + size.y / 2 }, moveMs);
    loopMgr.once(this.dim, this, at ? 600 : 800);
    loopMgr.once(this.undim, this, RISE_MS + PAUSE_MS);
  }
  private dim(): void {
    const { x, y } = map.scene.screenRect;
    const left = x + Math.max(0, (app.stageWidth - COLUMN_WIDTH) / 2);
    this.dimming.clear().fillRect(left, y, COLUMN_WIDTH, app.stageHeight, 0, 0.6);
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
    Tween.get<CameraPoint>(this.camera)
      .wait(CAMERA_BACK.waitMs)
      .to({ x, y }, CAMERA_BACK.ms)
      .call(this.end, this);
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
    this.closeWelcome();
    this.picture.removeSelf();
    this.undim();
    this.dimming.removeSelf();
    map.scene.touchEnabled = true;
  }
}
