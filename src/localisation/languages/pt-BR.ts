import { ptBR as dateLocale } from 'date-fns/locale/pt-BR';
import messages from '../messages/pt-BR.json';

export const language = { messages, dateLocale };
