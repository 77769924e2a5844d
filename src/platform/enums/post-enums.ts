/** Posts of any type. */
export const PostEnums = {
  /** "Draft" is what pages call "NotPublished". A post that was removed after a report is "Blocked", and none of these. */
  Status: { Published: 'Published', Draft: 'Draft', Scheduled: 'Scheduled', Expired: 'Expired' },
} as const
