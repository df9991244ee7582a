import { StringUtil } from '#pub';
import { heroModel } from '#core/player/HeroModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import type { PropertyRow } from '#core/tables/rows';

/** The attributes that screens list: the base ones and the advanced ones. */
export const attributesOf = (group: 1 | 2): PropertyRow[] =>
  config.propertytype.list.filter(({ protype, display }) => protype === group && !display);

/** Records have attributes by their ids, or by their keys in either case. */
function valueOf({ id, key }: PropertyRow): number {
  const { playerProps } = heroModel;
  return playerProps[id] || playerProps[key] || playerProps[key.toLowerCase()] || 0;
}

/** An attribute of the record that the screen shows. */
export class RoleAttributeRender extends Row('RoleAttributeRenderSkin')<PropertyRow> {
  protected override dataChanged(): void {
    const { data, txtName, txtValue } = this;
    const value = valueOf(data);
    txtName.text = `${StringUtil.getNameStr(data.name)} :`;
    txtValue.text = data.type ? `${value / 100}%` : value;
  }
}
