import { lanTxt, StringUtil } from '#pub';
import { checkCondition } from '#core/conditions/checkCondition';
import { levelName } from '#core/conditions/ConditionModel';
import { isConditionKey } from '#core/conditions/ConditionType';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { config } from '#core/tables/config';
import type { MenuRow } from '#core/tables/rows';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { NpcRow } from '#scene/unit/rows';

const SWITCHED_OFF = 100_001;
/** Higher values are a job stage in thousands plus a level. */
const TOP_LEVEL = 999;

/** An NPC tells what its module still needs. */
export class NpcFuncOpenView extends View('NpcFuncOpenSkin') {
  override onOpen(npc: NpcRow): void {
    const menu = config.menu?.get(npc?.moduleId);
    if (!menu) return;
    this.txtDesc.textFlow = this.lockText(menu);
    this.imgPhoto.source = npc.photo ? `${npc.photo}_png` : null;
    this.imgName.source = npc.nameRes ? `${npc.nameRes}_png` : null;
    this.txtTitle.text = npc.dialog;
  }

  private lockText({ id, name, openParam = [] }: MenuRow): string {
    if (ModuleOpenUtil.checkModuleShield(id)) return config.sysMSG?.get(SWITCHED_OFF)?.des ?? '';
    const prefix = StringUtil.substitute(lanTxt.k_439, name);
    const lines = openParam.map(({ key, value }) => this.getConditionMsg(key, value, false, prefix));
    return lines.filter(Boolean).join('\n');
  }

  /**
   * What the player still lacks for a condition; "" when it is met. Of a job stage with a level only the stage is
   * named.
   */
  getConditionMsg(key: unknown, value: number | string, show = false, prefix = '', plain = false): string {
    if (!isConditionKey(key)) return '';
    const isStage = key === 'LEVEL' && Number(value) > TOP_LEVEL;
    const checked = isStage
      ? checkCondition('REIN', Math.floor(Number(value) / 1000))
      : checkCondition(key, value);
    const { need, short } = checked;
    if (!short) return '';
    const template = plain ? lanTxt.k_442 : prefix + (ComUtil.getCondtion(checked.key)?.openStr ?? '');
    const text = StringUtil.substitute(
      template,
      need,
      short,
      key === 'GROW' ? levelName('growUp', need) : '',
    );
    if (show) ui.showMsg(text);
    return text;
  }
}
