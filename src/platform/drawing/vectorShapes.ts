/*
 * Passes on the shapes of react-native-svg, each under a type that joins the native component with
 * the browser's tag of the same shape. The values are the native components alone; the tag names
 * exist only in the types.
 */
import * as native from 'react-native-svg';

// Each is typed as the browser's element too, so that only props compile that both know.
export const Svg: 'svg' | typeof native.Svg = native.Svg;
export const Circle: 'circle' | typeof native.Circle = native.Circle;
export const Defs: 'defs' | typeof native.Defs = native.Defs;
export const Ellipse: 'ellipse' | typeof native.Ellipse = native.Ellipse;
export const G: 'g' | typeof native.G = native.G;
export const Line: 'line' | typeof native.Line = native.Line;
/**
 * SVG tag names are case-sensitive, so the string needs its small first letter and its capital
 * within.
 */
export const LinearGradient: 'linearGradient' | typeof native.LinearGradient = native.LinearGradient;
export const Path: 'path' | typeof native.Path = native.Path;
export const Polygon: 'polygon' | typeof native.Polygon = native.Polygon;
export const Polyline: 'polyline' | typeof native.Polyline = native.Polyline;
export const RadialGradient: 'radialGradient' | typeof native.RadialGradient = native.RadialGradient;
export const Rect: 'rect' | typeof native.Rect = native.Rect;
export const Stop: 'stop' | typeof native.Stop = native.Stop;
