export const opensOnDiscover = (): boolean => window.location.pathname === '/discover';
