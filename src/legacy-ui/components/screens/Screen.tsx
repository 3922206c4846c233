import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StatusBar, type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { testProps } from '#/platform/controls/testProps';
import { isRTL } from '#/platform/language/layoutDirection';

type ScreenProps = {
  testID?: string;
  children?: ReactNode;
  isModal?: boolean;
  /** Where the content keeps clear of the phone's bars and rounded corners. */
  safeArea?: 'both' | 'top' | 'bottom' | 'none';
  style?: StyleProp<ViewStyle>;
  contentStyles?: StyleProp<ViewStyle>;
  topSafeAreaStyles?: StyleProp<ViewStyle>;
  bottomSafeAreaStyles?: StyleProp<ViewStyle>;
  /** How the frame makes room for the keyboard. Without it nothing moves. */
  behavior?: 'padding' | 'height' | 'position';
  keyboardAware?: boolean;
  keyboardVerticalOffset?: number;
  keyboardAwareContentStyles?: StyleProp<ViewStyle>;
  /** The colour of what the system's bars show. */
  systemBarStyle?: 'light' | 'dark';
  /** Lies below the frame and stays where it is when the keyboard opens. */
  footer?: ReactNode;
};

const fill = { flex: 1 };

/** The frame of an older screen, drawer or full-screen sheet. */
export const Screen = ({
  testID = 'screen',
  children,
  isModal = false,
  safeArea = 'both',
  style,
  contentStyles,
  topSafeAreaStyles,
  bottomSafeAreaStyles,
  behavior,
  keyboardAware = true,
  keyboardVerticalOffset,
  keyboardAwareContentStyles,
  systemBarStyle,
  footer,
}: ScreenProps) => {
  const { top, bottom, left, right } = useSafeAreaInsets();
  const sides = isRTL ? { paddingStart: right, paddingEnd: left } : { paddingStart: left, paddingEnd: right };
  const drawSpacer = (inset: number, ownStyle: StyleProp<ViewStyle>) => (
    <View style={[isModal && { height: inset }, ownStyle, { paddingTop: inset }]} />
  );
  return (
    <>
      {systemBarStyle && <StatusBar barStyle={`${systemBarStyle}-content`} />}
      <KeyboardAvoidingView
        {...testProps(testID)}
        behavior={behavior}
        enabled={keyboardAware}
        keyboardVerticalOffset={keyboardVerticalOffset}
        contentContainerStyle={[fill, keyboardAwareContentStyles]}
        style={[fill, style]}
      >
        {(safeArea === 'both' || safeArea === 'top') && drawSpacer(top, topSafeAreaStyles)}
        <View style={[fill, contentStyles, sides]}>{children}</View>
        {(safeArea === 'both' || safeArea === 'bottom') && drawSpacer(bottom, bottomSafeAreaStyles)}
      </KeyboardAvoidingView>
      {footer}
    </>
  );
};
