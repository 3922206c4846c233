/*
 * Draws a row of radio buttons for the lowest level that gets logged. The mark follows loggerState
 * and not the press: a press calls setMinLogLevel, and the row redraws once the observed level has
 * changed.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { loggerState } from '#/features/diagnostics/stores/loggerState';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { LOG_LEVEL } from '#/logging/logger';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { setMinLogLevel } from '../../stores/setMinLogLevel';

/**
 * The levels on offer, in the order they are drawn. Should the current minimum be another level,
 * no button is marked.
 */
const LEVELS = [LOG_LEVEL.debug, LOG_LEVEL.info, LOG_LEVEL.warn];

export const LogLevelView = observer(() => {
  const { styles } = useTheme(stylesCreator);
  return (
    <View style={styles.block}>
      <Text style={styles.title}>Minimum logger level</Text>
      <View role="radiogroup" aria-label="Minimum logger level" style={styles.levels}>
        {LEVELS.map((level) => {
          // Read inside the observer's render, so MobX tracks it and a change made elsewhere moves
          // the mark too.
          const isChosen = level === loggerState.minLogLevel;
          return (
            <Pressable
              key={level}
              accessibilityRole="radio"
              accessibilityState={{ selected: isChosen }}
              onPress={() => setMinLogLevel(level)}
              style={[styles.level, isChosen && styles.chosen]}
            >
              <Text style={[styles.title, isChosen && styles.chosenText]}>{level}</Text>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
});

/**
 * The chosen styles come later in their arrays and so override the base ones. They belong
 * together: the chosen background is white, and without chosenText the label would stay white on
 * top of it.
 */
const stylesCreator = ({ colors, radius, typeface }: LegacyTheme) =>
  ({
    block: { gap: 8, marginBottom: 12 },
    title: { ...typeface.label.m, color: colors.common.white },
    levels: { flexDirection: 'row', gap: 8 },
    level: {
      flex: 1,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.xs,
    },
    chosen: { backgroundColor: colors.common.white },
    chosenText: { color: colors.common.black },
  }) as const;
