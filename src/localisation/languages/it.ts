import { it as dateLocale } from 'date-fns/locale/it';
import messages from '../messages/it.json';

export const language = { messages, dateLocale };
