import { type Fn, getTimer, type Label, type TextRun, textHooks } from '#engine';
import { AppConfig } from '../app/AppConfig.ts';
import { callPlt } from '../app/bridge.ts';
import { observer } from '../event/Observer.ts';
import { HtmlUtil } from './HtmlUtil.ts';
import { longTexts, TXT_EVENT_CHANGE } from './LongTexts.ts';

/** The channel whose words are long and must never be cut. */
const PID_WITH_WHOLE_WORDS = 24;

/** In store review, texts with these words are hidden, and the following ones are renamed. */
const HIDDEN = /vip|充值|尊卡|月卡/i;
const RENAMED: readonly (readonly [string, string])[] = [
  ['商店', '宝库'],
  ['商城', '宝库'],
  ['超值-回馈礼包', '礼包'],
  ['购买', '兑换'],
  ['限购', '兑换'],
  ['抢购', '兑换'],
  ['首充', '兑换'],
];

/** In store review no text speaks of recharge or purchases. */
export function changeText(text: string): string {
  if (!AppConfig.iosHide) return text;
  if (HIDDEN.test(text)) return '';
  return RENAMED.reduce((whole, [from, to]) => whole.split(from).join(to), text);
}

/** Prepares the label for a new text: it no longer waits for an earlier long one. */
function begin(label: Label): void {
  observer.off(TXT_EVENT_CHANGE, assignText, label);
  observer.off(TXT_EVENT_CHANGE, switchHtml, label);
  label.exText = label.params = null;
  if (callPlt('pid') === PID_WITH_WHOLE_WORDS) label.wordWrap = true;
  // The time identifies the text, so two texts of the same frame need different times.
  label.setTm = Math.max(getTimer(), label.setTm + 0.001);
}

type Arrived = (this: Label, hashCode: number, msg: string, setTm: number) => void;

/** If the text refers to a long one, makes the label wait for it and returns true. */
function wait(label: Label, text: string, arrived: Arrived): boolean {
  const use = longTexts.parse(text);
  if (!use) return false;
  label.exText = use.around;
  label.params = use.params;
  observer.on(TXT_EVENT_CHANGE, arrived as Fn, label);
  const known = longTexts.ask(use.reference, label.hashCode, label.setTm);
  if (known !== undefined) arrived.call(label, label.hashCode, known, label.setTm);
  return true;
}

/** All labels are told of each loaded text. Returns the complete text only if this label still waits for it. */
function take(label: Label, hashCode: number, msg: string, setTm: number): string | null {
  if (hashCode !== label.hashCode || setTm !== label.setTm) return null;
  const use = longTexts.parse(label.exText ?? '');
  const params = label.params ?? [];
  begin(label);
  // After a failed request the label keeps its old text.
  return use && msg ? longTexts.apply({ ...use, params }, msg) : null;
}

function assignText(this: Label, hashCode: number, msg: string, setTm: number): void {
  const text = take(this, hashCode, msg, setTm);
  if (text !== null) this.showText(reviewed(this, text));
}

function switchHtml(this: Label, hashCode: number, msg: string, setTm: number): void {
  const text = take(this, hashCode, msg, setTm);
  if (text === null) return;
  const runs = HtmlUtil.getHtmlStr(reviewed(this, text.replace(/#img#/gi, DIAMOND)));
  if (typeof runs !== 'string') this.showFlow(runs);
}

/** The picture code of a diamond, for texts with a price. */
const DIAMOND = '#[align:center]icn_dia01_png# ';

const reviewed = (label: Label, text: string): string => (label.reviewed ? changeText(text) : text);

textHooks.text = (label, text) => {
  begin(label);
  return wait(label, text, assignText) ? null : reviewed(label, text);
};

textHooks.flow = (label, flow) => {
  begin(label);
  if (typeof flow === 'string' && wait(label, flow, switchHtml)) return null;
  const runs = typeof flow === 'string' ? (HtmlUtil.getHtmlStr(flow) as TextRun[]) : flow;
  if (!AppConfig.iosHide) return runs;
  return runs.map((run) => ({ ...run, text: reviewed(label, run.text) }));
};
