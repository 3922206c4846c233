/*
 * Tests the phone number field together with its country picker, with only the bottom sheet
 * replaced. The replacement draws its content in place and lets a test say when the sheet rests or
 * has closed. A small owner component keeps the pending country, as the picker holds no choice
 * itself. Fake timers make the delays of the search exact.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type PropsWithChildren, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ButtonView } from '../buttons/ButtonView';
import type { BottomSheetViewProps } from '../sheets/BottomSheetView';
import { PhoneNumberInputView } from './PhoneNumberInputView';

/**
 * Set on each draw of the replaced sheet, so it can be called only after the picker has been
 * rendered.
 */
let restAt: (index: number) => void;

// Without a layout a sheet never comes to rest. This one does when the test says so.
vi.mock('../sheets/BottomSheetView', () => ({
  // It ignores `visible`, so the search field and the rows can still be queried after the picker
  // has closed.
  BottomSheetView: ({ children, renderHeaderBelow, primaryButton, onChange }: BottomSheetViewProps) => {
    // The picker is told the index; the other two arguments merely fill the signature.
    restAt = (index) => onChange?.(index, 0, 0 as never);
    return (
      <>
        {renderHeaderBelow?.()}
        {children}
        {primaryButton && <ButtonView {...primaryButton} />}
      </>
    );
  },
}));

beforeEach(() => void vi.useFakeTimers());
// Unmounting comes first, so that effects clear their timers while the fake clock that made them
// is still in place.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

type Country = { name: string; prefix: string };

const COUNTRIES: Country[] = [
  { name: 'France', prefix: '+33' },
  { name: 'Germany', prefix: '+49' },
  { name: 'Romania', prefix: '+40' },
];

/**
 * Names serve as ids, because `Registration` hands back a copy of the pending country that no
 * comparison by identity would find.
 */
const readers = {
  getCountryNameFromOption: ({ name }: Country) => name,
  getCountryPrefixFromOption: ({ prefix }: Country) => prefix,
  getCountryOptionId: ({ name }: Country) => name,
  renderCountryIcon: () => null,
};

/**
 * Supplies insets of zero, as no provider measures the screen in a test.
 */
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

/**
 * The text of a row is its whole label, prefix and name together, in the order shown.
 */
const getRows = () => screen.queryAllByRole('radio').map((row) => row.textContent);
const getSearch = () => screen.getByTestId<HTMLInputElement>('phone.picker.search');
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));

/**
 * Plays the owner: it opens the picker on a press, keeps the tapped country as pending, and closes
 * on confirm. The prefix in the field stays French throughout, so "+33 France" names the button.
 */
const Registration = ({ onConfirm }: { onConfirm: (country?: Country) => void }) => {
  const [pending, setPending] = useState<Country>();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <PhoneNumberInputView
      {...readers}
      testID="phone"
      phoneNumberValue=""
      onChangePhoneNumber={() => {}}
      countryPrefixValue={COUNTRIES[0]!}
      onCountryPrefixPress={() => setIsOpen(true)}
      countryPickerVisible={isOpen}
      countryOptions={COUNTRIES}
      countryPickerSelectedOption={pending && { ...pending }}
      countryOptionSelected={setPending}
      countryPickerSearchEmptyState={(query) => `Nothing for ${query}`}
      countryPickerConfirmButtonText="Confirm"
      countryPickerSearchClearAccessibilityLabel="Clear"
      onCountryPickerConfirm={() => {
        onConfirm(pending);
        setIsOpen(false);
      }}
    />
  );
};

// Goes through one whole visit to the picker; each step builds on the state that the last one
// left.
it('lists the countries once the sheet rests, finds one and confirms it', () => {
  const onConfirm = vi.fn();
  render(<Registration onConfirm={onConfirm} />, { wrapper });
  fireEvent.click(screen.getByRole('button', { name: '+33 France' }));
  const confirm = screen.getByRole<HTMLButtonElement>('button', { name: 'Confirm' });
  // Index 0 is the first and only snap point, so the sheet now rests fully open.
  act(() => restAt(0));
  fireEvent.change(getSearch(), { target: { value: 'x' } });
  // One millisecond short of 800 there is neither a row nor the message, and the next millisecond
  // brings the message.
  pass(799);
  expect(getRows()).toEqual([]);
  expect(screen.queryByText('Nothing for x')).toBeNull();
  pass(1);
  expect(screen.getByText('Nothing for x')).toBeTruthy();

  // No time passes between the click and the checks, so clearing has to bring back the full list
  // at once.
  fireEvent.click(screen.getByRole('button', { name: 'Clear' }));
  expect(getSearch().value).toBe('');
  expect(getRows()).toEqual(['+33 France', '+49 Germany', '+40 Romania']);

  // The query matches in the middle of a name, "Germany", and not only at its start.
  fireEvent.change(getSearch(), { target: { value: 'many' } });
  // Nothing has been tapped yet, so there is nothing to confirm.
  expect(confirm.disabled).toBe(true);
  fireEvent.click(screen.getByText('+49 Germany'));
  expect(screen.getByRole('radio', { checked: true }).textContent).toBe('+49 Germany');
  fireEvent.click(confirm);
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith(COUNTRIES[1]);

  // Index -1 reports a closed sheet, which must drop both the query and the rows for the next
  // opening.
  act(() => restAt(-1));
  expect(getSearch().value).toBe('');
  expect(getRows()).toEqual([]);
});

// The mask has room for six digits. Of "33 6123456" the first six, 336123, are reported as the
// number, and the second argument keeps the whole pasted text.
it('reports the digits in the mask and the text as it was pasted', () => {
  const onChangePhoneNumber = vi.fn();
  const field = (phoneNumberValue: string) => (
    <PhoneNumberInputView
      {...readers}
      testID="phone"
      inputMask="000 000"
      phoneNumberValue={phoneNumberValue}
      onChangePhoneNumber={onChangePhoneNumber}
      countryPrefixValue={COUNTRIES[0]!}
    />
  );
  const { rerender } = render(field('1234'), { wrapper });
  const input = screen.getByTestId<HTMLInputElement>('phone.input');
  expect(input.value).toBe('123 4');
  fireEvent.change(input, { target: { value: '33 6123456' } });
  expect(onChangePhoneNumber.mock.lastCall).toEqual(['336123', '33 6123456']);
  // With a mask the value is only a starting text, so a new one from the owner leaves the field
  // alone.
  rerender(field('9'));
  expect(input.value).toBe('336 123');
});

// Both halves of the field have to refuse: the prefix button ignores the press and the input is
// read-only.
it('cannot be used while it is disabled', () => {
  const onCountryPrefixPress = vi.fn();
  const props = { ...readers, testID: 'phone', phoneNumberValue: '1', onChangePhoneNumber: () => {} };
  render(
    <PhoneNumberInputView
      {...props}
      isDisabled
      countryPrefixValue={COUNTRIES[0]!}
      onCountryPrefixPress={onCountryPrefixPress}
    />,
    { wrapper },
  );
  fireEvent.click(screen.getByTestId('phone.countryPrefix'));
  expect(onCountryPrefixPress).not.toHaveBeenCalled();
  expect(screen.getByTestId<HTMLInputElement>('phone.input').readOnly).toBe(true);
});
