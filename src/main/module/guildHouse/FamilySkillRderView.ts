import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { costs } from '#core/items/costs';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { familyModel, type GuildSkillRow } from '#module/guild/FamilyModel';

/** The kinds of skills that give no attributes. */
const Gain = { item: 1, inheritance: 4 } as const;

function lineOf({ addtype, addParam }: GuildSkillRow, colour: string, isLearnt = true): Markup {
  if (addtype === Gain.inheritance)
    return fill(lanTxt.k_341, `${isLearnt ? Number(addParam) / 100 : 0}%`, colour);
  const [gain] = costs(addParam);
  return fill(
    lanTxt.k_340,
    isLearnt ? (gain?.value ?? 0) : 0,
    config.item.get(gain?.key)?.name ?? '',
    colour,
  );
}

const asNothing = (prop: PropVo): PropVo => ({
  ...prop,
  value: 0,
  valueStr: prop.valueStr.endsWith('%') ? '0%' : '0',
});

/** What a guild skill gives now, and at its next level. */
export class FamilySkillRderView extends View('FamilySkillRderSkin') {
  setData(row: GuildSkillRow): void {
    const { lbl_cur, lbl_nxt, listCur, listNxt } = this;
    const { guildSkillId: id, addtype } = row;
    const level = familyModel.skillLevelOf(id);
    const next = familyModel.nextGuildSkill(id);
    const inLines = addtype === Gain.item || addtype === Gain.inheritance;
    this.imgBg.source = `gh_ghjn_jn${id}_jpg`;
    this.lblName.text = row.name;
    this.lblLvl.text = level + lanTxt.k_698;
    this.lbl_des.textFlow = markup(row.des);

    lbl_cur.visible = inLines;
    listCur.visible = !inLines;
    lbl_nxt.visible = inLines || !next;
    listNxt.visible = !lbl_nxt.visible;
    lbl_nxt.textFlow = next && inLines ? lineOf(next, ColorUtil.GREEN_S) : markup(lanTxt.k_78);
    if (inLines) {
      lbl_cur.textFlow = lineOf(row, ColorUtil.NORMAL_S, level > 0);
      return;
    }
    const props = PropUtil.getPropVos(row.addParam);
    listCur.setDataArr(level ? props : props.map(asNothing));
    listNxt.setDataArr(
      next && PropUtil.getPropVos(next.addParam, undefined, { valueColor: ColorUtil.GREEN_S }),
    );
  }
}
