import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, type RefObject, useRef } from 'react';
import {
  type ScrollViewInstance,
  type StyleProp,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { useEducationViewModel } from '../hooks/useEducationViewModel';
import { useFollowedTarget } from '../hooks/useFollowedTarget';
import type { EducationState } from '../logic/EducationStates';
import type { EducationTooltip } from '../logic/FocusedComponent';

export type RegisterEducationComponentProps = PropsWithChildren<{
  state: EducationState;
  tooltip: EducationTooltip;
  /** Whether the tip is due. */
  shouldTrigger: boolean;
  /** Asks for the tip. Called once the control stands still on the screen in front. */
  onReadyToShow: () => void;
  /** The scroll view around the control, which is brought into sight first. */
  scrollRef?: RefObject<ScrollViewInstance | null>;
  containerStyle?: StyleProp<ViewStyle>;
  /** For a control that is always in sight. */
  shouldSkipScrollFocusAction?: boolean;
}>;

/** Goes around a control that a tip can point at. */
export const RegisterEducationComponent = observer(
  ({ children, containerStyle, ...target }: RegisterEducationComponentProps) => {
    const { popOverList } = useEducationViewModel();
    const targetRef = useRef<ViewInstance>(null);
    const isWanted = target.shouldTrigger || popOverList.includes(target.state);
    useFollowedTarget(targetRef, isWanted, target);
    return (
      <View ref={targetRef} collapsable={false} style={containerStyle}>
        {children}
      </View>
    );
  },
);
