import { th as dateLocale } from 'date-fns/locale/th';
import messages from '../messages/th.json';

export const language = { messages, dateLocale };
