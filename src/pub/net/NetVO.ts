/**
 * One message, or a record inside one. The fields of its layout are members beside `command`; their types come
 * from the message's declaration (`Msg`).
 */
export class NetVO {
  /** The message id as text, or the record type's name. */
  command: string;

  constructor(command: number | string) {
    this.command = String(command);
  }
}
