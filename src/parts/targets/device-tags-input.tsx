/*
 * Fits the shared tag field to displays, their groups and locations. The options go both to the
 * search for tags and to the choice of wording. Texts that the caller passes replace those chosen
 * here, because the caller's props are spread after them.
 */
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

/**
 * Without options the field invites people to add locations too. Options without a search type,
 * such as { publishingMode: null }, lead to the text that names displays and groups only, so a
 * caller who wants the wider one then passes its own placeholder.
 */
function textsFor(options: DeviceTagsOptions | undefined) {
  switch (options?.searchType) {
    case 'device':
      return {
        placeholder: t('DEVICES.LABELS.ADD_DEVICE', 'Add a display'),
        invalidText: t('DEVICES.ERRORS.INVALID_DEVICE', 'Invalid display name'),
      }
    case 'devicegroup':
      return {
        placeholder: t('DEVICES.LABELS.ADD_GROUP', 'Add a display group'),
        invalidText: t('DEVICES.ERRORS.INVALID_GROUP', 'Invalid display group name'),
      }
    default:
      return {
        placeholder: options
          ? t('DEVICES.LABELS.ADD_DEVICE_OR_GROUP', 'Add a display or display group')
          : t('DEVICES.LABELS.ADD_ANY', 'Add a display, group or location'),
        invalidText: t('DEVICES.ERRORS.INVALID_ANY', 'Invalid display or display group name'),
      }
  }
}
