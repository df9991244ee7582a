/*
 * Draws one rune recipe as a row of three cells and sends it when the button is tapped.
 * dataChanged works out what is held and hands each cell a Look; showCell draws it and keeps its
 * item in vos for the tip on tap. The levels found in drawing are kept as well, because the
 * request needs them.
 */
import type { Group, Img, Label } from '#engine';
import { ColorUtil, lanTxt, MovieClip, purchase, StringUtil } from '#pub';
import { lookOf } from '#common/cells/cellLook';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { runeModel } from '#module/rune/RuneModel';
import { composeModel } from './ComposeModel.ts';
import { showItemName } from './materialCells.ts';
import type { ComposeRow } from './tables.ts';

const GLEAM = { from: 3, pos: { x: 45, y: 44 } };
const CELLS = [0, 1, 2] as const;

interface Look {
  readonly id: number;
  readonly level: number;
  readonly isGrey: boolean;
  readonly gleams: boolean;
  readonly showsCount: boolean;
}

/** A recipe of two runes: cell 0 is the result, 1 and 2 are the materials. */
export class RuneComposeRender extends Row('RuneComposeRenderSkin')<ComposeRow> {
  private readonly vos: (GridVo | undefined)[] = [];
  /** The level of the first held rune of each material. */
  private levels = [1, 1];

  override onToStage(): void {
    // The handler reads vos at the tap, so it shows the item drawn last, even if the row has been
    // given another recipe.
    for (const at of CELLS)
      this.part<Group>(`grp${at}`).clk(() => linkModel.linkItemTips(this.vos[at]), this);
    this.btnHc.clk(this.compose, this);
    // The animations have ended when the row left the stage. Drawing it again starts them anew.
    if (this.data) this.dataChanged();
  }

  protected override dataChanged(): void {
    const { id, compose } = this.data;
    const pairs = compose.slice(0, 2);
    const held = pairs.map(({ key }) => runeModel.getRuneListById(key));
    const canCompose = composeModel.checkItemIsEnough(id);
    // In the order of the materials. A rune that isn't held counts as level 1.
    this.levels = held.map(([first]) => first?.runeLv ?? 1);
    this.showCell(0, {
      id,
      level: 1,
      isGrey: held.some((runes) => !runes.length),
      gleams: canCompose,
      showsCount: false,
    });
    pairs.forEach(({ key, value }, i) => {
      const count = held[i]!.length;
      // If both materials are the same rune, the second needs another copy: with one held, cell 1
      // has its rune (1 > 0) and cell 2 lacks it (1 > 1 fails).
      const isThere = count > (i && key === pairs[0]!.key ? 1 : 0);
      this.showCell(i + 1, {
        id: key,
        level: this.levels[i]!,
        isGrey: !count,
        gleams: isThere,
        showsCount: isThere,
      });
      this.part<Label>(`lblCount${i + 1}`).text = StringUtil.substitute(lanTxt.k_4, count, value);
    });
    this.btnHc.showEffect = canCompose;
  }

  private showCell(at: number, { id, level, isGrey, gleams, showsCount }: Look): void {
    const vo = (this.vos[at] = gridModel.getGridVo({ command: 'RuneBagInfo', runeId: id, runeLv: level }));
    // Without an item or a look, quality 0 and no icon are drawn, and 0 is below the gleam's
    // limit.
    const { quality = 0, icon = null } = (vo && lookOf(vo)) ?? {};
    const imgIcon = this.part<Img>(`imgIcon${at}`);
    imgIcon.source = icon;
    // Null takes away the grey that an earlier drawing may have left.
    imgIcon.filters = isGrey ? ColorUtil.FILTER_GRAY : null;
    this.part<Img>(`imgBg${at}`).source = ResNameUtil.getItemColorById(quality);
    this.part<Label>(`lbl_level${at}`).text = StringUtil.substitute(lanTxt.k_81, level);
    this.part<Group>(`boxCount${at}`).visible = showsCount;
    showItemName(this.part<Label>(`lblName${at}`), id);
    // Off the stage the flag below is false; onToStage draws the row again once it is there.
    const clip = { url: `us_item_dk${quality}`, pos: GLEAM.pos };
    MovieClip.addDisplayMc(
      this.part<Group>(`grp${at}`),
      clip,
      !!this.stage && gleams && quality >= GLEAM.from,
    );
  }

  private compose(): void {
    const { id } = this.data;
    // Asked anew at the tap, since the stock may have changed after the last drawing.
    if (composeModel.checkItemIsEnough(id)) purchase(2013).c_2012(id, this.levels);
    else ui.showMsg(lanTxt.k_1647);
  }
}
