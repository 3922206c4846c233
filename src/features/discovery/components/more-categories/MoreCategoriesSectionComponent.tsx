/*
 * Shows a titled block of category chips or what stands in for them: a skeleton, an error with a
 * retry, or nothing at all. The caller owns the state and passes the categories already split into
 * rows. A pressed chip hands back its whole category, in the caller's own type, which the cast at
 * the export preserves.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { useStores } from '#/root/useStores';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MoreCategoriesSectionErrorView } from './MoreCategoriesSectionErrorView';
import { moreCategoriesTestIds as testIds } from './moreCategoriesTestIds';

type Category = { id: string; name: string };

type MoreCategoriesSectionComponentProps<Item extends Category> = {
  /**
   * No row may be empty, since the id of its first category is the key of the row.
   */
  rows: readonly (readonly Item[])[];
  isLoading: boolean;
  isError: boolean;
  onRetry: () => void;
  onChipPress: (category: Item) => void;
};

/**
 * The widths are also the React keys of the placeholders, so no two may be equal.
 */
const PLACEHOLDERS = [72, 104, 88, 96, 80].map((width) => ({ width, height: 32 }));

const Section = <Item extends Category>({
  rows,
  isLoading,
  isError,
  onRetry,
  onChipPress,
}: MoreCategoriesSectionComponentProps<Item>) => {
  const styles = useStyles();
  const { t } = useStores().localeStore;
  // An empty result hides the title too, but while loading or after an error the section keeps its
  // place.
  if (!isLoading && !isError && rows.length === 0) return null;

  const renderContent = (): ReactNode => {
    // Loading is asked first, so a retry shows the skeleton even while isError is still set.
    if (isLoading) {
      return (
        <View testID={testIds.skeleton} aria-hidden style={[styles.row, styles.inset]}>
          {PLACEHOLDERS.map((size) => (
            <SkeletonView key={size.width} {...size} style={styles.placeholder} />
          ))}
        </View>
      );
    }
    if (isError) return <MoreCategoriesSectionErrorView onRetry={onRetry} />;
    // The inset is on the scrolled content and not on the section, so that chips can move right up
    // to the edge of the screen.
    return (
      <ScrollView {...sidewaysRow} contentContainerStyle={styles.inset}>
        <View style={styles.rows}>
          {rows.map((row) => (
            <View key={row[0]!.id} style={styles.row}>
              {row.map((category) => (
                <ChipView
                  key={category.id}
                  testID={`${testIds.chip}.${category.id}`}
                  preset="outlined"
                  size="Medium"
                  label={category.name}
                  accessibilityRole="link"
                  onPress={() => onChipPress(category)}
                  labelStyle={styles.label}
                />
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
    );
  };

  return (
    <View style={styles.section}>
      <TextView testID={testIds.title} preset="Label/SM" accessibilityRole="header" style={styles.inset}>
        {t('discoverScreen.browseCategories.title')}
      </TextView>
      {renderContent()}
    </View>
  );
};

/** The broker's lists as categories, in rows that scroll sideways together. */
export const MoreCategoriesSectionComponent = observer(Section) as typeof Section;

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  section: { gap: spacing[12], paddingBottom: spacing[24] },
  inset: { paddingHorizontal: spacing[16] },
  rows: { gap: spacing[12] },
  row: { flexDirection: 'row', gap: spacing[8] },
  label: { paddingHorizontal: spacing[4] },
  placeholder: { borderRadius: radius.pill },
}));
