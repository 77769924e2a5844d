import { MessageSquareText } from 'lucide-react'
import { useRef, useState } from 'react'
import type { PlaylistItem, PublishingMessage } from '~/data/playlists/playlist'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { Popover } from '~/kit/overlays/popover'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './item-cells.css'

interface Props {
  item: Pick<PlaylistItem, 'name' | 'publishingMessages'>
  /** The words are those of the service. Without it people only read. */
  onCommand?: (command: 'Post' | 'Repost' | 'Delete') => void
}

/** The chats outside that an item was posted to. */
export function PublishedMessages({ item, onCommand }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  const messages = item.publishingMessages.filter(({ isDeleted }) => !isDeleted)
  const isTold = messages.length > 0
  const label = isTold
    ? t('PLAYLISTS.CHATS.TOLD', 'Posted to {{chats}}', { chats: itemCount(messages.length, 'chat') })
    : t('PLAYLISTS.CHATS.UNTOLD', 'Not posted to any chat')
  const act = (command: 'Post' | 'Repost' | 'Delete') => () => {
    setIsOpen(false)
    onCommand?.(command)
  }
  return (
    <>
      <button
        ref={button}
        type="button"
        className={isTold ? styles.chatButton : styles.untold}
        aria-label={label}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <Icon path={MessageSquareText} />
        {isTold && messages.length}
      </button>
      <Popover show={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} title={item.name}>
        <div className={styles.chats}>
          {isTold ? (
            <ul className={styles.chatList}>
              {messages.map((message) => (
                <Message key={message.messageReferenceId} message={message} />
              ))}
            </ul>
          ) : (
            label
          )}
          {onCommand && (
            <div className={styles.chatButtons}>
              {isTold ? (
                <>
                  <Button size="small" category="blind" isNegative onClick={act('Delete')}>
                    {t('COMMON.ACTIONS.DELETE', 'Delete')}
                  </Button>
                  <Button size="small" category="blind" onClick={act('Repost')}>
                    {t('PLAYLISTS.CHATS.REPOST', 'Repost')}
                  </Button>
                </>
              ) : (
                <Button size="small" onClick={act('Post')}>
                  {t('PLAYLISTS.CHATS.POST', 'Post')}
                </Button>
              )}
            </div>
          )}
        </div>
      </Popover>
    </>
  )
}

const Message = ({
  message: { targetName, parentTargetName, appName, createdAt, isPublished },
}: {
  message: PublishingMessage
}) => (
  <li className={styles.words}>
    <bdi className={styles.name}>{[targetName, parentTargetName, appName].filter(Boolean).join(' · ')}</bdi>
    <span className={styles.second}>
      {isPublished === false ? t('PLAYLISTS.CHATS.ON_ITS_WAY', 'On its way') : timeago(createdAt)}
    </span>
  </li>
)
