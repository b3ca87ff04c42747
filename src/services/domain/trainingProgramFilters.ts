/** The filters of the library of training plans. */
export const trainingProgramFilterTypes = {
  onlyFavorites: 'onlyFavorites',
  goal: 'goal',
  aspirations: 'aspirations',
  trainingDuration: 'trainingDuration',
  timesPerWeek: 'timesPerWeek',
} as const;
