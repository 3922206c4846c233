/*
 * Renders a phone number field with autoFocus inside an OverlayHost and checks that its text input
 * holds the document's focus. The check follows the render with no waiting, so a focus that is
 * lost again while mounting, say to the sheet, fails the test.
 */
import { render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it } from 'vitest';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { PhoneNumberInputView } from './PhoneNumberInputView';

it('keeps the focus that it begins with, though it has a sheet', () => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OverlayHost>
        <PhoneNumberInputView
          autoFocus
          testID="phone"
          phoneNumberValue=""
          onChangePhoneNumber={() => {}}
          countryPrefixValue="+33"
          getCountryPrefixFromOption={(prefix) => prefix}
          renderCountryIcon={() => null}
        />
      </OverlayHost>
    </SafeAreaInsetsContext>,
  );
  expect(document.activeElement).toBe(screen.getByTestId('phone.input'));
});
