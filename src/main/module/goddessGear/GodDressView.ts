/*
 * Lets the player leaf through a goddess's attires, see each one on her, and activate or put on
 * the chosen one. The selected card is the shared state: drawing, sound, button and large picture
 * all read it when they run. `showGoddess` sets the goddess and fills the cards, and from then on
 * a change of card redraws the view and may make her speak. Requests change nothing here; the view
 * follows when the goddess or item events arrive.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, observer, request } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { CardTurnsControl } from '#common/controls/lists/CardTurnsControl';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_ADDED, GODDESS_CHANGED } from '#module/goddess/events';
import { type GoddessAttireRow, goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { GodDressCardItemView, GodDressTagPreView } from './attireRenders.ts';
import { herProps } from './gearTexts.ts';
import { ATTIRE_RED, godDressModel } from './GodDressModel.ts';
import { stepGoddess } from './stepGoddess.ts';

const CARDS = { itemCls: GodDressCardItemView, showNum: 3, itemW: 134, itemH: 186 };
/** The clip on the loudspeaker button of an attire that the player can hear. */
const VOICE_CLIP = { url: 'icn_nslb', scale: 0.35 };
const SMALL = { worldSize: 18 };

/**
 * The check keeps a missing or empty label from becoming a tag: splitting an empty text would give
 * a list with one empty entry.
 */
const tagsOf = (row?: GoddessAttireRow): string[] => (row?.label ? row.label.split(',') : []);

/** The attires of the selected goddess as cards. She wears the one in the middle as a preview. */
export class GodDressView extends View('GodDressSkin') {
  /**
   * Set by `showGoddess`, which `onOpen` calls; the drawing and the buttons rely on it.
   */
  private goddess!: GoddessRow;
  private readonly figure = new GodFigure(this.group_god);
  private readonly cards = new CardTurnsControl<GoddessAttireRow>({ ...CARDS, contain: this.group_cards });

  override onCreate(): void {
    this.group_god.mask = this.group_mask;
  }

  override onOpen(): void {
    const { cards } = this;
    this.group_clickArea.clk(this.tapGoddess, this);
    this.img_lookGod.clk(this.showLarge, this);
    this.btnDetail.clk(() => openNamed('GodInfoView', { params: [this.goddess] }), this);
    this.group_soundEff.clk(() => this.playSound(cards.selectItem, false), this);
    // The index needs no limit here, because `itemsChanged` hides the arrow that would lead past
    // an end.
    this.btnLeft.clk(() => cards.selectIndex--, this);
    this.btnRight.clk(() => cards.selectIndex++, this);
    this.list_tags.on(
      Ev.ITEM_TAP,
      () => ui.popup(GodDressTagPreView, { params: [tagsOf(cards.selectItem)] }),
      this,
    );
    this.btn_oper.clk(this.operate, this);
    this.group_test.visible = !!js_gameVars.testGodDress;
    this.btnTestLeft.clk(() => this.step(-1), this);
    this.btnTestRight.clk(() => this.step(1), this);
    if (this.group_test.visible) goddessModel.godList = goddessModel.getSortGodCfgs(1);
    // Handing back the selected card keeps the player at it. `showGoddess` would jump to the
    // attire that she wears.
    for (const event of [GODDESS_ADDED, GODDESS_CHANGED])
      observer.on(event, () => this.showCards(cards.selectItem), this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    this.showGoddess();
  }
  override destroy(): void {
    this.figure.close();
  }

  private step(by: 1 | -1): void {
    stepGoddess(by);
    this.showGoddess();
  }

  /** Shows the goddess in the attire that she wears. */
  private showGoddess(): void {
    // If the selected id has no row, the first goddess of the sorted list is shown instead.
    this.goddess = config.goddess.get(goddessModel.godSelectId) ?? goddessModel.getSortGodCfgs(1)[0]!;
    this.showCards(config.goddessAttire.get(goddessModel.getGoddessByID(this.goddess.id)?.skin));
    // `showCards` stays silent, so her greeting has to be started here.
    this.playSound(this.cards.selectItem);
  }
  /** Fills the cards without letting the goddess speak: a new attire speaks in its showcase already. */
  private showCards(selected: GoddessAttireRow | undefined): void {
    const { cards } = this;
    // Setting the data or the selection may post ROW_SELECTED, and `cardChanged` would then draw
    // too early and make her speak. So the listener is off meanwhile, and one `draw` follows at
    // the end. The data goes first, since the selection refers to the new list.
    cards.off(ROW_SELECTED, this.cardChanged, this);
    cards.data = godDressModel.attiresOf(this.goddess.id);
    cards.selectItem = selected;
    cards.on(ROW_SELECTED, this.cardChanged, this);
    this.draw();
  }
  private cardChanged(): void {
    this.draw();
    this.playSound(this.cards.selectItem);
  }

  private draw(): void {
    const row = this.cards.selectItem;
    // Undefined for a goddess whom the player doesn't have; she's still shown, with a power of 0.
    const record = goddessModel.getGoddessByID(this.goddess.id);
    const [props, hers] = [
      PropUtil.getPropVos(row?.prop, undefined, SMALL),
      herProps(row?.goddessProp, SMALL),
    ];
    this.figure.showLook(this.goddess, row, !!record);
    this.img_name.source = `ns_gs_name_h_${this.goddess.id}_png`;
    this.fntCombat.value = Number(record?.info?.power ?? 0);
    this.list_tags.visible = !!row?.label;
    this.list_tags.setDataArr(tagsOf(row));
    this.lbl_des.text = row ? row.des : lanTxt.gearNoAttire;
    this.list_prop.setDataArr(props);
    this.list_godProp.setDataArr(hers);
    this.group_godProp.visible = hers.length > 0;
    // The note appears only if the attire gives nothing to either side; if just the goddess's part
    // is missing, that group alone is hidden.
    this.group_noneProp.visible = !props.length && !hers.length;
    this.showState(row);
    this.itemsChanged();
  }

  /**
   * There are three cases for a card: worn, with a mark and no button; owned, with a button to put
   * it on; and not owned, with a button to activate it and the cost, if there is one.
   */
  private showState(row: GoddessAttireRow | undefined): void {
    const { btn_oper, group_soundEff } = this;
    const isOwned = !!row && godDressModel.getDressIsActive(row.id);
    const isWorn = isOwned && godDressModel.getDressIsDress(row.id);
    this.img_dress.visible = isWorn;
    btn_oper.visible = !!row && !isWorn;
    btn_oper.label = isOwned ? lanTxt.k_1936 : lanTxt.k_167;
    this.group_item.visible = !isOwned && !!row?.cost?.length;
    this.img_sound.alpha = isOwned ? 1 : 0.5;
    group_soundEff.touchEnabled = isOwned;
    MovieClip.addDisplayMc(group_soundEff, VOICE_CLIP, isOwned);
    // The button is shared by the cards, so a hint bound for the previous one must be removed when
    // the new one can't be activated.
    if (row && !isOwned) this.bindRedCtrl(ATTIRE_RED.attire, { ctrl: btn_oper, eff: true }, row.id);
    else this.rmvRedCtrl(btn_oper);
  }

  /** Shows the cost, and the arrows with hints at attires that the player can pay for. */
  private itemsChanged(): void {
    const { data, selectIndex, selectItem } = this.cards;
    // The selected card is left out, as its hint is on the button. With five cards and index 2,
    // the left arrow stands for cards 0 and 1, the right one for 3 and 4.
    const anyRed = (rows: readonly GoddessAttireRow[]) =>
      rows.some(({ id }) => godDressModel.checkGodDressRedByDressId(id));
    this.btnLeft.visible = selectIndex > 0;
    this.btnRight.visible = selectIndex < data.length - 1;
    this.img_tipLeft.visible = anyRed(data.slice(0, selectIndex));
    this.img_tipRight.visible = anyRed(data.slice(selectIndex + 1));
    const cost = selectItem?.cost?.[0];
    // The icon and the number keep their old content then, but `showState` hides their group for
    // an attire without a cost.
    if (!cost) return;
    const held = itemModel.getCountById(cost.key);
    this.img_itemIcon.source = ResNameUtil.getItemIconById(cost.key);
    this.lbl_itemNum.textFlow = fill(
      lanTxt.k_77,
      held,
      cost.value,
      held >= cost.value ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    );
  }

  /** Lets the goddess speak, if she has the attire. */
  playSound(row: GoddessAttireRow | undefined, onlyChange = true): void {
    // A change of card or goddess leaves `onlyChange` at true, while taps on the goddess or the
    // loudspeaker pass false.
    if (row && godDressModel.getDressIsActive(row.id)) this.figure.speak(this.goddess, onlyChange, row);
  }
  private tapGoddess(): void {
    this.figure.attack();
    this.playSound(this.cards.selectItem, false);
  }

  /**
   * Tells the player why nothing happens, so callers just stop when it gives false.
   */
  private checkIsOwned(): boolean {
    const { id, quality, name } = this.goddess;
    const isOwned = !!goddessModel.getGoddessByID(id);
    if (!isOwned) ui.showMsg(fill(lanTxt.k_1898, ColorUtil.COLOR_STR[quality], name));
    return isOwned;
  }

  /**
   * An attire that she has is put on; another is activated if the items suffice. The button is
   * hidden for the worn one, so that isn't requested again.
   */
  private operate(): void {
    const row = this.cards.selectItem;
    if (!row || !this.checkIsOwned()) return;
    if (godDressModel.getDressIsActive(row.id)) request(1403).c_1459(row.id);
    else if (ComUtil.checkItemIsEnough(row.cost)) request(1403).c_1460(row.id);
  }

  private showLarge(): void {
    if (!this.checkIsOwned()) return;
    const { id, ...own } = this.goddess;
    // The attire's own skeleton and voice win, and the goddess's fill in where a field is
    // undefined or no card is selected. The skeleton's name is passed as `img` only if the attire
    // has an `image`.
    const { skeletonRes = own.skeletonRes, voice = own.voice, image } = this.cards.selectItem ?? {};
    AlertBigImgView.show(ShowKind.goddess, { data: id, skeletonRes, img: image ? skeletonRes : '', voice });
  }
}
