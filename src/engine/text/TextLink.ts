import { Label } from './Label.ts';

/** An underlined text that is tapped like a button. */
export class TextLink extends Label {
  constructor(text?: string) {
    super(text);
    this.underline = true;
    this.touchEnabled = true;
  }
}
