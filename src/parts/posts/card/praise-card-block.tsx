import { type ReactNode, useState } from 'react'
import type { FeedPost, PostAuthor } from '~/data/posts/post'
import { TextButton } from '~/kit/buttons/text-button'
import { Avatar } from '~/kit/media/avatar'
import { Tooltip } from '~/kit/overlays/tooltip'
import { PersonName } from '~/parts/users/person-name'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { PraisedUsersModal } from '../people/praised-users-modal'
import { findPraiseType } from '../praise-types'
import { usePraiseTitle } from '../use-praise-title'
import { PraiseBadge } from './praise-badge'
import * as styles from './praise-card-block.css'

interface Props {
  post: FeedPost
  headingTag?: 'h2' | 'h3'
  /** What the author says about them. */
  children?: ReactNode
}

/** Whom a post praises, and what for. */
export function PraiseCardBlock({ post, headingTag: Heading = 'h2', children }: Props) {
  const { praiseType, praisedPeople = [] } = post.additionalInfo ?? {}
  const title = usePraiseTitle(praiseType)
  return (
    <div className={styles.block} style={{ '--tint': findPraiseType(praiseType).tint }}>
      <span className={styles.faces}>
        {praisedPeople.slice(0, 3).map(({ userId, displayName }) => (
          <Avatar
            key={userId}
            url={getUserProfileImage(userId)}
            text={displayName}
            size={praisedPeople.length > 2 ? 56 : 80}
            isDecorative
            className={styles.face}
          />
        ))}
        <PraiseBadge praiseType={praiseType} className={praisedPeople.length > 0 ? styles.badge : ''} />
      </span>
      <Heading className={styles.heading}>{title ? `${title}!` : '\u00a0'}</Heading>
      <PraisedPeople postId={post.id} people={praisedPeople} />
      {children}
    </div>
  )
}

/** Up to five are named; of more, four and how many others there are. */
function PraisedPeople({ postId, people }: { postId: string; people: PostAuthor[] }) {
  const [isListOpen, setIsListOpen] = useState(false)
  const named = people.length > 5 ? people.slice(0, 4) : people
  const others = people.slice(named.length)
  if (people.length === 0) return null
  return (
    <p className={styles.names}>
      {named.map(({ userId, displayName }, index) => (
        <span key={userId}>
          <PersonName id={userId} name={displayName} />
          {index < named.length - 1 || others.length > 0 ? ', ' : ''}
        </span>
      ))}
      {others.length > 0 && (
        <Tooltip text={arrayToLabel(others.map(({ displayName }) => displayName))} maxWidth={300}>
          <TextButton onClick={() => setIsListOpen(true)}>
            {t('EMPLOYEEAPP.PRAISE.OTHERS', '+{{count | one: # other | other: # others}}', { count: others.length })}
          </TextButton>
        </Tooltip>
      )}
      <PraisedUsersModal postId={postId} showModal={isListOpen} onClose={() => setIsListOpen(false)} />
    </p>
  )
}
