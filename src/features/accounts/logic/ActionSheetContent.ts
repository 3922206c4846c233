export type ActionSheetOption = {
  id: number;
  title: string;
  buttonType: 'Primary' | 'Destructive' | 'Link';
  onPress: () => unknown;
  testID?: string;
};

/** A sheet with a question and one button for each answer. */
export type ActionSheetContent = {
  id: string;
  title: string;
  subtitle?: string;
  options: readonly ActionSheetOption[];
  /** The sheet came into view. */
  onViewSheet?: () => void;
  /** The user dismissed the sheet. */
  onCloseSheet?: () => void;
};

/** Shows such sheets over whatever screen there is. */
export interface ActionSheetController {
  show(content: ActionSheetContent): void;
  /** Does nothing when that sheet is not showing. */
  hide(id: string): void;
}
