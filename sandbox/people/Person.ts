import type {
  ClientAreaAccount,
  ScaUser,
  ScaVerification,
} from '../../src/network/client-area/clientAreaReplies.ts';

/** Its balance is the one it starts with. From then on the desk keeps it. */
export type SandboxAccount = Omit<ClientAreaAccount, 'connectorUrl'>;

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
  user?: Omit<ScaUser, 'email'>;
  /** What is not verified yet. */
  verification?: Partial<ScaVerification>;
  accounts: SandboxAccount[];
  oneClickTradingEnabled?: boolean;
};
