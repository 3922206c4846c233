/*
 * Lets the user choose an account type from a radio group and opens the comparison sheet from the
 * info button of the title. The step owns the answer: a press reports the type to setAnswer, and a
 * row looks selected when its type equals the value that the question brings. Local state covers
 * no more than whether the sheet is open.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import type { SelectQuestion } from '#/features/accounts/logic/accountForm';
import { answerKeys } from '#/platform/accessibility/tabKeys';
import { useStores } from '#/root/useStores';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { LabelTooltipView } from '#/ui-kit/components/inputs/LabelTooltipView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InternalCreateTradingAccountStep } from '../../view-models/InternalCreateTradingAccountStep';
import { AccountComparisonSheetView } from './AccountComparisonSheetView';
import { createTradingAccountTestIds } from './createTradingAccountTestIds';

type AccountTypeViewProps = { step: InternalCreateTradingAccountStep; question: SelectQuestion };

const testIds = createTradingAccountTestIds.accountType;

/**
 * Keyed by what toTextKey returns, not by the type as the options spell it. Other types get no
 * icon.
 */
const ICONS: Readonly<Record<string, IconName>> = { ambrel: 'WeakFinancialGrowth', kestrin: 'PayDate' };

/** The types have names such as "Ambrel", also of two words. */
const toTextKey = (id: string): string => id.replace(' ', '').toLowerCase();

export const AccountTypeView = observer(function AccountTypeView({
  step,
  question: { id, options, value },
}: AccountTypeViewProps) {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.sca.onboarding.createTradingAccount.accountType;
  // Widened to plain string keys, since the types come from the options. A type without an entry
  // reads undefined, and its row is then given no sub label.
  const descriptions: Readonly<Record<string, string>> = texts.descriptions;
  const chips: Readonly<Record<string, string>> = texts.chip;
  const [isComparing, setIsComparing] = useState(false);
  // Shown above the rows and also given to screen readers as the name of the radio group.
  const label = step.getTitle(id, texts.title);
  // The type is used in two spellings: "Ambrel" becomes ambrel to find the texts and the icon,
  // while the test id and setAnswer get "Ambrel" unchanged.
  return (
    <View style={styles.column}>
      <LabelTooltipView
        testID={testIds.tooltipButton}
        label={label}
        iconTintColor={styles.iconColor}
        onInfoPress={() => setIsComparing(true)}
      />
      <View {...answerKeys} accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.column}>
        {Object.entries(options).map(([type, title]) => (
          <SingleSelectionRowView
            key={type}
            testID={`${testIds.accountTypeItem}.${type}`}
            size="lg"
            mode="default"
            hasGradient
            label={title}
            subLabel={descriptions[toTextKey(type)]}
            chip={chips[toTextKey(type)]}
            leftIcon={ICONS[toTextKey(type)]}
            selected={type === value}
            onPress={() => step.setAnswer(id, type)}
          />
        ))}
      </View>
      <AccountComparisonSheetView visible={isComparing} onClose={() => setIsComparing(false)} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  column: { gap: spacing[12] },
}));
