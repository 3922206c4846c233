export type ChartIndicatorType = 'Bollinger Bands' | 'Stochastics' | 'rsi' | 'macd' | 'ma' | 'vol undr';

/** A number that the user has typed may be stored as its text. */
export type IndicatorValue = string | number | boolean;

/** An input or a parameter of an indicator. */
export type IndicatorField = {
  name: string;
  /** In English. The app translates the headings that it knows. */
  heading: string;
  /** "checkbox", "number", "text" or "select". A field of any other type is not shown. */
  type: string;
  value?: IndicatorValue;
  /** The default of an input. */
  defaultInput?: IndicatorValue;
  /** The default of a parameter. */
  defaultValue?: IndicatorValue;
  /** The choices of a select field: the label for each value. */
  options?: Record<string, string>;
  /** "auto" means `defaultColor`. */
  color?: string;
  defaultColor?: string;
};

export type IndicatorOutput = { name: string; heading: string; color: string };

export type IndicatorFieldAttributes = {
  min?: number;
  max?: number;
  step?: number;
  readonly?: boolean;
  hidden?: boolean;
};

/** What an indicator consists of. The page defines it, and the app's settings screen shows what it is told. */
export type IndicatorDefaultSettings = {
  inputs: IndicatorField[];
  parameters: IndicatorField[];
  outputs: IndicatorOutput[];
  attributes: Record<string, IndicatorFieldAttributes>;
};

/** The user's values for an indicator. */
export type IndicatorCustomSettings = {
  inputs: Record<string, IndicatorValue | undefined>;
  parameters?: {
    studyOverZonesEnabled?: IndicatorValue;
    studyOverBoughtValue?: IndicatorValue;
    studyOverSoldValue?: IndicatorValue;
    studyOverSoldColor?: string;
    studyOverBoughtColor?: string;
  };
  otherParameters?: {
    panelName?: IndicatorValue;
    underlayEnabled?: IndicatorValue;
    yaxisDisplayValue?: IndicatorValue;
    flippedEnabled?: IndicatorValue;
  };
  /** The colour of each output. */
  outputs?: Record<string, string>;
};

export type ChartIndicatorSetting = {
  type: ChartIndicatorType;
  name: string;
  enabled: boolean;
  /** Absent until the page has reported the definition, and so is `custom`. */
  default?: IndicatorDefaultSettings;
  custom?: IndicatorCustomSettings;
};

export type ChartIndicators = Record<ChartIndicatorType, ChartIndicatorSetting>;
