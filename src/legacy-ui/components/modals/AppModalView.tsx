/*
 * Draws a card in the middle of the screen above a dimmed backdrop. The owner holds `isVisible`,
 * and a press on the backdrop or an escape merely asks for a change through `onRequestCloseModal`.
 * `useSheetMotion` receives that flag with the remaining events and returns the animated styles
 * for backdrop and card. The keyboard's height is added below the card, which keeps it centred in
 * the space that is left.
 */
import { type ReactNode, useCallback, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { ModalLayer } from '#/platform/modals/ModalLayer';
import { ModalLevel } from '#/platform/modals/ModalLevel';
import { Text } from '#/platform/text/Text';
import { SheetBodyView } from './SheetBodyView';
import { useSheetMotion } from './useSheetMotion';

export type AppModalViewProps = {
  isVisible: boolean;
  /** The user wants the dialog closed. Nothing asks while it is not dismissable. */
  onRequestCloseModal?: () => void;
  /**
   * When false, the way out has to come from `children` or from the owner.
   */
  dismissable?: boolean;
  /** For the card. */
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Not used here directly: this, the next two and `onGone` are gathered in `events` and handed to
   * `useSheetMotion`.
   */
  onModalShow?: () => void;
  onModalHide?: () => void;
  onDismiss?: () => void;
  /**
   * Set on the backdrop itself, while the animated style sits on the view around it, so neither
   * overwrites the other.
   */
  backdropOpacity?: number;
  icon?: ReactNode;
  iconContainerStyle?: StyleProp<ViewStyle>;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
  testID?: string;
  /** The dialog can be taken out of the tree. */
  onGone: () => void;
};

const DURATION_MS = 300;
/**
 * The least space between the card and the edges of the screen, and also between the card and an
 * open keyboard.
 */
const MARGIN = 24;

/** A dialog from when it comes in until it has gone. */
export const AppModalView = ({
  isVisible,
  onRequestCloseModal,
  dismissable = true,
  containerStyle,
  backdropOpacity = 0.5,
  icon,
  iconContainerStyle,
  title,
  titleStyle,
  description,
  descriptionStyle,
  children,
  testID = 'appModal',
  ...events
}: AppModalViewProps) => {
  const { styles } = useTheme(stylesCreator);
  const keyboardHeight = useKeyboardHeight();
  // Lets `askToClose` remain the same function for the life of the dialog and still reach the
  // owner's newest callback.
  const latest = useRef<(() => void) | undefined>(undefined);
  // Emptied as soon as `isVisible` turns false, so a second press during the leaving animation
  // does not ask again.
  latest.current = dismissable && isVisible ? onRequestCloseModal : undefined;
  const askToClose = useCallback(() => latest.current?.(), []);
  // `events` is whatever the destructuring above left over, so a new prop that is not taken out
  // there ends up here.
  const motion = useSheetMotion({
    ...events,
    isShowing: isVisible,
    durationMs: DURATION_MS,
    isSwipeable: false,
    onSwipe: askToClose,
  });

  // The inline `paddingBottom` has to follow `styles.place` to replace its padding at the bottom:
  // a keyboard 300 high gives 324 there, while the other sides stay at 24.
  return (
    <ModalLayer isOpen={isVisible} onEscape={askToClose} label={title} level={ModalLevel.Dialog}>
      <Animated.View style={[styles.fill, motion.shadeStyle]}>
        <Pressable
          testID={`${testID}.backdrop`}
          aria-hidden
          tabIndex={-1}
          onPress={askToClose}
          style={[styles.backdrop, { opacity: backdropOpacity }]}
        />
      </Animated.View>
      <Animated.View
        testID={testID}
        style={[styles.place, { paddingBottom: MARGIN + keyboardHeight }, motion.sheetStyle]}
      >
        <View testID="components.appModal.container" style={[styles.card, containerStyle]}>
          <SheetBodyView>
            {icon && <View style={[styles.icon, iconContainerStyle]}>{icon}</View>}
            {!!title && (
              <Text testID={`${testID}.title`} accessibilityRole="header" style={[styles.title, titleStyle]}>
                {title}
              </Text>
            )}
            {!!description && (
              <Text testID={`${testID}.description`} style={[styles.description, descriptionStyle]}>
                {description}
              </Text>
            )}
            {children}
          </SheetBodyView>
        </View>
      </Animated.View>
    </ModalLayer>
  );
};

/**
 * `place` is drawn over the backdrop and fills the screen, so it needs `box-none` to let presses
 * beside the card fall through. `flexShrink` lets a tall card give way when the keyboard takes
 * part of the height.
 */
const stylesCreator = ({ colors: { product }, radius, typeface }: LegacyTheme) => {
  const text = { textAlign: 'center', color: product.text.primary } as const;
  return {
    fill: StyleSheet.absoluteFill,
    backdrop: { flex: 1, backgroundColor: '#000000' },
    place: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: MARGIN,
      pointerEvents: 'box-none',
    },
    card: {
      flexShrink: 1,
      width: '100%',
      maxWidth: 400,
      padding: 24,
      borderRadius: radius.lg,
      backgroundColor: product.background.base,
      // The line sets it off from the screens of the dark theme, where no shadow shows.
      boxShadow: `0 0 0 1px ${product.stroke.primarySoft}, 0 8px 24px #00000040`,
    },
    icon: { alignItems: 'center', marginBottom: 16 },
    title: { ...typeface.title.l, ...text },
    description: { ...typeface.body.m, ...text, marginTop: 16 },
  } as const;
};
