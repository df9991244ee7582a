import { Component } from '#core/views/Component';
import type { ResultVo } from './BattleWinFailModel.ts';

/** What a play tells of a victory besides the rewards. */
export class WinSubView extends Component {
  override anima = 0;
  setData(_result: ResultVo): void {}
}
