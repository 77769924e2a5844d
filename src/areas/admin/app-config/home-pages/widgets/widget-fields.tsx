import { observer } from 'mobx-react-lite'
import type { HomepageWidget, MobileLayout } from '~/data/theme/homepage'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

interface FieldProps<Value> {
  value: Value | undefined
  onChange(value: Value): void
}

export const MobileLayoutField = ({ value, onChange }: FieldProps<MobileLayout>) => {
  const options = [
    { value: 'Undefined', label: t('APPCONFIG.WIDGETS.AUTO', 'Auto') },
    { value: 'Carousel', label: t('APPCONFIG.WIDGETS.CAROUSEL', 'Carousel') },
    { value: 'List', label: t('APPCONFIG.WIDGETS.LIST', 'List') },
  ] as const
  return (
    <Select
      label={t('APPCONFIG.WIDGETS.PHONE_LAYOUT', 'On phones')}
      options={options}
      value={options.find((option) => option.value === value)?.value ?? 'Undefined'}
      onChange={onChange}
    />
  )
}

/** How many there are at most. An emptied field keeps the one before. */
export const CountField = ({ value, onChange, most = 100 }: FieldProps<number> & { most?: number }) => (
  <NumberField
    label={t('APPCONFIG.WIDGETS.COUNT', 'How many at most')}
    min={1}
    max={most}
    value={value ?? null}
    onChange={(count) => count && onChange(count)}
  />
)

/** In pixels: in all columns of a desk, and on a phone. */
export const HeightFields = observer(function HeightFields({ widget }: { widget: HomepageWidget }) {
  const { placement } = widget.config.display
  const field = { min: 100, max: 2000, step: 10, hasSteps: false }
  return (
    <FieldPair>
      <NumberField
        {...field}
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.HEIGHT', 'Height in pixels')}
        value={placement.largeColumnHeight || null}
        onChange={(height) => height && change(placement, { largeColumnHeight: height, smallColumnHeight: height })}
      />
      <NumberField
        {...field}
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.HEIGHT_ON_PHONE', 'Height on a phone')}
        value={placement.mobileColumnHeight || null}
        onChange={(height) => height && change(placement, { mobileColumnHeight: height })}
      />
    </FieldPair>
  )
})
