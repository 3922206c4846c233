import { mn as dateLocale } from 'date-fns/locale/mn';
import messages from '../messages/mn.json';

export const language = { messages, dateLocale };
