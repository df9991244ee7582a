/*
 * Two popups read a trimmed name, add an entry to the shared model and close with the name, which
 * GMPKView waits for to select the entry. A blank name leaves the popup open.
 */
import { View } from '#core/views/View';
import { gmModel } from './GMModel.ts';

const field = (key: string) => ({ key, val: '', oVal: '' });

/** Adds the configuration of a player. Closes with its name. */
export class GMPKRoleAddView extends View('GMPKRolePZSkin') {
  override onOpen(): void {
    this.inputName.data = field('名称');
    this.inputID.data = field('ID');
    this.btnAdd.clk(() => {
      const name = this.inputName.text.trim();
      if (!name) return;
      // A blank or unreadable id becomes 0, the mark of a fighter made on the client.
      gmModel.addFighter(name, parseInt(this.inputID.text, 10) || 0);
      this.close(2, name);
    }, this);
  }
}

/** Adds a battlefield. */
export class GMPKFieldAddView extends View('GMPKZCPZSkin') {
  override onOpen(): void {
    this.inputName.data = field('名称');
    this.btnAdd.clk(() => {
      const name = this.inputName.text.trim();
      if (!name) return;
      gmModel.addBattlefield(name);
      this.close(2, name);
    }, this);
  }
}
