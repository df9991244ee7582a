/*
 * Fills the card that compares a guild skill's present effect with that of the next level.
 * Depending on the row's addtype, both sides are either a line of text or a list of attributes, so
 * the skin has a label and a list for each side and setData shows one of the two. An unlearnt
 * skill goes through the same code with its values set to zero.
 */
import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { costs } from '#core/items/costs';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { familyModel, type GuildSkillRow } from '#module/guild/FamilyModel';

/** Values of `addtype` whose effect is one line of text; all others give attributes. */
const Effect = { item: 1, inheritance: 4 } as const;

/**
 * For inheritance, addParam is in hundredths of a percent: 450 reads 4.5%. Otherwise it is parsed
 * like a cost, and the first entry gives amount and item.
 */
function effectText({ addtype, addParam }: GuildSkillRow, colour: string, isLearnt = true): Markup {
  if (addtype === Effect.inheritance)
    return fill(lanTxt.k_341, `${isLearnt ? Number(addParam) / 100 : 0}%`, colour);
  const [gain] = costs(addParam);
  return fill(
    lanTxt.k_340,
    isLearnt ? (gain?.value ?? 0) : 0,
    config.item.get(gain?.key)?.name ?? '',
    colour,
  );
}

/** The attribute as a skill that isn't learnt gives it. */
const asZero = (prop: PropVo): PropVo => ({
  ...prop,
  value: 0,
  valueStr: prop.valueStr.endsWith('%') ? '0%' : '0',
});

/** A guild skill's effect at its present level and at the next one. */
export class FamilySkillRderView extends View('FamilySkillRderSkin') {
  setData(row: GuildSkillRow): void {
    const { lbl_cur, lbl_nxt, listCur, listNxt } = this;
    const { guildSkillId: id, addtype } = row;
    const level = familyModel.skills.guild.levelOf(id);
    const next = familyModel.skills.nextGuildSkill(id);
    const isText = addtype === Effect.item || addtype === Effect.inheritance;
    this.imgBg.source = `gh_ghjn_jn${id}_jpg`;
    this.lblName.text = row.name;
    this.lblLvl.text = level + lanTxt.k_698;
    this.lbl_des.textFlow = markup(row.des);

    lbl_cur.visible = isText;
    listCur.visible = !isText;
    // The label on the right also carries the notice that there is no next level, so it is needed
    // for attribute skills too.
    lbl_nxt.visible = isText || !next;
    listNxt.visible = !lbl_nxt.visible;
    lbl_nxt.textFlow = next && isText ? effectText(next, ColorUtil.GREEN_S) : markup(lanTxt.k_78);
    if (isText) {
      // At level 0 the row still holds real values, so the level decides whether they are shown as
      // 0.
      lbl_cur.textFlow = effectText(row, ColorUtil.NORMAL_S, level > 0);
      return;
    }
    const props = PropUtil.getPropVos(row.addParam);
    listCur.setDataArr(level ? props : props.map(asZero));
    // Without a next level there is nothing to list; this list is hidden then.
    listNxt.setDataArr(
      next && PropUtil.getPropVos(next.addParam, undefined, { valueColor: ColorUtil.GREEN_S }),
    );
  }
}
