// Node knows the plural forms of every language.
export {};
