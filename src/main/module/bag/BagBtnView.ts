import { Ev, type ItemTap } from '#engine';
import { observer } from '#pub';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, EQUIP_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BagType, BagUtils } from './BagUtils.ts';

/** Posted by the strip, with the option that the player has picked. */
export const OPTION_PICKED = 'BAG_SELECT_CHANGE::BagBtnView';

/** The strip on which the player picks what the bag lists. */
export class BagBtnView extends View('BagBtnSkin') {
  private type = -1;
  private options: readonly number[] = [];
  private chosen = -1;

  override onOpen(): void {
    this.lstBtn.on(Ev.ITEM_TAP, this.picked, this);
    observer.on(CONDITIONS_CHANGED, this.showButtons, this);
  }
  override destroy(): void {
    this.type = this.chosen = -1;
    this.options = [];
    this.lstBtn.setDataArr(null);
  }

  set bagType(type: number) {
    this.type = type;
    this.options = BagUtils.getBagOptionByType(type);
    if (type === BagType.Equip) {
      for (const event of [EQUIP_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showButtons, this);
    }
    this.showButtons();
  }
  get bagType(): number {
    return this.type;
  }

  /** The wanted option if the strip has it and it is open, else the first red one, else the first. */
  set bagOption(option: number) {
    const open = this.options.filter((each) => BagUtils.checkBagOptionOpen(each));
    const red = open.find((each) => redMgr.getKeyState(BagUtils.getBagBtnRedKey(each)));
    this.chosen = open.includes(option) ? option : (red ?? open[0] ?? this.options[0] ?? -1);
    this.showChosen();
  }
  get currentOption(): number {
    return this.chosen;
  }

  private showButtons(): void {
    this.lstBtn.setDataArr(this.options);
    this.showChosen();
  }
  private showChosen(): void {
    this.lstBtn.selectedIndex = this.options.indexOf(this.chosen);
  }

  private picked({ data: { item: option } }: { data: ItemTap<number> }): void {
    // For a locked option, the check tells the player what opens it, and the old option stays chosen.
    if (option === this.chosen || !BagUtils.checkBagOptionOpen(option, true)) return this.showChosen();
    this.chosen = option;
    this.post(OPTION_PICKED, option);
  }
}

export class BagBtnRender extends Row('BagBtnRenderSkin')<number> {
  override onToStage(): void {
    this.updateSelected();
  }
  protected override dataChanged(): void {
    const { data: option, btn } = this;
    btn.label = BagUtils.nameOf(option);
    btn.locked = !BagUtils.checkBagOptionOpen(option);
    this.rmvRedCtrl(btn);
    this.bindRedCtrl(BagUtils.getBagBtnRedKey(option), btn);
    this.updateSelected();
  }
  protected override updateSelected(): void {
    super.updateSelected();
    this.btn.selected = this.selected;
  }
}
