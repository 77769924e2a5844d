import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { translateDeviceType } from '~/data/devices/labels'
import { deviceService } from '~/data/devices/device-service'
import type { FieldOption } from '~/kit/fields/field-option'
import { Select } from '~/kit/fields/select'
import { sessionService } from '~/platform/session/session-service'
import { byLabel } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'
import type { ControlProps } from './field-controls'
import { textIn } from './form-field'

/** The tags of the devices at the current location, and below it. */
export const OvDeviceTags = observer(function OvDeviceTags(properties: ControlProps) {
  const options = useDeviceOptions(
    async () => {
      const { currentNetworkId = '' } = sessionService.getUserSession()
      const query = { locationId: String(currentNetworkId), includesublocations: true }
      const { items } = await deviceService.getDevicesTags(query)
      return items.map((tag) => ({ value: tag, label: tag }))
    },
    t('FORMS.ERRORS.NO_DEVICE_TAGS', 'Display tags not found'),
  )
  return (
    <DeviceSelect
      {...properties}
      options={options}
      placeholder={t('FORMS.LABELS.SELECT_DEVICE_TAGS', 'Select Display Tags')}
    />
  )
})

export const OvDeviceGroup = observer(function OvDeviceGroup(properties: ControlProps) {
  const options = useDeviceOptions(
    async () => {
      const { items } = await deviceService.getDeviceGroupsWithoutLocation()
      return items.map(({ id, name }) => ({ value: id, label: name }))
    },
    t('FORMS.ERRORS.NO_DEVICE_GROUP', 'Display group not found'),
  )
  return (
    <DeviceSelect
      {...properties}
      options={options}
      placeholder={t('FORMS.LABELS.SELECT_DEVICE_GROUP', 'Select Display Group')}
    />
  )
})

export const OvDeviceType = observer(function OvDeviceType(properties: ControlProps) {
  const options = useDeviceOptions(
    async () => {
      const types = await deviceService.getDeviceTypes()
      return types.map((type) => ({ value: type, label: translateDeviceType(type) }))
    },
    t('FORMS.ERRORS.NO_DEVICE_TYPE', 'Display type not found'),
  )
  return (
    <DeviceSelect
      {...properties}
      options={options}
      placeholder={t('FORMS.LABELS.SELECT_DEVICE_TYPE', 'Select Display Type')}
    />
  )
})

interface SelectProps extends ControlProps {
  options: readonly FieldOption[]
  placeholder: string
}

const DeviceSelect = observer(function DeviceSelect({ input, field, disabled, onChange, ...select }: SelectProps) {
  return (
    <Select
      {...field}
      disabled={disabled}
      options={select.options}
      placeholder={input.options?.placeholder || select.placeholder}
      value={textIn(input.model?.value) || null}
      onChange={(value) => onChange({ value })}
    />
  )
})

/** Loads once. A list that doesn't come is a single entry that says so. */
function useDeviceOptions(load: () => Promise<FieldOption[]>, failure: string): readonly FieldOption[] {
  const [options, setOptions] = useState([messageOption(t('COMMON.LABELS.LOADING', 'Loading'))])
  const start = useEffectEvent(() =>
    load().then(
      (loaded) => setOptions(loaded.toSorted(byLabel)),
      () => setOptions([messageOption(failure)]),
    ),
  )
  useEffect(() => {
    void start()
  }, [])
  return options
}

const messageOption = (label: string): FieldOption => ({ value: '', label, disabled: true })
