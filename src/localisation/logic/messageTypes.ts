import type en from '../messages/en.json';
import type { messageArguments } from './messageArguments';

/** The texts of one language as they are stored, each in the syntax of ICU messages. */
type EnglishMessages = typeof en;

/** A language may lack texts. English then takes their place. */
export type Messages = { readonly [name: string]: string | Messages };

type KeysOf<Node, Path extends string = ''> = {
  [Name in keyof Node & string]: Node[Name] extends string
    ? `${Path}${Name}`
    : KeysOf<Node[Name], `${Path}${Name}.`>;
}[keyof Node & string];

/** Every dotted key that has a text. */
export type MessageKey = KeysOf<EnglishMessages>;

/** Numbers are for the choice of words. What is printed comes formatted. */
export type MessageValue = string | number;
export type MessageValues = Readonly<Record<string, MessageValue>>;

type NamedValues<Names extends readonly string[]> = {
  readonly [Name in Names[number]]: Name extends 'count' ? number : MessageValue;
};

type MessageFunction<Arguments extends readonly unknown[]> = (
  ...values: {
    -readonly [Index in keyof Arguments]: Arguments[Index] extends readonly string[]
      ? NamedValues<Arguments[Index]>
      : MessageValue;
  }
) => string;

type Paths = typeof messageArguments;

/** What is read through the locale store's `t` alone, so that a text delivered over the air shows at once. */
type Delivered =
  | 'common.test'
  | 'common.today'
  | 'discoverScreen.browseCategories'
  | 'discoverScreen.categorySymbolsList'
  | 'discoverScreen.economicCalendarButton'
  | 'discoverScreen.economicCalendarTooltip'
  | 'discoverScreen.filters'
  | 'discoverScreen.heatmap'
  | 'discoverScreen.profileButton'
  | 'discoverScreen.symbolChartsComponent'
  | 'discoverScreen.weekendTrading'
  | 'discoverScreen.whatsMoving'
  | 'economicCalendar'
  | 'economicCalendarScreen'
  | 'historyScreenRedesign.orders.filter'
  | 'historyScreenRedesign.positions.detailsModal.managePosition'
  | 'historyScreenRedesign.positions.filter'
  | 'homeScreen.accountStatusWidget.completeRegistration'
  | 'profileMenuScreen.insights'
  | 'registerDobScreen.dobInput.errorRequired'
  | 'registerPhoneNumberScreen.errors.invalid'
  | 'registerPhoneNumberScreen.errors.required'
  | 'sca.onboarding.createTradingAccount.accountType.tooltipsSheet.rows'
  | 'sca.onboarding.createTradingAccount.submitError'
  | 'sca.onboarding.setupAccount.zelvarinPro.requirements'
  | 'sca.onboarding.verifyIdentity'
  | 'temporaryAccountView.buttons.verificationInProgress'
  | 'temporaryAccountView.messages.verificationInProgress';

type Entry<Node, Path extends string> = Path extends keyof Paths
  ? MessageFunction<Paths[Path]>
  : Node extends string
    ? string
    : Table<Node, `${Path}.`>;

type Table<Node, Path extends string = ''> = {
  readonly [Name in keyof Node & string as `${Path}${Name}` extends Delivered ? never : Name]: Entry<
    Node[Name],
    `${Path}${Name}`
  >;
};

/** The texts of one language as screens read them: texts, and functions that put values into a text. */
export type StringTable = Table<EnglishMessages>;
