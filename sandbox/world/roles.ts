/**
 * Holds the roles that staff, services and task types refer to, under fixed ids, so that code can
 * compare them by id.
 */
export interface Role {
  id: string;
  name: string;
  isAssignable: boolean;
}

/**
 * `satisfies` checks the entries but keeps the exact keys, so a misspelt `roles.coach` fails to
 * compile.
 */
export const roles = {
  director: { id: '4ab0d30c-305f-401a-b94f-ac9ada01fed4', name: 'Director', isAssignable: false },
  fitnessDirector: {
    id: '5839a4f8-2c43-43e2-8152-493c745987ee',
    name: 'Fitness director',
    isAssignable: true,
  },
  classInstructor: {
    id: '6816f858-a2e1-46dd-802e-6f64737b56c5',
    name: 'Class instructor',
    isAssignable: true,
  },
  coach: { id: 'b67a874c-b9b4-4a75-b11c-a15f75af76a5', name: 'Coach', isAssignable: true },
  fitnessInstructor: {
    id: 'a4e71fa1-dbd3-415e-a95d-368b52750f49',
    name: 'Fitness instructor',
    isAssignable: true,
  },
  makersStaff: { id: 'db861299-e18d-4d29-be64-02d675c98a25', name: 'Orvanta staff', isAssignable: false },
} satisfies Record<string, Role>;

export const allRoles: Role[] = Object.values(roles);
