import { ar as dateLocale } from 'date-fns/locale/ar';
import messages from '../messages/ar.json';

export const language = { messages, dateLocale };
