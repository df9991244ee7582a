import { Play } from '#core/play/playTypes';
import { Ev } from '#engine';
import { app, callPlt, loopMgr, observer, resMgr, soundMgr } from '#pub';
import { MAP_CHANGED } from '#core/events';
import { playHooks } from '#core/play/playHooks';
import { needHideMe } from '#core/play/currentPlay';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { MapItemModel } from '../drop/MapItemModel.ts';
import { MapArpgModel } from '../sync/MapArpgModel.ts';
import { MapOtherMoveModel } from '../sync/MapOtherMoveModel.ts';
import { ShakeMgr } from '../effect/shake/ShakeMgr.ts';
import { MapTouchModel } from '../touch/MapTouchModel.ts';
import { MapUnitsModel } from '../roster/MapUnitsModel.ts';
import { myPlayer, setMap } from '../world.ts';
import { MapBottomScene } from './MapBottomScene.ts';
import { MapModel } from './MapModel.ts';
import { MapScene } from './MapScene.ts';
import { CLOUD, showSceneChange } from './SceneSwitchView.ts';
import { HERO_MOVED, HERO_READY } from '../events.ts';

const SORT_INTERVAL_MS = 1000;
/** Companions walk past the hero in less than a second: their names must give way at once. */
const NAMES_INTERVAL_MS = 100;
/** Milliseconds after a change of the map in which the camera still looks for its host in each frame. */
const SETTLE = 500;
/**
 * Milliseconds after a change of the map until its music and the clouds are loaded. The map's pictures come first:
 * music is a large file, and the clouds are needed only for the next change.
 */
const REST_AFTER = 2000;
/** When the player goes from one of these plays to another, his open screens stay open. */
const STAGE_PLAYS: readonly number[] = [Play.stage, Play.city, Play.stageBoss];

/** The field that every play takes place on. */
export class MapModule {
  /** Whether the hero has a place on the current map. Until then no paths are searched. */
  ready = true;
  /** Whether the last change brought another map. */
  mapResChange = false;
  readonly scene = new MapScene();
  /** The layer below the map. */
  readonly bottom = new MapBottomScene();
  readonly data = new MapModel();
  /** Shows what the server says of shared scenes. */
  readonly arpg = new MapArpgModel();
  readonly touch = new MapTouchModel();
  /** The drops on the ground. */
  readonly item = new MapItemModel();
  readonly units = new MapUnitsModel();
  readonly otherMove = new MapOtherMoveModel();

  /** Runs once, as soon as the layers are on the stage. */
  init(): void {
    const { scene, bottom, touch } = this;
    ui.bottomMapLayer.addChild(bottom);
    ui.mapLayer.addChild(scene);
    ShakeMgr.init(ui.mapLayer);
    touch.init();
    loopMgr.loop(this.checkFrame, this, SORT_INTERVAL_MS);
    loopMgr.loop(scene.clearUpNames, scene, NAMES_INTERVAL_MS);
    app.stage.on(Ev.RESIZE, scene.updateScreen, scene);
    observer.on(HERO_MOVED, scene.updateScreen, scene);
    observer.on(HERO_READY, scene.updateScreen, scene);
  }

  /** Shows a map. Also the present one is cleared and begins anew. */
  changeMap(mapId: number | string): void {
    const { data, scene } = this;
    const [old, id] = [data.mapId, Number(mapId)];
    if (old > -1) this.clear();
    callPlt('onMapChange');
    this.mapResChange = id !== old;
    if (this.mapResChange) {
      const oldMap = data.curMapVO;
      data.mapId = id;
      oldMap?.destroyNode();
      if (old > 0) showSceneChange();
      scene.refreshMap(data.curMapVO);
    }
    // The hero gets its place only now, or with the server's next message.
    loopMgr.frameLoop(this.moveCenter, this);
    loopMgr.clear(this.stopCentering, this);
    // Where the hero doesn't fight, his steps can't move the camera: it follows its host in every frame.
    if (!needHideMe()) loopMgr.once(this.stopCentering, this, SETTLE);
    observer.post(MAP_CHANGED, old, id);
    loopMgr.once(this.loadRest, this, REST_AFTER);
  }
  private loadRest(): void {
    this.playMusic();
    resMgr.getRes(CLOUD);
  }
  private playMusic(): void {
    const { lastSound } = userModel;
    const music = this.data.cfg?.music ?? lastSound;
    userModel.portSoundChange = music !== lastSound;
    userModel.lastSound = music;
    if (userModel.portSoundChange) soundMgr.play(music);
  }
  private stopCentering(): void {
    loopMgr.clear(this.moveCenter, this);
  }

  /** Removes what belongs to the present map. */
  clear(): void {
    this.touch.touchUnitById(0);
    this.units.destroy();
    this.scene.destroy();
    this.arpg.destroy();
    this.otherMove.destroy();
    playHooks.battle?.dropActions?.();
    this.units.resetMe();
    const { playsType, oldPlaysType } = userModel;
    if (STAGE_PLAYS.includes(playsType) || playsType === oldPlaysType) return;
    ui.closeAllPopup();
    ui.closeAllModule();
  }

  /** 1 is a jolt, 2 a strong one, 3 rumbles. */
  shakeScene(type: number): void {
    ShakeMgr.shakeScene(type);
  }

  checkFrame(): void {
    this.scene.doSort();
  }
  moveCenter(): void {
    this.scene.updateScreen();
  }
}

export const mapModule = setMap(new MapModule());

playHooks.scene = {
  get hero() {
    return myPlayer;
  },
  leave: () => void (mapModule.ready = false),
  changeMap(play) {
    mapModule.changeMap(mapModule.data.getMapResId(play));
    mapModule.ready = true;
  },
};
