/*
 * Lays out a card with a title, an optional link, optional tabs and a body that holds the error
 * state, the empty state or the children. It keeps no state of its own: the caller says which tab
 * is selected, which state is active and whether changes of height are animated. A press on a tab
 * goes out through `onSelectTab`, and the body fades once `selectedTab` comes back changed.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps, PropsWithChildren, ReactNode } from 'react';
import { View } from 'react-native';
import { TextTouchable } from '#/legacy-ui/components/buttons/TextTouchable';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import type { SwitchSliderTab } from '#/legacy-ui/components/switch-slider/SwitchSliderTab';
import { SwitchSliderView } from '#/legacy-ui/components/switch-slider/SwitchSliderView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { interactiveListCardTestIds as testIds } from './interactiveListCardTestIds';

/**
 * Passing a state is not enough to show it; `isActiveState` decides. A title for the button has no
 * effect without `onPressButton`, as the button is then left out.
 */
export type InteractiveListCardState = {
  isActiveState: boolean;
  title: string;
  buttonTitle?: string;
  onPressButton?: () => void;
};

type InteractiveListCardComponentProps = PropsWithChildren<{
  title: string;
  onPressViewAll?: () => void;
  hideViewAll?: boolean;
  /**
   * Replaces the localised text whenever it is given, even when it is empty.
   */
  customTextViewAll?: string;
  tabs: readonly SwitchSliderTab[];
  /** The card fades to what another one holds. */
  selectedTab: string;
  /** Whether it glides to another height. */
  isGliding: boolean;
  /**
   * Reports the tab's index, whereas `selectedTab` is a string, so the caller has to translate
   * between them.
   */
  onSelectTab: (index: number) => void;
  isHideTabs?: boolean;
  sliderProps?: Partial<ComponentProps<typeof SwitchSliderView>>;
  empty?: InteractiveListCardState;
  /** Wins over `empty`: of a list that failed nobody knows whether it is empty. */
  error?: InteractiveListCardState;
}>;

const { EmptyTradeErrorDark, EmptyTradeErrorLight, ListRetrievingErrorsDark } = illustrationRegistry;

const PICTURE = { width: 64, height: 64 };
/**
 * Shared by the header, its link and the slider. As the header's minimum height it keeps the
 * title's row from shrinking when the link is hidden.
 */
const CONTROL_HEIGHT = 32;
const TRANSITION_MS = 200;
/** The screen's margin and the card's own padding, on both sides. */
const SIDES = 64;

const renderState = ({ title, buttonTitle, onPressButton }: InteractiveListCardState, Icon: ReactNode) => (
  <BaseActionIconView Icon={Icon} subtitle={title} buttonTitle={buttonTitle} onPress={onPressButton} />
);

/** A titled card around a short list, with tabs, and with what to say when the list is empty or failed. */
export const InteractiveListCardComponent = observer(
  ({
    title,
    onPressViewAll,
    hideViewAll = false,
    customTextViewAll,
    tabs,
    selectedTab,
    isGliding,
    onSelectTab,
    isHideTabs = false,
    sliderProps,
    empty,
    error,
    children,
  }: InteractiveListCardComponentProps) => {
    const styles = useStyles();
    const { viewAll } = useStrings().interactiveListCardComponent;
    const EmptyPicture = styles.isDark ? EmptyTradeErrorDark : EmptyTradeErrorLight;

    // The children are mounted only when neither state is active, so a list inside loses its local
    // state when an error or the empty state takes its place.
    const renderBody = () => {
      if (error?.isActiveState) return renderState(error, <ListRetrievingErrorsDark {...PICTURE} />);
      return empty?.isActiveState ? renderState(empty, <EmptyPicture {...PICTURE} />) : children;
    };

    // A duration of 0 lets the height jump, which suits a change that should not be seen as
    // movement. `sliderProps` is spread last in the slider and so can override any of the values
    // set before it, the handler included.
    return (
      <ResizingView testID={testIds.container} duration={isGliding ? TRANSITION_MS : 0} style={styles.card}>
        <View testID={testIds.headerContainer} style={styles.header}>
          <TextView preset="Subheading/SM" accessibilityRole="header" style={styles.title}>
            {title}
          </TextView>
          {!hideViewAll && (
            <TextTouchable
              text={customTextViewAll ?? viewAll}
              onPress={onPressViewAll}
              containerStyle={styles.viewAll}
              textStyles={styles.viewAllText}
              testID={testIds.viewAllButton}
            />
          )}
        </View>
        {!isHideTabs && (
          <SwitchSliderView
            tabs={tabs}
            onSelect={onSelectTab}
            initialValue={0}
            fullScreen
            extraHorizontalPadding={SIDES}
            sliderHeight={CONTROL_HEIGHT}
            thumbStyle={styles.thumb}
            {...sliderProps}
          />
        )}
        <Fading name={selectedTab} duration={TRANSITION_MS} style={styles.body}>
          {renderBody()}
        </Fading>
      </ResizingView>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, dark, radius, spacing, stroke, typeface } }) => {
  // The card and the slider's thumb share this outline. A border takes its width from inside the
  // box, so the card's padding is less by `stroke.xs` and the content still starts `spacing[16]`
  // from the outer edge. `overflow` clips the content at the rounded corners while the height
  // changes. `isDark` is not a style but travels along to choose the picture.
  const outline = { borderWidth: stroke.xs, borderColor: colors.stroke.secondary };
  return {
    isDark: dark,
    card: {
      ...outline,
      gap: spacing[16],
      padding: spacing[16] - stroke.xs,
      borderRadius: radius.md,
      overflow: 'hidden',
    },
    header: { minHeight: CONTROL_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
    title: { flex: 1 },
    viewAll: {
      minHeight: CONTROL_HEIGHT,
      justifyContent: 'center',
      paddingHorizontal: spacing[12],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.tonal.default,
    },
    viewAllText: { ...typeface.label.xs, color: colors.text.primary },
    thumb: outline,
    body: { flexGrow: 0 },
  };
});
