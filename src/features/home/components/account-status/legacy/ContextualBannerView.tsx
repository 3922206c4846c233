/*
 * Draws a card with a title, a button, a picture and, if asked for, a close button in the corner.
 * It holds no state and decides nothing: the parent supplies picture, texts and handlers. The
 * card's surface and the button call the same handler, so both lead to the same place. Colours and
 * spacing come from the theme through useStyles.
 */
import type { ComponentType } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import type { IllustrationProps } from '#/legacy-ui/illustrations/Illustration';
import { Rising } from '#/platform/animation/Rising';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { contextualBannerTestIds } from './contextualBannerTestIds';

type ContextualBannerViewProps = {
  /**
   * A component rather than an element, because the card sets the picture's width and test id
   * itself.
   */
  Icon: ComponentType<IllustrationProps>;
  title: string;
  buttonText: string;
  /** Without it the card stays. */
  onClosePress?: () => void;
  onButtonPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * The ids are grouped under card; taking that group out here keeps the lines below short.
 */
const { card: testIds } = contextualBannerTestIds;

export const ContextualBannerView = ({
  Icon,
  title,
  buttonText,
  onClosePress,
  onButtonPress,
  style,
}: ContextualBannerViewProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  // The caller's style goes on the plain outer View, so it places the card as a whole and can't
  // override the padding or background of the surface inside. The close button lies within the
  // touchable surface but has its own handler, which must stay apart from the card's.
  return (
    <View style={style}>
      <Rising>
        {/* A touch anywhere counts. Keyboards and screen readers have the button. */}
        <Pressable
          testID={testIds.name}
          accessible={false}
          tabIndex={-1}
          onPress={onButtonPress}
          style={styles.card}
        >
          <View style={styles.texts}>
            <TextView testID={testIds.title} accessibilityRole="header" preset="Label/SM">
              {title}
            </TextView>
            <BaseButton
              testID={testIds.button}
              buttonSize="Small"
              text={buttonText}
              textNumberOfLines={2}
              onPress={onButtonPress}
              buttonStyles={styles.button}
            />
          </View>
          <Icon testID={testIds.image} width={100} />
          {onClosePress && (
            <SvgButton
              testID={testIds.closeIcon}
              accessibilityLabel={texts.close}
              Icon={CloseIconSVG}
              width={20}
              height={20}
              fillSecondary={styles.closeColor}
              hitSlop={8}
              onPress={onClosePress}
              buttonStyles={styles.close}
            />
          )}
        </Pressable>
      </Rising>
    </View>
  );
};

/**
 * The texts take the width that the picture leaves. The close button is taken out of the row and
 * laid over the corner; 'end' instead of 'right' lets it change sides in right-to-left layouts.
 * closeColor is no style but a plain colour, kept here because the theme is at hand, and is passed
 * on as a fill.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.secondary,
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: spacing[12] },
  button: { paddingHorizontal: spacing[12] },
  closeColor: colors.icon.secondary,
  close: {
    position: 'absolute',
    top: spacing[8],
    end: spacing[8],
    padding: spacing[4],
    borderRadius: 14,
    backgroundColor: colors.surface.primary,
  },
}));
