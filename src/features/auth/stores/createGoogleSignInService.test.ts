/*
 * Runs the iOS factory and the service it makes against a fake of Google's module. The first test
 * withholds an id, the second takes one service through three answers in turn.
 */
import { expect, it, vi } from 'vitest';
import { logger } from '#/logging/logger';
import { createGoogleSignInService } from './createGoogleSignInService.ios';

/**
 * Vitest moves vi.mock above the imports, so the fake that it uses has to be hoisted as well.
 */
const google = vi.hoisted(() => ({ configure: vi.fn(), signIn: vi.fn() }));
vi.mock('@react-native-google-signin/google-signin', () => ({ GoogleSignin: google }));

it("is there only with both of Google's ids", () => {
  const info = vi.spyOn(logger, 'info');
  expect(
    createGoogleSignInService({ GOOGLE_IOS_CLIENT_ID: 'ios', GOOGLE_WEB_CLIENT_ID: undefined }),
  ).toBeUndefined();
  expect(info).toHaveBeenCalledOnce();
});

it('gives the token that the identity provider accepts, or none when the user thinks better of it', async () => {
  const service = createGoogleSignInService({ GOOGLE_IOS_CLIENT_ID: 'ios', GOOGLE_WEB_CLIENT_ID: 'web' })!;
  google.signIn.mockResolvedValueOnce({ type: 'success', data: { idToken: 'token' } });
  expect(await service.signIn()).toEqual({ type: 'success', idToken: 'token' });
  expect(google.configure).toHaveBeenCalledWith({ iosClientId: 'ios', webClientId: 'web' });
  google.signIn.mockResolvedValueOnce({ type: 'cancelled', data: null });
  expect(await service.signIn()).toEqual({ type: 'cancelled' });
  // A success without a token is no use to the caller and must reject, unlike a cancelled sign-in.
  google.signIn.mockResolvedValueOnce({ type: 'success', data: { idToken: null } });
  await expect(service.signIn()).rejects.toThrow('no id token');
});
