import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { readNumber, writeNumber } from './readShownOrder';
import type { FaultRun } from './startFaultRun';

/** Types a number key by key, or pastes it, in the way of the user's language. */
export const typeNumber = (run: FaultRun, field: NumericStepperViewModel, plain: string): void => {
  const { faults, language, pick, random } = run;
  const way = random();
  const isPasted = way < 0.2;
  // A keyboard has one key for the decimal sign, which may be that of another language.
  const keyboard = language === 'en' ? 'de' : language;
  const text = isPasted ? writeNumber(plain, language) : pick([plain, writeNumber(plain, keyboard)]);
  run.leaveField();
  run.leaveField = () => field.isFocused && field.onInputBlur();
  field.onInputFocus();
  field.onInputChange('');
  if (isPasted) field.onInputChange(text);
  else for (const key of text) field.onInputChange(field.displayValue + key);
  // One digit too many, and a backspace.
  if (way > 0.8) for (const slip of [`${field.displayValue}5`, field.displayValue]) field.onInputChange(slip);
  // The market tells the field which of two readings is meant, and the field tells the user once it is left.
  if (/^[1-9]\d{0,2}[.,]\d{3}$/.test(field.displayValue)) run.leaveField();
  const shown = field.displayValue;
  if (Number(plain) && !field.isUnreadable && readNumber(shown, language) !== Number(plain))
    faults.push(`"${text}" reads as "${shown}"`);
  // A button may be pressed before the field has lost its focus.
  if (random() < 0.6) run.leaveField();
};

/** Mostly a good size. The others must not leave the app. Gives what was typed. */
export const chooseLots = (
  run: FaultRun,
  { maxOrderSize, minOrderSize }: ProtoOrvoSymbol,
  field: NumericStepperViewModel,
): string => {
  const { getLogin, pick, random } = run;
  const good = minOrderSize * Math.ceil(random() * 50);
  const bad = [0, minOrderSize / 2, minOrderSize * 3.5, maxOrderSize + minOrderSize, maxOrderSize * 100];
  // Too much for the margin. The other account has money enough for nearly everything.
  if (getLogin() === '5001') bad.push(95);
  const size = random() < 0.8 ? good : pick(bad);
  const text = random() < 0.05 ? '' : String(Number(size.toFixed(3)));
  typeNumber(run, field, text);
  return text;
};
