import { copyFields } from '../helpers/copy-fields';

/**
 * A record that holds exactly what the server sent.
 * Subclasses write their fields with `declare`: any other declaration would clear what has been copied.
 */
export class BaseModel<Fields extends object = object> {
  constructor(fields?: Fields) {
    copyFields(fields, this);
  }
}
