/*
 * Derives the look of a toast from its type and the theme. `Notification` stands apart in colour,
 * radius and opacity.
 */
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { ToastType } from '../logic/toastOptions';

export const getToastTypeColor = ({ colors }: LegacyTheme, type: ToastType): string => {
  const { bg } = colors.product.feedBack;
  switch (type) {
    case ToastType.Success:
      return bg.success;
    case ToastType.Error:
      return bg.destructive;
    case ToastType.Notification:
      return colors.product.surface.inverse.primary;
    // Types without a case land here. Despite its name, this background is not the one for
    // `ToastType.Notification`, which has the inverse surface.
    default:
      return bg.notification;
  }
};

export const getToastTypeBorderRadius = ({ radius }: LegacyTheme, type: ToastType): number =>
  type === ToastType.Notification ? radius.sm : radius.xs;

export const getToastTypeOpacity = (type: ToastType): number => (type === ToastType.Notification ? 0.95 : 1);
