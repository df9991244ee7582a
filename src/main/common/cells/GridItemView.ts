import {
  type Group,
  type Img,
  type KindOf,
  type ComponentProps,
  type PartsOf,
  type SkinName,
  UIComponent,
} from '#engine';
import { ClientLog, ColorUtil, MovieClip } from '#pub';
import { Component } from '#core/views/Component';
import { type CostSource, firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { fitText } from '../controls/texts/fitText.ts';
import { type CellLook, lookOf } from './cellLook.ts';

declare module '#engine' {
  interface Kinds {
    GridItemView: KindOf<GridItemView, ComponentProps>;
  }
}

const MIDDLE = { x: 45, y: 44 };
/** From this quality on the frame gleams. */
const GLEAMS_FROM = 3;
/** Names may reach a little beyond the cell: lists leave at least that much space between two cells. */
const NAME = { room: 100, sizes: [18, 16, 14] };
const COUNT = { room: 80, sizes: [18, 16, 14] };
/** A mark's clip plays around the origin of its holder, which has no size. */
const CENTRE = { x: 0, y: 0 };

const empty: CellLook = {
  quality: 0,
  icon: '',
  chip: '',
  name: '',
  showName: false,
  count: '',
  showCount: false,
  gleams: false,
};
/** For an item whose row is missing. */
const broken: CellLook = { ...empty, icon: 'icn_kpx_png' };

const MARK_PARTS = {
  GridEquipSkin: ['lblLevel'],
  GridAbyssSkin: ['starDi', 'lstAbyssStar', 'txtAbyssJie', 'abyssStarGrp', 'txtStar1'],
  GridThunderSkin: ['lblThunderStar'],
} as const satisfies Partial<Record<SkinName, readonly string[]>>;
/** Marks for one kind of item (equipment, abyss, thunder) have layouts of their own, with these parts. */
type MarkSkin = keyof typeof MARK_PARTS;
type Mark<N extends MarkSkin> = Group & PartsOf<N>;

export interface GridItemView extends PartsOf<'GridItemSkin'> {}
/**
 * One item with its frame, count and name, as all screens show it. `setData` takes whatever names an item. Callers may
 * then hide or change the parts; the next `setData` puts all of them right again.
 *
 * Lists take it as the class of their rows.
 */
export class GridItemView extends Component {
  static override readonly takenParts = ['boxEquip', 'boxAbyss', 'boxThunder', 'boxThunderIcon'];
  /** The record shown last; null while the cell is empty. */
  protected _info: GridVo | null = null;
  private item: GridKey = null;
  private gleam = 0;
  /** The animation in place of the icon. */
  private moving = '';
  private readonly marks = new Map<MarkSkin, Group>();
  private thunderIcon: Group | null = null;

  constructor() {
    super();
    this.skinName = 'GridItemSkin';
  }

  get info(): GridVo | null {
    return this._info;
  }

  /** Set by the list of which the cell is a row. */
  get data(): GridKey {
    return this.item;
  }
  set data(v: GridKey) {
    this.item = v;
    this.setData(v);
  }

  // ---- marks for one kind of item: made at their first use, unless the cell's layout already has them ----

  get boxEquip(): Mark<'GridEquipSkin'> {
    return this.mark('GridEquipSkin');
  }
  set boxEquip(box: Group) {
    this.marks.set('GridEquipSkin', box);
  }
  get boxAbyss(): Mark<'GridAbyssSkin'> {
    return this.mark('GridAbyssSkin');
  }
  set boxAbyss(box: Group) {
    this.marks.set('GridAbyssSkin', box);
  }
  get boxThunder(): Mark<'GridThunderSkin'> {
    return this.mark('GridThunderSkin');
  }
  set boxThunder(box: Group) {
    this.marks.set('GridThunderSkin', box);
  }
  get boxThunderIcon(): Group {
    return this.thunderIcon ?? this.boxThunder.boxThunderIcon;
  }
  set boxThunderIcon(box: Group) {
    this.thunderIcon = box;
  }
  /**
   * If a layout has marks of its own, their parts become members of the cell. Adds them to the mark as well, where
   * `drawMarks` looks for them.
   */
  protected override skinChanged(): void {
    super.skinChanged();
    for (const [skin, mark] of this.marks) {
      if (mark instanceof UIComponent) continue;
      for (const part of MARK_PARTS[skin])
        Object.assign(mark, { [part]: (this as Record<string, unknown>)[part] });
    }
  }
  private mark<N extends MarkSkin>(skin: N): Mark<N> {
    const known = this.marks.get(skin);
    if (known) return known as Mark<N>;
    const mark = new UIComponent();
    mark.skinName = skin;
    mark.visible = false;
    this.marks.set(skin, this.addChildAt(mark, this.getChildIndex(this.boxCount)));
    return mark as never;
  }

  // ---- what it shows ----

  /** Takes an id, "1001:5", a pair, a record of the server or a grid record. An empty value empties the cell. */
  setData(key: GridKey): void {
    const isEmpty = key === null || key === undefined || key === '' || key === 'null';
    const vo = isEmpty ? undefined : gridModel.getGridVo(key);
    this._info = vo ?? null;
    this.draw((vo && lookOf(vo)) ?? (vo ? broken : empty));
    if (vo || isEmpty) return;
    const id = firstCost(key as CostSource)?.key;
    ClientLog.sendError(`GridItemView error itemId = ${id}`, true);
  }
  setEmpty(): void {
    this.setData(null);
  }

  private draw(look: CellLook): void {
    const { imgBg, imgIcon, imgChip, lblName, boxCount, lblCount } = this;
    const { quality, icon } = look;
    for (const part of [imgBg, imgIcon, imgChip]) part.visible = true;
    imgBg.source = ResNameUtil.getItemColorById(quality);
    imgIcon.source = icon;
    imgIcon.scale = look.iconScale ?? 1;
    // Not every layout has this part.
    const gloss = this.imgGloss as Img | undefined;
    if (gloss) gloss.visible = !!icon;
    imgChip.source = look.chip;
    imgChip.scale = look.chipScale ?? 1;
    imgChip.left = look.chipAtRight ? NaN : 0;
    imgChip.right = look.chipAtRight ? 0 : NaN;
    lblName.visible = look.showName;
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(lblName, look.name, NAME.room, NAME.sizes);
    boxCount.visible = look.showCount;
    fitText(lblCount, look.count, COUNT.room, COUNT.sizes);
    this.drawMarks(look);
    this.qualityAni(quality, look.gleams);
  }

  private drawMarks({ level, stars, stage, starCount = 0, clip, plus }: CellLook): void {
    for (const mark of this.marks.values()) mark.visible = false;
    if (level) {
      this.boxEquip.visible = true;
      this.boxEquip.lblLevel.text = level;
    }
    if (stars !== undefined || stage) {
      const { boxAbyss } = this;
      boxAbyss.visible = true;
      boxAbyss.starDi.visible = !!(stars || starCount);
      boxAbyss.lstAbyssStar.visible = !!stars;
      boxAbyss.lstAbyssStar.setDataArr(Array.from({ length: stars ?? 0 }, (_, i) => i));
      boxAbyss.txtAbyssJie.text = stage ?? '';
      boxAbyss.abyssStarGrp.visible = starCount > 0;
      boxAbyss.txtStar1.text = starCount || '';
    }
    if (clip !== undefined) {
      this.boxThunder.visible = true;
      this.boxThunder.lblThunderStar.text = plus;
    }
    this.moving = clip ?? '';
    if (this.marks.has('GridThunderSkin')) this.showClip();
  }
  private showClip(): void {
    MovieClip.addDisplayMc(this.boxThunderIcon, { url: this.moving, pos: CENTRE }, !!this.moving);
  }

  // ---- effects ----

  /** The light that runs around the frame of something valuable. */
  qualityAni(quality: number, on = true): void {
    const gleam = on && quality >= GLEAMS_FROM ? quality : 0;
    if (gleam === this.gleam) return;
    this.gleam = gleam;
    this.showGleam();
  }
  removeMc(): void {
    this.qualityAni(0);
  }
  private showGleam(): void {
    const { gleam } = this;
    if (this.stage) MovieClip.addDisplayMc(this, { url: `us_item_dk${gleam}`, pos: MIDDLE }, gleam > 0);
  }
  /** Clips end when the cell leaves the stage, so they are started anew. */
  override onOpen(): void {
    if (this.gleam) this.showGleam();
    if (this.moving) this.showClip();
  }

  /** Plays an effect once over the cell. */
  playOutMc(effect: string): void {
    MovieClip.playViewMc({ contianer: this, playTp: effect, pos: MIDDLE });
  }
}
