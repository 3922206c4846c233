const REMEMBERED_PRICES = 32;

/** Whether the crosshair is on and at which price, between what the app has stored and what the user does. */
export class CrosshairState {
  isOn = false;
  /** Nothing until the crosshair has found its place on the scale. */
  price: number | undefined;
  /** The user has it under the finger, and what the app says now is older than that. */
  isHeld = false;

  private wantedPrice: number | undefined;
  /** The app repeats its stored price with every message, and answers each report with it. */
  private knownPrices: number[] = [];

  receive(isOn: boolean, price: number | undefined): void {
    if (this.isHeld) return;
    if (!isOn) {
      this.switchOff();
      return;
    }
    if (price !== undefined && (!this.isOn || !this.knownPrices.includes(price))) {
      this.wantedPrice = price;
      this.remember(price);
    }
    this.isOn = true;
  }

  /** Takes the price that the app asked for if that is in view. Else it stays, or begins at `fallback`. */
  settle(isInView: (price: number) => boolean, fallback: number): number {
    if (this.wantedPrice !== undefined && isInView(this.wantedPrice)) this.price = this.wantedPrice;
    this.wantedPrice = undefined;
    this.price ??= fallback;
    return this.price;
  }

  /** Other bars bring another scale, on which it finds its place anew. */
  unsettle(): void {
    this.wantedPrice ??= this.price;
    this.price = undefined;
  }

  switchOff(): void {
    this.isOn = false;
    this.price = undefined;
    this.wantedPrice = undefined;
  }

  remember(price: number): void {
    this.knownPrices = [...this.knownPrices, price].slice(-REMEMBERED_PRICES);
  }
}
