/*
 * Runs a dialogue line by line. `next` takes a line, reports its speaker and starts `write`; the
 * complete line goes to `finish`, whose countdown leads back to `next`. A tap takes the same steps
 * early. After the last line the callback `end` is used, and closing the view is left to that
 * side.
 */
import { Ev, type PartsOf } from '#engine';
import { loopMgr, qufuLanTxt, StringUtil, type FunctionVO } from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { dialogLines, FIRE, ICE, type Line, type Speaker } from './storyTables.ts';

const LETTER_MS = 36;
/** How many seconds a complete line stays before the next one comes. */
const READING = 6;

/** The text box for dialogues. It writes letter by letter. A tap shows the whole line, the next tap goes on. */
export interface JQSayView extends PartsOf<'JQSaySkin'> {}
export class JQSayView extends QufuComponent {
  private lines: readonly Line[] = [];
  private end?: FunctionVO;
  private heard: (speaker: Speaker) => void = () => {};
  private godId = 0;
  /**
   * Begins at -1, because `next` counts up before it reads a line.
   */
  private lineIndex = -1;
  private text = '';
  private lettersShown = 0;
  private secondsLeft = 0;

  constructor() {
    super();
    this.skinName = 'JQSaySkin';
  }

  /** `heard` is called with each new speaker. */
  override onOpen(dialog: number, end: FunctionVO, heard?: (speaker: Speaker) => void, godId = 0): void {
    this.lines = dialogLines(dialog);
    this.end = end;
    this.heard = heard ?? this.heard;
    this.godId = godId;
    this.lineIndex = -1;
    this.lbl_content.text = this.lbl_name.text = this.lbl_time.text = '';
  }

  protected override onAdded(): void {
    super.onAdded();
    dialogLayer.on(Ev.TAP, this.tapped, this);
    // The first line waits for the stage, so `onOpen` must have set the lines by then.
    this.next();
  }

  private next(): void {
    const line = this.lines[++this.lineIndex];
    // Stops the letters and the countdown of the former line. A countdown left running would cut
    // the new line short.
    loopMgr.clearAll(this);
    if (!line) {
      const { end } = this;
      // The field is emptied before the call, so a further tap can't use the callback twice.
      this.end = undefined;
      end?.recycle(true);
      return;
    }
    const [speaker, text] = line;
    const player = globalThis.loginData?.name || qufuLanTxt.k_91;
    this.text = StringUtil.substitute(text, player);
    this.lettersShown = 0;
    this.lbl_name.text = this.nameOf(speaker, player);
    this.lbl_content.showText('');
    this.showReading(false);
    this.heard(speaker);
    loopMgr.loop(this.write, this, LETTER_MS);
  }

  private nameOf(speaker: Speaker, player: string): string {
    if (speaker === 'player') return player;
    if (speaker === 'guide') return qufuLanTxt.k_310;
    // Here a goddess speaks. Her name follows from the choice, and stays empty if there was none.
    return this.godId === ICE ? qufuLanTxt.k_142 : this.godId === FIRE ? qufuLanTxt.k_140 : '';
  }

  private write(): void {
    this.lbl_content.showText(this.text.slice(0, ++this.lettersShown));
    // An empty text is complete at the first call, so it can't block the dialogue.
    if (this.lettersShown >= this.text.length) this.finish();
  }
  private finish(): void {
    this.lettersShown = this.text.length;
    this.lbl_content.showText(this.text);
    loopMgr.clear(this.write, this);
    // One more than `READING`, because `countDown` subtracts before it shows: 7 becomes 6. At 0
    // the next line comes.
    this.secondsLeft = READING + 1;
    this.showReading(true);
    loopMgr.loop(this.countDown, this, 1000, true);
  }
  private countDown(): void {
    this.lbl_time.text = `（${--this.secondsLeft}${qufuLanTxt.k_51}）`;
    if (!this.secondsLeft) this.next();
  }
  private showReading(on: boolean): void {
    this.group_goon.visible = this.lbl_time.visible = on;
  }

  private tapped(): void {
    if (this.lettersShown < this.text.length) this.finish();
    else this.next();
  }
}
