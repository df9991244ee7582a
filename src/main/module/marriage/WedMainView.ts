import { lanTxt, netSender, observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { ENGAGED, MARRIAGE_CHANGED, MARRIAGE_ENDED, PROPOSAL_ANSWERED, WEDDING_HELD } from './events.ts';
import { wedModel } from './WedModel.ts';

const Tab = { wedding: 0, life: 1, wall: 4 } as const;
/** Up to this many tabs fit without scrolling. */
const MAX_TABS_WITHOUT_SCROLLING = 3;

/** The hub of marriage. A married player has the page of the couple instead of those for the wedding and the wall. */
export class WedMainView extends View('WedMainSkin') {
  override adapt = 4;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, backPlane } = this;
    // The pages' pictures reach up to the top.
    if (backPlane instanceof BackplaneView) backPlane.imgBg1.source = null;
    this.showTabs();
    tabBtn.init(null, this.stackView, this.showOpt.tab, params, this.showOpt.childTab);
    wedModel.clearWallRed();
    this.update();
    for (const event of [WEDDING_HELD, MARRIAGE_CHANGED]) observer.on(event, this.update, this);
    observer.on(MARRIAGE_ENDED, this.marriageEnded, this);
    for (const event of [PROPOSAL_ANSWERED, ENGAGED])
      observer.on(event, (isYes: boolean) => isYes && this.toFirst(), this);
    netSender.c_8501();
  }

  private showTabs(): void {
    const { tabBtn } = this;
    const isMarried = wedModel.holdWedding === 1;
    const captions = [lanTxt.k_2275, lanTxt.k_1836, lanTxt.k_1838, lanTxt.k_2302, lanTxt.k_1837];
    for (const tab of tabBtn.items) {
      tab.label = captions[tab.tag] ?? '';
      tab.visible = !!linkModel.getPageClass(tab.moduleId);
    }
    for (const [tag, shows] of [
      [Tab.wedding, !isMarried],
      [Tab.life, isMarried],
      [Tab.wall, !isMarried],
    ] as const)
      tabBtn.getTabBtn(tag)!.visible = shows;
  }

  /** Shows the tabs that fit the player's state. If the open page has gone with its tab, another one is opened. */
  private update(): void {
    const { tabBtn } = this;
    this.showTabs();
    if (!tabBtn.getTabBtn(tabBtn.selectIndex)?.visible)
      tabBtn.selectIndex = wedModel.holdWedding ? Tab.life : Tab.wedding;
    const visibleTabs = tabBtn.items.filter(({ visible }) => visible).length;
    if (visibleTabs <= MAX_TABS_WITHOUT_SCROLLING) tabBtn.scrollH = 0;
    tabBtn.resetPositionByVisible();
  }
  private toFirst(): void {
    this.tabBtn.selectIndex = Tab.wedding;
  }
  private marriageEnded(): void {
    // The hub opens on this tab when the player comes back from another module.
    this.showOpt.tab = Tab.wedding;
    this.update();
    this.toFirst();
  }
}

linkModel.registerHub(WedMainView, 'WedMainSkin');
