/*
 * Builds a heading and three rows from the app's texts: a plain introduction, then two steps with
 * a link each. The step for recovering an account leads to the reset page on the configured site,
 * and the one for support opens a mail address. The result has the same shape as content made from
 * the client area's text.
 */
import type { TextLink } from '#/features/onboarding/logic/parseHtmlAnchorLinks';
import type { RegistrationErrorContent, RegistrationErrorRow } from './RegistrationErrorContent';
import { RESET_PASSWORD_PATH, SUPPORT_EMAIL_HREF } from './registrationErrorConstants';
import { resolveRelativeZelvarinHref, type SiteConfig } from './resolveRelativeZelvarinHref';

/** The two steps still hold their placeholders. */
export type CouldNotRegisterTexts = {
  title: string;
  stepsIntro: string;
  recoverAccountStep: string;
  recoverAccountLinkLabel: string;
  contactSupportStep: string;
  helpAndSupportLinkLabel: string;
};

/**
 * '{recoverAccountLink} first' splits into '' and ' first', and the empty part gets no segment.
 * Without the placeholder, after is undefined and the link follows the whole text.
 */
const toLinkedRow = (text: string, placeholder: string, { label, href }: TextLink): RegistrationErrorRow => {
  const [before, after] = text.split(placeholder);
  return {
    isBullet: true,
    segments: [
      ...(before ? [{ text: before }] : []),
      { text: label, href },
      ...(after ? [{ text: after }] : []),
    ],
  };
};

/** The app's own words for a registration that is refused without a reason. */
export const toLocalCouldNotRegisterContent = (
  texts: CouldNotRegisterTexts,
  configStore: SiteConfig,
): RegistrationErrorContent => ({
  heading: texts.title,
  rows: [
    { isBullet: false, segments: [{ text: texts.stepsIntro }] },
    toLinkedRow(texts.recoverAccountStep, '{recoverAccountLink}', {
      label: texts.recoverAccountLinkLabel,
      href: resolveRelativeZelvarinHref(RESET_PASSWORD_PATH, configStore),
    }),
    toLinkedRow(texts.contactSupportStep, '{helpAndSupportLink}', {
      label: texts.helpAndSupportLinkLabel,
      href: SUPPORT_EMAIL_HREF,
    }),
  ],
});
