import { Ev, Label } from '#engine';
import { httpGet, lanTxt, loopMgr, objPool, paragraphsOf } from '#pub';
import type { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { bindTabArrows, isPrivacyOnly, tabGround } from './GameNoticeView.ts';
import { settingModel } from './SettingModel.ts';

interface PrivacyTab {
  readonly index: number;
  /** The key of the tab's name in the language table. */
  readonly name: keyof typeof lanTxt;
  /** Where the text is loaded from. The page around the game knows the addresses. */
  address(): string | undefined;
}
const TABS: readonly PrivacyTab[] = [
  { index: 0, name: 'settingAgreement', address: () => js_gameVars.serviceUrl1 || js_gameVars.serviceUrl },
  { index: 1, name: 'k_1859', address: () => js_gameVars.privacyUrl1 || js_gameVars.privacyUrl },
  { index: 2, name: 'settingChildren', address: () => js_gameVars.privacyChildrenUrl },
  { index: 3, name: 'settingThirdParties', address: () => js_gameVars.privacyShareUrl },
];

const PARAGRAPH = { size: 18, width: 506, lineSpacing: 3, textColor: 0xfef3d3 };
/** Space above the first paragraph. */
const PARAGRAPH_TOP = 5;
const PARAGRAPH_GAP = 3;

/** The terms of use and the privacy policies, each in a tab. */
export class GamePrivacyView extends View('GamePrivacySkin') {
  override anima = 0;
  private tab = TABS[0]!;
  /**
   * Paragraphs that are not shown yet. Each frame adds one, as laying out all at once would stop the game for a moment.
   */
  private waiting: string[] = [];
  /** Where the next paragraph goes. */
  private nextY = PARAGRAPH_TOP;
  private readonly loading = new Set<number>();
  private arrows: ScrollerListArrow | null = null;

  override onOpen(): void {
    this.arrows = bindTabArrows(this as never);
    const tabs = isPrivacyOnly() ? TABS.slice(1, 2) : TABS;
    this.list.setDataArr(tabs);
    this.list.on(Ev.ITEM_TAP, ({ data }: { data: { item: PrivacyTab } }) => this.choose(data.item), this);
    this.list.selectedIndex = 0;
    this.choose(tabs[0]!);
  }
  override destroy(): void {
    this.arrows?.unBind();
    this.dropParagraphs();
  }

  private choose(tab: PrivacyTab): void {
    this.tab = tab;
    const { privacyInfos } = settingModel;
    const known = privacyInfos[tab.index];
    const address = tab.address();
    this.show(known ?? (address ? [lanTxt.settingLoading] : []));
    if (known || !address || this.loading.has(tab.index)) return;
    this.loading.add(tab.index);
    // A text that fails to load stays unknown, so it is requested again when the tab is next chosen.
    const answered = (paragraphs?: string[]): void => {
      this.loading.delete(tab.index);
      if (paragraphs) {
        console.log(`len:${paragraphs.length}`);
        privacyInfos[tab.index] = paragraphs;
      }
      if (this.stage && this.tab === tab) this.show(paragraphs ?? [lanTxt.settingLoadFailed]);
    };
    httpGet(
      address,
      (reply: string) => answered(paragraphsOf(reply)),
      this,
      () => answered(),
      this,
    );
  }

  private show(paragraphs: readonly string[]): void {
    this.dropParagraphs();
    this.scrollerTxt.stop();
    this.txtGrp.scrollV = 0;
    this.waiting = [...paragraphs];
    if (paragraphs.length) loopMgr.frameLoop(this.addParagraph, this);
  }

  private addParagraph(): void {
    const text = this.waiting.shift();
    if (text === undefined) return loopMgr.clear(this.addParagraph, this);
    const label = Object.assign(objPool.pop<Label>(Label), PARAGRAPH);
    label.touchEnabled = true;
    label.text = text;
    label.x = 0;
    label.y = this.nextY;
    this.txtGrp.addChild(label);
    this.nextY += label.textHeight + PARAGRAPH_GAP;
    this.txtGrp.height = this.nextY;
  }

  private dropParagraphs(): void {
    this.nextY = PARAGRAPH_TOP;
    this.waiting = [];
    loopMgr.clear(this.addParagraph, this);
    for (const label of this.txtGrp.children.slice() as Label[]) {
      label.removeSelf();
      label.text = '';
      label.y = 0;
      objPool.push(label);
    }
    this.txtGrp.height = PARAGRAPH_TOP;
  }
}

export class GamePrivacyRender extends Row('GamePrivacyRenderSkin')<PrivacyTab> {
  protected override dataChanged(): void {
    this.lblName.text = lanTxt[this.data.name];
  }
  protected override updateSelected(): void {
    this.imgBg.source = tabGround(this.selected);
  }
}
