/*
 * Fills the tip of one inscription: name, quality, type, combat, what resolving it gives back, and
 * its entries. The view looks up the table row of the item it gets and hands the list entries of
 * the shape that AbyssMwRender draws. An inscription whose first entry is blank is shown with the
 * entries that it may roll instead, marked unknown. Opened with a hole, the tip also has a button
 * that closes it and posts ABYSS_HOLE_WANTED, so the choice of another inscription is left to
 * whoever listens.
 */
import { ColorUtil, coloured, fill, lanTxt, markup, observer } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { nameText } from '#common/attributes/rowTexts';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { combatOf, entryRow, filled } from './entries.ts';
import { entryVo, holeTypeText, propVoOf, skillName } from './entryTexts.ts';
import { ABYSS_HOLE_WANTED } from './events.ts';
import type { AbyssEntry, AbyssHoleRow } from './records.ts';
import { type EquipHuntingInscriptionRow, inscriptionRow, resolvedInto } from './tables.ts';

const limitText = (limit: string) => fill('【{0}】', fill(lanTxt.k_1973, limit));

/**
 * A skill uses only txtSkillInfo, an attribute only the three labels. Both sets are written each
 * time, so a row that gets new data keeps nothing of the entry before.
 */
export class AbyssMwRender extends Row('AbyssMwRenderSkin')<AbyssEntry> {
  protected override dataChanged(): void {
    const { skillId, skillLv = 1, unknown } = this.data;
    const { prop, toplimit = 0 } = entryRow(this.data) ?? {};
    const vo = skillId ? undefined : entryVo(this.data);
    this.lblProStr.text = vo ? nameText(vo) : '';
    // An unknown entry shows "+???" for its value, yet still its limit, which comes from the table
    // and not from a roll.
    this.lblProValue.text = vo ? `+${unknown ? '???' : vo.valueStr}` : '';
    this.lblProMax.textFlow = vo ? limitText(`+${propVoOf(prop, toplimit)!.valueStr}`) : markup('');
    this.txtSkillInfo.textFlow = skillId ? skillText(skillId, skillLv, toplimit) : markup('');
  }
}

/**
 * For a skill the limit is a level. Level 2 of at most 5 gives the name with 2, then the bracketed
 * limit with 5 in orange, and on the next line the effect at level 2.
 */
function skillText(skillId: number, level: number, most: number) {
  const title = skillName(skillId) + level + lanTxt.k_698;
  return fill(
    '{0}   {1}\n{2}',
    title,
    coloured(limitText(most + lanTxt.k_698), ColorUtil.ORANGE_S),
    markup(skillFacts.text(skillId, level)),
  );
}

/** All that an inscription may roll. */
const possibleEntries = ({ entryId }: EquipHuntingInscriptionRow): AbyssEntry[] =>
  entryId.split(',').map((id) => {
    // skillId is left out for an attribute, so the row takes its attribute branch. A skill is
    // described at level 1, as nothing has been rolled yet.
    const skillId = config.equipHuntingEntry.get(id)?.skill;
    return { enchantId: Number(id), unknown: true, ...(skillId ? { skillId, skillLv: 1 } : {}) };
  });

/** Describes an inscription. Opened from a hole, it offers to put another one there. */
export class AbyssMingWenTipsView extends View('AbyssMingWenTipsSkin') {
  /** `from` is the hole that was tapped. Item cells pass a boolean here, which this tip ignores. */
  override onOpen(shown: GridVo, from?: AbyssHoleRow | boolean): void {
    // Without a table row the tip stays as the skin has it, and the change button gets no handler.
    const row = inscriptionRow(shown);
    if (!row) return;
    const { grpBtn, btnChange } = this;
    const hole = typeof from === 'object' ? from : undefined;
    const entries = (shown.enchants ?? []) as readonly AbyssEntry[];
    grpBtn.visible = grpBtn.inLayout = btnChange.showEffect = !!hole;
    if (hole) btnChange.clk(() => this.change(hole), this);
    this.tarotView.setData(gridModel.getGridVo(row.id, false, false));
    this.lblName.text = row.name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[row.quality]!;
    this.imgBg.source = `tips_bg_pz_${row.quality}_png`;
    this.lblType.text = holeTypeText(row.type);
    this.lblKind.text = row.type === 1 ? lanTxt.k_1960 : lanTxt.k_1963;
    this.showRecovery(row, shown.costNum ?? 0);
    this.combatTipsView.setCombat(combatOf(entries));
    // The first entry decides for the whole list: if it has no enchantId, the possible entries
    // replace all the others.
    this.lstcurProp.setDataArr(filled(entries[0]?.enchantId ? entries : possibleEntries(row)));
  }

  /**
   * costNum is what washing has used up, so dividing by the price of one wash gives the number of
   * washes: 25 spent at 10 each is 2, rounded down. A quality without a price divides by Infinity
   * and gives 0. With nothing spent, the text names only the gain.
   */
  private showRecovery({ id, quality }: EquipHuntingInscriptionRow, costNum: number): void {
    const gain = resolvedInto({ id, costNum })[0]?.value ?? 0;
    const washes = Math.floor(costNum / (abyssEquip.getXLCost(quality)?.value ?? Infinity));
    this.lblRecover.textFlow = costNum > 0 ? fill(lanTxt.k_2375, washes, gain) : fill(lanTxt.k_2388, gain);
  }

  /**
   * The tip closes before the event goes out, so it is not in the way of what a listener opens.
   */
  private change(hole: AbyssHoleRow): void {
    this.close();
    observer.post(ABYSS_HOLE_WANTED, hole);
  }

  override destroy(): void {
    this.btnChange.showEffect = false;
  }
}
