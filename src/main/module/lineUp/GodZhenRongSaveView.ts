/*
 * Edits one preset as a draft that is shared through godZhenRongModel.curZhenRongTempSave. onOpen
 * fills the draft, taps on the grid or on a card's close button change it through put, and draw
 * then shows it in the three cards and the grid. The changes go to the server only when the player
 * saves, and the editor closes when the presets arrive after that.
 */
import { type ComponentProps, Ev, type KindOf } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { drawGodGridCell } from '#common/goddess/godGridCell';
import { placeCondition, showGodAvatar, talentText } from '#common/goddess/godPlace';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { PRESET_GODDESS_REMOVED, PRESETS_CHANGED } from './events.ts';
import { godZhenRongModel } from './GodZhenRongModel.ts';
import { checkCanFight } from './refusals.ts';

declare module '#engine' {
  interface Kinds {
    GodZhenRongTopRender: KindOf<GodZhenRongTopRender, ComponentProps>;
  }
}

/** A place of the preset that the player edits. The data is the goddess's id, 0 for an empty place. */
export class GodZhenRongTopRender extends Row('GodZhenRongTopRenderSkin')<number> {
  override onToStage(): void {
    // The card changes nothing itself: the event goes up to the editor, which owns the draft.
    this.btnClose.clk(() => this.post(PRESET_GODDESS_REMOVED, this.data, true), this);
    this.lblTips.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }
  override destroy(): void {
    showGodAvatar(this.boxGod);
  }

  protected override dataChanged(): void {
    // A condition means that the place is locked, and it wins over the data: no goddess shows
    // there even if an id is saved.
    const condition = placeCondition(this.itemIndex);
    const row = condition ? undefined : config.goddess.get(this.data);
    const talent = row && talentText(row);
    showGodAvatar(this.boxGod, row?.id);
    this.currentState = condition ? 'locked' : row ? 'taken' : 'free';
    this.lblTips.textFlow =
      condition ?? (row ? coloured(row.name, ColorUtil.COLOR_STR[row.quality]!) : fill(lanTxt.k_325));
    this.imgType.source = row ? `goddess_${row.godType}_png` : null;
    this.lbl_addAttr.textFlow = fill(talent ? lanTxt.k_1020 : '', talent);
  }
}

export class GodZhenRongSaveGodRender extends Row('GodZhenRongSaveGodRenderSkin')<GoddessRow> {
  protected override dataChanged(): void {
    // The mark follows the draft, not the team.
    drawGodGridCell(this, this.data, !!godZhenRongModel.curZhenRongTempSave?.includes(this.data.id));
  }
}

/** Here the player edits a preset. Closing without saving drops the changes. */
export class GodZhenRongSaveView extends View('GodZhenRongSaveSkin') {
  override onOpen(index = 0): void {
    godZhenRongModel.curZhenRongIndex = index;
    // getGodZhenRong builds a new array, so edits don't touch the saved presets.
    godZhenRongModel.curZhenRongTempSave = godZhenRongModel.getGodZhenRong(index);
    this.list_god.on(Ev.ITEM_TAP, ({ data }) => this.toggle(data.item), this);
    // An id that isn't in the draft gives place -1, and put then changes no place.
    this.on(
      PRESET_GODDESS_REMOVED,
      ({ data }: { data?: unknown }) => this.put(0, this.ids.indexOf(Number(data))),
      this,
    );
    let isSaved = false;
    const save = (): void => {
      isSaved = true;
      request(1464).c_1462(index, this.ids);
    };
    this.btn_save.clk(save, this);
    // The server also sends the presets after a reconnect, which must not close the editor.
    observer.on(PRESETS_CHANGED, () => isSaved && this.close(), this);
    this.list_god.scrollV = 0;
    this.draw();
  }
  override destroy(): void {
    godZhenRongModel.curZhenRongTempSave = undefined;
  }

  /**
   * Once destroy has dropped the draft, this gives an empty array.
   */
  private get ids(): number[] {
    return godZhenRongModel.curZhenRongTempSave ?? [];
  }

  private toggle(row: GoddessRow): void {
    const { ids } = this;
    const free = ids.indexOf(0);
    // Taking out comes before the check, so a goddess who has gone to the garden can still leave
    // the preset.
    if (ids.includes(row.id)) return this.put(0, ids.indexOf(row.id));
    if (!checkCanFight(row)) return;
    if (free < 0) ui.showMsg(lanTxt.k_396);
    else if (goddessModel.getGodFightPosIsOpen(free, true)) this.put(row.id, free);
  }
  /**
   * Replaces one place in a new array: from [1, 0, 0], put(5, 1) makes [1, 5, 0].
   */
  private put(godId: number, place: number): void {
    godZhenRongModel.curZhenRongTempSave = this.ids.map((id, i) => (i === place ? godId : id));
    this.draw();
  }

  private draw(): void {
    [this.top0, this.top1, this.top2].forEach((card, place) => {
      // dataChanged reads itemIndex, so the place must be set before the data.
      card.itemIndex = place;
      card.data = this.ids[place] ?? 0;
    });
    this.list_god.setDataArr(goddessModel.getSortGodCfgs(1));
  }
}
