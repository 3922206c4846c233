/** Where one line of the order stands, between what the app says and what the user does. */
export class OrderLineState {
  private restingPrice: number | undefined;
  private draggedPrice: number | undefined;
  private reportedPrice: number | undefined;
  /** The app's money figure is for the price that it last heard of. */
  private isAnswerOwed = false;

  get price(): number | undefined {
    return this.draggedPrice ?? this.restingPrice;
  }

  get isMoneyCurrent(): boolean {
    return this.draggedPrice === undefined && !this.isAnswerOwed;
  }

  /**
   * Without `overwrite` the price is the echo of a drag, and may be older than the line's. That of the last drag
   * counts: an order that the app sent before it heard of the drag may have put the line back.
   */
  receive(price: number | undefined, overwrite: boolean): void {
    const counts = overwrite || price === this.reportedPrice;
    if (counts || price === undefined || this.restingPrice === undefined) this.restingPrice = price;
    this.isAnswerOwed = false;
  }

  drag(price: number): void {
    this.draggedPrice = price;
  }

  /** The price to report, unless the line is where the app has it. */
  drop(): number | undefined {
    const price = this.draggedPrice;
    this.draggedPrice = undefined;
    if (price === undefined || price === this.restingPrice) return undefined;
    this.restingPrice = price;
    this.reportedPrice = price;
    this.isAnswerOwed = true;
    return price;
  }

  cancelDrag(): void {
    this.draggedPrice = undefined;
  }
}
