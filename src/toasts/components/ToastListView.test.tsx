import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { completeToast } from '../logic/toastOptions';
import { ToastListView } from './ToastListView';

vi.mock('./ToastAnimation', () => ({
  ToastAnimation: ({ bottomOffset }: { bottomOffset: number }) => <p>{bottomOffset}</p>,
}));
afterEach(cleanup);

it.each([
  { wanted: [150, 86, 96], drawn: [150, 214, 278] },
  { wanted: [86, 150], drawn: [86, 214] },
])('toasts that ask for the heights $wanted do not cover each other', ({ wanted, drawn }) => {
  const toasts = wanted.map((bottomOffset, index) => completeToast({ title: 'A', bottomOffset }, `${index}`));
  const { container } = render(
    <ToastListView toasts={toasts} onHide={vi.fn()} onClosePress={vi.fn()} onToastPress={vi.fn()} />,
  );
  expect([...container.children].map(({ textContent }) => Number(textContent))).toEqual(drawn);
});
