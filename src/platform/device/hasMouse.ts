/** Whether the app is worked with a mouse, which cannot wipe things away as a finger does. */
export const hasMouse = (): boolean => false;
