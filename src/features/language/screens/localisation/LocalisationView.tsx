/*
 * Lays out the language screen: a header, the scrollable radio list and, while closing, a spinner
 * above both. It holds no state; the selected name decides the order of the rows as well as the
 * tick, so a newly applied language moves to the top. The touch shield comes last and so lies over
 * everything before it.
 */
import { ScrollView, View } from 'react-native';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { LanguageName } from '#/localisation/logic/languages';
import { putLanguageFirst } from '#/localisation/logic/putLanguageFirst';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { LanguageRow } from './LanguageRow';

const SPINNER_SIZE = 48;

type LocalisationViewProps = {
  selectedName: LanguageName;
  /**
   * While true, the spinner lies over the list, which stays mounted and shows the new choice
   * underneath.
   */
  isClosing: boolean;
  title: string;
  onSelect: (name: LanguageName) => void;
};

export const LocalisationView = ({ selectedName, isClosing, title, onSelect }: LocalisationViewProps) => {
  const styles = useStyles();
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader testID="localisationModal.subHeader" title={title} />
      <ScrollView testID="localisationModal.screen" contentContainerStyle={styles.list}>
        <View accessibilityRole="radiogroup" accessibilityLabel={title}>
          {putLanguageFirst(selectedName).map((name) => (
            <LanguageRow key={name} name={name} isSelected={name === selectedName} onSelect={onSelect} />
          ))}
        </View>
      </ScrollView>
      {isClosing && (
        <View testID="localisationModal.loadingModal" style={styles.overlay}>
          <SpinnerView size={SPINNER_SIZE} />
        </View>
      )}
      {/* The second tap of two would choose the language that has come under the finger. */}
      <TouchShieldView />
    </Screen>
  );
};

/**
 * `Screen` takes only the top safe area, so the bottom one is added inside the scrolled content:
 * the list can run to the edge and its last row still scrolls clear of it. The overlay has no
 * background, which keeps the rows visible, and its four zero offsets stretch it over the whole
 * screen in either text direction.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { backgroundColor: colors.surface.primary },
  list: { paddingBottom: safePaddings.paddingBottom },
  overlay: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    end: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));
