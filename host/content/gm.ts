/*
 * Prepares openings of the GM views; steps run in order, so a list opens before its entry is
 * chosen.
 */
import type { Content } from '../Content.ts';

export const openings: Content['openings'] = {
  'GMView commands': { steps: ['txt2'] },
  'GMView damage meter': { steps: ['txt2', 'typeList.12', 'btnSend'] },
  'GMPKView battlefield': { steps: [300, 'comBoxTI.comBox.btn_openList', 'comBoxTI.comBox.list.1', 300] },
  'GMPKView choices': { steps: [300, 'comBoxNSNM.comBox.btn_openList', 300] },
};
