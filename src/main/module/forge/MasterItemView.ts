/*
 * Shows a small progress button that several forging pages share. The page's module number picks a
 * function from byModule, which gathers a fresh Progress from the models, and show paints the
 * result without knowing which page it is. Changes of blessing, constellation, forging or masters
 * repeat this, and a tap opens the popup that the same Progress names.
 */
import { Module } from '#core/jumps/modules';
import type { Kind } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { BLESSING_CHANGED } from '#core/events';
import { EquipPosList } from '#core/items/EquipModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { commentModel } from '#module/comment/CommentModel';
import { CONSTELLATION_CHANGED } from '#module/constellation/events';
import { BlessingDetailView } from './BlessingDetailView.ts';
import { blessModel } from './BlessModel.ts';
import { duanZaoModel, FORGE_RED } from './DuanZaoModel.ts';
import { FORGE_CHANGED, MASTERS_CHANGED } from './events.ts';
import { GemMasterView } from './GemMasterView.ts';
import { Master } from './lines.ts';
import { masterLook } from './masterLook.ts';
import { SoulMasterView } from './SoulMasterView.ts';

declare module '#engine' {
  interface Kinds {
    MasterItemView: Kind<MasterItemView, 'bindmoduleId'>;
  }
}

const COMMENT_THEME = 4;
const GOLD = '#ffb739';

/** What the button shows of a page's progress, and where it leads. */
interface Progress {
  readonly icon: string;
  readonly name: string;
  readonly level?: number;
  readonly total: number;
  readonly target: number;
  /** The master whose red dot the button shows. */
  readonly master?: number;
  open(): unknown;
}

/**
 * Covers the masters that are raised level by level. Before the first level there is no row, so
 * the level is 0 and the target is that of the first row. After the last one, the target stays
 * that of the present row.
 */
function ofLevels(master: number): Progress {
  const { name, button } = masterLook(master);
  const row = duanZaoModel.getStrengMasterCfgByType(master);
  return {
    icon: button,
    name,
    level: row?.score ?? 0,
    total: duanZaoModel.getMasterUpSatgeByType(master),
    target: (duanZaoModel.getNextMaster(master) ?? row)?.level ?? 0,
    master,
    open: () => ui.popup(GemMasterView, { params: [master] }),
  };
}

/**
 * The entries are functions, so that totals are read at the moment of drawing or tapping and not
 * once at loading.
 */
const byModule: Readonly<Record<number, () => Progress>> = {
  [Module.strengthen]: () => ofLevels(Master.strengthen),
  [Module.gem]: () => ofLevels(Master.gem),
  [Module.saintCloth]: () => ofLevels(Master.cloth),
  // Souls advance by nodes and have no level, so the name stands alone. The target is the level
  // total of the next inactive node, or of the last node when all are active.
  [Module.soul]: () => ({
    icon: 'dz_qh_btn_jl_png',
    name: lanTxt.k_1701,
    total: duanZaoModel.getMasterUpSatgeByType(Master.soul),
    target: duanZaoModel.getSoulWillActCfg()?.level ?? 0,
    master: Master.soul,
    open: () => ui.popup(SoulMasterView),
  }),
  // Blessing counts engraved parts against all parts, and names no master, so no master's red key
  // is bound.
  [Module.blessing]: () => ({
    icon: 'ky_btn_ky_png',
    name: lanTxt.k_1697,
    level: blessModel.curLv,
    total: blessModel.engravedCount,
    target: EquipPosList.length,
    open: () => ui.popup(BlessingDetailView),
  }),
};

/** A forging page's progress towards its master's next level. A tap opens the master's popup. */
export class MasterItemView extends View('MasterItemSkin') {
  private page = 27;

  /** The page's module. */
  get bindmoduleId(): number {
    return this.page;
  }
  set bindmoduleId(v: number) {
    this.page = Number(v);
    // A page set before the view is on the stage is only stored; onOpen draws it later.
    if (this.stage) this.show();
  }

  override onOpen(): void {
    for (const event of [BLESSING_CHANGED, CONSTELLATION_CHANGED, FORGE_CHANGED, MASTERS_CHANGED])
      observer.on(event, this.show, this);
    // The page is looked up on the tap, so a later change of module also changes the popup.
    this.imgIcon.clk(() => byModule[this.page]?.().open(), this);
    commentModel.send_107(COMMENT_THEME);
    this.show();
  }

  private show(): void {
    const progress = byModule[this.page]?.();
    // A module without an entry leaves the view as it was.
    if (!progress) return;
    const { icon, name, level, total, target, master } = progress;
    const paint = (colour: string, text: unknown) => fill(lanTxt.k_1487, colour, text);
    this.imgIcon.source = icon;
    this.lblName.textFlow =
      level === undefined ? name : fill('{0}{1}', name, paint(GOLD, level + lanTxt.k_27));
    this.lblLevel.textFlow = fill(
      lanTxt.k_25,
      paint(ColorUtil.compareBackColor(total, target), total),
      target,
    );
    this.bindRedCtrl(master ? FORGE_RED.master : undefined, this, master);
  }
}
