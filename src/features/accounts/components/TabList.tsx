/*
 * Lays out tabs side by side and keeps no selection itself. Which tab is selected comes in with
 * `tabs`, and a press leaves through that item's own `onPress`.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import type { TabListItem } from '../logic/TabListItem';
import { type TabStyles, TabView } from './TabView';

type TabListProps = TabStyles & {
  tabs: readonly TabListItem[];
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * `style` goes to the row alone; what is left in `tabStyles` goes to every tab alike.
 */
export const TabList = ({ tabs, testID, style, ...tabStyles }: TabListProps) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <View {...tabKeys} role="tablist" testID={testID} style={[styles.row, style]}>
      {tabs.map((tab) => (
        <TabView key={tab.id} {...tab} {...tabStyles} />
      ))}
    </View>
  );
};

/**
 * The radius is the tab's own `radius.sm` plus the padding of 2, which keeps both curves parallel.
 */
const stylesCreator = ({ colors: { product }, radius }: LegacyTheme) =>
  ({
    row: {
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      padding: 2,
      borderRadius: radius.sm + 2,
      backgroundColor: product.surface.tonal.default,
    },
  }) as const;
