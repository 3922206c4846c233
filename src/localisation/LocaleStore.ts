import { actionBound, makeObservable, observable } from 'mobx';
import { en as messages } from './messages/en';
import { en, type StringTable } from './strings/en';

/** The language of the app and its texts. */
export class LocaleStore {
  locale = 'en';

  constructor() {
    makeObservable(this, { locale: observable, onLocaleChange: actionBound });
  }

  /** The texts of the screens. */
  get strings(): StringTable {
    return en;
  }

  /** The message under a dotted key; the key itself when there is none. */
  readonly t = (key: string): string => {
    const message = key
      .split('.')
      .reduce<unknown>((node, name) => (node as Record<string, unknown> | undefined)?.[name], messages);
    return typeof message === 'string' ? message : key;
  };

  onLocaleChange(tag: string): void {
    this.locale = tag;
  }
}
