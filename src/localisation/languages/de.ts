import { de as dateLocale } from 'date-fns/locale/de';
import messages from '../messages/de.json';

export const language = { messages, dateLocale };
