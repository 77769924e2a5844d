import type { Resource } from '~/data/reservations/places/resource'
import { RadioGroup } from '~/kit/fields/radio-group'
import { FoldingSection } from '~/kit/layout/folding-section'
import { t } from '~/platform/texts/texts'
import { isInherited } from '../inherited-settings'

interface Props {
  place: Resource
  onChange(changed: Pick<Resource, 'defaultSensitivity'>): void
}

/** Who sees what bookings are about. */
export function Sensitivity({ place, onChange }: Props) {
  const { defaultSensitivity: own, inheritedDefaultSensitivity: above } = place
  const title = t('RESERVATIONS.PLACE.PRIVACY', 'Privacy')
  const value = isInherited(own) ? 'Inherit' : (own ?? 'Inherit')
  return (
    <FoldingSection title={title} summary={getDefaultSensitivityLabel(isInherited(own) ? above : own)}>
      <RadioGroup
        aria-label={title}
        options={[
          {
            value: 'Inherit',
            label: t('RESERVATIONS.PLACE.INHERIT', 'Inherit'),
            hint: getDefaultSensitivityLabel(above),
          },
          ...['Public', 'Private', 'AlwaysPublic', 'AlwaysPrivate'].map((sensitivity) => ({
            value: sensitivity,
            label: getDefaultSensitivityLabel(sensitivity),
          })),
        ]}
        value={value}
        onChange={(defaultSensitivity) => onChange({ defaultSensitivity })}
      />
    </FoldingSection>
  )
}

function getDefaultSensitivityLabel(sensitivity: string | undefined): string {
  if (sensitivity === 'AlwaysPublic') return t('RESERVATIONS.PLACE.ALWAYS_PUBLIC', 'Reservations are always public')
  if (sensitivity === 'AlwaysPrivate') return t('RESERVATIONS.PLACE.ALWAYS_PRIVATE', 'Reservations are always private')
  return sensitivity === 'Private'
    ? t('RESERVATIONS.PLACE.PRIVATE', 'Reservations are defaulted to private')
    : t('RESERVATIONS.PLACE.PUBLIC', 'Reservations are defaulted to public')
}
