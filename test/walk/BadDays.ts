import { guard } from '#engine';
import { app, observer } from '#pub';
import { zev } from '#host/stand/parts';
import {
  beginFestivalOf,
  closeAll,
  type FoundView,
  modulesOf,
  opensAlone,
  openView,
  tabOf,
} from '#host/stand/views';
import { faultsOf } from './faults.ts';
import type { Findings } from './Findings.ts';
import { anyRow, controlAt, pathOf, Sight, spotsOf } from './Sight.ts';

/** One request that the host has had. */
export interface Asked {
  readonly id: string;
  /** What it said. */
  readonly text: string;
  /** The player had less of something afterwards. */
  readonly paid: boolean;
}

/** The player's host, which can be told to be awkward. */
export interface AwkwardHost {
  /** Leaves out what lists and records its messages should have. */
  isSilent: boolean;
  /** Does nothing of what it is asked for, and says so. */
  refuses: boolean;
  /** The requests since the last call, with those still on their way. */
  take(): Asked[];
  /** Sends the account's whole state once more, as after a reconnection. */
  sayAll(): void;
  /** Sends all activities anew, with those that were ended. */
  restartActivities(): void;
  /** Sends each message of a feature: without content, and with things that no table has. */
  talkNonsense(feature: string): void;
}

/** Taps a control and tells what it asked for at once; nothing when it isn't there any more. */
type Tap = () => Promise<Asked[] | undefined>;

const MOST_TAPS = 8;
const OPENING = 300;
const AFTER_TAP = 200;
const CLOSING = 500;
/** Some buttons rest for a while after each request. */
const PATIENCE = 60_000;
const SECOND = 1000;
const READY_AGAIN = 10013;
/** The server's, when the game starts. */
const FIRST_DAY = 12;
/** They lead away from the screen, which others try. */
const LEADS_AWAY = /close|back|outside|Backplane|BottomBar|MainBottom/i;
/** What only turns to another page needs to ask once. */
const TURNS_PAGE = /\btab|TabItem|list_(?:type|btn)|listBtn/i;

/** Opens every screen on days when nothing goes as it should. */
export class BadDays {
  /** Requests that come by themselves. */
  private readonly usual = new Set<string>();
  private view!: FoundView;
  private taps = 0;
  /** A midnight has passed since the activities began. */
  private isLater = false;

  constructor(
    private readonly findings: Findings,
    private readonly pass: (ms: number) => Promise<void>,
    private readonly host: AwkwardHost,
    private readonly views: readonly FoundView[],
    /** Only opens the screens, which shows most faults in a tenth of the time. */
    private readonly isBrief: boolean,
  ) {}

  private readonly briefDays: Record<string, () => Promise<void>> = {
    'nothing to show': async () => void this.look(),
    nonsense: async () => {
      await this.hearNonsense();
      this.look();
    },
  };
  private readonly days: Record<string, () => Promise<void>> = {
    'nothing to show': () => this.tapAll(),
    refusals: () => this.beRefused(),
    'double taps and interruptions': async () => {
      await this.tapAll((path, asked) => this.checkPaidOnce(path, asked), 2);
      await this.interrupt();
      await this.tapAll();
    },
  };

  /** Returns a summary. The host has been silent since before the login. */
  async run(): Promise<string> {
    await this.pass(PATIENCE);
    for (const { id } of this.host.take()) this.usual.add(id);
    const told: string[] = [];
    for (const [name, spend] of Object.entries(this.isBrief ? this.briefDays : this.days)) {
      this.host.isSilent = name === 'nothing to show';
      this.host.refuses = name === 'refusals';
      this.host.sayAll();
      await this.pass(1000);
      let openings = 0;
      for (const view of this.views) openings += await this.visit(view, name, spend);
      told.push(`${openings} screens on a day of ${name}`);
    }
    return `${this.taps} taps: ${told.join(', ')}`;
  }

  private async visit(view: FoundView, day: string, spend: () => Promise<void>): Promise<number> {
    const { name, isModule } = view;
    if (!opensAlone(view)) {
      await beginFestivalOf(name);
      await this.pass(AFTER_TAP);
      if (!tabOf(name)) return 0;
    }
    this.view = view;
    // The modules of one view differ by their tabs only: once is enough for each.
    const moduleIds = isModule
      ? this.host.isSilent
        ? modulesOf(name)
        : modulesOf(name).slice(0, 1)
      : [undefined];
    for (const moduleId of moduleIds) {
      this.findings.forgetSteps();
      this.findings.screen = `${name} on a day of ${day}`;
      this.findings.step(`opening ${name}`);
      this.asked();
      await this.open(moduleId);
      await spend();
      guard(closeAll, undefined, [], 'closing');
      await this.beginAnew();
      await this.pass(AFTER_TAP);
    }
    return moduleIds.length;
  }
  /**
   * Brings the same day of the server and its activities back for the next screen. The client keeps the dates that it
   * was told first: after a few midnights all would be over.
   */
  private async beginAnew(): Promise<void> {
    if (!this.isLater) return;
    this.isLater = false;
    await fetch(`test/clock?day=${FIRST_DAY}`);
    zev().activityModel['table'].clear();
    this.host.restartActivities();
  }
  private async open(moduleId?: number): Promise<void> {
    guard(openView, undefined, [this.view, moduleId], 'opening');
    await this.pass(OPENING);
  }

  private asked(): Asked[] {
    const all = guard(() => this.host.take(), undefined, [], 'the host') ?? [];
    return all.filter(({ id }) => !this.usual.has(id));
  }
  private note(key: string, text: string): void {
    this.findings.note(key, `${this.findings.screen}: ${text}`);
  }

  // ---- what happens ----

  /** No button may be dead afterwards. */
  private async beRefused(): Promise<void> {
    await this.tapAll(async (path, refused, tapAgain) => {
      if (!refused.length || TURNS_PAGE.test(path)) return;
      for (const patience of [0, PATIENCE]) {
        await this.pass(patience);
        const again = await tapAgain();
        if (!again || again.length) return;
      }
      const ids = refused.map(({ id }) => `c_${id}`).join(', ');
      this.note(`dead ${anyRow(path)}`, `${path} is dead after the refusal of ${ids}`);
    });
  }

  private checkPaidOnce(path: string, atOnce: Asked[]): void {
    // Where two offers lie on each other, the second tap takes the other one: that isn't the same again.
    const paid = [...atOnce, ...this.asked()].filter((one) => one.paid);
    const twice = paid.find(({ text }, i) => paid.findIndex((one) => one.text === text) < i);
    if (twice) this.note(`twice ${twice.id}`, `a double tap on ${path} pays twice, by c_${twice.id}`);
  }

  /** The connection comes back, midnight passes, strange news arrive, and the activity ends. */
  private async interrupt(): Promise<void> {
    const { host } = this;
    this.asked();
    this.findings.step('a reconnection');
    host.sayAll();
    await this.pass(AFTER_TAP);
    observer.post(READY_AGAIN);
    await this.pass(AFTER_TAP);
    this.findings.step('midnight');
    await fetch('test/clock?to=23:59&ms=59000');
    this.isLater = true;
    await this.pass(2 * SECOND);
    await this.hearNonsense();
    const tab = tabOf(this.view.name);
    if (tab) {
      this.findings.step('the end of the activity');
      await fetch(`test/activity?end=${tab.id}`);
      await this.pass(AFTER_TAP);
    }
    const paid = this.asked().find((one) => one.paid);
    if (paid) this.note(`unasked ${paid.id}`, `pays without a tap, by c_${paid.id}`);
  }

  private async hearNonsense(): Promise<void> {
    this.findings.step('nonsense');
    this.host.talkNonsense(this.view.feature);
    await this.pass(AFTER_TAP);
  }

  // ---- taps ----

  /** Notes what is wrong with the texts on the screen. */
  private look(): Sight {
    const sight = new Sight();
    if (sight.view) for (const { key, text, box } of faultsOf(sight)) if (!box) this.note(key, text);
    return sight;
  }

  /** Taps each control of the screen, and of those that it opens, for a while. */
  private async tapAll(
    after?: (path: string, asked: Asked[], tapAgain: Tap) => Promise<void> | void,
    times = 1,
  ): Promise<void> {
    const tried = new Set<string>();
    const home = new Sight().name;
    let closed = 0;
    while (tried.size < MOST_TAPS) {
      const sight = this.look();
      if (!sight.view) return;
      const next = sight.controls
        .map((seen) => ({ ...seen, path: pathOf(seen.display) }))
        .filter(({ path }) => !tried.has(anyRow(path)) && !LEADS_AWAY.test(path))
        .map((seen) => ({ ...seen, spot: spotsOf(seen).find((point) => controlAt(point) === seen.display) }))
        .find(({ spot }) => spot);
      if (next) {
        const { path, display, spot } = next;
        tried.add(anyRow(path));
        this.findings.step(path);
        this.taps++;
        const tap: Tap = async () => {
          if (!display.stage || controlAt(spot!) !== display) return undefined;
          // What the game asks for by itself meanwhile isn't the control's doing.
          this.asked();
          // The next offer may lie where the first one has gone.
          for (let i = 0; i < times && controlAt(spot!) === display; i++)
            app.stage.touch.tap(spot!.x, spot!.y);
          const asked = this.asked();
          await this.pass(AFTER_TAP);
          return asked;
        };
        const asked = (await tap()) ?? [];
        await after?.(path, asked, tap);
      } else {
        if (sight.name === home || ++closed > MOST_TAPS) return;
        // The list begins with the topmost.
        zev().ui.popups[0]?.close();
        await this.pass(CLOSING);
        if (new Sight().name === sight.name) return;
      }
    }
  }
}
