import { lanTxt, MovieClip, observer, request } from '#pub';
import type { WedCouple, WedFace } from '#protocol/marriage';
import { common, commonNum } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BannerQueue } from './BannerQueue.ts';
import { Celebration } from './Celebration.ts';
import { BLESSING_HEARD, BLESSING_SENT } from './events.ts';
import { MarriageConst } from './tables.ts';
import { WeddingGiftView } from './WeddingGiftView.ts';
import { sexIcon, type WeddingNews } from './WedModel.ts';

const WOMAN = 1;
/** The key under which the player can switch off the question before leaving without a blessing. */
const ASK_KEY = 15;
const NOBODY: WedFace = { name: '', sex: 0, head: 0, headFrame: 0 };

/** The two partners, the woman first. */
function partnersOf({ marryInfo }: WedCouple): [WedFace, WedFace] {
  const [one = NOBODY, two = NOBODY] = marryInfo ?? [];
  return one.sex === WOMAN ? [one, two] : [two, one];
}

/** The popup in which the player sends a blessing to a couple that has just married. */
export class WedZhuFuView extends View('WedZhuFuSkin') {
  override autoHideBackground = false;
  private readonly fireworks = new Celebration('love_yanhua');
  private news!: WeddingNews;

  override onOpen(news: WeddingNews): void {
    this.news = news;
    const [left, right] = partnersOf(news.info);
    this.boxFace.setHeadInfo(left.head, left.headFrame);
    this.otherFace.setHeadInfo(right.head, right.headFrame);
    this.lblMyName.text = left.name;
    this.lblOtherName.text = right.name;
    this.imgMySex.source = sexIcon(left.sex);
    this.imgOtherSex.source = sexIcon(right.sex);
    this.input.text = common(MarriageConst.usualBlessing);
    MovieClip.addDisplayMc(this.grpEff1, { url: 'love_title' }, true);
    for (const side of [this.grpEff2, this.grpEff3]) MovieClip.addDisplayMc(side, { url: 'love_bg' }, true);
    this.fireworks.play(this.boxMc);
    this.btnSend.clk(this.send, this);
    this.btnClose.clk(() => void this.leave(), this);
    observer.on(BLESSING_HEARD, this.heard, this);
  }
  override destroy(): void {
    this.fireworks.end();
    for (const holder of [this.grpEff1, this.grpEff2, this.grpEff3])
      MovieClip.addDisplayMc(holder, null, false);
  }

  private send(): void {
    const usual = common(MarriageConst.usualBlessing);
    const text = this.input.text.trim() || usual;
    const longest = commonNum(MarriageConst.longestBlessing);
    if ([...text].length > longest) {
      this.input.text = usual;
      return ui.showMsg(lanTxt.k_1481, [longest]);
    }
    if (request(8552).c_8551(this.news.info.marriageId, Number(text === usual), text))
      observer.post(BLESSING_SENT);
  }

  /** The couple has received the blessing: now the player can send a gift, too. */
  private heard(couple: WedCouple | null): void {
    if (couple?.marriageId !== this.news.info.marriageId) return;
    const [woman, man] = partnersOf(couple);
    this.close();
    ui.popup(WeddingGiftView, { params: [man.name, woman.name, couple.marriageId] });
  }
  /** The back key asks, too. */
  beforeBack(): boolean {
    void this.leave();
    return false;
  }
  private async leave(): Promise<void> {
    if (await ui.ask(lanTxt.k_1576, ASK_KEY)) this.close();
  }
}

/** The queue of couples for whom the player can send a blessing. */
export class WedZhuFuTotalView extends BannerQueue<WeddingNews> {
  protected readonly Banner = WedZhuFuView;
  protected readonly time = 60_000;

  override onOpen(news: WeddingNews): void {
    observer.on(BLESSING_SENT, this.showNext, this);
    super.onOpen(news);
  }
}
