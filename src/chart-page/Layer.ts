import type { ChartContext } from './ChartContext';
import type { MessageToPage } from './messages/MessageToPage';

/**
 * What a layer does with the keys that it reads. The handlers run in the order in which they are written,
 * whatever the order in the message, and never for a key that is absent or null.
 */
export type MessageHandlers = {
  [Key in keyof MessageToPage]?: (value: NonNullable<MessageToPage[Key]>, message: MessageToPage) => void;
};

/** One subject of the page. It is set up once and lives as long as the page. */
export type Layer = (context: ChartContext) => MessageHandlers;
