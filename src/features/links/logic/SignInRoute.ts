import { type LoginStores, triggerLogin } from '#/navigation/triggerLogin';
import { APP_DEEPLINK_PREFIX } from './appLinks';
import type { LinkContext, LinkRoute } from './LinkRoute';

export type SignInRouteStores = LoginStores & { readonly userProfileStore: { readonly hasScaUser: boolean } };

/** Lets a guest who follows one of the app's links log in. The link itself goes on. */
export class SignInRoute implements LinkRoute {
  private readonly stores: SignInRouteStores;

  constructor(stores: SignInRouteStores) {
    this.stores = stores;
  }

  handle({ url }: LinkContext): boolean {
    const isAppLink = url.toLowerCase().startsWith(APP_DEEPLINK_PREFIX);
    if (isAppLink && !this.stores.userProfileStore.hasScaUser) triggerLogin(this.stores);
    return false;
  }
}
