/*
 * Draws the rows of the deed book window: the tasks of a book and the tabs that choose one. Both
 * take their state from deedbookModel when their data changes, and a tap on a task either claims
 * it or follows its link.
 */
import { ColorUtil, fill, lanTxt, markup, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { convertLvlStr } from '#activity/amounts';
import { bookPicture, namePicture } from './bookDisplay.ts';
import { DEED_RED, deedbookModel, DeedState, type DeedTask } from './DeedBookModel.ts';

const TOTAL_LEVEL = 3;
/**
 * {1} colours just the current value, {2}, while the bracket around it and the target, {3}, stay
 * green.
 */
const TASK_TEXT = "{0}<font color='#64b84a'>(<font color='{1}'>{2}</font>/{3})</font>";

/** A task, with the button that claims it or leads to where it is done. */
export class DeedBookRender extends Row('DeedBookRenderSkin')<DeedTask> {
  override onToStage(): void {
    this.btnBuy.clk(this.act, this);
  }

  protected override dataChanged(): void {
    const { btnBuy } = this;
    const { cfg, state } = this.data;
    // Capped at the target, so progress 7 of 5 reads 5/5; a task without reported progress counts
    // as 0.
    const progress = Math.min(cfg.param, deedbookModel.getProMap().get(cfg.id) ?? 0);
    const written = (value: number) =>
      cfg.taskType === TOTAL_LEVEL ? convertLvlStr(value, true, false) : value;
    const colour = ColorUtil.compareBackColor(progress, cfg.param);
    const isClaimable = state === DeedState.claimable;
    this.rewardList.setDataArr(cfg.reward);
    this.txt_name.textFlow = fill(
      TASK_TEXT,
      markup(cfg.taskTxt),
      colour,
      written(progress),
      written(cfg.param),
    );
    this.imgGet.visible = state === DeedState.claimed;
    btnBuy.visible = state !== DeedState.claimed;
    btnBuy.skinName = isClaimable ? 'Button3Skin' : 'Button4Skin';
    btnBuy.label = isClaimable ? lanTxt.k_197 : lanTxt.k_284;
    btnBuy.showEffect = isClaimable;
  }

  private act(): void {
    const { id, moduleID } = this.data.cfg;
    // "12:3" gives module 12 with params [3], and "12" gives module 12 with none.
    const [moduleId = 0, ...params] = String(moduleID).split(':').map(Number);
    // The state is read from the model at the time of the tap, not from the row's data. The window
    // closes only if the link succeeds, so a refused jump leaves the player where he was.
    if (deedbookModel.getStateMap().get(id) === DeedState.claimable) request(7405).c_7404(id);
    else if (linkModel.doLinkTo(moduleId, false, params)) ui.closeByName('DeedBookView');
  }
}

/** The tab of a book, by its id. */
export class DeedBookBtnRender extends Row('DeedBookBtnRenderSkin')<number> {
  override onToStage(): void {
    // The row may reach the stage before it has a book id; dataChanged then does the binding.
    if (this.data) this.bindRed();
  }
  protected override dataChanged(): void {
    const { bookRes } = deedbookModel.getFinishCfg(this.data);
    const isLocked = !!deedbookModel.getMissingBook(this.data);
    this.imgIcon.source = bookPicture(bookRes);
    this.imgIcon.filters = isLocked ? ColorUtil.FILTER_GRAY : null;
    this.imgName.source = namePicture(bookRes);
    this.imgLock.visible = isLocked;
    this.updateSelected();
    this.bindRed();
  }
  private bindRed(): void {
    this.bindRedCtrl(DEED_RED, this.grp, this.data);
  }
}
