import type { Browser, Page } from 'playwright-core';
import type { Stand } from '../stand.ts';
import { standReady } from '../stand.ts';

const PHONES = { short: { width: 360, height: 640 }, tall: { width: 360, height: 800 } };
export type Phone = keyof typeof PHONES;

/** One pixel of the picture for one of the layouts. */
const PIXEL_RATIO = 640 / 360;

/** The late player's game in a page. Notes each error there with the screen that was being shown. */
export class Camera {
  readonly errors = new Set<string>();
  private hasPlayer = false;
  private subject = 'the start';

  private constructor(
    private readonly page: Page,
    private readonly address: string,
    private readonly settings: string,
  ) {
    page.on('pageerror', (error) => this.note(error.stack ?? error.message));
    page.on('console', (message) => message.type() === 'error' && this.note(message.text()));
  }

  /** The page's address can take further settings, as `pid=17`. */
  static async open(browser: Browser, address: string, phone: Phone, settings = ''): Promise<Camera> {
    const page = await browser.newPage({ viewport: PHONES[phone], deviceScaleFactor: PIXEL_RATIO });
    return new Camera(page, address, settings);
  }

  /** The next picture is taken of a new player. */
  dropPlayer(): void {
    this.hasPlayer = false;
  }
  private async newPlayer(): Promise<void> {
    this.subject = 'the start';
    this.hasPlayer = true;
    await this.page.goto(`${this.address}?stand=1&byHand=1&profile=late&${this.settings}`);
    await standReady(this.page);
  }

  /** Calls a function of the stand; nothing where it throws. */
  async call<K extends keyof Stand>(
    subject: string,
    name: K,
    ...args: Parameters<Stand[K]>
  ): Promise<Awaited<ReturnType<Stand[K]>> | undefined> {
    if (!this.hasPlayer) await this.newPlayer();
    this.subject = subject;
    try {
      return (await this.page.evaluate(
        ([called, given]) =>
          Reflect.apply(Reflect.get(Reflect.get(window, 'stand'), called), undefined, given),
        [name, args as unknown[]] as const,
      )) as never;
    } catch (error) {
      this.note((error as Error).message.replace('page.evaluate: ', ''));
      return undefined;
    }
  }

  private note(text: string): void {
    this.errors.add(`${this.subject}: ${text.split('\n', 3).join('\n')}`);
  }
}
