/*
 * Lays out the legacy app bar, with the look of an input on the left and the bell and the profile
 * icon on the right. It shares its actions, its test ids and the bell with the newer bar, so a
 * change to one of those reaches both.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { useStores } from '#/root/useStores';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeScreenTestIds } from '../../homeScreenTestIds';
import { AppBarNotificationsComponent } from '../AppBarNotificationsComponent';
import { useAppBarActions } from '../useAppBarActions';
import { FakeInputView } from './FakeInputView';

/**
 * Made at module level, because an icon type created during render would be mounted again each
 * time.
 */
const UserIconSVG = createLegacyIcon('Profile');
const LINES = { strokeWidth: 1.5 };

/** The older bar. It leads to the same places. */
export const LegacyHomeAppBarComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { t } = useStores().localeStore;
  const { openProfile, openSearch } = useAppBarActions();
  // Unlike the newer bar this one adds no safe area, so the space above it has to come from the
  // style that is passed in.
  return (
    <View style={style}>
      <AppBarView
        style={styles.bar}
        leftComponent={
          <View style={styles.search}>
            <FakeInputView testIds={homeScreenTestIds.appBar} onInputPress={openSearch} />
          </View>
        }
        rightComponent={
          <HeaderIconGroupView>
            <AppBarNotificationsComponent />
            <HeaderIcon
              testID={homeScreenTestIds.appBar.profileButton}
              accessibilityLabel={t('discoverScreen.profileButton.accessibilityLabel')}
              Icon={UserIconSVG}
              iconProps={LINES}
              onPress={openProfile}
            />
          </HeaderIconGroupView>
        }
      />
    </View>
  );
});

/**
 * The search takes all the width that the icons leave.
 */
const styles = StyleSheet.create({ bar: { paddingVertical: spacing[4] }, search: { flex: 1 } });
