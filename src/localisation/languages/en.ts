import { enAU as dateLocale } from 'date-fns/locale/en-AU';
import messages from '../messages/en.json';

export const language = { messages, dateLocale };
