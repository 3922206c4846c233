import { usePortal } from '@gorhom/portal';
import { lazy, type ReactNode, Suspense, useEffect, useId, useRef } from 'react';
import {
  Keyboard,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ButtonView, type ButtonViewProps } from '../buttons/ButtonView';
import { TextView, type TextViewProps } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';
import type { ModalSheetProps, SheetOptions } from './ModalSheet';

// The library behind it is large, so it comes with the first sheet that opens.
const ModalSheet = lazy(() => import('./ModalSheet').then((module) => ({ default: module.ModalSheet })));

export type BottomSheetViewProps = SheetOptions & {
  visible: boolean;
  /** The user closed the sheet. */
  onClose: () => void;
  /** The sheet has gone away. */
  onDismiss?: () => void;
  testID?: string;
  headerTitle?: string;
  headerTitlePreset?: TextPreset;
  headerTitleStyle?: StyleProp<TextStyle>;
  headerTitleProps?: TextViewProps;
  headerSubTitle?: string;
  headerSubTitlePreset?: TextPreset;
  headerSubTitleStyle?: StyleProp<TextStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  renderHeaderLeft?: () => ReactNode;
  renderHeaderRight?: () => ReactNode;
  renderHeaderBelow?: () => ReactNode;
  children?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  primaryButton?: ButtonViewProps;
  secondaryButton?: ButtonViewProps;
  /** The content scrolls under a pinned header and footer. */
  scrollable?: boolean;
  /** A scrolling sheet is lifted by the bottom inset instead of its footer. */
  disableScrollableInsetLift?: boolean;
  onHeaderLayout?: (event: LayoutChangeEvent) => void;
  onFooterLayout?: (event: LayoutChangeEvent) => void;
  modalBackgroundColor?: string;
};

/**
 * Draws a sheet over everything, in the overlay host. A sheet whose owner goes away while it is open still slides
 * out.
 */
const useSheetLayer = (props: Omit<ModalSheetProps, 'onGone'>): void => {
  const name = useId();
  const { addPortal, removePortal } = usePortal();
  const latest = useRef(props);
  const isOpen = useRef(false);
  latest.current = props;
  if (props.visible) isOpen.current = true;

  const draw = (sheet: ModalSheetProps) =>
    addPortal(
      name,
      <Suspense fallback={null}>
        <ModalSheet {...sheet} />
      </Suspense>,
    );

  const onGone = useRef(() => {
    isOpen.current = false;
  });
  useEffect(() => {
    if (isOpen.current) draw({ ...props, onGone: onGone.current });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once, when the owner goes away
  useEffect(
    () => () => {
      const remove = () => removePortal(name);
      const ignore = () => {};
      if (!isOpen.current) remove();
      else draw({ ...latest.current, visible: false, onClose: ignore, onDismiss: undefined, onGone: remove });
    },
    [],
  );
};

export const BottomSheetView = ({
  visible,
  onClose,
  onDismiss,
  testID,
  headerTitle,
  headerTitlePreset = 'Heading/MD',
  headerTitleStyle,
  headerTitleProps,
  headerSubTitle,
  headerSubTitlePreset = 'Label/XS',
  headerSubTitleStyle,
  headerStyle,
  renderHeaderLeft,
  renderHeaderRight,
  renderHeaderBelow,
  children,
  contentStyle,
  containerStyle,
  primaryButton,
  secondaryButton,
  scrollable = false,
  disableScrollableInsetLift = false,
  onHeaderLayout,
  onFooterLayout,
  modalBackgroundColor,
  bottomInset,
  ...options
}: BottomSheetViewProps) => {
  const styles = useStyles();
  const bottomPadding = bottomInset ?? styles.safeBottom;
  const background = modalBackgroundColor ? { backgroundColor: modalBackgroundColor } : undefined;
  const part = (name: string) => testID && `${testID}.${name}`;

  // biome-ignore lint/correctness/useExhaustiveDependencies: whichever way the visibility changes
  useEffect(() => Keyboard.dismiss(), [visible]);

  const header = (headerTitle || headerSubTitle || renderHeaderBelow) && (
    <View
      onLayout={onHeaderLayout}
      style={[styles.header, headerStyle, scrollable && [styles.pinnedHeader, background]]}
    >
      <View style={styles.titleRow}>
        <View style={styles.slot}>{renderHeaderLeft?.()}</View>
        <View style={styles.titles}>
          {headerTitle && (
            <TextView
              testID={part('title')}
              accessibilityRole="header"
              preset={headerTitlePreset}
              align="center"
              numberOfLines={1}
              style={[styles.title, headerTitleStyle]}
              {...headerTitleProps}
            >
              {headerTitle}
            </TextView>
          )}
          {headerSubTitle && (
            <TextView
              testID={part('subtitle')}
              preset={headerSubTitlePreset}
              color="secondary"
              align="center"
              numberOfLines={1}
              style={headerSubTitleStyle}
            >
              {headerSubTitle}
            </TextView>
          )}
        </View>
        <View style={styles.slot}>{renderHeaderRight?.()}</View>
      </View>
      {renderHeaderBelow && <View style={styles.below}>{renderHeaderBelow()}</View>}
    </View>
  );

  const footer = (primaryButton || secondaryButton) && (
    <View
      onLayout={onFooterLayout}
      style={[
        styles.footer,
        scrollable && [
          styles.pinnedFooter,
          { bottom: disableScrollableInsetLift ? 0 : bottomPadding },
          background,
        ],
      ]}
    >
      {primaryButton && <ButtonView {...primaryButton} testID={part('primaryButton')} />}
      {secondaryButton && (
        <ButtonView variant="outline" {...secondaryButton} testID={part('secondaryButton')} />
      )}
    </View>
  );

  useSheetLayer({
    visible,
    onClose,
    onDismiss,
    testID,
    scrollable,
    lift: scrollable && !disableScrollableInsetLift ? 0 : bottomPadding,
    color: modalBackgroundColor ?? styles.color,
    options,
    contentStyle: scrollable
      ? [styles.scrollingContainer, { paddingBottom: bottomPadding }, containerStyle, background]
      : [styles.container, containerStyle, background],
    children: scrollable ? (
      <>
        {children}
        {header}
        {footer}
      </>
    ) : (
      <>
        {header}
        <View style={[styles.content, contentStyle]}>{children}</View>
        {footer}
      </>
    ),
  });
  return null;
};

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => {
  const container = { backgroundColor: colors.surface.primary, paddingHorizontal: spacing[16] };
  return {
    color: colors.surface.primary,
    safeBottom: safePaddings.paddingBottom,
    container: { ...container, paddingBottom: safePaddings.paddingBottom },
    scrollingContainer: { ...container, position: 'relative' },
    header: { paddingBottom: spacing[24] },
    pinnedHeader: { ...container, position: 'absolute', top: 0, start: 0, end: 0 },
    titleRow: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: spacing[12],
    },
    slot: { minWidth: 24 },
    titles: { flex: 1 },
    title: { marginBottom: spacing[4] },
    below: { marginTop: spacing[16] },
    content: { marginBottom: spacing[16] },
    footer: { gap: spacing[8] },
    pinnedFooter: { ...container, position: 'absolute', start: 0, end: 0, paddingTop: spacing[16] },
  };
});
