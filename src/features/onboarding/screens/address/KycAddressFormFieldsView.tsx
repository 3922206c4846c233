/*
 * Draws a text input for each block of the residential address and, when the form brings a state,
 * a select field below them. The component holds no state: values, errors and the lock during
 * sending come from the step, and edits go back to it through onFieldChange under the id of the
 * field. That id ties the parts together, since the test id of an input, its texts, its keyboard
 * settings and its ref are all looked up by it.
 */
import { observer } from 'mobx-react-lite';
import { KeyboardFlow } from '#/platform/keyboard/KeyboardFlow';
import { useStores } from '#/root/useStores';
import { TextInputView, type TextInputViewProps } from '#/ui-kit/components/inputs/TextInputView';
import { SelectFieldView } from '../../components/SelectFieldView';
import type { KycResidentialAddressData } from '../../logic/kycFields';
import type { InternalKycResidentialAddressStep } from '../../view-models/InternalKycResidentialAddressStep';
import { getFieldTexts, getStateLabel } from './addressFieldTexts';
import { kycResidentialAddressTestIds as testIds } from './kycResidentialAddressTestIds';

/** No token stands for a street without its number. Browsers and phones tell these fields by their names. */
const INPUT_PROPS: Readonly<Record<string, Partial<TextInputViewProps> | undefined>> = {
  streetName: { autoCapitalize: 'words' },
  address2: { autoComplete: 'address-line2', textContentType: 'streetAddressLine2' },
  city: {
    autoCapitalize: 'words',
    autoComplete: 'postal-address-locality',
    textContentType: 'addressCity',
  },
  postcode: { autoCapitalize: 'characters', autoComplete: 'postal-code', textContentType: 'postalCode' },
};

type KycAddressFormFieldsViewProps = {
  step: InternalKycResidentialAddressStep;
  form: KycResidentialAddressData;
  /**
   * Called with a field id during render, it returns the ref callback for that control. The
   * callback has to accept null, which React passes when the control unmounts.
   */
  refTo: (id: string) => (field: object | null) => void;
  /**
   * Runs from the keyboard flow, which wraps the text inputs and leaves the state field outside.
   */
  onSubmit: () => void;
};

/** The parts of an address. */
export const KycAddressFormFieldsView = observer(function KycAddressFormFieldsView({
  step,
  form: { countryIso2, residentialAddress, state },
  refTo,
  onSubmit,
}: KycAddressFormFieldsViewProps) {
  // INPUT_PROPS is spread after the texts and autoCorrect, so an entry there wins over them, while
  // onChangeText comes last and can't be replaced. An id without an entry, such as plotNo, spreads
  // undefined, which adds nothing.
  const texts = useStores().localeStore.strings.kycResidentialAddressScreen;
  return (
    <>
      <KeyboardFlow onSubmit={onSubmit}>
        {residentialAddress.map((block) => (
          <KeyboardFlow.Field key={block.id}>
            <TextInputView
              testID={testIds[`${block.id}Input` as keyof typeof testIds]}
              inputRef={refTo(block.id)}
              size="LG"
              {...getFieldTexts(texts, block)}
              value={step.values[block.id] ?? ''}
              errorText={step.getError(block.id)}
              isDisabled={step.isSending}
              autoCorrect={false}
              {...INPUT_PROPS[block.id]}
              onChangeText={(text) => step.onFieldChange(block.id, text)}
            />
          </KeyboardFlow.Field>
        ))}
      </KeyboardFlow>
      {state && (
        <SelectFieldView
          testID={testIds.stateProvinceInput}
          answerTestID={testIds.stateProvinceInput}
          inputRef={refTo(state.id)}
          label={getStateLabel(texts, countryIso2)}
          placeholder={texts.stateProvince.placeholder}
          answers={state.answers}
          selectedId={step.values[state.id]}
          error={step.getError(state.id)}
          isDisabled={step.isSending}
          onSelect={(id) => step.onFieldChange(state.id, id)}
        />
      )}
    </>
  );
});
