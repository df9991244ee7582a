import { Tween } from '#engine';
import { type EndFun, loopMgr, resMgr, runEnd } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { openNamed } from '#core/views/openNamed';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import type { LaMuFile, LaMuUnit } from './script.ts';

const LA_MU_JSON_NAME = 'lamu_json';
const CLOSE_UP = {
  pace: 0.3,
  dying: 4000,
  offsetY: -60,
  zoom: 2.2,
  in: 1000,
  hold: 1500,
  out: 1500,
} as const;

/** Plays the scenes of the file of cut-scenes, each at most once. */
export class LaMuModel extends BaseModel {
  private file: LaMuFile | null = null;
  private readonly played = new Set<number>();
  /** The last request while the file loads. */
  private waiting: { readonly sceneId: number; readonly endFun: EndFun } | null = null;
  private dieEndFun: EndFun = null;

  /** `endFun` runs when the scene has ended or was skipped, and not for a scene that doesn't play. */
  play(sceneId: number, endFun?: EndFun): void {
    if (!this.file) {
      this.waiting = { sceneId, endFun };
      return resMgr.getRes(LA_MU_JSON_NAME, this.loaded, this);
    }
    const scene = this.played.has(sceneId) ? undefined : this.file.data[sceneId];
    if (!scene) return console.log(`没有找到或这已经播放过删除了  拉幕id：${sceneId}`);
    openNamed('LaMuView', {
      params: [scene, endFun],
      layoutOffset: { x: 0, y: 0 },
      closeOnClick: false,
      container: map.scene.laMuScene,
    });
  }

  private loaded(file: LaMuFile | undefined): void {
    const { waiting } = this;
    this.waiting = null;
    this.file ??= file ?? null;
    if (!waiting) return;
    // Without the file the story goes on without its scene.
    if (this.file) this.play(waiting.sceneId, waiting.endFun);
    else runEnd(waiting.endFun);
  }

  getUnit(unitId: number): LaMuUnit | undefined {
    return this.file?.units[unitId];
  }
  destroyData(sceneId: number): void {
    this.played.add(sceneId);
  }

  /** For authors of cut-scenes: loads the file again, and plays a scene of it. */
  test(sceneId: number): void {
    resMgr.destroyRes(LA_MU_JSON_NAME);
    this.file = null;
    this.played.clear();
    this.play(sceneId);
  }

  /** A slow close-up of a unit that falls. */
  playDie(unit: Role, endFun?: EndFun): void {
    const { scene } = map;
    this.endCloseUp(endFun);
    loopMgr.scale = CLOSE_UP.pace;
    unit.playDieTime = CLOSE_UP.dying;
    scene.lookat({ x: unit.x, y: unit.y }, 0, CLOSE_UP.offsetY);
    Tween.removeTweens(scene);
    Tween.get(scene)
      .to({ scale: CLOSE_UP.zoom }, CLOSE_UP.in)
      .wait(CLOSE_UP.hold)
      .to({ scale: 1 }, CLOSE_UP.out)
      .call(() => {
        loopMgr.scale = scene.scale = 1;
        scene.lookat();
        this.endCloseUp(null);
      });
  }
  private endCloseUp(next: EndFun): void {
    const { dieEndFun } = this;
    this.dieEndFun = next;
    runEnd(dieEndFun);
  }
}

export const laMuModel = new LaMuModel();
