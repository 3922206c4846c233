/*
 * Hands out the view model that the shared stores hold.
 */
import { useStores } from '#/root/useStores';
import type { EducationViewModel } from '../view-models/EducationViewModel';

export const useEducationViewModel = (): EducationViewModel => useStores().educationViewModel;
