import { coloured, fill, lanTxt, type Markup, markup, StringUtil } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import type { Row as TableRow } from '#core/tables/Table';
import { Row } from '#core/views/Row';
import { battleAsks } from '../asks.ts';
import { buffTexts } from '../skill/buffTexts.ts';
import { getBuffCFG } from '../skill/rows.ts';

/** A buff and how often it was gained. */
export interface BuffCount {
  readonly buffId: number;
  readonly count?: number;
}
/** A state of the god maze. */
interface MazeBuff {
  readonly isGodmaze: true;
  readonly buffInfo: BuffCount;
}
/** A skill of a guild at one level; 0 is not learnt. */
export interface GuildSkillInfo {
  readonly name: string;
  readonly icon: string;
  readonly des: string;
  readonly level: number;
  /** What `addParam` is: 1 an item and its count, 4 hundredths of a percent, else attributes. */
  readonly addtype: number;
  readonly addParam: string;
}

/** What a buff of the guild trial does. */
export interface GuildChallengeBuffRow extends TableRow {
  /** What `param` is: 1 another buff, 2 and 3 hundredths of a percent, else a number. */
  readonly result: number;
  readonly param: number;
  readonly name: string;
  readonly desc: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    guildChallengeBuff: GuildChallengeBuffRow;
  }
}

const ANOTHER_BUFF = 1;
const IN_PERCENT: readonly number[] = [2, 3];
const Gain = { item: 1, inheritance: 4 } as const;
const Colour = { kind: '#fef3d3', gain: '#FF6A19' } as const;
const [GAP, BELOW, LEAST] = [4, 10, 104];

/** What a guild skill gives, a line for each attribute. */
function gainsOf({ name, level, addtype, addParam }: GuildSkillInfo): string {
  const known = (value: string): string => (level ? value : value.endsWith('%') ? '0%' : '0');
  if (addtype === Gain.item) return `${name} +${known(String(addParam).split(':')[1] ?? '')}`;
  if (addtype === Gain.inheritance)
    return fill(lanTxt.k_341, known(`${Number(addParam) / 100}%`), Colour.gain).markup;
  return PropUtil.getPropVos(addParam)
    .map((prop) => `${StringUtil.getNameStr(prop.name)} +${known(prop.valueStr)}`)
    .join('\n');
}

/** A buff of a guild trial or a maze, or a guild's skill, in words: a list row, or alone in a popup. */
export class FamilySLBuffRender extends Row('FamilySLBuffRenderSkin')<BuffCount | MazeBuff> {
  protected override dataChanged(): void {
    const { data } = this;
    if (!('isGodmaze' in data)) return this.setBuffInfo(data);
    const { buffId } = data.buffInfo;
    this.showBuff(data.buffInfo, getBuffCFG(buffId)?.name, markup(battleAsks.mazeTalentText(buffId)));
  }

  setBuffInfo(buff: BuffCount): void {
    const trial = config.guildChallengeBuff?.get(buff.buffId);
    if (trial && trial.result !== ANOTHER_BUFF) {
      const { result, param, name, desc } = trial;
      const value = IN_PERCENT.includes(result) ? `${(param / 100).toFixed(2)}%` : param;
      return this.showBuff(buff, name, fill(desc, value));
    }
    const id = trial?.param ?? buff.buffId;
    const { desc, desc1 } = buffTexts(id, buff.count);
    this.showBuff(buff, getBuffCFG(id)?.name, markup(desc), desc1 && fill(lanTxt.k_2273, markup(desc1)));
  }

  setGuildSkillInfo(skill: GuildSkillInfo): void {
    this.skillView.setSgzdFamilySkill(skill);
    this.lblName.textFlow = markup(`${skill.name}${coloured(`【${lanTxt.k_2739}】`, Colour.kind).markup}`);
    this.write(markup(`${skill.des}\n<font color='${Colour.gain}'>${gainsOf(skill)}</font>`));
  }

  private showBuff(buff: BuffCount, name = '', text: Markup, second?: Markup | ''): void {
    this.skillView.setFamilySLSkillInfo({ id: buff.buffId, level: buff.count || 1 }, false, true);
    this.lblName.text = name;
    this.write(text, second);
  }

  private write(text: Markup, second: Markup | '' = ''): void {
    const { lblDesc, lblDesc1 } = this;
    lblDesc1.textFlow = second;
    lblDesc.textFlow = text;
    lblDesc.y = lblDesc1.y + (second ? lblDesc1.height + GAP : 0);
    this.height = Math.max(LEAST, lblDesc.y + lblDesc.height + BELOW);
  }
}
