import type { ReactNode } from 'react';
import { logger } from '#/logging/logger';
import { randomUuid } from '#/platform/security/randomUuid';
import { appEvents } from '#/state/appEvents';
import { globalModalRegistry, type RootNavigation } from '../stores/globalModalRegistry';

type ModalNavigation = RootNavigation & { closeModal: () => void };

type ModalOptions = {
  /** Opening a modal with the key of one that is open replaces its content. */
  key?: string;
  /** Without the sheet around it. */
  isFullscreen?: boolean;
  /** Names the sheet for screen readers. */
  label?: string;
};

/** Opens whatever `render` returns over the app. */
export const openModal = (
  render: (navigation: ModalNavigation) => ReactNode,
  { key: name = `key${randomUuid()}`, isFullscreen, label }: ModalOptions = {},
): void => {
  const navigation = globalModalRegistry.getNavigation();
  if (!navigation) {
    logger.info('[openModal] root navigation not set:');
    return;
  }
  const key = `${name}.modal`;
  const content = render({ ...navigation, closeModal: () => appEvents.emit(key) });
  globalModalRegistry.setModal(key, content);
  navigation.navigate('Main', { screen: 'GlobalModal', params: { key, isFullscreen, label } });
};
