/** By the ids of fields, the client area's first message about each, for `resolveValidatorMessage`. */
export type KycFieldErrors = Readonly<Record<string, string>>;

/**
 * The client area has read the personal details and refused some of them. It may also refuse what neither step
 * asks for, and then both lists are empty.
 */
export class KycSubmitValidationError extends Error {
  override readonly name = 'KycSubmitValidationError';
  readonly nationalityFieldErrors: KycFieldErrors;
  readonly addressFieldErrors: KycFieldErrors;

  constructor(
    nationalityFieldErrors: KycFieldErrors,
    addressFieldErrors: KycFieldErrors,
    options?: ErrorOptions,
  ) {
    super('The personal details were refused', options);
    this.nationalityFieldErrors = nationalityFieldErrors;
    this.addressFieldErrors = addressFieldErrors;
  }
}
