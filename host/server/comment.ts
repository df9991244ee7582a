/*
 * Serves the comment walls over HTTP instead of the game's own messages. The service finds the
 * connected player, wraps him and the query in a `CommentRequest` and passes that to the handler
 * of the code. Handlers work directly on the world's `Board`, so a new post, reply or like is
 * there for the next request. Whatever can't be done is thrown as `Refused`, which the service
 * turns into an answer with an error code.
 */
import { Module } from '#core/jumps/modules';
import type { Author, CommentCode, CommentData, Reply, Review } from '#module/comment/service';
import { CommentError } from '../content/comment.ts';
import { GIFT_CODES } from '../content/welfare.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { clock, MINUTE } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { rowsById } from '../world/tables.ts';
import { allPlayers, type World } from '../world/World.ts';
import { typed } from '../world/typed.ts';
import { oneLine } from './chat.ts';
import { roleOf } from './login.ts';

const COMMENTS_PER_PAGE = 10;
/** How many replies come with a comment, before the player asks for all. */
const FIRST_REPLIES = 2;
const MAX_LENGTH = 200;
/** A wall without comments. */
const EMPTY_WALL = 502;
const rows = rowsById('comment');

const opinions = [
  '个人觉得非常值得投入，前期就能明显感觉到提升#1#',
  '有没有大佬分享一下心得？',
  typed('<b>必看</b>：别急着花钻石，先把每天免费的次数用完，攒到活动的时候再一起用，收益能高出不少。'),
  '路过，留个脚印',
  '画风太好看了！#3##3#',
  '100%好评 & 推荐',
];
const sharedCodes = Object.keys(GIFT_CODES).map((code) => `激活码 ${code} 还能用，快去领！`);
const remarks = ['同意！', '学到了，谢谢#8#', '我觉得还是要看阵容搭配，不能一概而论', '哈哈哈'];

interface Post extends Pick<Review, 'id' | 'content' | 'player' | 'time'> {
  likers: Set<number>;
  replies: Reply[];
}
interface Board {
  /** The comments of each wall, by its row of `comment`, the newest first. */
  walls: Map<number, Post[]>;
  /**
   * The last id given out. Comments and replies of all walls share this counter, so an id belongs
   * to one of them only.
   */
  lastId: number;
  /** Each report as "player comment", so that nobody reports the same twice. */
  reports: Set<string>;
}

/** Ends a request with an error code of the service. */
class Refused extends Error {
  constructor(
    readonly code: number,
    message = '',
  ) {
    super(message);
  }
}

const boardOf = (world: World): Board =>
  world.part('comments', () => ({ walls: new Map(), lastId: 0, reports: new Set() }));
/**
 * Copies the fields when a comment is made, so a later change of name doesn't reach the comments
 * already written.
 */
const authorOf = ({ id, name, sex, head, headFrame }: Person): Author => ({
  playerId: id,
  name,
  sex,
  head,
  headFrame,
});

function samplePosts(world: World, confId: number): Post[] {
  const board = boardOf(world);
  const contents = confId === Module.giftCodeWall ? [...sharedCodes, ...opinions] : opinions;
  const who = (turn: number): Person => world.locals[(confId + turn) % world.locals.length]!;
  // A wall starts with 14 to 24 comments, depending on its id: wall 25 gets 14 + 25 % 11 = 17.
  return Array.from({ length: confId === EMPTY_WALL ? 0 : 14 + (confId % 11) }, (_, i) => {
    const id = ++board.lastId;
    const replies = remarks
      .slice(0, [4, 0, 1, 0][i % 4])
      .map((content, n) => ({ id: ++board.lastId, commentId: id, name: who(i + n + 1).name, content }));
    // The number of likes varies with the position: 12 for the first comment, 19 for the second, 0
    // for the fifth, as long as there are enough robots.
    const likers = new Set(world.robots.slice(0, (i * 7 + 12) % 40).map((person) => person.id));
    // The age grows with the cube of the position, 9, 72, then 243 minutes, which gives the
    // newest-first order that `unshift` later keeps up.
    const time = clock.now - 9 * (i + 1) ** 3 * MINUTE;
    return { id, content: contents[i % contents.length]!, player: authorOf(who(i)), time, likers, replies };
  });
}

function wallOf(world: World, confId: number): Post[] {
  if (!rows.has(confId)) throw new Refused(CommentError.gone);
  const { walls } = boardOf(world);
  // A wall is filled when it is first asked for, be it only for its count, and the same array is
  // handed out from then on.
  if (!walls.has(confId)) walls.set(confId, samplePosts(world, confId));
  return walls.get(confId)!;
}

/** A request of a player. His name and looks come from the host's own record of him, not from the query. */
class CommentRequest {
  readonly world: World;
  readonly me: Person;
  readonly confId: number;

  constructor(
    player: Player,
    private readonly query: URLSearchParams,
  ) {
    this.world = player.world;
    this.me = personOf(player);
    this.confId = this.number('confId');
  }

  /**
   * A missing key gives 0, and text that is no number gives NaN, which equals no id.
   */
  number(key: string): number {
    return Number(this.query.get(key));
  }
  get wall(): Post[] {
    return wallOf(this.world, this.confId);
  }
  post(id = this.number('commentId')): Post {
    const post = this.wall.find((one) => one.id === id);
    if (!post) throw new Refused(CommentError.gone);
    return post;
  }
  get content(): string {
    const content = this.query.get('content') ?? '';
    // The length is measured before `oneLine` changes the text, and blanks alone count as empty.
    if (!content.trim() || content.length > MAX_LENGTH)
      throw new Refused(CommentError.badText, `评论须为1到${MAX_LENGTH}个字`);
    return oneLine(content);
  }
  reviewOf({ likers, replies, ...post }: Post, shown = FIRST_REPLIES): Review {
    // The set of likers stays on the host: the client gets only its size and whether this player
    // is in it.
    return {
      ...post,
      likes: likers.size,
      isLiked: likers.has(this.me.id),
      replies: replies.slice(0, shown),
      replyCount: replies.length,
    };
  }
  whole(post: Post): CommentData[105] {
    return { confId: this.confId, review: this.reviewOf(post, Infinity) };
  }
}

const handlers: { [Code in CommentCode]: (request: CommentRequest) => CommentData[Code] } = {
  101(request) {
    const { confId, wall } = request;
    const page = request.number('page');
    // Pages count from 0. With 24 comments, page 2 ends at 30, so it shows the comments from index
    // 20 to 23 and is the last.
    const end = (page + 1) * COMMENTS_PER_PAGE;
    const reviews = wall.slice(end - COMMENTS_PER_PAGE, end).map((post) => request.reviewOf(post));
    return { confId, page, reviews, isLast: end >= wall.length, count: wall.length };
  },
  102(request) {
    // Reading `content` checks the text and may throw, so a bad text uses up no id and leaves the
    // wall as it was.
    const { wall, content, world, me } = request;
    const post = {
      id: ++boardOf(world).lastId,
      content,
      player: authorOf(me),
      time: clock.now,
      likers: new Set<number>(),
      replies: [],
    };
    wall.unshift(post);
    // Counted after the insertion, so the new comment is included.
    return { ...request.whole(post), count: wall.length };
  },
  103(request) {
    const post = request.post();
    const { content, world, me } = request;
    post.replies.push({ id: ++boardOf(world).lastId, commentId: post.id, name: me.name, content });
    return request.whole(post);
  },
  104(request) {
    const post = request.post();
    // A like can't be taken back: a second one is refused and changes nothing.
    if (post.likers.has(request.me.id)) throw new Refused(CommentError.liked);
    post.likers.add(request.me.id);
    return request.whole(post);
  },
  105: (request) => request.whole(request.post()),
  106(request) {
    const { reports } = boardOf(request.world);
    const report = `${request.me.id} ${request.number('reportId')}`;
    // With a `commentId`, that comment must exist on the wall; without one it reads as 0, and
    // `reportId` is taken as the comment itself. The lookup is made for its error alone, and
    // before the report is stored, so a report on a missing comment isn't remembered.
    request.post(request.number('commentId') || request.number('reportId'));
    if (reports.has(report)) throw new Refused(CommentError.reported);
    reports.add(report);
    return {};
  },
  107(request) {
    const walls = [...rows.values()].filter(({ theme }) => theme === request.number('theme'));
    // Counting also fills the walls of this theme that nobody has opened yet, so the numbers match
    // what the player finds there.
    return { counts: Object.fromEntries(walls.map(({ id }) => [id, wallOf(request.world, id).length])) };
  },
};

export const services: ServerModule['services'] = {
  'comment/api': ({ query }) => {
    const code = Number(query.get('code')) as CommentCode;
    if (!handlers[code]) return 400;
    try {
      const player = allPlayers().find(
        (one) => one.connection && roleOf(one).id === Number(query.get('playerId')),
      );
      if (!player) throw new Refused(CommentError.stranger);
      return { errorCode: 0, errorMsg: '', code, data: handlers[code](new CommentRequest(player, query)) };
    } catch (error) {
      // Only refusals become answers; any other error is passed on to the caller.
      if (!(error instanceof Refused)) throw error;
      return { errorCode: error.code, errorMsg: error.message, code, data: {} };
    }
  },
};
