import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { isRTL } from '#/platform/language/layoutDirection';

const optionLabelKeys = new Map(
  Object.entries({
    Close: 'close',
    Open: 'open',
    High: 'high',
    Low: 'low',
    'Simple (SMA)': 'simple',
    'Exponential (EMA)': 'exponential',
    'Weighted (WMA)': 'weighted',
    'Smoothed (SMMA)': 'smoothed',
    'Own panel': 'ownPanel',
    'Price chart': 'priceChart',
    Right: 'right',
    Left: 'left',
    None: 'none',
  } as const),
);

type LabelKey = NonNullable<ReturnType<typeof optionLabelKeys.get>>;

export type InputOption = { label: string; value: string };

/** The choices of a select field. The chart page words them in English; one not known here stays as it is. */
export const getInputOptions = (
  options: Record<string, string> | undefined,
  labels: Partial<Record<LabelKey, string>>,
): InputOption[] =>
  Object.entries(options ?? {}).map(([value, label]) => {
    const key = optionLabelKeys.get(label);
    // From right to left a formula such as "(H + L) / 2" would read as another.
    return { label: (key && labels[key]) || (isRTL ? changeTextDirection(label, 'ltr') : label), value };
  });
