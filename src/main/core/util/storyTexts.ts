import { Registry } from '../Registry.ts';
import { userModel } from '../player/UserModel.ts';

/** What stories can say of the player: `${mygod}`. Where a variable has no value it stays in the text. */
export const storyVariables = new Registry<string, () => string | undefined>('Story variable');

storyVariables.add('usename', () => userModel.name);
storyVariables.add('usesex', () => (userModel.sex === 1 ? 'Female' : 'Male'));

/** Fills the variables of a text, whatever the case of their names. */
export const fillStory = (text: string): string =>
  text &&
  text.replace(/\$\{(\w+)\}/g, (all, name: string) => storyVariables.get(name.toLowerCase())?.() ?? all);
