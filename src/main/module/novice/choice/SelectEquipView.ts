/*
 * Offers a weapon and clothes, and sends the id of the one taken. A tap goes through `choose`,
 * which closes the view, sends the request and lets the icon fly to the role button. If the player
 * does nothing, the countdown takes the weapon.
 */
import { lanTxt, netSender, observer, qufuLanTxt, StringUtil } from '#pub';
import { QUEST_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common } from '#core/tables/config';
import { sendSurely } from '#core/util/sendSurely';
import { View } from '#core/views/View';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { TaskStatus, taskModel } from '#module/quest/TaskModel';
import { FlyFunIcon1View } from '../fly/FlyFunIconView.ts';
import { ROLE_TAB } from '../parts.ts';
import { AutoChoice } from './AutoChoice.ts';

const OFFERED = 221;
const SECONDS = 50;

/** The first piece of equipment: a weapon or clothes. */
export class SelectEquipView extends View('SelectEquipSkin') {
  private readonly auto = new AutoChoice();

  override onOpen(): void {
    const ids = common(OFFERED).split(',').map(Number);
    // The setting needs at least two ids. With fewer both stay undefined, and a tap closes the
    // view without a request.
    const [weapon, clothes] = ids.length > 1 ? ids : [];
    const goddess = noviceGoddessModel.oneOfMyGod;
    if (goddess) this.bgView.title = goddess.name;
    this.btn_selectEquip.clk(() => this.choose(weapon), this);
    this.btn_selectCloth.clk(() => this.choose(clothes), this);
    // The view may be opened again while the choice is on its way to the server; it closes when the task is done.
    observer.on(QUEST_CHANGED, () => taskModel.status === TaskStatus.done && this.close(), this);
    // `{0}` has to survive until `AutoChoice` fills in the seconds. That is why `substitute` below
    // is applied to the other text alone, before the two are joined.
    const time = `<font color='#5dde1e'>{0}${qufuLanTxt.k_51}</font>`;
    this.auto.start({
      seconds: SECONDS,
      text: time + StringUtil.substitute(lanTxt.k_408, lanTxt.k_154),
      show: (text) => (this.lbl_time.textFlow = text),
      choose: () => {
        this.lbl_time.text = '';
        // Without a weapon the end of the countdown only clears the text, and the view stays open.
        if (weapon) this.choose(weapon);
      },
    });
  }

  private choose(itemId: number | undefined): void {
    this.close();
    if (!itemId) return;
    sendSurely(() => netSender.c_1318(itemId));
    FlyFunIcon1View.show(ResNameUtil.getEquipIconByIcon(gridModel.getIdCfg(itemId)?.icon), ROLE_TAB);
  }

  override destroy(): void {
    // Stops the countdown, which would otherwise go on after a tap and choose the weapon as well.
    this.auto.stop();
  }
}
