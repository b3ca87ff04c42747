import type { Area } from '../http/Router';
import { findMember } from './contacts';

export const trainingArea: Area = {
  // Nobody trains yet: a record without a session says so.
  'POST general/{fu}/training/user/{userId}/GetUserWorkoutSession': (call) => {
    findMember(call, { userId: call.params.userId });
    return {};
  },
};
