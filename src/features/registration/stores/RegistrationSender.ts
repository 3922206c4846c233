import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { RequestCancelledError } from '#/state/RequestStore';
import { extractAuth0ErrorCode } from '../logic/extractAuth0ErrorCode';
import { hasChineseName, hasSecondSurname } from '../logic/extraNames';
import type { RegisterFormValues } from '../logic/RegisterFormValues';
import { ScaRegistrationError } from '../logic/ScaRegistrationError';
import type { RegistrationStatusStore } from './RegistrationStatusStore';

export type SenderDependencies = {
  readonly authStore: Pick<
    MobileAuthStore,
    | 'authenticate'
    | 'isAuthorized'
    | 'refreshTokensWithoutLogout'
    | 'registerSocialWithSca'
    | 'registerWithSca'
    | 'tryToRefreshTokens'
    | 'userId'
  >;
  readonly registrationStatusStore: Pick<RegistrationStatusStore, 'isPending'>;
};

const CONFLICT = 409;
const SERVER_ERROR = 500;

const toAnswers = (form: RegisterFormValues) => {
  const { country, legalEntity, phone, firstName, lastName, dateOfBirth, communicationConsent } = form;
  return {
    country,
    legalEntity,
    phone,
    firstName,
    lastName,
    // Only what this country asks for: an answer may be left over from one that was chosen before.
    secondSurname: (hasSecondSurname(country) && form.secondSurname) || undefined,
    chineseName: (hasChineseName(country) && form.chineseName) || undefined,
    dateOfBirth,
    communicationConsent,
    details: { acquisitionSource: 'zv-mobile' },
  };
};

type Answers = ReturnType<typeof toAnswers>;
type Credentials = Pick<RegisterFormValues, 'username' | 'password'>;
/** Who has pressed the button. */
type Applicant = Credentials & { userId: string | null };

/** Whether it leaves open if there is a user now: the reply got lost, or somebody was there before. */
const leavesOpen = (error: unknown): boolean =>
  !(error instanceof ScaRegistrationError) || error.code === CONFLICT || error.code >= SERVER_ERROR;

/** Registers a person with the client area, and only once, even if a reply gets lost. */
export class RegistrationSender {
  private readonly dependencies: SenderDependencies;
  /** Whom the client area has taken, although the session may not name its user yet. */
  private registeredSocialUserId: string | null | undefined = undefined;
  /** A failure that has left open whether there is a user. */
  private lostReply: unknown = undefined;

  constructor(dependencies: SenderDependencies) {
    this.dependencies = dependencies;
  }

  async send(form: RegisterFormValues): Promise<void> {
    const { authStore } = this.dependencies;
    const { username, password } = form;
    // Taken at once, for the user may leave the form meanwhile.
    const answers = toAnswers(form);
    if (!authStore.isAuthorized && this.lostReply) {
      // Whoever can log in goes on as somebody who is signed in. Only a refusal says that there is nobody yet.
      await authStore.authenticate(username, password).catch((error: unknown) => {
        if (!extractAuth0ErrorCode(error)) throw error;
      });
    }
    if (authStore.isAuthorized) await this.registerSignedIn(answers, { username, password });
    else {
      const registration = { ...answers, username, password };
      await this.attempt(() => authStore.registerWithSca(registration));
    }
  }

  private async registerSignedIn(answers: Answers, credentials: Credentials): Promise<void> {
    const { authStore, registrationStatusStore } = this.dependencies;
    const { userId } = authStore;
    const applicant = { ...credentials, userId };
    const isTaken = userId === this.registeredSocialUserId;
    const wasInDoubt = this.lostReply !== undefined;
    if (await this.hasUser(applicant, { forceRefresh: isTaken || wasInDoubt })) return;
    if (!isTaken) {
      try {
        await this.attempt(() => authStore.registerSocialWithSca(answers));
      } catch (error) {
        // The request before may have arrived just before this one, which is then refused.
        const isInDoubt = wasInDoubt || this.lostReply !== undefined;
        if (isInDoubt && (await this.hasUser(applicant, { forceRefresh: true }))) return;
        throw error;
      }
      this.registeredSocialUserId = userId;
      if (!registrationStatusStore.isPending) return;
      if (await this.hasUser(applicant, { forceRefresh: true })) return;
    }
    throw new Error('[RegistrationSender] Registered, but the session has not picked it up yet');
  }

  private async attempt(register: () => Promise<void>): Promise<void> {
    this.lostReply = undefined;
    try {
      await register();
    } catch (error) {
      if (leavesOpen(error)) this.lostReply = error;
      throw error;
    }
  }

  /** Only renewed tokens tell of a user that was made since. */
  private async hasUser(applicant: Applicant, options: { forceRefresh: boolean }): Promise<boolean> {
    const { authStore, registrationStatusStore } = this.dependencies;
    const isRenewed = await authStore.refreshTokensWithoutLogout(options);
    // Whoever has logged out meanwhile is not signed in again, and wants to hear of no failure.
    if (authStore.userId !== applicant.userId) throw new RequestCancelledError();
    if (!isRenewed) await this.beginSessionAnew(applicant);
    return !registrationStatusStore.isPending;
  }

  /** A renewal whose reply got lost may have used up its token, and then no later one succeeds. */
  private async beginSessionAnew({ username, password }: Credentials): Promise<void> {
    const { authStore } = this.dependencies;
    try {
      if (password) await authStore.authenticate(username, password);
      // Without a password here, a session that is over ends, and the user signs in again.
      else if (!(await authStore.tryToRefreshTokens({ forceRefresh: true }))) {
        throw new Error('[RegistrationSender] The session is over');
      }
    } catch (error) {
      throw this.lostReply ?? error;
    }
  }
}
