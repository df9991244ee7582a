/*
 * Shows the hatch slots and the hatch master's level, progress and reward. The model's events
 * drive the redraws: a change of slots redraws everything, a change of the master only his part.
 * Each slot row picks its layout and its action from the slot's state, which leads from unlocking
 * through choosing eggs to collecting. Two further classes list what each kind of egg may bring.
 */
import { CDUtil, coloured, ColorUtil, DateUtil, fill, lanTxt, observer, purchase, request } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HATCH_MASTER_CHANGED, HATCH_SLOTS_CHANGED } from './events.ts';
import { type HatchSlot, HatchState, REWARD_CLAIMED } from './Hatchery.ts';
import { PetHatchChooseView } from './PetHatchChooseView.ts';
import { showName } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import type { PetAwakenRow } from './tables.ts';

const BAR_WIDTH = 536;

/** The slots in which eggs hatch, and the hatch master, who gains experience with each egg. */
export class PetHatchView extends View('PetHatchSkin') {
  override onOpen(): void {
    observer.on(HATCH_SLOTS_CHANGED, this.draw, this);
    observer.on(HATCH_MASTER_CHANGED, this.showMaster, this);
    this.btnGet.clk(this.claim, this);
    this.imgInfo.clk(() => ui.popup(PetHatchInfoView), this);
    this.draw();
  }
  override destroy(): void {
    this.btnGet.showEffect = false;
  }

  private draw(): void {
    this.list.setDataArr(petModel.petSlotArr);
    this.showMaster();
  }

  private showMaster(): void {
    const master = petModel.getHatchInfo();
    // Until the hatch info is there, the master's part stays as it is.
    if (!master) return;
    // A missing or zero level counts as level 1.
    const [level, exp, isClaimed] = [master.level || 1, master.exp || 0, master.takeState === REWARD_CLAIMED];
    // A level without a row needs 0 experience and has no reward.
    const { exp: needed = 0, reward = [] } = config.petMaster.get(level) ?? {};
    this.lblLvl.textFlow = fill(lanTxt.k_2844, level);
    this.lblProgress.text = `${exp}/${needed}`;
    // The share is clamped to 0 to 1: 30 of 120 gives 134 of 536, and 150 of 120 stays at 536. A
    // need of 0 is replaced by 1 to avoid dividing by zero.
    this.imgBar.width = Math.floor(BAR_WIDTH * Math.max(0, Math.min(1, exp / (needed || 1))));
    this.lstRwd.setDataArr(reward);
    // The reward and its button give way to the claimed mark and the notice below, so exactly one
    // of the two groups shows.
    this.btnGet.visible = this.lstRwd.visible = this.btnGet.showEffect = !isClaimed;
    this.maxView.visible = this.imgGet.visible = isClaimed;
    // The text depends on whether the table has a next level.
    this.maxView.maxDesc = config.petMaster.get(level + 1) ? lanTxt.k_2673 : lanTxt.petTopGrade;
  }

  private claim(): void {
    if (petModel.getHatchInfo()?.takeState !== REWARD_CLAIMED) request(10376).c_10386();
  }
}

/** The state of the row's layout by the state of the slot. */
const LAYOUT_STATES = Object.fromEntries(Object.entries(HatchState).map(([name, state]) => [state, name]));

export class PetHatchRender extends Row('PetHatchRenderSkin')<HatchSlot> {
  override onToStage(): void {
    for (const control of [this.btn, this.imgAdd]) control.clk(this.act, this);
  }
  protected override dataChanged(): void {
    const { cfg, info, state } = this.data;
    const egg = config.item.get(info?.itemId);
    // The skin's states bear the names of the `HatchState` entries, so renaming an entry means
    // renaming its state in the skin.
    this.currentState = LAYOUT_STATES[state]!;
    this.imgEgg.source = egg ? ResNameUtil.getItemIconByIcon(egg.icon) : null;
    if (egg) showName(this.lblName, egg);
    else this.lblName.text = '';
    this.cost.setData(cfg.cost, '{2}');
    // The button glows when there is something to do: collect a hatched pet, or fill an empty slot
    // while the player has eggs.
    this.btn.showEffect =
      state === HatchState.hatched || (state === HatchState.empty && petModel.getPetItems().length > 0);
    // At the end of the countdown the model posts an event, and the row is drawn again.
    if (state === HatchState.hatching)
      countDownTo(this.lblTime, info!.hatchEndTime, lanTxt.petHatchesIn, () => {});
    else CDUtil.ins.remove(this.lblTime);
  }

  /**
   * A tap on a slot that is still hatching does nothing.
   */
  private act(): void {
    const { cfg, state } = this.data;
    if (state === HatchState.hatched) request(10361).c_10359(cfg.id);
    else if (state === HatchState.empty) ui.popup(PetHatchChooseView);
    else if (state === HatchState.locked) void this.unlock();
  }
  private async unlock(): Promise<void> {
    // The id is read before the question is asked, so the purchase concerns the tapped slot even
    // if the row gets other data meanwhile.
    const { id, cost } = this.data.cfg;
    const [price] = cost;
    // Checked before the question, so the player is not asked about a price he cannot pay.
    if (!ComUtil.checkItemIsEnough(cost)) return;
    const text = price && coloured(`${price.value}${config.item.get(price.key)?.name}`, ColorUtil.GREEN);
    // The first slot is free.
    if (!text || (await ui.ask(fill(lanTxt.petOpenSlot, text)))) purchase(10356).c_10360(id);
  }
}

/** For each kind of egg: how long it hatches, and which pets it may bring. */
export class PetHatchInfoView extends View('PetHatchInfoSkin') {
  override onOpen(): void {
    this.list.setDataArr(config.petAwaken.list);
  }
}

export class PetHatchInfoRender extends Row('PetHatchInfoRenderSkin')<PetAwakenRow> {
  protected override dataChanged(): void {
    const { id, time, exp, pets = [] } = this.data;
    const egg = config.item.get(id);
    if (egg) showName(this.lblName, egg);
    this.lblFacts.textFlow = fill(lanTxt.petEggFacts, DateUtil.getTimeStrHMS(time), exp);
    // Only the keys of the pairs are listed; an egg without pets gives an empty list.
    this.lstPets.setDataArr(pets.map(({ key }) => key));
  }
}
