export { storeReview } from './storeReview.web';
