/*
 * Lets the player fill the places of one task with goddesses and send them off. The choice itself
 * lives in wedTaskModel.selectGods, an array parallel to the task's places, so the view, its two
 * kinds of rows and the automatic choice all work on the same state. Whoever changes that array
 * has to trigger a redraw: toggle calls show directly, while a place's row and setOneKey post
 * TASK_PLACES_CHANGED. Sending collects the ids from the array and closes the view if the request
 * went out.
 */
import { lanTxt, observer, request } from '#pub';
import type { HouseTask } from '#protocol/houseTasks';
import { drawGodGridCell } from '#common/goddess/godGridCell';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { durationText } from './durationText.ts';
import { TASK_PLACES_CHANGED } from './events.ts';
import { fits, needsOf, rowOf, type TaskPlace, wedTaskModel } from './WedTaskModel.ts';

/** The choice of goddesses for a task. */
export class WedTaskGodView extends View('WedTaskGodSkin') {
  private task!: HouseTask;
  private qualities: readonly number[] = [];
  private types: readonly number[] = [];

  override onOpen(task: HouseTask): void {
    this.task = task;
    this.bgView.title = 'xwhy_txt_pcns_png';
    const row = rowOf(task);
    // A task without a table row has no requirements to choose by, so the view closes before it
    // touches the shared choice.
    if (!row) return this.close();
    [this.qualities, this.types] = needsOf(row);
    // One null per place. This drops the choice made for an earlier task and has to come before
    // show, which reads it.
    wedTaskModel.selectGods = this.qualities.map(() => null);
    this.lblName.text = row.name;
    this.lblTime.textFlow = durationText(row);
    this.btnAuto.clk(() => wedTaskModel.setOneKey(goddessModel.actGodDess, this.qualities, this.types), this);
    this.btnSend.clk(this.send, this);
    observer.on(TASK_PLACES_CHANGED, this.show, this);
    this.listGod.scrollV = 0;
    this.show();
  }

  private get places(): TaskPlace[] {
    return wedTaskModel.getSelectGods(this.qualities, this.types);
  }
  private show(): void {
    const { places } = this;
    this.listPlace.setDataArr(places);
    // Goddesses who fit the first place come first, then those for the second place, and so on.
    const roster = goddessModel.actGodDess;
    // A goddess who fits several places occurs several times in the flat list; the Set keeps her
    // first position.
    const candidates = new Set(places.flatMap((place) => roster.filter((god) => fits(god, place))));
    this.listGod.setDataArr([...candidates]);
    this.lblNone.visible = !candidates.size;
  }

  /** Called by the rows: adds a goddess to the task, or removes her. */
  toggle(god: GoddessRow): void {
    const { selectGods } = wedTaskModel;
    if (wedTaskModel.isAway(god.id)) return;
    const at = selectGods.findIndex((one) => one?.id === god.id);
    // Searches from the end. With places for quality 4 of any type and quality 5 of type 2, a
    // goddess of quality 5 and type 2 takes the second, which leaves the first to someone weaker.
    const free = this.places.findLastIndex((place) => !place.selectVo && fits(god, place));
    // Removal is tested first, so a second tap takes her out even while another place is free for
    // her.
    if (at >= 0) selectGods[at] = null;
    else if (free >= 0) selectGods[free] = god;
    else return ui.showMsg(lanTxt.k_2064);
    this.show();
  }

  private send(): void {
    // An empty place contributes nothing, so fewer ids than qualities means that a place is still
    // open.
    const ids = wedTaskModel.selectGods.flatMap((god) => god?.id ?? []);
    if (!ids.length || ids.length < this.qualities.length) return ui.showMsg(lanTxt.k_2066);
    if (request(9129).c_9128(this.task.taskId, ids)) this.close();
  }
}

export class WedTaskGodRender extends Row('WedTaskGodRenderSkin')<GoddessRow> {
  override onToStage(): void {
    this.clk(() => ui.getViewByName(WedTaskGodView)?.toggle(this.data), this);
  }
  protected override dataChanged(): void {
    const { id, quality } = this.data;
    const isChosen = wedTaskModel.selectGods.some((god) => god?.id === id);
    drawGodGridCell(this, this.data, isChosen);
    this.imgBg.source = `ns_nsbg_${quality}_png`;
    const isAway = wedTaskModel.isAway(id);
    this.grpAway.visible = isAway;
    this.lblAway.text = '';
    if (isAway) countDownTo(this.lblAway, wedTaskModel.getGodEndTime(id), '{0}', () => {});
  }
}

/** A place of the task, with the goddess who was chosen for it. */
export class WedTaskActRender extends Row('WedTaskActRenderSkin')<TaskPlace> {
  override onToStage(): void {
    this.clk(this.remove, this);
  }
  protected override dataChanged(): void {
    const { quality: least, godType, selectVo: god } = this.data;
    const quality = god?.quality ?? least;
    // The picture numbers start one below the quality: 5 reads nscz_dk_4_png. An empty place shows
    // its lowest allowed quality.
    this.imgBg.source = `nscz_dk_${quality - 1}_png`;
    this.imgFrame.source = `nscz_zl_${quality - 1}_png`;
    this.imgGod.source = god ? `nscz_lh_${god.id}_png` : 'nscz_jy_2_png';
    this.imgQuality.source = god ? `ns_bq_${quality}_png` : null;
    const isHidden = !!god && goddessModel.checkGodIsShield(god);
    const type = god ? god.godType : godType;
    this.imgType.source = isHidden || !type ? null : `ns_type_${type}_png`;
    this.imgAdd.visible = !god;
  }
  private remove(): void {
    const { selectVo } = this.data;
    if (!selectVo) return;
    // The list is built in the order of the places, so the row's index is also the index in
    // selectGods.
    wedTaskModel.selectGods[this.itemIndex] = null;
    observer.post(TASK_PLACES_CHANGED, [selectVo], 0);
  }
}
