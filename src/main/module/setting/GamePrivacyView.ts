import { Ev, Label } from '#engine';
import { httpGet, lanTxt, loopMgr, objPool, paragraphsOf } from '#pub';
import type { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { bindTabArrows, isPrivacyOnly, tabGround } from './GameNoticeView.ts';
import { settingModel } from './SettingModel.ts';

interface PrivacyTab {
  readonly index: number;
  readonly name: string;
  address(): string | undefined;
}
const TABS: readonly PrivacyTab[] = [
  { index: 0, name: '用户协议', address: () => js_gameVars.serviceUrl1 || js_gameVars.serviceUrl },
  { index: 1, name: '隐私政策', address: () => js_gameVars.privacyUrl1 || js_gameVars.privacyUrl },
  { index: 2, name: '儿童隐私保护', address: () => js_gameVars.privacyChildrenUrl },
  { index: 3, name: '第三方信息', address: () => js_gameVars.privacyShareUrl },
];

const TEXT = { size: 18, width: 506, lineSpacing: 3, textColor: 0xfef3d3 };
const TOP = 5;
const GAP = 3;

/** The agreements that the player has accepted. */
export class GamePrivacyView extends View('GamePrivacySkin') {
  override anima = 0;
  private tab = TABS[0]!;
  /** The paragraphs that are still to be laid out, one a frame: together they would hold the game up. */
  private waiting: string[] = [];
  private foot = TOP;
  private readonly loading = new Set<number>();
  private arrows: ScrollerListArrow | null = null;

  override onOpen(): void {
    this.panel_bg.title = '隐私';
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
    // What could not be had is asked for again when the tab is next shown.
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
    const label = Object.assign(objPool.pop<Label>(Label), TEXT);
    label.touchEnabled = true;
    label.text = text;
    label.x = 0;
    label.y = this.foot;
    this.txtGrp.addChild(label);
    this.foot += label.textHeight + GAP;
    this.txtGrp.height = this.foot;
  }

  private dropParagraphs(): void {
    this.foot = TOP;
    this.waiting = [];
    loopMgr.clear(this.addParagraph, this);
    for (const label of this.txtGrp.children.slice() as Label[]) {
      label.removeSelf();
      label.text = '';
      label.y = 0;
      objPool.push(label);
    }
    this.txtGrp.height = TOP;
  }
}

export class GamePrivacyRender extends Row('GamePrivacyRenderSkin')<PrivacyTab> {
  protected override dataChanged(): void {
    this.lblName.text = this.data.name;
  }
  protected override updateSelected(): void {
    this.imgBg.source = tabGround(this.selected);
  }
}
