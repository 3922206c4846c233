import { useNavigation } from '@react-navigation/native';

/** Whether the screen lies within a tab. There the bar of the tabs keeps it clear of the phone's lower edge. */
export const useIsInTab = (): boolean => !!useNavigation().getParent('MainTabStack');
