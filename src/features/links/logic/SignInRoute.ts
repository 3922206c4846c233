import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import { type LoginStores, triggerLogin } from '#/navigation/triggerLogin';
import { APP_DEEPLINK_PREFIX } from './appLinks';
import type { LinkContext, LinkRoute } from './LinkRoute';

export type SignInRouteStores = LoginStores & Parameters<typeof isSignedOut>[0];

/** Lets a guest who follows one of the app's links log in. The link itself goes on. */
export class SignInRoute implements LinkRoute {
  private readonly stores: SignInRouteStores;

  constructor(stores: SignInRouteStores) {
    this.stores = stores;
  }

  handle({ url }: LinkContext): boolean {
    const isAppLink = url.toLowerCase().startsWith(APP_DEEPLINK_PREFIX);
    if (isAppLink && isSignedOut(this.stores)) triggerLogin(this.stores);
    return false;
  }
}
