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
import type { WalkOrder } from './client.ts';

/** A request that the host has received. */
export interface ReceivedRequest {
  readonly id: string;
  /** The request with its fields, as JSON. */
  readonly text: string;
  /** The player had less of some item afterwards. */
  readonly paid: boolean;
}

/** The player's host, which can be made to misbehave. */
export interface FaultyHostControls {
  /** Leaves all lists and records in its messages empty. */
  sendsEmptyLists: boolean;
  /** Refuses every request, with a notice for the player. */
  refusesAll: boolean;
  /** Returns the requests since the last call, including those still on their way. */
  takeRequests(): ReceivedRequest[];
  /** Sends the account's whole state again, as after a reconnection. */
  sendStateAgain(): void;
  /** Sends all activities again, also those that were ended. */
  restartActivities(): void;
  /** Sends each message of a feature twice: with empty content, and with ids that no table has. */
  sendMadeUpMessages(feature: string): void;
}

/** Taps a control and returns the requests that follow at once. Returns undefined if the control is gone. */
type Tap = () => Promise<ReceivedRequest[] | undefined>;

const MAX_TAPS = 8;
const OPENING = 300;
const AFTER_TAP = 200;
const CLOSING = 500;
/** Some buttons are disabled for a while after each request. */
const PATIENCE = 60_000;
const SECOND = 1000;
const READY_AGAIN = 10013;
/** The server's day when the game starts. */
const FIRST_DAY = 12;
/** Controls that leave the screen are skipped, because the walk tests them. */
const LEADS_AWAY = /close|back|outside|Backplane|BottomBar|MainBottom/i;
/** A control that only turns to another page may send its request just once. */
const TURNS_PAGE = /\btab|TabItem|list_(?:type|btn)|listBtn/i;

/** Opens every screen while the host, the connection or the player misbehaves. */
export class BadConditions {
  /** Requests that the client sends without a tap. */
  private readonly usual = new Set<string>();
  private view!: FoundView;
  private taps = 0;
  /** A midnight has passed since the activities began. */
  private hasMidnightPassed = false;

  constructor(
    private readonly findings: Findings,
    private readonly pass: (ms: number) => Promise<void>,
    private readonly host: FaultyHostControls,
    private readonly views: readonly FoundView[],
    private readonly order: Pick<WalkOrder, 'isBrief' | 'hasTables'>,
  ) {}

  private readonly withoutTables: Record<string, () => Promise<void>> = {
    'no tables': async () => void this.look(),
  };
  /** Opening the screens alone finds most faults in a tenth of the time. */
  private readonly briefConditions: Record<string, () => Promise<void>> = {
    'nothing to show': async () => void this.look(),
    nonsense: async () => {
      await this.receiveMadeUpMessages();
      this.look();
    },
  };
  private readonly conditions: Record<string, () => Promise<void>> = {
    'nothing to show': () => this.tapControls(),
    refusals: () => this.testRefusals(),
    'double taps and interruptions': async () => {
      await this.tapControls((path, asked) => this.checkPaidOnce(path, asked), 2);
      await this.interrupt();
      await this.tapControls();
    },
  };

  /** Returns a summary. The host has sent only empty lists since before the login. */
  async run(): Promise<string> {
    await this.pass(PATIENCE);
    for (const { id } of this.host.takeRequests()) this.usual.add(id);
    const told: string[] = [];
    const { hasTables, isBrief } = this.order;
    const withTables = isBrief ? this.briefConditions : this.conditions;
    for (const [name, spend] of Object.entries(hasTables ? withTables : this.withoutTables)) {
      this.host.sendsEmptyLists = name === 'nothing to show';
      this.host.refusesAll = name === 'refusals';
      this.host.sendStateAgain();
      await this.pass(1000);
      let openings = 0;
      for (const view of this.views) openings += await this.visit(view, name, spend);
      told.push(`${openings} screens with ${name}`);
    }
    return `${this.taps} taps: ${told.join(', ')}`;
  }

  private async visit(view: FoundView, condition: string, spend: () => Promise<void>): Promise<number> {
    const { name, isModule } = view;
    if (!opensAlone(view)) {
      await beginFestivalOf(name);
      await this.pass(AFTER_TAP);
      if (!tabOf(name)) return 0;
    }
    this.view = view;
    // The modules of one view only differ by their tabs. It is enough to test all of them once, with empty lists.
    const moduleIds = isModule
      ? this.host.sendsEmptyLists
        ? modulesOf(name)
        : modulesOf(name).slice(0, 1)
      : [undefined];
    for (const moduleId of moduleIds) {
      this.findings.forgetSteps();
      this.findings.screen = `${name} with ${condition}`;
      this.findings.step(`opening ${name}`);
      this.asked();
      await this.open(moduleId);
      await spend();
      guard(closeAll, undefined, [], 'closing');
      await this.restoreDay();
      await this.pass(AFTER_TAP);
    }
    return moduleIds.length;
  }
  /**
   * Restores the server's day and its activities for the next screen. The client keeps an activity's first dates, so
   * after a few midnights all activities would be over.
   */
  private async restoreDay(): Promise<void> {
    if (!this.hasMidnightPassed) return;
    this.hasMidnightPassed = false;
    await fetch(`test/clock?day=${FIRST_DAY}`);
    zev().activityModel['table'].clear();
    this.host.restartActivities();
  }
  private async open(moduleId?: number): Promise<void> {
    guard(openView, undefined, [this.view, moduleId], 'opening');
    await this.pass(OPENING);
  }

  private asked(): ReceivedRequest[] {
    const all = guard(() => this.host.takeRequests(), undefined, [], 'the host') ?? [];
    return all.filter(({ id }) => !this.usual.has(id));
  }
  private note(key: string, text: string): void {
    this.findings.note(key, `${this.findings.screen}: ${text}`);
  }

  // ---- what happens ----

  /** After a refusal, a second tap has to send the request again. */
  private async testRefusals(): Promise<void> {
    await this.tapControls(async (path, refused, tapAgain) => {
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

  private checkPaidOnce(path: string, atOnce: ReceivedRequest[]): void {
    // If one offer lies below another, the second tap may buy the other one. That isn't paying twice.
    const paid = [...atOnce, ...this.asked()].filter((one) => one.paid);
    const twice = paid.find(({ text }, i) => paid.findIndex((one) => one.text === text) < i);
    if (twice) this.note(`twice ${twice.id}`, `a double tap on ${path} pays twice, by c_${twice.id}`);
  }

  /**
   * While the screen is open, restores a lost connection, lets midnight pass, sends made-up messages and ends the
   * activity.
   */
  private async interrupt(): Promise<void> {
    const { host } = this;
    this.asked();
    this.findings.step('a reconnection');
    host.sendStateAgain();
    await this.pass(AFTER_TAP);
    observer.post(READY_AGAIN);
    await this.pass(AFTER_TAP);
    this.findings.step('midnight');
    await fetch('test/clock?to=23:59&ms=59000');
    this.hasMidnightPassed = true;
    await this.pass(2 * SECOND);
    await this.receiveMadeUpMessages();
    const tab = tabOf(this.view.name);
    if (tab) {
      this.findings.step('the end of the activity');
      await fetch(`test/activity?end=${tab.id}`);
      await this.pass(AFTER_TAP);
    }
    const paid = this.asked().find((one) => one.paid);
    if (paid) this.note(`unasked ${paid.id}`, `pays without a tap, by c_${paid.id}`);
  }

  private async receiveMadeUpMessages(): Promise<void> {
    this.findings.step('made-up messages');
    this.host.sendMadeUpMessages(this.view.feature);
    await this.pass(AFTER_TAP);
  }

  // ---- taps ----

  /** Reports broken texts on the screen. */
  private look(): Sight {
    const sight = new Sight();
    if (sight.view) for (const { key, text, box } of faultsOf(sight)) if (!box) this.note(key, text);
    return sight;
  }

  /** Taps some controls of the screen, and of the screens that they open. */
  private async tapControls(
    after?: (path: string, asked: ReceivedRequest[], tapAgain: Tap) => Promise<void> | void,
    times = 1,
  ): Promise<void> {
    const tried = new Set<string>();
    const home = new Sight().name;
    let closed = 0;
    while (tried.size < MAX_TAPS) {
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
          // Forget requests that the game has sent by itself before the tap.
          this.asked();
          // After the first tap, another offer may be at the same place.
          for (let i = 0; i < times && controlAt(spot!) === display; i++)
            app.stage.touch.tap(spot!.x, spot!.y);
          const asked = this.asked();
          await this.pass(AFTER_TAP);
          return asked;
        };
        const asked = (await tap()) ?? [];
        await after?.(path, asked, tap);
      } else {
        if (sight.name === home || ++closed > MAX_TAPS) return;
        // The first popup in the list is the topmost.
        zev().ui.popups[0]?.close();
        await this.pass(CLOSING);
        if (new Sight().name === sight.name) return;
      }
    }
  }
}
