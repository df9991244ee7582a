/*
 * Registers the engine's classes under the names that layouts use in `is`, and passes on the
 * modules of the ui. The registration happens on import, so it has to run before a layout is
 * planned: `classOf` throws for an unknown kind, and the plan then puts an empty group in its
 * place.
 */
import { Img } from '../display/Img.ts';
import { Group } from '../layout/Group.ts';
import { BitmapLabel } from '../text/BitmapLabel.ts';
import { Label } from '../text/Label.ts';
import { TextLink } from '../text/TextLink.ts';
import { Button } from './Button.ts';
import { CheckBox } from './CheckBox.ts';
import { ColorRect } from './ColorRect.ts';
import { defineKind } from './kinds.ts';
import { List } from './List.ts';
import { HSlider } from './HSlider.ts';
import { ProgressBar } from './ProgressBar.ts';
import { Scroller } from './Scroller.ts';
import { TextInput } from './TextInput.ts';
import { ViewStack } from './ViewStack.ts';

const align = { align: 'textAlign', valign: 'verticalAlign' };
/**
 * The same short name can stand for different members: `color` is `textColor` here but `tint` for
 * pictures.
 */
const text = { ...align, color: 'textColor', font: 'fontFamily', wrap: 'wordWrap' };
const picture = { src: 'source', color: 'tint' };

// The names have to match the keys of `Kinds` in skin.ts by hand, since `defineKind` takes any
// string.
defineKind('group', Group);
defineKind('image', Img, picture);
defineKind('rect', ColorRect, picture);
defineKind('label', Label, text);
defineKind('textLink', TextLink, text);
defineKind('bitmapLabel', BitmapLabel, align);
defineKind('button', Button);
defineKind('checkBox', CheckBox);
defineKind('scroller', Scroller);
defineKind('viewStack', ViewStack);
defineKind('progressBar', ProgressBar);
defineKind('slider', HSlider);
// Names that aren't mapped, such as `maxChars`, are set on the member of the same name.
defineKind('input', TextInput, { color: 'textColor' });
defineKind('list', List, {
  row: 'itemRendererSkinName',
  rowClass: 'itemRenderer',
  virtual: 'useVirtualLayout',
});

export * from './skin.ts';
export * from './skins.ts';
export * from './kinds.ts';
export * from './UIComponent.ts';
export * from './ColorRect.ts';
export * from './Button.ts';
export * from './CheckBox.ts';
export * from './ItemRenderer.ts';
export * from './ListCollection.ts';
export * from './List.ts';
export * from './SpareRows.ts';
export * from './Scroller.ts';
export * from './ListPager.ts';
export * from './ViewStack.ts';
export * from './ProgressBar.ts';
export * from './HSlider.ts';
export * from './TextInput.ts';
