import { Globe } from 'lucide-react'
import type { PublishedSource } from '~/data/publishing/editor-source'
import { keyOfTarget, publishTo, type PublishTarget } from '~/data/publishing/publish-to'
import { Chip } from '~/kit/fields/chip'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { removeTargets } from './remove-targets'

interface Props {
  source: PublishedSource
  targets: PublishTarget[]
  isReadOnly: boolean
  onSaved: (targets: PublishTarget[]) => void
}

const { Account, Portal } = RAZEnums.ResourceType

/** "Public" and "My Organization", which stand for so many that no list has them. */
export function GeneralTargets({ source, targets, isReadOnly, onSaved }: Props) {
  const general = publishTo({ publishTo: targets }).filter(
    ({ targetType }) => targetType === Portal || targetType === Account,
  )
  if (general.length === 0) return null
  return (
    <div className={wrappingRow}>
      {t('PUBLISHING.TARGETS.GENERAL', 'Published to')}
      {general.map((target) => (
        <Chip
          key={keyOfTarget(target)}
          iconProps={{ path: Globe }}
          deleteButtonA11yLabel={t('PUBLISHING.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name: target.name ?? '' })}
          onDelete={isReadOnly ? undefined : () => void removeTargets(source, [target]).then(onSaved, () => {})}
        >
          {target.name}
        </Chip>
      ))}
    </div>
  )
}
