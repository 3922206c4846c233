import { env } from '../config/env';

/** Whether the address belongs to one of the domains in STAFF_EMAIL_DOMAINS; those below them do not count. */
export const isZelvarinStaffEmail = (email: string | null | undefined): boolean => {
  const [, domain] = /^[^\s@]+@([^\s@]+)$/.exec(email?.trim() ?? '') ?? [];
  const staffDomains = (env.STAFF_EMAIL_DOMAINS ?? '').toLowerCase().split(/[\s,]+/);
  return domain !== undefined && staffDomains.includes(domain.toLowerCase());
};
