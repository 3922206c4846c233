import { usePortal } from '@gorhom/portal';
import { useCallback, useEffect, useId, useLayoutEffect, useRef } from 'react';
import { BaseModalView, type BaseModalViewProps } from './BaseModalView';

export type BaseModalProps = Omit<BaseModalViewProps, 'isShowing' | 'onGone'> & { isShowing?: boolean };

/**
 * A sheet that rises over the whole app, into the overlay host. Its owner opens and closes it with `isShowing`. When
 * the owner goes away, an open sheet still slides out.
 */
export const BaseModal = ({ isShowing = false, ...props }: BaseModalProps) => {
  const name = useId();
  const { addPortal, removePortal } = usePortal();
  const isDrawn = useRef(false);
  const latest = useRef(props);
  latest.current = props;

  const draw = useCallback(
    (state: Partial<BaseModalViewProps> & { isShowing: boolean }) => {
      const remove = () => {
        isDrawn.current = false;
        removePortal(name);
      };
      isDrawn.current = true;
      // The host lists the sheets without keys of its own.
      addPortal(name, <BaseModalView key={name} {...latest.current} {...state} onGone={remove} />);
    },
    [name, addPortal, removePortal],
  );

  // Together with its owner: what is typed into a sheet would be lost otherwise.
  useLayoutEffect(() => {
    if (isShowing || isDrawn.current) draw({ isShowing });
  });

  useEffect(
    () => () => {
      if (isDrawn.current) draw({ isShowing: false, onModalHide: undefined, onDismiss: undefined });
    },
    [draw],
  );
  return null;
};
