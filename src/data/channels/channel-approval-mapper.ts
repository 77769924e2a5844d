import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { ifFilled } from '~/platform/records'

/** Which changes to a playlist wait for somebody's yes. */
export interface ChannelApprovalSettings {
  approvalRequired: boolean
  operations: ApprovalAction[]
}

type ApprovalAction = ValueOf<typeof RAZEnums.ApprovalAction>

export interface ServerApprovalSettings {
  approvalRequired?: boolean | null
  actions?: ApprovalAction[] | null
}

export const channelApprovalMapper = {
  mapApprovalSettings: ifFilled(({ approvalRequired, actions }: ServerApprovalSettings): ChannelApprovalSettings => ({
    approvalRequired: approvalRequired ?? false,
    operations: actions ?? [],
  })),
  unmapApprovalSettings: ifFilled(
    ({ approvalRequired, operations }: ChannelApprovalSettings): ServerApprovalSettings => ({
      approvalRequired,
      actions: operations,
    }),
  ),
}
