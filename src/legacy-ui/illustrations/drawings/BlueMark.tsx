import { BrandMark } from '../shapes/BrandMark';

/** The brand alone. */
export const BlueMark = () => <BrandMark x={40} y={40} scale={1.7} />;
