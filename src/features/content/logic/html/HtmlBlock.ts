export type HtmlMarks = {
  isBold?: boolean;
  isItalic?: boolean;
  isUnderlined?: boolean;
  isStruck?: boolean;
  /** An address that may be opened. */
  link?: string;
};

export type HtmlSpan = { text: string; marks: HtmlMarks };

export type HtmlCell = { spans: HtmlSpan[]; isHeader: boolean; columns: number; rows: number };

export type HtmlTextLook = 'body' | 'caption' | 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6';

export type HtmlContent =
  | { type: 'text'; look: HtmlTextLook; spans: HtmlSpan[] }
  /** The ratio of width to height is what its author says, and may be wrong. */
  | { type: 'picture'; uri: string; label?: string; ratio?: number }
  | { type: 'table'; rows: HtmlCell[][] }
  | { type: 'rule' };

/** One stands under the other. What lay in one another is flat by now, so that no depth can overflow anything. */
export type HtmlBlock = HtmlContent & {
  /** The number of lists around it. */
  depth: number;
  /** A bullet or a number before it. */
  marker?: string;
  isQuoted: boolean;
};
