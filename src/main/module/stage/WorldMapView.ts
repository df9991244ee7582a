/*
 * Draws the world map from the chapter table and the player's present chapter, and decides what a
 * tap on a flag does. Opening the view and each later chapter event run the same refresh, which
 * adds missing flags, updates the others, lifts clouds and scrolls to the present chapter. While
 * the view exists, it also tells the reveal popup where that chapter's flag is. Importing the
 * module registers the view for links and adds its building to the city.
 */
import { Module } from '#core/jumps/modules';
import type { Group, Img, Point } from '#engine';
import { MovieClip, netSender, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ChapterRwdView } from './ChapterView.ts';
import { CHAPTER_REACHED, STAGE_RED } from './events.ts';
import { GkNowInfoView } from './GkNowInfoView.ts';
import { GkRankView } from './GkRankView.ts';
import { NewGkOpenView, revealTarget } from './NewGkOpenView.ts';
import { portModel } from './PortModel.ts';
import type { ChapterRow } from './tables.ts';

/**
 * Both states share one image, so size and anchor change with the picture. The anchor is near the
 * lower edge, which makes the flag stand on its spot.
 */
const FLAGS = {
  reached: { source: 'sjdt_icn_1_png', width: 76, height: 80, anchorX: 24, anchorY: 76 },
  locked: { source: 'sjdt_icn_2_png', width: 88, height: 94, anchorX: 30, anchorY: 91 },
} as const;
/** Clouds that are nearer than this to a reached flag are hidden. */
const CLEAR = 150;

/** The world: a flag for each chapter, and clouds over the lands that the hero hasn't seen. */
export class WorldMapView extends View('WorldMapSkin') {
  /**
   * The index is the chapter's id, so place 0 stays empty.
   */
  private readonly flags: WorldMapFlagItemView[] = [];

  /**
   * The skin's anchors must stand in the order of the chapter ids, which begin at 1. An id without
   * an anchor gives undefined and gets no flag.
   */
  private anchorOf(chapterId: number): Group | undefined {
    return this.flagGrp.children[chapterId - 1] as Group | undefined;
  }
  /** The position of the present chapter's flag, in coordinates of the screen. */
  get gkGlobalPos(): Point | undefined {
    return this.anchorOf(portModel.chapterId)?.localToGlobal(0, 0);
  }

  override onOpen(): void {
    this.btnCity.clk(() => ui.popup(GkNowInfoView, { params: [true] }), this);
    this.btnRwd.clk(() => ui.popup(ChapterRwdView), this);
    this.btnRank.clk(() => ui.popup(GkRankView), this);
    this.bindRedCtrl(STAGE_RED.chapter, this.btnRwd);
    observer.on(CHAPTER_REACHED, this.showChapters, this);
    revealTarget.find = () => this.gkGlobalPos;
    this.showChapters();
  }
  override destroy(): void {
    // `revealTarget` outlives this view and would otherwise go on asking it for a position.
    revealTarget.find = null;
  }

  private showChapters(): void {
    for (const row of config.chapter?.list ?? []) {
      const anchor = this.anchorOf(row.id);
      if (anchor) (this.flags[row.id] ??= anchor.addChild(new WorldMapFlagItemView())).setData(row);
    }
    const reached = this.flagGrp.children.slice(0, portModel.chapterId);
    // A cloud stays only if it is farther than 150 from all reached flags: one that is 90 across
    // and 120 down is exactly 150 away and goes.
    for (const cloud of this.mkGrp.children as Img[])
      cloud.visible = reached.every(({ x, y }) => Math.hypot(x - cloud.x, y - cloud.y) > CLEAR);

    const { contentGrp, mapGrp, scroller } = this;
    // Puts the newest reached flag at half the height of the view, as far as the ends of the map
    // allow.
    const wanted = (reached.at(-1)?.y ?? 0) - scroller.height / 2;
    contentGrp.scrollV = Math.max(0, Math.min(wanted, mapGrp.height - scroller.height));
  }
}

/**
 * The flag of one chapter. Its row may arrive before it opens, so `onOpen` applies a row that is
 * already there.
 */
export class WorldMapFlagItemView extends View('WorldMapFlagItemSkin') {
  private row: ChapterRow | null = null;

  get chapterId(): number {
    return this.row?.id ?? 0;
  }

  override onOpen(): void {
    this.touchEnabled = false;
    this.imgFlag.clk(this.tapped, this);
    if (this.row) this.setData(this.row);
  }

  setData(row: ChapterRow): void {
    this.row = row;
    this.txtName.text = `${row.id}.${row.name}`;
    Object.assign(this.imgFlag, row.id <= portModel.chapterId ? FLAGS.reached : FLAGS.locked);
    MovieClip.addDisplayMc(
      this,
      { url: 'world_fighting', pos: { x: 0, y: -10 } },
      row.id === portModel.chapterId,
    );
    // The name stays in front of the clip.
    this.addChild(this.txtName);
  }

  /**
   * A chapter ahead opens the reveal popup, and the present one takes a hero in the city back to
   * the stages. In the other cases the chapter's information opens.
   */
  private tapped(): void {
    const id = this.chapterId;
    if (id > portModel.chapterId) {
      ui.popup(NewGkOpenView, { params: [id, true], closeOnClick: false, hideCloseImg: true }, LAYER.tip);
    } else if (id === portModel.chapterId && userModel.playsType === Play.city) {
      ui.closeByName('GKDianView');
      netSender.c_1051(Play.stage);
    } else ui.popup(GkNowInfoView, { params: [false, id] });
  }
}

linkModel.register(Module.worldMap, { openView: WorldMapView });
cityBuildings.add('middle', { moduleId: Module.worldMap, picture: 'zc_panel_sj_png' });
