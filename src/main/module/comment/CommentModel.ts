import { AppConfig, callPlt, DateUtil, fill, HtmlUtil, httpGet, httpPhpGet, lanTxt, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';
import { HOUR, MINUTE } from '#core/time/durations';
import { ui } from '#core/views/UIMgr';
import { answerNovice } from '#module/novice/noviceAsks';
import { COMMENTS_CHANGED, COMMENTS_COUNTED, THEME_COUNTED } from './events.ts';
import type { Author, CommentAnswer, CommentCode, CommentData, CommentQueries, Review } from './service.ts';

/** A wall: the comments on one module, or on one thing in it. */
export interface CommentRow extends Row {
  readonly menuId: number;
  /** The id of the thing, such as a goddess; missing for a wall on the whole module. */
  readonly param?: number;
  /** The counts of all walls of a theme are fetched together. */
  readonly theme: number;
  readonly name: string;
  /** The picture in the header, without its "_jpg". */
  readonly banner?: string;
  /** A smaller picture for walls without a banner. */
  readonly icon?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    comment: CommentRow;
  }
}

type Query = Readonly<Record<string, string | number>>;

/** Publishing platforms with another language: their players never see the service's own error texts. */
const TRANSLATED: readonly unknown[] = [11, 23];
/** The error whose own text says more than that of the table. */
const DETAILED_ERROR = 152;
/** The value of `curPage` after the last page. */
const NO_MORE = -1;

const withQuery = (address: string, query: Query): string =>
  `${address}?${Object.entries(query)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** The client of the comment service, which is reached over HTTP. */
export class CommentModel extends BaseModel {
  /** The address of the service; "" for the default one. */
  commentIpPort = '';
  /** Older comments show this age, in days. */
  readonly limitDay = 30;
  /** The open wall. */
  confId = 0;
  /** The page of the open wall that is loaded next. */
  curPage = NO_MORE;
  /** The loaded comments of the open wall. */
  reviews: readonly Review[] = [];
  /** The number of comments by wall. */
  private readonly counts = new Map<number, number>();
  private readonly askedThemes = new Set<number>();
  /** The addresses of the requests that wait for their answers. */
  private readonly waiting = new Set<string>();

  constructor() {
    super();
    answerNovice({ loadComments: (theme) => this.send_107(theme) });
  }

  getComCfg(menuId: number, param = 0): CommentRow | undefined {
    return config.comment.list.find((row) => row.menuId === menuId && (row.param ?? 0) === param);
  }
  getComCount(confId: number): number | undefined {
    return this.counts.get(confId);
  }
  get hasMore(): boolean {
    return this.curPage > NO_MORE;
  }
  reset(confId: number): void {
    this.confId = confId;
    this.curPage = 0;
    this.reviews = [];
  }
  /** "3 hours ago" for the time of a comment. */
  getdayStr(time: number): string {
    const age = svrTmModel.serverTime - time;
    const days = age / DateUtil.PerDay_MS;
    if (days >= 1) return fill(lanTxt.k_1662, Math.min(this.limitDay, Math.ceil(days))).markup;
    if (age >= HOUR) return fill(lanTxt.k_1660, Math.ceil(age / HOUR)).markup;
    return fill(lanTxt.k_1661, Math.max(1, Math.ceil(age / MINUTE))).markup;
  }

  // ---- requests ----

  send_101(): void {
    if (this.hasMore) void this.ask(101, { confId: this.confId, page: this.curPage });
  }
  /** Publishes a comment. Returns true once the service has accepted it, as do replies and reports. */
  send_102(confId: number, content: string, author: Author): Promise<boolean> {
    return this.ask(102, { confId, content, ...author });
  }
  send_103(confId: number, commentId: number, content: string, author: Author): Promise<boolean> {
    return this.ask(103, { confId, commentId, content, ...author });
  }
  send_104(confId: number, commentId: number): void {
    void this.ask(104, { confId, commentId });
  }
  send_105(confId: number, commentId: number): void {
    void this.ask(105, { confId, commentId });
  }
  send_106(
    confId: number,
    reportId: number,
    commentId: number,
    reason: number,
    content: string,
    playerId: number,
  ): Promise<boolean> {
    return this.ask(106, { confId, reportId, commentId, reason, content, playerId });
  }
  send_107(theme: number): void {
    this.askedThemes.add(theme);
    void this.ask(107, { theme }).then((isAnswered) => isAnswered || this.askedThemes.delete(theme));
  }
  /** Asks for a theme's counts, unless that has been done already. */
  countOnce(theme: number): void {
    if (!this.askedThemes.has(theme)) this.send_107(theme);
  }

  /**
   * Returns false when the service refuses or doesn't answer, and for a second tap: a request isn't repeated while it
   * waits for its answer.
   */
  private ask<Code extends CommentCode>(code: Code, fields: CommentQueries[Code]): Promise<boolean> {
    const query = { code, playerId: userModel.playerid, ...fields };
    const url = js_gameVars.useTest
      ? this._encodeURIStr(this.address, query)
      : withQuery(this.address, query);
    if (this.waiting.has(url)) return Promise.resolve(false);
    this.waiting.add(url);
    return new Promise((resolve) => {
      const arrive = (text: string): void => {
        this.waiting.delete(url);
        resolve(this.onGet(text));
      };
      const fail = (): void => {
        this.waiting.delete(url);
        // Counts are loaded without the player's doing, so their failure isn't shown.
        if (code !== 107) ui.showMsg(lanTxt.commentOffline);
        resolve(false);
      };
      const signKey = js_gameVars.signKeys?.comment;
      // In test mode the studio's relay signs the requests.
      if (signKey && !js_gameVars.useTest) httpPhpGet(this.address, query, signKey, arrive, null, fail);
      else httpGet(url, arrive, null, fail);
    });
  }
  private get address(): string {
    const { commentIpPort: given } = this;
    if (!given) return `${AppConfig.phpurl}comment/api`;
    return `${given.includes('://') ? '' : 'http://'}${given}/comment/api`;
  }
  /**
   * The address of a request through the studio's relay, which signs `cont`: the plain values in the order of their
   * keys.
   */
  _encodeURIStr(address: string, query: Query): string {
    const values = Object.keys(query)
      .sort()
      .map((key) => query[key]);
    const relayed = { url: withQuery(address, query), cont: values.join(''), keyTp: 1 };
    return withQuery(`${AppConfig.phpurl}zcom/transfer.php`, relayed);
  }

  // ---- answers ----

  /** Handles an answer; returns false for an error. */
  onGet(text: string): boolean {
    const answer = parse(text);
    if (answer?.errorCode) showError(answer);
    if (!answer || answer.errorCode) return false;
    this.handle(answer);
    return true;
  }
  private handle(answer: CommentAnswer): void {
    switch (answer.code) {
      case 101:
        return this.onGetArticle(answer.data);
      case 102:
        return this.onGetIssue(answer.data);
      case 103:
        return this.onGetSecondary(answer.data);
      case 104:
        return this.onGetLikeRet(answer.data);
      case 105:
        return this.onGetSecondaryRet(answer.data);
      case 106:
        return this.onGetReportRet();
      case 107:
        return this.onGetThemeInfoRet(answer.data);
    }
  }

  private onGetArticle({ confId, page, reviews, isLast, count }: CommentData[101]): void {
    if (confId !== this.confId || page !== this.curPage) return;
    this.counts.set(confId, count);
    this.curPage = isLast ? NO_MORE : page + 1;
    // Comments that were written meanwhile push older ones on to the next page, where they would come twice.
    const known = new Set(this.reviews.map(({ id }) => id));
    this.reviews = [...this.reviews, ...reviews.filter(({ id }) => !known.has(id))];
    observer.post(COMMENTS_COUNTED);
  }
  private onGetIssue({ confId, review, count }: CommentData[102]): void {
    this.counts.set(confId, count);
    if (confId === this.confId) this.reviews = [review, ...this.reviews.filter(({ id }) => id !== review.id)];
    ui.showMsg(lanTxt.commentPublished);
    observer.post(COMMENTS_COUNTED);
  }
  private onGetSecondary({ review }: CommentData[103]): void {
    ui.showMsg(lanTxt.commentPublished);
    this.change(review.id, review);
  }
  /** Changes only the likes, so that replies which the player has unfolded stay visible. */
  private onGetLikeRet({ review: { id, likes, isLiked } }: CommentData[104]): void {
    this.change(id, { likes, isLiked });
  }
  private onGetSecondaryRet({ review }: CommentData[105]): void {
    this.change(review.id, review);
  }
  private onGetReportRet(): void {
    ui.showMsg(lanTxt.commentReported);
  }
  private onGetThemeInfoRet({ counts }: CommentData[107]): void {
    for (const [confId, count] of Object.entries(counts)) this.counts.set(Number(confId), count);
    observer.post(THEME_COUNTED);
  }

  private change(id: number, changes: Partial<Review>): void {
    this.reviews = this.reviews.map((review) => (review.id === id ? { ...review, ...changes } : review));
    observer.post(COMMENTS_CHANGED);
  }
}

function parse(text: string): CommentAnswer | null {
  try {
    return JSON.parse(text) as CommentAnswer | null;
  } catch {
    return null;
  }
}

function showError({ errorCode, errorMsg }: CommentAnswer): void {
  const known = config.sysMSG.get(errorCode)?.des;
  if (!TRANSLATED.includes(callPlt('pid')))
    ui.showMsg((errorCode !== DETAILED_ERROR && known) || HtmlUtil.escape(errorMsg ?? ''));
  else if (known) ui.showMsg(known);
  else console.log(`sysMSG 表 id = ${errorCode}没有配`);
}

export const commentModel = new CommentModel();
