/*
 * Shows a sheet in which one option is searched, picked and confirmed. The search hook turns the
 * options into a filtered list, which is held back until the settling hook says that the sheet is
 * at rest; then a new list begins near the selected row. A tap only reports the option to the
 * owner, who hands it back as the selected one, and that marks the row and enables the confirm
 * button. The list runs beneath header and footer, so their measured heights become its padding.
 */
import { useCallback, useEffect, useMemo, useRef } from 'react';
import {
  ActivityIndicator,
  type FlatList,
  Keyboard,
  type ListRenderItem,
  StyleSheet,
  View,
} from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { LEFT_TO_RIGHT_MARK } from '../inputs/inputText';
import { useMeasuredHeight } from '../layout/useComponentSize';
import { BottomSheetView } from '../sheets/BottomSheetView';
import { SheetList } from '../sheets/SheetParts';
import { CountryPickerEmptyStateView } from './CountryPickerEmptyStateView';
import { CountryPickerRowView } from './CountryPickerRowView';
import { CountryPickerSearchBarView } from './CountryPickerSearchBarView';
import { type CountryPickerType, type CountryReaders, getPickerLabel, getRowMetrics } from './countryOptions';
import { useCountryPickerSearch } from './useCountryPickerSearch';
import { useSettling } from './useSettling';

/**
 * `Required` makes every reader mandatory here. An owner that has no reader for names must pass a
 * substitute, as the phone number field does with its prefix reader.
 */
type CountryPickerBottomSheetViewProps<Option> = Required<CountryReaders<Option>> & {
  visible: boolean;
  onClose: () => void;
  title?: string;
  options: Option[];
  /** The choice so far. The owner takes it when the user confirms. */
  selectedOption?: Option;
  /** Tells which options are the same. Without it they are compared by identity. */
  getOptionId?: (option: Option) => unknown;
  /**
   * Without it a row's key is its name and its place in the filtered list, so the key changes when
   * a search moves the row.
   */
  getCountryKeyFromOption?: (option: Option) => string;
  /**
   * Called on every tap, before anything is confirmed. `onOptionConfirm` gets no option, so the
   * owner has to remember the last one.
   */
  onOptionSelected?: (option: Option) => void;
  confirmButtonText?: string;
  onOptionConfirm?: () => void;
  pickerType?: CountryPickerType;
  searchPlaceholder?: string;
  /** What to say when nothing matches the query. */
  searchEmptyState?: (query: string) => string;
  searchClearAccessibilityLabel?: string;
  testID?: string;
};

const SNAP_POINTS = ['90%'];

const dismissKeyboard = () => Keyboard.dismiss();

export const CountryPickerBottomSheetView = <Option,>({
  visible,
  onClose,
  title,
  options,
  selectedOption,
  getOptionId,
  getCountryKeyFromOption,
  getCountryNameFromOption,
  getCountryPrefixFromOption,
  renderCountryIcon,
  onOptionSelected,
  confirmButtonText = '',
  onOptionConfirm,
  pickerType = 'country',
  searchPlaceholder,
  searchEmptyState,
  searchClearAccessibilityLabel,
  testID,
}: CountryPickerBottomSheetViewProps<Option>) => {
  const styles = useStyles();
  const { texts } = useKit();
  const { rowHeight, stride } = styles.metrics;
  const [headerHeight, onHeaderLayout] = useMeasuredHeight();
  const [footerHeight, onFooterLayout] = useMeasuredHeight();
  const { isSettled, isCovered, onSheetChange } = useSettling();
  // With the test id "phone.picker" the part "search" becomes "phone.picker.search". Without a
  // test id the parts get none either.
  const part = (name: string) => testID && `${testID}.${name}`;

  // The search gets the same label that the rows show. It stays the same function only as long as
  // the owner passes the same readers.
  const getLabel = useCallback(
    (option: Option) =>
      getPickerLabel(pickerType, option, getCountryPrefixFromOption, getCountryNameFromOption),
    [pickerType, getCountryPrefixFromOption, getCountryNameFromOption],
  );
  const search = useCountryPickerSearch({ options, visible, getLabel });
  // The search may have its result already, but the list gets no rows before the sheet has
  // settled.
  const shownOptions = isSettled ? search.filteredOptions : [];

  // An owner may hand back a copy of the chosen option. A copy is never identical to the entry in
  // the list, so only `getOptionId` can find it then.
  const isSelected = (option: Option): boolean => {
    if (selectedOption === undefined) return false;
    return getOptionId ? getOptionId(option) === getOptionId(selectedOption) : option === selectedOption;
  };
  // The effect follows the query alone. The change from the loading list to the settled one does
  // not run it, which keeps the start near the selected row.
  const list = useRef<FlatList<Option>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the best matches come first, so every search shows them
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [search.query]);

  // This is the place among the shown rows, -1 when nothing is chosen or the search hides it. For
  // 5 the list begins at row 4, so that one row stays in sight above the choice; for 0 and -1 it
  // begins at the top.
  const selectedIndex = shownOptions.findIndex(isSelected);

  // The ref lets `select` stay one and the same function while it still calls the newest callback.
  // Were `select` made anew with each callback, every memoised row would draw again.
  const latestOnSelected = useRef(onOptionSelected);
  latestOnSelected.current = onOptionSelected;
  const select = useCallback((option: Option) => {
    dismissKeyboard();
    latestOnSelected.current?.(option);
  }, []);

  // The rows compare these objects by identity, so they are only made anew when a measure changes.
  const rowStyles = useMemo(
    () => ({
      icon: { size: styles.iconSize },
      row: { height: rowHeight, gap: styles.metrics.rowGap },
      label: { lineHeight: styles.metrics.labelLineHeight, includeFontPadding: false },
    }),
    [styles.iconSize, rowHeight, styles.metrics.rowGap, styles.metrics.labelLineHeight],
  );
  // In Arabic the plus sign would come to stand behind the number.
  const labelStart = isRTL && pickerType === 'countryPhonePrefix' ? LEFT_TO_RIGHT_MARK : '';
  // This function is new on each draw and the list calls it for its rows again, but the memo of
  // the row stops those whose properties are the same. When the choice moves, that leaves the old
  // row and the new one, provided the owner keeps `renderCountryIcon` stable.
  const renderRow: ListRenderItem<Option> = ({ item, index }) => (
    <CountryPickerRowView
      option={item}
      label={labelStart + getLabel(item)}
      selected={isSelected(item)}
      onPress={select}
      renderIcon={renderCountryIcon}
      iconStyle={rowStyles.icon}
      style={rowStyles.row}
      labelStyle={rowStyles.label}
      testID={part(`option.${index}`)}
    />
  );

  // The height is fixed by the snap point, as dynamic sizing is off. The bottom padding stays 0
  // until the footer has been measured; a footer of 80 with a space of 24 then gives 104. The
  // empty state waits for a settled sheet and a query, so a list that is merely held back never
  // claims that nothing matches. The loading cover stays mounted and only turns transparent, and
  // it lets touches through at all times.
  return (
    <BottomSheetView
      testID={testID}
      visible={visible}
      onClose={onClose}
      headerTitle={title}
      renderHeaderBelow={() => (
        <CountryPickerSearchBarView
          testID={part('search')}
          clearSignal={search.clearSignal}
          placeholder={searchPlaceholder}
          hasQuery={search.hasQuery}
          clearAccessibilityLabel={searchClearAccessibilityLabel}
          onChangeText={search.onChangeQuery}
          onClearPress={search.onClearQuery}
        />
      )}
      primaryButton={{
        text: confirmButtonText,
        onPress: onOptionConfirm,
        disabled: selectedOption === undefined,
      }}
      scrollable
      containerStyle={styles.sheet}
      onHeaderLayout={onHeaderLayout}
      onFooterLayout={onFooterLayout}
      snapPoints={SNAP_POINTS}
      enableDynamicSizing={false}
      enableContentPanningGesture={false}
      onChange={onSheetChange}
    >
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.holder}>
        <SheetList
          ref={list}
          // A new list, because only a new one begins at an index.
          key={isSettled ? 'settled' : 'loading'}
          data={shownOptions}
          renderItem={renderRow}
          keyExtractor={(option, index) =>
            getCountryKeyFromOption?.(option) ?? `${getCountryNameFromOption(option)}-${index}`
          }
          initialScrollIndex={selectedIndex > 0 ? selectedIndex - 1 : undefined}
          // An entry of the list is a row with the gap below it.
          getItemLayout={(_, index) => ({ length: stride, offset: index * stride, index })}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={
            isSettled && search.hasQuery ? (
              <CountryPickerEmptyStateView
                testID={part('empty')}
                message={searchEmptyState?.(search.query)}
              />
            ) : undefined
          }
          contentContainerStyle={{
            paddingTop: headerHeight,
            paddingBottom: footerHeight && footerHeight + styles.spaceAboveFooter,
          }}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={dismissKeyboard}
          initialNumToRender={12}
        />
        <View
          testID={part('loading')}
          aria-hidden={!isCovered}
          style={[styles.cover, !isCovered && styles.gone]}
        >
          <ActivityIndicator
            accessibilityLabel={texts.loading}
            size="small"
            color={styles.indicatorColor}
            animating={isCovered}
          />
        </View>
      </View>
    </BottomSheetView>
  );
};

/**
 * Its height is the gap that the stride of `getItemLayout` has to include. If one changes without
 * the other, the list scrolls to wrong offsets.
 */
const Separator = () => <View style={useStyles().separator} />;

/**
 * The row measures take the font scale into account, because the list relies on computed heights
 * and never measures a row.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, spacing } = theme;
  const metrics = getRowMetrics(theme, getFontScale());
  return {
    metrics,
    iconSize: spacing[16],
    spaceAboveFooter: spacing[24],
    indicatorColor: colors.icon.primary,
    sheet: { flex: 1 },
    // On half a pixel, rows would shine through the edge of the header that covers them.
    holder: { flex: 1, marginTop: 1, overflow: 'hidden' },
    separator: { height: metrics.rowGap },
    cover: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.surface.primary,
      pointerEvents: 'none',
    },
    gone: { opacity: 0 },
  };
});
