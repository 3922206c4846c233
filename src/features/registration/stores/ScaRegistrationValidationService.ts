import type { AuthService } from '#/features/auth/logic/AuthService';

/** Under which rules a field is judged. */
export type RegistrationProbeContext = { country: string; licence: string };

type Names = { firstName: string; lastName: string; chineseName?: string };

const readErrorKeys = (failure: unknown, field: string): string[] => {
  const { errors } = (failure ?? {}) as {
    errors?: { children?: Record<string, { errors?: unknown } | undefined> | null } | null;
  };
  const keys = errors?.children?.[field]?.errors;
  return Array.isArray(keys) ? keys : [];
};

/**
 * Asks the client area whether it would take an answer, before the user goes on. A check never fails: what cannot
 * be checked now is judged with the registration.
 */
export class ScaRegistrationValidationService {
  private readonly dependencies: { readonly authService: Pick<AuthService, 'registerWithSca'> };

  constructor(dependencies: ScaRegistrationValidationService['dependencies']) {
    this.dependencies = dependencies;
  }

  readonly validateUsername = async (username: string, context: RegistrationProbeContext) =>
    (await this.probe({ username }, context)).username;

  readonly validatePhone = async (phone: string, context: RegistrationProbeContext) =>
    (await this.probe({ phone }, context)).phone;

  readonly validateName = ({ firstName, lastName, chineseName }: Names, context: RegistrationProbeContext) =>
    this.probe({ firstName, lastName, chineseName: chineseName?.trim() || undefined }, context);

  /** The keys of what is wrong with each field. */
  private async probe<Fields extends Record<string, string | undefined>>(
    fields: Fields,
    context: RegistrationProbeContext,
  ): Promise<Record<keyof Fields, string[]>> {
    // No registration has this title, so it is refused as a whole, with all that is wrong.
    const failure = await this.dependencies.authService
      .registerWithSca({ title: 'INVALID_TITLE', ...context, ...fields })
      .then(
        () => undefined,
        (error: unknown) => error,
      );
    return Object.fromEntries(
      Object.keys(fields).map((field) => [field, readErrorKeys(failure, field)]),
    ) as Record<keyof Fields, string[]>;
  }
}
