/*
 * Shows the greeting with an optional Pro tag beside it and, below, the details of the account in
 * use. The same view model serves this view and the details line, so both follow it as observers.
 * When no details are available the second line is missing, and with it the gap above.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ProfileMenuHeaderViewModel } from '../../../view-models/ProfileMenuHeaderViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { ProfileMenuAccountDetailsView } from './ProfileMenuAccountDetailsView';

const ids = profileMenuScreenTestIds.header;

/**
 * The tag is only a label: disabled={false} is set though no press handler is given.
 */
export const ProfileMenuHeaderView = observer(({ vm }: { vm: ProfileMenuHeaderViewModel }) => {
  const styles = useStyles();
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <TextView
          testID={ids.greeting}
          preset="Subheading/LG"
          accessibilityRole="header"
          style={styles.greeting}
        >
          {vm.greeting}
        </TextView>
        {vm.isPro && (
          <ChipView
            testID={ids.proTag}
            preset="active"
            size="Small"
            hasGradient
            disabled={false}
            label={vm.proTagLabel}
            style={styles.tag}
            labelStyle={styles.tagLabel}
          />
        )}
      </View>
      {vm.accountDetailsAvailable && <ProfileMenuAccountDetailsView vm={vm} />}
    </View>
  );
});

/**
 * The greeting may shrink, so a long name wraps within the row and does not push the tag off the
 * screen. The header's gap applies only between children, hence no empty space is left when the
 * greeting stands alone.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  header: { gap: spacing[12] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  greeting: { flexShrink: 1 },
  tag: { alignSelf: 'center' },
  tagLabel: { color: colors.text.fixed.inverse.primary },
}));
