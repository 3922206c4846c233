/*
 * Shows the chosen currency in a dropdown field and opens a sheet with the options. A press on a
 * row hands the currency to the step and closes the sheet, with no confirmation in between. The
 * step owns the answer, which comes back as the value of the question, while whether the sheet is
 * open is kept here.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CurrencyFlagView } from '#/features/accounts/components/CurrencyFlagView';
import type { SelectQuestion } from '#/features/accounts/logic/accountForm';
import { useStores } from '#/root/useStores';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { SelectionSheetView } from '../../components/SelectionSheetView';
import type { InternalCreateTradingAccountStep } from '../../view-models/InternalCreateTradingAccountStep';
import { createTradingAccountTestIds } from './createTradingAccountTestIds';

type CurrencyViewProps = { step: InternalCreateTradingAccountStep; question: SelectQuestion };

const testIds = createTradingAccountTestIds.currency;

export const CurrencyView = observer(function CurrencyView({
  step,
  question: { id, options, value },
}: CurrencyViewProps) {
  const texts = useStores().localeStore.strings.sca.onboarding.createTradingAccount.currency;
  const [isOpen, setIsOpen] = useState(false);
  // Shared by a dismissal and by a choice; closing alone changes no answer.
  const close = () => setIsOpen(false);
  // The options map a currency to its title, so with the value EUR the field shows the title
  // stored under EUR and the flag for EUR. An empty value draws no flag.
  return (
    <>
      <DropdownInputView
        testID={testIds.input}
        size="Large"
        label={step.getTitle(id, texts.title)}
        placeholder={texts.selectionHeader}
        value={options[value]}
        renderLeftIcon={value ? ({ size }) => <CurrencyFlagView currency={value} size={size} /> : undefined}
        focused={isOpen}
        onPress={() => setIsOpen(true)}
      />
      <SelectionSheetView
        testID={testIds.dropdown}
        visible={isOpen}
        onClose={close}
        headerTitle={texts.selectionHeader}
      >
        {Object.entries(options).map(([currency, title]) => (
          <SingleSelectionRowView
            key={currency}
            testID={`${testIds.dropdownItem}.${currency}`}
            size="lg"
            mode="default"
            label={title}
            renderLeftIcon={({ size }) => <CurrencyFlagView currency={currency} size={size} />}
            selected={currency === value}
            onPress={() => {
              // The key of the option goes to the step, not the title that the row shows.
              step.setAnswer(id, currency);
              close();
            }}
          />
        ))}
      </SelectionSheetView>
    </>
  );
});
