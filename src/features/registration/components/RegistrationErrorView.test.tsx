/*
 * Presses three links in a rendered error and checks which of them reach the mocked `openLink`.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { expect, it, vi } from 'vitest';
import { openLink } from '#/platform/web-pages/openLink';
import { RegistrationErrorView } from './RegistrationErrorView';

// The mock has to return a promise, because the view calls `catch` on the result.
vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn(async () => {}) }));

it('opens pages and mails, by pointer and by key, and no other links', () => {
  // The last link has an allowed scheme further in, which shows that only the beginning of a link
  // counts.
  const segments = [
    { text: 'page', href: 'https://broker.test' },
    { text: 'mail', href: 'mailto:help@broker.test' },
    { text: 'script', href: 'javascript:alert(1)//https://' },
  ];
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <RegistrationErrorView content={{ heading: 'Sorry', rows: [{ isBullet: true, segments }] }} />
    </SafeAreaInsetsContext>,
  );
  fireEvent.click(screen.getByRole('link', { name: 'page' }));
  fireEvent.keyDown(screen.getByRole('link', { name: 'mail' }), { key: 'Enter' });
  fireEvent.click(screen.getByRole('link', { name: 'script' }));
  // Comparing the whole list of calls also proves that the third press opened nothing.
  expect(vi.mocked(openLink).mock.calls).toEqual([['https://broker.test'], ['mailto:help@broker.test']]);
});
