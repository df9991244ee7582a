// What the comment service takes and gives. Texts travel as they were typed.

export type Author = {
  readonly playerId: number;
  readonly name: string;
  readonly sex: number;
  readonly head: number;
  readonly headFrame: number;
};
export interface Reply {
  readonly id: number;
  /** The comment that it answers. */
  readonly commentId: number;
  readonly name: string;
  readonly content: string;
}
export interface Review {
  readonly id: number;
  readonly content: string;
  readonly player: Author;
  readonly time: number;
  readonly likes: number;
  /** The player is among those who like it. */
  readonly isLiked: boolean;
  /** The first of its replies, and how many there are. */
  readonly replies: readonly Reply[];
  readonly replyCount: number;
}

/** The queries by their `code`. Each also carries the asker's `playerId`. */
export interface CommentQueries {
  /** A page of a wall, from 0 on. */
  101: { confId: number; page: number };
  102: { confId: number; content: string } & Author;
  103: { confId: number; commentId: number; content: string } & Author;
  /** A like. */
  104: { confId: number; commentId: number };
  /** All replies of a comment. */
  105: { confId: number; commentId: number };
  106: {
    confId: number;
    reportId: number;
    commentId: number;
    reason: number;
    content: string;
    playerId: number;
  };
  107: { theme: number };
}

/** One comment as it is now. */
interface OneReview {
  confId: number;
  review: Review;
}
/** The `data` of the answers. */
export interface CommentData {
  101: { confId: number; page: number; reviews: Review[]; isLast: boolean; count: number };
  102: OneReview & { count: number };
  103: OneReview;
  104: OneReview;
  105: OneReview;
  106: object;
  /** By the rows of the table `comment`. */
  107: { counts: Record<number, number> };
}

export type CommentCode = keyof CommentQueries;
export type CommentAnswer = { errorCode: number; errorMsg: string } & {
  [Code in CommentCode]: { code: Code; data: CommentData[Code] };
}[CommentCode];
