export type TabListItem = {
  /** Its test ids begin with this. */
  id: string;
  label: string;
  selected: boolean;
  onPress: (id: string) => void;
};
