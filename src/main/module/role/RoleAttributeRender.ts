import { StringUtil } from '#pub';
import { heroModel } from '#core/player/HeroModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import type { PropertyRow } from '#core/tables/rows';

/** The attributes that screens list: group 1 has the basic ones, group 2 the advanced ones. */
export const attributesOf = (group: 1 | 2): PropertyRow[] =>
  config.propertytype.list.filter(({ protype, display }) => protype === group && !display);

/** The server's records name an attribute by its id, or by its key in upper or lower case. */
function valueOf({ id, key }: PropertyRow): number {
  const { playerProps } = heroModel;
  return playerProps[id] || playerProps[key] || playerProps[key.toLowerCase()] || 0;
}

/** An attribute with its value in `heroModel.playerProps`. */
export class RoleAttributeRender extends Row('RoleAttributeRenderSkin')<PropertyRow> {
  protected override dataChanged(): void {
    const { data, txtName, txtValue } = this;
    const value = valueOf(data);
    txtName.text = `${StringUtil.getNameStr(data.name)} :`;
    txtValue.text = data.type ? `${value / 100}%` : value;
  }
}
