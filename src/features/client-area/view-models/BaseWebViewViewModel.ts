import { actionBound, makeObservable, observable, observableRef } from 'mobx';

/** What a web page within the app shows. */
export class BaseWebViewViewModel {
  /** Nothing until it is known which page it is. */
  source: { uri: string } | undefined;
  /** The page is covered until it has loaded. */
  isWebViewLoaderShown = true;

  constructor(source?: { uri: string }) {
    this.source = source;
    makeObservable(this, {
      source: observableRef,
      isWebViewLoaderShown: observable,
      setSource: actionBound,
      onLoadStart: actionBound,
      onLoadEnd: actionBound,
    });
  }

  setSource(source: { uri: string }): void {
    this.source = source;
  }

  onLoadStart(): void {
    this.isWebViewLoaderShown = true;
  }

  onLoadEnd(): void {
    this.isWebViewLoaderShown = false;
  }
}
