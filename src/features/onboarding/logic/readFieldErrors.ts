/** By field, what is wrong with it: keys of the client area's texts, or texts. */
export type FieldErrors = Readonly<Record<string, readonly string[]>>;

type Refusal = {
  errors?: { children?: Readonly<Record<string, { errors?: unknown } | null>> | null } | null;
};

/** From the body of a refusal, which may be anything. */
export const readFieldErrors = (body: unknown): FieldErrors => {
  const fields = Object.entries((body as Refusal | undefined)?.errors?.children ?? {}).map(
    ([field, child]) =>
      [field, [child?.errors ?? []].flat().filter((error) => typeof error === 'string')] as const,
  );
  return Object.fromEntries(fields.filter(([, errors]) => errors.length > 0));
};
