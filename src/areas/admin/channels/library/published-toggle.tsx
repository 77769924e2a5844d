import { BarButton } from '~/kit/lists/bar/bar-button'
import type { ListBarProps } from '~/kit/lists/bar/list-bar'
import { t } from '~/platform/texts/texts'

const key = 'publishto'

/** Leaves only what is published, to whomever. It is one of the choices in the filter beside it. */
export function PublishedToggle({ value, onChange }: Pick<ListBarProps, 'value' | 'onChange'>) {
  const others = (value.filters ?? []).filter((filter) => filter.key !== key)
  const isOn = value.filters?.some((filter) => filter.key === key && filter.value === 'any') ?? false
  return (
    <BarButton
      isOn={isOn}
      aria-pressed={isOn}
      onClick={() => onChange({ ...value, filters: isOn ? others : [...others, { key, value: 'any' }] })}
    >
      {t('CHANNELS.LABELS.PUBLISHED', 'Published')}
    </BarButton>
  )
}
