import { Ellipsis, History, Sparkles } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { Menu } from '~/kit/overlays/menu'
import { colors } from '~/kit/styles/tokens'
import { useUserProfile } from '~/parts/posts/writing/lookups'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as styles from './versions.css'

interface Props {
  createdAt: string
  userId?: string
  /** A translation by the AI. */
  isAIAuthor: boolean
  /** The first one that was published. */
  isLast: boolean
  disabled?: boolean
  onRestoreVersion(): void
}

export function VersionHistoryItem({
  createdAt,
  userId = '',
  isAIAuthor,
  isLast,
  disabled = false,
  onRestoreVersion,
}: Props) {
  const when = writeVersionDate(createdAt)
  const { data: author } = useUserProfile(userId, { enabled: !isAIAuthor })
  return (
    <li className={styles.version} data-last={isLast || undefined}>
      <div className={styles.words}>
        <time dateTime={createdAt} className={styles.date}>
          {when}
        </time>
        <span className={styles.author}>
          {isAIAuthor ? (
            <>
              <Icon path={Sparkles} size={20} strokeColor={colors.aiPurple} />
              {t('EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.AI_AUTHOR_NAME', 'Translated by AI')}
            </>
          ) : (
            author && (
              <>
                <Avatar url={author.avatar} text={author.name} size={20} isDecorative />
                <bdi>{author.name}</bdi>
              </>
            )
          )}
        </span>
      </div>
      <Menu
        title={when}
        align="end"
        items={[
          {
            value: 'restore',
            label: t('EMPLOYEEAPP.PAGES.HISTORY.HISTORY_SETTINGS.RESTORE_VERSION_ACTION', 'Bring this version back'),
            icon: History,
          },
        ]}
        onAction={onRestoreVersion}
      >
        <IconButton
          category="iconNeutral"
          icon={Ellipsis}
          disabled={disabled}
          iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name: when })}
        />
      </Menu>
    </li>
  )
}

/** "09:40 AM" for today, "May 3, 9:40 AM" for this year, and with the year before that. */
function writeVersionDate(createdAt: string): string {
  const date = new Date(createdAt)
  const now = new Date()
  if (date.toDateString() === now.toDateString()) return datetime(date, 'hh:mm A')
  return datetime(date, `${date.getFullYear() === now.getFullYear() ? '' : 'YYYY '}MMM D, h:mm A`)
}
