import './gameVars.ts';
import { reloadPage } from './reloadPage.ts';

const KEY = 'language';
/** 1 is the original language, 2 the translation. */
export type Language = 1 | 2;

/** Private windows may have no store. */
function store(): Storage | undefined {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
}

/** Lets the player choose between the game's two languages, where the page offers it. */
export class LanSwitch {
  /** Reloads the page, as all texts are loaded at the start. */
  static change(language: Language): void {
    store()?.setItem(KEY, String(language));
    reloadPage();
  }

  /** Applies the stored choice; runs before any texts are loaded. */
  static restore(): void {
    const chosen = js_gameVars.openLanSwitch ? store()?.getItem(KEY) : null;
    if (chosen) js_gameVars.lan = chosen === '2' ? 1 : 0;
  }
}

LanSwitch.restore();
