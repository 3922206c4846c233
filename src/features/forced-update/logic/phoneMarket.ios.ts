/*
 * Makes iOS use the App Store link: the bundler prefers this variant there to the plain
 * phoneMarket.
 */
import type { MarketLinks } from './AppDataProvider';

export const phoneMarket: keyof MarketLinks = 'appStore';
