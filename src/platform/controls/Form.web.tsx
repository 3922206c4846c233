import type { MouseEvent, SyntheticEvent } from 'react';
import type { FormProps } from './Form';

const NO_BOX = { display: 'contents' };

/** A field that is left may show an error, which would move the button away from under the pointer in mid-press. */
const stayInField = (event: MouseEvent) => {
  if ((event.target as HTMLElement).closest('button')) event.preventDefault();
};

/** Fields that are sent together. It takes no room. Password managers look for it, and some send it themselves. */
export const Form = ({ onSubmit, children }: FormProps) => {
  const submit = (event: SyntheticEvent) => {
    event.preventDefault();
    onSubmit();
  };
  return (
    // A script can send a form without asking. With "post" nothing of it gets into an address even then.
    <form method="post" noValidate style={NO_BOX} onSubmit={submit} onMouseDown={stayInField}>
      {children}
      <button type="submit" hidden />
    </form>
  );
};
