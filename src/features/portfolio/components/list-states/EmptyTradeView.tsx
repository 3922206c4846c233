/*
 * Draws the shared empty view with a picture chosen by the theme, dark or light. Texts, button and
 * styles pass through from the caller unchanged.
 */
import type { ComponentProps } from 'react';
import { EmptyView } from '#/legacy-ui/components/screens/EmptyView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const { EmptyTradeErrorDark, EmptyTradeErrorLight } = illustrationRegistry;

type EmptyViewProps = ComponentProps<typeof EmptyView>;

export type EmptyTradeStyles = Pick<EmptyViewProps, 'imageStyle' | 'containerStyle' | 'titleStyle'>;

type EmptyTradeViewProps = EmptyTradeStyles &
  Pick<EmptyViewProps, 'testID' | 'title' | 'subtitle' | 'buttonText' | 'onPress'>;

/**
 * Image comes after the spread, so nothing in props can replace the themed picture.
 */
export const EmptyTradeView = (props: EmptyTradeViewProps) => (
  <EmptyView {...props} Image={useUIKitTheme().dark ? EmptyTradeErrorDark : EmptyTradeErrorLight} />
);
