/*
 * A popup that shows one agreement at a time as a scrolling column of labels. Opening it picks a
 * title and a settings key by index, then shows the remembered paragraphs or fetches them. The
 * labels come from the shared pool and go back when the lines change or the view is destroyed.
 */
import { Label, type PartsOf } from '#engine';
import { httpGet, objPool, paragraphsOf, qufuLanTxt } from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { QufuPopup } from '../frame/QufuPopup.ts';

/**
 * The position is the type that callers pass and the key of the remembered texts, so rows must
 * keep their order: AGE_RATING, 4, is the fifth.
 */
const TYPES = [
  { title: 'loginAgreement', address: 'serviceUrl' },
  { title: 'loginPrivacy', address: 'privacyUrl' },
  { title: 'loginChildren', address: 'privacyChildrenUrl' },
  { title: 'loginThirdParties', address: 'privacyShareUrl' },
  { title: 'loginAgeRating', address: 'suitAgeDesUrl' },
] as const;
export const AGE_RATING = 4;
/** "一、" and so on. */
const HEADING = /^[一二三四五六七八九十]+、/;

/** Shows the agreements that the consent text names. */
export interface UserServiceView extends PartsOf<'UserServiceSkin'> {}
export class UserServiceView extends QufuPopup {
  private type = 0;
  /** The loaded texts by type. A text that failed to load is asked for again. */
  private readonly texts = new Map<number, string[]>();

  constructor() {
    super();
    this.skinName = 'UserServiceSkin';
  }

  show(type = 0): void {
    this.type = type;
    dialogLayer.addChild(this);
    const { title, address } = TYPES[type]!;
    this.txtTitle.text = qufuLanTxt[title];
    const known = this.texts.get(type);
    this.showLines(known ?? []);
    const url = js_gameVars[address];
    if (known || !url) return;
    this.showLines([qufuLanTxt.k_302]);
    const take = (reply: string): void => {
      const paragraphs = paragraphsOf(reply);
      this.texts.set(type, paragraphs);
      // By now another agreement may be open, or none. The text is kept under its own type either
      // way, but shown only if it is still wanted.
      if (this.type === type && this.stage) this.showLines(paragraphs);
    };
    httpGet(url, take, this, () => {
      if (this.type === type && this.stage) this.showLines([qufuLanTxt.k_303]);
    });
  }

  hide(): void {
    this.removeSelf();
  }
  override destroy(): void {
    this.clearLines();
  }

  private showLines(paragraphs: readonly string[]): void {
    this.clearLines();
    this.txtGrp.scrollV = 0;
    for (const paragraph of paragraphs) {
      const label = objPool.pop(Label);
      label.size = 18;
      label.width = 498;
      label.lineSpacing = 3;
      const heading = HEADING.test(paragraph);
      // A pooled label may have been a heading before, so weight and colour are set for ordinary
      // paragraphs too.
      label.bold = heading;
      label.textColor = heading ? 0xfce09d : 0xfef3d3;
      label.text = paragraph;
      this.txtGrp.addChild(label);
    }
  }

  private clearLines(): void {
    // Walks a copy, because removing labels changes the group's children.
    for (const label of this.txtGrp.children.slice() as Label[]) {
      label.text = '';
      label.removeSelf();
      objPool.push(label);
    }
  }
}
