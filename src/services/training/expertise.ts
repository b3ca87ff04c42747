import { biometricExpertiseLevels } from '@/services/domain/training';

/** The level as a member's measurements keep it. */
export function getExpertiseValue(type: string | undefined): 1 | 2 | 3 {
  if (type === 'Beginner') return biometricExpertiseLevels.Beginner;
  // Programmes also know "Trained".
  if (type === 'Advanced' || type === 'Trained') return biometricExpertiseLevels.Advanced;
  return biometricExpertiseLevels.Intermediate;
}
