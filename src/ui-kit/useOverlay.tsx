import { usePortal } from '@gorhom/portal';
import { type ComponentType, useCallback, useEffect, useId, useLayoutEffect, useRef } from 'react';
import { OptionalPart } from './components/failures/FailureBoundary';

/**
 * Draws a sheet into the overlay host, once the returned function has been called and until the sheet says that it has
 * gone. It follows the properties of its owner. When the owner goes away, `leaving` tells the sheet to slide out.
 * One that cannot be drawn is gone too. Its owner hears it from `onFailure`, and can open it anew.
 */
export const useOverlay = <Props extends object>(
  Sheet: ComponentType<Props & { onGone: () => void }>,
  props: Props,
  leaving: Partial<Props>,
  onFailure: () => void,
) => {
  const name = useId();
  const { addPortal, removePortal } = usePortal();
  const latest = useRef({ props, onFailure });
  latest.current = { props, onFailure };
  const isDrawn = useRef(false);
  const openings = useRef(0);

  const draw = useCallback(
    (changes?: Partial<Props>) => {
      const remove = () => {
        isDrawn.current = false;
        removePortal(name);
      };
      const fail = () => {
        remove();
        if (!changes) latest.current.onFailure();
      };
      if (!isDrawn.current) openings.current += 1;
      isDrawn.current = true;
      // The host tells sheets apart by their keys. One that opens anew starts afresh.
      addPortal(
        name,
        <OptionalPart key={`${name} ${openings.current}`} onFailure={fail}>
          <Sheet {...latest.current.props} {...changes} onGone={remove} />
        </OptionalPart>,
      );
    },
    [Sheet, name, addPortal, removePortal],
  );

  // Together with its owner: what is typed into a sheet would be lost otherwise.
  useLayoutEffect(() => {
    if (isDrawn.current) draw();
  });

  useEffect(
    () => () => {
      if (isDrawn.current) draw(leaving);
    },
    [draw, leaving],
  );
  return useCallback(() => draw(), [draw]);
};
