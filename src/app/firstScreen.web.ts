export const opensOnDiscover = (): boolean => window.location.pathname === '/discover';

export const opensOnHome = (): boolean => ['/', '/home'].includes(window.location.pathname);
