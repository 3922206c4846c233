import { vi as dateLocale } from 'date-fns/locale/vi';
import messages from '../messages/vi.json';

export const language = { messages, dateLocale };
