/*
 * Fills the tip of a piece that comes either as an `AbyssPiece` or as an item cell. `onOpen`
 * brings both to one shape, from which the combat value and the starred attributes are worked out;
 * name, quality and level come from the table row. The star count and the holes appear only for a
 * worn piece, and the two row classes draw the single attributes and holes.
 */
import { ColorUtil, coloured, fill, lanTxt, markup } from '#pub';
import { equipModel } from '#core/items/EquipModel';
import type { GridVo } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { nameText } from '#common/attributes/rowTexts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { filled, isAtMax } from './entries.ts';
import { entryText } from './entryTexts.ts';
import type { AbyssEntry, AbyssHoleRow, AbyssPiece } from './records.ts';
import { bonusText, type StarredProp, starredProps } from './starredProps.ts';

export class AbyssTipBaseRender extends Row('AbyssTipBaseRenderSkin')<StarredProp> {
  protected override dataChanged(): void {
    const { prop, bonus } = this.data;
    this.lblProStr.text = nameText(prop);
    this.lblProValue.text = `+${prop.valueStr}`;
    this.starGrp.visible = !!bonus;
    this.txtStar.text = bonusText(this.data);
  }
}

/**
 * A row is at least `least` high. A filled one takes the height of its text plus `margin`: a text
 * of 48 gives 58, while a text of 12 would give 22 and is raised to 30.
 */
const HOLE_ROW = { least: 30, margin: 10 };

/** An attribute stands out from its name, and more so at its highest value. */
function holeLine(entry: AbyssEntry): string {
  const max = isAtMax(entry) ? ' MAX' : '';
  // The text of a skill keeps its own markup and gets the suffix uncoloured; for an attribute the
  // value and the suffix are given separate colours below.
  if (entry.skillId) return entryText(entry).markup + max;
  return (
    entryText(entry, { valueColour: ColorUtil.NORMAL_S }).markup + coloured(max, ColorUtil.ORANGE_S).markup
  );
}

export class AbyssTipStarRender extends Row('AbyssTipStarRenderSkin')<AbyssHoleRow> {
  protected override dataChanged(): void {
    const { holeIndex, openHole, info } = this.data;
    const { holeImg, lblPro } = this;
    // Holes count from 1 and open in order: with an `openHole` of 2, holes 1 and 2 are open and
    // hole 3 is closed. Just one of the three groups below shows, for filled, open but empty, or
    // closed.
    const isOpen = holeIndex <= openHole;
    const isFilled = isOpen && !!info;
    holeImg.source = isFilled ? 'lmsz_icn_kd_1_2_png' : isOpen ? 'lmsz_icn_kd_1_png' : 'lmsz_icn_kd_1_1_png';
    holeImg.x = isOpen ? 1 : -4;
    this.proGrp.visible = isFilled;
    this.randGrp.visible = isOpen && !info;
    this.noGrp.visible = !isOpen;
    lblPro.textFlow = markup(filled(info?.enchants).map(holeLine).join('\n') || lanTxt.abyssUnwashed);
    // This has to follow the text, because the height of a filled row is taken from the label that
    // was just filled.
    this.height = Math.max(HOLE_ROW.least, isFilled ? lblPro.height + HOLE_ROW.margin : 0);
  }
}

/** Describes a piece. Stars and holes belong to one that is worn. */
export class AbyssEquipTipsView extends View('AbyssEquipTipsSkin') {
  /** `worn` only counts for an `AbyssPiece`. Item cells pass another flag here, and their pieces are never worn. */
  override onOpen(shown: AbyssPiece | GridVo, worn = false): void {
    const row = config.equipHunting.get(shown.id);
    // An id without a table row leaves the tip unfilled.
    if (!row) return;
    const { pos, stage, quality, limit } = row;
    // `cfg` tells an item cell from an `AbyssPiece`. A cell has no part or `jie` that is read
    // here, so both are taken from the table row, where the latter is called `stage`.
    const isCell = 'cfg' in shown;
    const piece = isCell ? { id: row.id, pos, jie: stage, star: shown.star } : shown;
    const isWorn = worn && !isCell;
    this.equipView.enabledTip = false;
    this.equipView.setData(pos, piece, false, isWorn);
    this.lblName.text = row.name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.imgBg.source = `tips_bg_pz_sysz${quality}_png`;
    this.lblPos.text = equipModel.equipPosStr[pos];
    this.lblLevel.text = getLvstring(limit);
    this.lblLevel.textColor = userModel.totalLvl >= limit ? ColorUtil.ORANGE : ColorUtil.RED;
    this.lblStar.text = piece.star ?? 0;
    this.grpStar.visible = this.grpHoles.visible = this.grpHoles.inLayout = isWorn;
    this.combatTipsView.setCombat(abyssEquip.getEquipFight(piece));
    this.lstBase.setDataArr(starredProps(piece));
    // A piece that isn't worn gets an empty list, so the hole rows are never asked for on its
    // behalf.
    this.lstStar.setDataArr(isWorn ? abyssEquip.getHoleRows(piece) : []);
    this.txtExp.textFlow = fill(lanTxt.k_2637, row.expHunting);
  }
}
