/*
 * Draws the screen of one record from its view model: the header, a scroll view with the banner,
 * the ids and the groups of figures, then the footer outside the scroll view. Close and copy
 * presses go to the model, while a press on the symbol opens the instrument through navigation. As
 * an observer the view follows the model's observable state.
 */
import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useInstrumentNavigation } from '#/navigation/useInstrumentNavigation';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { RecordDetailViewModel } from '../../view-models/RecordDetailViewModel';
import { HistoryDetailHeaderView } from './HistoryDetailHeaderView';
import { HistoryDetailIdItemView } from './HistoryDetailIdItemView';
import { HistoryDetailItemView } from './HistoryDetailItemView';

type HistoryDetailViewProps = {
  model: RecordDetailViewModel<HistoryRecord>;
  testIds: { readonly name: string; readonly header: string; readonly item: string };
  /** As analytics knows the screen. */
  location: string;
  /** Stands in for a value that is missing. */
  noValue: string;
  /**
   * Sits above the ids inside the scroll view, so it scrolls away with them.
   */
  banner?: ReactNode;
  /** Stays in sight below the figures. */
  footer?: ReactNode;
};

/** All that is known of one record. */
export const HistoryDetailView = observer(
  ({ model, testIds, location, noValue, banner, footer }: HistoryDetailViewProps) => {
    // Both hooks must stay above the early return below, since React needs the same hooks to run
    // on every render.
    const styles = useStyles();
    const { viewInstrument } = useInstrumentNavigation();
    // While the model is closing, only the background is drawn, and neither the record nor its
    // figures are read.
    if (model.isClosing) return <View style={styles.screen} />;
    const { symbol } = model.record;
    // Each group in rows needs at least one row, because its first label is its key. Labels also
    // key the ids and the rows and end their test ids, so they must differ among siblings. A
    // divider goes before each group but the first: three groups get two.
    return (
      <View testID={testIds.name} style={styles.screen}>
        <HistoryDetailHeaderView
          testID={testIds.header}
          symbol={symbol}
          statusLabel={model.statusLabel}
          onClosePress={model.onClosePress}
          onSymbolPress={() =>
            viewInstrument({ symbolId: symbol, entryType: 'portfolio', location, isModal: true })
          }
        />
        <ScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, !footer && styles.end]}
        >
          <View style={styles.ids}>
            {banner}
            {model.ids.map((id) => (
              <HistoryDetailIdItemView
                key={id.label}
                testID={`${testIds.item}.${id.label}`}
                {...id}
                onPress={() => model.onCopyPress(id)}
              />
            ))}
          </View>
          {model.rows.map((group, index) => (
            <Fragment key={group[0]!.label}>
              {index > 0 && <View style={styles.divider} />}
              {group.map((row) => (
                <HistoryDetailItemView
                  key={row.label}
                  testID={`${testIds.item}.${row.label}`}
                  row={row}
                  noValue={noValue}
                />
              ))}
            </Fragment>
          ))}
        </ScrollView>
        {footer}
      </View>
    );
  },
);

/**
 * Without a footer the scroll view reaches the lower edge of the screen, so end adds the bottom
 * safe area to the usual padding. It must follow content in the style array for its paddingBottom
 * to win.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  content: { gap: spacing[16], paddingHorizontal: spacing[16], paddingBottom: spacing[16] },
  end: { paddingBottom: safePaddings.paddingBottom + spacing[16] },
  ids: { gap: spacing[8] },
  divider: { height: stroke.xs, marginVertical: spacing[8], backgroundColor: colors.stroke.secondary },
}));
