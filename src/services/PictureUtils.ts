export const PictureUtils = {
  /** The facility's picture of a contact comes before the contact's own. */
  getUserPictureUrl: (
    facilityUserPictureUrl?: string | null,
    userPictureUrl?: string | null,
  ): string | undefined => facilityUserPictureUrl || userPictureUrl || undefined,
};
