import { HtmlUtil } from '#pub';
import { Registry } from '../Registry.ts';
import { userModel } from '../player/UserModel.ts';

/** What stories can say of the player: `${mygod}`. Where a variable has no value it stays in the text. */
export const storyVariables = new Registry<string, () => string | undefined>('Story variable');

storyVariables.add('usename', () => userModel.name);
storyVariables.add('usesex', () => (userModel.sex === 1 ? 'Female' : 'Male'));

const VARIABLE = /\$\{(\w+)\}/g;
const valueOf = (all: string, name: string): string => storyVariables.get(name.toLowerCase())?.() ?? all;

/** Fills the variables of a text, whatever the case of their names. */
export const fillStory = (text: string): string => text && text.replace(VARIABLE, valueOf);

/** Fills a story's text that has tags: a name shows as it was typed. */
export const fillStoryMarkup = (text: string): string =>
  text && text.replace(VARIABLE, (all, name: string) => HtmlUtil.escape(valueOf(all, name)));
