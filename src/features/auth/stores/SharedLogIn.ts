import { otherTabs, type TabChannel } from '#/platform/lifecycle/otherTabs';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { AuthCredentials, LogIn } from '../logic/AuthService';

/** A busy tab may take a while to answer, and one that sleeps never does. */
const LONGEST_ANSWER_MS = 2000;
const MOST_NOTES = 30;
/** In place of the number of renewals: there are no newer tokens than none. */
const OVER = Number.MAX_SAFE_INTEGER;

type Message =
  | { readonly type: 'tokens'; readonly credentials: AuthCredentials }
  | { readonly type: 'question'; readonly renewals: number }
  | { readonly type: 'end' };

type Parameters = {
  /** Another tab has renewed the tokens. */
  onNewer: (credentials: AuthCredentials) => void;
  /** The user has logged out in another tab. */
  onEnd: () => void;
};

/** How far the latest log-ins have come, for tabs that were asleep or closed meanwhile. */
const notes = new MmkvStorage<readonly LogIn[]>({
  instance: () => openKeyValueStore('log-ins'),
  key: 'latest',
  example: [{ id: '', renewals: 0 }, 'id', 'renewals'],
});

const readNote = (id: string): number => notes.getSync()?.find((note) => note.id === id)?.renewals ?? 0;

const writeNote = (note: LogIn): void => {
  const others = (notes.getSync() ?? []).filter(({ id }) => id !== note.id);
  notes.setSync([note, ...others].slice(0, MOST_NOTES));
};

/**
 * The log-in that this tab has in common with its copies: a browser that duplicates a tab copies the tokens, too. The
 * newest tokens count in all of them, and a log-out ends them all. Tabs with a log-in of their own are no copies.
 */
export class SharedLogIn {
  private readonly parameters: Parameters;
  private credentials: AuthCredentials | undefined;
  private channel: TabChannel | undefined;
  private onAnswer = () => {};

  constructor(parameters: Parameters) {
    this.parameters = parameters;
  }

  /** Takes the tokens that this tab has from now on. */
  follow(credentials: AuthCredentials | undefined): void {
    const id = credentials?.logIn?.id;
    if (id !== this.credentials?.logIn?.id) {
      this.channel?.close();
      this.channel = id
        ? otherTabs.join(`log-in ${id}`, (message) => this.hear(message as Message))
        : undefined;
    }
    this.credentials = credentials;
    this.endIfOver();
  }

  /** Hands new tokens to the others. */
  share(credentials: AuthCredentials): void {
    this.follow(credentials);
    if (!this.channel || !credentials.logIn) return;
    writeNote(credentials.logIn);
    this.post({ type: 'tokens', credentials });
  }

  /** Logs the user out in the others. */
  end(): void {
    const { logIn } = this.credentials ?? {};
    if (this.channel && logIn) writeNote({ ...logIn, renewals: OVER });
    this.post({ type: 'end' });
    this.follow(undefined);
  }

  /** Does what only one tab may do at a time, with the newest tokens that any of them has. */
  async inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const { logIn } = this.credentials ?? {};
    if (!logIn) return work();
    const endTurn = await otherTabs.takeTurn(`log-in ${logIn.id}`);
    try {
      await this.catchUp();
      return await work();
    } finally {
      endTurn();
    }
  }

  /** The notes are up to date when the turn comes. Messages, which bring the tokens, may still be under way. */
  private async catchUp(): Promise<void> {
    this.endIfOver();
    const { id = '', renewals = 0 } = this.credentials?.logIn ?? {};
    if (readNote(id) <= renewals) return;
    await new Promise<void>((resolve) => {
      this.onAnswer = resolve;
      setTimeout(resolve, LONGEST_ANSWER_MS);
      this.post({ type: 'question', renewals });
    });
  }

  private endIfOver(): void {
    const id = this.credentials?.logIn?.id;
    if (this.channel && id && readNote(id) === OVER) this.hear({ type: 'end' });
  }

  private post(message: Message): void {
    this.channel?.post(message);
  }

  private hear(message: Message): void {
    const { renewals = 0 } = this.credentials?.logIn ?? {};
    if (message.type === 'end') {
      this.follow(undefined);
      this.parameters.onEnd();
    } else if (message.type === 'question') {
      if (this.credentials && renewals > message.renewals) {
        this.post({ type: 'tokens', credentials: this.credentials });
      }
    } else if ((message.credentials.logIn?.renewals ?? 0) > renewals) {
      this.credentials = message.credentials;
      this.parameters.onNewer(message.credentials);
      this.onAnswer();
    }
  }
}
