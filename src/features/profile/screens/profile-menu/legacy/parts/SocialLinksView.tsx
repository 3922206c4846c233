/*
 * Shows a heading and a row of social network icons, where a press opens the network's link by way
 * of the tap guard.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { openSocialLink } from '../../../../logic/openSocialLink';
import {
  ZELVARIN_FACEBOOK_LINKS,
  ZELVARIN_LINKEDIN_LINKS,
  ZELVARIN_TWITTER_LINKS,
  ZELVARIN_YOUTUBE_LINKS,
} from '../../../../logic/socialLinks';

/**
 * The icons appear in this order. The name also picks the accessibility label from the strings, so
 * the two must match, and an entry with an empty link is skipped.
 */
const NETWORKS = [
  { name: 'twitter', icon: 'Twitter', link: ZELVARIN_TWITTER_LINKS },
  { name: 'facebook', icon: 'Facebook', link: ZELVARIN_FACEBOOK_LINKS },
  { name: 'linkedin', icon: 'LinkedIn', link: ZELVARIN_LINKEDIN_LINKS },
  { name: 'youtube', icon: 'YouTube', link: ZELVARIN_YOUTUBE_LINKS },
] as const;

/**
 * Must stay below half the gap between icons, or their touch areas would overlap. If the row's gap
 * is 24, two reaches of 10 leave 4 between neighbours.
 */
const REACH = 10;

export const SocialLinksView = observer(() => {
  const styles = useStyles();
  const { legal, profileMenuScreen } = useStores().localeStore.strings;
  // Each press opens a window of its own.
  const guardTap = useTapGuard(true);
  // Without any link the heading would stand above an empty row. The check comes after the hooks,
  // because returning before them could change their order between renders.
  if (!NETWORKS.some(({ link }) => link)) return null;
  return (
    <View style={styles.block}>
      <TextView preset="Label/SM">{legal.followUs}</TextView>
      <View style={styles.row}>
        {NETWORKS.map(
          ({ name, icon, link }) =>
            link && (
              <IconView
                key={name}
                icon={icon}
                hitSlop={REACH}
                accessibilityLabel={profileMenuScreen.aboutUsScreen.followUs[name]}
                onPress={() => guardTap(() => openSocialLink(link))}
              />
            ),
        )}
      </View>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  block: { gap: spacing[16], marginTop: spacing[16] },
  row: { flexDirection: 'row', gap: spacing[24] },
}));
