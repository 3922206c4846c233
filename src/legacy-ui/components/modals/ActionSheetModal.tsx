/*
 * Shows a sheet with a title, an optional subtitle, custom content and a column of option buttons.
 * The owner holds `isShowing`, and the sheet only asks for a change through `closeModal`. A choice
 * passes the tap guard, asks to close, is reported to analytics and then runs the option's own
 * `onPress`. `areSheetsRedesigned` picks the button component, while `EitherSheet` receives the
 * settings of the older look in `older`.
 */
import { type ReactNode, useEffect } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { useKit } from '#/ui-kit/KitProvider';
import { BaseButton } from '../buttons/BaseButton';
import { useAppcenterAnalytics } from '../buttons/useAppcenterAnalytics';
import { type ActionSheetOption, mapButtonSizeToSize, mapButtonTypeToVariant } from './actionSheetOptions';
import { EitherSheet } from './EitherSheet';
import { useTapGuard } from './useTapGuard';

type ActionSheetModalProps = {
  isShowing?: boolean;
  closeModal: () => void;
  title?: string;
  subtitle?: string;
  options: ActionSheetOption[];
  /**
   * Called as a plain function while rendering, between subtitle and options. Hooks inside it
   * would count as hooks of this component, so it should return an element that has its own.
   */
  customComponent?: () => ReactNode;
  /**
   * Passed on as the `onDismiss` of `EitherSheet`, whereas the `onDismiss` below goes only into
   * `older`.
   */
  onModalHide?: () => void;
  onDismiss?: () => void;
  hideCloseButton?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  buttonContainerStyle?: StyleProp<ViewStyle>;
  titleStyles?: StyleProp<TextStyle>;
  testID?: string;
};

const DURATION_MS = 200;

/** Offers a few ways to go on. Choosing one closes the sheet. */
export const ActionSheetModal = ({
  isShowing = false,
  closeModal,
  title,
  subtitle,
  options,
  customComponent,
  onModalHide,
  onDismiss,
  hideCloseButton = true,
  containerStyle,
  buttonContainerStyle,
  titleStyles,
  testID = 'actionSheetModal',
}: ActionSheetModalProps) => {
  const { styles } = useTheme(stylesCreator);
  const { areSheetsRedesigned } = useKit();
  const { trackModal } = useAppcenterAnalytics();
  // One guard serves the whole list, so the options share it.
  const guardTap = useTapGuard(isShowing);

  // Reports the opening. Since `title` is a dependency, a new title on an open sheet is reported
  // as well.
  useEffect(() => {
    if (isShowing) trackModal(title, true);
  }, [isShowing, title, trackModal]);

  // For closing without a choice, so the report names no option. `choose` calls `closeModal`
  // directly to avoid a second report.
  const close = () => {
    closeModal();
    trackModal(title, false);
  };

  const drawOption = (option: ActionSheetOption, index: number) => {
    const { id, title: text = '', buttonType, buttonSize, disabled, loading, textColor } = option;
    // Without an `id` the position is the key, so options that can move or disappear while the
    // sheet is open need an `id` to keep their buttons apart.
    const key = id ?? index;
    const choose = () =>
      guardTap(() => {
        // Comes before `onPress`, so the owner has already been asked to close when the option's
        // action starts, for instance one that opens another sheet.
        if (!option.shouldSkipClose) closeModal();
        trackModal(title, false, text);
        option.onPress?.();
      });
    // `key` stays out of this object because React wants it passed directly, not through a spread.
    const common = { text, disabled, loading, onPress: choose };
    return areSheetsRedesigned ? (
      <ButtonView
        {...common}
        key={key}
        isFullWidth
        variant={mapButtonTypeToVariant(buttonType)}
        size={mapButtonSizeToSize(buttonSize)}
        testID={option.testID ?? `${testID}.option.${id}`}
      />
    ) : (
      <BaseButton
        {...common}
        key={key}
        buttonType={buttonType}
        buttonSize={buttonSize ?? 'Large'}
        textColor={textColor}
        textNumberOfLines={2}
        textStyles={styles.optionText}
        testID={option.testID}
      />
    );
  };

  return (
    <EitherSheet
      testID={testID}
      visible={isShowing}
      onClose={close}
      onDismiss={onModalHide}
      headerTitle={title}
      headerTitleProps={{ numberOfLines: undefined }}
      bottomInset={0}
      older={{
        hideHeader: false,
        hideCloseButton,
        titleStyle: titleStyles,
        onDismiss,
        animationTiming: DURATION_MS,
        style: [styles.sheet, containerStyle],
      }}
    >
      {!!subtitle && (
        <Text {...testProps(`${testID}.subtitle`)} style={styles.subtitle}>
          {subtitle}
        </Text>
      )}
      {customComponent?.()}
      <View style={[styles.options, buttonContainerStyle]}>{options.map(drawOption)}</View>
    </EitherSheet>
  );
};

/**
 * `sheet` goes only to the older look and `optionText` only to `BaseButton`. The other two apply
 * to both looks.
 */
const stylesCreator = ({ colors: { product }, radius, typeface }: LegacyTheme) =>
  ({
    sheet: {
      paddingHorizontal: 16,
      borderTopStartRadius: radius.sm,
      borderTopEndRadius: radius.sm,
    },
    subtitle: {
      ...typeface.body.l,
      marginVertical: 24,
      textAlign: 'center',
      color: product.text.subdued,
    },
    options: { marginTop: 24, gap: 10 },
    optionText: { textAlign: 'center' },
  }) as const;
