/*
 * Wraps the shared title toggle with a chevron that follows isOpen, and passes its other props on
 * untouched.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { CalendarTitleToggleView } from './CalendarTitleToggleView';

/**
 * Children and style are set here, so callers cannot pass them.
 */
type YearPickerHeaderToggleViewProps = Omit<
  ComponentProps<typeof CalendarTitleToggleView>,
  'children' | 'style'
>;

/** The month with a chevron that opens and closes the years. */
export const YearPickerHeaderToggleView = (props: YearPickerHeaderToggleViewProps) => {
  const styles = useStyles();
  return (
    <CalendarTitleToggleView {...props} style={styles.toggle}>
      <View style={props.isOpen && styles.turned}>
        <IconView icon="ChevronDown" size={20} />
      </View>
    </CalendarTitleToggleView>
  );
};

/**
 * There is one icon for both states: it points down when closed, and half a turn makes it point
 * up.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  toggle: { minHeight: 44, maxWidth: '100%', alignSelf: 'center', paddingHorizontal: spacing[8] },
  turned: { transform: [{ rotate: '180deg' }] },
}));
