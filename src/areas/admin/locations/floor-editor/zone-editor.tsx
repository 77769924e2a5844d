import type { ReactNode } from 'react'
import { TextArea } from '~/kit/fields/text-area'
import { FoldingSection } from '~/kit/layout/folding-section'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { NameField } from './name-field'
import type { EditedZone } from './store/edited-floor'

interface Props {
  zone: EditedZone
  /** Puts the keyboard into the name. */
  startsWithName: boolean
  /** While people draw one zone after the other: they have named this one. */
  onNamed?(isLast: boolean): void
  nameFault: 'missing' | 'doubled' | undefined
  onItemChange(changes: Partial<EditedZone>): void
  /** How it looks on the plan. */
  children: ReactNode
}

export const MapZoneEditor = ({ zone, startsWithName, onNamed, nameFault, onItemChange, children }: Props) => (
  <div className={wideStack}>
    <NameField
      name={zone.name}
      autoFocus={startsWithName}
      onNamed={onNamed}
      error={nameFault && nameFaults[nameFault]()}
      onChange={(name) => onItemChange({ name })}
    />
    <TextArea
      label={t('MAPS.EDITOR.DESCRIPTION', 'Description')}
      value={zone.description ?? ''}
      onChange={({ target }) => onItemChange({ description: target.value })}
    />
    <FoldingSection title={t('MAPS.EDITOR.DISPLAY', 'On the plan')}>{children}</FoldingSection>
  </div>
)

const nameFaults = {
  missing: () => t('MAPS.EDITOR.ZONE_NAME_MISSING', 'Give the zone a name.'),
  doubled: () =>
    t('MAPS.EDITOR.ZONE_NAME_DOUBLED', 'Another zone has this name. Duplicate zone names are not allowed.'),
}
