/*
 * Draws a bar of buttons on top of the on-screen keyboard, through a portal into a named host. The
 * platform's KeyboardToolbar carries the bar and FieldStep supplies the moves between fields,
 * while this code adds the looks and the roles for accessibility. The caller composes the bar from
 * parts that hang on KeyboardToolbarView as properties.
 */
import { Portal } from '@gorhom/portal';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Pressable } from '#/platform/controls/Pressable';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { FieldGroup, FieldStep, KeyboardToolbar } from '#/platform/keyboard/KeyboardToolbar';
import { KEYBOARD_TOOLBAR_PORTAL_HOST_NAME } from '#/platform/keyboard/keyboardToolbarHostName';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { KeepFreeView } from '../layout/KeepFreeView';
import { TextView } from '../text/TextView';

/** Large text makes the bar higher. */
export const KEYBOARD_TOOLBAR_HEIGHT = 42;

type ToolbarProps = PropsWithChildren<{
  /** Where it is drawn. Without a name it lies over all screens. */
  hostName?: string;
  testID?: string;
}>;

/**
 * A component of its own, so that its hooks run where the portal host mounts it. The safe area is
 * therefore that of the host and not that of the caller.
 */
const BarView = ({ testID, children }: Omit<ToolbarProps, 'hostName'>) => {
  const styles = useStyles();
  // Only the sides are needed: they keep the buttons clear of a cutout when the screen lies on its
  // side.
  const { left, right } = useSafeAreaInsets();
  return (
    <KeyboardToolbar testID={testID} style={[styles.bar, { paddingLeft: left, paddingRight: right }]}>
      {children}
      <KeepFreeView />
    </KeyboardToolbar>
  );
};

/**
 * The bar above the on-screen keyboard. Its children are the parts below, or buttons of the caller's own, which leave
 * the focus in the field. Whoever types on real keys does not see it.
 */
export const KeyboardToolbarView = ({
  hostName = KEYBOARD_TOOLBAR_PORTAL_HOST_NAME,
  ...props
}: ToolbarProps) => (
  <Portal hostName={hostName}>
    <BarView {...props} />
  </Portal>
);

/** Lies behind the buttons. */
const Background = ({ children }: PropsWithChildren) => <View style={BEHIND}>{children}</View>;

/** Fills the room between the buttons. */
const Content = ({ children }: PropsWithChildren) => <View style={FILL}>{children}</View>;

/**
 * The label is required because the button shows nothing but an icon.
 */
type StepProps = { accessibilityLabel: string; testID?: string };

/**
 * Steps back with -1 and forward with 1. FieldStep hands its child a function that makes the move,
 * or nothing when there is no field to go to. That one value decides the press handler, the
 * disabled state and the tint, so they cannot disagree.
 */
const StepView = ({ step, ...props }: StepProps & { step: -1 | 1 }) => {
  const styles = useStyles();
  const { icon } = styles.theme.colors;
  return (
    <FieldStep step={step}>
      {(goThere) => (
        <Pressable
          {...props}
          accessibilityRole="button"
          accessibilityState={{ disabled: !goThere }}
          disabled={!goThere}
          onPress={goThere}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <IconView
            icon="ChevronDown"
            size={20}
            tint={goThere ? icon.primary : icon.disabled}
            style={step < 0 && UPSIDE_DOWN}
          />
        </Pressable>
      )}
    </FieldStep>
  );
};

/**
 * The step comes after the spread props, so a caller cannot change the direction.
 */
const Prev = (props: StepProps) => <StepView {...props} step={-1} />;

const Next = (props: StepProps) => <StepView {...props} step={1} />;

/** Closes the keyboard. What it holds takes the place of its text. */
const Done = ({ testID, children }: PropsWithChildren<{ testID?: string }>) => {
  // Only null or undefined children fall back to the text. The accessibility label stays the text
  // of the kit even when the caller puts an icon inside.
  const styles = useStyles();
  const { texts } = useKit();
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={texts.done}
      onPress={dismissKeyboard}
      style={({ pressed }) => [styles.button, styles.done, pressed && styles.pressed]}
    >
      {children ?? <TextView preset="Label/MD">{texts.done}</TextView>}
    </Pressable>
  );
};

// The parts are attached while the module loads, so their constants must be declared above these
// lines. The styles further down are read only when a part renders and may follow.
KeyboardToolbarView.Background = Background;
KeyboardToolbarView.Content = Content;
KeyboardToolbarView.Prev = Prev;
KeyboardToolbarView.Next = Next;
KeyboardToolbarView.Done = Done;
// Passed on unchanged from the platform, so callers need only this one import.
KeyboardToolbarView.Group = FieldGroup;

const FILL = { flex: 1 };
/**
 * Stretches over the whole bar without taking room in its row, and the negative zIndex puts it
 * beneath the buttons.
 */
const BEHIND = { ...StyleSheet.absoluteFill, zIndex: -1 };
/**
 * One chevron serves both directions: it points down for the next field and is turned by half for
 * the previous one.
 */
const UPSIDE_DOWN = { transform: [{ rotate: '180deg' }] };

/**
 * The theme is handed out with the styles because StepView needs its icon colors. The bar has a
 * minimum height and no fixed one, so it can grow with its text. Buttons stretch to that height
 * and are at least 42 wide, and the automatic margin of the last button pushes it to the end of
 * the row.
 */
const useStyles = makeStyles(({ theme }) => ({
  theme,
  bar: {
    flexDirection: 'row',
    alignItems: 'stretch',
    minHeight: KEYBOARD_TOOLBAR_HEIGHT,
    backgroundColor: theme.colors.surface.primary,
    borderTopWidth: theme.stroke.xs,
    borderTopColor: theme.colors.stroke.primary,
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: KEYBOARD_TOOLBAR_HEIGHT,
    paddingHorizontal: theme.spacing[12],
  },
  done: { marginStart: 'auto' },
  pressed: { backgroundColor: theme.colors.surface.tonal.default },
}));
