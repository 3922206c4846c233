/** Whether the app runs right to left, as the page said when it loaded. */
export const isRTL: boolean = document.documentElement.dir === 'rtl';
