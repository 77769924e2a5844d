import type { ReactNode } from 'react'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { userService } from '~/data/users/user-service'
import { Pressable } from '~/kit/buttons/pressable'
import { Avatar } from '~/kit/media/avatar'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './comment-frame.css'

interface Props {
  author: { id: string; name: string }
  created: string
  isEdited?: boolean
  isHighlighted?: boolean
  /** Stands at the end of the first line. */
  menu?: ReactNode
  /** Below the bubble. */
  actions?: ReactNode
  children: ReactNode
}

/** A face, and a bubble with what the person says. */
export const CommentFrame = ({ author, created, isEdited, isHighlighted, menu, actions, children }: Props) => (
  <article className={styles.comment}>
    <Avatar url={userService.getUserAvatar(author.id)} text={author.name} isDecorative />
    <div className={styles.words}>
      <div className={`${styles.bubble} ${isHighlighted ? styles.highlighted : ''}`}>
        <header className={styles.header}>
          <Pressable className={styles.name} onClick={() => void userProfileHelper.goToUserProfile(author.id)}>
            <bdi>{author.name}</bdi>
          </Pressable>
          <span className={styles.time}>
            {timeago(created, { useAbbreviation: true, includeAgo: false })}
            {isEdited && ` · ${t('COMMON.SOCIAL.EDITED', 'edited')}`}
          </span>
          {menu && <span className={styles.menu}>{menu}</span>}
        </header>
        {children}
      </div>
      {actions && <div className={styles.actions}>{actions}</div>}
    </div>
  </article>
)
