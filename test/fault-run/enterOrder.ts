import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { desk } from '../startStores';
import { readNumber, writeNumber } from './readShownOrder';
import { ACCOUNTS, type FaultRun, pause } from './startFaultRun';

/** Types a number key by key, or pastes it, in the way of the user's language. */
export const typeNumber = (
  { faults, language, pick, random }: FaultRun,
  field: NumericStepperViewModel,
  plain: string,
): void => {
  const isPasted = random() < 0.2;
  // A keyboard has one key for the decimal sign, which may be that of another language.
  const text = isPasted ? writeNumber(plain, language) : pick([plain, writeNumber(plain, language)]);
  field.onInputFocus();
  field.onInputChange('');
  if (isPasted) field.onInputChange(text);
  else for (const key of text) field.onInputChange(field.displayValue + key);
  const shown = field.displayValue;
  if (Number(plain) && readNumber(shown, language) !== Number(plain))
    faults.push(`"${text}" reads as "${shown}"`);
  // A press on a button may come before the field has lost its focus.
  if (random() < 0.6) field.onInputBlur();
};

/** Mostly a good size. The others must not leave the app. */
export const chooseLots = (
  run: FaultRun,
  { maxOrderSize, minOrderSize }: ProtoOrvoSymbol,
  field: NumericStepperViewModel,
): void => {
  const { getLogin, pick, random } = run;
  const good = minOrderSize * Math.ceil(random() * 50);
  const bad = ['', '0', minOrderSize / 2, minOrderSize * 3.5, maxOrderSize + minOrderSize, maxOrderSize * 100];
  // The other account has money enough for nearly everything.
  if (getLogin() === '5001') bad.push(95);
  const size = random() < 0.8 ? good : pick(bad);
  typeNumber(run, field, typeof size === 'string' ? size : String(Number(size.toFixed(3))));
};

/** Moves the price of an instrument a little, and maybe back, while somebody makes up their mind. */
export const movePrice = async ({ pick, random }: FaultRun, symbol: string): Promise<void> => {
  const prices: Record<string, number> = { ...ACCOUNTS['5001'].prices, ...ACCOUNTS['5004'].prices };
  const price = prices[symbol];
  if (!price) return;
  await desk.pinPrice(symbol, Number((price + pick([1, -1]) * random() * 0.003).toFixed(5)));
  await pause(random() * 60);
};
