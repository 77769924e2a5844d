/**
 * Broadcasts, and the rules that choose their devices and people. No rules, and an empty list of them, reach nobody
 * ("None"); "All" is a rule for the broadcast's location. What people can't put together here ("Custom") is kept whole.
 */
export const BroadcastEnums = {
  TriggerType: { Schedule: 'Schedule', Immediate: 'Immediate', Manual: 'Manual' },
  ContentType: { Media: 'Media', Channel: 'Channel', Text: 'Text' },
  Priority: { Critical: 'Critical', Standard: 'Standard' },
  ScheduleType: { Standard: 'Standard', MultiDay: 'MultiDay' },
  DisplayMode: {
    Notification: 'Notification',
    Banner: 'Banner',
    Pinned: 'Pinned',
    ScreenTakeover: 'ScreenTakeover',
  },
  EndType: {
    EndTime: 'EndTime',
    Duration: 'Duration',
    ContentEnd: 'ContentEnd',
    ManualDeactivation: 'ManualDeactivation',
  },
  RuleOperator: { Equals: 'Equals', NotEquals: 'NotEquals', Contains: 'Contains', NotContains: 'NotContains' },
  RuleCriteriaOperator: { And: 'And', Or: 'Or' },
  TargetType: {
    DeviceId: 'DeviceId',
    DeviceGroupId: 'DeviceGroupId',
    NetworkId: 'NetworkId',
    DeviceTag: 'DeviceTag',
    UserId: 'UserId',
    UserGroupId: 'UserGroupId',
    AudienceId: 'AudienceId',
    UserAttribute: 'UserAttribute',
  },
  LifeCycleStatus: { InRotation: 'InRotation', Disabled: 'Disabled', Deleted: 'Deleted' },
  /** What the account lets its publishers target. */
  PublisherPermissions: {
    NoAccess: 'NoAccess',
    CanTargetDevices: 'CanTargetDevices',
    CanTargetUsers: 'CanTargetUsers',
    FullAccess: 'FullAccess',
  },
  /** What one person may do. */
  UserPermissionType: {
    CanTargetToUser: 'CanTargetUsers',
    CanTargetToDevice: 'CanTargetDevices',
    CanCreateCriticalBroadcast: 'CanCreateCriticalBroadcast',
  },
  Operations: {
    Activate: 'Activate',
    Deactivate: 'Deactivate',
    Enable: 'Enable',
    Disable: 'Disable',
    Update: 'Update',
    Patch: 'Patch',
    Delete: 'Delete',
    Copy: 'Copy',
  },
} as const
