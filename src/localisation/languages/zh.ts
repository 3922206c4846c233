import { zhCN as dateLocale } from 'date-fns/locale/zh-CN';
import messages from '../messages/zh.json';

export const language = { messages, dateLocale };
