import { actionBound, makeObservable, observable } from 'mobx';
import { en, type StringTable } from './strings/en';

/** The language of the app and its texts. */
export class LocaleStore {
  locale = 'en';

  constructor() {
    makeObservable(this, { locale: observable, onLocaleChange: actionBound });
  }

  get strings(): StringTable {
    return en;
  }

  onLocaleChange(tag: string): void {
    this.locale = tag;
  }
}
