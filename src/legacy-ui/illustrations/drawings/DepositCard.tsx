/*
 * Shows the payment card with the downward mark.
 */
import { marks } from '../shapes/Badge';
import { PaymentCard } from '../shapes/PaymentCard';

export const DepositCard = () => <PaymentCard mark={marks.down} />;
