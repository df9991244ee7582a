/*
 * Lets the player choose one of three cards, which hold talents, weapons or items. The view takes
 * the offers from the record or from the chest on the map, and `CardPicker` deals them and reports
 * the choice. A talent or an item closes the popup as soon as the request is sent. A weapon keeps
 * it open: `awaited` remembers the card until the grant arrives, then the picture flies to its
 * tab, the owner is shown and the popup closes.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ClientLog, ColorUtil, lanTxt, loopMgr, markup, observer, request } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { powerOf } from '#common/tips/skill/powers';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { CardPicker } from './CardPicker.ts';
import { GOD_MAZE_ARM_GAINED, GOD_MAZE_CHANGED } from './events.ts';
import { GodMazeGodInfoView } from './GodMazeGodInfoView.ts';
import { godMazeModel, type MazeOffer, offersOf } from './GodMazeModel.ts';
import { type MazeArmRow, MazeStatus, type MazeTalentRow } from './tables.ts';
import { flyToTab } from './toHall.ts';

/**
 * Works on types alone: it enters the card class under its name in the engine's `Kinds` and does
 * nothing at run time.
 */
declare module '#engine' {
  interface Kinds {
    GodMazeTalentRender: KindOf<GodMazeTalentRender, ComponentProps>;
  }
}

const NAME = { room: 200, sizes: [24, 22, 20, 18] };
/** How long a chosen weapon flies to its tab. */
const FLIGHT_MS = 800;
const DEFAULT_QUALITY = 3;

/**
 * The buff decides if there is one. Otherwise the skill's id goes into the same field, with
 * `isSkill` to tell them apart.
 */
export const talentName = ({ skillId = 0, buffId }: MazeTalentRow): string =>
  powerOf(buffId ? { buffId } : { buffId: skillId, isSkill: true }).name;
/**
 * Null for a missing type or type 0, so that an image clears the chip it had before.
 */
export const chipOf = (godnessType: number | undefined): string | null =>
  godnessType ? `goddess_${godnessType}_png` : null;

/** A card with a talent, a goddess's weapon or an item to choose. */
export class GodMazeTalentRender extends View('GodMazeTalentRenderSkin') {
  itemIndex = 0;
  selected = false;
  /**
   * A number is a talent's id; an object is a weapon or an item with its count. 0 stands for no
   * offer yet.
   */
  private offer: MazeOffer = 0;

  /** The weapon's id; 0 for a talent or item. */
  get armId(): number {
    // Weapons and items have the same form, and the weapon table alone tells them apart.
    return typeof this.offer === 'object' && config.godnessMazeArms.get(this.offer.id) ? this.offer.id : 0;
  }

  updateInfo(offer: MazeOffer): void {
    this.offer = offer;
    // At most one of the three kinds applies. An id that the talent table lacks hides all three
    // parts.
    const talent = typeof offer === 'number' ? config.godnessMazeTalent.get(offer) : undefined;
    const arm = typeof offer === 'object' ? config.godnessMazeArms.get(offer.id) : undefined;
    const isItem = typeof offer === 'object' && !arm;
    this.boxSkill.visible = !!talent;
    this.boxArm.visible = !!arm;
    this.itemView.visible = isItem;
    this.imgChip.source = chipOf(talent?.godnessType);
    if (talent) this.showTalent(talent);
    else if (arm) this.showArm(arm);
    else if (isItem) this.showItem(offer);
  }

  private showTalent(row: MazeTalentRow): void {
    this.imgIcon.source = ResNameUtil.getSkilIcon(row.icon);
    this.write(talentName(row), row.bossTalent);
    this.lblDesc.textFlow = godMazeModel.getTalentMsg(row);
  }
  private showArm({ icon, godnessId, quality, desc }: MazeArmRow): void {
    this.imgArm.source = ResNameUtil.getItemIconByIcon(icon);
    this.write((config.goddess.get(godnessId)?.name ?? '') + lanTxt.k_2237, quality);
    this.lblDesc.textFlow = markup(desc);
  }
  private showItem({ id, count }: { readonly id: number; readonly count: number }): void {
    // An item without a grid entry gets an empty name and quality 3.
    const cfg = gridModel.getGridVo({ key: id, value: count })?.cfg;
    this.itemView.setData({ key: id, value: count });
    this.itemView.lblName.visible = false;
    this.write(cfg?.name ?? '', cfg?.quality ?? DEFAULT_QUALITY);
    this.lblDesc.textFlow = markup(config.item.get(id)?.describe ?? '');
  }
  private write(name: string, quality: number): void {
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(this.lblName, name, NAME.room, NAME.sizes);
    // The quality picks both pictures by name: 3 gives `ns_bq_3_png` for the background and
    // `nsmg_xz_3_png` for the selection.
    this.imgquality.source = `ns_bq_${quality}_png`;
    this.img_select.source = `nsmg_xz_${quality}_png`;
  }
}

/** The player chooses one of three talents after a fight, or one of the three rewards in a chest. */
export class GodMazeTalentView extends View('GodMazeTalentSkin', CardPicker) {
  /** The card of the chosen weapon, until the server has granted it. */
  private awaited: GodMazeTalentRender | undefined;
  /** The weapon was granted and flies to its tab; the popup closes afterwards. */
  private isFlying = false;

  /**
   * Both fields are reset first, because a card or a flight left from an earlier opening would
   * block the new choice or close the popup.
   */
  override onOpen(record?: Pick<GodMazeEvent, 'eventId' | 'status' | 'talents'>): void {
    this.awaited = undefined;
    this.isFlying = false;
    if (!record) return;
    const isTalent = record.status === MazeStatus.talent;
    // A pending talent comes with the record itself, while a chest's rewards are looked up in the
    // map's event.
    const offers = isTalent
      ? record.talents
      : offersOf(godMazeModel.getEventInfoById(record.eventId)?.rewards ?? null);
    this.imgTitle.source = isTalent ? 'nsmg_title_xztf_png' : 'nsmg_title_xzjl_png';
    observer.on(GOD_MAZE_ARM_GAINED, this.armGained, this);
    observer.on(GOD_MAZE_CHANGED, () => godMazeModel.isDone(record.eventId) && this.chosen(), this);
    this.deal<GodMazeTalentRender, MazeOffer>({
      cards: [this.shop0, this.shop1, this.shop2],
      offers,
      fill: (card, offer) => card.updateInfo(offer),
      confirm: this.btnSure,
      cancel: this.btnCancel,
      choose: (choice, card) => {
        // The weapon has been granted already, so further taps count for nothing while it flies.
        if (this.isFlying) return;
        const earlier = this.awaited;
        // Set before the request goes out, so that an answer handled during the call already finds
        // the card.
        this.awaited = card.armId ? card : undefined;
        const sent = isTalent
          ? request(11023).c_11012(choice)
          : request(11023).c_11007(record.eventId, choice);
        // Nothing was sent, so an earlier choice whose answer may still come stays the awaited
        // one.
        if (!sent) this.awaited = earlier;
        // For a weapon the popup waits for the grant. If none comes, it stays open and the player
        // can choose again.
        if (!sent || card.armId) return;
        if (isTalent) flyToTab('btnTalent', card.imgIcon.source, card);
        this.close();
      },
    });
  }

  /** The event is done: by this choice, or by an earlier one whose response comes late. */
  private chosen(): void {
    // The change of the map can arrive before the message about the weapon, and then starts the
    // flight in its place.
    if (this.awaited) this.armGained();
    else this.close();
  }
  private armGained(): void {
    const { awaited } = this;
    // Two events can lead here for one weapon. The first starts the flight and the second stops at
    // `isFlying`.
    if (!awaited || this.isFlying) return;
    this.isFlying = true;
    flyToTab('btnTalent', awaited.imgArm.source, awaited.imgArm);
    // Waits for the 800 ms of the flight. The id is taken from the local `awaited`, so a later
    // change of the field does not matter.
    loopMgr.once(() => this.showOwner(awaited.armId), this, FLIGHT_MS);
  }
  private showOwner(armId: number): void {
    const arm = config.godnessMazeArms.get(armId);
    // An unknown weapon is reported to the log, and the popup still closes below.
    if (!arm) ClientLog.sendError(`showGodInfoView godArmCfg Error = ${armId}`);
    else if (goddessModel.getGoddessByID(arm.godnessId)) {
      ui.popup(GodMazeGodInfoView, { params: [arm.godnessId, true] });
    }
    this.close();
  }
}
