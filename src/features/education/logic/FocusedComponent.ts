/** In points from the upper left corner of the app, in every layout. */
export type Layout = { x: number; y: number; width: number; height: number };

export type EducationTooltip = {
  strings: { title: string; description: string; dismissButton: string };
  /** Where the tooltip's tongue is: "top" for one below its target, "bottom" for one above. */
  tongueSide: 'top' | 'bottom';
  tooltipAlignment: 'start' | 'center' | 'end';
  testId?: string;
  /** The counter shows with both numbers only. */
  currentStep?: number;
  totalSteps?: number;
};

/** Where a control is, and the list or screen that shows it. */
export type Place = { layout: Layout; area: Layout };

/** A control on the screen, and what is said about it. */
export type FocusedComponent = Place & { tooltip: EducationTooltip };
