import type { PropsWithChildren } from 'react';

export type FormProps = PropsWithChildren<{ onSubmit: () => void }>;

/** Fields that are sent together. It takes no room. Phones find what belongs together by themselves. */
export const Form = ({ children }: FormProps) => children;
