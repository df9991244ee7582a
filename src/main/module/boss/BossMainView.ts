/*
 * Opens the boss screen on the tab that a jump asks for, and registers it with `linkModel` under
 * module ids, so that callers need no reference to the class. The boss button fetches its tip
 * through a function: while `bossModel` names a prompted boss it gets the prompt view, otherwise
 * whatever `bossAsks` supplies.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { buttonTraits } from '#core/mainScreen/buttons';
import { View } from '#core/views/View';
import { portModel } from '#module/stage/PortModel';
import { bossAsks } from './bossAsks.ts';
import { bossModel } from './BossModel.ts';
import { enterPersonalBoss } from './challenges.ts';

/** The kinds of bosses, each on a tab, and their rare drops. */
export class BossMainView extends View('BossMainSkin') {
  override moduleId: number = Module.bosses;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    // A tab stays hidden while `linkModel` has no page class for its module.
    for (const item of this.tabBtn.items) item.visible = !!linkModel.getPageClass(item.moduleId);
    this.tabBtn.init(null, this.stackView, tab, params, childTab, 0, true);
    // Some of the pages bring their own title.
    const showTitle = (): void => observer.post(MODULE_TITLE, 'module_title_415_png');
    this.tabBtn.on(TAB_CHANGED, showTitle, this);
    // Posted once for the first page and again after each tab change, since a page with its own
    // title leaves that title behind.
    showTitle();
  }
}

/** Shown beside the boss button: a boss with a reminder has risen. */
export class BossPromtView extends View('BossPromtSkin') {
  setBoss(id: number): this {
    this.txtName.textFlow = fill(lanTxt.bossRisen, portModel.getBossCfgByGrp(id)?.name ?? '');
    return this;
  }
}
/**
 * Made at the first prompt and then reused; `setBoss` puts in the new name each time.
 */
let bossPromt: BossPromtView | undefined;

linkModel.register(Module.bosses, { openView: BossMainView });
linkModel.registerHub(BossMainView, 'BossMainSkin');
linkModel.register(Module.bossButton, { fun: () => linkModel.linkModuleByRed(Module.bosses) });
linkModel.register(Module.personalBoss, { fun: enterPersonalBoss });
buttonTraits.add(Module.bosses, {
  tip: () =>
    bossModel.bossPromtShow
      ? (bossPromt ??= new BossPromtView()).setBoss(bossModel.promptedId)
      : bossAsks.abyssPrompt(),
});
