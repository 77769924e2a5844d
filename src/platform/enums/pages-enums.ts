/** Pages, and the topics that they belong to. */
export const PagesEnums = {
  /** Where a page is in its life: that follows from its status and its window. */
  PublishStatus: {
    Published: 'Published',
    NotPublished: 'NotPublished',
    Scheduled: 'Scheduled',
    Expired: 'Expired',
  },
  /** Whom a topic is for. */
  TargetType: { User: 'User', UserGroup: 'UserGroup', UserLocation: 'UserLocation' },
  /** "Undefined" inherits. Who is above may fix a setting with "AlwaysOn" and "AlwaysOff". */
  SocialConfigurationType: {
    Undefined: 'Undefined',
    On: 'On',
    Off: 'Off',
    AlwaysOn: 'AlwaysOn',
    AlwaysOff: 'AlwaysOff',
  },
} as const
