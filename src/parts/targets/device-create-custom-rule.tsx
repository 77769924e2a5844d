/*
 * Fits the shared rule dialog to displays: the rule's devices go in as targets, and what people
 * save closes the dialog as a rule with devices again.
 */
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { DeviceTagsInput } from './device-tags-input'
import { RuleDialog } from './rule-dialog'

/** A rule that includes or excludes displays. */
export default function DeviceCreateCustomRule({ resolve, close, ...frame }: DialogProps<'deviceCreateCustomRule'>) {
  // Undefined for a new rule, and then the dialog gets no operator or targets to begin with.
  const { rule } = resolve
  return (
    <RuleDialog
      {...frame}
      rule={rule && { operator: rule.operator, targets: rule.devices }}
      onSave={(operator, devices) => close({ operator, devices })}
    >
      {(field) => (
        <DeviceTagsInput
          {...field}
          label={t('DEVICES.LABELS.DEVICES', 'Displays')}
          placeholder={t('DEVICES.LABELS.ADD_ANY', 'Add a display, group or location')}
          options={{ publishingMode: null }}
        />
      )}
    </RuleDialog>
  )
}
