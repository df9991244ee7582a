/*
 * Lists all pets in a scrolling row and keeps the selection in `petModel.curSelectPetId`, from
 * where other views read it after `PET_SELECTED`. The order is taken once on opening, while the
 * rows are drawn again when pets or posts change. Each row also follows pet updates and red checks
 * by itself. The arrows are worked out anew after scrolling and after red checks.
 */
import { Ev, type Img, Tween } from '#engine';
import { ColorUtil, observer } from '#pub';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { PET_GAINED, PET_POSTS_CHANGED, PET_SELECTED, PET_UPDATED, PETS_UNLOCKED } from './events.ts';
import { showName } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import { PetRed, type PetRow } from './tables.ts';

/** The list posts this just before it selects a pet that the player lacks. */
export const UNHELD_PET_TAPPED = 'pet.unheldTapped';

/**
 * Width of one row, used to turn a scroll position into an index; it has to match the skin.
 */
const ROW_WIDTH = 108;
const ARROW_MOVE = { ms: 700, rests: 20 };

/** All pets in a row. Arrows at both ends point at red dots that are out of sight. */
export class PetRListView extends View('PetRListSkin') {
  private rows: readonly PetRow[] = [];

  override onOpen(): void {
    const { list } = this;
    // Sorted once, so a pet gained while the view is open doesn't jump to another place.
    this.rows = petModel.getPetSortCfgs();
    // Keeps an earlier selection and takes the first pet if there is none.
    petModel.curSelectPetId ||= this.rows[0]?.id ?? 0;
    list.on(Ev.CHANGE, this.select, this);
    this.scroller.on(Ev.CHANGE_END, this.showArrows, this);
    redMgr.on(RED_CHECKED, (key: number) => key === PetRed.onePet && this.showArrows(), this);
    for (const event of [PET_POSTS_CHANGED, PET_GAINED, PETS_UNLOCKED])
      observer.on(event, this.showRows, this);
    this.showRows();
  }
  override destroy(): void {
    // The zeros are never used, because hiding returns before it reads them.
    for (const arrow of [this.imgLeftArrow, this.imgRightArrow]) showArrow(arrow, false, 0, 0);
  }

  private showRows(): void {
    const { list, rows } = this;
    list.setDataArr(rows);
    list.selectedIndex = rows.findIndex(({ id }) => id === petModel.curSelectPetId);
    if (list.selectedIndex >= 0) list.scrollToIndex(list.selectedIndex);
    this.showArrows();
  }

  private select(): void {
    const id = this.rows[this.list.selectedIndex]?.id;
    // Tapping the selected pet again posts nothing.
    if (!id || id === petModel.curSelectPetId) return;
    if (!petModel.getPetInfoByCfgId(id)) this.post(UNHELD_PET_TAPPED);
    // Set before the event, as listeners read the selection from the model.
    petModel.curSelectPetId = id;
    observer.post(PET_SELECTED);
  }

  private showArrows(): void {
    const { rows, list } = this;
    const isRed = ({ id }: PetRow): boolean => redMgr.getKeyState(PetRed.onePet, id);
    // Rounding down counts rows that are fully out of sight: at scroll position 250 these are the
    // first 2. The `Math.max` guards against a negative position, where `slice` would count from
    // the end.
    const before = rows.slice(0, Math.max(0, Math.floor(list.scrollH / ROW_WIDTH)));
    // Starts at the row that the right edge cuts: 250 plus a width of 540 gives index 7, so a
    // partly visible row counts too.
    const behind = rows.slice(Math.floor((list.scrollH + this.scroller.width) / ROW_WIDTH));
    showArrow(this.imgLeftArrow, before.some(isRed), 33, 48);
    showArrow(this.imgRightArrow, behind.some(isRed), 592, 577);
  }
}

/** Lets the arrow move from one `x` to the other, again and again. */
function showArrow(arrow: Img, isShown: boolean, from: number, to: number): void {
  // Keeps a running animation from starting over at each check.
  if (arrow.visible === isShown) return;
  arrow.visible = isShown;
  Tween.removeTweens(arrow);
  if (!isShown) return;
  // Used for the first position and again as the last step, which jumps back within 1 ms before
  // the loop repeats.
  const start = { x: from, alpha: 0 };
  Object.assign(arrow, start);
  Tween.get<Img>(arrow, { loop: true })
    .to({ x: to, alpha: 1 }, ARROW_MOVE.ms)
    .wait(ARROW_MOVE.rests)
    .to(start, 1);
}

export class PetRender extends Row('PetRenderSkin')<PetRow> {
  override onToStage(): void {
    // Covers level-ups, for which the list itself doesn't draw its rows again.
    observer.on(PET_UPDATED, this.dataChanged, this);
    redMgr.on(RED_CHECKED, (key: number) => key === PetRed.onePet && this.showRed(), this);
  }
  protected override dataChanged(): void {
    const { id, quality } = this.data;
    // Level 0 stands for a pet that isn't held: its icon is grey and `imgNo` shows.
    const level = petModel.getCurLvl(id);
    showName(this.lblName, this.data);
    this.imgBg.source = `color_${quality}_png`;
    this.imgIcon.source = `thing_pet_${petModel.getPetPlayRes(id, level)}_png`;
    this.imgIcon.filters = level ? null : ColorUtil.FILTER_GRAY;
    this.imgFight.visible = id === petModel.showCfgId;
    this.imgNo.visible = !level;
    this.showRed();
  }
  private showRed(): void {
    this.redImg.visible = redMgr.getKeyState(PetRed.onePet, this.data.id);
  }
}
