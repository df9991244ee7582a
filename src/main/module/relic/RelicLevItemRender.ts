import { Module } from '#core/jumps/modules';
import { fill, lanTxt, StringUtil } from '#pub';
import { conditionModel } from '#core/conditions/ConditionModel';
import type { ConditionKey } from '#core/conditions/ConditionType';
import type { Condition } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';

type TextKey = keyof typeof lanTxt;

/**
 * Texts for the name and the value of a condition. Without a text, the condition's own name and a short number are
 * shown.
 */
const WORDS: Partial<Record<ConditionKey, { name?: TextKey; value?: TextKey }>> = {
  GEMLEVEL: { name: 'k_1112', value: 'k_81' },
  INJECTLEVEL: { name: 'k_1113', value: 'k_81' },
  POWER: { name: 'k_1114' },
  GODPOWER: { name: 'k_1115' },
  WINGPOWER: { name: 'k_1116' },
  ROLEDAY: { name: 'k_1117', value: 'k_1120' },
  DAY: { value: 'k_1120' },
  REIN: { name: 'k_1118', value: 'k_82' },
  PASS: { name: 'k_1119', value: 'k_1122' },
  TOWER: { value: 'k_1121' },
  CHALLENGE: { name: 'k_634', value: 'k_1122' },
  VIP: { value: 'k_2560' },
};
const PLAIN = { name: undefined, value: 'k_63' } as const;

/** One condition of a relic's activation: met, or with the way to it. */
export class RelicLevItemRender extends Row('RelicLevItemRenderSkin')<Condition> {
  override onToStage(): void {
    this.btnGo.clk(this.go, this);
  }

  protected override dataChanged(): void {
    const { key, value } = this.data;
    const isMet = ComUtil.checkItemIsEnough(this.data, false);
    this.imgActive.visible = isMet;
    this.btnGo.visible = !isMet;
    this.btnGo.label = lanTxt.k_284;
    if (key === 'RELICID') {
      this.txtPro.text = config.relic.get(value)?.name ?? '';
      this.txtValue.textFlow = fill(lanTxt.k_81, 1);
      return;
    }
    const words = WORDS[key] ?? PLAIN;
    this.txtPro.text = words.name ? lanTxt[words.name] : (ComUtil.getCondtion(key)?.name ?? '');
    if (words.value) this.txtValue.textFlow = fill(lanTxt[words.value], value);
    else this.txtValue.text = StringUtil.getDigitString(Number(value));
  }

  private go(): void {
    const { key, value } = this.data;
    const moduleId = conditionModel.getJumpId(key);
    if (key === 'RELICID') linkModel.doLinkTo(Module.relic, false, [Number(value)]);
    else if (moduleId) linkModel.doLinkTo(moduleId);
    // No screen helps with some conditions, such as the server's day: a toast says what is missing.
    else ComUtil.checkItemIsEnough(this.data);
  }
}
