import { Monitor, User } from 'lucide-react'
import { nameTargets } from '~/data/channels/channel-facts'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { t } from '~/platform/texts/texts'
import * as styles from './channel-usage-icons.css'

/** Whether people and displays get something, and which of them first. */
export function ChannelUsageIcons({ published }: { published: { publishTo: PublishTarget[] } }) {
  const { people, displays } = nameTargets(published)
  return (
    <span className={styles.icons}>
      <Usage icon={User} names={people} />
      <Usage icon={Monitor} names={displays} />
    </span>
  )
}

function Usage({ icon, names }: { icon: IconShape; names: string[] }) {
  if (names.length === 0) return null
  const text = t('CHANNELS.LABELS.PUBLISHED_TO_NAMES', 'Published to {{names}}', { names: writeFirstNames(names) })
  return (
    <TextTooltip tooltipText={text} onlyShowOnOverflow={false} className={styles.icon}>
      <Icon path={icon} size={20} />
      <VisuallyHidden>{text}</VisuallyHidden>
    </TextTooltip>
  )
}

const mostNames = 3

/** "Entrances, House team and 4 more" */
function writeFirstNames(names: readonly string[]): string {
  const first = names.slice(0, mostNames).join(', ')
  const count = names.length - mostNames
  return count > 0 ? t('CHANNELS.LABELS.AND_MORE', '{{names}} and {{count}} more', { names: first, count }) : first
}
