import { es as dateLocale } from 'date-fns/locale/es';
import messages from '../messages/es-ES.json';

export const language = { messages, dateLocale };
