export const takesUpdates: boolean = false;
