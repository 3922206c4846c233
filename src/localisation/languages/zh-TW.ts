import { zhTW as dateLocale } from 'date-fns/locale/zh-TW';
import messages from '../messages/zh-TW.json';

export const language = { messages, dateLocale };
