/*
 * Draws the gradient as an SVG that fills the view and lies beneath the children, its stops set
 * along the line from start to end.
 */
import { useId } from 'react';
import { View } from 'react-native';
import type { GradientProps } from './LinearGradient';

/**
 * A share of 0.5 becomes 50%, measured against the SVG's own size.
 */
const percent = (share: number) => `${share * 100}%`;

/** A gradient from one point to another. Those of the browser's styles run from edge to edge only. */
export const LinearGradient = ({
  colors,
  locations,
  start = { x: 0.5, y: 0 },
  end = { x: 0.5, y: 1 },
  children,
  ...props
}: GradientProps) => {
  // The rectangle finds its gradient by this id, which has to be unique in the page.
  const id = useId();
  return (
    <View {...props}>
      <svg aria-hidden width="100%" height="100%" style={{ position: 'absolute', top: 0, left: 0 }}>
        <linearGradient
          id={id}
          gradientUnits="userSpaceOnUse"
          x1={percent(start.x)}
          y1={percent(start.y)}
          x2={percent(end.x)}
          y2={percent(end.y)}
        >
          {colors.map((color, index) => {
            // Without locations the stops spread evenly: three colors get 0, 0.5 and 1.
            const offset = locations?.[index] ?? index / (colors.length - 1);
            return <stop key={offset} offset={offset} stopColor={String(color)} />;
          })}
        </linearGradient>
        <rect width="100%" height="100%" fill={`url(#${id})`} />
      </svg>
      {children}
    </View>
  );
};
