import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';

/**
 * The navigation of the screen that asks. In a stack that fills the whole app this is the one of `Main`, which
 * leads to any of its routes and can lay a second `Main` over the first.
 */
export const useRootNavigation = () => useNavigation<NavigationProp<ParamListBase>>();
