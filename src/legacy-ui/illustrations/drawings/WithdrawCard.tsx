/*
 * Passes the upward arrow to the shared payment card as its badge mark.
 */
import { marks } from '../shapes/Badge';
import { PaymentCard } from '../shapes/PaymentCard';

export const WithdrawCard = () => <PaymentCard mark={marks.up} />;
