/*
 * Joins three values of the shared browser state for one view, and writes one of them back: the
 * request for the sheet follows from whether the browser is supported.
 */
import { useEffect } from 'react';
import { useSnapshot } from '#/state/persisted/useSnapshot';
import { unsupportedBrowserActions, unsupportedBrowserState } from './unsupportedBrowserState';

const getIsModalShown = (): boolean => unsupportedBrowserState.isModalShown;
const getShouldModalShow = (): boolean => unsupportedBrowserState.shouldModalShow;

/** For the view that opens and closes the sheet about an unsupported browser. */
export const useUnsupportedBrowserState = () => {
  const isBrowserSupported = !useSnapshot(unsupportedBrowserActions.getIsBrowserUnsupported);
  const isModalShown = useSnapshot(getIsModalShown);
  const shouldModalShow = useSnapshot(getShouldModalShow);
  // Runs after the first drawing and then only when the support changes, so other drawings don't
  // repeat the request.
  useEffect(() => unsupportedBrowserActions.setShouldModalShow(!isBrowserSupported), [isBrowserSupported]);
  return { isModalShown, shouldModalShow, isBrowserSupported };
};
