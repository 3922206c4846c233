// Browsers know the plural forms of every language.
export {};
