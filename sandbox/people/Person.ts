import type { ClientAreaAccount, ScaUser } from '../../src/network/client-area/clientAreaReplies.ts';
import type { Application } from '../application/Application.ts';
import type { RegistrationFields } from '../application/judgeRegistration.ts';

/** Its balance is the one it starts with. From then on the desk keeps it. */
export type SandboxAccount = Omit<ClientAreaAccount, 'connectorUrl'>;

export type SandboxUser = Omit<ScaUser, 'email'> & { phone?: string; dateOfBirth?: string };

/** Somebody who can sign in. */
export type Person = {
  email: string;
  password: string;
  /** What the identity provider calls this person. */
  identity: string;
  /** The six digits that a second factor would show. Absent: the password is enough. */
  pin?: string;
  /** What every attempt to sign in gets instead. */
  refusal?: { status: number; error: string };
  /** The client area's record. Absent: the registration is not finished. */
  user?: SandboxUser;
  /** What this person has registered with. */
  registration?: RegistrationFields;
  application: Application;
  accounts: SandboxAccount[];
  oneClickTradingEnabled?: boolean;
};
