import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { KeyboardToolbarView } from '#/ui-kit/components/inputs/KeyboardToolbarView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type CustomKeyboardToolbarViewProps = {
  isToolbarEnabled: boolean;
  /** Of the key for the sign, which the keyboard lacks. */
  leftIcon?: IconName;
  leftIconPress?: () => void;
  /** Where it is drawn. Without a name it lies over all screens. */
  hostName?: string;
};

const ICON_SIZE = 20;

/** The bar above the keyboard for numbers. */
export const CustomKeyboardToolbarView = ({
  isToolbarEnabled,
  leftIcon,
  leftIconPress,
  hostName,
}: CustomKeyboardToolbarViewProps) => {
  const styles = useStyles();
  const { loss, profit } = useStrings().managePositionScreen.detailHeader;
  if (!isToolbarEnabled) return null;
  return (
    <KeyboardToolbarView hostName={hostName}>
      {leftIcon && (
        <Pressable
          accessibilityRole="button"
          // What a distance or an amount becomes with the other sign.
          accessibilityLabel={`${profit} / ${loss}`}
          onPress={leftIconPress}
          style={({ pressed }) => [styles.key, pressed && styles.pressed]}
        >
          <IconView icon={leftIcon} size={ICON_SIZE} />
        </Pressable>
      )}
      <KeyboardToolbarView.Done>
        <IconView icon="Check" size={ICON_SIZE} />
      </KeyboardToolbarView.Done>
    </KeyboardToolbarView>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  key: { justifyContent: 'center', paddingHorizontal: spacing[12] },
  pressed: { backgroundColor: colors.surface.tonal.default },
}));
