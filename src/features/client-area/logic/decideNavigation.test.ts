/*
 * Pins down where each kind of address leads, and that pages on the local machine count in
 * development only.
 */
import { expect, it } from 'vitest';
import { decideNavigation } from './decideNavigation';

it.each([
  ['https://www.zelvarin.com/help', 'page'],
  ['about:srcdoc', 'page'],
  ['file:///android_asset/WebChart.bundle/licenses.html', 'page'],
  ['MAILTO:support@zelvarin.com', 'phone'],
  ['tel:+4912345', 'phone'],
  ['sms:+4912345', 'phone'],
  ['zelvarin://accounts?accountId=77', 'app'],
  ['http://www.zelvarin.com/help', 'nowhere'],
  ['http://localhost.example.com/', 'nowhere'],
  ['file:///data/data/com.zelvarin/databases/store', 'nowhere'],
  ['intent://scan/#Intent;scheme=other;end', 'nowhere'],
  ['javascript:alert(1)', 'nowhere'],
])('a link to %s leads to: %s', (address, target) => {
  // Runs with development on, the more permissive setting, so plain http to another host is
  // refused even there. `localhost.example.com` fails because a port, a path or the end must
  // follow `localhost`.
  expect(decideNavigation(address, true)).toBe(target);
});

it('reaches the pages of a developer’s machine in development only', () => {
  expect(decideNavigation('http://localhost:8090/my-profile', true)).toBe('page');
  expect(decideNavigation('http://localhost:8090/my-profile', false)).toBe('nowhere');
});
