import type { Kind } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt, observer, StringUtil } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { CONSTELLATION_CHANGED } from '#module/constellation/events';
import { duanZaoModel, FORGE_CHANGED, FORGE_RED, MASTERS_CHANGED } from './DuanZaoModel.ts';
import { GemMasterView } from './GemMasterView.ts';
import { Master, masterLook } from './lines.ts';

declare module '#engine' {
  interface Kinds {
    MasterItemView: Kind<MasterItemView, 'bindmoduleId'>;
  }
}

const COMMENT_THEME = 4;
/** By module; all others have the master of strengthening. */
const MASTERS: Readonly<Partial<Record<number, number>>> = { 28: Master.gem, 152: Master.cloth };
const GOLD = '#ffb739';

/** How far the master of a page is; a tap opens him. */
export class MasterItemView extends View('MasterItemSkin') {
  /** The page's module. */
  bindmoduleId = 27;

  private get type(): number {
    return MASTERS[this.bindmoduleId] ?? Master.strengthen;
  }

  override onOpen(): void {
    observer.on(FORGE_CHANGED, this.show, this);
    observer.on(MASTERS_CHANGED, this.show, this);
    observer.on(CONSTELLATION_CHANGED, this.show, this);
    this.clk(() => ui.popup(GemMasterView, { params: [this.type] }), this);
    this.bindRedCtrl(FORGE_RED.master, { ctrl: this, pos: { right: 22, top: 0 } }, this.type);
    commentModel.send_107(COMMENT_THEME);
    this.show();
  }

  private show(): void {
    const { type } = this;
    const { name, button } = masterLook(type);
    const total = duanZaoModel.getMasterUpSatgeByType(type);
    const row = duanZaoModel.getStrengMasterCfgByType(type);
    const target = (duanZaoModel.getNextMaster(type) ?? row)?.level ?? 0;
    const paint = (colour: string, text: unknown) => StringUtil.substitute(lanTxt.k_1487, colour, text);
    this.imgIcon.source = button;
    this.lblName.textFlow = HtmlUtil.getHtmlStr(name + paint(GOLD, (row?.score ?? 0) + lanTxt.k_27));
    const shown = paint(ColorUtil.compareBackColor(total, target), total);
    this.lblLevel.textFlow = HtmlUtil.getHtmlStr(StringUtil.substitute(lanTxt.k_25, shown, target));
  }
}
