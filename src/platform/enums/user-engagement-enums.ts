/** How the organisation reminds people of their app. */
export const UserEngagementEnums = {
  EngagementNotificationType: { NewPosts: 'NewPosts', None: 'None' },
} as const
