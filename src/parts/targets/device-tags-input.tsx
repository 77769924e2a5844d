import { type DeviceTagsOptions, findDeviceTags } from '~/data/targets/device-tags'
import { t } from '~/platform/texts/texts'
import { type TargetTagsProps, TargetTagsInput } from './target-tags-input'

interface Props extends TargetTagsProps {
  options?: DeviceTagsOptions
}

/** Displays, their groups and locations: <DeviceTagsInput label={t(…)} model={devices} onChange={setDevices} /> */
export function DeviceTagsInput({ options, ...field }: Props) {
  return (
    <TargetTagsInput {...textsFor(options)} {...field} findTags={(keywords) => findDeviceTags(keywords, options)} />
  )
}

function textsFor(options: DeviceTagsOptions | undefined) {
  switch (options?.searchType) {
    case 'device':
      return {
        placeholder: t('DEVICES.LABELS.ADD_DEVICE', 'Add a device'),
        invalidText: t('DEVICES.ERRORS.INVALID_DEVICE', 'Invalid device name'),
      }
    case 'devicegroup':
      return {
        placeholder: t('DEVICES.LABELS.ADD_GROUP', 'Add a device group'),
        invalidText: t('DEVICES.ERRORS.INVALID_GROUP', 'Invalid device group name'),
      }
    default:
      return {
        placeholder: options
          ? t('DEVICES.LABELS.ADD_DEVICE_OR_GROUP', 'Add a device or device group')
          : t('DEVICES.LABELS.ADD_ANY', 'Add a device, group or location'),
        invalidText: t('DEVICES.ERRORS.INVALID_ANY', 'Invalid device or device group name'),
      }
  }
}
