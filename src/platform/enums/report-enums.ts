export const ReportEnums = {
  /** Whatever else a job is has failed. */
  ReportJobStatus: { Pending: 'Pending', Processing: 'Processing', Completed: 'Completed' },
  ReportTemplateType: { System: 'System', Custom: 'Custom' },
  /** Whom a rule lets use a template. */
  TargetType: { UserId: 'UserId', UserGroupId: 'UserGroupId' },
  /** Whether authors of reports may change what a template says. */
  TemplateState: { Visible: 'Visible', Locked: 'Locked' },
} as const
