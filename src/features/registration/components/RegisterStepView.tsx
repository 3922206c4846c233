import type { ComponentProps } from 'react';
import { FormLayoutView, type FormLayoutViewProps } from '#/ui-kit/components/layout/FormLayoutView';
import { RegisterFrameView } from './RegisterFrameView';

type RegisterStepViewProps = FormLayoutViewProps & Pick<ComponentProps<typeof RegisterFrameView>, 'header'>;

/** One step of the registration: its header, its fields and the way on. */
export const RegisterStepView = ({ header, ...form }: RegisterStepViewProps) => (
  <RegisterFrameView header={header}>
    <FormLayoutView {...form} />
  </RegisterFrameView>
);
