/*
 * Puts a sheet together: it builds a header and a footer from the props and hands them, around the
 * children, to `ModalSheet`, along with the callbacks and, as `options`, the props not named here.
 * `scrollable` decides the layout. Without it header, content and footer stand one below the
 * other; with it the header and footer are pinned over the children. The bottom padding is worked
 * out once and then shared out between container, footer and lift according to that choice.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { BottomSheetViewProps } from './BottomSheetView';
import { ModalSheet } from './ModalSheet';
import { SheetFooterView } from './SheetFooterView';
import { SheetHeaderView } from './SheetHeaderView';

type SheetViewProps = BottomSheetViewProps & { onGone: () => void };

/** An open sheet with its header and footer. */
export const SheetView = ({
  visible,
  onClose,
  onDismiss,
  onGone,
  isLocked = false,
  isShielded = false,
  testID,
  accessibilityLabel,
  headerTitle,
  headerTitlePreset,
  headerTitleStyle,
  headerTitleProps,
  headerSubTitle,
  headerSubTitlePreset,
  headerSubTitleStyle,
  headerStyle,
  renderHeaderLeft,
  renderHeaderRight,
  renderHeaderBelow,
  onHeaderLayout,
  children,
  contentStyle,
  containerStyle,
  info,
  primaryButton,
  secondaryButton,
  onFooterLayout,
  scrollable = false,
  disableScrollableInsetLift = false,
  bottomInset,
  modalBackgroundColor,
  ...options
}: SheetViewProps) => {
  const styles = useStyles();
  // `??` keeps a `bottomInset` of 0; only a missing one falls back to the safe padding. With a
  // safe padding of 34, leaving it out gives 34 and passing 0 gives 0.
  const bottomPadding = bottomInset ?? styles.safeBottom;
  // Stays undefined without a colour, so that the surface colour of the styles shows. Otherwise it
  // comes last in each list below and wins, also over a background in `containerStyle`. The pinned
  // parts need the same colour as the container, since content passes beneath them.
  const background = modalBackgroundColor ? { backgroundColor: modalBackgroundColor } : undefined;

  // A pinned header takes up no room, so the content has to leave space for it at the top;
  // `onHeaderLayout` tells how much. `false` is a style that React Native skips.
  const header = (
    <SheetHeaderView
      testID={testID}
      headerTitle={headerTitle}
      headerTitlePreset={headerTitlePreset}
      headerTitleStyle={headerTitleStyle}
      headerTitleProps={headerTitleProps}
      headerSubTitle={headerSubTitle}
      headerSubTitlePreset={headerSubTitlePreset}
      headerSubTitleStyle={headerSubTitleStyle}
      headerStyle={headerStyle}
      renderHeaderLeft={renderHeaderLeft}
      renderHeaderRight={renderHeaderRight}
      renderHeaderBelow={renderHeaderBelow}
      onHeaderLayout={onHeaderLayout}
      pinnedStyle={scrollable && [styles.pinnedHeader, background]}
    />
  );
  // An absolute view is not moved by the padding of its container, so `bottom` has to raise the
  // footer. With `disableScrollableInsetLift` the same amount goes to `lift` instead: for a
  // padding of 34, `bottom` and `lift` are 34 and 0, or 0 and 34.
  const footer = (
    <SheetFooterView
      testID={testID}
      info={info}
      primaryButton={primaryButton}
      secondaryButton={secondaryButton}
      onFooterLayout={onFooterLayout}
      pinnedStyle={
        scrollable && [
          styles.pinnedFooter,
          { bottom: disableScrollableInsetLift ? 0 : bottomPadding },
          background,
        ]
      }
    />
  );

  // Screen readers get the title as the label, or else the subtitle, unless `accessibilityLabel`
  // is given. `contentStyle` applies only to a sheet that does not scroll, as the children of a
  // scrolling one have no wrapper.
  return (
    <ModalSheet
      visible={visible}
      onClose={onClose}
      onDismiss={onDismiss}
      onGone={onGone}
      isLocked={isLocked}
      isShielded={isShielded}
      label={accessibilityLabel ?? headerTitle ?? headerSubTitle}
      testID={testID}
      scrollable={scrollable}
      lift={scrollable && !disableScrollableInsetLift ? 0 : bottomPadding}
      color={modalBackgroundColor}
      options={options}
      contentStyle={[
        scrollable ? [styles.scrolling, { paddingBottom: bottomPadding }] : styles.measured,
        containerStyle,
        background,
      ]}
    >
      {scrollable ? (
        // The header stands before what it lies over, or the keyboard would reach it last.
        <>
          {header}
          {children}
          {footer}
        </>
      ) : (
        <>
          {header}
          <View style={[styles.content, contentStyle]}>{children}</View>
          {footer}
        </>
      )}
    </ModalSheet>
  );
};

/**
 * `safeBottom` is a plain number among the styles, there for the render to calculate with.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => {
  // Shared with the pinned parts: they span the container from edge to edge, past its padding, and
  // need the same padding of their own to line up with the content.
  const container = { backgroundColor: colors.surface.primary, paddingHorizontal: spacing[16] };
  // The pinned header comes before the children and needs `zIndex` to be drawn over them. The
  // footer comes after them and needs none.
  return {
    safeBottom: safePaddings.paddingBottom,
    measured: { ...container, paddingBottom: safePaddings.paddingBottom },
    scrolling: { ...container, position: 'relative', flexGrow: 1, flexShrink: 1 },
    content: { marginBottom: spacing[16] },
    pinnedHeader: { ...container, position: 'absolute', zIndex: 1, top: 0, start: 0, end: 0 },
    pinnedFooter: { ...container, position: 'absolute', start: 0, end: 0, paddingTop: spacing[16] },
  };
});
