import type { ChannelApprovalSettings } from '~/data/channels/channel-approval-mapper'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Switch } from '~/kit/fields/switch'
import { wideStack } from '~/kit/styles/arranging.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  approvals: ChannelApprovalSettings
  onChange: (approvals: ChannelApprovalSettings) => void
  disabled?: boolean
}

/** Whether editors' changes to a playlist wait for a publisher, and which. */
export function EditChannelApprovalsSettings({ approvals, onChange, disabled }: Props) {
  const { approvalRequired, operations } = approvals
  const options = getOperations()
  const enableClick = (isOn: boolean) =>
    onChange({ approvalRequired: isOn, operations: isOn ? options.map(({ value }) => value) : [] })
  const onCheckboxClick = (chosen: ChannelApprovalSettings['operations']) =>
    onChange({ approvalRequired, operations: chosen })
  return (
    <div className={wideStack}>
      <Switch
        label={t('CHANNELS.APPROVALS.REQUIRED', 'Editors need approval')}
        hint={t('CHANNELS.APPROVALS.REQUIRED_HINT', 'What they change plays once a publisher has said yes.')}
        checked={approvalRequired}
        onChange={enableClick}
        disabled={disabled}
      />
      {approvalRequired && (
        <CheckboxGroup
          label={t('CHANNELS.APPROVALS.OPERATIONS', 'What waits for approval')}
          helper={
            operations.length === 0
              ? t('CHANNELS.APPROVALS.NOTHING_WAITS', 'With nothing ticked, all changes play at once.')
              : undefined
          }
          options={options}
          value={operations}
          onChange={onCheckboxClick}
          disabled={disabled}
        />
      )}
    </div>
  )
}

const { Add, Delete, Disable, Sort, Update } = RAZEnums.ApprovalAction

const getOperations = () => [
  { value: Add, label: t('CHANNELS.APPROVALS.ADD', 'Adding content') },
  { value: Delete, label: t('CHANNELS.APPROVALS.DELETE', 'Removing content') },
  { value: Disable, label: t('CHANNELS.APPROVALS.DISABLE', 'Disabling content') },
  { value: Update, label: t('CHANNELS.APPROVALS.UPDATE', 'Changing content playout properties') },
  { value: Sort, label: t('CHANNELS.APPROVALS.SORT', 'Changing content sequence') },
]
