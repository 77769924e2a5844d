/** Links to other apps, which the organisation offers in the employee app. */
export const AppLinksEnums = {
  /** Whom a link or an entry of the menu is for. Of a location it's everybody at or below it. */
  TargetType: { NetworkId: 'NetworkId', UserId: 'UserId', UserGroupId: 'UserGroupId', AudienceId: 'AudienceId' },
  /** Where people find a link without looking for it. */
  PromotionType: { HomeWidget: 'HomeWidget', PrimaryNavigation: 'PrimaryNavigation', AppSection: 'AppSection' },
  /** A new tab, or a page inside the employee app. */
  LaunchType: { NewTab: 'NewTab', Inline: 'Inline' },
} as const
