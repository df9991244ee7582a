import { app, observer } from '#pub';
import { STAGE_CHANGED } from '#core/events';
import { map } from '../world.ts';
import { BaseScene } from './BaseScene.ts';
import { Ground, GroundPicture } from './Ground.ts';
import { TILE } from './MapVO.ts';

const TEAM_DUNGEON = 10001;

/** The ground of the team dungeon, which stands still below the map. */
export class TeamFbBottomMap extends Ground {
  private width0 = 0;

  setMapBg(): void {
    map.scene.bgScene.clearMark();
    const vo = map.data.setMapVoById(TEAM_DUNGEON);
    this.width0 = vo?.mapWidth ?? 0;
    this.begin(vo);
    vo?.tileNames.forEach((names, row) =>
      names.forEach((name, col) => {
        const tile = new GroundPicture(name);
        tile.x = col * TILE;
        tile.y = row * TILE;
        this.addChild(tile);
      }),
    );
    this.onResize();
  }

  clear(): void {
    this.removeChildren();
    this.removeSelf();
  }

  /** In the middle of the screen, whatever its width. */
  onResize(): void {
    this.x = (app.stageWidth - this.width0) >> 1;
  }
  protected override onAdded(): void {
    observer.on(STAGE_CHANGED, this.onResize, this);
  }
  protected override onRemoved(): void {
    observer.off(STAGE_CHANGED, this.onResize, this);
  }
}

/** The layer below the map, for plays whose ground doesn't move with it. */
export class MapBottomScene extends BaseScene {
  private ground: TeamFbBottomMap | null = null;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** Whether a ground lies here and anything of it is drawn already. */
  get isThere(): boolean {
    return !!this.ground?.isThere;
  }

  setTeamFbBgMap(): void {
    this.ground ??= new TeamFbBottomMap();
    this.ground.setMapBg();
    this.addChild(this.ground);
  }

  destroy(): void {
    this.ground?.clear();
    this.ground = null;
  }
}
