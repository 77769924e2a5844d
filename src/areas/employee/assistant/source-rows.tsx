import { Check } from 'lucide-react'
import { useState } from 'react'
import type { ConversationSource } from '~/data/ai/conversation'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { ListItem } from '~/kit/lists/items/list-item'
import { Avatar } from '~/kit/media/avatar'
import { Thumbnail } from '~/kit/media/thumbnail'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { openTab } from '~/platform/browser/windows'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import * as styles from './assistant.css'
import { describeSource } from './describe-source'

interface ListProps {
  widgetData: readonly ConversationSource[]
  /** More of them are folded away at first. */
  maxItems?: number
}

/** Where the assistant knows it from. */
export function SourcesList({ widgetData, maxItems = 4 }: ListProps) {
  const [isExpanded, setIsExpanded] = useState(false)
  const shown = isExpanded ? widgetData : widgetData.slice(0, maxItems)
  return (
    <section className={styles.sources}>
      <h3 className={styles.sourcesTitle}>
        {t(
          'EMPLOYEEAPP.CONVERSATIONAL.LABELS.RELEVANT_SOURCES_FOUND',
          '{{count | one: # relevant source found | other: # relevant sources found}}',
          { count: widgetData.length },
        )}
      </h3>
      <ul className={styles.sourceList}>
        {shown.map((item) => (
          <li key={item.id}>
            <SourceCard item={item} />
          </li>
        ))}
      </ul>
      {widgetData.length > maxItems && (
        <TextButton aria-expanded={isExpanded} onClick={() => setIsExpanded(!isExpanded)}>
          {isExpanded
            ? t('EMPLOYEEAPP.CONVERSATIONAL.ACTIONS.SHOW_LESS', 'Show less')
            : t('EMPLOYEEAPP.CONVERSATIONAL.ACTIONS.SHOW_MORE', 'Show more')}
        </TextButton>
      )}
    </section>
  )
}

/** Opens what it shows. People who may not see profiles have nothing to tap. */
function SourceCard({ item }: { item: ConversationSource }) {
  const { open, title, subtitle } = describeSource(item)
  const href = useProfileHref(item.metadata?.type === 'user' ? item.id : undefined)
  const onClick = href ? () => openTab(href) : open
  return (
    <ListItem title={title} subtitle={subtitleOf(item) ?? subtitle} {...(onClick && { onClick })}>
      <SourcePicture item={item} size={48} />
    </ListItem>
  )
}

interface ChoiceProps {
  item: ConversationSource
  onSelect(item: ConversationSource): void
  disabled?: boolean
  loading?: boolean
  selected?: boolean
  /** It wasn't sent: another tap tries again. */
  hasError?: boolean
}

/** One of several things among which the assistant lets people choose. */
export function SelectableSourceItem({ item, onSelect, disabled, loading, selected, hasError = false }: ChoiceProps) {
  const { title, subtitle } = describeSource(item)
  const isSelected = selected && !hasError
  return (
    <div className={`${styles.choice} ${hasError ? styles.failedChoice : ''}`}>
      <ListItem title={title} subtitle={subtitleOf(item) ?? subtitle} className={styles.choiceWords}>
        {item.metadata && <SourcePicture item={item} size={56} />}
      </ListItem>
      <Button
        size="small"
        category="secondary"
        icon={isSelected ? Check : undefined}
        iconSize={16}
        disabled={disabled && !hasError}
        loading={loading}
        onClick={() => onSelect(item)}
      >
        {hasError
          ? t('COMMON.ACTIONS.RETRY', 'Retry')
          : isSelected
            ? t('EMPLOYEEAPP.CONVERSATIONAL.LABELS.SELECTED', 'Selected')
            : t('COMMON.ACTIONS.SELECT', 'Select')}
      </Button>
    </div>
  )
}

function SourcePicture({ item, size }: { item: ConversationSource; size: number }) {
  const { picture, kind } = describeSource(item)
  if (item.metadata?.type !== 'user') return <Thumbnail imageSrc={picture} kind={kind} size={size} />
  return <Avatar url={getUserProfileImage(item.id)} text={item.name} size={size} isDecorative />
}

const subtitleOf = ({ metadata }: ConversationSource) => (metadata?.type === 'user' ? metadata.email : undefined)
